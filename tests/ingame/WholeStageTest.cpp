#include "AutoPlayer.h"
#include "StageWorld.h"
#include "ingame/bubble/IntLotteryTable.h"

using namespace Orbwell;

namespace {

class WholeStageTest : public StageWorld {
protected:
    WholeStageTest() {
        Puzzle().MinBubbleCount = 25;
        Puzzle().MaxBubbleCount = 40;
        for (int i = 0; i < 40; ++i)
            Puzzle().InitBubbleLayouts.Add({.Rule = Net::PuzzleBubbleRecipeRule::Specified,
                                            .BubbleType = int(BubbleObject::Type::Chara),
                                            .Id = i * 7 % 5,
                                            .BubbleSize = 1});
        Net::PuzzleSpawnLottery lottery;
        for (int i = 0; i < 5; ++i) lottery.CharaLotteryElements.Add({.Value = i, .Weight = 1});
        Puzzle().SpawnBubbleLotteries.Add(lottery);
    }

    struct Result {
        int seconds = 0;
        int score = 0;
        int combo = 0;
        int awarded = 0;
        bool operator==(const Result&) const = default;
    };

    Result PlayToTheEnd(int seed) {
        GameRandom().Seed(seed);
        Play();
        Result result;
        GameManager& game = *GameManager::I();
        game.onUpdateScore.Add([&](int added, int) { result.awarded += added; });
        while (game.CurrentMode() != GameManager::Mode::GAME_OVER && result.seconds < 600) {
            Frames(60);
            ++result.seconds;
            ShootOnce();
        }
        result.score = game.Score();
        result.combo = game.MaxCombo();
        return result;
    }
};

TEST_F(WholeStageTest, EndsWithoutShotsAndCountsWhatItShowed) {
    const Result result = PlayToTheEnd(1);
    EXPECT_EQ(GameManager::I()->CurrentMode(), GameManager::Mode::GAME_OVER);
    EXPECT_EQ(GameManager::I()->RestShootCount(), 0);
    EXPECT_GT(result.combo, 2);
    EXPECT_EQ(result.score, result.awarded);
    EXPECT_GT(FieldManager::I()->GetObjectCount(), 20);
    EXPECT_LT(result.seconds, 120);
}

}
