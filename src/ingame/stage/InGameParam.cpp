/*
 * Fills the parameter objects that carry a stage, and the event it may belong to, into the puzzle.
 * SetStage derives deck and mission from the server's data, on which IsPlayable and LoadAhead then
 * rely. The event's part comes in two answers: the preparation brings the event with its blocks,
 * the start only ids.
 */
#include "ingame/stage/InGameParam.h"
#include "engine/base/Text.h"
#include "ingame/resource/InGameResourceManager.h"
#include "ingame/stage/InGameEventParam.h"
#include "model/event/EventPlay.h"
#include "model/event/EventPrepares.h"
#include "model/event/GameEvent.h"
#include "model/event/party/PartyLobbyInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/Puzzle.h"
#include "model/stage/StageClearMission.h"

namespace Orbwell {

void InGameParam::SetStage(Shared<Net::InGameData> data, Shared<Net::Puzzle> newPuzzle) {
    inGameData = std::move(data);
    puzzle = std::move(newPuzzle);
    // Without data the old deck stays, but IsPlayable is false all the same.
    if (!inGameData) return;
    charaDataList = inGameData->GetCharaData();
    deckCharaIds = inGameData->GetDeckCharaIds();
    if (const auto& mission = inGameData->ClearMission)
        mission->SetMissionInGame(inGameData->InGameType == Net::InGameType::TotalPointEvent
                                      ? inGameData->Mission
                                      : inGameData->GetInGameMission(mission->MissionId));
}

bool InGameParam::IsPlayable() const { return inGameData && puzzle && puzzle->Data && !deckCharaIds.empty(); }

void InGameParam::LoadAhead() const {
    if (IsPlayable()) InGameResourceManager::LoadAhead(*this);
}

// ---- Events

void InGameEventParam::SetParam(const Net::EventPrepareResponse& response, Shared<Net::GameEvent> event) {
    // An answer without an asset keeps the earlier suffix, unlike the music below, which is always
    // replaced.
    if (!response.InGameUIAsset.empty()) eventAssetSuffix = ToLower(response.InGameUIAsset);
    resultBgm = response.ResultBgmId;
    // Read before the move, which leaves event empty; the caller must pass one that isn't null.
    eventId = event->Id;
    gameEventData = std::move(event);

    // Every block is overwritten, so one left from an earlier preparation doesn't linger. Only
    // subClearStarId keeps its value if no guide block came.
    battleEventPrepare = response.BattleEvent;
    adventureEventPrepare = response.AdventureEvent;
    fixedTermRankingEventPrepare = response.FixedTermRankingEvent;
    totalPointEventPrepare = response.TotalPointEvent;
    partyEventPrepare = response.PartyEvent;
    jigsawEventPrepare = response.JigsawEvent;
    teamMatchEventPrepare = response.TeamMatchEvent;
    if (response.GuideEvent) subClearStarId = response.GuideEvent->SubClearStarId;
}

void InGameEventParam::SetParam(const Net::EventStartResponse& response) {
    // Leaves gameEventData alone, so Is still answers by the event of the preparation.
    eventId = response.EventId;
    eventStageId = response.EventStageId;
}

bool InGameEventParam::Is(Net::GameEventType type) const { return gameEventData && gameEventData->EventType == type; }

Shared<Net::PartyEventMission> InGameEventParam::PartyMission() const {
    // A gap anywhere on the way gives null, which InGameLimitTime takes as no limit.
    const auto lobby = partyEventPrepare ? partyEventPrepare->PartyLobbyInfo : nullptr;
    return lobby ? lobby->PartyEventMission : nullptr;
}

}
