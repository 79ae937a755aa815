#include "data/TimeManager.h"
#include "model/banner/MiniBanner.h"
#include "model/banner/PortalTop.h"
#include "outgame/hub/HubWorld.h"
#include "outgame/portal/UIPortalDialog.h"
#include "standin/inbox/Presents.h"
#include "standin/mission/Missions.h"

using namespace Orbwell;

namespace {

class PortalTest : public HubWorld {
protected:
    static UIOutGameDialog& Dialogs() { return *Hub().OutgameDialog(); }
    static Ref<UIPortalDialog> Portal() { return Dialogs().Find<UIPortalDialog>(); }

    bool Opens(int id) {
        Dialogs().OpenPortalDialog(id);
        // This second request comes while the first is still opening and must be ignored;
        // otherwise the entries checked afterwards would belong to portal id + 1.
        Dialogs().OpenPortalDialog(id + 1);  // one at a time
        const bool isOpen = Await([] { return Portal() && Portal()->IsOpened(); });
        Frames(2);
        return isOpen;
    }
    static std::vector<Ref<PortalListItem>> Entries() { return Portal()->Object().FindComponents<PortalListItem>(); }
    static bool HasBars() { return Header().IsShow() && Footer().IsShow(); }
};

TEST_F(PortalTest, ItTellsWhatWaitsWhereItLeads) {
    ASSERT_TRUE(Opens(1));
    EXPECT_FALSE(IsShown(*Entries()[1], "Badge") || IsShown(*Entries()[3], "Picture/Cover"));
    Portal()->OnClickClose();
    Frames(40);
    for (int plays = 0; plays < 10; ++plays) CountDeed(MissionDeed::Play);
    const int waiting = WaitingDailyRewards();
    ASSERT_GT(waiting, 0);
    // With no present left to collect, the fourth entry must be covered as already received once
    // the portal is opened again.
    Presents::I().Waiting = {};
    ASSERT_TRUE(Opens(1));
    EXPECT_EQ(TextAt(*Entries()[1], "Badge/Text"), std::to_string(waiting));
    EXPECT_EQ(TextAt(*Entries()[3], "Picture/Cover/Text"), "已领取");
}

TEST_F(PortalTest, ItShowsItsSectionsAndLeadsOnToTheNext) {
    ASSERT_TRUE(Opens(1));
    EXPECT_FALSE(HasBars());
    EXPECT_EQ(TextAt(*Portal(), "Box/Days"), "距离生日会还有2天");
    EXPECT_EQ(Portal()->Object().FindComponents<PortalHeaderItem>().size(), 2u);
    ASSERT_EQ(Entries().size(), 4u);
    EXPECT_EQ(TextAt(*Entries()[0], "Badge/Text"), "!");
    EXPECT_FALSE(IsShown(*Entries()[2], "Badge") || IsShown(*Entries()[2], "Picture/Cover"));

    Entries()[0]->OnClick();
    EXPECT_TRUE(HasBars());  // as it begins to close
    // The first portal has four entries and the next one two, so the size tells them apart while
    // one closes and the other opens.
    EXPECT_TRUE(Await([] { return Portal() && Portal()->IsOpened() && Entries().size() == 2; }));
    EXPECT_FALSE(HasBars());
    EXPECT_EQ(TextAt(*Portal(), "Box/Days"), "");

    Portal()->OnClickClose();
    Frames(40);
    EXPECT_TRUE(HasBars() && !Dialogs().IsOpenPortalDialog());
}

TEST_F(PortalTest, WhatHasGoneStaleIsToldAndCloses) {
    ASSERT_TRUE(Opens(1));
    All().Time.SetServerTime(All().Now() + TimeSpan::FromDays(8));
    Frames(60);
    EXPECT_TRUE(Dialogs().IsOpenPortalDialog());
    EXPECT_TRUE(PressOk());
    // The portal goes only after the message is confirmed. PressOk runs here only if the portal is
    // closed, and must find no second message.
    EXPECT_FALSE(Dialogs().IsOpenPortalDialog() || PressOk());
}

TEST_F(PortalTest, ARefusedOneGivesTheViewBack) {
    Dialogs().OpenPortalDialog(-1);
    EXPECT_TRUE(Await([] { return CommonUIManager::I()->IsOpenNetworkErrorDialog(); }));
    Frames(40);
    PressOk();
    EXPECT_TRUE(Await([] { return HasBars(); }));
    // Opening again shows that the refused request no longer counts as one under way, which would
    // block every later portal.
    EXPECT_TRUE(Opens(1));
}

}
