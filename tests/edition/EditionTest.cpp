#include "Screenshot.h"
#include "data/TimeManager.h"
#include "edition/egg/ClearanceDialog.h"
#include "edition/funnel/YbClientDataLog.h"
#include "edition/handbook/PommHandbook.h"
#include "edition/handbook/PommMap.h"
#include "edition/handbook/PommMapDetailDialog.h"
#include "edition/handbook/PommThemePavilion.h"
#include "edition/treasures/TreasureDialog.h"
#include "edition/treasures/WeekTreasures.h"
#include "model/edition/YbClientData.h"
#include "model/edition/YbWeekTreasuresIcon.h"
#include "model/map/AttractionTop.h"
#include "outgame/chara/list/UIListCharaIllustrate.h"
#include "outgame/chara/window/UISetMyPomm.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/HubWorld.h"
#include "standin/AskStandIn.h"
#include "standin/StandIn.h"
#include "standin/world/Player.h"

using namespace Orbwell;

namespace {

struct EditionTest : HubWorld {
    template<class T>
    Ref<T> Wait() {
        // Looks the dialog up each time, since there is none until it has been made. If it never
        // opens, the result may be empty, which is why callers assert it.
        const auto open = [] {
            return Hub().OutgameDialog()->Find<T>() && Hub().OutgameDialog()->Find<T>()->IsOpened();
        };
        EXPECT_TRUE(Await(open));
        Frames(60);
        return Hub().OutgameDialog()->Find<T>();
    }

    // The next answers to such a request, as many as `refusals`.
    template<class Endpoint>
    void RefuseSome() {
        // The counter is read with each request, so a test can set it again later; at 0 the answer
        // passes unchanged. Endpoints registered this way all draw on the same counter.
        StandIn::I().Also<Endpoint>([this](auto&, auto&) {
            if (refusals > 0) --refusals, throw StandIn::Refusal{.message = "busy"};
        });
    }
    void CloseBox() {
        // The box needs these frames to appear before its button can be pressed.
        Frames(60);
        EXPECT_TRUE(PressOk());
    }
    int refusals = 0;

    // Whatever shows what has been got.
    void TakeGifts(const Component& below) {
        // Gifts can come one after another, so there are several rounds. Each presses OK or,
        // failing that, closes what is on top.
        for (int i = 0; i < 12; ++i) {
            Frames(60);
            // The dialog under test must stay open. It is known only as a Component, so the cast
            // finds its IEscapable side to compare with the top of the stack; once it is on top,
            // the rounds just wait.
            if (!PressOk() &&
                CommonUIManager::I()->EscapeUIList().back().Get() != dynamic_cast<const IEscapable*>(&below))
                CommonUIManager::I()->EscapeUIList().back()->EscapeClose();
        }
        Frames(60);
    }
};

TEST_F(EditionTest, ATaskOfTheWeekBringsItsRewardAndALevel) {
    WinStages(40);
    All().WeekTreasureIcon = std::make_shared<Net::YbWeekTreasuresIcon>();
    OpenWeekTreasures(0);
    const auto dialog = Wait<TreasureDialog>();
    ASSERT_TRUE(dialog);
    TakeScreenshot("edition/week");
    EXPECT_TRUE(All().WeekTreasureIcon->Reddot);
    EXPECT_FALSE(Header().IsShow());
    const auto row = dialog->Object().FindComponent<TreasureItem>();
    EXPECT_EQ(row->Data()->Rairy, 3);
    const int gold = All().User().Gold;
    // Keeps the data object to compare by identity later, because the same row can go on to show
    // another task.
    const auto taken = row->Data();
    row->OnReceiveClick();
    row->OnReceiveClick();  // counts once
    Frames(60);
    // The gold is booked before the gift's box is closed, while the row still has to show the task
    // that it came from.
    EXPECT_GT(All().User().Gold, gold);
    dialog->Object().FindComponent<UITreasureListScrollView>()->UpdateDisplayItems();
    EXPECT_EQ(row->Data(), taken);  // until its gift has been seen
    TakeGifts(*dialog);
    TakeScreenshot("edition/week-level");
    EXPECT_EQ(TextAt(*dialog, "Box/Week/Level"), "1");
    EXPECT_EQ(All().User().Gold, gold + 30);  // of the task, and of the level
    // Once the gifts are closed, the task that was taken is in none of the rows.
    for (const auto& other : dialog->Object().FindComponents<TreasureItem>()) EXPECT_NE(other->Data(), taken);
    StandIn::I().Also<Net::AttractionTopApi>([](auto&, auto& response) {
        response.YbWeekTreasuresReceive->State = WeekIcon::TREASURE;  // which needn't wait for the last level
    });
    // Closing asks for the map again, and the icon takes its new state from that answer.
    dialog->OnClickClose();
    Frames(60);
    EXPECT_TRUE(Header().IsShow());
    EXPECT_EQ(All().WeekTreasureIcon->State, WeekIcon::TREASURE);
}

TEST_F(EditionTest, BehindTheLastLevelIsTheTreasureAlsoIfTheMapIsRefused) {
    WinStages(40);
    All().WeekTreasureIcon = std::make_shared<Net::YbWeekTreasuresIcon>();
    // One receipt is enough to reach the last level here.
    StandIn::I().Also<Net::YbWeekTreasuresReceiveTaskApi>([](auto&, auto& week) { week.CurrentLevel = week.MaxLevel; });
    OpenWeekTreasures(WeekIcon::TASKS);
    const auto dialog = Wait<TreasureDialog>();
    ASSERT_TRUE(dialog);
    dialog->Object().FindComponent<TreasureItem>()->OnReceiveClick();
    TakeGifts(*dialog);
    RefuseSome<Net::AttractionTopApi>();
    // The request for the map on closing is the one refused, and the 0 below proves that it was
    // sent. The icon has to get its state without that answer.
    refusals = 1;
    dialog->OnClickClose();
    CloseBox();
    EXPECT_EQ(refusals, 0);
    EXPECT_EQ(All().WeekTreasureIcon->State, WeekIcon::TREASURE);
}

TEST_F(EditionTest, AWeekThatEndsInItsOpenDialogMakesRoomForTheNext) {
    WinStages(40);
    All().WeekTreasureIcon = std::make_shared<Net::YbWeekTreasuresIcon>();
    OpenWeekTreasures(0);
    const auto dialog = Wait<TreasureDialog>();
    ASSERT_TRUE(dialog);
    // Looks up the first row with each call, as the rows may be filled anew when the week changes.
    const auto isDone = [&] {
        return dialog->Object().FindComponent<TreasureItem>()->Data()->State == Net::MissionState::Achieved;
    };
    EXPECT_TRUE(isDone());
    // The clock goes on by a week first, so that UtcNow() in the next line already gives the later
    // time to the game's clock. The dialog stays open all the while, and its first task must turn
    // into one not yet achieved.
    const Guard later = ClockAt(DateTime::UtcNow() + TimeSpan::FromDays(7));
    All().Time.SetServerTime(DateTime::UtcNow());
    EXPECT_TRUE(Await([&] { return !isDone(); }));
}

TEST_F(EditionTest, ADayOfTheEggIsReceivedOnce) {
    // Stays -1 as long as no result has been told, so that a result of 0 can be told from none.
    int dots = -1;
    OpenFeature(Feature::Egg, {.onResult = [&](int count) { dots = count; }});
    const auto dialog = Wait<ClearanceDialog>();
    ASSERT_TRUE(dialog);
    TakeScreenshot("edition/egg");
    const int gold = All().User().Gold;
    const auto days = dialog->Object().FindComponents<ClearanceItem>();
    days[1]->Onclick();  // is tomorrow, and asks for a stage
    EXPECT_EQ(dots, -1);
    days[0]->Onclick();
    // This second click comes before any frame has run and must not bring the gift twice: the gold
    // rises by 10 in all.
    days[0]->Onclick();
    TakeGifts(*dialog);
    TakeScreenshot("edition/egg-received");
    EXPECT_EQ(dots, 0);
    EXPECT_EQ(All().User().Gold, gold + 10);
    EXPECT_TRUE(IsShown(*days[0], "Got"));
    dialog->OnClickClose();
    Frames(60);
    EXPECT_TRUE(dialog->IsClosed());
}

TEST_F(EditionTest, TheHandbookPaysAndUnlocksAndLeadsBack) {
    Tap(Footer(), "Bar/Partner");
    UISetMyPomm& window = *Hub().DeckOrganize();
    // The window exists before it is shown, so its state is awaited, not its existence.
    ASSERT_TRUE(Await([&] { return window.IsOpened(); }));
    Frames(90);
    Tap(window, "Root/Safe/Shelf/Handbook");
    const auto book = Wait<PommHandbook>();
    ASSERT_TRUE(book);
    TakeScreenshot("edition/themes");
    book->ReceiveAllThemePavilionReward();
    ASSERT_TRUE(Await([] { return CommonUIManager::I()->IsOpenDialog(); }));
    Frames(30);
    PressOk();
    EXPECT_FALSE(IsShown(*book, "Safe/Book/Themes/Badge"));
    TakeScreenshot("edition/themes-received");
    // Everything has been received by now, so a box has to say that there is no reward to collect.
    // Its text is searched for among all labels of the common UI.
    book->ReceiveAllThemePavilionReward();
    Frames(60);
    TakeScreenshot("edition/themes-nothing-left");
    const auto texts = CommonUIManager::I()->Object().FindComponents<Label>();
    EXPECT_TRUE(std::ranges::any_of(texts, [](const auto& label) { return label->text == "没有可领取的奖励"; }));
    PressOk();

    book->SwitchPommMap();
    Frames(30);
    TakeScreenshot("edition/series");
    // The series have a badge of their own, which receiving the themes' rewards leaves on.
    EXPECT_TRUE(IsShown(*book, "Safe/Book/Series/Badge"));
    const auto series = book->Object().FindComponents<PommMapItem>();
    series[0]->OnClickPreviewButton();
    Frames(60);
    TakeScreenshot("edition/preview");
    Hub().OutgameDialog()->Find<PommMapPreviewDialog>()->OnClickClose();
    Frames(60);
    // For a series without a single owned character a box comes up, and the detail dialog must not
    // open.
    series[2]->OnClickMapDetailButton();  // he has none of them
    Frames(40);
    TakeScreenshot("edition/strangers");
    CloseBox();
    EXPECT_FALSE(Hub().OutgameDialog()->Find<PommMapDetailDialog>());
    series[0]->OnClickMapDetailButton();
    const auto detail = Wait<PommMapDetailDialog>();
    ASSERT_TRUE(detail);
    Frames(60);
    TakeScreenshot("edition/detail");
    detail->OnClickClose();
    Frames(60);
    // Closes the book and leads back to the window it was opened from. Both are awaited, as the
    // next tap needs the window.
    book->OnClickSetMyPomm();
    ASSERT_TRUE(Await([&] { return book->IsClosed() && window.IsOpened(); }));
    Frames(60);
    Tap(window, "Root/Safe/Shelf/Theme");
    // Fails the test itself if the dialog doesn't open, so the result isn't needed.
    Wait<ThemePavilionPlusDialog>();
    TakeScreenshot("edition/bonus");
}

TEST_F(EditionTest, WhatIsRefusedCanBeTriedAgain) {
    // The counter is still 0 here, so nothing is refused yet. Each part sets it to 1 just before
    // the request that is to fail.
    RefuseSome<Net::YbWeekTreasuresReceiveTaskApi>();
    RefuseSome<Net::YbEggReceiveApi>();
    RefuseSome<Net::YbHandbookListApi>();
    RefuseSome<Net::YbHandbookUnlockApi>();

    WinStages(40);
    refusals = 1;
    OpenWeekTreasures(0);
    const auto week = Wait<TreasureDialog>();
    const auto row = week->Object().FindComponent<TreasureItem>();
    Tap(*row, "Root/Receive");
    // The refusal must leave the level at 0 and the row ready, so that the same tap succeeds the
    // second time.
    CloseBox();
    EXPECT_EQ(TextAt(*week, "Box/Week/Level"), "0");
    Tap(*row, "Root/Receive");
    TakeGifts(*week);
    EXPECT_EQ(TextAt(*week, "Box/Week/Level"), "1");
    week->OnClickClose();
    Frames(60);

    refusals = 1;
    int dots = -1;
    OpenFeature(Feature::Egg, {.onResult = [&](int count) { dots = count; }});
    const auto egg = Wait<ClearanceDialog>();
    const auto day = egg->Object().FindComponents<ClearanceItem>()[0];
    day->Onclick();
    CloseBox();
    // A refused day tells no result; that comes with the second click.
    EXPECT_EQ(dots, -1);
    day->Onclick();
    TakeGifts(*egg);
    EXPECT_EQ(dots, 0);
    // Leads out of the egg to the window that the next part starts from.
    egg->OnClickRewardChar();

    UISetMyPomm& window = *Hub().DeckOrganize();
    ASSERT_TRUE(Await([&] { return window.IsOpened(); }));
    Frames(90);
    refusals = 1;
    Tap(window, "Root/Safe/Shelf/Handbook");
    CloseBox();
    // After the refusal the window has to be open again, or the handbook couldn't be tried once
    // more.
    ASSERT_TRUE(Await([&] { return window.IsOpened(); }));
    Frames(60);
    Tap(window, "Root/Safe/Shelf/Handbook");
    const auto book = Wait<PommHandbook>();
    book->SwitchPommMap();
    Frames(30);
    book->Object().FindComponents<PommMapItem>()[1]->OnClickMapDetailButton();
    const auto series = Wait<PommMapDetailDialog>();
    const auto locked = series->Object().FindComponents<UIListCharaMapDetail>()[1];
    refusals = 1;
    // The flag is also what is expected at the end of a round: the refused click keeps the "New"
    // mark, the second one takes it away.
    for (const bool isLocked : {true, false}) {
        EXPECT_TRUE(IsShown(*locked, "New"));
        locked->OnClick();
        if (isLocked) CloseBox();
        Frames(30);
        EXPECT_EQ(IsShown(*locked, "New"), isLocked);
    }
    TakeScreenshot("edition/unlocked");
}

TEST_F(EditionTest, TheFunnelSumsUpAStepAndReportsIt) {
    EXPECT_EQ(YbClientDataLog::CodeOf(11001, LevelType::ClickMap), 10009);
    EXPECT_EQ(YbClientDataLog::CodeOf(11102, LevelType::ClickLevelOkReward), 10037);
    EXPECT_EQ(YbClientDataLog::CodeOf(12005, LevelType::ClickLevelPuuPuuConfirmOkReward), 10193);
    EXPECT_EQ(YbClientDataLog::Get_IsLoadingMapNum(11001, LeveLogType::Complete), 10021);
    // Stages without a code of their own give 0.
    for (const int stage : {12007, 11011, 13001}) EXPECT_EQ(YbClientDataLog::CodeOf(stage, LevelType::ClickMap), 0);

    Net::List<Net::YbClientData> sent;
    StandIn::I().On<Net::YbClientDataLogLogApi>([&](const auto& request, auto&) { sent = request.Data; });
    const auto report = [&] {
        // Set to null first, so that a list that has arrived, even an empty one, can be told from
        // none.
        sent = nullptr;
        YbClientDataLogLogManager::YbClienDataSave();
        EXPECT_TRUE(Await([&] { return bool(sent); }));
        return sent;
    };
    // With nothing noted a report is still sent, and it is empty.
    EXPECT_TRUE(report().empty());

    auto& log = *YbClientDataLogLogManager::I();
    log.CreateYbClientSaveDataLog(10009, {5, 0, 0, 7});
    // Has the same code as the line before, so both go into one record: 5 and 7 from the first, 3
    // from the second.
    log.CreateYbClientSaveDataLog(10009, {0, 3, 0, 0});
    log.SaveRecord();
    const auto saved = report();
    ASSERT_EQ(saved.size(), 1u);
    EXPECT_EQ(std::tuple(saved[0].Param1, saved[0].Param2, saved[0].Param4), std::tuple(5, 3, 7));

    // Each step is news once.
    for (const std::size_t told : {2, 0}) {
        sent = nullptr;
        YbClientDataLog::Reach(11001, LevelType::ClickMapStart);
        // Reaching the step for the first time tells two entries. The second round reaches it
        // again and must add nothing, so the size is 0.
        log.TellNews();
        Frames(30);
        EXPECT_EQ(sent.size(), told);
    }
}

}
