/*
 * Checks the street's scenery by day and by night, the passer-by who brings parade points when
 * caught, and the hidden figures who bring them when found. Enter fixes the local hour before the
 * street loads, and the tests then work on the live background manager. Rewards are judged by
 * comparing the cached points before and after, with frames in between for the server's answer to
 * arrive. Several tests call the tap handler directly, which goes past the colliders and so checks
 * the object's own guard.
 */
#include "Screenshot.h"
#include "engine/base/DateTime.h"
#include "engine/draw/Renderer.h"
#include "engine/physics/Physics3D.h"
#include "model/town/StreetGame.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "town/StreetWorld.h"
#include "town/street/StreetPlayer.h"
#include "town/street/background/HideTobbin.h"
#include "town/street/background/StreetBackgroundCharacter.h"
#include "town/street/background/StreetBackgroundManager.h"
#include "town/view/TownInputManager.h"

using namespace Orbwell;

namespace {

class StreetBackgroundTest : public StreetWorld {
protected:
    using BGType = StreetBackgroundManager::BGType;
    // The time zone is global and outlives the fixture. Without this the next test would run at
    // the hour of the last one.
    ~StreetBackgroundTest() override { SetTimeZone({}); }

    void Enter(int hour) {
        // The offset is worked out for each time asked about, so the hour stays fixed while the
        // minutes run. At 22:15 UTC and hour 12 it is -10 hours, which gives 12:15. It must be set
        // before the street loads, as that is when day or night is chosen.
        SetTimeZone([hour](DateTime utc) { return TimeSpan::FromHours(hour - utc.Hour()); });
        StreetWorld::Enter();
        // The night pieces exist by day too, merely unseen. IsSeen takes the front of a group and
        // needs one that is not empty.
        ASSERT_GT(Background().NightGroup().SpriteRenderers.size(), 50u);
    }
    void Look(float place, float depth, const std::string& picture) {
        StreetManager::I()->Player()->MoveTo(place, true);
        StreetManager::I()->Player()->SetDepth(depth, true);
        Frames(5);
        TakeScreenshot(picture);
    }
    static StreetBackgroundManager& Background() { return *StreetManager::I()->Background(); }
    // The first renderer stands for its whole group. Alpha has to be exactly 1, so a group in the
    // middle of a fade does not count as seen.
    static bool IsSeen(const StreetBackgroundManager::BackgroundGroup& group) {
        const SpriteRenderer& any = *group.SpriteRenderers.front();
        return any.IsEnabled() && any.color.a == 1;
    }
};

TEST_F(StreetBackgroundTest, ByDayThereIsTheWholeRoadAndNightFallsOverAllOfIt) {
    Enter(12);
    EXPECT_EQ(Background().NowBGType(), BGType::Day);
    EXPECT_TRUE(IsSeen(Background().DayGroup()));
    EXPECT_FALSE(IsSeen(Background().NightGroup()));
    Look(2, 0.4f, "street_day");
    Look(-100, 1, "street_day_left");
    Look(100, 1, "street_day_right");
    Look(6, 0, "street_day_near");

    const auto before = Background().DayGroup().SpriteRenderers.size();
    // Lengthens the field behind the manager's back. UpdateRoadLength then has to add the missing
    // scenery.
    const_cast<StreetField&>(StreetManager::I()->Field()).CalcGridWidth(8);
    Background().UpdateRoadLength();
    EXPECT_GT(Background().DayGroup().SpriteRenderers.size(), before);
    // Pieces added by day must take on the present state, or bits of night would show on the new
    // stretch of road.
    EXPECT_FALSE(Background().NightGroup().SpriteRenderers.back()->IsEnabled());

    Background().ChangeToNight();
    Frames(60);
    EXPECT_TRUE(IsSeen(Background().NightGroup()));
    EXPECT_FALSE(IsSeen(Background().DayGroup()));
    EXPECT_TRUE(Background().BackgroundChara()->Exit());
}

TEST_F(StreetBackgroundTest, InTheEveningItIsNightFromTheStart) {
    Enter(20);
    EXPECT_EQ(Background().NowBGType(), BGType::Night);
    Look(2, 0.4f, "street_night");
}

TEST_F(StreetBackgroundTest, WhoComesByLeavesWhenHisTimeIsOver) {
    Enter(12);
    const auto postman = Background().BackgroundChara();
    EXPECT_FALSE(postman->Exit());
    // The game hangs on a pointer in the reply, so its end can be moved into the past while the
    // street is running.
    StreetManager::I()->Top().BackgroundCharaGame->EndAt = DateTime::UNIX_EPOCH;
    Frames(2);
    EXPECT_TRUE(postman->Exit());
    postman->Object().FindComponent<TownTapEvent>()->OnTapUp();
    // A tap that reaches him after his time must not count as a catch.
    EXPECT_FALSE(postman->Tapped());
}

TEST_F(StreetBackgroundTest, ARefusedCatchLetsHimGoWithoutPoints) {
    Enter(12);
    StandIn::I().On<Net::MiniGameFinishApi>([](const auto&, auto&) { throw StandIn::Refusal{.message = "no"}; });
    const int before = All().Data.UserParadePoint->Point;
    const auto postman = Background().BackgroundChara();
    postman->GetParadePoint();
    Frames(60);
    // True means that the refusal did put up a message to confirm.
    EXPECT_TRUE(PressOk());
    EXPECT_TRUE(Await([&] { return postman->Exit(); }));
    EXPECT_EQ(All().Data.UserParadePoint->Point, before);
}

TEST_F(StreetBackgroundTest, ThoseWhoHideAreFoundOnce) {
    StandIn::I().Also<Net::StreetTopApi>([](const auto&, auto& response) {
        response.HiddenChara = std::make_shared<Net::HiddenChara>();
        response.HiddenChara->Id = 302;
        response.HiddenChara->Count = 100;
        response.HiddenChara->ParadePoint = 20;
    });
    Enter(12);
    const auto hidden = Background().HideTobbins();
    // The number is that of the day group's colliders, which are the hiding places, although the
    // server names a Count of 100.
    EXPECT_EQ(hidden.size(), Background().DayGroup().Colliders.size());
    Look(7, 0.4f, "street_hidden");
    Look(-11, 0.4f, "street_hidden_left");
    const auto isFlashing = [&] {
        return std::any_of(hidden.begin(), hidden.end(), [](const auto& each) {
            return each->Object().Find("Light")->template GetComponent<SpriteRenderer>()->color.a > 0;
        });
    };
    EXPECT_FALSE(isFlashing());
    // Flashes are rare enough that one wait may run out. The second begins only if the first has
    // failed.
    EXPECT_TRUE(Await(isFlashing) || Await(isFlashing));

    const int before = All().Data.UserParadePoint->Point;
    const auto tap = hidden[0]->Object().GetComponent<TownTapEvent>();
    const auto canBeTapped = [&](int who) { return hidden[who]->Object().GetComponent<Collider3D>()->IsEnabled(); };
    tap->OnTapUp();
    Background().SetHideTobbinTapEnable(false);
    EXPECT_FALSE(canBeTapped(1));
    // Switching taps on again for the whole group must leave out the one already found.
    Background().SetHideTobbinTapEnable(true);
    EXPECT_FALSE(canBeTapped(0));
    EXPECT_TRUE(canBeTapped(1));
    // Calls the handler although the collider is off, so the figure itself has to refuse the
    // second reward.
    tap->OnTapUp();
    Frames(10);
    EXPECT_EQ(All().Data.UserParadePoint->Point, before + 20);  // also for one who leaves now
    EXPECT_TRUE(Await([&] { return !hidden[0]->Object().IsActive(); }));
    Look(hidden[0]->Object().Transform().WorldPosition().x, 0.4f, "street_found");
    EXPECT_EQ(All().Data.UserParadePoint->Point, before + 20);

    Background().ChangeToNight();
    Frames(60);
    EXPECT_FALSE(hidden[1]->Object().IsActive());
}

TEST_F(StreetBackgroundTest, APasserByBringsPointsOnceAndLeaves) {
    Enter(12);
    const auto postman = Background().BackgroundChara();
    ASSERT_TRUE(postman);
    Transform& place = postman->Object().Transform();
    EXPECT_LT(place.WorldPosition().x, StreetManager::I()->Player()->PosLimitLeft());
    // Past the far end, an uncaught passer-by starts again from the left, outside the player's
    // limit.
    place.position.x = 100;
    Frames(2);
    EXPECT_LT(place.WorldPosition().x, StreetManager::I()->Player()->PosLimitLeft());  // and again from there

    place.SetWorldPosition({3, 0, place.WorldPosition().z});
    Look(3, 0.4f, "street_passer_by");
    const int before = All().Data.UserParadePoint->Point;
    const auto tap = postman->Object().FindComponent<TownTapEvent>();
    tap->OnTapUp();
    // Two taps within one frame, before an answer can have come, must still bring the 20 points
    // once.
    tap->OnTapUp();
    Frames(20);
    TakeScreenshot("street_passer_by_tapped");
    EXPECT_TRUE(Await([&] { return postman->Exit(); }));
    Frames(60);
    EXPECT_EQ(All().Data.UserParadePoint->Point, before + 20);
    place.position.x = 100;
    Frames(2);
    // Once caught he does not start again at the far end but is destroyed, which turns the Ref
    // false. The plain reference place must not be used from here on.
    EXPECT_FALSE(postman);
}

TEST_F(StreetBackgroundTest, WhoCatchesAPasserByAndLeavesAtOnceHasThePoints) {
    Enter(12);
    const int before = All().Data.UserParadePoint->Point;
    const auto postman = Background().BackgroundChara();
    postman->GetParadePoint();
    // The points must not depend on him still being there when the answer comes.
    postman->Object().Destroy();  // as with the street
    Frames(60);
    EXPECT_EQ(All().Data.UserParadePoint->Point, before + 20);
}

}
