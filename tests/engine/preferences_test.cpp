// The player's sign-in and open orders live here.
#include "engine/preferences.h"

#include <gtest/gtest.h>

#include <filesystem>

#include "../support/scratch_folder.h"
#include "base/file.h"
#include "base/log.h"

namespace {

// Reads the file with a new object, so whatever is found was really written. Nobody asks for
// saving: each change must reach the file by itself.
Preferences Reopened(const std::string& file) {
    Preferences preferences;
    preferences.Open(file);
    return preferences;
}

TEST(PreferencesTest, KeepsNumbersAndTexts) {
    ScratchFolder folder;
    Preferences preferences = Reopened(folder / "prefs");
    EXPECT_FALSE(preferences.Has("gfs"));
    preferences.SetInt("gfs", INT64_MIN);
    // Quote, line break, backslash and a four-byte letter would each break a file that stored them
    // as they are.
    preferences.SetText("name", "Zoë \"\n\\ 🎰");
    preferences.SetText("gone", "x");
    preferences.Delete("gone");

    using std::filesystem::perms;
    EXPECT_EQ(std::filesystem::status(folder / "prefs").permissions(),
              perms::owner_read | perms::owner_write);

    const Preferences after = Reopened(folder / "prefs");
    EXPECT_EQ(after.GetInt("gfs"), INT64_MIN);
    EXPECT_EQ(after.GetText("name"), "Zoë \"\n\\ 🎰");
    EXPECT_FALSE(after.Has("gone"));
    // A text asked for as a number gives the caller's default.
    EXPECT_EQ(after.GetInt("name", 7), 7);
}

TEST(PreferencesTest, ATextCutWithinALetterCostsNothingElse) {
    ScratchFolder folder;
    Preferences preferences = Reopened(folder / "prefs");
    preferences.SetText("gai3", "a guest's id");
    // The last byte opens a two-byte letter whose second half is missing. The file must stay
    // readable for the other entries.
    preferences.SetText("name", "Zo\xC3");
    EXPECT_EQ(Reopened(folder / "prefs").GetText("gai3"), "a guest's id");
}

TEST(PreferencesTest, ATornFileIsKeptAsideAndTheGameGoesOn) {
    ScratchFolder folder;
    const std::string file = folder / "prefs";
    Reopened(file).SetText("gai3", "a guest's id");
    const std::string whole = *ReadFile(file);
    // Cut in half, the file can't be read as a whole any more.
    WriteFileAtomic(file, whole.substr(0, whole.size() / 2));

    LogCapture log;
    Preferences preferences = Reopened(file);
    EXPECT_FALSE(preferences.Has("gai3"));
    EXPECT_TRUE(FileExists(file + ".damaged"));
    // The damaged file has been set aside, so the old name is free and new values last again.
    preferences.SetInt("gfs", 1);
    EXPECT_EQ(Reopened(file).GetInt("gfs"), 1);
}

}  // namespace
