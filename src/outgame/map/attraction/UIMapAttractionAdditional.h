#pragma once

#include "outgame/map/attraction/EventGate.h"

namespace Engine {
class Button;
class CanvasGroup;
class Font;
class RectTransform;
}

namespace Orbwell {

namespace Net {
struct MapBanner;
}

class ButtonMarker;
class UIMapBannerIcon;

// What the attraction top offers beside its attractions: a strip of banners, of which one is seen at a time, and the
// gate of the events.
class UIMapAttractionAdditional : public Behaviour {
public:
    static constexpr float BannerShowDuration = 0.5f;
    static constexpr float BannerHideDuration = 0.3f;

    EventGate& Gate() const { return *gate; }
    Routine SetupGateImage() { return gate->SetupGateImage(); }
    void SetCanClick(bool can) { gate->canClick = can; }

    // From the server's list. They roll by themselves, and each goes when its time is over.
    Routine GenerateBanner();
    void DestroyBanners();
    Ref<UIMapBannerIcon> CurrentBanner() const;

    // Showing does nothing, and doesn't complete, unless the strip is hidden.
    void ShowBanner(float duration, Action<> onComplete = {});
    void HideBanner(Action<> onComplete = {});
    void SetBannerButtonEnabled(bool enabled);

    void OnClickBanner();
    void OnLeftArrowCilck() { OnClickArrow(1); }
    void OnRightArrowCilck() { OnClickArrow(-1); }

protected:
    void OnWake() override;
    void OnEnable() override;

private:
    void AddBanner(GameObject& pattern, Shared<Net::MapBanner> banner);
    void OnExpiredAtBannerIcon(Ref<UIMapBannerIcon> banner);

    void resetRepeat(float delay);
    Routine bannerRoll(float delay);
    void OnClickArrow(int step);
    void moveBanner(int step);
    void resetPosition();
    void Refresh();

    Ref<EventGate> gate;
    Ref<CanvasGroup> bannerCanvasGroup;
    Ref<RectTransform> bannerRoot;
    Ref<Transform> bannerParent;
    Ref<Button> bannerButton;
    Ref<ButtonMarker> bannerButtonMarker;
    Ref<GameObject> leftArrow, rightArrow;  // to the next one, and back
    Ref<Font> bannerExpireTextFontAsset;

    std::vector<Ref<UIMapBannerIcon>> banners;
    int currentIndex = 0;
    Ref<UIMapBannerIcon> seen;  // and since when
    double seenSince = 0;
    bool isShown = false;
    bool isButtonEnabled = true;
    Tween bannerTween, slide;
    RoutineHandle roll;

    REFLECT(UIMapAttractionAdditional, Behaviour, gate, bannerCanvasGroup, bannerRoot, bannerParent, bannerButton,
            Optional(bannerButtonMarker), leftArrow, rightArrow, Optional(bannerExpireTextFontAsset))
    METHODS(OnClickBanner, OnLeftArrowCilck, OnRightArrowCilck)
};

}
