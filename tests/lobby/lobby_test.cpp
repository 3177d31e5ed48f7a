/*
 * Plays the lobby as a user would: taps go in at screen positions, frames run, and the avatar's
 * place, the current game or the pictures tell what came of it. The stage is built anew for each
 * test, with game 8 as the only one its server knows. When a game starts, the lobby is gone and
 * Lobby() gives null, so tests check it before they use it.
 */
#include <algorithm>

#include "engine/draw/image.h"
#include "engine/ui/button.h"
#include "foundation/missing_names.h"
#include "gamedata/player_list_manager.h"
#include "lobby/avatar_skin.h"
#include "lobby/lobby_a_player.h"
#include "lobby_stage.h"
#include "net/game_configure_manager.h"

namespace {

// Places for Tap in design units from the middle of the screen: a machine whose game the server
// knows, one whose game it doesn't, and open floor.
constexpr Vec2 kAbrenta = {60, 60}, kOrvani = {250, 60}, kFloor = {300, -350};

}  // namespace

TEST_F(LobbyStage, FindsAllThatItLooksFor) {
    ASSERT_TRUE(Lobby());
    std::vector<std::string> missing = MissingNames::List();
    // Keeps only the names with "Layer" in them, which are the lobby's own; others may be missing
    // here.
    std::erase_if(missing, [](const std::string& name) { return name.find("Layer") == name.npos; });
    EXPECT_EQ(missing, std::vector<std::string>());
    for (const char* trouble :
         {"unit not found", "machine not found", "icon not found", "betting", "the figure"})
        EXPECT_FALSE(log.Has(trouble)) << trouble;
}

TEST_F(LobbyStage, ATapOnAMachineStartsItsGame) {
    Tap(kAbrenta.x, kAbrenta.y);
    // Just long enough to see the avatar set off. Two seconds later it has arrived and the lobby
    // is gone.
    Run(0.05f);
    EXPECT_TRUE(Lobby()->GetPlayer()->IsMoving());
    Run(2);
    EXPECT_FALSE(Lobby());
    EXPECT_EQ(CGameManager::GetInstance()->GetCurrentGameCode(), 8);

    // The next lobby puts the avatar back where it stepped in.
    EXPECT_EQ(CGameConfigureManager::GetInstance().GetPlayerPosType(), 1);
    hub.OpenLobby(false, false);
    Run(0.5f);
    EXPECT_NEAR(Lobby()->GetPlayerLocalPos().x, kAbrenta.x, 20);
}

TEST_F(LobbyStage, AnotherTapCallsTheGameOff) {
    Tap(kAbrenta.x, kAbrenta.y);
    Tap(kFloor.x, kFloor.y);
    Run(3);
    ASSERT_TRUE(Lobby());
    EXPECT_NEAR(Lobby()->GetPlayerLocalPos().x, kFloor.x, 20);  // the view had set off already
}

// The walk ends in front of the machine without a game and without a message, and the lobby stays
// open.
TEST_F(LobbyStage, AnUnknownGameLeavesTheAvatarOnTheFloor) {
    Tap(kOrvani.x, kOrvani.y);
    Run(3);
    ASSERT_TRUE(Lobby());
    EXPECT_EQ(Lobby()->GetPlayerLocalPos().y, -330);
    EXPECT_FALSE(hub.IsMessageBoxOpen());
    Tap(kFloor.x, kFloor.y);  // and taps are heard again
    Run(3);
    // The view has followed the avatar to 250, so a tap 300 to the right of the middle means 250 +
    // 300 = 550 on the map.
    EXPECT_NEAR(Lobby()->GetPlayerLocalPos().x, kOrvani.x + kFloor.x, 1);
}

TEST_F(LobbyStage, TheAvatarWaitsAtTheBarUntilItIsServed) {
    Lobby()->MoveToTarget({-200, 0});
    // The reserved action takes effect on arrival. Until the drink is served, a tap on the floor
    // must not send the avatar away.
    Lobby()->GetPlayer()->SetReservedAction(CLobbyUnit::RA_COCKTAIL);
    Run(0.5f);
    Tap(kFloor.x, kFloor.y);
    EXPECT_FALSE(Lobby()->GetPlayer()->IsMoving());
    Run(2);
    Tap(kFloor.x, kFloor.y);
    EXPECT_TRUE(Lobby()->GetPlayer()->IsMoving());
}

TEST_F(LobbyStage, TheCoinManDancesWhileAPointerIsOverHisCounter) {
    constexpr int kHelpCounter = -6;
    const Object* hip = Lobby()->Owner()->Find("Layer1/Spine/help/coinman/hip");
    Lobby()->OnMenuOverEvent(kHelpCounter);
    Run(0.5f);
    EXPECT_NE(hip->Position().x, 0);
    Lobby()->OnMenuOutEvent(kHelpCounter);
    Run(0.5f);
    // Exactly 0 again, so the dance has to put the figure back and not merely stop.
    EXPECT_EQ(hip->Position().x, 0);
}

TEST_F(LobbyStage, EachPlayerOfTheListGivesOneGuestAPicture) {
    CPlayerListManager::GetInstance().Load(
        {Lobby(), [this](bool success) { Lobby()->OnPlayerListLoaded(success); }});
    int pictures = 0;
    // Guests get their pictures over time, so the lobby is watched for up to 100 seconds of its
    // own clock and left as soon as two are seen.
    for (int tries = 0; tries < 500 && pictures < 2; ++tries) {
        Run(0.2f);
        pictures = 0;
        for (const Object* guest : Lobby()->Owner()->Find("Layer2")->Children())
            pictures += guest->Name().starts_with("npc") && guest->Find("icon")->IsActive();
    }
    // The server's three rows name two players, so there are two pictures, each fetched once.
    EXPECT_EQ(pictures, 2);
    EXPECT_EQ(std::ranges::count_if(server.Requests(), [](auto& request) { return request.Has("width=84"); }),
              2);

    for (Object* guest : Lobby()->Owner()->Find("Layer2")->Children()) {
        if (!guest->Name().starts_with("npc")) continue;
        guest->Get<CLobbyUnit>()->EnableIcon(false);
        EXPECT_FALSE(guest->Find("icon")->IsActive());
    }
}

// Layers further back move less, which gives depth: the fourth goes 40 for every 100 of the first.
TEST_F(LobbyStage, MovesEachLayerAtItsSpeed) {
    Lobby()->MoveMap(100);
    EXPECT_FLOAT_EQ(Lobby()->Owner()->Find("Layer1")->Position().x, 100);
    EXPECT_FLOAT_EQ(Lobby()->Owner()->Find("Layer4")->Position().x, 40);
}

// What a player wears, by the code that the server keeps.
TEST_F(LobbyStage, DressesTheAvatar) {
    // The low bits choose the figure, 1 for the man, and the bits from 16 up choose what is worn:
    // 1 | 1 << 16 is 65537, the man in his suit. Code 0 falls back to the woman. A null picture
    // means that the slot stays empty.
    struct {
        int code;
        const char *slot, *picture;
    } cases[] = {
        {1, "man/hip/body/man_top", "top_casual"},
        {1 | 1 << 16, "man/hip/body/man_top", "top_suit"},  // worn, though it isn't owned
        {1 | 1 << 17, "man/hip/man_blue_suit_bottom", "belt"},
        {2 | 1 << 16 | 1 << 17, "woman/hip/body/woman_necklace", "necklace"},
        {2, "woman/hip/body/woman_necklace", nullptr},
        {0, "woman/hip/body/woman_casual_dress", "belt"},
    };
    Object* figure = Lobby()->GetPlayer()->Owner();
    for (auto& wear : cases) {
        CAvatarSkin skin;
        skin.Set({wear.code});
        skin.Apply(*figure->Get<Skeleton>());
        Object* slot = figure->Find(std::string("figure/") + wear.slot);
        ASSERT_TRUE(slot) << wear.slot;
        PictureRef picture = slot->Get<Image>()->GetPicture();
        // An empty slot is compared as an empty name, so a null picture is never read.
        EXPECT_EQ(picture ? picture->name : "", wear.picture ? wear.picture : "") << wear.code << wear.slot;
    }
    EXPECT_FALSE(log.Has("the figure has no"));
}

// One figure serves visitor after visitor, so Enter has to replace the walk of the one before. The
// man comes first and the woman second, on the same skeleton.
TEST_F(LobbyStage, AVisitorDoesNotWalkInAsTheOneBefore) {
    const MiniIconList noIcons;
    Object* figure = Lobby()->GetUIAsset()->LoadTemplate("Player")->Instantiate(Lobby()->Owner());
    auto* visitor = figure->Add<CLobbyAPlayer>(*Lobby()->GetAniInfo(CWalker::kPlayerCode),
                                               CLobbyAPlayer::Floor{0, 5000}, noIcons, Callback<>());
    for (auto [avatar, walk] : {std::pair(1, "man_walk"), std::pair(2, "woman_walk")}) {
        CCoinRank who;
        who.avatar = avatar;
        visitor->Enter(who);
        // The animation is read only after a few frames, when the walk has begun.
        Run(0.05f);
        EXPECT_EQ(figure->Get<Skeleton>()->CurrentAnimation(), walk);
    }
    figure->Destroy();
}
