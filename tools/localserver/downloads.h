#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

// The bundles that don't ship with the game. Each time one is packed anew it gets another version, which is
// part of the name that the client asks for.
class Downloads {
  public:
    explicit Downloads(std::string folder) : mFolder(std::move(folder)) {}

    struct Version {
        std::string name;
        std::string year, month, day, version;
        std::string FileName() const { return name + year + month + day + version + ".asb"; }
    };
    std::vector<Version> List() const;
    std::optional<std::string> Read(std::string_view fileName) const;

  private:
    std::string mFolder;
};
