#pragma once
#include "events/framework/top/EventTopUiPartsBase.h"

namespace Engine {
class Canvas;
}

namespace Orbwell {

class UIFooterButton;

// The ticket flies to that button, which bursts. It flies on its own, whatever becomes of the top.
Ask<> ThrowTicket(Ref<UIFooterButton> startButton, std::optional<float> turn = {});

// The button that starts a stage. Before that the ticket flies to it, and others may have something to do.
class UIEventStartGameParts : public EventTopUiPartsBase {
public:
    static constexpr const char* GameStartAnimationFuncName = "PlayStartAnimation";
    static constexpr const char* BindGameStartEventName =
        "BindGameStartEvent";  // adds its actions to those at the start

    // Where it has a canvas: over what darkens the rest, and back. The first one has the order.
    static constexpr const char* HighLightGameStartEventName = "HighLightGameStart";
    static constexpr const char* DishighLightGameStartEventName = "DishighLightGameStart";

    Routine SetUp(Ref<RectTransform> partsRoot, Shared<Net::EventTopResponse>, Ref<EventTopDataBase>) override;
    void Invoke(const UiEventNotification& notification) override;

protected:
    void OnClick(const UiEventNotification& notification) override;

    // Asks the scene for the stage. Kinds that have more to say about it do so here.
    virtual void GameStart(const UiEventNotification& notification);
    virtual void OnGameStart();

private:
    void BindGameStartEvent(const UiEventNotification& notification);
    void ListenForHighlight();
    Routine PlayStart(UiEventNotification notification);

    Ref<UIFooterButton> startGameButton;
    Ref<Canvas> buttonCanvas;
    int originSortOrder = 0;
    std::vector<Action<>> gameStartEvent;

    REFLECT(UIEventStartGameParts, EventTopUiPartsBase)
};

}
