/*
 * Tests the parts of a stage around the shooting: how lines and layouts fill the field, how the
 * cameras follow the screen, how presses become shots, and how pooled pomms and effects are used
 * again. Changes to Puzzle() or param are made before Play, which starts the stage from them, and
 * then frames are run and the managers are asked. Tests of input press and release by hand and
 * begin each input frame themselves. The last two tests, of a shape and of a party's sums, start
 * no stage.
 */
#include "StageWorld.h"
#include "core/mesh/ParametricPrimitives.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/template/Templates.h"
#include "engine/ui/EventSystem.h"
#include "ingame/effect/EffectManager.h"
#include "ingame/hud/UIManager.h"
#include "model/puzzle/InGameMissionProgress.h"
#include "model/puzzle/PartyProgress.h"
#include "model/puzzle/StageMissionInGame.h"

using namespace Orbwell;

namespace {

using StagePartsTest = StageWorld;

TEST_F(StagePartsTest, AShortFixedLineDoesNotRepeatTheLineBefore) {
    Puzzle().MinBubbleCount = 1;
    Puzzle().MaxBubbleCount = 8;
    Puzzle().SpawnBubbleLotteries.Add({.CharaLotteryElements = {{.Value = 0, .Weight = 1}, {.Value = 1, .Weight = 1}}});
    const Net::PuzzleBubbleRecipe plum{
        .Rule = Net::PuzzleBubbleRecipeRule::Specified, .BubbleType = 1, .Id = 4, .BubbleSize = 1};
    Puzzle().SpawnFixedBubbleLines.Add({.LineCount = 2, .BubbleRecipes = {plum}});
    Play();
    Frames(60);
    FieldManager::I()->CheckSpawn();
    Frames(40);
    // The two fixed lines bring one plum each and leave their other places empty. That makes 2,
    // still below the upper bound of 8, so one drawn line of seven follows: 2 + 7 = 9.
    EXPECT_EQ(FieldManager::I()->GetObjectCount(), 9);
}

TEST_F(StagePartsTest, TheWholeFieldIsSeenAlsoWhenTheScreenChangesItsShape) {
    Play();
    const Camera& camera = *GameManager::I()->MainCamera();
    // The lower right corner of the field: 3.2 and 5.68 are half of 6.4 and 11.36, the shape of a
    // screen of 640 by 1136. It has to stay at the viewport's corner {1, 0} on the taller screen
    // too.
    const Vec3 corner(camera.Object().Transform().WorldPosition().x + 3.2f, -5.68f, 0);
    const auto scoreBelowTop = [&ui = *GameManager::I()->UICamera()] {
        return ui.Object().Transform().WorldPosition().y + ui.orthographicSize - UIManager::I()->GetScorePosition().y;
    };
    const float usual = scoreBelowTop();
    for (const Vec2 size : {Vec2(640, 1600), Vec2(640, 1136)}) {
        Device::I().screenSize = size;
        Frames(4);
        EXPECT_NEAR(glm::distance(Vec2(camera.WorldToViewport(corner)), Vec2(1, 0)), 0, 0.001f);
        EXPECT_NEAR(scoreBelowTop(), usual, 0.01f) << "the score has left its box";
    }
}

TEST_F(StagePartsTest, APlaceMayHoldOneOfSeveralBubblesByTheirWeights) {
    // Weight 0 is never drawn, so the place always gets index 3 with size 2. Ids here are deck
    // indexes, unlike in the notes of a skill. The second layout names template 8, which doesn't
    // exist, and its place stays empty.
    param->puzzle->BubbleTemplates.Add({.Id = 7,
                                        .Items = {{.BubbleType = 1, .Id = 0, .BubbleSize = 1, .Weight = 0},
                                                  {.BubbleType = 1, .Id = 3, .BubbleSize = 2, .Weight = 5}}});
    Puzzle().InitBubbleLayouts = {{.Rule = Net::PuzzleBubbleRecipeRule::Template, .Id = 7},
                                  {.Rule = Net::PuzzleBubbleRecipeRule::Template, .Id = 8}};
    Play();
    const auto& bubbles = FieldManager::I()->BubbleObjectList();
    ASSERT_EQ(bubbles.size(), 1u);
    EXPECT_EQ(Ref<BubbleChara>::From(bubbles[0])->CharaIndex(), 3);
    EXPECT_EQ(bubbles[0]->InnerCount(), 2);
}

TEST_F(StagePartsTest, ShotsAndSizesThatCantBeArePassedOver) {
    // So heavy a weight makes the impossible entries almost certain to be drawn if they are not
    // passed over, and the checks below would then fail.
    constexpr int OFTEN = 100'000;
    Puzzle().ShotCharaWeights.Add({.Index = 9, .Weight = OFTEN});
    Puzzle().MinBubbleCount = 16;
    Puzzle().MaxBubbleCount = 20;
    Puzzle().SpawnBubbleLotteries.Add(
        {.CharaLotteryElements = {{.Value = 0, .Weight = 1}, {.Value = 1, .Weight = 1}},
         .CharaSizeLotteryElements = {{.Value = -1'000'000, .Weight = OFTEN}, {.Value = 9999, .Weight = OFTEN}}});
    for (const int size : {-9, 9999})
        Puzzle().InitBubbleLayouts.Add(
            {.Rule = Net::PuzzleBubbleRecipeRule::Specified, .BubbleType = 1, .BubbleSize = size});
    Play();
    EXPECT_EQ(TakeError(), "3 entries of the puzzle name no pomm of the deck, or no size");
    EXPECT_EQ(FieldManager::I()->GetObjectCount(), 0);
    FieldManager::I()->CheckSpawn();
    Frames(120);
    EXPECT_GE(FieldManager::I()->GetObjectCount(), 16);
    for (int i = 0; i < 20; ++i) EXPECT_LT(PlayerManager::I()->FeedNextChara()->CharaIndex(), 5);
}

TEST_F(StagePartsTest, WhoeverIsDrawnButNotInTheDeckLeavesHisPlaceEmpty) {
    Puzzle().MinBubbleCount = 1;
    Puzzle().MaxBubbleCount = 200;
    Puzzle().SpawnBubbleLotteries.Add(
        {.CharaLotteryElements = {{.Value = 0, .Weight = 1}, {.Value = 1, .Weight = 1}, {.Value = 5, .Weight = 8}},
         .CharaSizeLotteryElements = {{.Value = 1, .Weight = 1}}});
    Play();
    FieldManager::I()->CheckSpawn();
    // The index 5 is outside the deck of five and has 8 of 10 parts of the weight. Of 70 places
    // about 14 are therefore filled, and the bounds of 3 and 35 leave ample room for chance.
    Frames(241);  // ten lines of seven
    EXPECT_GT(FieldManager::I()->GetObjectCount(), 3);
    EXPECT_LT(FieldManager::I()->GetObjectCount(), 35);
}

TEST_F(StagePartsTest, ABubbleThatIsPressedIntoTheGroundComesUpAgain) {
    Play();
    BubbleChara& pressed = Put(0, {-2.6f, 1.5f});
    Frames(120);
    EXPECT_GT(pressed.CachedTransform().LocalPosition().y, 3);
}

TEST_F(StagePartsTest, AStageThatIsBegunAnewHasForgottenWhatAContinueGave) {
    Play();
    GameManager::I()->AddMainCharaScore(1000);
    EXPECT_EQ(GameManager::I()->MyCharaData()->Score, 1100);
    // Both plays start from the same param, so the 1000 may count for the running stage but must
    // not be written back there.
    Play();
    EXPECT_EQ(GameManager::I()->MyCharaData()->Score, 100);
}

TEST_F(StagePartsTest, OnAWideScreenAPressBesideTheFieldShootsNothing) {
    Device::I().screenSize = {852, 1136};
    Play();
    Frames(60);
    // The field is 640 wide in the middle of 852, which leaves 106 on each side: x = 30 is beside
    // it, x = 426 is its centre.
    for (const auto& [place, shotsLeft] : {std::pair(Vec2(30, 500), 20), {Vec2(426, 500), 19}}) {
        for (int step = 0; step < 4; ++step) {
            Input::I().BeginFrame();
            if (step == 0) Input::I().Press(place);
            if (step == 2) Input::I().Release();
            Frames(1);
        }
        EXPECT_EQ(GameManager::I()->RestShootCount(), shotsLeft) << place.x;
    }
}

TEST_F(StagePartsTest, AHandOnTheEdgeCostsNoShot) {
    Play();
    Input& input = Input::I();
    input.isMultiTouch = false;
    const auto pass = [&](int frames) {
        // The frame runs first, so that it still sees the press or release made just before; only
        // then does the input go on to its next frame.
        for (; frames > 0; --frames) Frames(1), input.BeginFrame();
    };
    const auto shotsAfter = [&](Vec2 press, Vec2 release) {
        input.Press(press, 1);
        pass(3);
        input.Move(release, 1);
        pass(1);
        input.Release(1);
        pass(3);
        return GameManager::I()->RestShootCount();
    };
    const Vec2 field(400, 500);
    pass(60);
    // Never released in this test: this is the hand that rests on the edge, while finger 1 does
    // everything after it.
    input.Press({20, 600});
    pass(90);
    EXPECT_EQ(shotsAfter(field, field), 20) << "whoever aimed there has been disturbed";
    for (const Vec2 key : {Vec2(598, 1084), Vec2(560, 88)}) {
        // Makes sure that there really is something to press at this place. A press that begins on
        // it and is let go over the field must not shoot.
        ASSERT_TRUE(EventSystem::I().HitAt(key));
        EXPECT_EQ(shotsAfter(key, field), 20) << key.y;
    }
    EXPECT_EQ(shotsAfter(field, field), 19);
}

TEST_F(StagePartsTest, AFingerThatRestsOnTheSlingTakesNoPomm) {
    Play();
    const auto pass = [this](int frames) {
        for (; frames > 0; --frames) Frames(1), Input::I().BeginFrame();
    };
    pass(60);
    const auto pad = PlayerManager::I()->GetCurrentLaunchPad();
    const Vec3 rest = pad->Object().Transform().WorldPosition();
    const Vec2 sling = GameManager::I()->MainCamera()->WorldToScreen(rest);
    Input::I().Press(sling);
    pass(1);
    // Pulling down by one unit and letting go is a shot, which leaves the sling without a pomm for
    // a while.
    Input::I().Move(GameManager::I()->MainCamera()->WorldToScreen(rest - Vec3(0, 1, 0)));
    pass(1);
    Input::I().Release();
    pass(1);
    ASSERT_EQ(GameManager::I()->RestShootCount(), 19);

    // Pressed before the next pomm has arrived. When it comes, the resting finger must not take
    // hold of it; that needs a new press, as the end of the test shows.
    Input::I().Press(sling);
    pass(120);
    EXPECT_FALSE(pad->IsAiming());
    Input::I().Release();
    pass(1);
    Input::I().Press(sling);
    pass(1);
    EXPECT_TRUE(pad->IsAiming());
}

TEST_F(StagePartsTest, APommTakesNoLayoutAlongIntoItsNextLife) {
    const auto layout = std::make_shared<Net::SpriteLayout>();
    layout->OffsetYInBubble = 0.2f;
    param->inGameData->CharaInfos[0].SpriteLayout = layout;
    param->charaDataList = param->inGameData->GetCharaData();
    Play();
    const auto heightOfFace = [](const BubbleChara& pomm) {
        for (const auto& part : pomm.Object().FindComponents<SpriteRenderer>())
            if (part->sprite && part->sprite->name.starts_with("chara_sprite"))
                return part->Object().Transform().position.y;
        // No face was found; no expected height is negative, so the test fails then.
        return -1.f;
    };
    BubbleChara& pomm = Put(0, {0, 5});
    EXPECT_FLOAT_EQ(heightOfFace(pomm), 0.2f);
    pomm.Release();
    // The same object must come back from the pool, now as a kind without a layout, or the check
    // of its height would say nothing.
    ASSERT_EQ(&Put(1, {0, 5}), &pomm);
    EXPECT_FLOAT_EQ(heightOfFace(pomm), 0);
}

TEST_F(StagePartsTest, TheBenchAndTheSlingChangePlaces) {
    // Deck indexes in the order of the shots: 3 goes to the sling and 1 to the bench.
    Puzzle().InitShotCharaOrders = {3, 1};
    Play();
    Frames(60);
    PlayerManager& player = *PlayerManager::I();
    EXPECT_EQ(player.CurrentBubbleChara()->CharaIndex(), 3);
    EXPECT_TRUE(player.ChangeNextChara());
    Frames(60);
    EXPECT_EQ(player.CurrentBubbleChara()->CharaIndex(), 1);
    EXPECT_EQ(player.NextWaitBubbleChara()->CharaIndex(), 3);
}

TEST_F(StagePartsTest, APoolGrowsOnlyWhileAllOfItsEffectsPlay) {
    Play();
    EffectManager& effects = *EffectManager::I();
    const auto playTwo = [&] {
        for (int i = 0; i < 2; ++i) effects.PlayBreakBubbleSmallEffect(Vec3(0));
        Frames(300);
        return effects.EffectSpace().Children().size();
    };
    const std::size_t before = effects.EffectSpace().Children().size();
    // Two effects at once need one more than the pool had. By the second round both have ended and
    // are used again, so the number of children stays.
    EXPECT_EQ(playTwo(), before + 1);
    EXPECT_EQ(playTwo(), before + 1);
}

TEST_F(StagePartsTest, AShapeFollowsItsNumbers) {
    auto& sphere = Instantiate<ParametricSphere>(scene);
    sphere.subdivisionsWidth = sphere.subdivisionsHeight = 6;
    sphere.radius = 2;
    // The numbers were changed after the sphere was made, and its mesh is built from them again
    // while frames run.
    Frames(2);
    ASSERT_GT(sphere.Mesh().vertices.size(), 30u);
    for (const auto& vertex : sphere.Mesh().vertices) EXPECT_NEAR(glm::length(vertex.position), 2, 1e-4);
}

TEST(PartyProgressTest, KnowsTheSumTheBestAndWhoComesBefore) {
    const Net::PartyProgress party{.InGameMissionProgresses = {{.UserId = 1, .MissionValue = 5},
                                                               {.UserId = 2, .MissionValue = 2},
                                                               {.UserId = 3, .MissionValue = 5}}};
    EXPECT_EQ(party.MissionValueSum(), 12);
    // Users 1 and 3 share the best value of 5, and both are named, in the order of the list.
    EXPECT_EQ(party.MvpUserIds(), (std::vector{1, 3}));
    // The sum up to and including the user: 5 + 2 = 7. A user who isn't in the party gets 0.
    EXPECT_EQ(party.AccumulatedMissionValue(2), 7);
    EXPECT_EQ(party.AccumulatedMissionValue(9), 0);
}

}
