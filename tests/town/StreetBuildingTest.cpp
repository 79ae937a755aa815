/*
 * Works the row of buildings on the street: building, storing, replacing, swapping and improving
 * houses, with the empty plots, the signs and the stock list around them. Steps that need the
 * server are routines, which Play runs to their end, while the swaps of a move happen at once and
 * reach the server with MoveSave. Standing turns the row into a list of ids that is compared after
 * each step. What the street reads on loading, such as saved buildings or tickets, has to be
 * changed before Enter.
 */
#include "Screenshot.h"
#include "core/Game.h"
#include "data/cache/UserBuildingData.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Renderer.h"
#include "engine/physics/Physics3D.h"
#include "engine/template/Templates.h"
#include "engine/ui/Canvas.h"
#include "model/town/BuildingLevel.h"
#include "model/town/StreetBuild.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "outgame/scene/SceneOutGame.h"
#include "standin/StandIn.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"
#include "town/StreetWorld.h"
#include "town/street/StreetPlayer.h"
#include "town/street/background/StreetBackgroundCharacter.h"
#include "town/street/background/StreetBackgroundManager.h"
#include "town/street/building/StreetBuildingManager.h"
#include "town/street/slot/StockScrollView.h"
#include "town/ui/StreetUIManager.h"
#include "town/ui/UI_StreetGradeUpIcon.h"
#include "town/view/TownCameraManager.h"
#include "tutorial/TutorialManager.h"

using namespace Orbwell;

namespace {

// A merry-go-round in the first slot, a bakery in the second, an empty plot in the third, and a flower shop in stock.
class StreetBuildingTest : public StreetWorld {
protected:
    void Enter() {
        StreetWorld::Enter();
        ASSERT_GE(Row().AllObjects().size(), 3u);
    }
    static StreetBuildingManager& Row() { return *StreetManager::I()->Building(); }

    // The building of each slot, 0 for a plot.
    static std::vector<int> Standing() {
        std::vector<int> ids;
        for (int slot = 1; slot <= 3; ++slot) {
            // Each slot must hold exactly one object. A plot left behind under a new house, or a
            // slot with nothing in it, fails here whichever test is running.
            EXPECT_EQ(std::ranges::count(Row().AllObjects(), slot, [](auto& object) { return object->position; }), 1);
            const auto building = Row().GetBuildingByPosition(slot);
            ids.push_back(building ? building->Param().BuildingId : 0);
            // During a move the houses change places on screen before their records do, so the two
            // are compared only outside a move.
            if (building && !Row().IsMove()) EXPECT_EQ(building->Param().Location, slot);
        }
        return ids;
    }
    using Ids = std::vector<int>;
};

TEST_F(StreetBuildingTest, HousesAreBuiltPutAwayAndReplaced) {
    Enter();
    EXPECT_EQ(Standing(), (Ids{2, 1, 0}));
    StreetManager::I()->Player()->MoveTo(4.5f, true);
    Frames(30);
    TakeScreenshot("street_houses");

    Play(Row().Pick(3, Row().GetObjectByPosition(3)));
    EXPECT_EQ(Standing(), (Ids{2, 1, 3}));
    Play(Row().ToStock(Row().GetObjectByPosition(1)));
    EXPECT_EQ(Standing(), (Ids{0, 1, 3}));
    // Building 2 went into stock in the step before and now takes the slot of building 1, which
    // goes into stock in its turn. That is why one building is in stock below.
    Play(Row().Pick(2, Row().GetObjectByPosition(2)));
    EXPECT_EQ(Standing(), (Ids{0, 2, 3}));
    EXPECT_EQ(All().Data.UserBuilding.GetStocks().size(), 1u);
    StreetManager::I()->Player()->MoveTo(7, true);
    Frames(30);
    TakeScreenshot("street_houses_changed");
}

TEST_F(StreetBuildingTest, AnAnswerThatTellsNothingLeavesThePlot) {
    Enter();
    const int step = TutorialManager::I()->tutorialStep;
    // The handler replaces the normal reply and leaves the answer empty. Nothing may be built from
    // it, and the tutorial must not move on.
    StandIn::I().On<Net::BuildingBuildApi>([](auto&, auto&) {});
    Play(Row().Pick(3, Row().GetObjectByPosition(3)));
    EXPECT_EQ(Standing(), (Ids{2, 1, 0}));
    EXPECT_EQ(TutorialManager::I()->tutorialStep, step);
}

TEST_F(StreetBuildingTest, AHouseChangesPlacesWithOneOtherUntilThatIsSavedOrLeft) {
    Enter();
    const auto passerBy = StreetManager::I()->Background()->BackgroundChara()->Object().FindComponent<BoxCollider3D>();
    Row().MoveStart(*Row().GetObjectByPosition(1));
    EXPECT_TRUE(StreetManager::I()->IsProcStopped());
    // While houses are being moved the passer-by cannot be tapped.
    EXPECT_FALSE(passerBy->IsEnabled());
    Row().Change(*Row().GetObjectByPosition(2), true);
    EXPECT_EQ(Standing(), (Ids{1, 2, 0}));
    // The earlier swap is undone first. From the start {2, 1, 0}, slots 1 and 3 change places,
    // which gives {0, 1, 2}. Swapping on from {1, 2, 0} would give {1, 0, 2}.
    Row().Change(*Row().GetObjectByPosition(3), true);
    EXPECT_EQ(Standing(), (Ids{0, 1, 2}));
    Frames(40);
    TakeScreenshot("street_moving");
    Row().Change(*Row().GetObjectByPosition(1), true);  // back home
    EXPECT_FALSE(Row().Target());
    Row().Change(*Row().GetObjectByPosition(2), true);
    // Ending without saving puts the houses back. Standing now compares the records as well, since
    // the move is over.
    Row().MoveEnd();
    EXPECT_EQ(Standing(), (Ids{2, 1, 0}));
    EXPECT_FALSE(StreetManager::I()->IsProcStopped());
    EXPECT_TRUE(passerBy->IsEnabled());

    Row().MoveStart(*Row().GetObjectByPosition(1));
    Row().Change(*Row().GetObjectByPosition(2), true);
    // The saved move has to reach the records too, which Standing checks once IsMove is false.
    Play(Row().MoveSave());
    EXPECT_FALSE(Row().IsMove());
    EXPECT_EQ(Standing(), (Ids{1, 2, 0}));
}

TEST_F(StreetBuildingTest, AFingerTakesTheMovedHouseAlong) {
    Enter();
    StreetManager::I()->Player()->MoveTo(4.5f, true);
    // The camera has to come to rest first, because placeOf projects through it as it stands at
    // the moment of the call.
    Frames(60);
    const auto house = Row().GetObjectByPosition(1);
    const Camera& camera = *StreetManager::I()->Camera()->Main();
    const auto placeOf = [&](float x) { return Vec2(camera.WorldToScreen({x, 1, 3.2f})); };
    Row().MoveStart(*house);
    Input::I().Press(placeOf(3));
    house->OnTapDown();
    EXPECT_TRUE(Row().IsDragModeOn());
    // Starts the next input frame by hand, so that the press and the movement do not fall into
    // one.
    Input::I().BeginFrame();
    Input::I().Move(placeOf(4.4f));
    Frames(1);
    EXPECT_NEAR(house->Object().Transform().WorldPosition().x, 4.4f, 0.2f);
    Input::I().Move(placeOf(6));
    Frames(1);
    // The house takes slot 2 while the finger is still down. Letting go merely leaves it to settle
    // there.
    EXPECT_EQ(house->position, 2);
    Input::I().Release();
    Frames(30);
    EXPECT_FALSE(Row().IsDragModeOn());
    EXPECT_EQ(Standing(), (Ids{1, 2, 0}));
    Row().MoveEnd();
}

TEST_F(StreetBuildingTest, ABetterHouseTakesItsPlaceAndIconsNeverPileUp) {
    Enter();
    const auto icons = [] {
        return StreetManager::I()->UI()->Object().FindComponents<UI_StreetGradeUpIconControl>().size();
    };
    const auto bakery = Row().GetBuildingById(1);
    // A copy, so that the bakery gets a new record and does not have its own changed underneath
    // it. It also keeps the old price for the sum further down.
    const auto better = std::make_shared<Net::UserBuilding>(bakery->Param());
    better->CurrentStar = better->MaxStar;
    bakery->UpdatedByPresentReceive(better);
    // The same present arriving twice must not add a second icon.
    bakery->UpdatedByPresentReceive(better);
    EXPECT_EQ(icons(), 1u);
    StreetManager::I()->Player()->MoveTo(4.5f, true);
    Frames(30);
    TakeScreenshot("street_gradeup");

    // Started as a routine of its own and not through Play, because the message has to be
    // confirmed while it is running.
    const RoutineHandle refused = bakery->StartRoutine(bakery->GradeUp());  // the server knows of fewer stars
    Frames(60);
    EXPECT_TRUE(PressOk());
    EXPECT_FALSE(refused.IsRunning());
    EXPECT_EQ(bakery->Param().Now->Level, 2);
    EXPECT_EQ(icons(), 1u);

    // The server keeps its own record of the building. It needs the stars as well before it will
    // agree.
    FindKept(ThePlayer().UserBuildings, bakery->RecordId())->CurrentStar = better->MaxStar;
    const Ref<Sprite> before = bakery->Object().GetComponent<SpriteRenderer>()->sprite;
    Play(bakery->GradeUp());
    EXPECT_EQ(bakery->Param().Now->Level, 3);
    // Taken from the copy, as the bakery's own Cost is by now that of the next level.
    EXPECT_EQ(All().Data.GetUser()->Coin, 12500 - better->Cost);
    EXPECT_EQ(bakery->Param().Cost, 2 * bakery->Param().Now->PurchasePrice) << "both of which he needs to have";
    EXPECT_NE(bakery->Object().GetComponent<SpriteRenderer>()->sprite, before);
    EXPECT_EQ(icons(), 0u);
}

TEST_F(StreetBuildingTest, APlotLiesOnlyWhereNothingStands) {
    All().Data.UserBuilding.Get(1)->Location = 1;
    // Location 0 takes a building off the street, so slot 1 is the one that stays occupied and
    // plots are due in 2 and 3.
    All().Data.UserBuilding.Get(3)->Location = 0;
    Enter();
    Ids plots;
    for (const auto& object : Row().AllObjects())
        if (Ref<StreetLandSign>::From(object)) plots.push_back(object->position);
    EXPECT_EQ(plots, (Ids{2, 3}));
}

TEST_F(StreetBuildingTest, WhereAHouseCannotBeShownNobodyCanBuild) {
    All().Data.UserBuilding.Get(1)->BuildingId = 99;
    Enter();
    EXPECT_TRUE(Row().GetBuildingByPosition(1));
    // A house that cannot be shown keeps its slot, without a plot that could be built on. The
    // neighbouring slot is not affected.
    EXPECT_FALSE(Row().GetObjectByPosition(2));
    EXPECT_TRUE(Row().GetObjectByPosition(3));
    // Counts the errors and empties the list in one step, so that these two expected ones are not
    // found there later.
    EXPECT_EQ(std::exchange(errors, {}).size(), 2u);  // for its picture, and for that of its goods
}

TEST_F(StreetBuildingTest, SignsTellOfParadesAndOfALongerRoad) {
    // Given to the server's player before loading, so that the ticket is there when the street
    // asks.
    ThePlayer().Give({.Type = ItemType::SpecialParadeTicket, .Amount = 1, .Attribute = "1"});
    Enter();
    // One past the three slots for houses.
    EXPECT_EQ(Row().SellSign()->position, 4);
    const auto look = [] { return Row().ParadeSign()->Object().GetComponent<SpriteRenderer>()->sprite; };
    StreetManager::I()->UI()->SetNowParadePoint({.Point = 1, .RequirePoint = 10});
    Frames(1);
    const auto waiting = look();
    // Enough points for a parade. The sign needs a frame to notice, then changes its picture and
    // shows the arch.
    StreetManager::I()->UI()->SetNowParadePoint({.Point = 10, .RequirePoint = 10});
    Frames(1);
    EXPECT_NE(look(), waiting);
    EXPECT_TRUE(IsShown(*Row().ParadeSign(), "Arch"));
    StreetManager::I()->Player()->MoveTo(-2, true);
    Frames(30);
    TakeScreenshot("street_parade_sign");
    StreetManager::I()->Player()->MoveTo(12, true);
    Frames(30);
    TakeScreenshot("street_sell_sign");
}

TEST_F(StreetBuildingTest, TheStockIsLeafedThroughWithArrowsAtItsEndsGone) {
    GameObject& canvas = SceneOutGame::Current()->Object().AddChild("Screen");
    canvas.AddComponent<Canvas>().sortingOrder = 100;
    StockScrollView& list = Instantiate<StockScrollView>(canvas);
    int selected = -1;
    list.onSelectIndexAction = [&](int index) { selected = index; };
    // Set reports index 0 at once, so the callback has to be in place before it.
    list.Set(CardsOf(All().Data.UserBuilding.GetAll()), 350);
    EXPECT_EQ(selected, 0);
    EXPECT_FALSE(IsShown(list, "Left"));
    // At the first card this must do nothing. If it wrapped round or went below 0, the click to
    // the right would not end at 1.
    list.OnCLickLeft();
    list.OnCLickRight();
    Frames(30);
    EXPECT_EQ(selected, 1);
    TakeScreenshot("street_stock");
    list.OnCLickRight();
    Frames(30);
    EXPECT_EQ(selected, 2);
    EXPECT_FALSE(IsShown(list, "Right"));
}

}
