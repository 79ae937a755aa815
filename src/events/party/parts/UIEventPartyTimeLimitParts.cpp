/*
 * Shows a waiting sign or a countdown by the state of the lobby and sends the player to the stage
 * at zero. OnChangeLobbyInfo starts the count when enough users are there and stops it when they
 * no longer are. The count runs unseen until the mission has been told, which ShowTimeCountDown
 * marks in isMissionKnown. At zero CountDown hides the part, stops the lobby's actions and calls
 * GoToStage.
 */
#include "events/party/parts/UIEventPartyTimeLimitParts.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "events/party/directions/EventPartyDirectionStateController.h"
#include "events/party/directions/EventPartyTopModelDirectionCommon_Normal.h"
#include "events/party/invite/UIEventPartySetMyPommParts.h"
#include "events/party/top/EventPartyTopManager.h"

namespace Orbwell {

constexpr double timerUpdateInterval = 0.5;
constexpr double CLOCKS_DIFFER = 3;

Routine UIEventPartyTimeLimitParts::SetUp(Ref<RectTransform> root, Shared<Net::EventTopResponse> response,
                                          Ref<EventTopDataBase> resource) {
    UiEventNotificationCenter::I().AddEventListener(ShowTimeCountDownKey,
                                                    {this, &UIEventPartyTimeLimitParts::ShowTimeCountDown});
    mainRoot->Object().SetActive(false);
    co_await UIEventPartyPartsBase::SetUp(root, response, resource);
}

// A lobby that fills again has shown its mission before, so the count is seen at once.
void UIEventPartyTimeLimitParts::OnChangeLobbyInfo(Lobby lobby) {
    const auto controller = EventPartyTopLobbyController::I();
    if (controller->IsEnoughUser()) {
        // Each answer repeats the lobby; a running count goes on rather than starting over.
        if (countDown.IsRunning()) return;
        if (isMissionKnown) SetPartsMode(TimeLimitModeEnum::CountDownMode), Show();
        else Hide();
        controller->RestartRoutine(countDown, CountDown(lobby));
        return;
    }
    countDown.Stop();
    if (!lobby) isMissionKnown = false;
    if (!lobby || (lobby->IsFriendMatchLobby() && lobby->IsSelfOwner())) return Hide();
    SetPartsMode(TimeLimitModeEnum::WaitingMode);
    Show();
}

void UIEventPartyTimeLimitParts::ShowTimeCountDown(const UiEventNotification&) {
    isMissionKnown = true;
    // If the mission is told before the count runs, the flag alone is enough: OnChangeLobbyInfo
    // shows the count when it starts.
    if (!countDown.IsRunning()) return;
    SetPartsMode(TimeLimitModeEnum::CountDownMode);
    Show();
}

// ---- Showing it

void UIEventPartyTimeLimitParts::SetPartsMode(TimeLimitModeEnum mode) {
    for (std::size_t i = 0; i < modeRoot.size(); ++i) modeRoot[i]->SetActive(int(i) == int(mode));
}

void UIEventPartyTimeLimitParts::Show() {
    if (!mainRoot->Object().IsActive()) mainRoot->alpha = 0;
    mainRoot->Object().SetActive(true);
    // Kills a fade-out in progress, which would otherwise switch the root off at its end. The new
    // fade goes on from the present alpha.
    fade.Kill();
    fade = TweenField(*mainRoot, mainRoot->alpha, 1, fadeDuration);
}

void UIEventPartyTimeLimitParts::Hide() {
    if (!mainRoot->Object().IsActive()) return;
    fade.Kill();
    fade = TweenField(*mainRoot, mainRoot->alpha, 0, fadeDuration).OnComplete({this, [this] {
                                                                                   mainRoot->Object().SetActive(false);
                                                                               }});
}

// ---- The count. It runs on the lobby, as this part may be asleep

Routine UIEventPartyTimeLimitParts::CountDown(Lobby lobby) {
    const auto left = [at = lobby->GameStartAt] {
        return GlobalDataManager::I()->Time.GetRemainingTime(at).TotalSeconds();
    };
    const auto show = [this](double seconds) {
        timeLimitText->text = MessageManager::I()->GetSubMessage("70000_PARTY_TIME_LIMIT", int(std::floor(seconds)));
    };
    double rest = left();
    // A start further off than the wait time plus 3 seconds is put down to clocks that differ.
    // With a wait of 10, 12 seconds left stay 12, but 60 become 10.
    if (rest > lobby->GameStartWaitTime + CLOCKS_DIFFER) rest = lobby->GameStartWaitTime;
    while (rest > 0) {
        show(rest);
        co_await Seconds(timerUpdateInterval);
        // Steps down by at least half a second and jumps ahead if the clock says less is left, so
        // rest never grows. From 10 with 7 left it goes to 7, with 60 left to 9.5.
        rest = std::min(rest - timerUpdateInterval, left());
    }
    show(0);
    Hide();
    EventPartyTopLobbyController::I()->StopLobbyActionApi();
    GoToStage();
}

// Not before the player has no dialog open any more.
void UIEventPartyTimeLimitParts::GoToStage() {
    const auto top = EventPartyTopManager::I();
    const auto scene =
        Ref<EventPartyTopModelDirectionCommon_Normal>::From(top->EventTopModelManager()->CurrentDirection());
    if (!scene) return top->StartStage();
    const Action<> start = {scene.Get(), [scene] {
                                scene->DirectionStateController()->ChangeCurrentDirectionState(
                                    EventPartyDirectionStateController::DirectionState::PartyGameStart);
                            }};
    // start is passed on as an action of the notification; if Dispatch returns false it runs here
    // at once.
    if (!UiEventNotificationCenter::I().Dispatch(UIEventPartySetMyPommParts::DisableKey,
                                                 {.sender = top->EventTopUiManager(), .actionArray = {start}}))
        start();
}

}
