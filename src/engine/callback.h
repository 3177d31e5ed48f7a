#pragma once

#include <functional>
#include <type_traits>
#include <utility>

#include "engine/ref.h"

// A function to call later, together with whoever it belongs to: when the owner is gone, the call does
// nothing. Everything that answers later (requests, tweens, timers, sounds, boxes, the store) takes one.
//
//     Callback<bool>(this, [this](bool ok) { ... })     owned by a component or object
//     Callback<bool>::Process([](bool ok) { ... })      lives as long as the program
template <class... Args>
class Callback {
  public:
    Callback() = default;
    Callback(std::nullptr_t) {}
    template <class F>
    requires std::is_invocable_v<F&, Args...> Callback(const Referable* owner, F function)
        : mFunction(std::move(function)), mOwned(true) {
        if (!owner) return;
        mSlot = owner->RefSlot();
        mGeneration = owner->RefGeneration();
    }
    template <class F>
    static Callback Process(F function) {
        Callback callback;
        callback.mFunction = std::move(function);
        return callback;
    }

    // False as well once the owner is gone.
    explicit operator bool() const { return mFunction && OwnerLives(); }

    // For listeners, which stay set. A copy is called, since the function may replace its own listener.
    void operator()(Args... args) const {
        if (*this) Callback(*this).Fire(std::forward<Args>(args)...);
    }
    // For answers: leaves the slot empty before the call, so that the function may fill it again.
    void Fire(Args... args) {
        const Callback taken = std::exchange(*this, Callback());
        if (taken) taken.mFunction(std::forward<Args>(args)...);
    }

    // Whether both belong to the same component, for "remove my listener".
    bool SameOwner(const Referable* owner) const {
        return mOwned && owner && mSlot == owner->RefSlot() && mGeneration == owner->RefGeneration();
    }

  private:
    bool OwnerLives() const { return !mOwned || Referable::Resolve(mSlot, mGeneration); }

    std::function<void(Args...)> mFunction;
    uint32_t mSlot = 0;
    uint32_t mGeneration = 0;
    bool mOwned = false;
};
