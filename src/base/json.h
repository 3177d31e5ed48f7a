#pragma once

#include <concepts>
#include <cstddef>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <variant>
#include <vector>

// A JSON value: request bodies, server answers, the local server and its control interface.
// Whole numbers are exact over the full 64 bits, objects keep the order of their keys, and reading never
// fails outward: what is missing reads as null, and null reads as the caller's default. Of a key that a text
// holds twice, the last one counts.
class Json {
  public:
    using List = std::vector<Json>;
    using Members = std::vector<std::pair<std::string, Json>>;

    Json() = default;
    Json(std::nullptr_t) {}
    template <std::integral T>
    Json(T value) : mValue(Scalar<T>(value)) {}
    Json(double value) : mValue(value) {}
    Json(const char* text) : mValue(std::string(text)) {}
    Json(std::string_view text) : mValue(std::string(text)) {}
    Json(std::string text) : mValue(std::move(text)) {}

    static Json Object() { return Json(Value(Members())); }
    static Json Array() { return Json(Value(List())); }

    // None when the text is not JSON or is nested deeper than `maxDepth`.
    static std::optional<Json> Parse(std::string_view text, size_t maxDepth = 64);
    std::string Dump() const;

    // Both return the object or array itself, so that calls can be chained. A null becomes one first.
    Json& Set(std::string_view key, Json value);
    Json& Push(Json value);

    bool IsNull() const { return std::holds_alternative<std::monostate>(mValue); }
    bool IsText() const { return std::holds_alternative<std::string>(mValue); }
    bool IsArray() const { return std::holds_alternative<List>(mValue); }
    bool IsObject() const { return std::holds_alternative<Members>(mValue); }

    // `Find` tells a missing key (none) from a null; `operator[]` and `At` give null for both.
    const Json* Find(std::string_view key) const;
    const Json& operator[](std::string_view key) const;
    const Json& At(size_t index) const;
    size_t Size() const;             // members of an object, elements of an array, else 0
    const List& Items() const;       // empty when this is no array
    const Members& Entries() const;  // empty when this is no object

    // A number and the same number sent as text read alike. `AsInt` takes no fractions and `AsText` also
    // gives numbers and truth values as text ("12", "True").
    int64_t AsInt(int64_t otherwise = 0) const { return ToInt().value_or(otherwise); }
    double AsDouble(double otherwise = 0) const { return ToDouble().value_or(otherwise); }
    bool AsBool(bool otherwise = false) const { return ToBool().value_or(otherwise); }
    std::string AsText(std::string_view otherwise = {}) const;

    // The same conversions for callers that must know whether there was such a value.
    std::optional<int64_t> ToInt() const;
    std::optional<double> ToDouble() const;
    std::optional<bool> ToBool() const;
    std::optional<std::string> ToText() const;

    bool operator==(const Json&) const = default;

  private:
    using Value = std::variant<std::monostate, bool, int64_t, double, std::string, List, Members>;
    template <class T>
    using Scalar = std::conditional_t<std::same_as<T, bool>, bool, int64_t>;
    explicit Json(Value value) : mValue(std::move(value)) {}

    friend class JsonBuilder;
    void Write(std::string& out) const;

    Value mValue;
};
