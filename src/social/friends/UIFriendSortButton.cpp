/*
 * Names the current sort order on a button and slides it between its place and a hidden height.
 * OnWake has to note that place first, as Slide takes its target from there.
 */
#include "social/friends/UIFriendSortButton.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"

namespace Orbwell {

constexpr float SLIDE_TIME = 0.2f;
constexpr float HIDDEN_Y = -50;

// Indexed by the value of FriendSortType, so the captions must keep the order of that enum. Max
// has none.
constexpr Message CAPTIONS[] = {Message::FRIEND_LIST_SORT_LASTEST_FRIEND_TIME, Message::FRIEND_LIST_SORT_CLEAE_STAR,
                                Message::FRIEND_LIST_SORT_FRIEND_POINT, Message::FRIEND_LIST_SORT_LOGIN_TIME,
                                Message::FRIEND_LIST_SORT_TICKET_EXPIRE};

void UIFriendSortButton::OnWake() {
    if (isStatic) return;
    sortButtonAppearPosition = sortButtonTrans->AnchoredPosition() + Vec2(0, Utility::SafeArea().bottom);
    sortButtonTrans->SetAnchoredPosition(sortButtonAppearPosition);
    HideSortButton();
}

void UIFriendSortButton::SetSortType(FriendSortType type) { sortButtonText->text = TextOf(CAPTIONS[int(type)]); }

// One that moves there already goes on as it is.
void UIFriendSortButton::Slide(bool in, Action<> onComplete) {
    // A call that ends here drops its onComplete untold.
    if (isStatic || (isIn == in && slide.IsActive())) return;
    // The old tween has to stop first, or both would pull at the same position.
    slide.Kill();
    isIn = in;
    const Vec2 target(sortButtonAppearPosition.x, in ? sortButtonAppearPosition.y : HIDDEN_Y);
    slide = AnchoredMoveTo(sortButtonTrans, target, SLIDE_TIME).OnComplete(std::move(onComplete));
}

}
