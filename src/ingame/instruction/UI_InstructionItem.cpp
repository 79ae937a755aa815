/*
 * Shows one instruction item as a button with its icon, lock and amount, and passes clicks on with
 * the item's data. Show has to come first, and UpdateItem can then refresh the amount alone.
 */
#include "ingame/instruction/UI_InstructionItem.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserSupportItemData.h"

namespace Orbwell {

constexpr Color NONE_LEFT{0.5f, 0.5f, 0.5f, 1};

void UI_InstructionItem::Show(const YbInstructionItem_SaveData& item, Ref<Sprite> sprite, bool locked,
                              OnItemClick onClick) {
    data = item;
    isLocked = locked;
    clickAct = std::move(onClick);
    icon->sprite = sprite;
    lockObj->SetActive(locked);
    lockDescTxt->text = item.LockDesc;
    btn->isInteractable = !locked;
    // Last, since it reads isLocked.
    UpdateItem();
}

void UI_InstructionItem::UpdateItem() {
    const int amount = Data<UserYbInstructionData>().GetNum(GetItemID());
    numObj->SetActive(amount > 0);
    numTxt->text = std::to_string(amount);
    // A locked item offers no way to get more, even at 0.
    addObj->SetActive(amount == 0 && !isLocked);
    icon->color = amount > 0 ? WHITE : NONE_LEFT;
}

void UI_InstructionItem::OnClick() {
    // Until Show has set the data, a click does nothing.
    if (data) clickAct(*data);
}

}
