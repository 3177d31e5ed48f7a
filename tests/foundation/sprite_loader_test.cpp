/*
 * Checks the claims on a cached sprite and the answers of the sprite loader. The loader fetches
 * pictures from a loopback server and hands each caller's own values back to a shared callback,
 * which notes them with the outcome. A picture that cannot be read is answered as a failure
 * without a sprite.
 */
#include "foundation/sprite_loader.h"

#include <gtest/gtest.h>

#include "../support/loopback_server.h"
#include "../support/tiny_png.h"
#include "base/base64.h"
#include "base/clock.h"
#include "foundation/sprite_cache_info.h"

namespace {

TEST(SpriteCacheTest, AnEntryEndsWithItsLastClaim) {
    CSpriteCacheInfo entry;
    // Releasing an empty entry must not count, or the claims below would be one short. Set makes
    // the first claim and AddRef the second, so it takes two releases to end the entry.
    entry.Release();
    entry.Set(3, "anna", {});
    entry.AddRef();
    entry.Release();
    EXPECT_TRUE(entry.CheckName("anna"));
    entry.Release();
    EXPECT_FALSE(entry.IsValid());
    EXPECT_FALSE(entry.CheckName(""));
}

TEST(SpriteLoaderTest, EveryPictureIsAnsweredWithItsCallersValues) {
    Clock::UseManual({});
    std::string huge = *DecodeBase64(kTinyPng);
    // In a PNG these are the highest bytes of width and height, so the size must be refused before
    // memory is taken for it.
    huge[16] = huge[20] = 0x40;  // claims a thousand million pixels each way
    LoopbackServer server([&](const ServedRequest& request) {
        if (request.Has("/huge")) return LoopbackServer::Ok(huge);
        return LoopbackServer::Ok(request.Has("/good") ? *DecodeBase64(kTinyPng) : "<html>");
    });
    CSpriteLoader& loader = CSpriteLoader::GetInstance();
    std::string answers;
    const auto note = CSpriteLoadInfo::OnCompleted::Process([&](bool ok, int param, CSpriteLoadInfo* load) {
        answers += std::to_string(param) + load->addParam2 + (ok ? "+" : "-");
        EXPECT_EQ(load->sprite ? load->sprite->size.x : 0, ok ? 2 : 0);
        load->Invalidate();
    });
    loader.LoadSprite(server.Url("/good"), 1, "ann", note);
    loader.LoadSprite(server.Url("/broken"), 2, note);
    loader.LoadSprite(server.Url("/huge"), 3, note);
    Http::Get().Pump();
    EXPECT_EQ(answers, "1ann+2-3-");

    loader.LoadSprite(server.Url("/good"), 3, note);
    // The request is already under way; its answer may still arrive but must not reach the
    // callback.
    loader.InvalidateAllCallback();  // the lobby is gone
    Http::Get().Pump();
    EXPECT_EQ(answers, "1ann+2-3-");
    Http::Get().Reset();
    Clock::UseSystem();
}

}  // namespace
