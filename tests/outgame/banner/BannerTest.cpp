/*
 * Checks the strip of small banners and the button for timed packs inside a running hub. A test
 * hands a banner to a slot, sets the state that decides which scene's layout is in use, lets
 * frames pass for pictures and timers, and then looks up objects by their path. That path begins
 * with the state, so the same slot is found under "Map/MiniBannerRight" or
 * "Street/MiniBannerRight". Times are set relative to now, with a little to spare where text is
 * compared.
 */
#include "assets/sprite/LoadingImage.h"
#include "data/TimeManager.h"
#include "model/banner/MiniBanner.h"
#include "model/edition/YbUserInstructionItem.h"
#include "model/event/GameEvent.h"
#include "model/player/Item.h"
#include "outgame/banner/UIMiniBanner.h"
#include "outgame/banner/UITimePickBanner.h"
#include "outgame/hub/HubWorld.h"

using namespace Orbwell;

namespace {

using State = UIMiniBanner::UIMiniBannerState;
using Position = UIMiniBanner::MiniBannerButtonPosition;

class BannerTest : public HubWorld {
protected:
    static UIMiniBanner& Strip() { return *Hub().MiniBanner(); }
    // Counts from the game's own clock, not from DateTime::Now(); a negative number lies in the
    // past.
    static DateTime In(double seconds) { return All().Now() + TimeSpan::FromSeconds(seconds); }
    // A path that is not found counts as not shown, the same as an object under an inactive
    // parent.
    static bool Shows(std::string_view path) {
        const auto object = Strip().Object().Find(path);
        return object && object->IsActiveInHierarchy();
    }

    static Shared<Net::MiniBanner> ToPortal(double secondsLeft) {
        const auto banner = std::make_shared<Net::MiniBanner>();
        banner->Portal = std::make_shared<Net::Portal>();
        banner->Portal->EndAt = In(secondsLeft);
        banner->AssetName = "mini_banner_portal_1";
        return banner;
    }
    // Keeps the portal of ToPortal and adds the event, so the event has to win where both are set.
    // A negative number puts the start ahead.
    static Shared<Net::MiniBanner> ToEvent(double secondsSinceStart) {
        const auto banner = ToPortal(600);
        banner->GameEvent = std::make_shared<Net::GameEvent>();
        banner->GameEvent->Id = 7;
        banner->GameEvent->StartAt = In(-secondsSinceStart);
        banner->GameEvent->DialogMessage = "soon";
        return banner;
    }
};

TEST_F(BannerTest, ASlotStandsWhereTheSceneWantsItUntilThereIsNothingToLeadTo) {
    const auto banner = ToPortal(30);
    // Two hours and ten seconds: the spare seconds keep the label at 2 hours after the frames
    // below have passed.
    banner->ExpireAt = In(7210);
    banner->BadgeCount = 12;
    Strip().SetBannerData(Position::Right, banner);
    Strip().SetBannerData(Position::Left, nullptr);
    Frames(30);
    EXPECT_FALSE(Shows("Hidden/MiniBannerRight"));

    Strip().SetUIMiniBannerState(State::MapSceneState);
    EXPECT_TRUE(Shows("Map/MiniBannerRight/Badge") && !Shows("Map/MiniBannerLeft"));
    EXPECT_EQ(TextAt(Strip(), "Map/MiniBannerRight/Badge/Text"), "12");
    EXPECT_EQ(TextAt(Strip(), "Map/MiniBannerRight/Info/Label/Text"), "剩余2小时");
    Strip().SetUIMiniBannerState(State::StreetSceneState);
    EXPECT_TRUE(Shows("Street/MiniBannerRight") && !Shows("Street/MiniBannerRight/Info"));

    // The portal ends after 30 seconds, so the slot goes although ExpireAt is still almost two
    // hours away.
    All().Time.SetServerTime(In(32));
    Frames(90);
    EXPECT_FALSE(Shows("Street/MiniBannerRight"));
}

// The player would be sent to the title from each map.
TEST_F(BannerTest, AMissingEffectIsLeftOut) {
    const auto banner = ToPortal(600);
    banner->EffectAsset = "no_such_effect";
    Strip().SetUIMiniBannerState(State::MapSceneState);
    Strip().SetBannerData(Position::Right, banner);
    Frames(60);
    EXPECT_TRUE(Shows("Map/MiniBannerRight"));
    EXPECT_FALSE(CommonUIManager::I()->IsOpenNetworkErrorDialog());
    EXPECT_NE(TakeError().find("no_such_effect"), std::string::npos);
}

TEST_F(BannerTest, TheyTakeTouchesWhileTheFooterIsThere) {
    const auto picture = Strip().Object().FindComponent<LoadingImage>(Inactive::Include);
    Footer().Hide();
    EXPECT_FALSE(picture->isTouchTarget);
    Footer().ShowImmediate();
    EXPECT_TRUE(picture->isTouchTarget);
}

TEST_F(BannerTest, APictureThatComesTooLateIsDropped) {
    Strip().SetUIMiniBannerState(State::MapSceneState);
    Strip().SetBannerData(Position::Right, ToPortal(600));
    // The slot is emptied before a frame has passed, so the picture arrives for data that is gone.
    Strip().SetBannerData(Position::Right, nullptr);
    Frames(30);
    EXPECT_FALSE(Shows("Map/MiniBannerRight"));
}

TEST_F(BannerTest, AnEventComesFirstAndIsNewUntilThePlayerHasSeenTheList) {
    Strip().SetUIMiniBannerState(State::MapSceneState);
    Strip().SetBannerData(Position::Right, ToPortal(600));
    EXPECT_FALSE(Strip().NeedShowEventGateEffect());
    Strip().SetBannerData(Position::Left, ToEvent(60));
    EXPECT_TRUE(Strip().NeedShowEventGateEffect());
    EXPECT_EQ(Strip().GetEventButton(7)->name, "MiniBannerLeft");
    EXPECT_FALSE(Strip().GetEventButton(8));

    Frames(30);
    Strip().Object().Find("Map/MiniBannerLeft")->GetComponent<Button>()->Click();
    Frames(30);
    EXPECT_TRUE(PressOk());

    SceneOutGame::Current()->OpenEvent({});
    EXPECT_FALSE(Strip().NeedShowEventGateEffect());
    // The same event, but its start now lies after the moment the list was opened, which makes it
    // new again.
    Strip().SetBannerData(Position::Left, ToEvent(-5));
    EXPECT_TRUE(Strip().NeedShowEventGateEffect());
}

TEST_F(BannerTest, ThePackThatEndsFirstIsCountedDown) {
    UITimePickBanner& packs = *Hub().TimePickBanner();
    Hub().features.Add(Feature::TimePacks, packs);
    const auto pack = [](double minutes) {
        Net::YbTimePack made;
        made.EntAt = DateTime::Now() + TimeSpan::FromSeconds(60 * minutes);
        return made;
    };
    const auto shown = [&](Net::List<Net::YbTimePack> offered) {
        All().YbTimePicks = std::move(offered);
        packs.ShowButton(true);
        Frames(2);
        return packs.GetBannerButtonState() ? TextAt(packs, "Button/Time/Text") : "";
    };
    // The pack of 185.5 minutes is the first to end among those still running: 3 hours and 5
    // minutes, with half a minute to spare for the frames in between.
    EXPECT_EQ(shown({pack(26 * 60), pack(185.5), pack(-1)}), "03:05");
    // Hours are not carried over into days.
    EXPECT_EQ(shown({pack(125 * 60 + 0.5)}), "125:00");
    EXPECT_EQ(shown({pack(-1)}), "");
}

}
