#include "events/framework/top/parts/UIEventStartGameParts.h"
#include "core/log/Debug.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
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
    return {};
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
    for (const Action<>& action : std::vector(gameStartEvent)) action();
    if (startGameButton) startGameButton->PlayCreateEffect();
}

// The ticket flies on its own, whatever becomes of the top.
Routine UIEventStartGameParts::PlayStart(UiEventNotification notification) {
    if (startGameButton) startGameButton->PlayBreakEffect(false);
    OnGameStart();
    if (const auto hub = OutGameUI::I()) {
        const Ref<UIGlobalHeader> header = hub->Header();
        if (startGameButton) header->SetOerridePlayEffectPos(startGameButton->Object().Transform().WorldPosition());
        co_await Ask<>([&](auto arrived) {
            const auto onCompleted = [header, arrived] {
                if (header) header->UnsetOverridePlayEffectPos();
                arrived({});
            };
            SceneManager::I()->StartRoutine(header->PlayUseTicketAnimation(onCompleted, true));
        });
    }
    if (!notification.actionArray.empty()) notification.actionArray.front()();
}

}
