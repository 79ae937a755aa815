#pragma once
#include "core/Game.h"

namespace Orbwell {

class BubbleItem;

// Keeps the item bubbles that are out of play, by their items.
class BubbleItemPool : public Behaviour {
public:
    // None where the stage has no such item.
    Ref<BubbleItem> GetBubbleItemFromPoolOrCreate(int itemId);
    void Release(BubbleItem& item);

private:
    std::map<int, std::vector<Ref<BubbleItem>>> pool;
    int itemObjectNameIndex = 0;

    REFLECT(BubbleItemPool, Behaviour)
};

}
