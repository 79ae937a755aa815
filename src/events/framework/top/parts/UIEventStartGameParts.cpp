/*
 * Runs the start of a stage from the button on an event's top. A tap only asks the scene, by way
 * of GameStart. The start itself is played on another notification, GameStartAnimationFuncName:
 * PlayStart throws the ticket, runs the actions that BindGameStartEvent has gathered and reports
 * Done once the ticket has arrived. SetUp has to come first, since it finds the button and
 * registers the listeners.
 */
#include "events/framework/top/parts/UIEventStartGameParts.h"
#include "core/log/Debug.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "engine/ui/Canvas.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "ui/effect/UIFooterButton.h"

namespace Orbwell {

Routine UIEventStartGameParts::SetUp(Ref<RectTransform> partsRoot, Shared<Net::EventTopResponse>,
                                     Ref<EventTopDataBase>) {
    if (partsRoot) startGameButton = partsRoot->Object().FindComponent<UIFooterButton>(Inactive::Include);
    if (startGameButton) startGameButton->PlayCreateEffect();
    UiEventNotificationCenter::I().AddEventListener(BindGameStartEventName,
                                                    {this, &UIEventStartGameParts::BindGameStartEvent});
    buttonCanvas = Object().GetComponent<Canvas>();
    if (buttonCanvas) ListenForHighlight();
    return {};
}

void UIEventStartGameParts::ListenForHighlight() {
    // Read once at set-up, so that several lifts in a row still go back to the order from before
    // the first.
    originSortOrder = buttonCanvas->sortingOrder;
    const auto lift = [this](const UiEventNotification& notification) {
        if (!notification.args.empty()) buttonCanvas->sortingOrder = notification.args.front().As<int>();
    };
    const auto putBack = [this](const UiEventNotification&) { buttonCanvas->sortingOrder = originSortOrder; };
    UiEventNotificationCenter::I().AddEventListener(HighLightGameStartEventName, {this, lift});
    UiEventNotificationCenter::I().AddEventListener(DishighLightGameStartEventName, {this, putBack});
}

void UIEventStartGameParts::BindGameStartEvent(const UiEventNotification& notification) {
    for (const Action<>& action : notification.actionArray) gameStartEvent.push_back(action);
}

void UIEventStartGameParts::Invoke(const UiEventNotification& notification) {
    if (notification.functionName == OnClickFuncName) OnClick(notification);
    else if (notification.functionName == GameStartAnimationFuncName) StartRoutine(PlayStart(notification));
    else
        Debug::LogError("[UiParts - StartGameParts] Can't find the function. FunctionName -> {0}",
                        notification.functionName);
}

void UIEventStartGameParts::OnClick(const UiEventNotification& notification) {
    PlaySE(SE_ID::TAP_FOOTER_MENU);
    GameStart(notification);
}

void UIEventStartGameParts::GameStart(const UiEventNotification&) {
    SceneManager::I()->Dispatch(SceneType::EventTop, "OnSelectStart");
}

void UIEventStartGameParts::OnGameStart() {
    // Walks a copy, since an action may bind another one, and a push_back during the loop could
    // invalidate its iterators. The list isn't cleared, so its actions run again at the next
    // start.
    for (const Action<>& action : std::vector(gameStartEvent)) action();
    if (startGameButton) startGameButton->PlayCreateEffect();
}

// Takes the notification by value, since the routine goes on after Invoke, which only has a
// reference to it, has returned.
Routine UIEventStartGameParts::PlayStart(UiEventNotification notification) {
    Ask<> arrived = ThrowTicket(startGameButton);
    OnGameStart();
    co_await arrived;
    notification.Done();
}

Ask<> ThrowTicket(Ref<UIFooterButton> startButton, std::optional<float> turn) {
    if (startButton) startButton->PlayBreakEffect(false);
    return Ask<>([&](Reply<std::monostate> arrived) {
        const auto hub = OutGameUI::I();
        // Answers at once without a hub, or PlayStart would wait for a ticket that isn't thrown.
        if (!hub) return arrived();
        const Ref<UIGlobalHeader> header = hub->Header();
        if (startButton) header->SetOerridePlayEffectPos(startButton->Object().Transform().WorldPosition());
        // Captures by value, since it runs after the function has returned. The answer is given
        // even if the header is gone by then.
        const auto onCompleted = [header, arrived] {
            if (header) header->UnsetOverridePlayEffectPos();
            arrived();
        };
        SceneManager::I()->StartRoutine(header->PlayUseTicketAnimation(onCompleted, true, turn));
    });
}

}
