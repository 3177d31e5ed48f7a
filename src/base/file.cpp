/*
 * Reads, replaces and locks files through the system's own calls. Descriptor owns an open file for
 * one scope, and ReadAll and WriteAll repeat their calls until the whole content has passed.
 * WriteFileAtomic relies on a fixed order: write a neighbour file, sync it, rename it over the old
 * one, then sync the folder.
 */
#include "base/file.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <filesystem>
#include <system_error>

namespace {

// What the game writes is the player's own, his sign-in among it.
constexpr mode_t kOwnerOnly = 0600;

// Closes the file when its user is done with it.
class Descriptor {
  public:
    Descriptor(const std::string& path, int flags)
        : mNumber(open(path.c_str(), flags | O_CLOEXEC, kOwnerOnly)) {}
    ~Descriptor() {
        if (mNumber >= 0) close(mNumber);
    }
    Descriptor(const Descriptor&) = delete;
    Descriptor& operator=(const Descriptor&) = delete;

    bool IsOpen() const { return mNumber >= 0; }
    int Number() const { return mNumber; }

  private:
    int mNumber;
};

bool ReadAll(int file, std::string& content) {
    struct stat facts;
    // The size only saves allocations; the loop reads until `read` gives 0, so a file that has
    // grown is read whole.
    if (fstat(file, &facts) == 0 && S_ISREG(facts.st_mode)) content.reserve(size_t(facts.st_size));
    char part[65'536];
    for (;;) {
        const ssize_t count = read(file, part, sizeof part);
        if (count == 0) return true;
        if (count < 0 && errno != EINTR) return false;
        if (count > 0) content.append(part, count);
    }
}

bool WriteAll(int file, std::string_view data) {
    while (!data.empty()) {
        const ssize_t count = write(file, data.data(), data.size());
        if (count < 0 && errno != EINTR) return false;
        // A write may take only a part: of 10 bytes it takes 4, and the other 6 go next.
        if (count > 0) data.remove_prefix(count);
    }
    return true;
}

bool WriteSynced(const std::string& path, std::string_view data) {
    const Descriptor file(path, O_WRONLY | O_CREAT | O_TRUNC);
    return file.IsOpen() && WriteAll(file.Number(), data) && fsync(file.Number()) == 0;
}

}  // namespace

std::optional<std::string> ReadFile(const std::string& path, std::string* problem) {
    std::string content;
    const Descriptor file(path, O_RDONLY);
    if (file.IsOpen() && ReadAll(file.Number(), content)) return content;
    // The file is closed only on return, so errno is still that of the failed call.
    if (problem) *problem = std::generic_category().message(errno);
    return std::nullopt;
}

bool WriteFileAtomic(const std::string& path, std::string_view data) {
    const std::string fresh = path + ".new";
    // Synced before the rename, or a power cut could leave the real name on an empty file.
    if (!WriteSynced(fresh, data) || rename(fresh.c_str(), path.c_str()) != 0) {
        unlink(fresh.c_str());
        return false;
    }
    // The new name itself reaches the disk with the folder.
    const Descriptor folder(std::filesystem::path(path).parent_path() / ".", O_RDONLY | O_DIRECTORY);
    if (folder.IsOpen()) fsync(folder.Number());
    return true;
}

bool FileExists(const std::string& path) {
    return access(path.c_str(), F_OK) == 0;
}

bool MakeFolders(const std::string& path) {
    std::error_code error;
    std::filesystem::create_directories(path, error);
    // create_directories gives false for folders that stand already, so the answer comes from a
    // look at the path.
    return std::filesystem::is_directory(path, error);
}

// What stays open keeps the lock.
bool LockFolder(const std::string& path) {
    const int folder = open(path.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    // The descriptor stays open, as closing it would release the lock. Only a lock held elsewhere
    // counts as failure.
    return flock(folder, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

bool RemoveFile(const std::string& path) {
    return unlink(path.c_str()) == 0;
}
