#pragma once

// A field of a record that has no default: a record that leaves it out does not compile. It is for the points
// in which titles differ, where a default would pass unnoticed for a decision.
template <class T>
class Stated {
  public:
    constexpr Stated(T value) : mValue(value) {}
    constexpr operator T() const { return mValue; }

  private:
    T mValue;
};
