/*
 * Speaks with the server about a stage from its preparation to its finish. HostOf sorts a stage by
 * type and event, and both RequestStart and RequestFinish switch on it, so while these stay the
 * same, start and finish go to the same kind of endpoint. Each kind gives its request to Insist,
 * which waits for the answer and lets a handler write it into the shared stage or result and the
 * player's data. The token from the start travels in the stage to Reporting. In the finishes
 * TakeResult comes before TakeVerdict, which builds on what it has set.
 */
#include "ingame/stage/StageRequest.h"
#include "core/scene/SceneManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/Untold.h"
#include "data/cache/UserBuildingData.h"
#include "data/cache/UserCharaData.h"
#include "data/cache/UserSupportItemData.h"
#include "data/cache/UserTreasureData.h"
#include "engine/base/Format.h"
#include "events/party/top/EventPartyUtility.h"
#include "ingame/scene/SceneInGameResult.h"
#include "ingame/stage/InGameEventParam.h"
#include "model/event/EventItemResult.h"
#include "model/event/EventPlay.h"
#include "model/event/GameEvent.h"
#include "model/event/party/PartyEventResult.h"
#include "model/event/party/PartyLobbyInfo.h"
#include "model/event/party/UserPartyEventStatus.h"
#include "model/map/AttractionDirection.h"
#include "model/player/User.h"
#include "model/player/UserUpdateResource.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/ranking/ScoreAttackLotDeckCharas.h"
#include "model/stage/AttractionFailed.h"
#include "model/stage/AttractionFinish.h"
#include "model/stage/AttractionPrepare.h"
#include "model/stage/AttractionResult.h"
#include "model/stage/ContinueItem.h"
#include "model/treasure/ResultTreasure.h"
#include "net/call/WaitForApi.h"
#include "outgame/map/MapFromAfar.h"
#include "platform/share/ShareManager.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

using Stage = Shared<InGameParam>;
using Result = Shared<SceneInGameResultParam>;

static int StageIdOf(const InGameParam& stage) {
    return stage.inGameData->Normal ? stage.inGameData->Normal->StageId : 0;
}

Ask<Shared<InGameParam>> RequestStage(int stageId) {
    return Ask<Shared<InGameParam>>([&](Reply<Shared<InGameParam>> reply) {
        Net::AttractionPrepareApi api;
        api.Param.StageId = stageId;
        api.Param.CharaId = GlobalDataManager::I()->User().CharaId;
        // Holds its own copy of reply, as it runs after this lambda has returned.
        api.onSuccess.Add([reply](Net::AttractionPrepareResponse& response) {
            // The token is not part of this answer; RequestStart brings it.
            const auto param = std::make_shared<InGameParam>();
            param->SetStage(response);
            // NormalFinish sets it back to false.
            MapFromAfar::TongGuaning = true;
            reply(param);
        });
        Net::NetworkManager::I()->Request(api);
    });
}

// ---- Whose stage it is

enum class Host { Map, ScoreAttack, GuideEvent, Event, Nobody };

static Host HostOf(const InGameParam& stage) {
    using Type = Net::InGameType;
    const Type type = stage.inGameData->InGameType;
    // Goes first: a score attack is one whether or not an event comes with it.
    if (type == Type::ScoreAttack) return Host::ScoreAttack;
    // An event counts from id 1. Without one, a Normal stage is the map's and other types have no
    // host. So a stage that gets one of the two event hosts below has an eventParam, which their
    // functions dereference.
    if (!stage.eventParam || stage.eventParam->eventId < 1) return type == Type::Normal ? Host::Map : Host::Nobody;
    if (stage.eventParam->Is(Net::GameEventType::Guide)) return Host::GuideEvent;
    // A range test, so it leans on the order of the enumerators: a new type counts as an event
    // just if it stands between these two.
    return type >= Type::Normal && type <= Type::TeamMatchEvent ? Host::Event : Host::Nobody;
}

// The player has read why. A request that was abandoned is on its way to the title already.
static Routine Leave(Outcome outcome) {
    if (outcome == Outcome::Failed) SceneManager::I()->ChangeScene({SceneType::OutGame, true}, {}, true);
    // Holds the caller for good, so no code after a request runs with its answer missing.
    co_await Until([] { return false; });
}

// The request and the handler are taken by value: the routine outlives the plain functions that
// start it, and with them their locals.
template<class Api, class Use>
static Routine Insist(Api api, Use use) {
    auto answer = co_await WaitForApi(api);
    if (answer) use(answer.value);
    else co_await Leave(answer.outcome);
}

// ---- The start

static Routine StartOnMap(Stage stage) {
    Net::AttractionStartApi api;
    api.Param.StageId = StageIdOf(*stage);
    // The deck must not be empty here: front() needs a first element.
    api.Param.CharaId = stage->deckCharaIds.front();
    api.Param.IsRetry = stage->isRetry;
    return Insist(api, [stage](Net::AttractionStartResponse& response) {
        stage->token = response.Token;
        Data().UserSupportItemData.Save(response.UserSupportItems);
        // The time of this start, to the second, serves as the id that RequestFailureOptions
        // sends.
        Data().proceed_seqId = Format("{0:yyyyMMddHHmmss}", DateTime::Now());
    });
}

static Routine StartScoreAttack(Stage stage) {
    Net::ScoreAttackStartApi api;
    api.Param.CharaIds = stage->deckCharaIds;
    api.Param.IsRetry = stage->isRetry;
    api.Param.FriendUserId = std::max(0, stage->friendUserId);
    return Insist(api, [stage](Net::ScoreAttackStartResponse& response) { stage->token = response.Token; });
}

static Routine StartEvent(Stage stage, bool isGuide) {
    Net::EventStartApi api;
    api.Param.EventId = stage->eventParam->eventId;
    api.Param.CharaId = GlobalDataManager::I()->User().CharaId;
    if (isGuide) {
        api.Param.StageId = StageIdOf(*stage);
        api.Param.IsRetry = stage->isRetry;
    } else {
        api.Param.DailyEventId = stage->eventParam->dailyEventId;
    }
    return Insist(api, [stage, isGuide](Net::EventStartResponse& response) {
        stage->token = response.Token;
        Data().UserSupportItemData.Save(response.UserSupportItems);
        // Into the same eventParam that EventFinish takes its ids from.
        if (!isGuide) stage->eventParam->SetParam(response);
    });
}

// No coroutine itself: it hands the caller the routine of the chosen kind, which holds the stage
// through its handler.
Routine RequestStart(Stage stage) {
    switch (HostOf(*stage)) {
        case Host::Map: return StartOnMap(stage);
        case Host::ScoreAttack: return StartScoreAttack(stage);
        case Host::GuideEvent: return StartEvent(stage, true);
        case Host::Event: return StartEvent(stage, false);
        case Host::Nobody: LogError("Illegal ingame type");
    }
    return {};
}

// ---- The offer to go on

Ask<> RequestFailureOptions(const InGameParam& stage) {
    return Ask<>([&](auto reply) {
        Net::AttractionFailureOptionsApi api;
        api.Param.StageId = StageIdOf(stage);
        // Stays out of the request while it is empty; StartOnMap fills it.
        if (!Data().proceed_seqId.empty()) api.Param.SeqId = Data().proceed_seqId;
        // The offer isn't handed to reply but left in the global data, where it must stand before
        // reply wakes the caller.
        api.onSuccess.Add([reply](Net::AttractionFailureOptionsResponse& offer) {
            Data().options_type = offer.Type;
            Data().options_count = offer.Count;
            Data().options_productId = offer.ProductId;
            Data().options_currentGold = offer.CurrentGold;
            Net::ContinueItem::willGetItems = offer.WillGetItems;
            reply();
        });
        api.HoldWhileSent(&Waiting::Shielded);  // or the stage could be given up meanwhile
        Net::NetworkManager::I()->Request(api);
    });
}

// ---- The finish: what all kinds have in common

template<class Api>
static Api Reporting(const InGameParam& stage, const FinishedPlay& play) {
    Api api;
    // An empty token leaves the field at its default.
    if (!stage.token.empty()) api.Param.Token = stage.token;
    api.Param.Score = play.score;
    api.Param.MaxCombo = play.maxCombo;
    api.Param.PlayLog = play.log;
    // Decided at compile time for each Api: a request type without the field still compiles and
    // just doesn't report it.
    if constexpr (requires { api.Param.MissionValue; }) api.Param.MissionValue = play.missionValue;
    return api;
}

// Saves first and removes after, so a treasure that was won and opened in one go, and is in both
// lists, doesn't stay behind.
static void SetTreasure(const Net::ResultTreasure& treasure) {
    Data().UserTreasure.Save(treasure.GetTreasures);
    for (const Net::OpenTreasure& opened : treasure.OpenTreasures) Data().UserTreasure.Remove(opened.Id);
}

template<class Response>
static void SavePlayer(const Response& response) {
    if (response.User) SaveUser(response.User);
    Data().UserChara.Save(response.UserCharas);
}

// A play that can't be lost counts as cleared, and goes on to be counted up.
template<class Response>
static void TakeResult(const Response& response, SceneInGameResultParam& result) {
    // Just a default for the plays with stars: TakeVerdict overwrites IsClear and their finishers
    // the type, so this must run first.
    result.IsClear = true;
    result.StageResultType = StageResultType::Continue;
    result.CharaExps = response.UserCharaExp;
    result.Result = response.AttractionResult;
    // Both the result and its treasure may be absent; then GetCharas stays as it was.
    if (const auto treasure = result.Result ? result.Result->Treasure : nullptr) {
        SetTreasure(*treasure);
        result.GetCharas = treasure->OpenTreasures;
    }
    if (const auto tutorial = TutorialManager::I()) tutorial->SetTutorialTreasure(response.TutorialTreasure);
}

// What a stage with stars tells besides. What it changes on the map joins what the plays before have, if the player has
// gone on without a look at that.
template<class Response>
static void TakeVerdict(const Response& response, int stageId, SceneInGameResultParam& result) {
    result.IsClear = response.IsClear;
    result.Failed = response.AttractionFailed;
    // The assignment is the init statement and the test after it sees the new value, so a null
    // from the server clears an older Direction and skips the block.
    if (result.Direction = response.AttractionDirection; result.Direction) {
        result.Direction->StageId = stageId;
        // Set by TakeResult, so that has to run before; without it the star counts stay as the
        // server sent them.
        if (result.Result) {
            result.Direction->PrevClearStartAmount = result.Result->PrevClearStarAmount;
            result.Direction->ClearStartAmount = result.Result->ClearStarAmount;
        }
        // The flag tells an event's changes from the map's. GuideEventFinish sets eventData before
        // it asks, so it is in place here.
        Untold::Add(result.Direction, bool(result.eventData));
    }
    result.Rewards = response.Rewards;
    GlobalDataManager::I()->IsShowAppReview = response.IsRemindReview;
    if (const auto tutorial = TutorialManager::I()) {
        tutorial->SetTutorialStep(response.TutorialStep);
        tutorial->SetMissionTutorialStep(response.TutorialMission);
    }
}

// ---- The finish of each kind

static Routine NormalFinish(Stage stage, FinishedPlay play, Result result) {
    MapFromAfar::TongGuaning = false;
    if (const auto share = ShareManager::Instance()) {
        share->IntScore = play.score;
        share->IntMaxCombo = play.maxCombo;
    }
    auto api = Reporting<Net::AttractionFinishApi>(*stage, play);
    api.Param.StageId = StageIdOf(*stage);
    return Insist(api, [result, stageId = StageIdOf(*stage)](Net::AttractionFinishResponse& response) {
        if (const auto tutorial = TutorialManager::I(); tutorial && response.IsClear)
            tutorial->lastClearedStage = stageId;
        if (response.UserUpdateResource) response.UserUpdateResource->Save();
        GlobalDataManager& all = *GlobalDataManager::I();
        if (response.GotStageReward) {  // else that of an earlier play may still wait
            Data<UntoldNews>().StageReward = response.GotStageReward;
            Data<UntoldNews>().StageRewardCharas = response.ResultRewardCharas;
        }
        all.Data.CurrentMaxStageID = response.MaxStageId;
        // The order matters: for a lost stage TakeResult first says cleared and Continue, then
        // TakeVerdict sets IsClear to false, and the line after it the type to Fail.
        TakeResult(response, *result);
        TakeVerdict(response, stageId, *result);
        result->StageResultType = response.IsClear ? StageResultType::Clear : StageResultType::Fail;
        result->IsOpenCastleDialog = response.IsOpenCastleDialog;
    });
}

// No verdict follows TakeResult, so a score attack ends as cleared, with Continue.
static Routine ScoreAttackFinish(Stage stage, FinishedPlay play, Result result) {
    return Insist(Reporting<Net::ScoreAttackFinishApi>(*stage, play),
                  [result](Net::ScoreAttackFinishResponse& response) {
                      SavePlayer(response);
                      TakeResult(response, *result);
                  });
}

static Routine GuideEventFinish(Stage stage, FinishedPlay play, Result result) {
    auto api = Reporting<Net::EventFinishApi>(*stage, play);
    api.Param.EventId = stage->eventParam->eventId;
    api.Param.StageId = StageIdOf(*stage);
    result->eventData = stage->eventParam->gameEventData;
    return Insist(api, [result, stageId = StageIdOf(*stage)](Net::EventFinishResponse& response) {
        // A default stands in when the answer has no guide part, so the code below needs no null
        // checks.
        const Net::GuideEventFinish guide = response.GuideEvent ? *response.GuideEvent : Net::GuideEventFinish();
        SavePlayer(response);
        Data().UserBuilding.Save(guide.UserBuildings);
        Data().UserDeco.Save(guide.UserDecos);
        TakeResult(response, *result);
        TakeVerdict(response, stageId, *result);
        result->StageResultType = guide.StageResultType;
        result->TeamPoints = guide.TeamPoints;
        result->RewardData = guide.ClearReward;
    });
}

// Keeps the characters of the others, not their user ids: for users 1, 2 and 3 with the player as
// 2, those of 1 and 3.
static void RememberMembers(const Net::PartyLobbyInfo& lobby) {
    std::vector<int> ids;
    for (const Net::PartyEventUser& member : lobby.PartyEventUsers)
        if (member.UserId != GlobalDataManager::I()->User().Id) ids.push_back(member.CharaId);
    EventPartyUtility::SetLastPlayCharaIDs(ids);
}

static Routine EventFinish(Stage stage, FinishedPlay play, Result result) {
    // Valid while stage is held, so the handler, which runs later and keeps just the result, gets
    // the event id as a copy.
    const InGameEventParam& event = *stage->eventParam;
    auto api = Reporting<Net::EventFinishApi>(*stage, play);
    api.Param.EventId = event.eventId;
    api.Param.DailyEventId = result->dailyEventId = event.dailyEventId;
    api.Param.EventStageId = event.eventStageId;
    result->eventData = event.gameEventData;
    return Insist(api, [result, eventId = event.eventId](Net::EventFinishResponse& response) {
        SavePlayer(response);
        TakeResult(response, *result);
        const auto outcome = result->Result ? result->Result->EventResult : nullptr;
        // An answer may have no outcome for the event; player and treasure are saved by now.
        if (!outcome) return;
        if (outcome->TotalPointEventResult) Data().SetEventResultResponseFlag(eventId, *outcome->TotalPointEventResult);
        if (const auto& party = outcome->PartyEventResult; party && party->PartyLobbyInfo)
            RememberMembers(*party->PartyLobbyInfo);
    });
}

Routine RequestFinish(Stage stage, FinishedPlay play, Result result) {
    result->InGameType = stage->inGameData->InGameType;
    result->MaxCombo = play.maxCombo;
    switch (HostOf(*stage)) {
        case Host::Map: return NormalFinish(stage, play, result);
        case Host::ScoreAttack: return ScoreAttackFinish(stage, play, result);
        case Host::GuideEvent: return GuideEventFinish(stage, play, result);
        case Host::Event: return EventFinish(stage, play, result);
        // Nothing is sent, and the result gets no more than the two values above.
        case Host::Nobody: break;
    }
    return {};
}

}
