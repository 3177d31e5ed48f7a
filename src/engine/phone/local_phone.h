#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/phone/phone.h"

// Stand-ins for the phone's services, for machines that have none. They answer on the next frame, and a
// script says what they do:
//
//     social accept | cancel        from now on: sign-in and dialogs (accept at first)
//     social withhold               accepts, but the next sign-in leaves out the permission for friends
//     games accept | cancel         from now on (cancel at first)
//     apple accept | cancel | none  from now on (none at first: the phone doesn't have it)
//     apple quick | revoke          from now on only the login without a dialog works; the player revokes it
//     store pay | cancel | silent | empty    the next payment or question for products; then pay again
//     store approve                 the next payment is declined at first, and taken before the next start
//     push KEY VALUE                a message with these data arrives
class LocalPhone {
  public:
    static bool Steer(const std::vector<std::string>& words);  // false: no such command

    static void NextFrame(std::function<void()> answer);
    static void Update();  // once a frame
};
