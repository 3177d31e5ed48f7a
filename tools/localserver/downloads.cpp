/*
 * Finds the bundles in a folder and makes each one's version from the time its file was last
 * written. List reads the folder anew at each call and Read searches that list, so a name stops
 * matching once its file is written again.
 */
#include "downloads.h"

#include <sys/stat.h>

#include <filesystem>

#include "base/date_time.h"
#include "base/file.h"
#include "base/format.h"

namespace {

// The day on which the file was written, and the second of that day.
Downloads::Version MakeVersion(const std::filesystem::path& file) {
    struct stat info {};
    stat(file.c_str(), &info);
    DateTime written(DateTime::kUnixEpoch + info.st_mtime * DateTime::kTicksPerSecond);
    DateTime::Parts parts = written.Split();
    // 01:02:03 gives 3723.
    int second = (parts.hour * 60 + parts.minute) * 60 + parts.second;
    return {file.stem(), std::to_string(parts.year), Format("{0:00}", parts.month),
            Format("{0:00}", parts.day), std::to_string(second)};
}

}  // namespace

std::vector<Downloads::Version> Downloads::List() const {
    std::vector<Version> versions;
    std::error_code problem;
    // A folder that can't be opened gives an empty list.
    for (auto& entry : std::filesystem::directory_iterator(mFolder, problem))
        if (entry.path().extension() == ".asb") versions.push_back(MakeVersion(entry.path()));
    return versions;
}

std::optional<std::string> Downloads::Read(std::string_view fileName) const {
    // The asked name is only compared; the path is built from the name found in the folder.
    for (const Version& version : List())
        if (version.FileName() == fileName) return ReadFile(mFolder + "/" + version.name + ".asb");
    return std::nullopt;
}
