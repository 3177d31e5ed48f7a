#pragma once

#include <string>

#include "engine/bundles/bundle.h"
#include "engine/callback.h"
#include "engine/web/http.h"

struct BundleAnswer {
    std::shared_ptr<Bundle> bundle;  // none when it could not be had
    std::string error;
    int status = 0;
    bool networkError = false;
};

using BundleFetchId = uint64_t;

// Downloads bundles and keeps them on the phone by address and version. A bundle that is already there is
// read without the network. A download that ends in the middle leaves nothing behind.
class BundleCache {
  public:
    static BundleCache& Get();
    void Open(const std::string& folder);
    bool IsReady() const;

    // What comes from there must be the bundle of that name. Without a name any will do.
    BundleFetchId Download(const std::string& url, int version, const std::string& bundle,
                           Callback<BundleAnswer&> done);
    BundleFetchId ReadShipped(const std::string& name,
                              Callback<BundleAnswer&> done);  // "and/name" of the app
    void Cancel(BundleFetchId fetch);
    float Progress(BundleFetchId fetch) const;

    bool IsCached(const std::string& url, int version) const;
    void DeleteUnused(int64_t seconds);  // not used for that long
    void DeleteAll();

  private:
    BundleCache();
    ~BundleCache();
    struct State;
    std::unique_ptr<State> mState;
};
