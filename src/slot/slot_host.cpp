/*
 * Keeps the one current host and supplies the fallback answers for games that run without one.
 */
#include "slot/slot_host.h"

namespace {

SlotHost* gHost = nullptr;

}  // namespace

SlotHost& SlotHost::Get() {
    static SlotHost silent;
    return gHost ? *gHost : silent;
}

void SlotHost::Set(SlotHost* host) {
    gHost = host;
}

SlotHost::~SlotHost() {
    // Only the current host clears the pointer, so destroying an old one after a new one was set
    // leaves the new one in place.
    if (gHost == this) gHost = nullptr;
}

void SlotHost::OpenBigwin(BIGWIN_MODE, int64_t credit, bool, OnRequestResult5 callback) {
    callback.Fire(false, credit);
}

void SlotHost::OpenFreespin(bool more, int, OnRequestResult5 callback) {
    callback.Fire(more, 0);
}

void SlotHost::OpenMessageBox2(int64_t, Callback<bool> callback, std::string_view, std::string_view,
                               std::string_view, std::string_view) {
    callback.Fire(false);
}
