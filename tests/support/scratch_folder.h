#pragma once

#include <filesystem>
#include <string>

// An empty folder for one test, removed at its end.
class ScratchFolder {
  public:
    ScratchFolder() {
        std::string path = std::filesystem::temp_directory_path() / "casino_test_XXXXXX";
        mPath = mkdtemp(path.data());
    }
    ~ScratchFolder() { std::filesystem::remove_all(mPath); }
    std::string operator/(const std::string& name) const { return mPath + '/' + name; }
    const std::string& Path() const { return mPath; }

  private:
    std::string mPath;
};
