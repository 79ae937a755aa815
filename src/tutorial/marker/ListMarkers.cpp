/*
 * Reads ids from the list items that markers sit on, and carries out locks on scrolling and
 * visibility.
 */
#include "tutorial/marker/ListMarkers.h"
#include "engine/ui/control/ScrollView.h"
#include "ingame/instruction/UI_InstructionItem.h"
#include "outgame/chara/UIListCharaOrganize.h"
#include "ui/paging/HorizontalCoverScrollController.h"

namespace Orbwell {

int CharaListButtonMarker::GetId() const { return Object().GetComponent<UIListCharaOrganize>()->Id; }
int InGameInstructionItemMarker::GetId() const { return Object().GetComponent<UI_InstructionItem>()->GetItemID(); }

// ---- Scrolling

void ScrollLockMarker::SetUsable(bool usable) {
    // Each of the three is optional, and all that are found are switched.
    if (const auto pages = Object().GetComponent<HorizontalCoverScrollController>()) pages->SetEnabled(usable);
    if (const auto slider = Object().GetComponent<Slider>()) slider->isInteractable = usable;
    const auto list = Object().GetComponent<ScrollView>();
    if (!list) return;
    list->SetEnabled(usable);
    // The bar is switched too, or it could still be dragged while the list is locked.
    if (list->verticalBar) list->verticalBar->isInteractable = usable;
}

// ---- What is seen

void SetActiveMarker::LockImpl() {
    // Read before hiding, or it would be false every time. An object that was hidden before the
    // lock stays hidden after it.
    prevActive = Object().IsActive();
    Object().SetActive(false);
}

}
