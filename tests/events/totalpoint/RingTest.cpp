#include "events/EventWorld.h"
#include "events/totalpoint/edition10012/EventTotalPointTopManager10012.h"
#include "events/totalpoint/edition10012/balloon/Event10012TopFriendPomm.h"
#include "events/totalpoint/edition10012/ring/EventTop10012RoundBG.h"
#include "events/totalpoint/edition10012/ring/EventTop10012RoundBGChara.h"
#include "events/totalpoint/edition10012/ring/EventTop10012RoundBGHiddenMark.h"
#include "events/totalpoint/edition10012/ui/RingParts.h"
#include "model/event/EventCommunicate.h"
#include "model/event/adventure/AdventureEventTop.h"
#include "outgame/map/attraction/EventGate.h"
#include "standin/events/Calendar.h"

using namespace Orbwell;

namespace {

class RingTest : public EventWorld {
protected:
    using Friend = Event10012TopFriendPomm;

    bool Opens(const std::string& place) {
        if (!GoToEvent(place)) return false;
        EventGate::OpenEventList(10012);
        return Within(60, [] { return Top() && Top()->CanEscape(); });
    }
    static Ref<EventTotalPointTopManager10012> Top() { return EventTotalPointTopManager10012::I(); }
    template<class T>
    Ref<T> Any() {
        return world.Root().FindComponent<T>();
    }
};

TEST_F(RingTest, WhatTheServerRefusesTakesNothingFromThePlayer) {
    ASSERT_TRUE(Opens("10012"));
    const auto mark = Any<EventTop10012RoundBGHiddenMark>();
    const auto gauge = Any<UIEventTotalPoint10012CollectedPointParts>();
    ASSERT_TRUE(mark && gauge);
    const int points = gauge->CurrentPoint();
    refusals["/api/event/invoke"] = {.message = "no mark"};
    mark->OnTapUp();
    ASSERT_TRUE(Answer("no mark"));
    EXPECT_TRUE(Within(5, [&] { return !mark->IsShow(); }));
    EXPECT_EQ(gauge->CurrentPoint(), points);

    const auto visitor = Any<Friend>();
    const auto& balloons = Top()->Adventure().EventCommunicateInfo->IntParams;
    refusals["/api/event-communicate/process"] = {.message = "not now"};
    visitor->OnTapDown();
    ASSERT_TRUE(Answer("not now"));
    EXPECT_TRUE(Within(5, [&] { return visitor->CurrentState() == Friend::State::Flow; }));
    EXPECT_EQ(balloons[1], 0);
    refusals.clear();
    visitor->OnTapDown();
    visitor->OnTapDown();
    EXPECT_TRUE(Within(10, [&] { return !visitor->Object().IsActive(); }));
    EXPECT_EQ(balloons[1], 2);
}

TEST_F(RingTest, MarksLieWhereAreasAreOpenAndPommsWalkTheShortWay) {
    ASSERT_TRUE(Opens("10012"));
    const auto ring = Any<EventTop10012RoundBG>();
    for (const auto& [areas, wanted, shown] :
         {std::tuple(0, 99, 2), {4, 99, 10}, {4, 3, 3}, {11, 99, 24}, {12, 99, 24}, {5, 0, 0}}) {
        ring->SetActiveHiddenMark(areas, wanted);
        EXPECT_EQ(int(ring->HiddenMarks().size()), shown) << areas;
    }
    using Way = EventTop10012RoundBGChara::Way;
    const auto walker = Any<EventTop10012RoundBGChara>();
    for (const auto& [from, to, way] :
         {std::tuple(350.f, 10.f, Way::Right), {10.f, 350.f, Way::Left}, {20.f, 22.f, Way::None}}) {
        walker->AppearAt(from);
        EXPECT_EQ(walker->WalkTo(to, 0), way) << from;
        Frames(200);
        EXPECT_NEAR(std::remainder(walker->Angle() - (way == Way::None ? from : to), 360.f), 0, 0.1f);
    }
}

}
