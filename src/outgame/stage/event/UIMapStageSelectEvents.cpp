/*
 * Handles the team side of the stage screen: progress, stand-by bonuses and starting the stage
 * over. TeamOn looks up the cached team by the event on the map, and without one progress and
 * bonuses are left out. A bonus update clears the old effects, may ask the server for the team and
 * store it, and then shows the effects from the cache. After a reset, progress, the reset button
 * and the bonuses are brought up to date in turn.
 */
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserTeamData.h"
#include "engine/ui/Label.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/GuideEventTop.h"
#include "model/event/team/EventTeamApi.h"
#include "model/event/team/UserEventTeam.h"
#include "model/stage/Stage.h"
#include "net/NetworkManager.h"
#include "outgame/hub/Features.h"
#include "outgame/map/MapManager.h"
#include "outgame/stage/UIMapStageSelect.h"
#include "outgame/stage/event/EventStagePresentation.h"
#include "outgame/stage/event/TeamBonusEffects.h"
#include "ui/loading/Waiting.h"

// The preparation of a stage that the team of an event plays in turns.
namespace Orbwell {

static Shared<Net::UserEventTeam> TeamOn(Ref<MapManager> map) {
    return map && map->GameEventData() ? Data<UserTeamData>().Get(map->GameEventData()->Id) : nullptr;
}

bool UIMapStageSelect::SetupTeamProgress() {
    const auto team = TeamOn(mapManager);
    if (!team) return false;
    std::vector<std::uint32_t> points;
    for (const Net::EventTeamMember& member : team->Members) points.push_back(member.AcquiredPoint);
    // Makes one entry for each seat: members with 120 and 80 in a team of four give 120, 80, 0, 0.
    // A smaller amount would cut the list short.
    if (team->EventTeam) points.resize(team->EventTeam->MemberAmount);
    if (eventPresentation && stage->ClearMission)
        eventPresentation->SetupProgress(points, *stage->ClearMission, team->CurrentIndex);
    const auto& current = mapManager->EventCurrentStage();
    // Without a current stage of the event, the combo reads 0.
    if (currentCombo) currentCombo->text = Utility::FormatNumber(current ? current->InitCombo : 0);
    return true;
}

void UIMapStageSelect::Excute() {
    if (eventPresentation && !eventPresentation->IsLoading()) eventPresentation->SetupPommMarkPosition();
}

void UIMapStageSelect::OnClickPickUpCharaEvent() {
    PlayOpenSE();
    if (mapManager->GameEventData()) OpenFeature(Feature::EventStandBy, {stage});
}

// ---- Its bonuses. The server knows how much they come to on this stage.

void UIMapStageSelect::UpdateTeamEventBonusEffect(bool withRequest) {
    // Comes before the tests, so that effects of an earlier stage go even when there is nothing
    // new to show, and don't linger during a request.
    DestroyEventPickUpCharaEffect();
    const auto team = TeamOn(mapManager);
    const auto isExpected = [this](const Net::EventTeamMember& member) {
        return stage->isStandbyChara(member.CharaId);
    };
    // The order matters: isExpected reads the stage without a test of its own, so the null test
    // has to come before it.
    if (!team || !stage || !teamBonusEffects || std::none_of(team->Members.begin(), team->Members.end(), isExpected))
        return;
    if (!withRequest) return teamBonusEffects->Show(stage, eventPresentation);

    Net::EventTeamGetApi api;
    api.Param.EventId = int(team->GetKey());
    api.Param.StageId = stage->Id;
    api.HoldWhileSent(&Waiting::Shielded);
    // The answer goes into the cache first, and the second call, now without a request, reads it
    // from there; passing true here would ask without end. The screen may have been closed in the
    // meantime, hence the test. Only success is handled here, so after a failure the effects stay
    // cleared.
    api.onSuccess.Add(this, [this](Net::EventTeamGetResponse& response) {
        Data<UserTeamData>().UpdateTeam(response.UserEventTeam);
        if (IsOpen()) UpdateTeamEventBonusEffect(false);
    });
    Net::NetworkManager::I()->Request(api);
}

void UIMapStageSelect::DestroyEventPickUpCharaEffect() {
    if (teamBonusEffects) teamBonusEffects->Clear();
}

// ---- Beginning anew

void UIMapStageSelect::ShowResetButton() {
    // Offered only with scenery and a current stage; a negative index means there is none. It is
    // called again after a reset, as that may change the index.
    if (stageResetButtonRoot)
        stageResetButtonRoot->SetActive(eventPresentation && mapManager->CurrentEventStageIndex() >= 0);
}

void UIMapStageSelect::OnClickResetButton() {
    PlayOpenSE();
    // The button may still be on show after the current stage is gone, so the index is tested
    // again at the tap.
    if (mapManager->CurrentEventStageIndex() < 0) return;
    const std::string question = MessageManager::I()->GetSubMessage("20000_TEAM_STAGE_RESET_CONFIRM");
    // Runs through the map manager's callback, not at the tap. The bonuses are asked for anew, as
    // the cached team may predate the reset.
    const auto onReset = [this] {
        SetupTeamProgress();
        ShowResetButton();
        UpdateTeamEventBonusEffect(true);
    };
    mapManager->ResetCurrentEventStage("", question, {this, onReset});
}

}
