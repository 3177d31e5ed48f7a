#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/component.h"
#include "engine/draw/picture.h"

class Image;

struct SkeletonAttachment {
    std::string name;
    PictureRef picture;
    Vec2 offset;
    float angle = 0;
    Vec2 scale{1, 1};
    Color color;
};

// One slot of a figure, placed on its bone by the layout. Shows the chosen attachment through the image of
// its object.
class SkeletonSlot : public Component {
  public:
    explicit SkeletonSlot(std::vector<SkeletonAttachment> attachments, std::string initial);
    bool Choose(std::string_view attachment);
    void Reset();  // to the one of the set-up pose
    Image* Picture() const;

  protected:
    void OnWake() override;

  private:
    void Show();

    std::vector<SkeletonAttachment> mAttachments;
    std::string mInitial;
    const SkeletonAttachment* mChosen = nullptr;
};
