#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct KoloTimeLine;

ENUM(KoloTimelineType, int, None = 0, ScoreAttackResult = 1000, DailyRankingFixedRank = 30000,
     DailyRankingPoint = 30001, BattleLeaguePromote = 40000, BattleLeagueComplete = 40001, BingoRow = 50000,
     BingoCompleteSheet = 50001, FixedTermRankingFixedNumber = 60000, FixedTermRankingFixedRank = 60001,
     GachaBonus = 70001)

// What the player may share: a text, with a picture of the screen where there is a file name, or a post on a timeline.
struct ShareParam : Model<ShareParam> {
    std::string Message;
    std::string FileName;
    Shared<Net::KoloTimeLine> KoloTimeLine;
};

struct KoloTimeLine : Model<KoloTimeLine> {
    KoloTimelineType Type{};
    List<std::string> TextParams;
};

}
