#pragma once

#include <memory>
#include <string>

class Object;
class Bundle;
struct TemplateNode;

// A screen or a part of one, as its layout describes it; copies of it are object trees. content/README.md
// tells how layouts are written.
class Template {
  public:
    Template(std::string name, std::shared_ptr<const TemplateNode> root)
        : mName(std::move(name)), mRoot(std::move(root)) {}
    const std::string& Name() const { return mName; }
    // A copy as the last child of the parent (none: the scene's root), at the template's own place. A copy of
    // a hidden template is hidden.
    Object* Instantiate(Object* parent) const;

  private:
    std::string mName;
    std::shared_ptr<const TemplateNode> mRoot;
};
using TemplateRef = std::shared_ptr<const Template>;
