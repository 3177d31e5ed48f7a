/*
 * Moves data between JSON and plain structs by walking a table of fields, each with a key, a type
 * description and a byte offset. RecordType handles objects, while ReadValue and WriteValue handle
 * single values and call back into RecordType or themselves for nested records and lists. Targets
 * are untyped pointers, so the kind in the table must match the real member type. The first value
 * that doesn't fit stops the reading, and its message travels up through `problem`.
 */
#include "base/record.h"

#include "base/format.h"
#include "base/log.h"

namespace {

template <class T>
bool StoreInt(const Json& json, void* target) {
    const auto value = json.ToInt();
    if (!value || !std::in_range<T>(*value)) return false;
    *static_cast<T*>(target) = static_cast<T>(*value);
    return true;
}

template <class T, class Value>
bool Store(const std::optional<Value>& value, void* target) {
    if (value) *static_cast<T*>(target) = static_cast<T>(*value);
    return value.has_value();
}

// Declared ahead because ReadList and ReadValue call each other.
bool ReadValue(const FieldType& type, const Json& json, void* target, std::string& problem);

bool ReadList(const FieldType& type, const Json& json, void* list, std::string& problem) {
    if (!json.IsArray()) return false;
    // Default elements are removed, so the list holds only what the JSON array gives.
    type.list->clear(list);
    for (const Json& item : json.Items()) {
        // The pointer from append is used up before the next append, which may move the elements.
        // A null item still adds an element, with its default value.
        if (!ReadValue(*type.element, item, type.list->append(list), problem)) return false;
    }
    return true;
}

// A null leaves the target as it is.
bool ReadValue(const FieldType& type, const Json& json, void* target, std::string& problem) {
    if (json.IsNull()) return true;
    switch (type.kind) {
        case FieldKind::Bool:
            // Servers send many a flag as a number, and any number may come as digits in a text.
            return Store<bool>(json.ToBool(), target) || Store<bool>(json.ToInt(), target);
        case FieldKind::Byte:
            return StoreInt<uint8_t>(json, target);
        case FieldKind::Int16:
            return StoreInt<int16_t>(json, target);
        case FieldKind::Int32:
            return StoreInt<int32_t>(json, target);
        case FieldKind::Int64:
            return StoreInt<int64_t>(json, target);
        case FieldKind::Float:
            return Store<float>(json.ToDouble(), target);
        case FieldKind::Double:
            return Store<double>(json.ToDouble(), target);
        case FieldKind::Text:
            return Store<std::string>(json.ToText(), target);
        case FieldKind::Record:
            // A nested record sets its own message, which names the inner field.
            return type.record->Read(json, target, problem);
        case FieldKind::List:
            return ReadList(type, json, target, problem);
    }
    return false;
}

// Mirrors ReadValue: the cast for each kind must name the same member type that reading stores.
Json WriteValue(const FieldType& type, const void* source) {
    switch (type.kind) {
        case FieldKind::Bool:
            return *static_cast<const bool*>(source);
        case FieldKind::Byte:
            return *static_cast<const uint8_t*>(source);
        case FieldKind::Int16:
            return *static_cast<const int16_t*>(source);
        case FieldKind::Int32:
            return *static_cast<const int32_t*>(source);
        case FieldKind::Int64:
            return *static_cast<const int64_t*>(source);
        case FieldKind::Float:
            return *static_cast<const float*>(source);
        case FieldKind::Double:
            return *static_cast<const double*>(source);
        case FieldKind::Text:
            return *static_cast<const std::string*>(source);
        case FieldKind::Record: {
            Json object = Json::Object();
            type.record->Write(source, object);
            return object;
        }
        case FieldKind::List: {
            Json array = Json::Array();
            for (size_t i = 0; i < type.list->size(source); ++i) {
                array.Push(WriteValue(*type.element, type.list->at(source, i)));
            }
            return array;
        }
    }
    return nullptr;
}

}  // namespace

bool RecordType::Read(const Json& json, void* record, std::string& problem) const {
    if (!json.IsObject()) {
        problem = Format("{0} is not an object", mName);
        return false;
    }
    // The base reads from the same address, which is why it must be the record's first base. It
    // looks its keys up in the same object, so inherited fields lie flat beside the record's own.
    if (mBase && !mBase->Read(json, record, problem)) return false;
    for (const RecordField& field : mFields) {
        const Json* value = json.Find(field.key);
        // A missing key is skipped and keeps the default; otherwise the member's address is the
        // record's start plus the field's offset.
        if (value && !ReadValue(*field.type, *value, static_cast<char*>(record) + field.offset, problem)) {
            // Keeps the message of a nested record, which is closer to the cause. The caller must
            // therefore pass in an empty text.
            if (problem.empty()) problem = Format("the value of \"{0}\" has another type", field.key);
            return false;
        }
    }
    return true;
}

void RecordType::Write(const void* record, Json& object) const {
    // Base fields go into the same object, matching the flat layout that Read expects.
    if (mBase) mBase->Write(record, object);
    for (const RecordField& field : mFields) {
        object.Set(field.key, WriteValue(*field.type, static_cast<const char*>(record) + field.offset));
    }
}

// After a failure the record may be partly filled, since fields before the bad one are already
// stored. CreateFromJson discards it then.
bool RecordType::Create(const Json& json, void* record) const {
    std::string problem;
    if (Read(json, record, problem)) return true;
    LogError(Format("{0}.CreateFromJson : {1}", mName, problem));
    return false;
}

bool RecordType::Create(std::string_view text, void* record) const {
    if (const auto json = Json::Parse(text)) return Create(*json, record);
    LogError(Format("{0}.CreateFromJson : the text is not JSON", mName));
    return false;
}
