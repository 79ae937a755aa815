/*
 * Fills a row of category slots and the icons of the chosen items from the player's cached support
 * items. The choice itself lives in that cache: a tap changes it there, and Fill then draws the
 * whole row anew from it. The same Fill runs when the cache reports an update.
 */
#include "outgame/stage/support/SupportItemRow.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserSupportItemData.h"
#include "model/account/TutorialDataSave.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/stage/support/SupportItemIcon.h"
#include "outgame/stage/support/UISupportItemSelectWindow.h"
#include "tutorial/OutgameTutorials.h"

namespace Orbwell {

void SupportItemRow::SetSupportItem() {
    Object().SetActive(GlobalDataManager::I()->ReleaseFlag->IsReleaseSupportItem);
    if (!Object().IsActive()) return;
    // exchange hands back the old value, so the listener and the tap actions are added just on the
    // first call that finds the items released.
    if (!std::exchange(isSetUp, true)) {
        Data<UserSupportItemData>().updateUserSupportItem.Add(this, &SupportItemRow::Fill);
        for (const auto& slot : slots) slot->SetOnCkickAction({this, [this, slot] { Toggle(*slot); }});
    }
    Fill();
    OutgameTutorials::ShowSupportItemTutorial();
}

// Also while presents are received in a window above it, or an item is tapped: no time for a lesson.
void SupportItemRow::Fill() {
    // A category that has expired leaves no gap.
    int next = 0;
    for (const auto& slot : slots) {
        // With A, an expired B, and C, the first slot takes index 0; the second tries 1, stays
        // empty and goes on to 2. A slot that is empty without a category ends the search.
        do {
            slot->SetCategoryData(Data<UserSupportItemData>().GetCategoryItemByIndex(next++));
        } while (slot->IsEmpty() && slot->Category());
    }
    ShowUsed();
}

void SupportItemRow::Toggle(const UIMapStageSelectSupportItem& slot) {
    if (!slot.Category()) return;
    const int categoryId = slot.Category()->Id;
    if (slot.IsSelected()) Data<UserSupportItemData>().RemoveSelectIdByCategry(categoryId);
    else if (const auto item = Data<UserSupportItemData>().GetUsableItem(categoryId))
        Data<UserSupportItemData>().SetSelectIdAndRemoveSameCategry(item->Id);
    else TellWhatOneDoes(slot);
    Fill();  // also where his last one has just expired
}

void SupportItemRow::TellWhatOneDoes(const UIMapStageSelectSupportItem& slot) {
    OutGameUI::I()->OutgameDialog()->Kept<UIGuideEventSupportItemSelectWindow>().OpenSelectWindow(slot.Category(), {});
}

void SupportItemRow::ShowUsed() {
    const std::vector<int> items = Data<UserSupportItemData>().GetSelectItemIdes();
    // A layout may have fewer icons than there are chosen items, or none; those beyond the last
    // icon get no picture.
    for (std::size_t i = 0; i < useItemIcons.size(); ++i)
        i < items.size() ? useItemIcons[i]->Show(items[i]) : useItemIcons[i]->Hide();
}

}
