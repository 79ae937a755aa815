/*
 * Runs a long list with few item objects, by moving those that leave at one end to the other. Init
 * sizes the content and puts the list out of sight; the open request places and fills the items a
 * frame later and brings it back. While the window is open, each frame compares the content's
 * position with the one the items were last arranged for. Changes of the view show the bar, which
 * fades once things are quiet.
 */
#include "unneeded/window/ScrollWindowBase.h"

namespace Orbwell {

constexpr float OUT_OF_SIGHT = 10000;

// ---- Opening and closing

void ScrollWindowBase::Init() {
    if (!contentsRoot) contentsRoot = scrollRect->content;
    // Half an item longer than the items themselves: ten of size 100 give 1050.
    const float length = ItemSize() * (float(InitializeItemCount()) + 0.5f);
    contentsRoot->sizeDelta = IsVertical() ? Vec2(0, length) : Vec2(length, 0);
    InitializeList();
    scrollRect->Rectangle().SetLocalPosition({OUT_OF_SIGHT, scrollRect->Rectangle().LocalPosition().y, 0});
}

Routine ScrollWindowBase::OnOpenRequest() {
    co_await NextFrame();
    SetUpScrollView();
    UpdateList();
    scrollRect->Rectangle().SetLocalPosition({0, scrollRect->Rectangle().LocalPosition().y, 0});
}

void ScrollWindowBase::OnOpen() { ends.currentBarPos = IsVertical() ? BAR_POS::Top : BAR_POS::Left; }

void ScrollWindowBase::OnClose() {
    PlayCloseSE();
    if (!scrollBar || !scrollBarGroup) return;
    // The routine may still be waiting or may have started its tween already, so both are stopped
    // before the alpha is set.
    StopScrollBarFade();
    KillTweens(scrollBarGroup);
    scrollBarGroup->alpha = 0;
}

void ScrollWindowBase::SetUpScrollView() {
    const int axis = IsVertical() ? 1 : 0;
    const float hidden = contentsRoot->Size()[axis] - scrollRect->Rectangle().Size()[axis];
    // The share of the hidden length that lies before the first item: item 3 of size 100 with 600
    // hidden gives 0.5. Content that fits gives 0.
    const float part = hidden > 0 ? std::clamp(ItemSize() * float(currentItemNo) / hidden, 0.f, 1.f) : 0;
    scrollRect->SetNormalizedPosition(IsVertical() ? Vec2(0, 1 - part) : Vec2(part, 0));
    diffPreFramePosition = ContentPosition();
    // Undoes the content's own shift: content moved up by 300 puts the first item at -300, where
    // the view begins.
    const Vec2 first = IsVertical() ? Vec2(0, diffPreFramePosition) : Vec2(-diffPreFramePosition, 0);
    for (int i = 0; i < int(ItemList.size()); ++i) ItemList[i]->SetAnchoredPosition(first + ItemPosMargin() * float(i));
}

void ScrollWindowBase::ResetScrollView() {
    KillTweens(ListEnds::SCROLL_VIEW_TWEEN_ID);
    currentItemNo = 0;
    scrollRect->SetNormalizedPosition(IsVertical() ? Vec2(0, 1) : Vec2(0));
    diffPreFramePosition = 0;
    scrollRect->StopMovement();
}

// ---- Items that leave at one end and come in at the other

float ScrollWindowBase::ContentPosition() const {
    const Vec2 place = contentsRoot->AnchoredPosition();
    return IsVertical() ? -place.y : place.x;
}

void ScrollWindowBase::OnFrame() {
    if (IsOpened() && !ItemList.empty()) UpdateItem();
}

// Two items stay before the view, so that those in it never change places.
void ScrollWindowBase::UpdateItem() {
    const float size = ItemSize();
    if (size <= 0) return;
    // With size 100, arranged at 0 and now at -250, one item moves and the mark becomes -100; the
    // remaining -150 is within bounds. A fast scroll can move several in one frame.
    while (ContentPosition() - diffPreFramePosition < -2 * size) {
        diffPreFramePosition -= size;
        MoveItem(true);
    }
    // Stops at item 0, as there is none before it to show.
    while (ContentPosition() - diffPreFramePosition > 0 && currentItemNo > 0) {
        diffPreFramePosition += size;
        MoveItem(false);
    }
}

void ScrollWindowBase::MoveItem(bool isToEnd) {
    if (isToEnd) {
        // Read before the rotation, after which another item is the last.
        const Vec2 last = ItemList.back()->AnchoredPosition();
        std::ranges::rotate(ItemList, ItemList.begin() + 1);
        ItemList.back()->SetAnchoredPosition(last + ItemPosMargin());
        // With ten items and 0 at the front, the moved one becomes number 10, and the front then
        // counts as 1.
        OnUpdateItem(currentItemNo++ + InitializeItemCount(), ItemList.back()->Object());
    } else {
        const Vec2 first = ItemList.front()->AnchoredPosition();
        std::ranges::rotate(ItemList, ItemList.end() - 1);
        ItemList.front()->SetAnchoredPosition(first - ItemPosMargin());
        OnUpdateItem(--currentItemNo, ItemList.front()->Object());
    }
}

// ---- The bar

float ScrollWindowBase::diffMaxThreshHold() const { return scrollBar ? ListEnds::LongestPull(scrollBar->Size()) : 0; }

void ScrollWindowBase::OnValueChanged(Vec2 normalizedPosition) {
    if (!scrollBar || !scrollBarGroup) return;
    // A fade still running would pull the alpha down again.
    KillTweens(scrollBarGroup);
    scrollBarGroup->alpha = 1;
    ListEnds::ShrinkBar(*scrollBar, ListEnds::Pull(*scrollRect, normalizedPosition), diffMinThreshHold(),
                        diffMaxThreshHold(), scrollBarMinSize());
    // Each change starts the wait anew, so the bar fades only after the last one.
    RestartRoutine(fadeOut, FadeOutScrollBar());
}

Routine ScrollWindowBase::FadeOutScrollBar() {
    co_await Seconds(disapperDuration());
    while (scrollRect->IsDragging()) co_await NextFrame();
    TweenField(*scrollBarGroup, scrollBarGroup->alpha, 0, scrollBarFadeOutSpeed()).SetEase(Ease::OutCubic);
}

void ScrollWindowBase::OnBarValueChanged(float value) {
    // Changes made while the list is still being set up don't bounce.
    if (IsOpened()) ends.Bounce(*scrollRect, value, easeOption, velocityCoef, moveDuration);
}

}
