/*
 * Keeps the friend as he was when shown, so that a later record from the server can be measured
 * against him. Show has to come first; CollectPoints then plays the parade points and, once they
 * are through, the rise in friendship.
 */
#include "town/quest/QuestFriendPanel.h"
#include "engine/base/Format.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "model/social/Friend.h"
#include "town/street/StreetManager.h"
#include "town/ui/StreetUIManager.h"
#include "town/ui/UI_StreetParadePoint.h"
#include "ui/widget/FriendRows.h"

namespace Orbwell {

constexpr float GAIN_RISE_TIME = 0.5f, GAIN_STAY_TIME = 0.2f;
constexpr Vec2 GAIN_RISE{0, 20};

void QuestFriendPanel::Show(Shared<const Net::Friend> who) {
    shown = std::move(who);
    plate->Object().SetActive(bool(shown));
    friendPointEffectCanvasGroup->alpha = 0;
    if (!shown) return;
    plate->Show(*shown);
    friendPointText->text = std::to_string(shown->FriendPoint);
}

bool QuestFriendPanel::IsCloser(const Shared<Net::Friend>& now) const {
    return shown && now && now->FriendPoint > shown->FriendPoint;
}

Routine QuestFriendPanel::CollectPoints(int paradePoint, Shared<Net::Friend> now) {
    const auto ui = StreetManager::I()->UI();
    if (paradePoint > 0 && ui) co_await ui->ParadePoint()->ShowAtGauge(paradePoint, gaugeOffset, paradePointShowOffset);
    if (!IsCloser(now)) co_return;
    // The sign shows the difference and the other label the new total: from 120 to 135 they read
    // "+15" and "135".
    gainText->text = Format("+{0}", now->FriendPoint - shown->FriendPoint);
    friendPointText->text = std::to_string(now->FriendPoint);
    RectTransform& gain = RectOf(friendPointEffectCanvasGroup->Object());
    const Vec2 place = gain.AnchoredPosition();
    TweenField(*friendPointEffectCanvasGroup, friendPointEffectCanvasGroup->alpha, 1, GAIN_RISE_TIME);
    co_await AnchoredMoveTo(gain, place + GAIN_RISE, GAIN_RISE_TIME);
    co_await Seconds(GAIN_STAY_TIME);
    friendPointEffectCanvasGroup->alpha = 0;
    // Put back where it began, because the next run starts from wherever the sign stands and would
    // otherwise begin 20 higher.
    gain.SetAnchoredPosition(place);
}

}
