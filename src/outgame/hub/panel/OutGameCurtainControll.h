#pragma once
#include "engine/flow/Answer.h"
#include "outgame/hub/OutGameUI.h"

namespace Engine {
class Canvas;
class CanvasGroup;
class RectTransform;
}

namespace Orbwell {

// The curtains before the treasure shelf and the draws.
class OutGameCurtainControll : public Behaviour {
public:
    MEMBER_ENUM(CurtainState, int, None, Open, Close)

    void SetTreasureCurtainEnabled(bool enabled) { SetShown(treasure, enabled); }
    void SetGachaCurtainEnabled(bool enabled) { SetShown(gacha, enabled); }

    // The last one that was asked for.
    CurtainState GetCurtainCurrentState(OutGameUI::Panel panelType) const { return curtainStates[int(panelType)]; }

    // Gacha moves its own curtain, every other panel the one of the treasures. A move that another one replaces hears
    // `onKill` in place of `onFinish`.
    void MoveCurtaion(OutGameUI::Panel panelType, bool open, Action<> onFinish, float duration, float delay = 0,
                      bool itemEffectActive = false, Action<> onKill = {});

    // The same to wait for, and whoever is in the panel hears of it. The answer is false where another move has cut
    // this one short, which then says how the curtain is to stay:
    //
    //     if (co_await curtains->Move(Panel::Gacha, false)) ShowResults();
    Ask<> Move(OutGameUI::Panel panelType, bool open, float duration = 0.3f, float delay = 0);

private:
    struct Curtain {
        Ref<Canvas> canvas;
        Ref<CanvasGroup> group;
        Ref<RectTransform> left, right;
        FIELDS(canvas, group, left, right)
    };
    static void SetShown(const Curtain& curtain, bool shown);
    static void Place(const Curtain& curtain, bool open);

    Ref<Canvas> uiCanvas;  // comes back when a curtain closes
    Ref<CanvasGroup> uiGroupCanvas;
    Curtain treasure, gacha;
    std::array<CurtainState, int(OutGameUI::Panel::Max)> curtainStates{};

    REFLECT(OutGameCurtainControll, Behaviour, Optional(uiCanvas), Optional(uiGroupCanvas), treasure, gacha)
};

}
