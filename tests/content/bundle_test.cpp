/*
 * Writes small content folders, packs them with BundlePacker and opens the result with Bundle, so
 * most tests cover the way from source files to living objects. Put adds or replaces sources, Pack
 * writes the archive, and Instantiate builds a template's objects in the World. Other tests stop
 * earlier and look at rendered sounds, chords or decoded pictures. The last ones feed broken
 * archives straight to Bundle::Open, which must answer with a null pointer or a usable bundle.
 */
#include <gtest/gtest.h>
#include <zip.h>

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "base/file.h"
#include "bundler/bundle_packer.h"
#include "bundler/harmony.h"
#include "bundler/loudness.h"
#include "bundler/sound_recipe.h"
#include "engine/bundles/bundle.h"
#include "engine/draw/canvas.h"
#include "engine/draw/image.h"
#include "engine/motion/animation.h"
#include "engine/motion/skeleton.h"
#include "engine/sound/sound_data.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/toggle.h"
#include "engine/world.h"

namespace {

// Packs a small bundle, as the build does, and opens it, as the game does.
class BundleTest : public testing::Test {
  protected:
    void SetUp() override {
        // The process id keeps test runs at the same time out of each other's folders.
        mFolder = testing::TempDir() + "bundle_test_" + std::to_string(getpid());
        Put("shared/art/defs.svg", "<defs><linearGradient id='g'/></defs>");
        Put("shop/art/icons/b10.svg", Square(10, ""));
        Put("shop/art/icons/b2.svg", Square(20, "slice='4 5 6 7' pivot='0.5 0'"));
        Put("shop/sounds/fx/ding.txt", "voice a bell\na 0 0.1 C5 E5\n");
        Put("shop/tables/prices.txt", "item end 1 end");
        Put("shop/shop.xml", kLayout);
    }
    void TearDown() override {
        // Templates are instantiated without a parent, so their objects stay in the World until it
        // is cleared; the next test would find them there.
        World::Get().Clear();
        std::filesystem::remove_all(mFolder);
    }

    void Put(const std::string& path, const std::string& text) {
        std::filesystem::create_directories(std::filesystem::path(mFolder + "/" + path).parent_path());
        // The stream is a temporary and closes at the end of the statement, so the text is on disk
        // before a packer reads it. An existing file is replaced, which lets a test change what
        // SetUp wrote.
        std::ofstream(mFolder + "/" + path) << text;
    }
    // Drawn in the middle of a larger, empty picture.
    static std::string Square(int size, const std::string& more) {
        std::string side = std::to_string(size);
        return "<svg width='40' height='40' " + more + "><rect x='8' y='4' width='" + side + "' height='" +
               side + "' fill='#ff0000'/></svg>";
    }
    std::string Pack() {
        Problems problems;
        std::string file = mFolder + "/shop.asb";
        // An ASSERT can't be used in a function that returns a value, so after a failure the path
        // is returned all the same and opening it fails in the test.
        EXPECT_TRUE(BundlePacker(mFolder, "shop", problems).Write(file))
            << (problems.Any() ? problems.Lines()[0] : "");
        return file;
    }

    // The parts refer to each other by name: the scroll view to a bar that only comes after it,
    // the track to the slot it moves, the sprites to pictures with or without their folder.
    static constexpr const char* kLayout = R"(
<template name="PanelShop" layer="popup" order="5">
  <mask name="Mask" size="100 50">
    <sprite name="Cut" sprite="b2" x="3" order="7"/>
  </mask>
  <button name="Buy" sprite="icons/b10" enabled="false"><text name="Text" text="{0} coins" align="right"/></button>
  <toggle name="Sound" sprite="b2" on="true"><sprite name="mark" sprite="b10"/></toggle>
  <scroll name="List" size="80 60" bar="Bar"><object name="Content" size="80 200"/></scroll>
  <scrollbar name="Bar" size="8 60" vertical="true"><sprite name="Handle" size="8 8"/></scrollbar>
  <skeleton name="Man" plays="walk">
    <slot name="hat" initial="red"><attachment name="red" sprite="b2"/></slot>
    <animation name="walk" length="2" loop="true"><track of="hat" y="0:0 2:10"/></animation>
  </skeleton>
  <sprite name="Light" sprite="b2" states="true" active="false">
    <animation name="on" length="1"><track alpha="0:0 1:1" sprite="0:b2 0.5:b10"/></animation>
  </sprite>
</template>)";

    std::string mFolder;
};

TEST_F(BundleTest, APictureOfAnotherFolderIsFittedInItsOwnProportions) {
    Put("title/art/defs.svg", "<defs><rect id='bar' x='10' y='20' width='80' height='20'/></defs>");
    // The variants make two pictures of this one, bar1 and bar2.
    Put("title/art/reel/bar.svg", "<svg width='100' height='100' variants='1..2'><use href='#bar'/></svg>");
    Put("shop/art/sign.svg",
        "<svg width='60' height='60'><image href='art:title/reel/bar2' x='10' width='40' "
        "height='60'/></svg>");
    Put("shop/sign.xml", "<sprite name='Sign' sprite='sign' within='200 20'/>");
    std::string error;
    std::shared_ptr<Bundle> bundle = Bundle::OpenFile(Pack(), error);
    ASSERT_TRUE(bundle) << error;

    // The bar comes out as 40 x 10, so twice the picture is as high as the room.
    const Object* sign = bundle->FindTemplate("Sign")->Instantiate(nullptr);
    // The room of 200 x 20 would allow 200 / 40 = 5 times the width but only 20 / 10 = 2 times the
    // height. The smaller factor wins, and 60 x 2 = 120 around the middle gives this rectangle.
    EXPECT_EQ(sign->LocalRect(), (Rect{-60, -60, 120, 120}));

    // There is no third variant, so a glyph that asks for it must make the packing fail.
    Put("shop/art/glyphs.txt", "lost art:title/reel/bar3");
    Problems problems;
    EXPECT_FALSE(BundlePacker(mFolder, "shop", problems).Write(mFolder + "/shop.asb"));
}

TEST_F(BundleTest, APayTableHoldsTheServersNumbers) {
    // The first word of a row is its number and the second its name; the figures for two to five
    // of a kind follow.
    Put("score.txt", "row name two three four five type end\n0 bell 0 5 40 -1 1 end\n1 7 1 2 3 500 0 end\n");
    Put("shop/pays.xml", R"(
<part name="card" pays=""><text text="{pays.count}: {pays}"/></part>
<object name="Pays">
  <use part="card" name="Bells" pays="JACKPOT {bell.pays}"/>
  <use part="card" name="Sevens" pays="{7.lower}"/>
  <text name="Rule" text="Five sevens pay {7.five}."/>
</object>)");
    Problems problems;
    BundlePacker packer(mFolder, "shop", problems);
    // The figures have to be known before Write, which puts them into the texts.
    packer.LearnFigures(mFolder + "/score.txt");
    ASSERT_TRUE(packer.Write(mFolder + "/shop.asb")) << problems.Lines()[0];
    std::string error;
    const Object* pays =
        Bundle::OpenFile(mFolder + "/shop.asb", error)->FindTemplate("Pays")->Instantiate(nullptr);
    // The pays run from five of a kind downwards and leave out 0 and -1, so bell gives "40 5".
    // With JACKPOT in front the part counts three entries.
    EXPECT_EQ(pays->Find("Bells")->Get<Text>()->GetText(), "3: JACKPOT 40 5");
    // "lower" leaves out the pay for five, 500.
    EXPECT_EQ(pays->Find("Sevens")->Get<Text>()->GetText(), "3: 3 2 1");
    EXPECT_EQ(pays->Find("Rule")->Get<Text>()->GetText(), "Five sevens pay 500.");
}

TEST_F(BundleTest, EachTitleHasItsEmblem) {
    Put("Fruity/title.txt", "code    77\nemblem  star height=20\n");
    Put("Fruity/art/star.svg", Square(10, ""));
    // This one line stands for a glyph per title. For the folder Fruity it becomes g77 with the
    // picture art:Fruity/star, and the shop gets it by borrowing from emblems.
    Put("emblems/art/glyphs.txt", "titles g{code} art:{folder}/{emblem}\n");
    Put("shop/borrow.txt", "emblems");
    Put("shop/sign.xml", "<sprite name='Sign' sprite='g77'/>");
    std::string error;
    std::shared_ptr<Bundle> bundle = Bundle::OpenFile(Pack(), error);
    ASSERT_TRUE(bundle) << error;
    // The height comes from the emblem line in title.txt, not from the picture, which is 40 high.
    EXPECT_EQ(bundle->FindTemplate("Sign")->Instantiate(nullptr)->LocalRect().h, 20);
}

TEST_F(BundleTest, OfBorrowedPicturesOnlyThoseThatCanBeShownArePacked) {
    for (const std::string name : {"still", "turned", "flying", "unshown", "faces/member"})
        Put("lender/art/" + name + ".svg", Square(10, ""));
    Put("shop/borrow.txt", "lender");
    Put("shop/art/own.svg", Square(10, ""));
    // The three ways to name a picture are all here: as the sprite itself, in a list of particles
    // and as a key of an animation track.
    Put("shop/sign.xml", R"(
<sprite name="Sign" sprite="still" states="true">
  <particles sprites="b2 flying"/>
  <animation name="on" length="1"><track sprite="0:still 0.5:turned"/></animation>
</sprite>)");
    std::string error;
    std::shared_ptr<Bundle> bundle = Bundle::OpenFile(Pack(), error);
    ASSERT_TRUE(bundle) << error;

    // "faces/member" is expected although no layout names it; unlike "unshown" it lies in a folder
    // of its own. The shop's own pictures are packed whether they are named or not.
    for (const char* name : {"still", "turned", "flying", "faces/member", "own"})
        EXPECT_TRUE(bundle->FindSprite(name)) << name;
    EXPECT_FALSE(bundle->FindSprite("unshown"));
}

TEST_F(BundleTest, WhatIsPackedComesBackWhole) {
    std::string error;
    std::shared_ptr<Bundle> bundle = Bundle::OpenFile(Pack(), error);
    ASSERT_TRUE(bundle) << error;

    std::vector<PictureRef> icons = bundle->FindSpriteList("icons");
    ASSERT_EQ(icons.size(), 2u);
    EXPECT_EQ(icons[0]->name, "b2");  // before b10
    EXPECT_EQ(icons[0]->size, (Vec2{40, 40}));
    // y runs upwards from the bottom edge: the square ends 4 + 20 = 24 below the top, which leaves
    // 16 under it, less the one empty pixel.
    EXPECT_EQ(icons[0]->trimmed, (Rect{7, 15, 22, 22}));  // the square and one empty pixel around it
    EXPECT_EQ(icons[0]->slice[3], 7);
    EXPECT_EQ(*bundle->FindTable("prices"), "item end 1 end");
    AudioClipRef ding = bundle->FindClip("fx/ding");
    EXPECT_GT(ding->Length(), 0.2f);
    EXPECT_NEAR(double(ding->Data()->Unpack().size()) / kSoundRate, ding->Length(), 0.001);

    TemplateRef shop = bundle->FindTemplate("PanelShop");
    bundle.reset();  // what it gave out stays whole
    Object* panel = shop->Instantiate(nullptr);
    Image* cut = panel->Find("Mask/Cut")->Get<Image>();
    // The picture adds no layer of its own, so that comes from the root, while its own order
    // replaces the root's 5. The button below has none and keeps the 5.
    EXPECT_EQ(cut->Order(), 7);
    EXPECT_EQ(cut->Layer(), SortingLayer::Popup);
    // The pivot "0.5 0" lies in the middle of the bottom edge, so a picture of 40 x 40 starts at
    // -20 and 0. The x of 3 moves the object and doesn't show in its local rectangle.
    EXPECT_EQ(cut->Owner()->LocalRect(), (Rect{-20, 0, 40, 40}));
    EXPECT_EQ(panel->Find("Buy")->Get<Image>()->Order(), 5);
    EXPECT_FALSE(panel->Find("Buy")->Get<Button>()->IsInteractable());
    EXPECT_EQ(panel->Find("Buy/Text")->Get<Text>()->GetText(), "{0} coins");
    EXPECT_TRUE(panel->Find("Sound")->Get<Toggle>()->IsOn());
    // The layout doesn't say that the mark is shown; it follows from the toggle being on.
    EXPECT_TRUE(panel->Find("Sound/mark")->IsActive());
    EXPECT_TRUE(panel->Find("List")->Get<ScrollView>());
    // A scroll view brings its own mask, though the layout names none for it.
    EXPECT_TRUE(panel->Find("List")->Get<Mask>()->CutsAll());
    EXPECT_EQ(panel->Find("Man")->Get<Skeleton>()->CurrentAnimation(), "walk");
    EXPECT_EQ(panel->Find("Man/hat")->Get<Image>()->GetPicture()->name, "b2");
    EXPECT_FALSE(panel->Find("Light")->IsActive());
    EXPECT_TRUE(panel->Find("Light")->Get<Animator>());
}

TEST_F(BundleTest, OnlyAnEmptyMiddleIsLeftOut) {
    // The hole runs from 8 to 32 across and from 6 to 30 down. It is just the middle that the
    // slices 8, 6, 8 and 10 leave, since 40 - 30 = 10 at the bottom.
    const std::string rim =
        "<svg width='40' height='40' slice='8 6 8 10' bleed='4' density='0.5'>"
        "<path d='M0 0H40V40H0Z M8 6V30H32V6Z' fill-rule='evenodd'/>";
    Put("shop/art/rim.svg", rim + "</svg>");
    // The dot sits in the last corner of the hole, from 30 to 32 and 28 to 30, so a check that
    // only looks at the centre would miss it.
    Put("shop/art/dotted.svg", rim + "<rect x='30' y='28' width='2' height='2'/></svg>");
    std::string error;
    std::shared_ptr<Bundle> bundle = Bundle::OpenFile(Pack(), error);
    EXPECT_TRUE(bundle->FindSprite("rim")->hollow);
    EXPECT_FALSE(bundle->FindSprite("dotted")->hollow);
    EXPECT_FALSE(bundle->FindSprite("b10")->hollow);  // not sliced
}

TEST_F(BundleTest, AnIdOfTheSharedDefinitionsIsRefused) {
    Put("shop/art/own.svg", "<svg width='4' height='4'>\n<g><linearGradient id='g'/></g></svg>");
    Problems problems;
    ASSERT_FALSE(BundlePacker(mFolder, "shop", problems).Write(mFolder + "/shop.asb"));
    EXPECT_NE(problems.Lines()[0].find("own.svg:2: the id \"g\""), std::string::npos) << problems.Lines()[0];
}

// Each clip is as loud as its role, however faint or bright its recipe is.
TEST_F(BundleTest, ARoleHasALevel) {
    const std::string knock = "voice a marimba decay=0.08 volume=0.01\na 0 1 C6\n",
                      tone = "voice a sine volume=0.9 sustain=1\na 0 1.5 C5\n",
                      tune = "tempo 120\nlength 12\nloop\nvoice a piano\na 0 1 C4 E4 times=all\n";
    // The role usually follows from the clip's name, and a "role" line in the recipe overrides
    // that, as for jingle. "num" and "numstart" have different roles, so matching the beginning of
    // a name isn't enough.
    const struct {
        const char* clip;
        std::string recipe;
        const char* role;
    } cases[] = {{"stopb", knock, "stop"},
                 {"numstart", tone, "win"},
                 {"fsbgm", tune, "music"},
                 {"waiting", tune, "music"},
                 {"num", tune, "count"},
                 {"ding", tone, "effect"},
                 {"jingle", tone + "role greet\n", "greet"}};
    Problems problems;
    // The recipes are made before the files exist, so Render has to read from disk when it is
    // called.
    SoundRecipes recipes(mFolder, "shop", problems);
    for (const auto& one : cases) {
        const std::string file = "shop/sounds/" + std::string(one.clip) + ".txt";
        Put(file, one.recipe);
        const auto [samples, role] = recipes.Render(mFolder + "/" + file);
        ASSERT_FALSE(problems.Any()) << problems.Lines()[0];
        EXPECT_EQ(role->name, one.role) << one.clip;
        // The volumes in the recipes lie between 0.01 and 0.9, so this holds only if Render
        // measures the finished sound and scales it to the level of its role.
        EXPECT_NEAR(LoudnessOf(samples, *role), role->level, 0.5) << one.clip;
    }
}

TEST_F(BundleTest, WhatFollowsAChimeMakesItNoLouder) {
    const std::string chime = "voice a bell decay=0.8\na 0 1 C6\n";
    Put("shop/sounds/alone.txt", chime);
    // The second note is quieter. If the level were taken as an average over the whole clip, the
    // note would lower it and the first chime would be raised to make up for that.
    Put("shop/sounds/answered.txt", chime + "a 2 1 C6 volume=0.3\n");
    Problems problems;
    SoundRecipes recipes(mFolder, "shop", problems);
    auto peak = [&](const char* clip) {
        const Samples samples = recipes.Render(mFolder + "/shop/sounds/" + clip).samples;
        return *std::ranges::max_element(samples);
    };
    EXPECT_NEAR(peak("answered.txt") / peak("alone.txt"), 1, 0.05);
}

TEST_F(BundleTest, SharedSoundsMoveIntoTheKeyOfTheirTitle) {
    // Each file moves by its own key, even when one includes the other. G minor shares its notes
    // with B flat major, so C5 E5 go down two semitones to Bb4 D5, and the G5 of tail goes up
    // three to Bb5.
    Put("shared/sounds/jingle.txt", "key C\nvoice a piano\na 0 1 C5 E5\nlike tail\n");
    Put("shared/sounds/tail.txt", "key G\nvoice a piano\na 2 1 G5\n");
    // The tune belongs to the title and isn't moved. With one beat per chord, "under=1" takes the
    // next chord note below each tune note: D6 over Bb gives Bb5, and Bb5 over Gm gives G5.
    Put("shop/tunes/own.txt", "chords 1 Bb Gm\ntune 0 1 D6 Bb5\n");
    Put("shop/sounds/moved.txt", "like jingle\nlike own\na tune under=1\na 2 1 D5\n");
    Put("shop/sounds/written.txt", "voice a piano\na 0 1 Bb4 D5\na 2 1 Bb5\na 0 1 Bb5 G5\na 2 1 D5\n");
    Put("shop/key.txt", "Gm");
    Problems problems;
    SoundRecipes recipes(mFolder, "shop", problems);
    EXPECT_EQ(recipes.Render(mFolder + "/shop/sounds/moved.txt").samples,
              recipes.Render(mFolder + "/shop/sounds/written.txt").samples);
    EXPECT_FALSE(problems.Any()) << problems.Lines()[0];
}

TEST(Harmony, NotesFollowTheChords) {
    Harmony harmony;
    // The last argument moves the chord up by semitones: F7 with 2 is G7, whose seventh above G3
    // is the F4 expected at beat 4.
    ASSERT_TRUE(harmony.Add(0, "Am", 0) && harmony.Add(4, "F7", 2));
    EXPECT_FALSE(harmony.Add(8, "Hm", 0));
    const struct {
        double beat;
        const char *note, *expected;
    } cases[] = {{0, "@", "E3 A3 C4"}, {3.5, "@1", "A3"}, {0, "@10", "C5"}, {0, "@d", "E4"},
                 {3, "@<", "F#3"},     {4, "@7", "F4"},   {7, "@<", "G#3"}, {0, "@?", ""}};
    for (const auto& one : cases) {
        std::vector<float> expected;
        for (const std::string& name : SplitWords(one.expected))
            expected.push_back(*ReadPitch(name, 0));
        // E3 is the lowest note allowed, so the plain chord of A minor starts there and not at its
        // root.
        EXPECT_EQ(harmony.Tones(one.beat, one.note, *ReadPitch("E3", 0)), expected) << one.note;
    }
}

// Bundles come from outside: whatever is in them gives a refusal or a harmless bundle, never a crash.
TEST_F(BundleTest, DamagedArchivesAreRefused) {
    std::string whole = *ReadFile(Pack()), error;
    EXPECT_FALSE(Bundle::Open("", "shop", error));
    EXPECT_EQ(error, "The content \"shop\" is damaged.");
    EXPECT_FALSE(Bundle::Open("no archive at all", "shop", error));
    EXPECT_FALSE(Bundle::Open(whole.substr(0, whole.size() / 2), "shop", error));
    // The mask isn't 0, so the byte really changes. Nothing is expected of the result, because
    // some bytes can change without making the archive unreadable; the call just has to return.
    for (size_t at = 0; at < whole.size(); at += 97) {
        std::string damaged = whole;
        damaged[at] = char(damaged[at] ^ 0x5a);
        Bundle::Open(std::move(damaged), "shop", error);
    }
}

TEST(Pictures, OneThatEndsInsideAChunkIsRefused) {
    // Four bytes for each of 4 x 4 pixels.
    const std::vector<uint8_t> pixels(64);
    const std::string png = EncodePng(pixels.data(), 4, 4);
    // The PNG signature takes 8 bytes, and the header chunk 25: length, type, 13 bytes of data and
    // a checksum.
    constexpr size_t kHeaderEnd = 33;
    EXPECT_TRUE(DecodePicture(png));
    // The chunk announces four bytes of data, but the file ends after its type. The length 8 is
    // needed because the literal begins with zeros.
    EXPECT_FALSE(DecodePicture(png.substr(0, kHeaderEnd) + std::string("\0\0\0\4gAMA", 8)));
    for (size_t length = 0; length < png.size(); ++length)
        EXPECT_FALSE(DecodePicture(png.substr(0, length))) << length;
}

// An archive with this index and one page of 4 x 4 pixels.
std::string Archive(const std::string& path, const std::string& index) {
    std::vector<uint8_t> pixels(64);
    std::string png = EncodePng(pixels.data(), 4, 4);
    zip_t* archive = zip_open(path.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
    zip_file_add(archive, "bundle.xml", zip_source_buffer(archive, index.data(), index.size(), 0), 0);
    zip_file_add(archive, "page0.png", zip_source_buffer(archive, png.data(), png.size(), 0), 0);
    zip_close(archive);
    return *ReadFile(path);
}

TEST_F(BundleTest, HostileIndexesAreRefusedOrHarmless) {
    std::string deep, error, path = mFolder + "/hostile.asb";
    // At this depth, code that calls itself once per level would risk running out of stack.
    for (int i = 0; i < 20000; ++i)
        deep += "<object>";
    for (int i = 0; i < 20000; ++i)
        deep += "</object>";
    const std::string page = "<page file='page0.png'/>",
                      picture = "<picture name='a' size='4 4' trimmed='0 0 4 4' ";
    struct Case {
        std::string index;
        bool opens;
    };
    // The page is 4 x 4, so a piece 4 wide that starts at 2 would end at 6, outside of it, and one
    // at -1 starts outside. Page 1 doesn't exist, because pages count from 0. The last index has
    // odd values in its objects only, so it must open and its template must survive being built.
    const Case cases[] = {
        {"<bundle format='2'/>", false},
        {"<bundle format='1'><page file='../shop/shop.xml'/></bundle>", false},
        {"<bundle format='1'>" + page + picture + "page='0' at='0 0 4 4'/></bundle>", true},
        {"<bundle format='1'>" + page + picture + "page='0' at='2 0 4 4'/></bundle>", false},
        {"<bundle format='1'>" + page + picture + "page='0' at='-1 0 4 4'/></bundle>", false},
        {"<bundle format='1'>" + page + picture + "page='0' at='nan 0 4 4'/></bundle>", true},  // read as 0
        {"<bundle format='1'>" + page + picture + "page='1' at='0 0 4 4'/></bundle>", false},
        {"<bundle format='1'><templates><object name='T'>" + deep +
             "<particles count='1e30' warm='1e30' sprites='none'/><text fontsize='-inf' text='&lt;'/>"
             "<toggle group='nobody'/><scroll bar='../../..'/></object></templates></bundle>",
         true},
    };
    for (const Case& one : cases) {
        auto bundle = Bundle::Open(Archive(path, one.index), "hostile", error);
        EXPECT_EQ(bundle != nullptr, one.opens) << one.index.substr(0, 200);
        TemplateRef made = bundle ? bundle->FindTemplate("T") : nullptr;
        // Only the last case has a template T; for the others there is nothing to build.
        if (made) made->Instantiate(nullptr);
    }
}

}  // namespace
