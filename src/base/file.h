#pragma once

#include <optional>
#include <string>
#include <string_view>

// None when the file is missing or can't be read; `problem` then says why in a few words.
std::optional<std::string> ReadFile(const std::string& path, std::string* problem = nullptr);

// The file holds either its old content or all of the new, even when the program dies meanwhile.
bool WriteFileAtomic(const std::string& path, std::string_view data);

bool FileExists(const std::string& path);
bool MakeFolders(const std::string& path);  // with all parents; true when it stands
bool LockFolder(const std::string& path);   // until the program ends; false when another one has locked it
bool RemoveFile(const std::string& path);
