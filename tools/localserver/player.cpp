/*
 * Keeps the accounts and what each feature stores for them in SQLite tables. A Player is a
 * detached copy of its row: Find and FindById read it, and changes reach the table only through
 * Save, which Rename relies on too. Passwords are not part of that copy and go straight to their
 * own columns. The state of a feature is JSON text under the player's key and the feature's name.
 */
#include "player.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>

#include "base/base64.h"
#include "base/format.h"
#include "base/secure_random.h"
#include "database.h"
#include "economy.h"

namespace {

// The count isn't kept with the hashes, so changing it makes every password kept before fail.
constexpr int kHashRounds = 10'000;

// ReadPlayer takes the columns by their place, so the order here and its numbers must change
// together.
constexpr std::string_view kSelect =
    "SELECT game_key, id, login_mode, name, credit, rubies, level, exp, "
    "vip_level, vip_exp, avatar, vault_type, vault_credit, blocked "
    "FROM players WHERE ";

std::optional<Player> ReadPlayer(Database::Rows rows) {
    if (!rows.Next()) return std::nullopt;
    Player player;
    player.gameKey = rows.Int(0);
    player.id = rows.Text(1);
    player.loginMode = int(rows.Int(2));
    player.name = rows.Text(3);
    player.credit = rows.Int(4);
    player.rubies = rows.Int(5);
    player.level = int(rows.Int(6));
    player.exp = rows.Int(7);
    player.vipLevel = int(rows.Int(8));
    player.vipExp = rows.Int(9);
    player.avatar = int(rows.Int(10));
    player.vaultType = int(rows.Int(11));
    player.vaultCredit = rows.Int(12);
    player.blocked = rows.Int(13) != 0;
    return player;
}

// The salt goes in as the Base64 text that is stored, undecoded, and the 32 bytes of the hash come
// out as 44 characters.
std::string HashPassword(std::string_view password, std::string_view salt) {
    std::string hash(32, '\0');
    PKCS5_PBKDF2_HMAC(password.data(), int(password.size()),
                      reinterpret_cast<const unsigned char*>(salt.data()), int(salt.size()), kHashRounds,
                      EVP_sha256(), int(hash.size()), reinterpret_cast<unsigned char*>(hash.data()));
    return EncodeBase64(hash);
}

}  // namespace

Players::Players(Database& database) : mDatabase(database) {
    mDatabase.Run(
        "CREATE TABLE IF NOT EXISTS players (game_key INTEGER PRIMARY KEY AUTOINCREMENT, id TEXT UNIQUE, "
        "login_mode INTEGER, name TEXT, credit INTEGER, rubies INTEGER, level INTEGER, exp INTEGER, "
        "vip_level INTEGER, vip_exp INTEGER, avatar INTEGER, vault_type INTEGER, vault_credit INTEGER, "
        "blocked INTEGER, salt TEXT, password TEXT)");
    mDatabase.Run(
        "CREATE TABLE IF NOT EXISTS states (game_key INTEGER, feature TEXT, state TEXT, "
        "PRIMARY KEY (game_key, feature)) WITHOUT ROWID");
    mDatabase.Run("CREATE TABLE IF NOT EXISTS former_ids (id TEXT PRIMARY KEY, game_key INTEGER)");
}

std::optional<Player> Players::Find(int64_t gameKey) {
    static const std::string sql = std::string(kSelect) + "game_key = ?";
    return ReadPlayer(mDatabase.Query(sql, {gameKey}));
}

// The id is bound once and used twice, so a former id finds the same account as the one it has
// now.
std::optional<Player> Players::FindById(std::string_view id) {
    static const std::string sql =
        std::string(kSelect) + "id = ?1 OR game_key = (SELECT game_key FROM former_ids WHERE id = ?1)";
    return ReadPlayer(mDatabase.Query(sql, {std::string(id)}));
}

Player Players::Create(std::string id, int loginMode, std::string name) {
    Player player;
    player.id = std::move(id);
    player.loginMode = loginMode;
    player.name = std::move(name);
    player.credit = kStartCoins;
    // Save only updates a row that exists, so this one is inserted first to get its key.
    mDatabase.Run("INSERT INTO players (id, login_mode) VALUES (?, ?)", {player.id, int64_t(loginMode)});
    player.gameKey = mDatabase.LastId();
    Save(player);
    return player;
}

// The client tells a guest by the letter "g" in the id, and names him as here.
Player Players::CreateGuest() {
    Database::Rows rows = mDatabase.Query("SELECT coalesce(max(game_key), 0) FROM players");
    rows.Next();
    // The highest key so far makes the number: none gives g100001, 41 gives g100042. As each new
    // key is higher than the last, no two guests in the table share a number.
    const int64_t number = 100'001 + rows.Int(0);
    return Create(Format("g{0}", number), kGuestMode, Format("guest{0}", number));
}

// Leaves salt and password out, so saving a player never touches his password.
void Players::Save(const Player& player) {
    mDatabase.Run(
        "UPDATE players SET id = ?, login_mode = ?, name = ?, credit = ?, rubies = ?, level = ?, exp = ?, "
        "vip_level = ?, vip_exp = ?, avatar = ?, vault_type = ?, vault_credit = ?, blocked = ? "
        "WHERE game_key = ?",
        {player.id, int64_t(player.loginMode), player.name, player.credit, player.rubies,
         int64_t(player.level), player.exp, int64_t(player.vipLevel), player.vipExp, int64_t(player.avatar),
         int64_t(player.vaultType), player.vaultCredit, int64_t(player.blocked), player.gameKey});
}

// Only the former id is written here; the new one reaches the table with the next Save. Giving the
// present id changes nothing, or it would be listed as a former one.
void Players::Rename(Player& player, const std::string& id) {
    if (id == player.id) return;
    mDatabase.Run("INSERT OR REPLACE INTO former_ids (id, game_key) VALUES (?, ?)",
                  {player.id, player.gameKey});
    player.id = id;
}

bool Players::HasPassword(const Player& player) {
    Database::Rows rows = mDatabase.Query("SELECT 1 FROM players WHERE game_key = ? AND password IS NOT NULL",
                                          {player.gameKey});
    return rows.Next();
}

void Players::SetPassword(const Player& player, std::string_view password) {
    std::string salt = EncodeBase64(SecureRandomBytes(16));
    mDatabase.Run("UPDATE players SET salt = ?, password = ? WHERE game_key = ?",
                  {salt, HashPassword(password, salt), player.gameKey});
}

bool Players::CheckPassword(const Player& player, std::string_view password) {
    Database::Rows rows =
        mDatabase.Query("SELECT salt, password FROM players WHERE game_key = ?", {player.gameKey});
    if (!rows.Next()) return false;
    std::string kept = rows.Text(1);
    std::string given = HashPassword(password, rows.Text(0));
    // CRYPTO_memcmp takes equally long wherever the first difference is, but it needs equal
    // lengths, hence the test before it.
    return kept.size() == given.size() && CRYPTO_memcmp(kept.data(), given.data(), kept.size()) == 0;
}

Json Players::LoadState(const Player& player, std::string_view feature) {
    Database::Rows rows = mDatabase.Query("SELECT state FROM states WHERE game_key = ? AND feature = ?",
                                          {player.gameKey, std::string(feature)});
    return rows.Next() ? Json::Parse(rows.Text(0)).value_or(Json()) : Json();
}

// Replaces the whole state of the feature, so whoever changes a part has to load it and pass the
// rest along.
void Players::SaveState(const Player& player, std::string_view feature, const Json& state) {
    mDatabase.Run("INSERT OR REPLACE INTO states (game_key, feature, state) VALUES (?, ?, ?)",
                  {player.gameKey, std::string(feature), state.Dump()});
}

// What is kept for kEverybody goes too, as its states lie under key 0 in the same table. The
// AUTOINCREMENT count stays, so keys are not given out twice.
void Players::Clear() {
    mDatabase.Run("DELETE FROM players");
    mDatabase.Run("DELETE FROM states");
    mDatabase.Run("DELETE FROM former_ids");
}
