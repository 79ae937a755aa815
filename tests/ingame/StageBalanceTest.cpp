#include "Screenshot.h"
#include "ServedStage.h"
#include "engine/base/Text.h"
#include "ingame/mission/MissionManager.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/stage/StageClearMission.h"
#include "standin/world/Player.h"

// No test, but the tool with which the stand-in's stages are tuned: how far the automatic player gets, seed by seed.
//
//     build/tests --gtest_also_run_disabled_tests --gtest_filter='*StageBalance*/104'
//
// SEEDS says how many plays, LEADER which character leads, as strong as the player's own; with PICTURES the first play
// is kept in build/screenshots. With SPREAD the player doesn't aim, but shoots anywhere within so many degrees of
// straight up; with CAREFUL=1 he follows the guide to the largest group.
using namespace Orbwell;

namespace {

int Setting(const char* name, int otherwise) {
    const char* text = std::getenv(name);
    return text ? ReadNumber<int>(text).value_or(otherwise) : otherwise;
}

Aim AimOfTheSetting(int seed) {
    if (Setting("CAREFUL", 0)) return AimCarefully;
    const auto spread = float(Setting("SPREAD", -1));
    if (spread < 0) return AimOfAutoPlayer;
    const auto random = std::make_shared<Random>();
    random->Seed(seed);
    return [=] { return Towards(random->Range(-spread, spread)); };
}

struct Play : ServedStage {
    void TestBody() override {}

    // The mission's value, or the score where there is no mission.
    int Reach(int stageId, int seed) {
        Net::User& user = *ThePlayer().User;
        int& leader = ThePlayer().Owned(user.CharaId)->CharaId;
        user.CharaId = leader = Setting("LEADER", leader);
        EXPECT_TRUE(Begin(stageId, seed));
        const auto mission = MissionManager::I()->StageClearMission();
        if (mission) {
            targets = {mission->TargetValue1, mission->TargetValue2, mission->TargetValue3};
            mission->TargetValue3 = GameManager::ScoreUpperLimit;  // or the third star would end the play
        }
        for (int turn = 0; seed == 1 && Setting("PICTURES", 0) && turn < 12; ++turn) {
            Frames(turn == 0 ? 150 : 45);
            TakeScreenshot(fmt::format("stages/{}_{:02}", stageId, turn));
            ShootOnce();
            Frames(30);
        }
        EXPECT_TRUE(PlayOut(AimOfTheSetting(seed))) << "seed " << seed << " is endless";
        seconds = world.clock.RealTime();
        return mission ? MissionManager::I()->ProgressRecorder().CurrentTotalMissionValue() : GameManager::I()->Score();
    }

    std::vector<int> targets;
    double seconds = 0;
};

using StageBalance = testing::TestWithParam<int>;

TEST_P(StageBalance, DISABLED_OfManySeeds) {
    std::vector<int> values, targets;
    double longest = 0;
    for (int seed = 1; seed <= Setting("SEEDS", 30); ++seed) {
        Play play;
        values.push_back(play.Reach(GetParam(), seed));
        targets = play.targets;
        longest = std::max(longest, play.seconds);
    }
    std::ranges::sort(values);
    fmt::print("stage {}: {}\n  the longest took {:.0f} s", GetParam(), fmt::join(values, " "), longest);
    for (const int target : targets)
        fmt::print("; {}% reach {}", 100 * (values.end() - std::ranges::lower_bound(values, target)) / values.size(),
                   target);
    fmt::print("\n");
}

INSTANTIATE_TEST_SUITE_P(StandIn, StageBalance,
                         testing::Values(101, 102, 103, 104, 105, 106, 107, 108, 109, 110, 111, 112, 113, 114, 115, 116,
                                         117, 118, 119, 120, 121, 122, 123, 124, 125, 126, 127, 128,
                                         SCORE_ATTACK_SHORTCUT, PARTY_SHORTCUT),
                         testing::PrintToStringParamName());

}
