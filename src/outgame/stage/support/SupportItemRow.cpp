#include "outgame/stage/support/SupportItemRow.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/UserSupportItemData.h"
#include "engine/ui/Label.h"
#include "model/account/TutorialDataSave.h"
#include "outgame/stage/support/SupportItemIcon.h"

namespace Orbwell {

static UserSupportItemData& Items() { return GlobalDataManager::I()->Data.UserSupportItemData; }

void SupportItemRow::SetSupportItem() {
    Object().SetActive(GlobalDataManager::I()->ReleaseFlag->IsReleaseSupportItem);
    if (!Object().IsActive()) return;
    if (!hint) {
        hint = descriptionText->text;
        Items().updateUserSupportItem.Add(this, &SupportItemRow::SetSupportItem);
        for (const auto& slot : slots) slot->SetOnCkickAction({this, [this, slot] { Toggle(*slot); }});
    }

    // A category that has expired leaves no gap.
    int next = 0;
    for (const auto& slot : slots) {
        do {
            slot->SetCategoryData(Items().GetCategoryItemByIndex(next++));
        } while (slot->IsEmpty() && slot->Category());
    }
    Describe();
}

void SupportItemRow::Toggle(const UIMapStageSelectSupportItem& slot) {
    if (!slot.Category()) return;
    const int categoryId = slot.Category()->Id;
    if (slot.IsSelected()) Items().RemoveSelectIdByCategry(categoryId);
    else if (const auto item = Items().GetUsableItem(categoryId)) Items().SetSelectIdAndRemoveSameCategry(item->Id);
    SetSupportItem();
}

void SupportItemRow::Describe() {
    std::string text;
    for (const std::uint64_t id : Items().GetSelectUserItemIds()) {
        const auto own = Items().Get(id);
        if (const auto item = own ? Items().GetSupportItem(*own) : nullptr)
            text += (text.empty() ? "" : "  ") + item->ValueDescription;
    }
    descriptionText->text = text.empty() ? *hint : text;
}

}
