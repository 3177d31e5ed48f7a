#pragma once

#include <cstddef>
#include <cstdint>

// Whatever can be destroyed while others still hold it: objects and components. Each has a number and a
// generation in one table; retiring it makes every Ref to it give none.
class Referable {
  public:
    Referable(const Referable&) = delete;
    Referable& operator=(const Referable&) = delete;

    uint32_t RefSlot() const { return mSlot; }
    uint32_t RefGeneration() const { return mGeneration; }
    static Referable* Resolve(uint32_t slot, uint32_t generation);  // none once retired

  protected:
    Referable();
    virtual ~Referable();
    void Retire();  // called when the destroy call is made, before the memory goes

  private:
    uint32_t mSlot = 0;
    uint32_t mGeneration = 0;
};

// The way to hold an object or component that lives elsewhere: 8 bytes, none once the target is destroyed.
template <class T>
class Ref {
  public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) {
        if (!target) return;
        mSlot = target->RefSlot();
        mGeneration = target->RefGeneration();
    }
    template <class U>
    requires requires(U* u) { static_cast<T*>(u); }
    Ref(const Ref<U>& other) : Ref(static_cast<T*>(other.Get())) {}

    T* Get() const { return static_cast<T*>(Referable::Resolve(mSlot, mGeneration)); }
    T* operator->() const { return Get(); }
    T& operator*() const { return *Get(); }
    explicit operator bool() const { return Get() != nullptr; }
    bool operator==(const Ref&) const = default;

  private:
    uint32_t mSlot = 0;
    uint32_t mGeneration = 0;  // generation 0 is never given out
};
