#pragma once

#include <cstdint>
#include <string_view>

#include "slot/ui_code.h"

// One owner's share of the hub's busy spinner. It is given back by Close, or when the owner goes.
class Spinner {
  public:
    explicit Spinner(UiCode code) : mCode(code) {}
    ~Spinner() { Close(); }
    Spinner(const Spinner&) = delete;
    Spinner& operator=(const Spinner&) = delete;

    void Open(std::string_view title = {});
    void Close();
    bool IsOpen() const { return mIsOpen; }

  private:
    UiCode mCode;
    bool mIsOpen = false;
    uint32_t mSession = 0;  // in which it was opened: the hub forgets its codes with the scene
};
