/*
 * Drives the whole game from screen to screen: each test logs in, waits for the map, asks for
 * stage 101 there and judges the outcome by the scene it ends in and by counts such as coins,
 * shots or requests. Waiting means playing frames, so a step that touches a scene must follow a
 * successful wait for it. Scene objects are looked up again at each use, because a reference from
 * before a change of scene may be dead.
 */
#include "core/scene/GameWorld.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "engine/Random.h"
#include "ingame/AutoPlayer.h"
#include "ingame/hud/UIManager.h"
#include "ingame/dialog/UIPause.h"
#include "ingame/dialog/UIPauseConfirm.h"
#include "model/account/UserTop.h"
#include "model/map/AttractionPrepare.h"
#include "model/player/User.h"
#include "outgame/map/SceneMap.h"
#include "outgame/map/UIStageTop.h"
#include "result/UIResultControl.h"
#include "standin/StandIn.h"

using namespace Orbwell;

namespace {

// Plays the game as a stranger would, from screen to screen.
class JourneyTest : public GameWorld {
protected:
    // Gives null while there is no sub scene. Callers use the result unchecked, so they wait with
    // ReachesSubScene first.
    template<class T>
    Ref<T> Find() {
        const auto scene = SceneManager::I()->GetSubScene(true);
        return scene ? scene->Object().FindComponent<T>() : nullptr;
    }

    bool ReachesSubScene(SceneType type) {
        // Gives up after 3000 frames. The type is asked once more after 60 further frames, so a
        // scene that is left again at once doesn't count.
        for (int i = 0; i < 3000 && SceneManager::I()->GetSubSceneType(true) != type; ++i) Frames(1);
        Frames(60);
        return SceneManager::I()->GetSubSceneType(true) == type;
    }

    // Its two first stages, with whether they can be opened.
    std::pair<bool, bool> OpenStages() {
        bool isOpen[2];
        for (int i = 0; i < 2; ++i) {
            Find<SceneMap>()->Object().FindComponents<StageButton>()[i]->OnClick();
            Frames(60);
            isOpen[i] = Find<UIStageTop>()->IsOpen();
            // Closed again, so that the next click starts from the bare map.
            if (isOpen[i]) Find<UIStageTop>()->OnClickClose();
            Frames(60);
        }
        return {isOpen[0], isOpen[1]};
    }
};

TEST_F(JourneyTest, AWonStageOpensTheNextOne) {
    GameRandom().Seed(7);
    ASSERT_TRUE(LogIn());
    ASSERT_TRUE(ReachesSubScene(SceneType::Map));
    EXPECT_EQ(OpenStages(), std::pair(true, false));
    const int coins = GlobalDataManager::I()->User().Coin;

    Find<SceneMap>()->PlayStage(101);
    ASSERT_TRUE(ReachesSubScene(SceneType::InGamePuzzle));
    // At most 200 shots, one every 60 frames. The manager is looked for after those frames, as the
    // stage may have ended during them.
    for (int i = 0; i < 200 && SceneManager::I()->GetSubSceneType(true) == SceneType::InGamePuzzle; ++i) {
        Frames(60);
        if (GameManager::I()) ShootOnce();
    }
    ASSERT_TRUE(ReachesSubScene(SceneType::InGameResult));
    EXPECT_GT(Find<UIResultControl>()->ClearStarAmount(), 0);
    Frames(300);
    Find<UIResultControl>()->OnClickOk();
    ASSERT_TRUE(ReachesSubScene(SceneType::Map));
    EXPECT_EQ(OpenStages(), std::pair(true, true));
    EXPECT_GT(GlobalDataManager::I()->User().Coin, coins);
}

TEST_F(JourneyTest, AStageCanBeBegunAnewAndGivenUp) {
    ASSERT_TRUE(LogIn());
    ASSERT_TRUE(ReachesSubScene(SceneType::Map));
    Find<SceneMap>()->PlayStage(101);
    ASSERT_TRUE(ReachesSubScene(SceneType::InGamePuzzle));
    const int shots = GameManager::I()->RestShootCount();
    Frames(120);
    EXPECT_TRUE(ShootOnce());
    Frames(60);
    EXPECT_LT(GameManager::I()->RestShootCount(), shots);

    UIManager::I()->OnClickPause();
    Frames(60);
    const Ref<GameManager> first = GameManager::I();
    UIManager::I()->Pause()->OnClickRetry();
    // A retry leads from a puzzle scene to a puzzle scene, so the scene type can't tell when the
    // new attempt begins. The reference to the first manager can: it turns false once that object
    // is destroyed.
    for (int i = 0; i < 600 && first; ++i) Frames(1);
    ASSERT_TRUE(ReachesSubScene(SceneType::InGamePuzzle));
    Frames(120);
    EXPECT_EQ(GameManager::I()->RestShootCount(), shots);
    EXPECT_TRUE(GameManager::I()->IsPlayingMode());

    UIManager::I()->OnClickPause();
    Frames(60);
    UIManager::I()->Pause()->OnClickBackOutGame();
    Frames(60);
    UIManager::I()->Pause()->ConfirmDialog()->OnClickBackOutGame();
    EXPECT_TRUE(ReachesSubScene(SceneType::Map));
}

TEST_F(JourneyTest, AStageThatTheServerRefusesCanBeAskedForAgain) {
    ASSERT_TRUE(LogIn());
    ASSERT_TRUE(ReachesSubScene(SceneType::Map));
    int asked = 0;
    // Counts before it refuses, so that two requests prove that the first refusal didn't block the
    // second try.
    StandIn::I().On<Net::AttractionPrepareApi>([&](const auto&, auto&) {
        ++asked;
        throw StandIn::Refusal{.message = "closed"};
    });
    for (int i = 0; i < 2; ++i) {
        Find<SceneMap>()->PlayStage(101);
        Frames(60);
        for (const Ref<Dialog>& dialog : CommonUIManager::I()->Object().FindComponents<Dialog>())
            if (dialog->IsOpen()) dialog->OnClickOk();
        Frames(60);
    }
    EXPECT_EQ(asked, 2);
    EXPECT_EQ(SceneManager::I()->GetSubSceneType(true), SceneType::Map);
}

}
