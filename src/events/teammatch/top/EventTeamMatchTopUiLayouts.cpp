/*
 * Lets the layouts of a match do what their state needs on opening and when the player backs out.
 * The entry layout sees to the footer, Normal and End begin with the rewards, and the ways back go
 * through GoBackToMap.
 */
#include "events/teammatch/top/EventTeamMatchTopUiLayouts.h"
#include "core/sound/PlaySE.h"
#include "core/ui/CommonUIManager.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/teammatch/challenges/TeamMatchChallengeParts.h"
#include "events/teammatch/rewards/TeamMatchRewards.h"
#include "events/teammatch/top/EventTeamMatchUtility.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"

namespace Orbwell {

using EventTeamMatchUtility::GoBackToMap;

void EventTeamMatchTopUiLayoutBase::EscapeClose() {
    const auto top = EventTopManagerBase::I();
    if (!top || !top->CanEscape()) return;
    PlaySE(SE_ID::TAP_CLOSE);
    GoBackToMap();
}

static Routine ShowRewards() {
    // Held until the rewards have been shown, as the guard lives as long as the routine.
    const Guard locks = CommonUIManager::I()->HoldAllLocks();
    co_await ShowTeamMatchRewards();
}

// ---- Before the player has joined a team. He may still change his partner, whose key is in the footer

Routine EventTeamMatchTopUiLayoutCommon_Entry::OnSetUp() {
    // Whoever dispatches this key hides the layout without having to know it.
    UiEventNotificationCenter::I().AddEventListener(TeamMatchEntryUIHideKey,
                                                    {this, [this](const UiEventNotification&) { Hide(); }});
    return {};
}

Routine EventTeamMatchTopUiLayoutCommon_Entry::PlayOpenDirection() {
    const auto hub = OutGameUI::I();
    if (hub && !hub->Footer()->IsShow()) hub->Footer()->ShowImmediate();
    return {};
}

// ---- Afterwards

Routine EventTeamMatchTopUiLayoutCommon_Normal::PlayOpenDirection() { return ShowRewards(); }

void EventTeamMatchTopUiLayoutCommon_Normal::OnUpdateCharacter() {
    if (const auto challenge = Find<UIEventTeamMatchChallengeInformationParts>()) challenge->OnUpdateChara();
}

Routine EventTeamMatchTopUiLayoutCommon_End::PlayOpenDirection() {
    co_await ShowRewards();
    const auto records = Notify(EventTopUiPartsBase::OnClickFuncName, {&GoBackToMap});
    // The way back travels with the notification, for the part to call. If nobody takes EndRecord,
    // nothing on the screen would lead out, so the player goes straight to the map.
    if (!UiEventNotificationCenter::I().Dispatch("EndRecord", records)) GoBackToMap();
}

}
