/*
 * Plays whole rounds, from the map through the puzzle and the result back to the map, and checks
 * what the map knows afterwards. The steps wait for the type of the current sub scene, and the
 * waiting loops have an upper bound, so a game that hangs fails the test instead of holding it up.
 * What was found in one sub scene, such as the GameManager, has to be asked for again after a
 * change.
 */
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "engine/base/Random.h"
#include "ingame/AutoPlayer.h"
#include "ingame/dialog/UIPause.h"
#include "ingame/dialog/UIPauseConfirm.h"
#include "ingame/hud/UIManager.h"
#include "model/player/User.h"
#include "model/ranking/ScoreAttack.h"
#include "model/stage/Stage.h"
#include "outgame/map/MapWorld.h"
#include "outgame/scoreattack/UIMapScoreAttack.h"
#include "outgame/stage/UIMapStageSelect.h"
#include "result/UIResultControl.h"
#include "result/dialogs/UIStepOutDialog.h"

using namespace Orbwell;

namespace {

// Plays the game as a stranger would, from screen to screen.
class RoadTest : public MapWorld {
protected:
    // Tries a shot every 60 frames as long as the puzzle is the sub scene. GameManager may be
    // missing while the scene changes, hence the test; the step-out dialog is told to close in
    // each round, open or not, so that it cannot hold up the end.
    void PlayToTheEnd() {
        for (int i = 0; i < 200 && SceneManager::I()->GetSubSceneType(true) == SceneType::InGamePuzzle; ++i) {
            Frames(60);
            if (GameManager::I()) ShootOnce();
            CommonUIManager::I()->Common<UIStepOutDialog>().OnClickClose();
        }
    }

    // Without shooting at treasures.
    void PressOnThroughResult() {
        const auto result = Find<UIResultControl>();
        // The Ref turns empty when the result scene is gone, which ends the loop; it is not looked
        // up again.
        for (int i = 0; i < 100 && result; ++i, Frames(30)) {
            result->OnSkipRewardBtnClick();
            CommonUIManager::I()->CloseCurrentEscapeTargetUI();
        }
    }

    template<class T>
    Ref<T> Find() {
        const auto scene = SceneManager::I()->GetSubScene(true);
        return scene ? scene->Object().FindComponent<T>() : nullptr;
    }

    bool ReachesSubScene(SceneType type) {
        for (int i = 0; i < 3000 && SceneManager::I()->GetSubSceneType(true) != type; ++i) Frames(1);
        Frames(60);
        return SceneManager::I()->GetSubSceneType(true) == type;
    }

    // After its start directions.
    bool StageBegins() {
        if (!ReachesSubScene(SceneType::InGamePuzzle)) return false;
        for (int i = 0; i < 600 && !GameManager::I()->IsPlayingMode(); ++i) Frames(1);
        Frames(120);
        return GameManager::I()->IsPlayingMode();
    }

    // From the attraction top.
    void StartFirstStage() {
        TapAttraction(11);
        TapStage(11001);
        Map().MapStageSelect()->OnClickPlay();
    }
};

TEST_F(RoadTest, AWonStageOpensTheNextOne) {
    // A fixed seed keeps the random part of the round the same in each run; the test needs a round
    // that ends with at least one star.
    GameRandom().Seed(7);
    ASSERT_TRUE(LogIn());

    // A new player first chooses his guide.
    Frames(60);
    ASSERT_EQ(Map().State(), MapState::GUIDE_LIST);
    Tap(Device::I().screenSize / 2.f, 400);
    ASSERT_EQ(Map().State(), MapState::ATTRACTION_TOP);
    const int coins = GlobalDataManager::I()->User().Coin;

    StartFirstStage();
    ASSERT_TRUE(ReachesSubScene(SceneType::InGamePuzzle));
    PlayToTheEnd();
    ASSERT_TRUE(ReachesSubScene(SceneType::InGameResult));
    EXPECT_GT(Find<UIResultControl>()->ClearStarAmount(), 0);
    PressOnThroughResult();
    ASSERT_TRUE(ReachesSubScene(SceneType::Map));
    EXPECT_FALSE(Map().GetStage(11, 11002)->IsLock());
    EXPECT_GT(GlobalDataManager::I()->User().Coin, coins);
    const UIMapStage& stageTop = *Map().MapStage();
    const Vec2 next = stageTop.GetStageIconByStageId(11002)->CachedTransform().WorldPosition();
    // The Pomm still stands away from the new stage and walks there, so both the start and the
    // arrival are checked.
    EXPECT_GT(glm::distance(Vec2(stageTop.GetCurrentCharaPosition()), next), 1);
    EXPECT_TRUE(Within(10, [&] { return glm::distance(Vec2(stageTop.GetCurrentCharaPosition()), next) < 0.01f; }));
}

TEST_F(RoadTest, AScoreAttackLeadsBackToTheCastleWhichKnowsItsScore) {
    StandInMap::Castle().CanPlay = true;
    ASSERT_TRUE(EnterMap());
    Park().OnClickCastle();
    Frames(120);
    Map().MapScoreAttack()->OnClickPlay();
    ASSERT_TRUE(ReachesSubScene(SceneType::InGamePuzzle));
    PlayToTheEnd();
    ASSERT_TRUE(ReachesSubScene(SceneType::InGameResult));
    PressOnThroughResult();
    ASSERT_TRUE(ReachesSubScene(SceneType::Map));
    Frames(60);
    // After a score attack the map comes back in the castle's hall and not on the attraction top.
    EXPECT_TRUE(Map().MapScoreAttack()->IsOpened());
    EXPECT_GT(StandInMap::Castle().HighScore, 0);
    EXPECT_TRUE(Says(Utility::FormatNumber(StandInMap::Castle().HighScore)));
}

TEST_F(RoadTest, AStageCanBeBegunAnewAndGivenUp) {
    ASSERT_TRUE(EnterMap());
    StartFirstStage();
    ASSERT_TRUE(StageBegins());
    const int shots = GameManager::I()->RestShootCount();
    EXPECT_TRUE(ShootOnce());
    Frames(60);
    EXPECT_LT(GameManager::I()->RestShootCount(), shots);

    UIManager::I()->OnClickPause();
    Frames(60);
    // Kept to see the first round go. Without that wait StageBegins could find the old GameManager
    // still in playing mode and pass at once.
    const Ref<GameManager> first = GameManager::I();
    UIManager::I()->Pause()->OnClickRetry();
    for (int i = 0; i < 600 && first; ++i) Frames(1);
    ASSERT_TRUE(StageBegins());
    EXPECT_EQ(GameManager::I()->RestShootCount(), shots);

    UIManager::I()->OnClickPause();
    Frames(60);
    UIManager::I()->Pause()->OnClickBackOutGame();
    Frames(60);
    UIManager::I()->Pause()->ConfirmDialog()->OnClickBackOutGame();
    EXPECT_TRUE(ReachesSubScene(SceneType::Map));
}

}
