/*
 * Gets bundles from the server, from the files kept on disk or from the shipped content, and opens
 * them in background jobs. A request is a Fetch under its id in State::fetches: it is read or
 * downloaded, OpenBundle unpacks it, and Finish removes it and fires its callback. The steps that
 * differ by origin are passed along as member pointers. Answers arriving for an id that is no
 * longer in the map are dropped, which is what lets Cancel and Open simply erase entries at any
 * stage.
 */
#include "engine/bundles/bundle_cache.h"

#include <dirent.h>
#include <fcntl.h>
#include <sys/stat.h>

#include <algorithm>
#include <map>
#include <vector>

#include "base/clock.h"
#include "base/file.h"
#include "base/log.h"
#include "engine/background.h"
#include "engine/bundles/resources.h"
#include "engine/web/percent_encode.h"

namespace {

constexpr float kDownloadTimeout = 30;  // without a byte
constexpr size_t kDownloadLimit = 256 << 20;

struct Fetch {
    std::string name, url;
    std::string bundle;  // the name that it was packed with, if that is known
    // Empty when there is no folder to keep downloads in.
    std::string file;    // where it is or will be kept
    Callback<BundleAnswer&> done;
    HttpId request = 0;
    // Tells OpenBundle that the bytes are new and still have to be written to `file`.
    bool isDownloaded = false;
    bool isOpening = false;  // all of it is here
};

int64_t SecondsOfDate() {
    return (Clock::Date().Ticks() - DateTime::kUnixEpoch) / DateTime::kTicksPerSecond;
}

// The file's time is when it was last used.
void MarkUsed(const std::string& file) {
    // The game's clock is used here and in DeleteUnused alike; against the system's time the ages
    // would come out wrong whenever the two differ.
    const timespec now{SecondsOfDate(), 0};
    const timespec times[] = {now, now};
    utimensat(AT_FDCWD, file.c_str(), times, 0);
}

// A server that takes a free port at each start still hands out the same bundles.
std::string WithoutPort(std::string url) {
    const size_t host = url.find("//");
    if (host == std::string::npos) return url;
    // An address without a path ends where the string ends.
    const size_t path = std::min(url.find('/', host + 2), url.size());
    // Goes back over the digits before the path. In "//host:8080/a" it stops at the colon, and
    // "//host/a" is left. With no port it stops at some other character, and nothing is cut.
    const size_t port = url.find_last_not_of("0123456789", path - 1);
    if (port > host && url[port] == ':') url.erase(port, path - port);
    return url;
}

void KeepDownload(const std::string& name, const std::string& file, std::string_view bytes) {
    if (file.empty() || !WriteFileAtomic(file, bytes)) LogWarn("The bundle " + name + " can't be kept");
}

std::vector<std::string> FilesIn(const std::string& folder) {
    std::vector<std::string> files;
    DIR* listing = opendir(folder.c_str());
    // An empty folder name, as when the cache isn't ready, ends here too, so the deleting methods
    // then find nothing to do.
    if (!listing) return files;
    while (const dirent* entry = readdir(listing))
        if (entry->d_name[0] != '.') files.push_back(folder + '/' + entry->d_name);
    closedir(listing);
    return files;
}

}  // namespace

struct BundleCache::State {
    std::string folder;
    std::map<BundleFetchId, Fetch> fetches;
    BundleFetchId lastId = 0;

    // The version is part of the name, so a new version never meets the file of an old one. The
    // old file stays until one of the deleting methods takes it.
    std::string FileOf(const std::string& url, int version) const {
        return folder + '/' + PercentEncode(WithoutPort(url)) + '@' + std::to_string(version);
    }

    BundleFetchId Add(Fetch fetch) {
        // Ids start at 1 and are not used again, even after Open, so a late answer can't reach
        // another fetch.
        fetches.emplace(++lastId, std::move(fetch));
        return lastId;
    }

    void ReadFile(BundleFetchId id, void (State::*then)(BundleFetchId, HttpAnswer&)) {
        Fetch& fetch = fetches.at(id);
        fetch.request =
            Http::Get().FetchFile(fetch.file, Callback<HttpAnswer&>::Process([=, this](HttpAnswer& a) {
                                      if (fetches.count(id)) (this->*then)(id, a);
                                  }));
    }

    void DownloadNow(BundleFetchId id) {
        Fetch& fetch = fetches.at(id);
        // Still set when a kept file has failed to open; cleared, it lets Progress follow the
        // download.
        fetch.isOpening = false;
        fetch.request = Http::Get().Fetch(fetch.url, kDownloadTimeout, kDownloadLimit,
                                          Callback<HttpAnswer&>::Process([=, this](HttpAnswer& a) {
                                              if (fetches.count(id)) OnDownloaded(id, a);
                                          }));
    }

    // Writing a title to the disk and unpacking it each take longer than a frame.
    void OpenBundle(BundleFetchId id, HttpAnswer& answer, void (State::*then)(BundleFetchId, BundleAnswer&)) {
        Fetch& fetch = fetches.at(id);
        fetch.isOpening = true;
        // Held by a shared pointer because std::function must be able to copy the job, and copying
        // it must not copy the whole bundle.
        auto bytes = std::make_shared<std::string>(std::move(answer.body));
        auto result = std::make_shared<BundleAnswer>();
        result->status = answer.status;
        // The job works on copies of the fetch's values and leaves `fetches` alone, because the
        // game may cancel or add fetches meanwhile. `result` is written by the job and read only
        // in the second function, which runs after it.
        Background::Get().Run(
            [=, name = fetch.name, file = fetch.file, expected = fetch.bundle, isNew = fetch.isDownloaded] {
                // Written before opening, as Open takes the bytes away. If it turns out to be no
                // good, OnDownloadOpened removes the file again.
                if (isNew) KeepDownload(name, file, *bytes);
                result->bundle = Bundle::Open(std::move(*bytes), name, result->error);
                // Without an expected name, whatever opens is accepted.
                if (!result->bundle || expected.empty() || result->bundle->Is(expected)) return;
                result->bundle.reset();
                result->error = "It holds another bundle.";
            },
            [=, this] {
                if (fetches.count(id)) (this->*then)(id, *result);
            });
    }

    void Fail(BundleFetchId id, const HttpAnswer& answer) {
        BundleAnswer result;
        result.status = answer.status;
        // Tells a server that never answered from one that answered with a failure.
        result.networkError = !answer.arrived;
        result.error = answer.error;
        Finish(id, result);
    }

    // Shipped content has no second source, so a failure goes straight to the caller and the file
    // is left in place.
    void OnShippedRead(BundleFetchId id, HttpAnswer& answer) {
        if (answer.Ok())
            OpenBundle(id, answer, &State::Finish);
        else
            Fail(id, answer);
    }

    // Needs no look at Ok: whatever doesn't open as a bundle leads OnKeptOpened to the download.
    void OnKeptRead(BundleFetchId id, HttpAnswer& answer) { OpenBundle(id, answer, &State::OnKeptOpened); }

    // A kept file that turns out damaged is fetched once more.
    void OnKeptOpened(BundleFetchId id, BundleAnswer& answer) {
        Fetch& fetch = fetches.at(id);
        if (answer.bundle) {
            MarkUsed(fetch.file);
            return Finish(id, answer);
        }
        LogWarn("A kept bundle is damaged and is downloaded again: " + fetch.name + ": " + answer.error);
        // Removed before the download, so that if this fails too, the next request doesn't start
        // from the damaged file.
        RemoveFile(fetch.file);
        DownloadNow(id);
    }

    // The download is the last resort: neither this step nor the next one starts another, so a bad
    // bundle on the server can't cause an endless loop.
    void OnDownloaded(BundleFetchId id, HttpAnswer& answer) {
        if (!answer.Ok()) return Fail(id, answer);
        fetches.at(id).isDownloaded = true;
        OpenBundle(id, answer, &State::OnDownloadOpened);
    }

    void OnDownloadOpened(BundleFetchId id, BundleAnswer& answer) {
        // This reference is into the fetch, which Finish erases, so the file is dealt with first.
        const std::string& file = fetches.at(id).file;
        if (answer.bundle)
            MarkUsed(file);
        else
            RemoveFile(file);
        Finish(id, answer);
    }

    void Finish(BundleFetchId id, BundleAnswer& answer) {
        // The callback is moved out and the entry erased before it fires, so it may ask for
        // further bundles or cancel this id without touching a fetch that is half done.
        auto done = std::move(fetches.at(id).done);
        fetches.erase(id);
        if (answer.bundle) answer.bundle->SendPagesAhead();
        done.Fire(answer);
    }
};

BundleCache& BundleCache::Get() {
    static BundleCache cache;
    return cache;
}

BundleCache::BundleCache() : mState(std::make_unique<State>()) {}
BundleCache::~BundleCache() = default;

void BundleCache::Open(const std::string& folder) {
    mState->fetches.clear();
    // An empty folder stands for "not ready": bundles can still be downloaded, but are not kept.
    mState->folder = MakeFolders(folder) ? folder : "";
    if (!IsReady()) LogError("Downloads can't be kept in " + folder);
}

bool BundleCache::IsReady() const {
    return !mState->folder.empty();
}

BundleFetchId BundleCache::Download(const std::string& url, int version, const std::string& bundle,
                                    Callback<BundleAnswer&> done) {
    Fetch fetch;
    // The part after the last slash, or the whole address if it has none.
    fetch.name = url.substr(url.rfind('/') + 1);
    fetch.url = url;
    fetch.bundle = bundle;
    if (IsReady()) fetch.file = mState->FileOf(url, version);
    fetch.done = std::move(done);
    const BundleFetchId id = mState->Add(std::move(fetch));
    // False whenever the cache isn't ready, so ReadFile isn't given an empty file name.
    if (IsCached(url, version))
        mState->ReadFile(id, &State::OnKeptRead);
    else
        mState->DownloadNow(id);
    return id;
}

BundleFetchId BundleCache::ReadShipped(const std::string& name, Callback<BundleAnswer&> done) {
    Fetch fetch;
    fetch.name = name;
    fetch.file = Resources::Folder() + "/and/" + name;
    fetch.done = std::move(done);
    const BundleFetchId id = mState->Add(std::move(fetch));
    mState->ReadFile(id, &State::OnShippedRead);
    return id;
}

// The callback doesn't fire after this. A job that is already unpacking runs to its end and may
// still write its file; only its result is dropped.
void BundleCache::Cancel(BundleFetchId id) {
    const auto found = mState->fetches.find(id);
    if (found == mState->fetches.end()) return;
    Http::Get().Cancel(found->second.request);
    mState->fetches.erase(found);
}

// 0 for an id that is unknown, finished or cancelled, and 1 while the bundle is being unpacked,
// before its callback has fired.
float BundleCache::Progress(BundleFetchId id) const {
    const auto found = mState->fetches.find(id);
    if (found == mState->fetches.end()) return 0;
    return found->second.isOpening ? 1 : Http::Get().Progress(found->second.request);
}

// Asks only whether the file exists; damage shows when it is opened.
bool BundleCache::IsCached(const std::string& url, int version) const {
    return IsReady() && FileExists(mState->FileOf(url, version));
}

// With 86400, files last used more than a day ago go, and one used exactly a day ago stays.
void BundleCache::DeleteUnused(int64_t seconds) {
    const int64_t oldest = SecondsOfDate() - seconds;
    for (auto& file : FilesIn(mState->folder)) {
        struct stat facts;
        if (stat(file.c_str(), &facts) == 0 && facts.st_mtime < oldest) RemoveFile(file);
    }
}

void BundleCache::DeleteAll() {
    for (auto& file : FilesIn(mState->folder))
        RemoveFile(file);
}
