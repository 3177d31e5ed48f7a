/*
 * Puts a title's client rules between the dealt screen and the answer: Judge runs them on the
 * result that Complete builds and keeps what they find, and Write builds the result anew, without
 * judging, once the wins are credits.
 */
#pragma once

#include "titles/slot_title.h"

// A fruit machine. What the client's rules find is what it pays.
template <class Result>
class ClassicTitle : public SlotTitle {
  public:
    using SlotTitle::SlotTitle;

  protected:
    virtual Result Complete(const DealtScreen& screen) const { return Result{{screen}}; }

  private:
    void Judge(DealtScreen& screen) const override {
        Result result = Complete(screen);
        AddWins(result, screen);
        screen.freeGameCount = result.freeGameCount;
        // Result types without such a member leave the jackpot at 0.
        if constexpr (requires { result.jackpotMode; }) screen.jackpot = result.jackpotMode;
        if constexpr (requires { result.grandJackpot; }) screen.jackpot = result.grandJackpot;
    }

    void Write(const DealtScreen& screen, std::vector<int64_t>& values) const override {
        WriteResult(Complete(screen), values);
    }
};
