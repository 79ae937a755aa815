/*
 * Follows the snack house of event 10011, whose look depends on what the server tells and on the
 * progress the player saw last. One test reads the house's state from text. The others visit the
 * event at prepared places and write down each direction and layout on the way, or change the team
 * while the house is open. The visits of one test build on each other, since each may change the
 * saved progress.
 */
#include <set>
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "events/EventWorld.h"
#include "events/framework/direction/EventDirectionBase.h"
#include "events/totalpoint/edition10011/EventTotalPointTopManager10011.h"
#include "model/event/team/UserEventTeam.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/attraction/EventGate.h"
#include "standin/events/Calendar.h"

using namespace Orbwell;

namespace {

using Direction = SnackHouse::DirectionEnum;
constexpr int SNACKS = 10011;

TEST(SnackHouseTest, WhatCannotBeReadIsAsAtTheBeginning) {
    // A part that is missing or can't be read falls back to its beginning: an unknown "Party"
    // becomes Normal, BgProgress11 becomes 0 although BgProgress10 is still read, and a bare 3
    // counts no snacks.
    for (const auto& [text, direction, stage, snacks] :
         {std::tuple("Special|BgProgress2|ItemProgress5", Direction::Special, 2, 5),
          {"Complete|BgProgress10", Direction::Complete, 10, 0},
          {"Party|BgProgress11|3", Direction::Normal, 0, 0},
          {"", Direction::Normal, 0, 0}}) {
        const SnackHouse house = SnackHouse::Read(text);
        EXPECT_EQ(std::tuple(house.direction, house.stage, house.snacks), std::tuple(direction, stage, snacks)) << text;
    }
}

class SnackHouseTopTest : public EventWorld {
protected:
    // Gives the direction's name and the layout's number, such as "Special/1". A top manager has
    // to exist, which Visit checks first.
    static std::string Shown() {
        const auto top = EventTopManagerBase::I();
        return fmt::format("{}/{}", NameOf(Direction(top->EventTopModelManager()->CurrentDirectionEnumIndex())),
                           top->EventTopUiManager()->GetLayoutState());
    }

    // With all directions on the way there.
    std::string Visit(const std::string& place) {
        EXPECT_TRUE(GoToEvent(place));
        EventGate::OpenEventList(SNACKS);
        std::string way;
        const bool isOpen = Within(60, [&] {
            const auto top = EventTopManagerBase::I();
            // Each change is added with a blank before it, which is why the expected texts begin
            // with one. Looks that find nothing new add nothing.
            if (top && top->EventTopModelManager()->CurrentDirection() && !way.ends_with(Shown())) way += " " + Shown();
            return top && top->CanEscape();
        });
        PressBack();
        // A visit that never opens or never gets back gives an empty text, so the comparison in
        // the test fails.
        return isOpen && ComesToMap() ? way : "";
    }
};

// What has changed is told from what he has seen last; a house that stays as it is has nothing to tell.
TEST_F(SnackHouseTopTest, AVisitBeginsWithWhatThePlayerHasSeen) {
    // The order of these visits matters, as each starts from the progress the one before has left.
    EXPECT_EQ(Visit("10011"), " Opening/0 Normal/0");
    EXPECT_EQ(Visit("10011:shelf"), " Normal/0");
    EXPECT_EQ(EventTotalPointUtility10011::LoadItemProgress(SNACKS), 3);
    EXPECT_EQ(Visit("10011:mission"), " Normal/1 Special/1");
    EXPECT_EQ(Visit("10011:second"), " Special/0 Normal/0");
    EXPECT_EQ(EventTotalPointUtility10011::LoadBgProgress(SNACKS), 1);
    EXPECT_EQ(Visit("10011:ended"), " Normal/3");
    EXPECT_EQ(Visit("10011:last"), " Normal/1 Special/1");  // the second house was made finer without him
    EXPECT_EQ(EventTotalPointUtility10011::LoadBgProgress(SNACKS), 2);
    EXPECT_EQ(Visit("10011:all"), " Special/2 Ending/2 Complete/2");
    // The same place a second time: the ending has been seen, and only the finished house is left.
    EXPECT_EQ(Visit("10011:all"), " Complete/2");
    EXPECT_EQ(Visit("10011"), " Normal/0");  // the event has come again
}

TEST_F(SnackHouseTopTest, WhoPlaysNextStandsBeforeTheHouse) {
    ASSERT_TRUE(GoToEvent("10011:mission"));
    EventGate::OpenEventList(SNACKS);
    ASSERT_TRUE(Within(60, [] { return EventTopManagerBase::I() && EventTopManagerBase::I()->CanEscape(); }));
    // Looks the current direction up again at each call, so figures made after the change are
    // found too.
    const auto standing = [] {
        std::set<int> ids;
        const auto scenery = EventTopManagerBase::I()->EventTopModelManager()->CurrentDirection();
        for (const auto& pomm : scenery->Object().FindComponents<EventPommController>()) ids.insert(pomm->CharaID());
        return ids;
    };
    constexpr int OTHER = 1003;
    // If this one stood there already, the wait at the end would prove nothing.
    ASSERT_FALSE(standing().contains(OTHER));
    Data().GetTeam(SNACKS)->UpdateMemberChara(0, OTHER);
    // The team's data has been changed directly, so the screen still has to be told.
    OutGameUI::I()->InvokeUpdateTeamPommEvent();
    EXPECT_TRUE(Within(10, [&] { return standing().contains(OTHER); }));
}

}
