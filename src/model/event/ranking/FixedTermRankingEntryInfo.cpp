/*
 * Compares the player's standing before and now to tell whether the high score changed, the tier
 * rose, and how much a pomm added. Either status can be null, and each method settles that case
 * before it compares. Total scores are known only as formatted text, so gains are worked out from
 * the single pomms' scores.
 */
#include "model/event/ranking/FixedTermRankingEntryInfo.h"
#include <numeric>
#include "core/util/Collections.h"
#include "model/player/Item.h"

namespace Orbwell::Net {

SERIALIZER(FixedTermRankingEntryInfo, IsOpened, Message, EndAt, AccessEndAt)
SERIALIZER(FixedTermRankingEventResult, IsAggregating, Ranks, UserFixedTermRankingEventStatus,
           BeforeUserFixedTermRankingEventStatus)
SERIALIZER(FixedTermRankingEventRank, RankId, Name, BorderScore, IconAsset, MiniIconAsset, IconBackgroundAsset, Items)
SERIALIZER(UserFixedTermRankingEventStatus, FormattedTotalScore, RankRate, FixedNumber, Rank, TopScoreCharas)
SERIALIZER(UserFixedTermRankingEventChara, CharaId, CharaLevel, CharaStackCnt, HighScore)

bool FixedTermRankingEventResult::IsUpdateHighScore() const {
    const auto& before = BeforeUserFixedTermRankingEventStatus;
    const auto& now = UserFixedTermRankingEventStatus;
    // Any difference counts as an update, since texts can't be compared by size. A missing status
    // now is read as an empty text.
    return !before || before->FormattedTotalScore.empty() ||
           before->FormattedTotalScore != (now ? now->FormattedTotalScore : "");
}

// Who had no tier begins with the lowest.
bool FixedTermRankingEventResult::IsUpgradeRank() const {
    const auto& before = BeforeUserFixedTermRankingEventStatus;
    const auto& now = UserFixedTermRankingEventStatus;
    if (IsAggregating) return false;
    // With no status from before, this is a rise even if there is no tier now.
    if (!before) return true;
    if (!now || !now->Rank) return false;
    // A smaller RankId is the better tier, so going from 5 to 3 is a rise.
    if (before->Rank) return now->Rank->RankId < before->Rank->RankId;
    // The last entry of Ranks is taken as the lowest tier, so a first placing there is no rise.
    return !Ranks.empty() && now->Rank->RankId < Ranks[Ranks.size() - 1].RankId;
}

static int SumOf(const List<UserFixedTermRankingEventChara>& charas) {
    return std::accumulate(charas.begin(), charas.end(), 0,
                           [](int sum, const auto& chara) { return sum + chara.HighScore; });
}

// A pomm that is new among the best has taken the place of another one.
int FixedTermRankingEventResult::GetUpScore(int charaId, int currentScore) const {
    // With nothing to compare with, the whole score is the gain.
    if (!BeforeUserFixedTermRankingEventStatus) return currentScore;
    const auto& before = BeforeUserFixedTermRankingEventStatus->TopScoreCharas;
    const auto known = Find(before, [=](const auto& chara) { return chara.CharaId == charaId; });
    // A pomm that was among the best is compared with itself: 1200 after 1000 gives 200. A former
    // score of 0 is treated as if the pomm were new.
    if (known && known->HighScore != 0) return currentScore - known->HighScore;
    if (!before || !UserFixedTermRankingEventStatus) return currentScore;
    const auto& now = UserFixedTermRankingEventStatus->TopScoreCharas;
    // With equal sizes one pomm has pushed out another: 500, 400 and 300 before and 500, 450 and
    // 400 now give 150, which is the new 450 less the lost 300. If the sizes differ, the whole
    // score counts.
    return now && now.size() == before.size() ? SumOf(now) - SumOf(before) : currentScore;
}

}
