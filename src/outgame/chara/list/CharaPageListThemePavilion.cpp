/*
 * Fills the cells of one theme's row and passes finger movements on to the scroll view around it,
 * so that a swipe sideways turns the row's page while the outer list can still be dragged.
 */
#include "outgame/chara/list/CharaPageListThemePavilion.h"
#include "engine/ui/control/ScrollView.h"

namespace Orbwell {

void CharaPageListThemePavilion::SetCharaParam(UIListCharaThemePaviilion& cell, const int& charaId,
                                               const Loading& loading) {
    cell.ClearObjects();
    cell.SetCharaParam(charaId);
    cell.LoadFace(loading);
}

void CharaPageListThemePavilion::ClearCell(UIListCharaThemePaviilion& cell) {
    cell.Id = -1;
    cell.ClearObjects();
    CharaPageList::ClearCell(cell);
}

// Null if no scroll view lies above, in which case nothing is passed on.
Ref<ScrollView> CharaPageListThemePavilion::Around() const { return Object().FindComponentAbove<ScrollView>(); }

void CharaPageListThemePavilion::OnPress(Pointer& pointer) {
    if (const auto list = Around()) list->OnPress(pointer);
}
void CharaPageListThemePavilion::OnBeginDrag(Pointer& pointer) {
    if (const auto list = Around()) list->OnBeginDrag(pointer);
}
void CharaPageListThemePavilion::OnDrag(Pointer& pointer) {
    if (const auto list = Around()) list->OnDrag(pointer);
}
void CharaPageListThemePavilion::OnEndDrag(Pointer& pointer) {
    if (const auto list = Around()) list->OnEndDrag(pointer);
    // The scroll view has to end the drag it began, and the base decides on its own whether the
    // way was sideways enough to turn the page.
    CharaPages::OnEndDrag(pointer);
}

}
