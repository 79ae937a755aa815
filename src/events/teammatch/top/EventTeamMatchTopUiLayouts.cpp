#include "events/teammatch/top/EventTeamMatchTopUiLayouts.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/ui/CommonUIManager.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/teammatch/ui/TeamMatchRewards.h"
#include "model/event/EventTop.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"

namespace Orbwell {

static void GoBackToMap() { SceneManager::I()->Dispatch(SceneType::EventTop, "OnClickBackFromTop", SceneType::Map); }

void EventTeamMatchTopUiLayoutBase::EscapeClose() {
    const auto top = EventTopManagerBase::I();
    if (!top || !top->CanEscape()) return;
    PlaySE(SE_ID::TAP_CLOSE);
    GoBackToMap();
}

// ---- Before the player has joined a team. He may still change his partner, whose key is in the footer

Routine EventTeamMatchTopUiLayoutCommon_Entry::OnSetUp() {
    UiEventNotificationCenter::I().AddEventListener(TeamMatchEntryUIHideKey,
                                                    {this, [this](const UiEventNotification&) { Hide(); }});
    return {};
}

Routine EventTeamMatchTopUiLayoutCommon_Entry::PlayOpenDirection() {
    const auto hub = OutGameUI::I();
    if (hub && !hub->Footer()->IsShow()) hub->Footer()->ShowImmediate();
    return {};
}

// ---- What days and the match have brought, once

Routine EventTeamMatchTopUiLayoutCommon_Normal::PlayOpenDirection() {
    const Guard locks = CommonUIManager::I()->HoldAllLocks();
    co_await ShowTeamMatchRewards(EventTopResponse()->TeamMatchEvent);
}

Routine EventTeamMatchTopUiLayoutCommon_End::PlayOpenDirection() {
    {
        const Guard locks = CommonUIManager::I()->HoldAllLocks();
        co_await ShowTeamMatchRewards(EventTopResponse()->TeamMatchEvent);
    }
    UiEventNotificationCenter::I().Dispatch("EndRecord", Notify(EventTopUiPartsBase::OnClickFuncName, {&GoBackToMap}));
}

}
