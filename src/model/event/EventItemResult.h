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
    bool IsEnd = false;
    DateTime EndAt;
    bool CanAcquire = false;
    std::shared_ptr<Net::TotalPointEventResult> TotalPointEventResult;
    std::shared_ptr<Net::AdventureEventResult> AdventureEventResult;
    std::shared_ptr<Net::DailyRankingEventResult> DailyRankingEventResult;
    std::shared_ptr<Net::BattleEventResult> BattleEventResult;
    std::shared_ptr<Net::BingoEventResult> BingoEventResult;
    std::shared_ptr<Net::FixedTermRankingEventResult> FixedTermRankingEventResult;
    std::shared_ptr<Net::PartyEventResult> PartyEventResult;
    std::shared_ptr<Net::JigsawEventResult> JigsawEventResult;
    std::shared_ptr<Net::TeamMatchEventResult> TeamMatchEventResult;

    bool IsExpire() const;  // from one whole second after its end
};

}
