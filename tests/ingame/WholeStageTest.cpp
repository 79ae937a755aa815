#include "StageWorld.h"
#include "ingame/bubble/IntLotteryTable.h"

using namespace Orbwell;

namespace {

// Shoots at the lowest pomm of the right kind whenever it can, until the stage is over.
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

    static Vec2 Target(const BubbleChara& shot) {
        Vec2 lowest(-1000, 100);
        for (const auto& bubble : FieldManager::I()->BubbleObjectList()) {
            const Vec2 place = bubble->CachedTransform().WorldPosition();
            if (shot.CanChainWith(*bubble) && place.y < lowest.y) lowest = place;
        }
        return lowest;
    }

    Result PlayToTheEnd(int seed) {
        GameRandom().Seed(seed);
        Play();
        Result result;
        GameManager& game = *GameManager::I();
        game.onUpdateScore.Add([&](int added, int) { result.awarded += added; });
        while (game.CurrentMode() != GameManager::Mode::GAME_OVER && result.seconds < 600) {
            Frames(60);
            ++result.seconds;
            const auto pad = PlayerManager::I()->GetCurrentLaunchPad();
            if (!game.IsShootable() || !pad->IsTouchable()) continue;
            const Vec2 rest = pad->Object().Transform().WorldPosition();
            const Vec2 touch = rest - glm::normalize(Target(*pad->RidingBubbleChara()) - rest);
            pad->StartTouch();
            EXPECT_TRUE(pad->Drag(touch));
            Frames(5);
            pad->EndTouch(touch);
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
    std::cout << result.seconds << " s, score " << result.score << ", combo " << result.combo << '\n';
}

}
