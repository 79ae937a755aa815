/*
 * Hands out item bubbles, reusing released ones of the same item id before it creates new ones. A
 * pooled bubble keeps its data and assets, which is why the lists are kept apart by id.
 */
#include "ingame/item/BubbleItemPool.h"
#include "ingame/field/FieldManager.h"
#include "ingame/item/BubbleItem.h"
#include "model/puzzle/PuzzleItem.h"

namespace Orbwell {

Ref<BubbleItem> BubbleItemPool::GetBubbleItemFromPoolOrCreate(int itemId) {
    auto& free = pool[itemId];
    if (!free.empty()) {
        const auto item = free.back();
        free.pop_back();
        return item;
    }
    const auto master = GameManager::I()->FindPuzzleItem(itemId);
    // Checked before anything is instantiated, so a refused item leaves no object behind.
    if (!master || !ItemShell::CanHold(master->EffectType)) return nullptr;
    BubbleItem& item = Engine::Instantiate<BubbleItem>(FieldManager::I()->ItemSpaceTrans().Object());
    item.Object().name = fmt::format("BubbleItem[{}]", itemObjectNameIndex++);
    item.SetItemData(master);
    return item;
}

void BubbleItemPool::Release(BubbleItem& item) {
    auto& free = pool[item.ItemId()];
    // A bubble listed twice would be handed to two callers at once.
    if (std::ranges::find(free, Ref<BubbleItem>(item)) != free.end())
        return LogError(item.Object().name + " came back to its pool twice");
    free.push_back(item);
}

}
