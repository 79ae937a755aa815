/*
 * Holds the data of a ranking event with a fixed term: whether and until when it can be entered,
 * the ranks to be won, and how the player stands. A result carries his status twice, from before
 * the play and from now, and each status points to his rank and lists his best pomms.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct FixedTermRankingEventRank;
struct Item;
struct UserFixedTermRankingEventChara;
struct UserFixedTermRankingEventStatus;

struct FixedTermRankingEntryInfo : Model<FixedTermRankingEntryInfo> {
    bool IsOpened = false;
    std::string Message;
    DateTime EndAt;
    DateTime AccessEndAt;
};

struct FixedTermRankingEventResult : Model<FixedTermRankingEventResult> {
    bool IsAggregating = false;
    List<FixedTermRankingEventRank> Ranks;
    // The type needs its Net:: because the member takes the same name and hides the bare one
    // inside the struct.
    Shared<Net::UserFixedTermRankingEventStatus> UserFixedTermRankingEventStatus;
    Shared<Net::UserFixedTermRankingEventStatus> BeforeUserFixedTermRankingEventStatus;  // none at the first play

    bool IsUpdateHighScore() const;  // of the whole event
    bool IsUpgradeRank() const;
    int GetUpScore(int charaId, int currentScore) const;  // what this play has added to it
};

struct FixedTermRankingEventRank : Model<FixedTermRankingEventRank> {
    int RankId = 0;
    std::string Name;
    std::string BorderScore;
    std::string IconAsset;
    std::string MiniIconAsset;
    std::string IconBackgroundAsset;
    List<Item> Items;
};

struct UserFixedTermRankingEventStatus : Model<UserFixedTermRankingEventStatus> {
    std::string FormattedTotalScore;
    float RankRate = 0;
    int FixedNumber = 0;
    // Null where he holds no rank, so test it before reading.
    Shared<FixedTermRankingEventRank> Rank;
    List<UserFixedTermRankingEventChara> TopScoreCharas;
};

struct UserFixedTermRankingEventChara : Model<UserFixedTermRankingEventChara> {
    int CharaId = 0;
    int CharaLevel = 0;
    int CharaStackCnt = 0;
    int HighScore = 0;
};

}
