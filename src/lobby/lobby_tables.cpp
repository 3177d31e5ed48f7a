/*
 * Turns the text tables of the lobby and the lounge into lists of floor spots, machine places,
 * characters and small icons. Each loader hands ReadTable a table name, its warnings and a
 * function that builds one entry from a row. That function gets the first column as text and pulls
 * the others from the parser one by one, so the order of the reads is the file format. The icon
 * lists also need sprites from an atlas and come back empty without it.
 */
#include "lobby/lobby_tables.h"

#include <charconv>
#include <optional>

#include "base/format.h"
#include "base/log.h"
#include "base/text_table.h"

namespace {

// Every character row has this many animation columns, used or not.
constexpr int kAnimationSlots = 8;
constexpr std::string_view kEmptySlot = "x";

struct AvatarIcon {
    int code;
    const char *sprite, *missing;
};
// The codes go into the same list as the game codes, so no game may use -1 to -4.
constexpr AvatarIcon kAvatarIcons[] = {
    {-1, "ams", "avatar man mini icon not found."},
    {-2, "aws", "avatar woman mini icon not found."},
    {-3, "amm", "avatar man middle icon not found."},
    {-4, "awm", "avatar woman middle icon not found."},
};

// Accepts a token only if all of it is a number that fits an int: "-12" gives -12, while "12a",
// "+5", an empty token and a number too large give nothing.
std::optional<int> ReadCode(const std::string& token) {
    int code = 0;
    auto [end, error] = std::from_chars(token.data(), token.data() + token.size(), code);
    if (error != std::errc() || end != token.data() + token.size()) return {};
    return code;
}

// The caller still finishes its row after a failure, reading from the emptied parser, and that row
// carries code 0.
int ReadFirstCode(const std::string& token, CStringParser& parser) {
    if (std::optional<int> code = ReadCode(token)) return *code;
    LogWarn(Format("no number in the first column : {0}", token));
    parser.Clear();  // ends the table here
    return 0;
}

std::string ReadText(CStringParser& parser) {
    return parser.GetString().value_or("");
}

void ReadRectangle(CStringParser& parser, CLobbyGameList& spot) {
    spot.left = parser.GetFloat();
    spot.right = parser.GetFloat();
    spot.top = parser.GetFloat();
    spot.bottom = parser.GetFloat();
}

// The coordinates are read in separate steps because the columns must be taken as x, y, z; as
// arguments of an ordinary function call the three reads could run in any order.
Vec3 ReadPlace(CStringParser& parser) {
    float x = parser.GetFloat(), y = parser.GetFloat();
    return {x, y, parser.GetFloat()};
}

// Takes all slots even when some are unused, so that the parser ends up behind the last one.
// Unused slots leave no gap in the list: names "a", "x", "b" give "a" at index 0 and "b" at index
// 1.
void ReadAnimations(CStringParser& parser, CLobbyAniInfo& character, bool withTimes) {
    for (int slot = 0; slot < kAnimationSlots; ++slot) {
        std::string name = ReadText(parser);
        // Read before the name is checked, since an unused slot has a time column too. Skipping it
        // would shift all later columns.
        float time = withTimes ? parser.GetFloat() : 0;
        if (name != kEmptySlot) character.animations.push_back({std::move(name), time});
    }
}

struct IconRow {
    int gameCode;
    std::string sprite;
};

bool ReadIconRows(std::vector<IconRow>& rows) {
    return ReadTable("miniicons",
                     {"game mini icon not found.", "game mini icon : invalid header",
                      "game mini icon : invalid end mark at line {0} : {1}"},
                     rows, [](const std::string& code, CStringParser& parser) {
                         int gameCode = ReadFirstCode(code, parser);
                         return IconRow{gameCode, ReadText(parser)};
                     });
}

}  // namespace

// A spot on the floor has a layer and a position besides its rectangle, and a single over name,
// which goes into the first element.
std::vector<CLobbyGameList> LobbyTables::LoadGameList(bool vip, const Object* root) {
    std::vector<CLobbyGameList> spots;
    ReadTable(
        vip ? "vlobbygamelist" : "lobbygamelist",
        {"lobby gamelist not found.", "lobby gamelist : invalid header",
         "lobby game list : invalid end mark at line {0} => {1}"},
        spots,
        [root](std::string name, CStringParser& parser) {
            CLobbyGameList spot;
            spot.name = std::move(name);
            spot.gameCode = parser.GetInt();
            spot.layer = parser.GetInt();
            spot.x = parser.GetFloat();
            spot.y = parser.GetFloat();
            ReadRectangle(parser, spot);
            spot.overNames[0] = ReadText(parser);
            // Comes after the over names are read, so that they are in place when the spot looks
            // at them.
            spot.InitOver(root);
            return spot;
        },
        BadRow::Drop);
    return spots;
}

// The first column is only a key and is not kept. Each place holds where the player goes, a scale,
// and where a watcher goes.
std::vector<CLobbyGamePos> LobbyTables::LoadGamePos(bool vip) {
    std::vector<CLobbyGamePos> places;
    ReadTable(vip ? "vlobbygamepos" : "lobbygamepos",
              {vip ? "vip lobby game pos not found." : "lobby game pos not found.",
               "lobby game pos : invalid header", "lobby game pos : invalid end mark at line {0}"},
              places, [](const std::string& /*key*/, CStringParser& parser) {
                  CLobbyGamePos place;
                  place.layer = parser.GetInt();
                  place.name = ReadText(parser);
                  place.gameCode = parser.GetInt();
                  place.slotType = parser.GetInt();
                  place.player = ReadPlace(parser);
                  place.scale = parser.GetFloat();
                  place.watcher = ReadPlace(parser);
                  return place;
              });
    return places;
}

std::vector<CLobbyAniInfo> LobbyTables::LoadAniInfo(bool vip) {
    std::vector<CLobbyAniInfo> characters;
    ReadTable(vip ? "vlobbyani" : "lobbyani",
              {vip ? "vip lobby animation info not found." : "lobby animation info not found.",
               "lobby animation : invalid header", "lobby animation : invalid end mark at line {0}"},
              characters, [](const std::string& code, CStringParser& parser) {
                  CLobbyAniInfo character;
                  character.code = ReadFirstCode(code, parser);
                  character.name = ReadText(parser);
                  // These two columns are not used, but must be read to reach the event target
                  // behind them.
                  parser.GetString();
                  parser.GetInt();
                  character.eventTarget = parser.GetInt();
                  ReadAnimations(parser, character, true);
                  return character;
              });
    return characters;
}

// Unlike the floor's table, this one has a menu code in place of layer and position, and a column
// for each of the over names.
std::vector<CLobbyGameList> LobbyTables::LoadLoungeMenu(const Object* root) {
    std::vector<CLobbyGameList> spots;
    ReadTable(
        "vrmenunew",
        {"vip lounge menu not found.", "vip lounge menu : invalid header",
         "vip lounge menu : invalid end mark at line {0} => {1}"},
        spots,
        [root](std::string name, CStringParser& parser) {
            CLobbyGameList spot;
            spot.name = std::move(name);
            spot.gameCode = parser.GetInt();
            spot.menuCode = parser.GetInt();
            ReadRectangle(parser, spot);
            for (std::string& over : spot.overNames)
                over = ReadText(parser);
            spot.InitOver(root);
            return spot;
        },
        BadRow::Drop);
    return spots;
}

// This table has no times, so each animation gets 0. The lounge's scripts give their timed steps a
// length in seconds instead.
std::vector<CVipLoungeAniInfo> LobbyTables::LoadLoungeAniInfo() {
    std::vector<CVipLoungeAniInfo> characters;
    ReadTable("viploungenew",
              {"vip loung animation info not found.", "vip loung animation : invalid header",
               "vip loung animation : invalid end mark line {0}"},
              characters, [](const std::string& code, CStringParser& parser) {
                  CVipLoungeAniInfo character;
                  character.code = ReadFirstCode(code, parser);
                  character.name = ReadText(parser);
                  parser.GetString();
                  ReadAnimations(parser, character, false);
                  return character;
              });
    return characters;
}

// A missing atlas costs all icons, a missing sprite only its own row. Rows with the same game code
// are all kept, in table order.
MiniIconList LobbyTables::LoadGameIcons(const CAssetInfo* asset) {
    std::shared_ptr<const Atlas> atlas = asset ? asset->LoadAtlas("bgatlas") : nullptr;
    if (!atlas) {
        LogWarn("bg atlas not found. mini icon could not loaded.");
        return {};
    }
    MiniIconList icons;
    std::vector<IconRow> rows;
    ReadIconRows(rows);
    for (const IconRow& row : rows)
        if (PictureRef icon = atlas->GetSprite(row.sprite))
            icons.push_back({row.gameCode, std::move(icon)});
        else
            LogWarn(Format("game mini icon : icon not found : {0}", row.sprite));
    return icons;
}

MiniIconList LobbyTables::InitMiniIcons(const CAssetInfo* asset) {
    MiniIconList icons = LoadGameIcons(asset);
    // Without game icons the avatars' icons are left out too. Past this line the list has an
    // entry, which proves that asset is not null and that its atlas could be loaded; the loop
    // relies on both.
    if (icons.empty()) return icons;
    for (const AvatarIcon& avatar : kAvatarIcons)
        if (PictureRef icon = asset->LoadAtlas("bgatlas")->GetSprite(avatar.sprite))
            icons.push_back({avatar.code, std::move(icon)});
        else
            LogWarn(avatar.missing);
    return icons;
}
