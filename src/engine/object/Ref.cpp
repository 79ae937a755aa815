/*
 * Keeps a slot for each living Referable, taken by its constructor and handed back by its
 * destructor for the next one. The generation goes up at each handing back, which tells a slot's
 * former object from its new one.
 */
#include "engine/object/Ref.h"
#include <stdexcept>
#include <vector>
#include "engine/object/Census.h"
#include "engine/reflect/Reflect.h"

namespace Engine {

// Slots stay for the whole run: Refs may look there at any time.
static std::vector<RefSlot*>& FreeSlots() {
    // Never deleted, so objects that die at program exit can still hand back slots.
    static auto& slots = *new std::vector<RefSlot*>;
    return slots;
}

static std::uint32_t slotCount = 0;

std::size_t CountReferables() { return slotCount - FreeSlots().size(); }

static RefSlot* TakeSlot() {
    if (FreeSlots().empty()) return new RefSlot{.number = ++slotCount};
    RefSlot* slot = FreeSlots().back();
    FreeSlots().pop_back();
    return slot;
}

Referable::Referable() : slot(TakeSlot()) { slot->target = this; }

Referable::~Referable() {
    *slot = {.generation = slot->generation + 1, .number = slot->number};
    FreeSlots().push_back(slot);
}

const ClassInfo& Referable::StaticClass() {
    static const ClassInfo info{"Referable"};
    return info;
}

void RefBase::ThrowUsedNothing() { throw std::logic_error("used a reference to nothing"); }

}
