/*
 * Gives each Referable a slot and a generation, which a Ref stores instead of a pointer. Retire
 * clears the slot and steps its generation, so old pairs no longer match when another object takes
 * the slot.
 */
#include "engine/ref.h"

#include <vector>

namespace {

struct Slot {
    Referable* target = nullptr;
    uint32_t generation = 1;  // steps on each time the slot becomes free
};

struct SlotTable {
    std::vector<Slot> slots;
    std::vector<uint32_t> free;
};

// Never freed: what is destroyed while the program ends still needs it.
SlotTable& Table() {
    static SlotTable& table = *new SlotTable;
    return table;
}

}  // namespace

Referable::Referable() {
    SlotTable& table = Table();
    if (table.free.empty()) {
        mSlot = static_cast<uint32_t>(table.slots.size());
        table.slots.emplace_back();
    } else {
        mSlot = table.free.back();
        table.free.pop_back();
    }
    table.slots[mSlot].target = this;
    mGeneration = table.slots[mSlot].generation;
}

Referable::~Referable() {
    Retire();
}

void Referable::Retire() {
    SlotTable& table = Table();
    Slot& slot = table.slots[mSlot];
    // The destructor calls Retire again after an earlier call; by then the slot may belong to
    // another object and must not be freed twice.
    if (slot.target != this || slot.generation != mGeneration) return;
    slot.target = nullptr;
    // Skips 0, which an empty Ref holds.
    if (++slot.generation == 0) slot.generation = 1;
    table.free.push_back(mSlot);
}

Referable* Referable::Resolve(uint32_t slot, uint32_t generation) {
    const std::vector<Slot>& slots = Table().slots;
    return slot < slots.size() && slots[slot].generation == generation ? slots[slot].target : nullptr;
}
