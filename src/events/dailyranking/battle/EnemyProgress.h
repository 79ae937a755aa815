#pragma once
#include "model/event/ranking/DailyRankingReceivedReward.h"

namespace Orbwell {

// How an enemy stands, or a craft: of that the points count that are done, and its levels go in tens.
struct EnemyProgress {
    explicit EnemyProgress(const Net::DailyRankingEventEnemy& enemy)
        : level(enemy.IsStacked ? enemy.Level / 10 : enemy.Level),
          before(enemy.IsStacked ? enemy.MaxHp - enemy.PrevHp : enemy.PrevHp),
          now(enemy.IsStacked ? enemy.MaxHp - enemy.CurrentHp : enemy.CurrentHp),
          maximum(enemy.MaxHp) {}

    float ShareOf(int value) const { return maximum > 0 ? float(value) / float(maximum) : 0; }

    int level;
    int before, now, maximum;
};

// Behind how many the player has beaten, or made.
inline const char* CountUnit(const Net::DailyRankingEventEnemy& enemy) { return enemy.IsStacked ? "个" : "次"; }

}
