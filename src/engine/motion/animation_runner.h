#pragma once

#include "engine/motion/clip_player.h"
#include "engine/walk_list.h"

// Goes on with every running animation once a frame. World steps it.
class AnimationRunner {
  public:
    static AnimationRunner& Get();
    void Add(ClipPlayer* player) { mPlayers.Add(player); }
    void Remove(ClipPlayer* player) { mPlayers.Remove(player); }
    void Step(float seconds);

  private:
    WalkList<ClipPlayer> mPlayers;
};
