/*
 * Tests where the signs and doors of the street lead: to a longer road, into the collection room,
 * to the map, and what becomes of a visitor who is made the partner. StandIn gives the server's
 * answers, and a test that needs the street to load differently must arrange that before Enter().
 * Windows are opened by an icon or a tapped sign and then worked through their button handlers.
 * The results are read from the player's data, the buildings and the current scene.
 */
#include "Screenshot.h"
#include "data/save/AttractionSaveData.h"
#include "engine/ui/Canvas.h"
#include "model/town/CollectionRoom.h"
#include "model/town/StreetBuild.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SceneMap.h"
#include "standin/StandIn.h"
#include "standin/world/Player.h"
#include "town/StreetWorld.h"
#include "town/street/StreetMyPomm.h"
#include "town/street/StreetPlayer.h"
#include "town/street/building/StreetBuildingManager.h"
#include "town/street/dialogs/UI_TownExtend.h"
#include "town/ui/StreetUIManager.h"
#include "town/ui/UI_TownExtendIcon.h"
#include "town/view/TownInputManager.h"
#include "ui/loading/OutGameShield.h"

using namespace Orbwell;

namespace {

class StreetSignsTest : public StreetWorld {
protected:
    static StreetBuildingManager& Houses() { return *Street()->Building(); }

    static SceneType Place() { return SceneManager::I()->GetSubSceneType(); }

    // With two who have a wish there.
    static void ReleaseCollectionRoom() {
        // Changes only these parts of the response and leaves the rest as it is, so the street
        // still loads as usual. It must be registered before Enter().
        StandIn::I().Also<Net::StreetTopApi>([](const auto&, Net::StreetTopResponse& response) {
            response.IsCollectionRoomReleased = true;
            for (const int chara : {1001, 1003}) {
                Net::DecoReward wish;
                wish.CharaId = chara;
                response.DecoRewards.Add(wish);
            }
        });
    }
};

TEST_F(StreetSignsTest, ALongerRoadIsPaidForOnceAndTheNextPieceTakesStars) {
    All().Data.GetUser()->ClearStarAmount = ThePlayer().User->ClearStarAmount = 5;
    Enter();
    const auto icon = Street()->UI()->ExtendIcon();
    EXPECT_TRUE(icon->IsSeen());
    icon->OnClickIcon();
    auto& extend = Opened<UI_TownExtend>("street_sign_extend");
    EXPECT_TRUE(Header().IsShow());
    EXPECT_FALSE(icon->IsSeen());
    extend.OnExtendButton();
    // The second press comes while the first is still being handled and must not pay again: 12500
    // less a single 3000 gives the 9500 expected below.
    extend.OnExtendButton();
    EXPECT_TRUE(Await([&] { return !extend.IsOpen(); }));
    EXPECT_TRUE(OutGameShield::IsFilled());
    auto& complete = Opened<UI_TownExtendComplete>("street_sign_extended");
    // The two texts are joined to compare them at once: 3 plots before and 4 after read as "34".
    EXPECT_EQ(TextAt(complete, "Box/Before") + TextAt(complete, "Box/After"), "34");
    complete.OnClickClose();
    ExpectStreetIsFree();
    EXPECT_EQ(All().User().Coin, 9500);
    EXPECT_TRUE(Ref<StreetLandSign>::From(Houses().GetObjectByPosition(4)));
    EXPECT_EQ(Houses().GetObjectByPosition(5), Houses().SellSign());
    // The player's walking limit and the pomms' grid have to grow along with the road, or the new
    // plot would be out of reach for one of them.
    EXPECT_EQ(Street()->Player()->PosLimitRight(), 15);
    EXPECT_EQ(Pomms().Grid().MaxX(), Street()->Field().MaxGridWidth());

    bool hasMap = false;
    SceneOutGame::RequestAttractionTop(1, [&] { hasMap = true; });
    EXPECT_TRUE(Await([&] { return hasMap; }));
    Houses().SellSign()->TapAction();
    Opened<UI_TownExtend>("street_sign_lacks_stars").OnGuideButton();
    EXPECT_TRUE(Await([] { return Place() == SceneType::Map; }));
}

TEST_F(StreetSignsTest, WhoIsRefusedALongerRoadKeepsHisCoins) {
    Enter();
    StandIn::I().On<Net::BuildingAddToBuildMaxCountApi>([](auto&, auto&) { throw StandIn::Refusal{.message = "no"}; });
    Houses().SellSign()->TapAction();
    auto& extend = Opened<UI_TownExtend>("street_sign_extend");
    extend.OnExtendButton();
    Frames(60);
    EXPECT_TRUE(PressOk());
    // A refusal leaves the window open, so it has to be closed by hand before the street can be
    // free again.
    EXPECT_TRUE(extend.IsOpened());
    extend.OnClickClose();
    ExpectStreetIsFree();
    EXPECT_EQ(All().User().Coin, 12500);
    EXPECT_EQ(Street()->Top().BuildMaxCount, 3);
}

TEST_F(StreetSignsTest, TheCollectionRoomIsSeenFromAfarAndEnteredByItsDoor) {
    ReleaseCollectionRoom();
    Enter();
    const auto entrance = Header().Object().Find("Bar/Right/Collection");
    const auto alpha = [&] { return entrance->GetComponent<CanvasGroup>()->alpha; };
    EXPECT_TRUE(entrance->IsActive());
    EXPECT_EQ(alpha(), 1);
    Header().OnClickCollectionRoom();
    Frames(120);
    TakeScreenshot("street_sign_collection");
    EXPECT_NEAR(Street()->Player()->Position, -15.4f, 0.1f);
    // Close to the room the entrance in the header fades out through its alpha. Whether its object
    // is active is a separate matter, checked after the scene has changed.
    EXPECT_EQ(alpha(), 0);

    Houses().CollectionRoom()->TapAction();
    EXPECT_TRUE(Await([] { return Place() == SceneType::CollectionRoom; }));
    EXPECT_FALSE(entrance->IsActive());
    Frames(60);
    Footer().VisitStreet();
    // The scene type alone is not enough: the street has to exist as well before the next line
    // asks it for the player.
    EXPECT_TRUE(Await([] { return Place() == SceneType::Street && Street(); }));
    // Whoever comes out of the room stands at its door, left of -15, and not somewhere along the
    // road.
    EXPECT_TRUE(Await([] { return Street()->Player()->Position < -15; }));
}

TEST_F(StreetSignsTest, AnAttractionOfAnEventHasNoSign) {
    // Set before Enter(), so that the street is built with this id already in place.
    All().AttractionSaveData->LastAttractionId = 10001;
    Enter();
    EXPECT_FALSE(Houses().AttractionSign()->Object().IsActive());
}

TEST_F(StreetSignsTest, ANewPartnerIsNotInTwoPlaces) {
    Enter();
    const auto visitors = Pomms().GetPommsByType(TownPomm::PommType::TownPomm);
    ASSERT_FALSE(visitors.empty());
    // Kept as a number, because the visitor is gone after the change and can no longer be asked.
    const int charaId = visitors[0]->CharaId();
    Pomms().MyPomm()->ChangeMyPomm(charaId);
    EXPECT_TRUE(Await([&] { return Pomms().MyPomm()->CharaId() == charaId; }));
    // The Ref reads as empty once its pomm has been removed, which tells more than that he is
    // hidden.
    EXPECT_FALSE(visitors[0]);
}

}
