/*
 * Builds the way that leads from the result screen back to the map or to an event, and takes it.
 * Leave and OnClickTreasure both end in ChangeSceneToOutGame, which picks the way from the result
 * parameters, marks it as coming from a game and hands it to TakeWayOut. GoBackEventTop skips that
 * choice and those marks and goes straight to the event, or to the plain map where there is none.
 */
#include "core/sound/PlaySE.h"
#include "ingame/scene/WayOut.h"
#include "model/event/GameEvent.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "model/stage/AttractionResult.h"
#include "outgame/map/SceneMapParam.h"
#include "result/UIResultControl.h"
#include "result/dialogs/UICastleGuideDialog.h"
#include "tutorial/TutorialManager.h"

// The ways from the result back to the out-game.
namespace Orbwell {

using Type = Net::InGameType;

static WayOut WayToEventOf(const SceneInGameResultParam& finish) {
    return finish.eventData ? WayToEvent(finish.eventData->Id) : WayToMap();
}

// Tutorials are played on the map. Some events have something to show first when they can't be played any more.
static bool IsTutorialFirst(Type type, const Net::AttractionResult& result) {
    const auto tutorials = TutorialManager::I();
    return tutorials && tutorials->CheckEventTutorial() &&
           (result.CanRetry() || type == Type::DailyRankingEvent || type == Type::BattleEvent ||
            type == Type::FixedTermRankingEvent || type == Type::JigsawEvent);
}

static Shared<SceneMapParam> MapAfter(const SceneInGameResultParam& finish, const Net::InGameData* stage) {
    const auto map = std::make_shared<SceneMapParam>();
    // The finished game's own type is asked here, not the type the caller wants: the treasure
    // button asks for Normal after other kinds of games too, and those have no stage to select.
    if (finish.InGameType == Type::Normal && stage && stage->Normal) {
        map->SelectLocationId = stage->Normal->LocationId;
        map->PrevStageId = stage->Normal->StageId;
    }
    if (finish.Direction) map->Direction = finish.Direction;
    map->gameEventData = finish.eventData;
    if (const auto& attack = finish.Result->ScoreAttackResult; attack && attack->FriendCharaTrainingResult)
        map->scoreAttackSubUIParam = ScoreAttackSubUIParam::FriendCharaTraining;
    return map;
}

static WayOut WayAfter(const SceneInGameResultParam& finish, const Net::InGameData* stage, Type type,
                       bool isToTreasure) {
    // Other types belong to their events, and so does a normal stage in a TotalPoint event. What
    // is left, normal stages and score attack, needs a map with parameters.
    if ((type != Type::Normal && type != Type::ScoreAttack) || finish.CheckEventType(Net::GameEventType::TotalPoint))
        return IsTutorialFirst(type, *finish.Result) ? WayToMap() : WayToEventOf(finish);
    const auto map = MapAfter(finish, stage);
    map->InGameType = type;
    if (isToTreasure) map->Reset();
    return WayToMap(map);
}

void UIResultControl::ChangeSceneToOutGame(Type type, bool isToTreasure) {
    SetOkButtonActive(false, true);
    const bool hasResult = SceneParam && SceneParam->Result;
    // WayAfter and MapAfter read Result without a test, so without one the plain map is taken.
    const WayOut way = hasResult ? WayAfter(*SceneParam, inGameData.get(), type, isToTreasure) : WayToMap();
    way->pommPanelType = isToTreasure ? OutGamePanelType::Treasure : OutGamePanelType::None;
    way->isFromInGame = true;
    way->isClearStage = SceneParam && SceneParam->IsClear;
    TakeWayOut(way);
}

void UIResultControl::Leave() {
    if (!SceneParam || !SceneParam->IsOpenCastleDialog) return ChangeSceneToOutGame(InGameType());
    SetOkButtonActive(false, false);
    Instantiate<UICastleGuideDialog>(Object()).OpenCastleGuideDialog(
        {this, [this](bool isMove) { ChangeSceneToOutGame(isMove ? Type::ScoreAttack : InGameType()); }});
}

void UIResultControl::OnClickTreasure() {
    PlaySE(SE_ID::TAP_FOOTER_MENU);
    // Cleared before the way is chosen, because MapAfter copies eventData into the map and type
    // Normal alone would not keep it out.
    SceneParam->eventData = nullptr;
    ChangeSceneToOutGame(Type::Normal, true);
}

void UIResultControl::GoBackEventTop() {
    SetOkButtonActive(false, false);
    TakeWayOut(WayToEventOf(*SceneParam));
}

}
