/*
 * Gets the result screen ready while the curtain still covers it, then starts its first state.
 * OnOpenRequest takes the stage data from the running game scene, sets up the retry option,
 * curtain and caption, loads the player's character and prepares the first state before it enters
 * State::Prepare. It ends only once that state has been left again. Guide events also bring the
 * characters of the team and a stage display of their own.
 */
#include "assets/AssetBundleLoader.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserTeamData.h"
#include "engine/ui/Label.h"
#include "ingame/scene/SceneInGame.h"
#include "ingame/stage/InGameEventParam.h"
#include "model/event/GameEvent.h"
#include "model/event/team/UserEventTeam.h"
#include "model/player/User.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "outgame/map/MapFromAfar.h"
#include "platform/share/ShareManager.h"
#include "result/UIResultControl.h"
#include "result/event/EventResultParts.h"
#include "ui/model/CharaManager.h"

// What the result screen gets ready behind the curtain.
namespace Orbwell {

constexpr int STAGE_NUMBERS = 100;  // the rest of an id is its location

Routine UIResultControl::OnOpenRequest() {
    // The code below reads SceneParam and its Result without a test, so a screen that lacks them
    // heads for the out-game at once.
    if (!SceneParam || !SceneParam->Result) {
        SetState(State::ToOutGame);
        co_return;
    }
    if (const auto host = SceneInGame::Current()) stage = host->ParamAs<InGameParam>();
    if (stage) inGameData = stage->inGameData;
    SetDefaultCreateRetryOptionAction();
    SetCurtainImage();
    ShowCaption();

    co_await LoadCharaData({GlobalDataManager::I()->User().CharaId});
    if (SceneParam->CheckEventType(Net::GameEventType::Guide)) co_await PrepareGuideEvent();
    const auto first = states[std::size_t(DecideNextState())];  // kept: it may put another in its place
    co_await StartRoutine(first->Prepare());                    // whatever goes wrong there, the screen opens
    if (SceneParam->CheckEventType(Net::GameEventType::Guide)) co_await LoadEventStageUI(SceneParam->eventData->Id);

    SetState(State::Prepare);
    co_await Until([this] { return CurrentStep() != State::Prepare; });
}

void UIResultControl::SetCurtainImage() {
    const auto host = SceneInGame::Current();
    if (const auto picture = host ? host->GetCurtainImage() : nullptr)
        CurtaionLeft->sprite = CurtaionRight->sprite = picture;
}

void UIResultControl::ShowCaption() {
    const auto normal = InGameType() == Net::InGameType::Normal && inGameData ? inGameData->Normal : nullptr;
    // A stage id of 1205 gives 1205 % 100 = 5 in the caption.
    attractionNameText->text = normal ? TextOf(Message::STAGE_NUM, normal->StageId % STAGE_NUMBERS) : "";
    // Where there is no normal stage this passes on an empty text, so the caption of an earlier
    // stage does not linger.
    if (const auto share = ShareManager::Instance()) share->ScoreCaptionStr = attractionNameText->text;
}

Routine UIResultControl::LoadCharaData(std::vector<int> charaIds) {
    charaResourceData.clear();
    for (const int id : charaIds) {
        // The figure enters the list before its load is done. The order is that of the ids, but an
        // entry may still be unfilled while this routine waits.
        charaResourceData.push_back(std::make_shared<CharaFigure>());
        co_await CharaFigure::Load(id, CharaManager::PommResultStarAnimatorPathById(id), charaResourceData.back());
    }
}

// ---- Guide events

Routine UIResultControl::PrepareGuideEvent() {
    const auto team = Data<UserTeamData>().Get(std::uint32_t(SceneParam->eventData->Id));
    if (!team) co_return;
    isTeamStageResult = true;
    isTeamStageFinal = team->IsFinalMember() || SceneParam->StageResultType == StageResultType::Clear;
    // Until the team is through, the player's own character, loaded before, stays the only one. A
    // cleared stage counts as final even if members are left.
    if (!isTeamStageFinal) co_return;
    std::vector<int> played;
    // Takes members up to and including the current index: with an index of 2 the sizes 0, 1 and 2
    // pass, so three are loaded. LoadCharaData then drops the player's single figure for these.
    for (const Net::EventTeamMember& member : team->Members)
        if (int(played.size()) <= team->CurrentIndexAddRetry()) played.push_back(int(member.CharaId));
    co_await LoadCharaData(played);
}

Routine UIResultControl::LoadEventStageUI(int eventId) {
    const auto display = EventStageUI();
    if (!display) co_return;
    const InGameEventParam event = stage && stage->eventParam ? *stage->eventParam : InGameEventParam();
    Ref<Asset> data;
    // With no valid id, or when the load yields nothing, data stays null and the display falls
    // back to its default.
    if (eventId > 0) {
        const auto name = MapFromAfar::EventStageSelectDataPath(std::to_string(eventId), event.isExtraStage);
        data = (co_await LoadOptional<Asset>(name)).value;
    }
    const auto team = GetPanelObj(State::TeamStageResult)->FindComponent<ITeamStageResult>();
    if (data)
        display->Setup(eventId, data, event.subClearStarId, team ? team->PartsProgress() : nullptr, event.isExtraStage);
    else display->SetupDefault();
}

}
