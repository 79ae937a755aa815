#include "data/TimeManager.h"
#include "data/save/CommonSaveData.h"
#include "model/event/EventTop.h"
#include "model/map/Map.h"
#include "model/mission/AdMission.h"
#include "model/mission/GameMission.h"
#include "model/player/Badge.h"
#include "model/player/TicketRecovery.h"
#include "model/stage/AttractionFinish.h"
#include "outgame/hub/HubWorld.h"
#include "outgame/hub/header/UITicketCheckDialog.h"
#include "outgame/mission/AdMovie.h"
#include "outgame/mission/MissionDialog.h"
#include "outgame/mission/UIAdMission.h"
#include "standin/inbox/Presents.h"
#include "standin/mission/Missions.h"
#include "standin/world/Player.h"

using namespace Orbwell;

namespace {

class MissionDialogTest : public HubWorld {
protected:
    MissionDialog& Open(UIMissionType tab, int eventId = 0) {
        // The callback may run again after this method has returned, as it does when a reward is
        // received, so it captures the fixture and not a local variable.
        Hub().OutgameDialog()->OpenMissionDialog(false, tab, eventId, [this](int count) { waiting = count; });
        EXPECT_TRUE(Await([] { return Hub().OutgameDialog()->IsOpenedMissionDialog(); }));
        Frames(60);
        return *Hub().OutgameDialog()->Find<MissionDialog>();
    }

    // The rows from above, by their texts.
    static std::vector<Ref<MissionItem>> Rows(const MissionDialog& dialog) {
        auto rows = dialog.Object().FindComponents<MissionItem>();
        // Rows that are inactive, themselves or through a parent, would otherwise take up places,
        // and the tests rely on index 0 being the topmost active row.
        std::erase_if(rows, [](const auto& row) { return !row->Object().IsActiveInHierarchy(); });
        // A greater y lies further up, so rows at 0, -120 and -240 come out in that order. The
        // order in which the components are found does not matter.
        std::ranges::sort(rows, std::greater(), [](const auto& row) { return row->Rectangle().AnchoredPosition().y; });
        return rows;
    }
    static std::string NameOf(const MissionItem& row) { return TextAt(row, "Content/Name"); }

    // It starts at -1, which no count of rewards can be, so a check for more than 0 also proves
    // that the callback has run.
    int waiting = -1;
};

TEST_F(MissionDialogTest, ATabShowsItsMissionsAndAnEventItsOwn) {
    std::size_t daily = 0;
    // The number of daily missions is taken from the answer itself, so the texts expected below
    // follow the list. The handler writes to a local variable and must not be called once the test
    // has ended.
    StandIn::I().Also<Net::GameMissionListApi>(
        [&](const auto&, const auto& response) { daily = response.DailyMissions.size(); });
    Header().OnClickMission();  // there are special ones
    EXPECT_TRUE(Await([] { return Hub().OutgameDialog()->IsOpenedMissionDialog(); }));
    Frames(60);
    MissionDialog& dialog = *Hub().OutgameDialog()->Find<MissionDialog>();
    EXPECT_TRUE(IsShown(dialog, "Box/Special/On"));
    EXPECT_FALSE(Header().IsShow());

    Tap(dialog, "Box/Daily");
    // The top row of this tab stands for all the daily missions together and is not an entry of
    // the list: with 5 entries it reads 0/5. DailyMissions[0] therefore appears as row 1.
    EXPECT_EQ(NameOf(*Rows(dialog)[0]), fmt::format("完成今天的{}个任务", daily));
    EXPECT_EQ(TextAt(*Rows(dialog)[0], "Content/Gauge/Text"), fmt::format("0/{}", daily));
    Tap(dialog, "Box/Close");
    EXPECT_TRUE(Hub().OutgameDialog()->IsClosedMissionDialog());
    EXPECT_TRUE(Header().IsShow());

    MissionDialog& ofEvent = Open(UIMissionType::Event, 10000);
    EXPECT_FALSE(IsShown(*Rows(ofEvent)[0], "Content"));  // its picture
    EXPECT_EQ(NameOf(*Rows(ofEvent)[1]), "收到生日会的邀请");
}

TEST_F(MissionDialogTest, AnEventsMissionsComeWithTheFirstVisitAndCountOnlyItsPlays) {
    // Both events are visited before the play is counted, because an event's missions exist only
    // from its first visit on. A play counted earlier would find nothing to add to.
    for (const int event : {30001, 10009})
        EXPECT_TRUE(
            StandIn::I().Answer({.url = fmt::format("{}?eventId={}", Net::EventTopApi().Path, event)}).IsSuccess());
    // One play in 30001 must leave the "play once in the event" row of 10009 open, yet complete
    // its ranking row, which is not tied to the event that was played.
    CountEventPlay(30001);
    const MissionDialog& dialog = Open(UIMissionType::Event, 10009);
    EXPECT_EQ(NameOf(*Rows(dialog)[1]), "在活动中玩1局");
    EXPECT_FALSE(IsShown(*Rows(dialog)[1], "Content/Receive"));
    EXPECT_EQ(NameOf(*Rows(dialog)[5]), "在排名赛中挑战1次");
    EXPECT_TRUE(IsShown(*Rows(dialog)[5], "Content/Receive"));
}

TEST_F(MissionDialogTest, WhoStillLooksAtThemInTheMorningSeesThoseOfTheNewDay) {
    const MissionDialog& dialog = Open(UIMissionType::Daily);
    EXPECT_EQ(TextAt(*Rows(dialog)[1], "Content/Gauge/Text"), "0/5");
    // This has to be in place before the clock moves, so that the list fetched for the new day
    // carries the 4. The dialog is not opened again: the change from 0/5 to 4/5 must come from its
    // own refresh while the frames run.
    StandIn::I().Also<Net::GameMissionListApi>(
        [](const auto&, auto& response) { response.DailyMissions[0].CurrentCount = 4; });
    All().Time.SetServerTime(All().Now() + TimeSpan::FromDays(1));
    All().Data.latestUpdateMissionServerTime = All().Now();
    Frames(150);
    EXPECT_EQ(TextAt(*Rows(dialog)[1], "Content/Gauge/Text"), "4/5");
    EXPECT_FALSE(All().CommonSaveData->HasNewMission());
}

TEST_F(MissionDialogTest, AMissionCanLeadToAnotherTab) {
    Open(UIMissionType::Daily).DoUrlAction("goto:mission:special");
    EXPECT_TRUE(Await([] {
        // The dialog is looked up anew at each try and may be missing for a while, hence the null
        // check before its state is read.
        const auto dialog = Hub().OutgameDialog()->Find<MissionDialog>();
        return dialog && dialog->IsOpened() && IsShown(*dialog, "Box/Special/On");
    }));
}

TEST_F(MissionDialogTest, TheHeaderShowsAKindOfRewardOnlyWhileItCanBeWon) {
    // The test and the game's data share one object here, so what the test sets is seen by the
    // game, and a name the game empties is seen by the test.
    const auto shown = All().Data.MissionIconInfo = std::make_shared<Net::MissionIconInfo>();
    shown->PickupRewardAssetName = "outgame_icon_mission_dia";
    // Gold has to come first. It must leave the asset name alone, while the medal must empty it,
    // and the name is not filled again between the rounds.
    for (const auto kind : {Net::ItemType::Gold, Net::ItemType::Medal}) {
        shown->PickupRewardType = kind;
        Tap(Open(UIMissionType::Special), "Box/Close");
        Frames(60);
        EXPECT_EQ(shown->PickupRewardAssetName.empty(), kind == Net::ItemType::Medal);
    }
}

TEST_F(MissionDialogTest, ARewardIsReceivedOnceAndARefusalTakesNothingAway) {
    MissionDialog& dialog = Open(UIMissionType::Special);
    const int before = waiting;
    const int gold = All().User().Gold;
    const std::string first = NameOf(*Rows(dialog)[0]);

    // The first attempt is refused. Leaving the tab and coming back then shows the list once more,
    // where the mission must still be on top and the badge must still hold the old count.
    StandIn::I().On<Net::GameMissionReceiveRewardApi>([](auto&, auto&) { throw StandIn::Refusal{.message = "later"}; });
    Rows(dialog)[0]->OnClickReceive();
    EXPECT_TRUE(Await([] { return CommonUIManager::I()->IsOpenNetworkErrorDialog(); }));
    Frames(40);
    PressOk();
    Tap(dialog, "Box/Daily");
    Tap(dialog, "Box/Special");
    EXPECT_EQ(NameOf(*Rows(dialog)[0]), first);
    EXPECT_EQ(All().Data.Badge->MissionClearCount, before);

    // This handler takes the place of the refusal. As its answer carries no user data, the gold
    // compared at the end shows that an empty part of an answer does not overwrite what the client
    // holds.
    StandIn::I().On<Net::GameMissionReceiveRewardApi>([](auto& request, auto& response) {
        EXPECT_EQ(request.MissionId, 201);
        response.DialogMessage = "thanks";
        ThePlayer().User = {};  // so the answer holds no more than that
    });
    // Two clicks without a frame between them must count as one: with 5 rewards waiting, 4 are
    // left and not 3.
    Rows(dialog)[0]->OnClickReceive();
    Rows(dialog)[0]->OnClickReceive();
    EXPECT_TRUE(Await([] { return CommonUIManager::I()->IsOpenDialog(); }));
    Frames(40);
    PressOk();
    EXPECT_TRUE(Await([&] { return !Hub().Shield()->IsFilled(); }));
    Frames(30);
    EXPECT_NE(NameOf(*Rows(dialog)[0]), first);
    EXPECT_EQ(waiting, before - 1);
    EXPECT_EQ(All().User().Gold, gold);
}

TEST_F(MissionDialogTest, AVideoCountsOnlyWhenItHasBeenSeenToItsEnd) {
    SaveData::SetInt(SaveData::Key::PlayMovieConfirm, {}, 1);
    MissionDialog& dialog = Open(UIMissionType::Daily);
    const auto panel = dialog.Object().FindComponent<UIAdMission>();
    const int tickets = All().TicketCount();
    auto& movie = CommonUIManager::I()->Common<AdMovie>();

    panel->OnClickPlayAdMovie();
    EXPECT_TRUE(Await([&] { return movie.IsOpened(); }));
    // Closed before its end, the movie must bring no ticket. The second time it is left to run
    // until the dialog with the reward appears.
    movie.OnClickClose();
    EXPECT_TRUE(Await([&] { return movie.IsClosed(); }));
    Frames(30);
    EXPECT_EQ(All().TicketCount(), tickets);

    panel->OnClickPlayAdMovie();
    EXPECT_TRUE(Await([&] { return CommonUIManager::I()->IsOpenDialog(); }));
    Frames(30);
    PressOk();
    EXPECT_EQ(All().TicketCount(), tickets + 1);
    EXPECT_EQ(TextAt(*panel, "Left"), "今天还能观看2次");
    const auto rows = Rows(dialog);
    const auto own = std::ranges::find(rows, "观看1次视频", [](const auto& row) { return NameOf(*row); });
    // Without this stop, a missing row would make the next line dereference the end of the list.
    ASSERT_NE(own, rows.end());
    EXPECT_TRUE(IsShown(**own, "Content/Receive"));

    // An answer that holds nothing but a text leaves the offer as it is.
    StandIn::I().On<Net::GameMissionFinishAdMissionApi>([](auto&, auto& response) {
        response.DialogMessage = "thanks";
        ThePlayer().User = {};
    });
    // Two rounds match the two views the text above says are left. The second one also shows that
    // the bare answer to the first has not taken the offer away.
    for (int i = 0; i < 2; ++i) {
        panel->OnClickPlayAdMovie();
        EXPECT_TRUE(Await([&] { return CommonUIManager::I()->IsOpenDialog(); }));
        Frames(30);
        PressOk();
    }
}

TEST_F(MissionDialogTest, TheListStillComesWhenALimitedMissionHasBeenReceived) {
    constexpr int LIMITED = 204;
    StandIn::I().On<Net::AttractionFinishApi>([](auto&, auto& response) { response.IsClear = true; });
    // Three cleared attractions come first, since the mission can only be received once it is
    // complete. This test talks to the server directly and opens no dialog; its point is the last
    // request, for a list from which the limited mission has been taken.
    for (int i = 0; i < 3; ++i) EXPECT_TRUE(StandIn::I().Answer({.url = Net::AttractionFinishApi().Path}).IsSuccess());
    Net::GameMissionReceiveRewardRequest receive;
    receive.MissionId = LIMITED;
    const std::string path = Net::GameMissionReceiveRewardApi().Path;
    EXPECT_TRUE(StandIn::I().Answer({.url = path, .body = receive.Pack()}).IsSuccess());
    EXPECT_TRUE(StandIn::I().Answer({.url = Net::GameMissionListApi().Path}).IsSuccess());
}

TEST_F(MissionDialogTest, WhoLacksTicketsIsLedToTheMissionsThatBringSome) {
    Presents::I().Waiting = {};
    StandIn::I().On<Net::TicketAvailableAmountsApi>([](auto&, auto& sources) {
        sources.AvailableTicketType = Net::ReceivableTicketType::Mission;
        sources.MissionType = Net::MissionType::Event;
        sources.EventId = 10000;
    });
    // With no ticket left and the recovery starting only now, a check for 1 ticket must fail and
    // bring up the dialog with the way to the missions.
    All().User().TicketRemaining = 0;
    All().User().TicketRecoveryStartedAt = All().Now();
    Header().CheckTicket(1, {}, {}, true, [this](int count) { waiting = count; });
    Frames(60);
    Tap(*Hub().OutgameDialog()->Find<UITicketCheckDialog>(), "Box/Go");
    EXPECT_TRUE(Await([] { return Hub().OutgameDialog()->IsOpenedMissionDialog(); }));
    EXPECT_TRUE(IsShown(*Hub().OutgameDialog()->Find<MissionDialog>(), "Box/Event/On"));
    EXPECT_GT(waiting, 0);
}

TEST_F(MissionDialogTest, WithoutAnAnswerTheViewComesBack) {
    StandIn::I().On<Net::GameMissionListApi>([](auto&, auto&) { throw StandIn::Refusal{.message = "later"}; });
    Hub().OutgameDialog()->OpenMissionDialog(true);
    EXPECT_TRUE(Await([] { return CommonUIManager::I()->IsOpenNetworkErrorDialog(); }));
    Frames(40);
    // The header stays hidden while the error is shown and returns only once it has been
    // confirmed. The shield must be gone by then too, or it would go on covering the hub.
    EXPECT_FALSE(Header().IsShow());
    PressOk();
    EXPECT_TRUE(Header().IsShow());
    EXPECT_FALSE(Hub().Shield()->IsFilled());
}

}
