#pragma once
#include "core/Game.h"

namespace Engine {
class Button;
class Label;
}

namespace Orbwell {

namespace Net {
enum class GameEventType : int;
struct MiniBanner;
}

class ButtonMarker;
class ButtonReaction;
class LoadingImage;
class UIEventMiniBannerButton;
class UIMiniBannerAdditional;
class UIMiniBannerButtonBase;

// Two small banners over the scenes of the out-game, which the server fills. Each scene has its own place for them.
class UIMiniBanner : public Behaviour {
public:
    MEMBER_ENUM(MiniBannerButtonPosition, int, Right, Left)
    MEMBER_ENUM(UIMiniBannerState, int, MapSceneState, StreetSceneState, DecoViewerSceneState, HideState)

    UIMiniBanner();
    ~UIMiniBanner() override;

    void SetUIMiniBannerState(UIMiniBannerState state);

    // None empties the slot.
    void SetBannerData(MiniBannerButtonPosition position, Shared<Net::MiniBanner> banner);
    void SetTouchEnable(bool enable);
    void HideBadgeOfPortal(int portalId);  // which has opened. The next map tells what has come since

    // ---- Of the events that they lead to

    bool NeedShowEventGateEffect() const;  // one is new, and the park's gate should tell so
    Ref<GameObject> GetEventButton(Net::GameEventType type) const;
    Ref<GameObject> GetEventButton(int eventId) const;

    // ---- Only other editions call these

    UIMiniBannerState GetUIMiniBannerState() const { return currentState; }

private:
    struct UIMiniBannerObject {
        Ref<GameObject> buttonRoot;
        Ref<LoadingImage> buttonImage;
        Ref<ButtonReaction> buttonReaction;
        Ref<ButtonMarker> buttonMarker;
        Ref<GameObject> buttonBackEffectRoot, buttonFrontEffectRoot, infoRoot, badgeRoot;
        Ref<Label> badgeText;
        Ref<UIMiniBannerAdditional> miniBannerInfo;
        FIELDS(buttonRoot, buttonImage, buttonReaction, buttonMarker, buttonBackEffectRoot, buttonFrontEffectRoot,
               infoRoot, badgeRoot, badgeText, miniBannerInfo)

        Shared<Net::MiniBanner> banner;  // what it shows or waits for
        Shared<UIMiniBannerButtonBase> button;
    };
    static constexpr int SLOTS = 2;

    void OnWake() override;
    Routine HideExpired();
    void ShowPicture(int slot);
    void ShowFrontEffect(int slot);
    Shared<UIEventMiniBannerButton> EventButtonOf(int slot) const;
    template<class Condition>
    Ref<GameObject> FindEventButton(Condition condition) const;

    void OnClickRight() { OnClick(int(MiniBannerButtonPosition::Right)); }
    void OnClickLeft() { OnClick(int(MiniBannerButtonPosition::Left)); }
    void OnClick(int position);

    Ref<Transform> buttonBottomRoot, buttonTopRoot, buttonDecoViewerRoot, buttonHideRoot;
    std::array<UIMiniBannerObject, SLOTS> miniBannerObjects;

    UIMiniBannerState currentState = UIMiniBannerState::HideState;
    RoutineHandle update;

    REFLECT(UIMiniBanner, Behaviour, buttonBottomRoot, buttonTopRoot, buttonDecoViewerRoot, buttonHideRoot,
            miniBannerObjects)
    METHODS(OnClickRight, OnClickLeft)
};

}
