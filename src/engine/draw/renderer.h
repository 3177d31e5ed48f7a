#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

#include "engine/math.h"

class DrawList;
class Object;
class Texture;
struct Picture;

struct DrawCounts {
    int batches = 0;
    int rectangles = 0;
    int newPages = 0;  // made on the graphics card
};

// Draws the world. It keeps the sorted list of what is seen and sorts again only after a change.
class Renderer {
  public:
    static Renderer& Get();

    // A window, or with `offscreen` none: pictures are then read from a hidden target.
    bool Open(const std::string& title, int width, int height, bool offscreen, std::string& error);
    void Close();
    bool HasWindow() const;  // that a player looks at
    void Resize(int width, int height);
    int Width() const;  // of what is drawn to, in pixels
    int Height() const;
    void DrawFrame();
    void Present();
    bool SavePicture(const std::string& path);  // a PNG of what is seen now

    // Pages go to the graphics card in the next frames, one in each, and not when they are first needed.
    void SendAhead(std::weak_ptr<Texture> page);

    // The same picture without its colours; none without a screen.
    std::shared_ptr<const Picture> MakeGrey(const Picture& picture);
    // The next frame makes the grey pictures of all buttons below the object, so that none holds up the frame
    // in which its button is first switched off.
    void MakeGreyAhead(const Object& root);

    // The topmost shown element under the point that catches the pointer.
    Object* ElementAt(Vec2 world) const;
    void OrderChanged();  // what is seen, or its order, is no longer the same
    const DrawCounts& LastCounts() const;
    const DrawList& LastFrame() const;  // what it was made of, for measuring
    // For measuring too: what each shown object would add to a frame now. Nothing is drawn.
    void ForEachPainter(const std::function<void(const Object&, const DrawList&)>& visit);

    uint32_t Run() const;  // counts the windows; what lives on the graphics card dies with its window

  private:
    Renderer();
    ~Renderer();
    struct State;
    std::unique_ptr<State> mState;
};
