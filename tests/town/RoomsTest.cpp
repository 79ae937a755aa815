#include "Screenshot.h"
#include "data/cache/UserBuildingData.h"
#include "engine/physics/Physics3D.h"
#include "model/player/UserMedal.h"
#include "outgame/hub/HubWorld.h"
#include "standin/world/Catalogue.h"
#include "town/rooms/RoomPlayer.h"
#include "town/rooms/collection/CollectionRoomDisplays.h"
#include "town/rooms/collection/CollectionRoomInfos.h"
#include "town/rooms/collection/CollectionRoomManager.h"
#include "town/rooms/collection/CollectionRoomPomms.h"
#include "town/rooms/medal/MedalRoomDisplays.h"
#include "town/rooms/medal/MedalRoomManager.h"
#include "town/rooms/medal/MedalRoomPomms.h"
#include "town/scene/SceneRooms.h"
#include "town/street/StreetManager.h"
#include "town/street/building/StreetBuildingManager.h"
#include "town/street/dialogs/SignInfos.h"
#include "town/view/TownCameraManager.h"
#include "town/view/TownInputManager.h"

using namespace Orbwell;

namespace {

using Point = StreetField::Point;

class RoomsTest : public HubWorld {
protected:
    void SetUp() override {
        HubWorld::SetUp();
        All().Data.UserDeco.Save(Catalogue::Decos());
    }

    // The load's own callback is the sign of arrival. ASSERT_TRUE returns from this helper alone,
    // so after a timeout the calling test still runs on, without the scene it asked for.
    void Enter(SceneType type, Shared<SceneParam> param = {}) {
        bool isThere = false;
        const auto host = SceneOutGame::Current();
        host->StartRoutine(host->LoadSubSceneAsync(type, param, false, [&] { isThere = true; }));
        ASSERT_TRUE(Await([&] {
            // Part of the polled condition, so that a message which comes up during the load is
            // confirmed instead of holding it up until the wait gives up.
            PressOk();
            return isThere;
        }));
        Frames(100);
    }
    void EnterCollection(Action<Net::CollectionRoomTopResponse&> change = {}) {
        StandIn::I().Also<Net::CollectionRoomTopApi>([=](const auto&, auto& response) { change(response); });
        Enter(SceneType::CollectionRoom);
    }
    // Here the test data travels in the scene's parameter, whereas the collection room gets its
    // own through the server's reply.
    void EnterMedals(const Net::List<Net::UserMedal>& medals) {
        const auto param = std::make_shared<SceneMedalRoom::Param>();
        param->userMedals = medals;
        Enter(SceneType::MedalRoom, param);
    }

    // Looked up anew at each call, since a test may leave the room and enter it again. It
    // dereferences the manager, so the room has to be loaded.
    static CollectionRoomManager& Room() { return *CollectionRoomManager::I(); }
    static CollectionRoomDisplays& Displays() { return Room().Displays(); }
    static MedalRoomManager& Hall() { return *MedalRoomManager::I(); }
};

TEST(RoomFieldTest, CellsLieBeforeTheirPlacesOnTheWall) {
    const CollectionRoomField collection(4, 2);
    EXPECT_FLOAT_EQ(collection.PointToPosition({3, 0}).x, 1.02f);
    EXPECT_FLOAT_EQ(collection.PointToPosition({3, 1}).x, 8.2f);
    EXPECT_FLOAT_EQ(collection.PointToPosition({3, 1}).z, 2.6f);
    // A point without a cell still gets a position, far away along z, and so cannot be mistaken
    // for one in the room.
    EXPECT_LT(collection.PointToPosition(Point::None).z, -900);

    const MedalRoomField medals(6, 3);
    // Columns lie at 1 + 3 * column. 8.5 is column 2.5 and goes to 2, 11.5 is column 3.5 and goes
    // to 4: halves go to the even neighbour, which std::round would not do. Places outside are
    // clamped, -5 to column 0 and 99 to the last one, 5.
    const std::pair<float, int> columns[] = {{-5, 0}, {1, 0}, {1 + 2.5f * 3, 2}, {1 + 3.5f * 3, 4}, {99, 5}};
    for (const auto& [place, column] : columns) EXPECT_EQ(medals.NearestPoint(place, 0), (Point{column, 0})) << place;
}

TEST(RoomFieldTest, OnlookersStandApartInALongRoom) {
    // No Row is created. The using declaration makes the static OnlookersOf callable from the
    // test, so no room is needed.
    struct Row : RoomPommManager {
        using RoomPommManager::OnlookersOf;
    };
    // Width, interval, count. In these rows the count is width / interval + 1 in whole numbers: 19
    // / 3 + 1 = 7 and 200 / 21 + 1 = 10. The interval widens with the room, which keeps the count
    // at 10 or below.
    const std::array<int, 3> rooms[] = {{0, 2, 1},  {4, 2, 3},    {8, 2, 5},    {19, 3, 7},
                                        {33, 4, 9}, {99, 11, 10}, {200, 21, 10}};
    for (const auto& [width, interval, count] : rooms) {
        EXPECT_EQ(Row::OnlookersOf(width).interval, interval) << width;
        EXPECT_EQ(Row::OnlookersOf(width).count, count) << width;
    }
}

TEST_F(RoomsTest, DecorationsFillColumnsAndWishesComeInTurn) {
    EnterCollection();
    const auto& decos = Displays().Decos();
    ASSERT_EQ(decos.size(), 7u);
    EXPECT_EQ(decos.front()->UserDeco().DecoOrder, 7);
    const Vec3 third = decos[2]->Object().Transform().position;
    EXPECT_EQ(third, Vec3(2 * Displays().Spacing(), 0, 0));
    EXPECT_EQ(Displays().Columns(), 4);

    using enum TownPommState;
    // One pomm offers the current reward, and the rewards behind it have a waiting pomm apiece, so
    // the second count must match the list of next rewards.
    const auto wishing = Room().Pomm()->GetPommsByState(COLLECTION_ROOM_REWARD);
    ASSERT_EQ(wishing.size(), 1u);
    EXPECT_EQ(wishing[0]->CharaId(), Room().CurrentAvailableDecoReward()->CharaId);
    const auto waiting = Room().Pomm()->GetPommsByState(COLLECTION_ROOM_NEXT_REWARD);
    ASSERT_EQ(waiting.size(), Room().NextAvailableDecoRewards().size());
    EXPECT_EQ(waiting[1]->point(), (Point{2, 1}));

    // The waiting pomm goes first, because the other tap leaves the room. After 60 frames an
    // unfilled shield shows that no scene change has begun.
    waiting[0]->Controller().OnTap();
    Frames(60);
    EXPECT_FALSE(Hub().Shield()->IsFilled());
    wishing[0]->Controller().OnTap();
    EXPECT_TRUE(
        Await([] { return SceneManager::I()->GetSubSceneType() == SceneType::DecoViewer && !Hub().IsFading(); }));
    const auto viewer = SceneManager::I()->GetSubScene()->ParamAs<SceneDecoViewer::Param>();
    EXPECT_TRUE(viewer->receiveReward);
    EXPECT_EQ(viewer->decoId, viewer->decoRewards[0].DecoId);
}

TEST_F(RoomsTest, AZoomedDecorationGivesTheRoomBack) {
    EnterCollection();
    CollectionRoomDeco& last = *Displays().Decos().back();  // beyond the limit
    const auto info = Displays().DecoInfo();
    last.OnTapUp();
    EXPECT_TRUE(Await([&] { return info->IsOpened(); }));
    // The last decoration lies past the right limit, so the player may overstep it while the zoom
    // is open. Closing has to put him back exactly on the limit.
    EXPECT_GT(Room().Player()->Position, Room().Player()->PosLimitRight());
    EXPECT_TRUE(Room().Camera()->IsBlur() && Room().Input()->IsInputBlock() && !Footer().IsShow());
    EXPECT_FALSE(Room().Pomm()->GetAllPomm().front()->IsShow());
    TakeScreenshot("collection_room_last");

    info->ForceClose();
    // A second close while the first is still running must not upset the way the room is given
    // back.
    info->ForceClose();
    EXPECT_TRUE(Await([&] { return info->IsClosed(); }));
    EXPECT_FLOAT_EQ(Room().Player()->Position, Room().Player()->PosLimitRight());
    EXPECT_FALSE(Room().Camera()->IsBlur() || Room().Input()->IsInputBlock() || !Footer().IsShow());
    EXPECT_TRUE(Room().Pomm()->GetAllPomm().front()->IsShow());
    EXPECT_EQ(last.Object().layer, TownCameraManager::BlurLayer);
}

TEST_F(RoomsTest, AClosedDoorTellsWhy) {
    // First the medal room is not released, then it is released but there are no medals. Each case
    // has its own dialog, and the footer button is missing in both.
    for (const bool isReleased : {false, true}) {
        EnterCollection([=](auto& response) {
            response.IsMedalRoomReleased = isReleased;
            response.UserMedals = {};
        });
        EXPECT_FALSE(IsShown(Footer(), "Bar/Medals"));
        Displays().Door().OnTapUp();
        const auto info = isReleased ? Displays().GetMedalInfo() : Displays().UnderConstructionInfo();
        EXPECT_TRUE(Await([&] { return info->IsOpened(); }));
        Frames(30);
        TakeScreenshot(isReleased ? "collection_room_no_medal" : "collection_room_closed_door");
        info->ForceClose();
        EXPECT_TRUE(Await([&] { return info->IsClosed(); }));
        EXPECT_FALSE(Room().Input()->IsInputBlock());
        // Medals alone do not bring the button: it appears in the second pass, where the room is
        // released, and stays away in the first.
        Room().AddMedals(Catalogue::Medals());
        EXPECT_EQ(IsShown(Footer(), "Bar/Medals"), isReleased);
        // Leaves the room, so that the next pass loads it afresh with the other reply.
        Enter(SceneType::Campaign);
    }
}

TEST_F(RoomsTest, WhoComesAndGoesWhileItLoadsHasOneBackground) {
    EnterCollection();
    CollectionRoomDeco& deco = *Displays().Decos().front();
    // Even passes go far off to 60, odd ones back to 2. Two frames are meant to be too few for a
    // load, so loads get overtaken. The last pass, i = 11, leaves him near.
    for (int i = 0; i < 12; ++i) {
        Room().Player()->EnableOverflow = true;
        Room().Player()->Position = Room().Player()->TargetPosition = i % 2 ? 2 : 60;
        Frames(2);
    }
    Frames(30);
    EXPECT_TRUE(deco.IsLoaded());
    // A load that was overtaken must not add its background beside that of the load which
    // followed.
    EXPECT_EQ(deco.Object().Find("Niche")->Children().size(), 1u);
    Room().Player()->Position = Room().Player()->TargetPosition = 60;
    Frames(3);
    EXPECT_FALSE(deco.IsLoaded());
    EXPECT_TRUE(deco.Object().Find("Niche")->Children().empty());
}

TEST_F(RoomsTest, ARefusedRoomLeadsBackToTheStreet) {
    StandIn::I().On<Net::CollectionRoomTopApi>([](const auto&, auto&) { throw StandIn::Refusal{.message = "no"}; });
    // Enter expects its callback here too, so even a refused load has to report its end.
    Enter(SceneType::CollectionRoom);
    EXPECT_TRUE(Await([] { return SceneManager::I()->GetSubSceneType() == SceneType::Street && !Hub().IsFading(); }));
    Frames(60);
    EXPECT_FALSE(Hub().Shield()->IsFilled());
}

TEST_F(RoomsTest, TheBuildingOnTheStreetTellsWhyOrLeadsInside) {
    StandIn::I().Also<Net::StreetTopApi>(
        [](const auto&, auto& response) { response.IsCollectionRoomReleased = false; });
    Enter(SceneType::Street);
    const auto building = StreetManager::I()->Building()->CollectionRoom();
    building->TapAction();
    const auto isOpen = [] {
        const auto info = Hub().Object().FindComponent<UI_StreetCollectionRoomInfo>();
        return info && info->IsOpened();
    };
    ASSERT_TRUE(Await(isOpen));
    Frames(30);
    TakeScreenshot("street_collection_room_closed");
    Hub().Object().FindComponent<UI_StreetCollectionRoomInfo>()->ForceClose();
    EXPECT_TRUE(Await([] { return !StreetManager::I()->IsProcStopped(); }));

    // Unlocks the room in the reply that the street already holds, without a reload. This works
    // because the flag is read at the tap.
    const_cast<Net::StreetTopResponse&>(StreetManager::I()->Top()).IsCollectionRoomReleased = true;
    building->TapAction();
    EXPECT_TRUE(Await([] { return SceneManager::I()->GetSubSceneType() == SceneType::CollectionRoom; }));
}

TEST_F(RoomsTest, NewMedalsAreReportedOnceAndThePartnerFollows) {
    std::vector<std::uint64_t> reported;
    StandIn::I().On<Net::CollectionRoomShowMedalApi>([&](const auto& request, auto&) {
        reported.assign(request.UserMedalIds.begin(), request.UserMedalIds.end());
        throw StandIn::Refusal{.message = "no"};  // which keeps nobody out
    });
    Net::List<Net::UserMedal> medals = Catalogue::Medals();
    for (std::size_t i = 0; i < medals.size(); ++i) {
        medals[i].Id = 100 + i;
        medals[i].IsNew = i == 1 || i == 2;
    }
    EnterMedals(medals);
    EXPECT_EQ(reported, (std::vector<std::uint64_t>{101, 102}));
    EXPECT_EQ(Hall().UserMedals().front()->MedalOrder, 50);
    EXPECT_FLOAT_EQ(Hall().Player()->Position, Hall().Displays().PosRightX());

    const auto partner = Hall().Pomm()->GetAllPomm().front();
    EXPECT_EQ(partner->CharaId(), All().User().CharaId);
    // One column to the left of where the partner starts, which is his goal once the player moves.
    const Point second = partner->point() - Point{1, 0};
    Hall().Player()->MoveTo(Hall().Displays().PlaceOf(4), true);
    Frames(3);
    EXPECT_EQ(partner->point(), second);
    Hall().Player()->MoveTo(Hall().Displays().PlaceOf(1), true);  // and back to where he is just now
    Frames(3);
    // Stops waiting as soon as he takes another goal or stands still, so that a changed mind shows
    // up in the next check.
    EXPECT_TRUE(Await([&] { return partner->point() != second || !partner->Controller().IsMove(); }));
    EXPECT_EQ(partner->point(), second);
    Frames(60);
    TakeScreenshot("medal_room_middle");
    Hall().Player()->MoveTo(0, true);
    Ref<MedalRoomPommManager>::From(Hall().Pomm())->PutPartnerBelowView();
    Frames(60);
    EXPECT_EQ(partner->point(), (Point{0, 0}));
    // Compared exactly, so he has to stand on the cell itself and not merely near it.
    EXPECT_EQ(partner->Object().Transform().position, Hall().Pomm()->Field().PointToPosition({0, 0}));
    TakeScreenshot("medal_room_left");
}

}
