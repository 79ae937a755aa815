/*
 * Describes how an event ended: the dates and flags common to events, a result for each kind of
 * event, and a set of items with the assets that frame them.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct AdventureEventResult;
struct BattleEventResult;
struct BingoEventResult;
struct DailyRankingEventResult;
struct FixedTermRankingEventResult;
struct Item;
struct JigsawEventResult;
struct PartyEventResult;
struct TeamMatchEventResult;
struct TotalPointEventResult;

struct EventItemResult : Model<EventItemResult> {
    std::string FrameAssetSuffix;
    std::string CaptionAssetSuffix;
    List<Item> Items;
};

struct EventResult : Model<EventResult> {
    // Comes with the data and stays as it was read, while IsExpire compares EndAt anew at each
    // call; the two can differ.
    bool IsEnd = false;
    DateTime EndAt;
    bool CanAcquire = false;
    // One slot for each kind of event. Test a slot for null before reading it.
    Shared<Net::TotalPointEventResult> TotalPointEventResult;
    Shared<Net::AdventureEventResult> AdventureEventResult;
    Shared<Net::DailyRankingEventResult> DailyRankingEventResult;
    Shared<Net::BattleEventResult> BattleEventResult;
    Shared<Net::BingoEventResult> BingoEventResult;
    Shared<Net::FixedTermRankingEventResult> FixedTermRankingEventResult;
    Shared<Net::PartyEventResult> PartyEventResult;
    Shared<Net::JigsawEventResult> JigsawEventResult;
    Shared<Net::TeamMatchEventResult> TeamMatchEventResult;

    bool IsExpire() const;  // from one whole second after its end
};

}
