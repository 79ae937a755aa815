/*
 * Tests when an event begins with a scene of its own, and that this scene is played and cleared
 * away. The first fixture puts the data and the tutorial into the scene by hand and changes one
 * condition at a time; the second boots the whole game and runs the routine. In both,
 * IsOpenEventStartEffect is the question asked before and after.
 */
#include "PictureWorld.h"
#include "TestFolder.h"
#include "core/scene/GameWorld.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/content/Bundle.h"
#include "events/framework/scenes/EventUtil.h"
#include "model/event/GameEvent.h"
#include "model/map/OpeningDirection.h"
#include "outgame/map/info/OpeningDirectionSequence.h"
#include "tutorial/TutorialManager.h"

using namespace Orbwell;

namespace {

class EventUtilTest : public PictureWorld {
protected:
    TestFolder folder;
};

TEST_F(EventUtilTest, AnEventOpensWithItsSceneOnce) {
    Resources::I();
    auto& data = scene.AddComponent<GlobalDataManager>().Data;
    auto& tutorial = scene.AddComponent<TutorialManager>();
    const auto event = std::make_shared<Net::GameEvent>();
    event->Id = 10009;
    EXPECT_FALSE(EventUtil::IsOpenEventStartEffect(event));

    Net::OpeningDirection direction;
    direction.EventId = 10009;
    direction.DirectionType = Net::DirectionType::Event;
    direction.AssetName = "Opening";
    direction.EndAt = DateTime::MAX;
    // An entry that belongs to no event stands first, so the search has to go past it to find the
    // right one.
    data.OpeningDirections.Add(Net::OpeningDirection());
    data.OpeningDirections.Add(direction);
    EXPECT_TRUE(EventUtil::IsOpenEventStartEffect(event));

    // Each condition is switched on alone and taken back before the next, so every refusal has a
    // single cause. Having watched the scene comes last, as nothing here takes it back.
    tutorial.IsTutorialPlaying = true;
    EXPECT_FALSE(EventUtil::IsOpenEventStartEffect(event));
    tutorial.IsTutorialPlaying = false;
    event->IsEnded = true;
    EXPECT_FALSE(EventUtil::IsOpenEventStartEffect(event));
    event->IsEnded = false;
    OpeningDirectionSequence::SaveDirectionAlreadyWatched(direction);
    EXPECT_FALSE(EventUtil::IsOpenEventStartEffect(event));
}

using EventStartTest = GameWorld;

TEST_F(EventStartTest, TheSceneIsLoadedShownAndOver) {
    ASSERT_TRUE(Boot());
    const auto event = std::make_shared<Net::GameEvent>();
    event->Id = 10009;
    Net::OpeningDirection direction;
    direction.EventId = 10009;
    direction.DirectionType = Net::DirectionType::Event;
    direction.AssetName = "goods_juice";  // any model will do
    direction.EndAt = DateTime::MAX;
    GlobalDataManager::I()->Data.OpeningDirections.Add(direction);

    const RoutineHandle opening = SceneManager::I()->StartRoutine(EventUtil::EventStartEffectRoutine(event));
    // The routine has begun but the scene still counts as unseen; only after its end does the
    // answer turn.
    EXPECT_TRUE(EventUtil::IsOpenEventStartEffect(event));
    // Bounded to 300 frames, so a routine that hangs fails the test instead of blocking it.
    for (int i = 0; i < 300 && opening.IsRunning(); ++i) Frames(1);
    EXPECT_FALSE(opening.IsRunning());
    EXPECT_FALSE(EventUtil::IsOpenEventStartEffect(event));
    EXPECT_EQ(world.Root().Find("goods_juice"), nullptr);
}

}
