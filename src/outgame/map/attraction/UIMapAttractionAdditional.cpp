/*
 * Keeps a strip of banners of which one is in view, slides to a neighbour by arrow or by timer,
 * and follows the seen banner's link on a click. GenerateBanner fills the list and currentIndex
 * points into it; changes to either end in Refresh, which sets the button and arrows to match. Two
 * timed things run side by side: the roll routine, which resetRepeat replaces, and the slide
 * tween, which blocks further moves until it is over. Fading the strip in and out is separate and
 * works on the canvas group's alpha alone.
 */
#include "outgame/map/attraction/UIMapAttractionAdditional.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/PlaySE.h"
#include "core/time/Time.h"
#include "core/util/Collections.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/TimeManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/control/Selectable.h"
#include "model/map/Map.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/attraction/UIMapBannerIcon.h"
#include "outgame/web/UrlUtil.h"
#include "ui/marker/ButtonMarker.h"

namespace Orbwell {

constexpr Vec3 NEXT_BANNER{347, 0, 0};  // from the one that is seen

// In seconds
constexpr float SLIDE = 0.2f;
constexpr float ROLL = 3;
constexpr float UNTIL_JUMP_BACK = 2;  // from the roll that finds no next banner
constexpr float ROLL_AFTER_LAST = 4;
constexpr double UNTIL_CLICKABLE = 0.25;  // a finger on its way means the one before

void UIMapAttractionAdditional::OnWake() {
    bannerRoot->position.y += Utility::SafeArea().bottom;
    // The strip starts invisible, in step with isShown, and is seen once ShowBanner has run.
    bannerCanvasGroup->alpha = 0;
    Refresh();
}

// resetRepeat starts no roll while the object is inactive, so banners made in that time get theirs
// here.
void UIMapAttractionAdditional::OnEnable() { resetRepeat(ROLL); }

// ---- The banners

Routine UIMapAttractionAdditional::GenerateBanner() {
    const auto listed = Data().MapBanners();
    // An empty list leaves the banners of an earlier call in place.
    if (listed.empty()) co_return;
    DestroyBanners();

    for (std::size_t i = 0; i < listed.size(); ++i) {
        if (listed[i].IsExpire()) continue;
        // The loads run one after another, so the banners keep the server's order. One that fails
        // is logged and left out, and the rest still load.
        const auto loaded = co_await Ask<Ref<GameObject>>([&](Reply<Ref<GameObject>> reply) {
            AssetBundleLoader::I()->Load<GameObject>(listed[i].AssetName, reply, [reply](const ErrorInfo& error) {
                LogError(Format("AssetBundle Loader Error Type:{0}, Message:{1}", error.type, error.message));
                reply.Fail();
            });
        });
        if (loaded.value && loaded.value->GetComponent<UIMapBannerIcon>()) AddBanner(*loaded.value, listed.Share(i));
    }
    if (bannerButtonMarker) bannerButtonMarker->ResetGraphics();
    // AddBanner leaves its icons inactive; this brings up the first of them.
    resetPosition();
    resetRepeat(ROLL);
}

void UIMapAttractionAdditional::AddBanner(GameObject& pattern, Shared<Net::MapBanner> banner) {
    const auto icon = Utility::InstantiateGetComponent<UIMapBannerIcon>(pattern, bannerParent->Object());
    icon->Set(banner, bannerExpireTextFontAsset);
    banners.push_back(icon);
    if (banner->ExpireAt)
        GlobalDataManager::I()->Time.SetExpireAction(icon->Object(), *banner->ExpireAt,
                                                     {this, [this, icon] { OnExpiredAtBannerIcon(icon); }});
}

void UIMapAttractionAdditional::DestroyBanners() {
    Utility::DestroySceneObjects(banners);
    banners.clear();
    // Comes after the clear: with no banner to find, Refresh hides the button and both arrows.
    resetPosition();
}

Ref<UIMapBannerIcon> UIMapAttractionAdditional::CurrentBanner() const {
    return HasIndex(banners, currentIndex) ? banners[currentIndex] : nullptr;
}

// The last one fades away with the strip.
void UIMapAttractionAdditional::OnExpiredAtBannerIcon(Ref<UIMapBannerIcon> banner) {
    // The seen banner is noted before the erase shifts the indexes. With A, B, C and C seen at 2,
    // the end of A leaves B, C, and C is found again at 1. If the seen one itself has ended, the
    // search fails and the strip starts over from the first.
    const Ref<UIMapBannerIcon> shown = CurrentBanner();
    std::erase(banners, banner);
    const Action<> destroy = [banner] { Utility::DestroySceneObject(banner); };
    if (banners.empty() && isShown) HideBanner(destroy);
    else destroy();

    currentIndex = FindIndex(banners, [&](const Ref<UIMapBannerIcon>& each) { return each == shown; });
    if (currentIndex >= 0) return Refresh();
    resetPosition();
    resetRepeat(ROLL);
}

// ---- The strip

void UIMapAttractionAdditional::ShowBanner(float duration, Action<> onComplete) {
    if (std::exchange(isShown, true)) return;
    bannerTween.Kill(true);
    bannerTween = TweenField(*bannerCanvasGroup, bannerCanvasGroup->alpha, 1, duration).OnComplete(onComplete);
}

void UIMapAttractionAdditional::HideBanner(Action<> onComplete) {
    isShown = false;
    bannerTween.Kill();
    bannerTween =
        TweenField(*bannerCanvasGroup, bannerCanvasGroup->alpha, 0, BannerHideDuration).OnComplete(onComplete);
}

void UIMapAttractionAdditional::SetBannerButtonEnabled(bool enabled) {
    isButtonEnabled = enabled;
    Refresh();
}

void UIMapAttractionAdditional::OnClickBanner() {
    const auto banner = CurrentBanner();
    // A banner seen since 10.0 s takes clicks from 10.25 s on, a little after its slide of 0.2 s
    // has ended.
    if (!banner || banner->CachedBanner().IsExpire() || Time::Now() < seenSince + UNTIL_CLICKABLE) return;
    if (OutGameUI::I()->CurrentPanelType() != OutGameUI::Panel::None) return;
    if (UrlUtil::DoUrlAction(banner->CachedBanner().Action)) PlaySE(SE_ID::APPEAR_MENU_WINDOW);
}

// ---- Rolling

void UIMapAttractionAdditional::resetRepeat(float delay) {
    // The old roll has to stop first, or two of them would move the strip.
    roll.Stop();
    if (banners.size() > 1 && Object().IsActiveInHierarchy()) roll = StartRoutine(bannerRoll(delay));
}

Routine UIMapAttractionAdditional::bannerRoll(float delay) {
    while (banners.size() > 1) {
        // The exchange uses the given delay once and makes ROLL the next wait. Three banners move
        // at 3 and 6 s, find no next one at 9, jump back at 11 and roll again at 13, so the first
        // is seen for 2 s after its return.
        co_await Seconds(std::exchange(delay, ROLL));
        if (HasIndex(banners, currentIndex + 1)) {
            moveBanner(1);
        } else {
            CallWaitForSeconds(*this, UNTIL_JUMP_BACK, [this] { resetPosition(); });
            delay = ROLL_AFTER_LAST;
        }
    }
}

void UIMapAttractionAdditional::OnClickArrow(int step) {
    // A click during a slide is dropped before it can restart the timer.
    if (slide.IsActive()) return;
    resetRepeat(ROLL);
    moveBanner(step);
}

void UIMapAttractionAdditional::moveBanner(int step) {
    if (slide.IsActive() || !HasIndex(banners, currentIndex + step)) return;
    // For step 1 the next banner starts at x 347 and slides to 0 while the seen one leaves for
    // -347; step -1 mirrors this. The seen one must be sent off before currentIndex changes, since
    // CurrentBanner reads it.
    const Vec3 side = float(step) * NEXT_BANNER;
    LocalMoveTo(CurrentBanner()->Object().Transform(), -side, SLIDE);

    currentIndex += step;
    CurrentBanner()->Show(side);
    slide = LocalMoveTo(CurrentBanner()->Object().Transform(), Vec3(0), SLIDE);
    Refresh();
}

void UIMapAttractionAdditional::resetPosition() {
    // This also puts away the banners that earlier moves have left beside the middle, still
    // active.
    Utility::SetActiveAllSceneObject(banners, false);
    currentIndex = 0;
    if (const auto first = CurrentBanner()) first->Show(Vec3(0));
    Refresh();
}

// One button lies over the strip, and darkens whichever banner is seen.
void UIMapAttractionAdditional::Refresh() {
    const auto banner = CurrentBanner();
    // The time restarts just when another banner comes into view, so a Refresh for the arrows or
    // the button doesn't hold up clicks.
    if (std::exchange(seen, banner) != banner) seenSince = Time::Now();
    bannerButton->Object().SetActive(bool(banner));
    bannerButton->Object().GetComponent<Graphic>()->isTouchTarget = isButtonEnabled;
    bannerButton->targetGraphic = banner ? banner->BannerImage() : nullptr;
    leftArrow->SetActive(HasIndex(banners, currentIndex + 1));
    rightArrow->SetActive(HasIndex(banners, currentIndex - 1));
}

}
