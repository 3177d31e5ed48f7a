/*
 * Keeps all values as texts in a sorted map and writes the whole map to one JSON file when a value
 * changes. Open fills the map from the file; before that, while the file name is empty, changes
 * live in memory only.
 */
#include "engine/preferences.h"

#include <cstdio>

#include "base/file.h"
#include "base/json.h"
#include "base/log.h"
#include "base/number_text.h"

Preferences& Preferences::Get() {
    static Preferences preferences;
    return preferences;
}

void Preferences::Open(const std::string& file) {
    mFile = file;
    mValues.clear();
    if (!FileExists(file)) return;
    const auto data = ReadFile(file);
    const auto stored = data ? Json::Parse(*data) : std::nullopt;
    if (!stored || !stored->IsObject()) {
        LogError("The preferences can't be read; they are kept as " + file + ".damaged");
        // Moved aside, so that the next Save doesn't overwrite what might still be rescued.
        std::rename(file.c_str(), (file + ".damaged").c_str());
        return;
    }
    for (auto& [key, value] : stored->Entries())
        mValues[key] = value.AsText();
}

bool Preferences::Has(std::string_view key) const {
    return mValues.find(key) != mValues.end();
}

int64_t Preferences::GetInt(std::string_view key, int64_t otherwise) const {
    const auto found = mValues.find(key);
    // A stored text that can't be read as an integer gives the fallback, as a missing key does.
    return found == mValues.end() ? otherwise : ReadInteger(found->second).value_or(otherwise);
}

std::string Preferences::GetText(std::string_view key, std::string_view otherwise) const {
    const auto found = mValues.find(key);
    return found == mValues.end() ? std::string(otherwise) : found->second;
}

void Preferences::SetInt(std::string_view key, int64_t value) {
    SetText(key, std::to_string(value));
}

bool Preferences::SetText(std::string_view key, std::string_view value) {
    const auto [entry, isNew] = mValues.try_emplace(std::string(key));
    // An unchanged value skips the disk. A new entry starts as an empty text, so without the isNew
    // test an empty value under a new key would look unchanged and not be saved.
    if (!isNew && entry->second == value) return true;
    entry->second = value;
    return Save();
}

void Preferences::Delete(std::string_view key) {
    const auto found = mValues.find(key);
    if (found == mValues.end()) return;
    mValues.erase(found);
    Save();
}

bool Preferences::Save() {
    if (mFile.empty()) return true;
    Json stored = Json::Object();
    for (auto& [key, value] : mValues)
        stored.Set(key, value);
    const bool isWritten = WriteFileAtomic(mFile, stored.Dump());
    if (!isWritten) LogError("The preferences can't be written to " + mFile);
    return isWritten;
}
