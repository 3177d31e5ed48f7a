#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>

// What the app remembers on the phone: whole numbers and texts by key. Each change is on disk before the call
// returns, and a crash at any moment leaves either the old or the new state.
class Preferences {
  public:
    static Preferences& Get();
    void Open(const std::string& file);  // a damaged file counts as empty and is kept aside

    bool Has(std::string_view key) const;
    int64_t GetInt(std::string_view key, int64_t otherwise = 0) const;
    std::string GetText(std::string_view key, std::string_view otherwise = "") const;
    void SetInt(std::string_view key, int64_t value);
    bool SetText(std::string_view key, std::string_view value);  // false: the disk takes nothing
    void Delete(std::string_view key);

  private:
    bool Save();
    std::string mFile;
    std::map<std::string, std::string, std::less<>> mValues;
};
