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
    std::shared_ptr<Net::GameEvent> gameEventData;

    // ---- Only that of the event's kind is there

    std::shared_ptr<Net::BattleEventPrepare> battleEventPrepare;
    std::shared_ptr<Net::AdventureEventPrepare> adventureEventPrepare;
    std::shared_ptr<Net::FixedTermRankingEventPrepare> fixedTermRankingEventPrepare;
    std::shared_ptr<BingoEventBingoCardDirectionData> bingoCardDirectionData;
    std::shared_ptr<Net::TotalPointEventPrepare> totalPointEventPrepare;
    std::shared_ptr<Net::PartyEventPrepare> partyEventPrepare;
    std::shared_ptr<Net::JigsawEventPrepare> jigsawEventPrepare;
    Net::List<Net::JigsawEventUser> jigsawSupportUsers;
    std::shared_ptr<Net::TeamMatchEventPrepare> teamMatchEventPrepare;
    int subClearStarId = 0;  // these two name the stars of a guide event
    bool isExtraStage = false;

    // Takes the blocks of all kinds along.
    void SetParam(const Net::EventPrepareResponse& response, std::shared_ptr<Net::GameEvent> event);
    void SetParam(const Net::EventStartResponse& response);

    bool Is(Net::GameEventType type) const;
    std::shared_ptr<Net::PartyEventMission> PartyMission() const;  // none for other kinds
};

}
