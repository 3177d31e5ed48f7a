// What is seen and in which order, masks, texts, and that a steady frame allocates nothing.
#include <gtest/gtest.h>

#include "engine/draw/canvas.h"
#include "engine/draw/draw_list.h"
#include "engine/draw/image.h"
#include "engine/draw/renderer.h"
#include "engine/draw/texture.h"
#include "engine/screen.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/world.h"
#include "pilot/allocation_count.h"

namespace {

// It draws without the graphics driver, whose own leaks would be ours.
testing::AssertionResult OpenRenderer(int width, int height) {
    // Both variables have to be set before SDL is started by Open, and they replace values already
    // set outside.
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    setenv("SDL_RENDER_DRIVER", "software", 1);
    std::string error;
    // Open fills the error before it is appended, so a failed assertion shows the reason.
    return testing::AssertionResult(Renderer::Get().Open("test", width, height, true, error)) << error;
}

class DrawTest : public testing::Test {
  protected:
    void TearDown() override { World::Get().Clear(); }
};

Image* AddImage(const std::string& name, Object* parent = nullptr, Vec2 size = {100, 100}) {
    // Without a position, images share the middle of the screen, so a single point meets a whole
    // stack of them.
    Object* object = Object::Create(name, parent);
    object->SetSize(size);
    auto* image = object->Add<Image>();
    image->SetCatchesPointer(true);
    return image;
}

// Their names from the front to the back: each is hidden once it was found on top.
std::string FrontToBack(Vec2 at = {}) {
    std::string names;
    // Ends when nothing is left at the point. What was found stays hidden, so a later call in the
    // same test no longer sees it.
    while (Object* top = Renderer::Get().ElementAt(at)) {
        names += top->Name();
        top->SetActive(false);
    }
    return names;
}

TEST_F(DrawTest, OrderIsCanvasThenLayerThenOrderThenDepthThenTree) {
    AddImage("a");
    AddImage("b");
    AddImage("c")->Owner()->SetPosition(Vec3{0, 0, -1});  // nearer
    AddImage("d")->SetOrder(-1);
    AddImage("e")->SetSorting(SortingLayer::Popup, -5);
    AddImage("f")->SetSorting(SortingLayer::Game, 5);
    Object* group = Object::Create("group");
    group->Add<SortingGroup>(SortingLayer::Default, -1);
    AddImage("g", group)->SetSorting(SortingLayer::Popup, 100);  // only among its own
    AddImage("h", group);
    Object* front = Object::Create("front");
    front->Add<Canvas>(2);
    AddImage("i", front);
    Object* back = Object::Create("back");
    back->Add<Canvas>(1);
    AddImage("j", back)->SetOrder(50);
    // Canvas 2 lies before canvas 1, whatever the order of j, and both before the rest. Then come
    // the layers Popup and Game. In the default layer c is nearest, and b was added after a. At
    // order -1 the group follows d in the tree and so lies in front of it, as one block in which
    // g's layer counts only against h.
    EXPECT_EQ(FrontToBack(), "ijefcbaghd");
}

TEST_F(DrawTest, WhatHasNoSizeCatchesNoTap) {
    AddImage("ground");
    // This image is in front and keeps its size of 100 by 100; it is the scale of 0 that leaves it
    // no area.
    AddImage("growing")->Owner()->SetScale(0);
    EXPECT_EQ(FrontToBack(), "ground");
}

TEST_F(DrawTest, MasksCutWhatTheyAreMeantToCut) {
    Object* window = Object::Create("window");
    window->SetSize({40, 40});
    auto* mask = window->Add<Mask>();
    AddImage("placed", window)->SetMask(mask);
    AddImage("hung", window);
    // The mask reaches 20 from the middle. Made without true, it cuts only images that were given
    // it with SetMask, so "hung" is still found at 30 although it is a child of the window.
    EXPECT_EQ(FrontToBack({30, 0}), "hung");
    Object* list = Object::Create("list");
    list->SetSize({40, 40});
    list->Add<Mask>(true);
    AddImage("row", list);
    EXPECT_EQ(FrontToBack({30, 0}), "");
    // A mask made with true cuts what is below it without being asked. "hung" is absent here
    // because the first call has hidden it.
    EXPECT_EQ(FrontToBack({10, 0}), "rowplaced");
}

TEST_F(DrawTest, OnlyASolidPictureOverTheScreenIsACover) {
    const std::shared_ptr<Texture> page = Texture::Blank(2, 1);
    // The second pixel is one step short of opaque, which is enough to keep its half of the page
    // from counting as solid.
    const uint32_t pixels[] = {0xff000000, 0xfe000000};
    page->Write(0, 0, 2, 1, pixels, 2);
    page->NoteIfSolid({0, 0, 1, 1});
    page->NoteIfSolid({1, 0, 1, 1});
    const Rect screen{-50, -50, 100, 100}, solid{0, 0, 0.5f, 1}, sheer{0.5f, 0, 0.5f, 1};
    constexpr float kNoCover = -1;
    // Gives the height of the strip that a cover leaves open, 0 when it hides the whole screen, or
    // -1 when the rectangle is no cover at all.
    auto openHeight = [&](Rect area, Rect uv, DrawContext context, Affine place = {}) {
        DrawList list;
        list.Begin({screen.w, screen.h}, true);
        if (!context.masked) context.window = screen;
        list.SetContext(context);
        list.AddRect(page.get(), place, area, uv, list.Shade({}));
        return list.LeftOpen() ? list.LeftOpen()->h : kNoCover;
    };
    EXPECT_EQ(openHeight(screen, solid, {}), 0);
    // The rectangle ends at 40 while the screen ends at 50, which leaves 10 plus the spare one.
    EXPECT_EQ(openHeight({-50, -50, 100, 90}, solid, {}), 11);  // and a pixel to spare
    EXPECT_EQ(openHeight(screen, sheer, {}), kNoCover);
    // One unit open at the side already rules a cover out, whereas a strip open above it does not.
    EXPECT_EQ(openHeight({-49, -50, 100, 100}, solid, {}), kNoCover);
    EXPECT_EQ(openHeight(screen, solid, {.alpha = 0.9f}), kNoCover);
    EXPECT_EQ(openHeight(screen, solid, {.glow = true}), kNoCover);
    EXPECT_EQ(openHeight(screen, solid, {.window = {0, 0, 20, 20}, .masked = true}), kNoCover);
    EXPECT_EQ(openHeight(screen, solid, {}, {0.8f, 0.6f, -0.6f, 0.8f}), kNoCover);  // turned
}

TEST_F(DrawTest, WhatFadesAsOneIsDrawnInBatchesOfItsOwn) {
    const std::shared_ptr<Texture> cloth = Texture::Blank(1, 1), skin = Texture::Blank(1, 1);
    DrawList list;
    list.Begin({100, 100}, false);
    auto add = [&](Texture* page, int layer, float x) {
        list.SetContext({.window = {-50, -50, 100, 100}, .layer = layer, .layerAlpha = 0.5f});
        list.AddRect(page, {}, {x, 0, 10, 10}, {0, 0, 1, 1}, list.Shade({}));
    };
    add(cloth.get(), 0, -40);
    add(skin.get(), 1, 0);
    add(cloth.get(), 1, 0);
    add(skin.get(), 1, 20);
    // A rectangle may join an earlier batch of the same texture and layer if it overlaps nothing
    // drawn in between. The second skin does so, as it starts at 20 and the cloth ends at 10. The
    // cloth of layer 1 cannot join the first batch, because its layer differs.
    add(cloth.get(), 0, 30);  // beside the others: joins the first
    std::string found;
    for (const DrawList::Batch& batch : list)
        found += std::to_string(batch.layer) + ":" + std::to_string(batch.corners.size() / 4) + " ";
    EXPECT_EQ(found, "0:2 1:2 1:1 ");
}

TEST_F(DrawTest, WhatACoverHidesIsDrawnAgainInTheFrameInWhichItGoes) {
    ASSERT_TRUE(OpenRenderer(100, 100));
    AddImage("small", nullptr, {10, 10});
    Object* cover = AddImage("cover")->Owner();
    AddImage("front", nullptr, {10, 10});
    auto countDrawn = [] {
        Renderer::Get().DrawFrame();
        return Renderer::Get().LastCounts().rectangles;
    };
    // The cover fills the screen, so "small" behind it is left out and two remain. Moved by 20 it
    // no longer hides everything, and all three are drawn. No step runs between the changes: the
    // frame itself must notice them.
    EXPECT_EQ(countDrawn(), 2);
    cover->SetX(20);
    EXPECT_EQ(countDrawn(), 3);
    cover->SetX(0);
    EXPECT_EQ(countDrawn(), 2);
    cover->SetActive(false);
    EXPECT_EQ(countDrawn(), 2);
    // The renderer is shared by all tests, so the size is put back for those that follow.
    Renderer::Get().Resize(Screen::kDesignWidth, Screen::kDesignHeight);
    Renderer::Get().Close();
}

TEST_F(DrawTest, CuttingKeepsPicturesAndColoursInPlace) {
    const DrawCorner square[4] = {{{0, 0}, 0x00000000, {0, 1}},
                                  {{10, 0}, 0x000000ff, {1, 1}},
                                  {{10, 10}, 0x000000ff, {1, 0}},
                                  {{0, 10}, 0, {0, 0}}};
    DrawCorner cut[8];
    // The window spans 5 to 25 across and -5 to 5 upwards, which leaves the square's part from 5
    // to 10 and 0 to 5. At the new corners colour and picture place must be interpolated: at x = 5
    // the low colour byte is about 127.
    ASSERT_EQ(CutShape(square, 4, {5, -5, 20, 10}, cut), 4);
    for (int i = 0; i < 4; ++i) {
        const DrawCorner& corner = cut[i];
        EXPECT_GE(corner.at.x, 5);
        EXPECT_LE(corner.at.y, 5);
        EXPECT_FLOAT_EQ(corner.uv.x, corner.at.x / 10);
        EXPECT_FLOAT_EQ(corner.uv.y, 1 - corner.at.y / 10);
        EXPECT_NEAR(float(corner.color), corner.at.x * 25.5f, 1);
    }
    EXPECT_EQ(CutShape(square, 4, {20, 20, 5, 5}, cut), 0);
    const DrawCorner tip[4] = {{{0, -9}, 0, {}}, {{9, 0}, 0, {}}, {{0, 9}, 0, {}}, {{-9, 0}, 0, {}}};
    // Each of the four tips sticks out by 1 and is replaced by two corners. The output array
    // therefore needs room for one more corner per side of the window than the shape has.
    EXPECT_EQ(CutShape(tip, 4, {-8, -8, 16, 16}, cut), 8);
}

TEST_F(DrawTest, TextIsMeasuredAtOnceAndTheSameOnEveryScreen) {
    auto* text = Object::Create("text")->Add<Text>(TextStyle{.font = "spartan", .size = 50});
    text->SetText("88");
    float width = text->PreferredWidth();
    EXPECT_GT(width, 40);
    text->SetText("8888");
    EXPECT_FLOAT_EQ(text->PreferredWidth(), width * 2);
    // Tags take up no width, and the second line is half as large, so the first line alone decides
    // the width.
    text->SetText("88<color=#ff0000><b></b></color>\n<size=25>88</size>");
    EXPECT_FLOAT_EQ(text->PreferredWidth(), width);

    TextStyle style = text->Style();
    style.wrap = true;
    text->SetStyle(style);
    text->Owner()->SetSize({width * 1.5f, 500});
    text->SetText("88");
    float line = text->PreferredHeight();
    text->SetText("88 88 8888");  // the last one is too long for a line
    // The room is one and a half times "88", so each "88" gets a line of its own, and "8888",
    // twice as wide, is broken into two: four lines.
    EXPECT_FLOAT_EQ(text->PreferredHeight(), line * 4);
}

TEST_F(DrawTest, ACanvasCoversTheScreenBelowAScaledParentToo) {
    Object* scaled = Object::Create("scaled");
    scaled->SetScale(2);
    Object* object = Object::Create("canvas", scaled);
    object->Add<Canvas>(0)->SetScaleFactor(0.5f);
    // The parent's scale of 2 is cancelled out: the canvas ends up at its own factor of 0.5
    // instead of 1, and its size is doubled to make up for that.
    EXPECT_FLOAT_EQ(object->World().a, 0.5f);
    EXPECT_FLOAT_EQ(object->Size().x * 0.5f, float(Screen::Width()));
}

// A screen with all that moves in a game: sprites under a mask, counting numbers, a pressed button.
TEST_F(DrawTest, ASteadyFrameAllocatesNothing) {
    ASSERT_TRUE(OpenRenderer(640, 360));
    Object* canvas = Object::Create("canvas");
    canvas->Add<Canvas>(0);
    Object* window = Object::Create("window", canvas);
    window->SetSize({300, 300});
    window->Add<Mask>(true);
    std::vector<Object*> cells;
    for (int i = 0; i < 20; ++i)
        cells.push_back(AddImage("cell", window)->Owner());
    auto* number = Object::Create("number", canvas)->Add<Text>(TextStyle{.outlineWidth = 2});
    AddImage("button", canvas)->Owner()->Add<Button>();

    auto frame = [&](int step) {
        for (int i = 0; i < 20; ++i)
            cells[i]->SetPosition(Vec2{float(i * 13 % 300), float(step * 7 % 300)});
        char digits[16];
        // The number keeps seven digits over all 60 steps, ending at 1728355, so the text changes
        // without growing.
        std::snprintf(digits, sizeof digits, "%d", 1000000 + step * 12345);
        number->SetText(digits);
        World::Get().Step(1 / 60.0f);
        Renderer::Get().DrawFrame();
        Renderer::Get().Present();
    };
    // These frames let buffers reach their lasting size before anything is counted.
    for (int step = 0; step < 40; ++step)
        frame(step);
    // The count covers the whole program, so nothing but the frames may stand between the two
    // readings.
    size_t before = AllocationCount();
    for (int step = 40; step < 60; ++step)
        frame(step);
    EXPECT_EQ(AllocationCount() - before, 0u);
    EXPECT_LE(Renderer::Get().LastCounts().batches, 2);
    World::Get().Clear();
    Renderer::Get().Close();
}

}  // namespace
