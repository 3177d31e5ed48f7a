#pragma once

#include <bit>
#include <concepts>
#include <cstddef>
#include <cstdint>
#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "base/json.h"

// The record mapper: plain structs read from JSON and written to it by one table of field addresses each.
//
//     struct CWinner {
//         std::string un;
//         int64_t credit = 0;
//         static const RecordType kRecord;
//     };
//     struct CLottoResult {
//         int ret = 0;
//         std::vector<CWinner> winners;
//         static const RecordType kRecord;
//     };
//     // in the .cpp file
//     const RecordType CWinner::kRecord{"CWinner", {{"un", &CWinner::un}, {"credit", &CWinner::credit}}};
//
//     std::optional<CLottoResult> result = CreateFromJson<CLottoResult>(text);
//
// Fields may be bool, whole numbers, float, double, text, another record, and lists of all these.
// Keys that the answer lacks and nulls keep the struct's own defaults; digits sent as text count as numbers.
// A value that can't be read as its field's type fails the whole record.

class RecordType;

// How the mapper reaches the elements of a std::vector without knowing their type.
struct ListAccess {
    void (*clear)(void* list);
    void* (*append)(void* list);
    size_t (*size)(const void* list);
    const void* (*at)(const void* list, size_t index);
};

enum class FieldKind : uint8_t { Bool, Byte, Int16, Int32, Int64, Float, Double, Text, Record, List };

struct FieldType {
    FieldKind kind;
    const RecordType* record = nullptr;  // of a Record
    const ListAccess* list = nullptr;    // of a List
    const FieldType* element = nullptr;  // of a List
};

template <class T>
struct FieldTypeOf;

struct RecordField {
    template <class R, class T>
    RecordField(const char* key, T R::*member) : key(key), type(&FieldTypeOf<T>::kType) {
        static_assert(!std::is_polymorphic_v<R>, "records are plain data");
        static_assert(sizeof member == sizeof offset);
        offset = std::bit_cast<ptrdiff_t>(member);
    }

    const char* key;
    const FieldType* type;
    ptrdiff_t offset;
};

class RecordType {
  public:
    RecordType(const char* name, std::initializer_list<RecordField> fields) : mName(name), mFields(fields) {}
    // For a record that extends another one, which must be its first base.
    RecordType(const char* name, const RecordType& base, std::initializer_list<RecordField> fields)
        : mName(name), mBase(&base), mFields(fields) {}

    // False when a value doesn't fit its field; `problem` then says which.
    bool Read(const Json& json, void* record, std::string& problem) const;
    void Write(const void* record, Json& object) const;

    // Read, with a failure logged as "{Name}.CreateFromJson : {problem}".
    bool Create(const Json& json, void* record) const;
    bool Create(std::string_view text, void* record) const;

  private:
    const char* mName;
    const RecordType* mBase = nullptr;
    std::vector<RecordField> mFields;
};

template <class R>
std::optional<R> CreateFromJson(std::string_view text) {
    R record;
    if (!R::kRecord.Create(text, &record)) return std::nullopt;
    return record;
}

template <class R, std::same_as<Json> J>  // a text must not turn into a JSON text here
std::optional<R> CreateFromJson(const J& json) {
    R record;
    if (!R::kRecord.Create(json, &record)) return std::nullopt;
    return record;
}

template <class R>
Json ToJson(const R& record) {
    Json json = Json::Object();
    R::kRecord.Write(&record, json);
    return json;
}

namespace record_detail {

template <class T>
inline constexpr FieldKind kKind = FieldKind::Record;
template <>
inline constexpr FieldKind kKind<bool> = FieldKind::Bool;
template <>
inline constexpr FieldKind kKind<uint8_t> = FieldKind::Byte;
template <>
inline constexpr FieldKind kKind<int16_t> = FieldKind::Int16;
template <>
inline constexpr FieldKind kKind<int32_t> = FieldKind::Int32;
template <>
inline constexpr FieldKind kKind<int64_t> = FieldKind::Int64;
template <>
inline constexpr FieldKind kKind<float> = FieldKind::Float;
template <>
inline constexpr FieldKind kKind<double> = FieldKind::Double;
template <>
inline constexpr FieldKind kKind<std::string> = FieldKind::Text;

template <class T>
inline constexpr ListAccess kListAccess = {
    [](void* list) { static_cast<std::vector<T>*>(list)->clear(); },
    [](void* list) -> void* { return &static_cast<std::vector<T>*>(list)->emplace_back(); },
    [](const void* list) { return static_cast<const std::vector<T>*>(list)->size(); },
    [](const void* list, size_t i) -> const void* { return &(*static_cast<const std::vector<T>*>(list))[i]; },
};

template <class T>
constexpr FieldType MakeType() {
    if constexpr (kKind<T> == FieldKind::Record) {
        return {FieldKind::Record, &T::kRecord};
    } else {
        return {kKind<T>};
    }
}

}  // namespace record_detail

template <class T>
struct FieldTypeOf {
    static constexpr FieldType kType = record_detail::MakeType<T>();
};

template <class T>
struct FieldTypeOf<std::vector<T>> {
    static constexpr FieldType kType = {FieldKind::List, nullptr, &record_detail::kListAccess<T>,
                                        &FieldTypeOf<T>::kType};
};
