#pragma once

#include <map>
#include <pugixml.hpp>
#include <string>

#include "bundler/problems.h"
#include "bundler/variables.h"

// The attribute in which every element carries "file:line" until it is packed.
inline constexpr const char* kAt = "_at";

// Loads an XML source and notes in each element where it stands.
bool LoadSource(const std::string& path, pugi::xml_document& document, Problems& problems);

// Works out what layouts write once and use often: repeats, styles, parts. What comes out are plain elements.
// Pictures may use repeats too: there `Plain` is given, and styles and parts are left alone.
class LayoutExpander {
  public:
    enum class Kind { Layout, Plain };
    explicit LayoutExpander(Problems& problems, Kind kind = Kind::Layout)
        : mProblems(problems), mKind(kind) {}

    void Learn(const pugi::xml_document& source);  // its styles and parts; the document must stay alive
    void Expand(const pugi::xml_node& element, pugi::xml_node into, const Variables& variables = {});

  private:
    // Where names are looked up, and what a part's <children/> stands for.
    struct Scope {
        Variables variables;
        std::string usedAt;  // where a layout uses the part that this is in
        pugi::xml_node givenChildren;
        const Scope* givenScope = nullptr;
        bool* childrenPlaced = nullptr;
    };
    struct Steps;

    void Expand(const pugi::xml_node& element, pugi::xml_node into, const Scope& scope,
                const pugi::xml_node& overrides = {});
    // For an element that stands for others: puts them there. False when it is itself meant.
    bool ExpandOthers(const pugi::xml_node& element, const pugi::xml_node& made, pugi::xml_node into,
                      const Scope& scope);
    void ExpandChildren(const pugi::xml_node& element, pugi::xml_node into, const Scope& scope);
    pugi::xml_node CopyAttributes(const pugi::xml_node& element, pugi::xml_node into, const Scope& scope,
                                  const pugi::xml_node& overrides);
    void FinishAttributes(pugi::xml_node element);
    void ApplyStyles(pugi::xml_node element, const std::string& names, int depth = 0);
    void ExpandRepeat(const pugi::xml_node& element, const pugi::xml_node& made, pugi::xml_node into,
                      const Scope& scope);
    void ExpandFor(const pugi::xml_node& element, const pugi::xml_node& made, pugi::xml_node into,
                   const Scope& scope);
    void ExpandStep(const pugi::xml_node& element, pugi::xml_node into, const Scope& scope,
                    const Steps& steps, int first, int second);
    void ExpandUse(const pugi::xml_node& element, const pugi::xml_node& made, pugi::xml_node into,
                   const Scope& scope);
    void SplitWishes(const pugi::xml_node& part, const pugi::xml_node& made, Variables& variables,
                     pugi::xml_node overrides);

    Problems& mProblems;
    Kind mKind;
    std::map<std::string, pugi::xml_node> mStyles, mParts;
    int mDepth = 0;
};

// Takes off an element and all below it what is only for the build.
void StripPlaces(pugi::xml_node node);
