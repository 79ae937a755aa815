/*
 * Takes the player from the play button into a stage. OnClickPlay checks the skill version, then
 * PlayStage checks for a ticket and starts one routine, kept in stageStart, for either an event or
 * a usual attraction. The usual one shows the ticket being used, asks the server, and then enters
 * the stage or takes everything back. ThrowTicket and CancelStart belong together: what the first
 * covers, closes and spends on the screen, the second restores.
 */
#include "core/Constant.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserSupportItemData.h"
#include "data/save/AttractionSaveData.h"
#include "edition/funnel/YbClientDataLog.h"
#include "ingame/stage/InGameParam.h"
#include "model/map/Attraction.h"
#include "model/player/User.h"
#include "model/stage/AttractionPrepare.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/guideevent/GuideEventParts.h"
#include "outgame/map/guideevent/MapGuideEvent.h"
#include "outgame/map/info/MapNews.h"
#include "outgame/stage/SkillVersion.h"
#include "outgame/stage/UIMapStageSelect.h"
#include "platform/share/ShareManager.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

// Hardly seen, but it takes the touches and the back key.
constexpr float COVER_ALPHA = 0.01f;
constexpr float COVER_SECONDS = 0.5f;

constexpr int NO_SHARE_CAMERAS = 3;

// ---- May the player play?

void MapManager::OnClickPlay(int stageId) {
    PlaySE(SE_ID::TAP_FOOTER_MENU);
    YbClientDataLog::Reach(stageId, LevelType::ClickMapStart);
    // PlayStage runs only as the callback of this check, so the version is dealt with before a
    // ticket is looked for.
    CheckSkillVersion({this, [this, stageId] { PlayStage(stageId); }});
}

void MapManager::CheckSkillVersion(Action<> play) { Orbwell::CheckSkillVersion(SE_ID::TAP_FOOTER_MENU, play); }

void MapManager::PlayStage(int stageId) {
    // A second tap while a start is under way is ignored; otherwise two requests could be sent for
    // one stage.
    if (stageStart.IsRunning()) return;
    const auto onChecked = [this, stageId](bool hasTicket) {
        if (hasTicket) {
            MapStageSelect()->PlayCharaStart();
            if (const auto share = ShareManager::Instance()) share->Setup(NO_SHARE_CAMERAS);
            // The handle is kept so that the check at the top can see the start running. Event
            // data on show decides which request is made.
            stageStart =
                StartRoutine(shown->gameEventData ? RequestEventPrepare(stageId) : RequestAttractionStart(stageId));
        } else if (!TutorialManager::I()->IsClearFirstTutorialStep()) {
            news->isReadInfo = news->isReadingInfo = false;
            ShowInfo();
            ChangeState(MapState::STAGE_TOP);
        }
    };
    const Action<int> onMissionBadge(shown->eventStageTopUI.Get(), &EventAttractionStageTop::UpdateMissionBadge);
    // One ticket is asked for. The badge callback goes along only if the event's stage top exists,
    // as it is bound to that object.
    OutGameUI::I()->Header()->CheckTicket(1, {this, onChecked}, {}, true,
                                          shown->eventStageTopUI ? onMissionBadge : nullptr);
}

// ---- On the way

Routine MapManager::RequestAttractionStart(int stageId) {
    const auto all = GlobalDataManager::I();
    // The attraction and location are remembered before the request, so they stay saved even if
    // the server refuses. An unknown location saves nothing.
    if (const auto attraction = GetAttraction(locationId))
        all->AttractionSaveData->SetAttractionIdAndLocationId(attraction->Id, locationId);

    Net::AttractionPrepareApi api;
    api.Param.StageId = stageId;
    api.Param.CharaId = all->User().CharaId;
    // The chosen items are read here, before the animation and the request, and cleared only after
    // a good answer. After a refusal the player still has the same choice.
    api.Param.UseSupportItemIds = Data<UserSupportItemData>().GetSelectItemIdes();

    TongGuaning = true;
    MapStageSelect()->BreakPlayButton();
    // The animation is over before the request is sent, so a refusal has to give the ticket back
    // on the screen.
    co_await ThrowTicket();
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Plain);
    if (!answer) {
        // Lowered only on refusal; on success it is still set when the scene changes.
        TongGuaning = false;
        co_return CancelStart();
    }

    Data<UserSupportItemData>().ResetSelectIds();
    const auto stage = std::make_shared<InGameParam>();
    stage->SetStage(answer.value);
    EnterStage(stage);
}

// The cover stays until the scene changes, or the start is cancelled.
Routine MapManager::ThrowTicket() {
    CommonUIManager::I()->ShowFade(Constant::COLOR_WHITE, COVER_SECONDS, 0, COVER_ALPHA);
    OutGameUI::I()->SetNotificationsOpen(false);
    co_await OutGameUI::I()->Header()->PlayUseTicketAnimation();
}

// The server has refused, and the player has read why.
void MapManager::CancelStart() {
    CommonUIManager::I()->HideFade();
    OutGameUI::I()->SetNotificationsOpen(true);
    OutGameUI::I()->Header()->ReturnTicket();
}

void MapManager::EnterStage(Shared<InGameParam> stage) {
    // Zero removes the blur at once, so no fade is left running while the scene changes.
    HideBlur(0);
    SceneManager::I()->ChangeScene({SceneType::InGame, true, std::move(stage)});
}

}
