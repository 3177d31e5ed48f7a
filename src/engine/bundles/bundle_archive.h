#pragma once

#include <functional>
#include <string>

struct zip;

// The files inside a bundle's archive. The bytes may come from outside: files whose size is not what their
// entry says, damaged ones and ones larger than a bundle ever needs are not given out.
class BundleArchive {
  public:
    explicit BundleArchive(std::string bytes);
    ~BundleArchive();
    BundleArchive(const BundleArchive&) = delete;
    BundleArchive& operator=(const BundleArchive&) = delete;

    bool IsOpen() const { return mZip != nullptr; }
    bool Read(const std::string& file, std::string& content) const;
    // Calls f(name) for every file in the folder, without the folder's name and the ending.
    void ForEach(const std::string& folder, const std::string& ending,
                 const std::function<void(const std::string& name)>& f) const;

  private:
    std::string mBytes;
    zip* mZip = nullptr;
};
