#include "data/DataWorld.h"
#include "events/jigsaw/JigsawSaveData.h"
#include "events/totalpoint/edition10013/EventTotalPointResultManager10013.h"
#include "model/event/EventCommunicate.h"
#include "model/event/EventInvokeApi.h"
#include "model/event/EventItemResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventTop.h"
#include "model/event/adventure/AdventureEventBehaviour.h"
#include "model/event/adventure/AdventureEventResult.h"
#include "model/event/adventure/AdventureEventTop.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/puzzle/PuzzlePlayLog.h"
#include "model/stage/AttractionResult.h"
#include "model/stage/Stage.h"
#include "standin/AskStandIn.h"
#include "standin/events/Calendar.h"

using namespace Orbwell;

namespace {

// The same numbers stand as text at the start of the names given to GoToEvent.
constexpr int RING = 10012, PICTURES = 10013;

TEST(AdventureEventTopTest, TellsABeginnerFromWhoHasPointsAndFromWhoIsDone) {
    // On the first stage it takes a point to count as having points, while a later stage counts
    // even with 0. Stage 4 is the last in Stages, so being there means being done.
    for (const auto& [stage, points, hasPoint, isComplete] :
         {std::tuple(1, 0, false, false), {1, 1, true, false}, {2, 0, true, false}, {4, 0, true, true}}) {
        Net::AdventureEventTop top;
        // Nothing is known yet without StageInfo, and both answers have to be false then.
        EXPECT_FALSE(top.HasPoint() || top.IsComplete());
        top.StageInfo = std::make_shared<Net::AdventureEventStageInfo>(Net::AdventureEventStageInfo{
            .Stages = {0, 1, 4},
            .CurrentStage = stage,
            .CurrentStageProgress = std::make_shared<Net::ProgressValue>(Net::ProgressValue{.CurrentValue = points})});
        EXPECT_EQ(top.HasPoint(), hasPoint);
        EXPECT_EQ(top.IsComplete(), isComplete);
    }
}

// ---- The stand-in's adventures

class AdventureTest : public DataWorld {
protected:
    // The answer is unpacked from its body and returned by value, so an earlier one can still be
    // compared after later calls. The event must be an adventure, as the pointer is followed
    // without a check.
    static Net::AdventureEventTop Top(int id) {
        const HttpAnswer answer = StandIn::I().Answer({.url = fmt::format("/api/event/top?eventId={}", id)});
        Net::EventTopResponse response;
        response.Unpack(answer.body);
        return *response.AdventureEvent;
    }
    // All drops are of the one chara 1001, so pomms matters for missions that count it, and score
    // for points.
    static Net::AdventureEventResult Play(int id, int score, int pomms = 0) {
        Net::EventFinishApi api;
        api.Param.EventId = id;
        api.Param.Score = score;
        api.Param.PlayLog = std::make_shared<Net::PuzzlePlayLog>(
            Net::PuzzlePlayLog{.CharaDrops = {Net::CharaDrop{.CharaId = 1001, .DropCount = pomms}}});
        return *AskStandIn(api).AttractionResult->EventResult->AdventureEventResult;
    }
    static std::string Scenes(const Net::List<std::string>& names) { return fmt::to_string(fmt::join(names, " ")); }
};

TEST_F(AdventureTest, PointsFillPieceAfterPieceAndStopWhereThePictureEnds) {
    ASSERT_TRUE(GoToEvent("10013:middle"));
    // Far more points than the picture takes, so the rest of its pieces come at once: three of
    // them, and a fourth reward for the picture itself. The points stop at 1800, beyond which
    // there is no further piece to look up.
    const auto result = Play(PICTURES, 9'000'000);
    ASSERT_EQ(result.StageProgresses.size(), 3);
    EXPECT_EQ(result.StageProgresses[2].IntParams[1], 5);
    EXPECT_EQ(result.StageProgresses[0].IntParams[0], 1301);
    EXPECT_EQ(result.StageInfo->CurrentStageProgress->CurrentValue, 1800);
    EXPECT_EQ(result.AcquiredRewards.size(), 4);  // with that of the picture
    EXPECT_FALSE(result.GetStageProgress(1800));
    // The result still spoke of picture 1301. The next look at the event is already at 1302, with
    // none of its pieces laid.
    const auto status = Top(PICTURES).GetBehaviour(Net::AdventureEventBehaviourType::JigsawStatus);
    EXPECT_EQ(status->IntParams[0], 1302);
    EXPECT_EQ(status->IntParams[1], 0);
}

TEST_F(AdventureTest, PointsBeyondAPictureComeWithTheNextPlay) {
    ASSERT_TRUE(GoToEvent("10013:last"));
    const auto points = [] { return Top(PICTURES).StageInfo->CurrentStageProgress->CurrentValue; };
    const int shown = points() + Play(PICTURES, 300'000).TotalAcquiredPoint(), held = points();
    EXPECT_LT(held, shown);
    const auto next = Play(PICTURES, 0);
    // This play scored 0, yet its last entry brings what the picture before could not hold. If 500
    // were shown and 300 held, it would be 200.
    EXPECT_EQ(next.AcquiredPointInfoList[next.AcquiredPointInfoList.size() - 1].Point, shown - held);
    EXPECT_EQ(points(), held + next.TotalAcquiredPoint());
}

TEST_F(AdventureTest, PiecesOfTheNextPictureAreNotLaidOnThisOne) {
    Net::AdventureEventResult result{.IntParams = {PICTURES}};
    result.StageInfo = std::make_shared<Net::AdventureEventStageInfo>(Net::AdventureEventStageInfo{
        .CurrentStageProgress = std::make_shared<Net::ProgressValue>(Net::ProgressValue{.CurrentValue = 250})});
    // Each entry is a number of points with a jigsaw and its piece. 250 points reach the first
    // two, piece 5 of jigsaw 1 and piece 0 of jigsaw 2. Only the piece of jigsaw 1 may be saved,
    // or piece 0 would lie on the wrong picture.
    for (const auto& [points, place] : {std::pair(100, std::vector{1, 5}), {200, {2, 0}}, {300, {2, 1}}})
        result.StageProgresses.Add(
            {.StageProgress = std::make_shared<Net::ProgressValue>(Net::ProgressValue{.MaxValue = points}),
             .IntParams = place});
    EventTotalPointResultManager10013::SaveJigsaw(result);
    const JigsawOpenInfo saved = JigsawSaveData::GetOpenInfo(PICTURES);
    EXPECT_EQ(saved.JigsawId, 1);
    EXPECT_EQ(saved.ReleaseIndexes, std::vector{5});
}

TEST_F(AdventureTest, TheRingTellsOnceThatItsSceneryHasChanged) {
    ASSERT_TRUE(GoToEvent("10012:area"));
    EXPECT_EQ(Scenes(Top(RING).CutScene->CurrentParams), "Normal BgProgress2");
    EXPECT_TRUE(Play(RING, 9'000'000).IsSpecialStart());
    // Kept in a variable because this answer alone has BeforeParams; the call after it finds the
    // change already told.
    const auto changed = Top(RING);
    EXPECT_EQ(Scenes(changed.CutScene->BeforeParams), "Normal BgProgress2");
    EXPECT_EQ(Scenes(changed.CutScene->CurrentParams), "Special BgProgress0");
    EXPECT_FALSE(Top(RING).CutScene->BeforeParams);
    // With a score of 0 only the drops count for the special mission. The first 40 are not enough
    // for a reward, and the second 40 bring one.
    EXPECT_EQ(Play(RING, 0, 40).StageInfo->CurrentStageProgress->CurrentValue, 40);
    EXPECT_EQ(Play(RING, 0, 40).AcquiredRewards.size(), 1);
    const auto next = Top(RING);
    EXPECT_EQ(Scenes(next.CutScene->CurrentParams), "Special BgProgress1");
    EXPECT_EQ(next.StageInfo->StageMissionText, "送回40只噗噗队长");
}

TEST_F(AdventureTest, WhoPlaysOnIsLedFromWhatHeHasSeenLastToWhereHeIs) {
    ASSERT_TRUE(GoToEvent("10012:arrival"));
    // This look counts as having seen the scenery. The two plays that follow have no look between
    // them, so the next answer leads in one step from what was seen here to where the player is
    // now.
    Top(RING);
    for (int i = 0; i < 2; ++i) Play(RING, 9'000'000, 60);
    const auto scenes = Top(RING).CutScene;
    EXPECT_EQ(Scenes(scenes->BeforeParams) + " > " + Scenes(scenes->CurrentParams),
              "Special BgProgress2 > Special BgProgress3");
}

TEST_F(AdventureTest, AMissionCountsOnlyWhatItAsksFor) {
    const struct {
        const char *place, *text;
        int done;
    } cases[] = {{"10012:mission", "送回60只噗噗", 35},
                 {"10012:arrival", "送回50只晴空镇的伙伴", 25},
                 {"10012:stars", "打破10颗星星", 4}};
    // The same play is counted in three ways. All drops make 20 + 5 + 10 = 35, those of the town
    // only 20 + 5 = 25, since 1003 is not from there. The stars come from BubbleItemInvokes, which
    // lists kind and number: 3:4 gives 4, and 7:9 is left out.
    for (const auto& [place, text, done] : cases) {
        ASSERT_TRUE(GoToEvent(place));
        EXPECT_EQ(Top(RING).StageInfo->StageMissionText, text);
        Net::EventFinishApi api;
        api.Param.EventId = RING;
        api.Param.PlayLog = std::make_shared<Net::PuzzlePlayLog>();
        api.Param.PlayLog->BubbleItemInvokes = "7:9,3:4";
        for (const auto& [chara, count] : {std::pair(1001, 20), {1002, 5}, {1003, 10}})
            api.Param.PlayLog->CharaDrops.Add({.CharaId = chara, .DropCount = count});
        const auto result = AskStandIn(api).AttractionResult->EventResult->AdventureEventResult;
        EXPECT_EQ(result->StageInfo->CurrentStageProgress->CurrentValue, done);
    }
}

TEST_F(AdventureTest, AMarkBringsPointsButNoReward) {
    ASSERT_TRUE(GoToEvent("10012"));
    Net::EventInvokeApi api;
    api.Param.EventId = RING;
    Play(RING, 0);
    EXPECT_EQ(AskStandIn(api).IntParams[0], 99);
    EXPECT_EQ(Top(RING).GetBehaviour(Net::AdventureEventBehaviourType::HiddenChara)->IntParams[0], 2);
    // In this situation the same behaviour has to answer 0, where it was 2 after the mark.
    ASSERT_TRUE(GoToEvent("10012:all"));
    EXPECT_EQ(Top(RING).GetBehaviour(Net::AdventureEventBehaviourType::HiddenChara)->IntParams[0], 0);
}

TEST_F(AdventureTest, AFriendOnTheRingLeavesHisBalloonsOnce) {
    ASSERT_TRUE(GoToEvent("10012"));
    Net::EventCommunicateProcessApi api;
    api.Param.EventId = RING;
    api.Param.Id = Top(RING).EventCommunicateInfo->EventCommunicates[0].Id;
    // The same Id is sent twice on purpose: the second answer must still be 2 and not grow, and
    // afterwards the friend is no longer listed.
    for (int i = 0; i < 2; ++i) EXPECT_EQ(AskStandIn(api).EventCommunicateInfo->IntParams[1], 2);
    EXPECT_TRUE(Top(RING).EventCommunicateInfo->EventCommunicates.empty());
}

}
