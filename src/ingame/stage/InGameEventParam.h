#pragma once
#include "net/Model.h"

namespace Orbwell {

namespace Net {
enum class GameEventType : int;
struct AdventureEventPrepare;
struct BattleEventPrepare;
struct EventPrepareResponse;
struct EventStartResponse;
struct FixedTermRankingEventPrepare;
struct GameEvent;
struct JigsawEventPrepare;
struct JigsawEventUser;
struct PartyEventMission;
struct PartyEventPrepare;
struct TeamMatchEventPrepare;
struct TotalPointEventPrepare;
}

struct BingoEventBingoCardDirectionData;

// What an event adds to a stage, from the screen that prepares it through the puzzle to the result.
struct InGameEventParam {
    std::string eventAssetSuffix;
    int eventId = 0;  // 0: the stage is no event's
    int dailyEventId = 0;
    int eventStageId = 0;
    int eventDailyIndex = 0;
    int resultBgm = 0;  // in place of the usual music at the end
    Shared<Net::GameEvent> gameEventData;

    // ---- Only that of the event's kind is there

    Shared<Net::BattleEventPrepare> battleEventPrepare;
    Shared<Net::AdventureEventPrepare> adventureEventPrepare;
    Shared<Net::FixedTermRankingEventPrepare> fixedTermRankingEventPrepare;
    Shared<BingoEventBingoCardDirectionData> bingoCardDirectionData;
    Shared<Net::TotalPointEventPrepare> totalPointEventPrepare;
    Shared<Net::PartyEventPrepare> partyEventPrepare;
    Shared<Net::JigsawEventPrepare> jigsawEventPrepare;
    Net::List<Net::JigsawEventUser> jigsawSupportUsers;
    Shared<Net::TeamMatchEventPrepare> teamMatchEventPrepare;
    int subClearStarId = 0;  // these two name the stars of a guide event
    bool isExtraStage = false;

    // Takes the blocks of all kinds along.
    void SetParam(const Net::EventPrepareResponse& response, Shared<Net::GameEvent> event);
    void SetParam(const Net::EventStartResponse& response);

    bool Is(Net::GameEventType type) const;
    Shared<Net::PartyEventMission> PartyMission() const;  // none for other kinds
};

}
