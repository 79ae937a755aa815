/*
 * Checks on the real map how locks for a tutorial act on its markers. The tests enter the map,
 * hold all locks or give them back at once, and then count what can be clicked or tap and read the
 * state of the map.
 */
#include "model/map/Attraction.h"
#include "outgame/map/MapWorld.h"
#include "outgame/stage/UIMapStageSelect.h"
#include "tutorial/marker/MapMarkers.h"
#include "ui/marker/ButtonMarker.h"

using namespace Orbwell;

namespace {

class MapMarkersTest : public MapWorld {
protected:
    static CommonUIManager& Common() { return *CommonUIManager::I(); }

    // The cast is to a reference, so a marker without this interface throws instead of passing for
    // a locked one.
    static int Clickable(MarkerName name) {
        return int(std::ranges::count_if(Common().GetMarkers(name), [](const Ref<Marker>& marker) {
            return dynamic_cast<CheckClickInterface&>(*marker).CheckClickable();
        }));
    }
};

TEST_F(MapMarkersTest, ATutorialCanLeaveOneAttractionToThePlayerAndHearsOfHisTap) {
    ASSERT_TRUE(EnterMap());
    const auto first =
        Ref<AttractionMarker>::From(Common().GetMarker(MarkerName::AttractionIcon, Map().GetAttraction(11)->Id));
    ASSERT_TRUE(first);

    const Guard locks = Common().HoldAllLocks();
    for (const MarkerName name : {MarkerName::HeaderMenu, MarkerName::FooterMyPomm, MarkerName::FooterMapButtonGuide}) {
        // Asked first, because a name without markers would also count 0 clickable ones.
        EXPECT_TRUE(Common().CheckRegistMarker(name));
        EXPECT_EQ(Clickable(name), 0);
    }
    TapAttraction(11);
    EXPECT_EQ(Map().State(), MapState::ATTRACTION_TOP);

    // Lifts the lock for this one marker while the guard still holds the others, so the same tap
    // now leads on.
    first->ExceptionUnLock();
    TapAttraction(11);
    EXPECT_EQ(Map().State(), MapState::STAGE_TOP);
    EXPECT_TRUE(first->CheckOnClick());
    EXPECT_FALSE(first->CheckOnClick());
}

TEST_F(MapMarkersTest, UnlockingOpensNothingThatWasClosedBefore) {
    ASSERT_TRUE(EnterMap());
    TapAttraction(11);
    Common().HoldAllLocks().GiveBack();
    EXPECT_EQ(Clickable(MarkerName::StageIcon), 1);

    TapStage(11001);
    ASSERT_EQ(Map().State(), MapState::STAGE_SELECT);
    Common().HoldAllLocks().GiveBack();
    EXPECT_EQ(Clickable(MarkerName::FooterStart), 1);
    EXPECT_GT(Clickable(MarkerName::SupportItemSelectNode), 0);
    ASSERT_TRUE(Common().CheckRegistMarker(MarkerName::DisableSupportItemSelectNode));
    // These nodes were closed before the locks came, and giving the locks back must not open them.
    EXPECT_EQ(Clickable(MarkerName::DisableSupportItemSelectNode), 0);
}

}
