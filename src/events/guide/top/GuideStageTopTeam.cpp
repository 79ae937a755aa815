/*
 * Sets up the key to the team of a guide event, lets the player change its members, and keeps the
 * scenery up to date with it. SetupTeam decides whether the key is shown, and the rest of the
 * screen goes by that. The key moves between its own place and the preparation of a stage, with
 * its members shown only there. Choosing members runs on the hub, while updates of the team reach
 * this screen through an entry that has to be removed again.
 */
#include "core/sound/PlaySE.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserTeamData.h"
#include "events/framework/top/parts/UIEventPommParts.h"
#include "events/guide/choice/ChangeDifficultyPullDownMenu.h"
#include "events/guide/stage/EventBgModel.h"
#include "events/guide/top/GuideStageTop.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/team/UserEventTeam.h"
#include "outgame/chara/team/TeamStateSign.h"
#include "outgame/chara/team/UITeamCharaListDialog.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/map/MapManager.h"
#include "ui/team/TeamUIData.h"

// The team that plays a guide event in turns. Its key goes along from the stage top to the preparation of a stage.
namespace Orbwell {

Routine GuideStageTop::SetupTeam() {
    const auto team = Data<UserTeamData>().Get(std::uint32_t(initEventId));
    // Set before the early return, so the key is also hidden where there is no team.
    teamButton->Object().SetActive(team && !top->Event->IsExpire());
    if (!team) co_return;
    if (const auto sign = TeamStateSign::I()) sign->EnableLockedLogo(false);
    // The event's own look goes before one the team already has; an asset is loaded only if there
    // is neither. The key below needs the result.
    if (look && look->teamUiData) team->own.TeamUIData = look->teamUiData;
    else if (!team->own.TeamUIData) co_await TeamUIData::LoadTeamUIAsset(team);
    Data<UserTeamData>().UpdateTeam(team);  // it is the one of which all screens speak now
    teamButton->SetupTeamButton(team->own.TeamUIData, team->GetKey());
    StartAutoUpdateTeamData();
}

void GuideStageTop::SetTeamButtonRoot(Ref<Transform> root) {
    // Without a place to go, or without an active key, all stays as it is.
    if (!root || !teamButton->Object().IsActive()) return;
    teamButton->SetMembersEnable(true);
    teamButton->Object().SetParent(root->Object(), Keep::LocalValues);
}

void GuideStageTop::SetTeamButtonDefaultRoot() {
    teamButton->SetMembersEnable(false);
    teamButton->Object().SetParent(*teamButtonRoot, Keep::LocalValues);
}

// ---- Choosing its members

// Whoever looks through the window and leaves all as it is comes back to the list.
static Routine ChangeTeam(Ref<OutGameUI> hub, std::uint32_t eventId) {
    const auto list = (co_await hub->OutgameDialog()->Brought<UITeamCharaListDialog>("teams")).value;
    // Closing the list without a choice leaves the place at -1 and ends the loop. Choosing index 2
    // opens the change of that member; if nothing was changed, isOver becomes false and the list
    // is shown again.
    for (bool isOver = !list; !isOver;) {
        // Fetched anew in each round, so the list shows the team as it is now.
        const auto team = Data<UserTeamData>().Get(eventId);
        if (!team) co_return;
        const TeamUIData& words = TeamUIData::Present();
        // Shared with the callback, which the list may still hold after this round is over.
        const auto place = std::make_shared<int>(-1);
        list->SetHeaderText(words.MemberListDialogTitle);
        list->Setup(team->Members, words.MemberFormat, [place, list](int index) {
            if (!list->IsOpened()) return;
            PlaySE(SE_ID::APPEAR_MENU_WINDOW);
            *place = index;
            // The place is written before this, because the closing lets the routine go on and
            // read it.
            list->CloseSilently();
        });
        co_await Ask<>([&](auto closed) { hub->OutgameDialog()->OpenDimmed(*list, closed); });
        isOver = true;
        if (*place >= 0)
            co_await ChangeTeamMember(hub, eventId, *place, [&isOver](bool hasChanged) { isOver = hasChanged; });
    }
}

// The windows outlive this screen.
void GuideStageTop::OnClickTeamButton() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    if (changeDifficultyMenu) changeDifficultyMenu->UnableUnlockDirections();
    const auto hub = OutGameUI::I();
    // Started on the hub with only the hub and the event id, so it needs nothing of this screen
    // once it is running.
    if (!choosing.IsRunning()) choosing = hub->StartRoutine(ChangeTeam(hub, std::uint32_t(initEventId)));
}

// ---- Another team stands behind the preparation, too

void GuideStageTop::StartAutoUpdateTeamData() {
    // Removing first keeps a second start from leaving two entries.
    StopAutoUpdateTeamData();
    OutGameUI::I()->onUpdateTeamPomm.Add(this, &GuideStageTop::UpdateTeamData);
}

void GuideStageTop::StopAutoUpdateTeamData() {
    // The hub may already be gone when the screen is destroyed.
    if (const auto hub = OutGameUI::I()) hub->onUpdateTeamPomm.Remove(this, &GuideStageTop::UpdateTeamData);
}

void GuideStageTop::UpdateTeamData() {
    // Scenery of another kind is left alone.
    if (const auto scenery = Ref<EventBgModel>::From(mapManager->EventBgModel())) scenery->ReloadPomm();
}

}
