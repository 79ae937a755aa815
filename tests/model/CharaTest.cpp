/*
 * Checks the rules by which characters level up, offers run out and quests cool down, on records
 * built in place with times set off from the fixture's now.
 */
#include "data/DataWorld.h"
#include "model/chara/Chara.h"
#include "model/chara/CharaQuest.h"
#include "model/chara/CharaTop.h"

namespace Orbwell {

using namespace Net;
using CharaTest = DataWorld;

TEST_F(CharaTest, SkillLevelsBeginOnTheLadder) {
    // A level is the number of thresholds reached: 9.5 has passed only the 0, so it is level 1,
    // and 10 makes it 2.
    const Chara chara{.RequiredExps = {0, 10, 30}};
    const struct {
        float exp;
        int level, next;
    } CASES[] = {{0, 1, 2}, {9.5f, 1, 2}, {10, 2, 3}, {30, 3, 3}, {1000, 3, 3}};
    for (const auto& c : CASES) {
        EXPECT_EQ(chara.GetLevel(c.exp), c.level) << c.exp;
        EXPECT_EQ(chara.GetNextLevel(c.exp), c.next) << c.exp;
    }
    EXPECT_EQ(Chara().GetLevel(5), 0);
    EXPECT_EQ(chara.GetNextLevelExp(1), 10);
    // The top level has no next threshold, so the answer is 0.
    EXPECT_EQ(chara.GetNextLevelExp(3), 0);
}

TEST_F(CharaTest, OffersCountToTheirLastSecond) {
    EXPECT_TRUE(Chara{.StackPlusDiscountEndAt = now}.IsDiscountingStackPlus());
    EXPECT_FALSE(Chara{.StackPlusDiscountEndAt = now.AddSeconds(-1)}.IsDiscountingStackPlus());
    EXPECT_TRUE(CharaTopResponse{.CharaStackPlusStartAt = now}.IsCharaStackPlusAvailable());
}

TEST_F(CharaTest, QuestsRestFromWhenTheyCame) {
    const auto restAfter = [&](std::int64_t seconds) {
        return CharaQuest{.IntervalSec = 600, .IntervalStartTime = now.UnixSeconds() - seconds}.RemainInterval();
    };
    EXPECT_EQ(restAfter(0), 600);
    EXPECT_EQ(restAfter(599), 1);
    // 600 - 10000 is held at 0.
    EXPECT_EQ(restAfter(10000), 0);
}

}
