#include "Screenshot.h"
#include "assets/AssetBundleLoader.h"
#include "engine/device/Input.h"
#include "events/EventWorld.h"
#include "events/framework/direction/EventDirectionBase.h"
#include "events/framework/direction/EventDirectionInputManager.h"
#include "events/totalpoint/edition10012/EventTotalPointTopManager10012.h"
#include "events/totalpoint/edition10012/balloon/Event10012TopFriendPomm.h"
#include "events/totalpoint/edition10012/ring/Event10012TopModelDirection_Normal.h"
#include "events/totalpoint/edition10012/ring/EventTop10012RoundBG.h"
#include "events/totalpoint/edition10012/ring/EventTop10012RoundBGChara.h"
#include "events/totalpoint/edition10012/ring/EventTop10012RoundBGHiddenMark.h"
#include "events/totalpoint/edition10012/ui/RingParts.h"
#include "events/totalpoint/edition10012/ui/UIEventTotalPoint10012EffectFindHiddenMarkParts.h"
#include "model/event/EventCommunicate.h"
#include "model/event/EventPlay.h"
#include "model/event/adventure/AdventureEventTop.h"
#include "model/puzzle/PuzzlePlayLog.h"
#include "model/stage/Stage.h"
#include "outgame/map/attraction/EventGate.h"
#include "standin/AskStandIn.h"
#include "standin/StandIn.h"
#include "standin/events/Calendar.h"

using namespace Orbwell;

namespace {

class RingTest : public EventWorld {
protected:
    using Friend = Event10012TopFriendPomm;

    // A place that can't be reached gives false at once; otherwise the answer is whether the top
    // became free to leave in time.
    bool Opens(const std::string& place) {
        if (!GoToEvent(place)) return false;
        EventGate::OpenEventList(10012);
        return Within(60, [] { return Top() && Top()->CanEscape(); });
    }
    static Ref<EventTotalPointTopManager10012> Top() { return EventTotalPointTopManager10012::I(); }
    template<class T>
    Ref<T> Any() {
        // Takes what the search gives first, and that may be null; a caller that isn't sure has to
        // check.
        return world.Root().FindComponent<T>();
    }
};

TEST_F(RingTest, WhatTheServerRefusesTakesNothingFromThePlayer) {
    ASSERT_TRUE(Opens("10012"));
    const auto mark = Any<EventTop10012RoundBGHiddenMark>();
    const auto gauge = Any<UIEventTotalPoint10012CollectedPointParts>();
    ASSERT_TRUE(mark && gauge);
    // Kept from before the tap, to show afterwards that the refused mark has brought no points.
    const int points = gauge->CurrentPoint();
    refusals["/api/event/invoke"] = {.message = "no mark"};
    mark->OnTapUp();
    ASSERT_TRUE(Answer("no mark"));
    EXPECT_TRUE(Within(5, [&] { return !mark->IsShow(); }));
    EXPECT_EQ(gauge->CurrentPoint(), points);

    const auto visitor = Any<Friend>();
    // A reference, so that the checks below see the list as it is then and not as it was here. It
    // holds only while the top keeps the same EventCommunicateInfo.
    const auto& balloons = Top()->Adventure().EventCommunicateInfo->IntParams;
    refusals["/api/event-communicate/process"] = {.message = "not now"};
    visitor->OnTapDown();
    ASSERT_TRUE(Answer("not now"));
    // After the refusal the visitor has to be back in Flow, or the taps further down would not
    // find him ready.
    EXPECT_TRUE(Within(5, [&] { return visitor->CurrentState() == Friend::State::Flow; }));
    EXPECT_EQ(balloons[1], 0);
    // Without this the next taps would be refused as well.
    refusals.clear();
    // Two taps with no frame between them have to count as 2, and the visitor goes away after
    // them.
    visitor->OnTapDown();
    visitor->OnTapDown();
    EXPECT_TRUE(Within(10, [&] { return !visitor->Object().IsActive(); }));
    EXPECT_EQ(balloons[1], 2);
}

TEST_F(RingTest, OnTheFinishedRingMarksLeadNowhere) {
    ASSERT_TRUE(Opens("10012:all"));
    const auto ring = Any<EventTop10012RoundBG>();
    // Asks for a single mark, so that there is one to take at index 0.
    ring->SetActiveHiddenMark(12, 1);
    const auto mark = ring->HiddenMarks().at(0);
    Any<UIEventTotalPoint10012EffectFindHiddenMarkParts>()->Show(*mark);
    // The short limit is the point of the check: a refused mark above has 5 to disappear, this one
    // only 0.6.
    EXPECT_TRUE(Within(0.6f, [&] { return !mark->IsShow(); }));  // without a cheer
}

// The finger goes from x 420 over 220 to 20, which is 400 in two long frames of 0.05 each. The
// turn must come about although there are so few steps to measure it by.
TEST_F(RingTest, AQuickSwipeTurnsItAlsoWhenFramesAreLong) {
    ASSERT_TRUE(Opens("10012"));
    const auto direction = Any<Event10012TopModelDirection_Normal>();
    const float start = direction->TargetRotation().x;
    const auto frame = [&] {
        world.Frame(0.05f);
        // Called after the world's frame, so that a Press, Move or Release made next is met by a
        // world frame before BeginFrame comes round again.
        Input::I().BeginFrame();
    };
    Input::I().Press({420, 600});
    frame();
    // The comma keeps both calls in the loop: each move gets a frame of its own.
    for (const float x : {220.f, 20.f}) Input::I().Move({x, 600}), frame();
    Input::I().Release();
    frame();
    Frames(60);
    // Only the size of the turn counts here, not to which side it goes.
    EXPECT_GT(std::abs(direction->TargetRotation().x - start), 5);
}

TEST_F(RingTest, ItsDialogsStayAtHandWhenMemoryIsShort) {
    ASSERT_TRUE(Opens("10012"));
    // Used memory is set equal to all there is, so that the check on the next line has to report a
    // shortage.
    Device::I().usedMemoryMegabytes = Device::I().memoryMegabytes;
    EXPECT_TRUE(AssetBundleLoader::I()->CheckMemState());
    // Leaves time for whatever the shortage sets off before the template is looked for.
    Frames(2);
    EXPECT_TRUE(Assets::I().FindTemplate("UIEventBalloonDialog10012"));
}

TEST_F(RingTest, MarksLieWhereAreasAreOpenAndPommsWalkTheShortWay) {
    ASSERT_TRUE(Opens("10012"));
    const auto ring = Any<EventTop10012RoundBG>();
    // The expected counts follow two marks for each open area, with one area more than the number
    // given and at most twelve: 0 gives 2, 4 gives 10, and 11 and 12 both give 24. The wanted
    // number is an upper limit, so 4 areas with 3 wanted show 3, and 0 wanted shows none.
    for (const auto& [areas, wanted, shown] :
         {std::tuple(0, 99, 2), {4, 99, 10}, {4, 3, 3}, {11, 99, 24}, {12, 99, 24}, {5, 0, 0}}) {
        ring->SetActiveHiddenMark(areas, wanted);
        EXPECT_EQ(int(ring->HiddenMarks().size()), shown) << areas;
    }
    using Way = EventTop10012RoundBGChara::Way;
    const auto walker = Any<EventTop10012RoundBGChara>();
    // From 350 to 10 is 20 degrees to the right across zero, not 340 to the left. From 20 to 22 is
    // too near to walk, so the figure stays at 20.
    for (const auto& [from, to, way] :
         {std::tuple(350.f, 10.f, Way::Right), {10.f, 350.f, Way::Left}, {20.f, 22.f, Way::None}}) {
        walker->AppearAt(from);
        EXPECT_EQ(walker->WalkTo(to, 0), way) << from;
        Frames(200);
        // The remainder folds whole turns away, so that an angle of 370 is as good as 10.
        EXPECT_NEAR(std::remainder(walker->Angle() - (way == Way::None ? from : to), 360.f), 0, 0.1f);
    }
}

TEST_F(RingTest, WhoFollowsKeepsHisPlaceWhicheverWayTheViewTurns) {
    ASSERT_TRUE(Opens("10012:last"));  // two of its block are found
    const auto direction = Any<Event10012TopModelDirection_Normal>();
    const auto beside = [&](const char* name) {
        const auto follower = direction->Object().Find(name)->GetComponent<EventTop10012RoundBGChara>();
        // Folds the distance into -180 to 180. A follower at 358 with the view at 4.5 gives 353.5,
        // which becomes -6.5.
        return std::remainder(follower->Angle() - direction->TargetRotation().x, 360.f);
    };
    const float start = direction->TargetRotation().x;
    // Goes down, up and down again, so that the followers have to settle after turns to both
    // sides.
    for (const float angle : {start - 40, start, start - 40}) {
        direction->TweenCameraRotate(angle, 1);
        // Followers may lag behind the view; their places are checked only after a long rest.
        Frames(600);
        EXPECT_NEAR(beside("Found1"), -6.5f, 0.5f) << angle;
        EXPECT_NEAR(beside("Found2"), 6.5f, 0.5f) << angle;
    }
}

TEST_F(RingTest, WhoHasPlayedOnSeesWhereHeIsNow) {
    using Direction = EventTotalPointTopModelManager10012::DirectionEnum;
    ASSERT_TRUE(Opens("10012:arrival"));
    PressBack();
    ASSERT_TRUE(ComesToMap());
    Net::EventFinishApi play;
    play.Param.EventId = 10012;
    play.Param.Score = 9'000'000;
    play.Param.PlayLog = std::make_shared<Net::PuzzlePlayLog>(
        Net::PuzzlePlayLog{.CharaDrops = {Net::CharaDrop{.CharaId = 1001, .DropCount = 100}}});
    for (int i = 0; i < 2; ++i) AskStandIn(play);

    EventGate::OpenEventList(10012);
    std::string way;
    ASSERT_TRUE(Within(90, [&] {
        // There is no top until its screen has been made, so both it and the shown direction are
        // checked before the index is read.
        const auto scenery = Top() ? Top()->EventTopModelManager() : nullptr;
        if (!scenery || !scenery->IsDirectionShow()) return false;
        const auto shown = std::string(NameOf(Direction(scenery->CurrentDirectionEnumIndex()))) + " ";
        // The look is repeated many times, so a name is added only when it differs from the last
        // one. A direction that came back later would be added again, and the test would notice.
        if (!way.ends_with(shown)) way += shown;
        return Top()->CanEscape();
    }));
    EXPECT_EQ(way, "Special ");
}

TEST_F(RingTest, OthersJoinTheFlightBeforeItComesToTheNextBlock) {
    using Direction = EventTotalPointTopModelManager10012::DirectionEnum;
    const auto isShown = [](Direction direction) {
        const auto scenery = Top() ? Top()->EventTopModelManager() : nullptr;
        return scenery && scenery->IsDirectionShow() && scenery->CurrentDirectionEnumIndex() == int(direction);
    };
    const auto riders = [] {
        // Counts only pomms with a character; places without one have an ID that isn't above zero.
        return std::ranges::count_if(
            Top()->EventTopModelManager()->CurrentDirection()->Object().FindComponents<EventPommController>(),
            [](const auto& pomm) { return pomm->CharaID() > 0; });
    };
    ASSERT_TRUE(Opens("10012:arrival"));
    // The number before the play, to compare with the 7 that are there when the player returns.
    EXPECT_EQ(riders(), 3);
    PressBack();
    ASSERT_TRUE(ComesToMap());
    Net::EventFinishApi play;
    play.Param.EventId = 10012;
    play.Param.PlayLog = std::make_shared<Net::PuzzlePlayLog>(
        Net::PuzzlePlayLog{.CharaDrops = {Net::CharaDrop{.CharaId = 1001, .DropCount = 100}}});
    // One play only, unlike in the test before: here the flight is shown and then the normal view
    // follows.
    AskStandIn(play);

    EventGate::OpenEventList(10012);
    ASSERT_TRUE(Within(60, [&] { return isShown(Direction::Special); }));
    EXPECT_EQ(riders(), 7);
    for (const char* moment : {"ring/arrival-1", "ring/arrival-2", "ring/arrival-3"}) {
        Frames(50);
        TakeScreenshot(moment);
    }
    // The word about it comes first. What is found before the screen is there couldn't fly into it.
    ASSERT_TRUE(Within(20, [&] { return isShown(Direction::Normal); }));
    Frames(90);
    // The normal view is there already, but the interface is still closed and touches are blocked.
    // Both have to last until the player is free to leave.
    EXPECT_TRUE(Top()->EventTopUiManager()->IsClosed());
    EXPECT_TRUE(Top()->EventTopModelManager()->Input()->IsInputBlock());
    ASSERT_TRUE(Within(20, [] { return Top()->CanEscape(); }));
    EXPECT_TRUE(isShown(Direction::Normal));
    EXPECT_FALSE(Top()->EventTopModelManager()->Input()->IsInputBlock());
}

}
