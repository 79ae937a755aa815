/*
 * Takes a dialog through its single opening. Visit loads it and then checks in each frame whether
 * the visit is over; OnClose sets isUnloaded, which ends both the visit and the input.
 */
#include "social/friendmessage/FriendMessageDialog.h"

namespace Orbwell {

Routine FriendMessageDialog::Visit() {
    // Load may destroy the dialog, so the loop asks this reference before it calls a member.
    const Ref<FriendMessageDialog> self = this;
    co_await Load();
    while (self && !self->IsVisitOver()) co_await NextFrame();
}

Routine FriendMessageDialog::OpenNow() {
    co_await Ask<>([this](auto opened) { OpenDialog(true, {}, {this, [this] { Object().Destroy(); }}, opened); });
}

bool FriendMessageDialog::TakesInput() const { return IsOpened() && CachedCanvasGroup()->isInteractable; }

Guard FriendMessageDialog::Lock() {
    CachedCanvasGroup()->isInteractable = false;
    // If the dialog closes while locked, releasing the lock must not bring the touches back.
    return Guard({this, [this] { CachedCanvasGroup()->isInteractable = !isUnloaded; }});
}

bool FriendMessageDialog::TakeTap() {
    if (!TakesInput()) return false;
    PlayOpenSE();
    return true;
}

void FriendMessageDialog::OnClickClose() {
    if (!TakesInput()) return;
    PlayCloseSE();
    CloseDialog();
}

void FriendMessageDialog::OnClose() {
    isUnloaded = true;
    CachedCanvasGroup()->isInteractable = false;
}

}
