/*
 * Shows the label of a banner that has an end time and fades it out when that time comes. Open
 * sets the text once and registers Hide with the TimeManager; without an end time the label stays
 * off, even if there is a message.
 */
#include "outgame/banner/UIMiniBannerAdditional.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "model/banner/MiniBanner.h"

namespace Orbwell {

constexpr float BannerHideDuration = 0.3f;

void UIMiniBannerAdditional::Open(const Net::MiniBanner& banner) {
    // A fade still running from the last banner would switch the label off at its end.
    hideTween.Kill();
    expireAt = banner.ExpireAt;
    Object().SetActive(expireAt.has_value());
    if (!expireAt) return;

    rootCanvasGroup->alpha = 1;
    TimeManager& time = GlobalDataManager::I()->Time;
    text->text = banner.Message.empty() ? "剩余" + time.GetRemainTimeText(*expireAt, false, false) : banner.Message;
    const auto hide = [this, end = *expireAt] {
        if (expireAt == end) Hide();  // and no newer banner
    };
    time.SetExpireAction(Object(), *expireAt, {this, hide});
}

void UIMiniBannerAdditional::Hide() {
    hideTween.Kill();
    hideTween = TweenField(*rootCanvasGroup, rootCanvasGroup->alpha, 0, BannerHideDuration);
    hideTween.OnComplete({this, [this] { Object().SetActive(false); }});
}

}
