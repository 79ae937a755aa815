/*
 * Tests the windows that belong to the places along the street: houses, empty plots, decorations
 * and the attraction sign. A tap on what stands at a position opens its window, and the button
 * handlers lead on to further windows or send a request. The outcome is then checked on the
 * managers of houses and decorations and in the cached data. ExpectStreetIsFree stands between the
 * sequences, since a street still held by one window would spoil the next tap.
 */
#include "Screenshot.h"
#include "data/cache/UserBuildingData.h"
#include "model/town/BuildingLevel.h"
#include "model/town/DecoLevel.h"
#include "model/town/StreetBuild.h"
#include "standin/StandIn.h"
#include "town/StreetWorld.h"
#include "town/street/building/StreetBuildingManager.h"
#include "town/street/building/StreetSigns.h"
#include "town/street/deco/StreetDecoManager.h"
#include "town/street/dialogs/SignInfos.h"
#include "town/street/dialogs/UI_TownBuildBuilding.h"
#include "town/street/dialogs/UI_TownBuildingGradeUp.h"
#include "town/street/dialogs/UI_TownBuildingInfo.h"
#include "town/street/dialogs/UI_TownMove.h"
#include "town/view/TownInputManager.h"

using namespace Orbwell;

namespace {

class StreetSlotWindowsTest : public StreetWorld {
protected:
    static StreetBuildingManager& Houses() { return *StreetManager::I()->Building(); }
    static StreetDecoManager& Decos() { return *StreetManager::I()->Deco(); }
};

TEST_F(StreetSlotWindowsTest, AHouseTellsWhatItLacksAndMakesRoomForAnother) {
    Enter();
    Houses().GetObjectByPosition(2)->TapAction();
    Opened<UI_TownBuildingInfo>("street_window_other_house");
    Houses().GetObjectByPosition(1)->TapAction();  // the key over it is still there
    auto& info = Opened<UI_TownBuildingInfo>("street_window_house");
    // A window of this type was already open for the other house, so only the name shows that it
    // now tells about the house at position 1.
    EXPECT_EQ(TextAt(info, "Place/Window/Detail/Head/Name"), Houses().GetBuildingByPosition(1)->Param().Name);
    EXPECT_TRUE(StreetManager::I()->IsProcStopped());
    info.OpenGradeUp();
    auto& gradeUp = Opened<UI_TownBuildingGradeUp>("street_window_house_lacks_stars");
    // Without enough stars the Yes button is locked, and closing leads back to the window of the
    // house.
    EXPECT_FALSE(gradeUp.Object().Find("Box/Yes")->GetComponent<Button>()->isInteractable);
    gradeUp.OnClickClose();
    Opened<UI_TownBuildingInfo>("street_window_house_again").BuildBuilding();
    Opened<UI_TownBuildBuilding>("street_window_house_stock").OnBuildButton();
    // Building on a taken position replaces the house there: the one with id 3 turns up at
    // position 1.
    EXPECT_TRUE(Await([] { return bool(Houses().GetBuildingById(3)); }));
    EXPECT_EQ(Houses().GetBuildingById(3)->position, 1);
    ExpectStreetIsFree();

    Houses().GetObjectByPosition(3)->TapAction();
    auto& stock = Opened<UI_TownBuildBuilding>("street_window_plot");
    stock.OnClickClose();
    Frames(2);
    // Two frames after the click the window is still closing, yet the player's pomm has to be back
    // already; the street does not wait for the window to finish.
    EXPECT_TRUE(stock.IsState(UIState::Closing) && Pomms().MyPomm()->IsShow());
    ExpectStreetIsFree();
}

TEST_F(StreetSlotWindowsTest, ADecorationIsPlacedMadeBetterAndMoved) {
    Enter();
    Decos().GetObjectByPosition(1)->TapAction();
    Opened<UI_TownBuildDeco>("street_window_deco_stock").OnBuildButton();
    EXPECT_TRUE(Await([] { return bool(Decos().GetDecoById(2)); }));
    ExpectStreetIsFree();
    Frames(60);

    const auto tree = Decos().GetDecoById(2);
    tree->TapAction();
    Opened<UI_TownDecoGradeUp>("street_window_deco_gradeup").OnClickGradeUp();
    // Both are awaited together, as the tree may still be growing when its level is already 2.
    EXPECT_TRUE(Await([&] { return tree->Param().Now->Level == 2 && tree->Object().Transform().scale.x > 1.1f; }));
    Frames(15);
    TakeScreenshot("street_window_deco_better");
    // No tap comes before this: the info window follows the upgrade by itself.
    Opened<UI_TownDecoInfo>("street_window_deco").BuildingMove();
    auto& move = Opened<UI_TownMove>("street_window_deco_move");
    move.OnClickLeftArrowButton();
    Frames(30);
    TakeScreenshot("street_window_deco_moved");
    // The tree moves at once with the arrow, while the stored location is checked only after the
    // move has been submitted.
    EXPECT_EQ(tree->position, 2);
    move.OnSubmitButton();
    ExpectStreetIsFree();
    EXPECT_EQ(All().Data.UserDeco.Get(2)->Location, 2);
    // Place 1, where the tree was built, now belongs to the decoration with id 1, so the move has
    // to update both entries and not just the tree's.
    EXPECT_EQ(All().Data.UserDeco.Get(1)->Location, 1);
    // The street is free before the window has quite gone, so its end is awaited separately.
    EXPECT_TRUE(Await([&] { return move.IsClosed(); }));
}

TEST_F(StreetSlotWindowsTest, ASignAnswersAlsoWhileItsWindowCloses) {
    Enter();
    // The second round taps the sign one frame after ForceClose, and the window must open again
    // although the first one may not be done closing.
    for (int i = 0; i < 2; ++i) {
        Houses().AttractionSign()->TapAction();
        Opened<UI_TownAttraction>("street_window_attraction").ForceClose();
        Frames(1);
    }
    ExpectStreetIsFree();
}

TEST_F(StreetSlotWindowsTest, WhatTheServerRefusesStaysAndTheStreetIsBack) {
    Enter();
    StandIn::I().On<Net::BuildingBuildApi>([](auto&, auto&) { throw StandIn::Refusal{.message = "no"}; });
    Houses().GetObjectByPosition(1)->TapAction();
    // Putting a house away goes through the same build request, which is refused here.
    Opened<UI_TownBuildingInfo>("street_window_house").PutAway();
    Frames(60);
    EXPECT_TRUE(PressOk());
    ExpectStreetIsFree();
    // The house may go only once the server has agreed, so it still stands at its place.
    EXPECT_TRUE(Houses().GetBuildingByPosition(1));
}

}
