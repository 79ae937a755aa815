#pragma once
#include "events/party/parts/UIEventPartyPartsBase.h"

namespace Engine {
class CanvasGroup;
class Label;
}

namespace Orbwell {

// Tells that members are still missing, and counts the seconds to the stage as soon as they are all there. It begins
// when the count is over.
class UIEventPartyTimeLimitParts : public UIEventPartyPartsBase {
public:
    static constexpr const char* ShowTimeCountDownKey = "ShowTimeCountDownEvent";
    MEMBER_ENUM(TimeLimitModeEnum, int, CountDownMode, WaitingMode)

    Routine SetUp(Ref<RectTransform> root, Shared<Net::EventTopResponse> response,
                  Ref<EventTopDataBase> resource) override;

private:
    void OnChangeLobbyInfo(Lobby lobby) override;
    void ShowTimeCountDown(const UiEventNotification&);
    void SetPartsMode(TimeLimitModeEnum mode);
    void Show();
    void Hide();
    Routine CountDown(Lobby lobby);
    static void GoToStage();

    Ref<CanvasGroup> mainRoot;
    std::vector<Ref<GameObject>> modeRoot;  // by the mode
    Ref<Label> timeLimitText;
    float fadeDuration = 0.3f;

    RoutineHandle countDown;
    Tween fade;
    bool isMissionKnown = false;

    REFLECT(UIEventPartyTimeLimitParts, UIEventPartyPartsBase, mainRoot, modeRoot, timeLimitText, fadeDuration)
};

}
