/*
 * Decides where the player lands after the result and packs that into the parameter of the
 * out-game scene. `Leave` may first ask through a dialog, then `ChangeSceneToOutGame` picks the
 * map or the event's own scene. The treasure button takes the same way with its own panel, while
 * `GoBackEventTop` builds a smaller parameter itself. The buttons are switched off before a scene
 * change is requested.
 */
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "events/SceneEventParam.h"
#include "model/event/GameEvent.h"
#include "model/map/AttractionDirection.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "model/stage/AttractionResult.h"
#include "outgame/map/SceneMapParam.h"
#include "result/UIResultControl.h"
#include "result/dialogs/UICastleGuideDialog.h"
#include "scenes/SceneOutGame.h"
#include "tutorial/TutorialManager.h"

// The ways from the result back to the out-game.
namespace Orbwell {

using Type = Net::InGameType;

static void GoToMap(SceneOutGame::Param& outGame, std::shared_ptr<SceneMapParam> map = {}) {
    outGame.subSceneType = SceneType::Map;
    outGame.subSceneParam = map ? std::move(map) : std::make_shared<SceneMapParam>();
}

// A program without the screens of events has only the map to return to.
static void GoToEvent(SceneOutGame::Param& outGame, const std::shared_ptr<Net::GameEvent>& event) {
    // No event data, or no class for the event scene, both end on the map, so callers needn't
    // check either.
    if (!event || !FindClass("SceneEvent")) return GoToMap(outGame);
    const auto top = std::make_shared<SceneEventParam>();
    top->eventId = event->Id;
    top->parentScene = SceneType::Event;
    outGame.subSceneType = SceneType::Event;
    outGame.subSceneParam = top;
    outGame.isCloseLoadingDialog = false;
}

// Tutorials are played on the map. Some events have something to show first when they can't be played any more.
static bool IsTutorialFirst(Type type, const Net::AttractionResult& result) {
    const auto tutorials = TutorialManager::I();
    // A pending tutorial alone isn't enough. A bingo event without a retry still goes to its event
    // scene, whereas a jigsaw event goes to the map either way.
    return tutorials && tutorials->CheckEventTutorial() &&
           (result.CanRetry() || type == Type::DailyRankingEvent || type == Type::BattleEvent ||
            type == Type::FixedTermRankingEvent || type == Type::JigsawEvent);
}

static std::shared_ptr<SceneMapParam> MapAfter(const SceneInGameResultParam& finish, const Net::InGameData* stage) {
    const auto map = std::make_shared<SceneMapParam>();
    // The place and stage are handed on only for a normal stage that has its data. Otherwise the
    // map gets no selection from here.
    if (finish.InGameType == Type::Normal && stage && stage->Normal) {
        map->SelectLocationId = stage->Normal->LocationId;
        map->PrevStageId = stage->Normal->StageId;
    }
    if (finish.Direction) {
        map->Direction = finish.Direction;
        // The star counts before and after the stage come from the result, so a `Direction` needs
        // a valid `Result`.
        map->Direction->PrevClearStartAmount = finish.Result->PrevClearStarAmount;
        map->Direction->ClearStartAmount = finish.Result->ClearStarAmount;
    }
    map->gameEventData = finish.eventData;
    if (const auto& attack = finish.Result->ScoreAttackResult; attack && attack->FriendCharaTrainingResult)
        map->scoreAttackSubUIParam = ScoreAttackSubUIParam::FriendCharaTraining;
    return map;
}

void UIResultControl::ChangeSceneToOutGame(Type type, bool isToTreasure) {
    SetOkButtonActive(false, true);
    const auto outGame = std::make_shared<SceneOutGame::Param>();
    outGame->pommPanelType = isToTreasure ? OutGameUI::Panel::Treasure : OutGameUI::Panel::None;
    outGame->isFromInGame = true;
    outGame->isClearStage = SceneParam && SceneParam->IsClear;

    // Without a result there is nothing to tell the map, so it gets a fresh parameter. A stage of
    // a total point event takes the event branch even when its type is `Normal`, because the event
    // is checked as well as the type.
    if (!SceneParam || !SceneParam->Result) {
        GoToMap(*outGame);
    } else if ((type != Type::Normal && type != Type::ScoreAttack) ||
               SceneParam->CheckEventType(Net::GameEventType::TotalPoint)) {
        if (IsTutorialFirst(type, *SceneParam->Result)) GoToMap(*outGame);
        else GoToEvent(*outGame, SceneParam->eventData);
    } else {
        const auto map = MapAfter(*SceneParam, inGameData.get());
        // The type passed in, not the one that was played, so that the answer in the castle dialog
        // reaches the map.
        map->InGameType = type;
        // Comes after `MapAfter` has filled the parameter, since the player asked for the
        // treasures and not for the stage's place.
        if (isToTreasure) map->Reset();
        GoToMap(*outGame, map);
    }
    if (const auto scenes = SceneManager::I()) scenes->ChangeScene({SceneType::OutGame, true, outGame});
}

void UIResultControl::Leave() {
    if (!SceneParam || !SceneParam->IsOpenCastleDialog) return ChangeSceneToOutGame(InGameType());
    SetOkButtonActive(false, false);
    // The scene changes only when the dialog replies. A yes goes on as a score attack, a no as the
    // kind of stage that was played.
    Instantiate<UICastleGuideDialog>(Object()).OpenCastleGuideDialog(
        {this, [this](bool isMove) { ChangeSceneToOutGame(isMove ? Type::ScoreAttack : InGameType()); }});
}

void UIResultControl::OnClickTreasure() {
    PlaySE(SE_ID::TAP_FOOTER_MENU);
    // Cleared before the change, so that `MapAfter` hands no event to the map.
    SceneParam->eventData = nullptr;
    ChangeSceneToOutGame(Type::Normal, true);
}

// Skips the tutorial check and sets neither `isFromInGame` nor `isClearStage`. Without event data
// it still ends on the map.
void UIResultControl::GoBackEventTop() {
    SetOkButtonActive(false, false);
    const auto outGame = std::make_shared<SceneOutGame::Param>();
    GoToEvent(*outGame, SceneParam->eventData);
    SceneManager::I()->ChangeScene({SceneType::OutGame, true, outGame});
}

}
