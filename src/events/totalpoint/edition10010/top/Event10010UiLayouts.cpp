/*
 * Holds the behaviour of two screens: one passes a change of character on to the special mission's
 * part, and the other keeps its panel hidden until the UI has opened.
 */
#include "events/totalpoint/edition10010/top/Event10010UiLayouts.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventTopUiManagerBase.h"
#include "events/totalpoint/parts/TotalPointParts.h"

namespace Orbwell {

void Event10010UiLayout_Performance::OnUpdateCharacter() {
    UiEventNotificationCenter::I().Dispatch("SpecialMission",
                                            Notify(UIEventTotalPointSpecialMissionParts::UpdateMyCharaFuncName));
}

Routine Event10010UiLayout_ParadePrepare::OnSetUp() {
    fadeCanvasGroup->Object().SetActive(false);
    fadeCanvasGroup->alpha = 0;
    // Started on its own rather than awaited, so that setting up ends without waiting for the
    // fade.
    StartRoutine(FadeInPanel());
    return {};
}

Routine Event10010UiLayout_ParadePrepare::FadeInPanel() {
    co_await Until([] { return EventTopManagerBase::I()->EventTopUiManager()->IsOpened(); });
    co_await Seconds(fadeInParadePanelWaitTime);
    fadeCanvasGroup->Object().SetActive(true);
    co_await TweenField(*fadeCanvasGroup, fadeCanvasGroup->alpha, 1, fadeInParadePanelTime);
}

}
