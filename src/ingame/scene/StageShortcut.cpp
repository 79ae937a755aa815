/*
 * Fetches a stage from the server without going through the map. TakeShortcutToStage starts GoTo
 * as a routine of the scene manager, and GoTo picks the requests by the stage id. Each path awaits
 * its answers one after the other and replies with an InGameParam when that is filled.
 */
#include "ingame/scene/StageShortcut.h"
#include "core/scene/SceneManager.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "ingame/stage/InGameEventParam.h"
#include "ingame/stage/StageRequest.h"
#include "model/event/EventPlay.h"
#include "model/event/GameEvent.h"
#include "model/player/User.h"
#include "model/ranking/ScoreAttackLotDeckCharas.h"
#include "net/call/WaitForApi.h"

namespace Orbwell {

using StageReply = Reply<Shared<InGameParam>>;

constexpr int PARTY_EVENT_ID = 70001;

static Routine PrepareScoreAttack(StageReply reply) {
    Net::ScoreAttackLotDeckCharasApi draw;
    draw.Param.MyCharaId = GlobalDataManager::I()->User().CharaId;
    Net::ScoreAttackPrepareApi api;
    // The draw has to be answered first, because the ids of its deck are the argument of the
    // second call.
    api.Param.CharaIds = (co_await WaitForApi(draw)).value.DeckCharaIds;
    const auto param = std::make_shared<InGameParam>();
    param->SetStage((co_await WaitForApi(api)).value);
    reply(param);
}

static Routine PrepareParty(StageReply reply) {
    // Built here with just an id and a type. The same object goes into the event parameter
    // together with the server's answer.
    const auto event = std::make_shared<Net::GameEvent>();
    event->Id = PARTY_EVENT_ID;
    event->EventType = Net::GameEventType::Party;
    MessageManager::I()->LoadCommonSubMessage(MessageManager::SubMessageType::Event, int(event->EventType));
    Net::EventPrepareApi api;
    api.Param.EventId = event->Id;
    api.Param.CharaId = GlobalDataManager::I()->User().CharaId;
    const auto answer = co_await WaitForApi(api);
    const auto param = std::make_shared<InGameParam>();
    param->SetStage(answer.value);
    param->eventParam = std::make_shared<InGameEventParam>();
    param->eventParam->SetParam(answer.value, event);
    // The reply comes last, so that whoever waits for it gets the stage and the event parameter
    // complete.
    reply(param);
}

// 900 leads to the score attack and 901 to the party; any other number, say 12, is requested as an
// ordinary stage id.
static Routine GoTo(int stageId, StageReply reply) {
    if (stageId == SCORE_ATTACK_SHORTCUT) co_await PrepareScoreAttack(reply);
    else if (stageId == PARTY_SHORTCUT) co_await PrepareParty(reply);
    else reply((co_await RequestStage(stageId)).value);
}

Ask<Shared<InGameParam>> TakeShortcutToStage(int stageId) {
    return Ask<Shared<InGameParam>>([&](StageReply reply) { SceneManager::I()->StartRoutine(GoTo(stageId, reply)); });
}

}
