/*
 * Lets the player steer the moving of a slot object with buttons that float over it. SetUp ties
 * two roots to the moved object and opens; after that, OnFrame reads the row's state to hide,
 * close or enable the buttons. The row holds the state of the move and carries out the changes.
 * MoveStart must have run on it before SetUp, which dereferences Moved().
 */
#include "town/street/dialogs/UI_TownMove.h"
#include "core/sound/PlaySE.h"
#include "town/street/slot/StreetSlotRow.h"
#include "town/ui/WorldWidget.h"

namespace Orbwell {

constexpr float ABOVE_TOP = 0.15f;
constexpr float FixedHeight = 2;

void UI_TownMove::SetUp(StreetSlotRow& newRow) {
    row = newRow;
    const StreetSlotObject& moved = *row->Moved();
    const Ref<Transform> transform = moved.Object().Transform();
    // The offset is relative to the object's origin: a top 2 units above it puts this root at
    // 2.15.
    floatHeightRoot->Follow(transform, {0, moved.TopPos().y - transform->WorldPosition().y + ABOVE_TOP, 0});
    fixHeightRoot->Follow(transform, {0, FixedHeight, 0});
    Open();
}

// It keeps out of a finger's way.
void UI_TownMove::OnFrame() {
    if (!IsOpened()) return;
    const bool isMove = row && row->IsMove();
    Active(!isMove || !row->IsDragModeOn());
    if (!isMove) return Close();
    submitButton->isInteractable = bool(row->Target());
    leftArrowButton->isInteractable = bool(Neighbour(-1));
    rightArrowButton->isInteractable = bool(Neighbour(1));
}

Ref<StreetSlotObject> UI_TownMove::Neighbour(int way) const {
    // SlotBeside turns the sign where slots count to the left, so -1 means left on screen in
    // either kind of row.
    const auto there = row->GetObjectByPosition(row->SlotBeside(row->Moved()->position, way));
    return there && there->IsMoveObject() ? there : nullptr;
}

void UI_TownMove::Step(int way) {
    if (!row->IsMove()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    if (const auto there = Neighbour(way)) row->Change(*there, true);
}

void UI_TownMove::OnSubmitButton() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    row->StartRoutine(row->MoveSave());
}

void UI_TownMove::OnCloseButton() {
    PlaySE(SE_ID::TAP_CLOSE);
    row->MoveEnd();
}

}
