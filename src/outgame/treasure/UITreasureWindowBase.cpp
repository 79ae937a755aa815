/*
 * Turns the cached treasures into a shelf with a fixed number of slots. CreateTreasureList drops
 * what is opened or expired from the cache, keeps the rest in `userTreasures` and fills the slots
 * in that order, so an index in the list is also the index of a slot. Removing a treasure later
 * keeps that order, and positions on the shelf are found by the same index.
 */
#include "outgame/treasure/UITreasureWindowBase.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/UserTreasureData.h"
#include "model/chara/Chara.h"
#include "model/treasure/ResultTreasure.h"
#include "outgame/treasure/DizuDadEffectTable.h"

namespace Orbwell {

UserTreasureData& UITreasureWindowBase::TreasureData() { return Data<UserTreasureData>(); }

bool UITreasureWindowBase::OpenWindow(Action<> onOpened) {
    CreateTreasureList();
    return Open(std::move(onOpened));
}

void UITreasureWindowBase::CreateTreasureList() {
    for (const Net::UserTreasure& treasure : TreasureData().GetAll())
        if ((CheckTreasureStatusAccepted() && treasure.Status == Net::UserTreasureStatus::Accepted) ||
            (CheckTreasureRemainTime() && treasure.ExpireDate <= GlobalDataManager::I()->Now()))
            TreasureData().Remove(treasure.Id);
    userTreasures = TreasureData().GetAll();
    // With 12 treasures, slots 0 to 11 get one each and slots 12 to 49 get null.
    scrollView->Init(MaxCount(), [this](int index, TreasureBubbleItem& item) {
        const auto slot = std::size_t(index);
        return SetItem(item, slot < userTreasures.size() ? userTreasures.Share(slot) : nullptr, index);
    });
}

bool UITreasureWindowBase::SetItem(TreasureBubbleItem& item, Shared<Net::UserTreasure> treasure, int index) {
    // Counted from 1 for the item: slot 0 gets number 1.
    return item.Set(treasure, index + 1);
}

void UITreasureWindowBase::ShowTreasure(std::uint64_t userTreasureId, bool active) {
    for (const auto& slot : scrollView->PoolItems())
        if (slot.Item->UserTreasureId() == userTreasureId) return slot.Item->ShowBubble(active);
}

void UITreasureWindowBase::RemoveTreasure(const std::vector<std::uint64_t>& ids) {
    for (const std::uint64_t id : ids) {
        TreasureData().Remove(id);
        // Only marked, not erased. Erasing would shift those behind it, and their indices would no
        // longer match their slots.
        for (Net::UserTreasure& treasure : userTreasures)
            if (treasure.Id == id) treasure.Status = Net::UserTreasureStatus::Accepted;
        ShowTreasure(id, false);
    }
}

Vec3 UITreasureWindowBase::GetTargetItemPos(int index) const {
    const auto slots = scrollView->PoolItems();
    if (index < 0 || index >= int(slots.size())) return Vec3(0);
    const RectTransform& slot = *slots[std::size_t(index)].CacheRect;
    const Rect area = slot.LocalRect();
    // The middle of the slot's own rectangle, carried over into the window's space and laid flat
    // at depth 0. A rectangle from (-40, -40) to (40, 40) gives its (0, 0).
    return {Vec2(slot.PlacementWithin(Object()).At(Vec3((area.min + area.max) / 2.f, 0))), 0};
}

// The trail hints at how rare a pomm is inside.
int UITreasureWindowBase::TrailEffectIndexOf(const Net::OpenTreasure& treasure) const {
    if (treasure.Type != Net::ItemType::Chara) return 0;
    const auto chara = Data<CharaData>().Get(treasure.CharaId);
    // Trail 0 stands in wherever there is no better answer: no pomm inside, a character that isn't
    // cached, or no entry for this pair of rarities.
    const auto effect = chara ? EffectTable->GetDizuDadEffect(chara->Rarity, treasure.TreasureRarity) : std::nullopt;
    return effect ? effect->TrailEffectIndex : 0;
}

}
