/*
 * Opens the top screens of total point events in a simulated game, presses their buttons and
 * checks what the player then sees, owns or is asked. Most tests go through Opens, which brings
 * the player to an event and waits until its top can be left with the back key; after that they
 * act on Screen() and give the game frames or a time limit to follow. Server answers are bent
 * beforehand, through refusals or StandIn::Also, so those lines have to come before the click or
 * opening that sends the request. The plain tests further down check calculations on reward lists
 * without opening a screen, and the last test builds a top from nothing but data and a described
 * template.
 */
#include "Screenshot.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/SoundManager.h"
#include "core/time/Time.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/SceneObjects.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/UserCharaData.h"
#include "engine/template/Templates.h"
#include "engine/ui/Label.h"
#include "events/EventWorld.h"
#include "events/framework/data/TotalPointEventData.h"
#include "events/framework/kit/EventPommController.h"
#include "events/framework/top/EventTopUiLayoutBase.h"
#include "events/framework/top/EventTopUiManagerBase.h"
#include "events/reward/UIEventItemGetDialog.h"
#include "events/totalpoint/SE_ID.h"
#include "events/totalpoint/edition10004/PommRescuePerformanceController.h"
#include "events/totalpoint/framework/EventTotalPointTopManagerBase.h"
#include "events/totalpoint/parts/TotalPointParts.h"
#include "events/totalpoint/top/UIEventTop10001.h"
#include "model/event/EventTop.h"
#include "model/event/adventure/AdventureEventResult.h"
#include "model/event/team/UserEventTeam.h"
#include "model/event/totalpoint/TotalPointEventTop.h"
#include "model/map/OpeningDirection.h"
#include "model/player/Badge.h"
#include "model/player/User.h"
#include "model/shop/ShopItem.h"
#include "outgame/chara/team/UISetTeamPomm.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/map/attraction/EventGate.h"
#include "outgame/map/info/UIOpeningDirectionConfirmDialog.h"
#include "outgame/web/UIWebView.h"
#include "standin/StandIn.h"
#include "standin/events/Calendar.h"
#include "standin/world/Player.h"
#include "tutorial/TutorialManager.h"

using namespace Orbwell;

namespace {

// Serves in the last test both as the event that the gate opens and as the key under which
// direction progress is saved.
constexpr int PLAIN = 10014;

// An edition that has only its data.
class PlainTotalPointTop : public EventTotalPointTopManagerBase {
public:
    // The asset that comes in is left unused, and data filled in here goes to the base class in
    // its place. Keep takes ownership of it, because the base gets a mere reference and the
    // returned Routine may still need it when this function is long done.
    Routine Setup(Ref<GameObject> root, Shared<Net::EventTopResponse> response, Ref<Asset>) override {
        auto& data = Assets::I().Keep(std::make_unique<EventTotalPointSecOutGameData>());
        data.UiLayoutAssetPathArray = {{"Normal", "totalpoint_layout"}};
        // The first of each pair is the name by which a part is addressed. The last test clicks
        // "RewardList" and "ExchangeList", so renaming those keys here breaks it there.
        data.UiPartsAssetPathArray = {{"BackToMap", "event_part_back"},
                                      {"GameStart", "event_part_start"},
                                      {"StandByPomms", "totalpoint_part_standby"},
                                      {"MyPomm", "event_part_team"},
                                      {"Help", "event_part_help"},
                                      {"MissionList", "event_part_missions"},
                                      {"Hide", "event_part_hide"},
                                      {"RewardList", "totalpoint_part_rewards"},
                                      {"NextRewards", "totalpoint_part_next"},
                                      {"CollectedPoint", "totalpoint_part_points"},
                                      {"SpecialMission", "totalpoint_part_mission"},
                                      {"ExchangeList", "totalpoint_part_shop"}};
        return EventTotalPointTopManagerBase::Setup(root, response, data);
    }

    // The template in the last test names this class as a component, so the name given here and
    // the key in that JSON have to agree.
    REFLECT(PlainTotalPointTop, EventTotalPointTopManagerBase)
};

// Screen, Opens and Pomms work with tops that are a UIEventTop10001. A top made of layouts has
// none, which is why the last test waits for EventTopManagerBase instead.
class TotalPointTopTest : public EventWorld {
protected:
    void SetUp() override {
        // The folder has to be in the list before EventWorld::SetUp runs. It goes to the very
        // front, and TearDown removes whatever is first, so a test must not put another folder
        // before it.
        EventFolders().insert(EventFolders().begin(), "/../../tests/events/totalpoint/calendar/");
        EventWorld::SetUp();
    }
    void TearDown() override { EventFolders().erase(EventFolders().begin()); }

    // Searches anew at each call, so a test that opens a second top gets the new one and not a
    // stale reference. It is empty while no top is there, hence the check in Opens.
    Ref<UIEventTop10001> Screen() { return world.Root().FindComponent<UIEventTop10001>(); }
    // A place is an event id, with a variant after a colon if need be. GoToEvent gets the whole
    // text, while stoi stops at the colon: "10008:road" opens the gate of 10008. Being closable
    // with the back key is the sign that the top is ready for clicks.
    bool Opens(const std::string& place) {
        if (!GoToEvent(place)) return false;
        EventGate::OpenEventList(std::stoi(place));
        return Within(60, [this] { return Screen() && Screen()->HasEscapeClose(); });
    }
    // Needs a top with scenery, since the background object is used unchecked. The ids keep the
    // order in which the controllers are found, and a pomm that stands there twice is listed
    // twice; the tests count on both.
    std::vector<int> Pomms() {  // the player's own first
        std::vector<int> ids;
        for (const auto& pomm : Screen()->GetBackgroundObject()->FindComponents<EventPommController>())
            ids.push_back(pomm->CharaID());
        return ids;
    }
    // The dialog may not exist yet when the wait begins, so each round searches again and keeps
    // what it found for the caller. Only then is it asked whether it has opened.
    template<class T>
    Ref<T> Waits() {
        Ref<T> found;
        Within(20, [&] { return (found = world.Root().FindComponent<T>()) && found->IsOpened(); });
        return found;
    }
};

// ---- Editions with a screen of their own

TEST_F(TotalPointTopTest, ARefusedStartLeavesThePlayerOnTheTop) {
    ASSERT_TRUE(Opens("10001"));
    const int tickets = Tickets();
    // The message given here is the text that Answer looks for below, so the two must stay the
    // same.
    refusals["/api/event/prepare"] = {.message = "not now"};
    Screen()->OnClickPlay();
    // The way back is shut as soon as the start is under way. It has to open again after the
    // refusal, or the player would be stuck on the top.
    EXPECT_FALSE(Screen()->HasEscapeClose());
    ASSERT_TRUE(Answer("not now"));
    EXPECT_TRUE(Within(10, [this] { return Screen()->HasEscapeClose(); }));
    EXPECT_EQ(Tickets(), tickets);
    PressBack();
    EXPECT_TRUE(ComesToMap());
}

TEST_F(TotalPointTopTest, AShopThatDoesNotAnswerChangesNothing) {
    ASSERT_TRUE(Opens("10002"));
    refusals["/api/shop/top"] = {.message = "closed"};
    Screen()->OnClickShop();
    ASSERT_TRUE(Answer("closed"));
    // Time for a dialog to turn up that shouldn't. Without it the next check would pass simply by
    // being early.
    Frames(60);
    // Inactive objects count too, so a shop that was created and merely kept hidden is also
    // noticed.
    EXPECT_FALSE(world.Root().FindComponent<UIEventShopDialog>(Inactive::Include));
    EXPECT_TRUE(OutGameUI::I()->Header()->IsShow());
    // The same button must work once the server answers again, which shows that the failed attempt
    // left nothing locked.
    refusals.clear();
    Screen()->OnClickShop();
    EXPECT_TRUE(Waits<UIEventShopDialog>());
}

// Gives 100 each of the event items 1 and 2. The exchange tested below costs 20 of item 1, so the
// player can afford it several times over, and a second payment would not fail for lack of items.
static void GiveEventItems() {
    for (const char* id : {"1", "2"}) {
        Net::Item item;
        item.Type = Net::ItemType::EventItem;
        item.Amount = 100;
        item.Attribute = id;
        ThePlayer().Give(item);
    }
}

TEST_F(TotalPointTopTest, AnExchangeIsPaidOnceAndSoldOutGoodsGoLast) {
    GiveEventItems();
    ASSERT_TRUE(Opens("10002"));
    // Both numbers are read before the exchange and compared as differences, so it doesn't matter
    // what the player owned already.
    const int held = ThePlayer().AmountOf(Net::ItemType::EventItem, 1), presents = Data().Badge->PresentCount;
    Screen()->OnClickShop();
    const auto shop = Waits<UIEventShopDialog>();
    ASSERT_TRUE(shop);
    // Asks for the rows afresh at each use, because their order changes once something is sold
    // out.
    const auto rows = [&] { return shop->Object().FindComponents<UIEventShopListItem>(); };
    ASSERT_EQ(rows().size(), 4u);
    rows()[2]->OnClickExchange();
    ASSERT_TRUE(Answer("要兑换这个奖励吗？"));
    EXPECT_TRUE(Within(10, [&] { return ThePlayer().AmountOf(Net::ItemType::EventItem, 1) == held - 20; }));
    Frames(30);
    EXPECT_EQ(Data().Badge->PresentCount, presents + 1);
    EXPECT_TRUE(Waits<UIEventItemGetDialog>());
    // The row bought at index 2 is now the last of the four, index 3. Pressing it again must cost
    // nothing: a second payment would leave held - 40 and not held - 20.
    rows()[3]->OnClickExchange();  // it can be had only once
    Frames(30);
    EXPECT_EQ(ThePlayer().AmountOf(Net::ItemType::EventItem, 1), held - 20);
}

TEST_F(TotalPointTopTest, AnExchangeLeavesALongShopWhereItIs) {
    GiveEventItems();
    // Adds eight copies of the second item to the server's answer, with the ids -1 to -8 so that
    // they differ from one another. That makes the list long enough to scroll. Each copy is taken
    // before Add, so a growing list can't disturb its source.
    StandIn::I().Also<Net::ShopTopApi>([](const auto&, Net::ShopTopResponse& response) {
        for (int more = 1; more < 9; ++more) {
            Net::ShopItem item = response.ShopItems[1];
            item.Id = -more;
            response.ShopItems.Add(item);
        }
    });
    ASSERT_TRUE(Opens("10002"));
    Screen()->OnClickShop();
    const auto shop = Waits<UIEventShopDialog>();
    ASSERT_TRUE(shop);
    const auto list = shop->Object().FindComponent<ScrollList>();
    list->ScrollRect()->SetNormalizedPosition({0, 0});
    Frames(30);
    const float place = list->GetContentPosition();
    // Makes sure that the list has really moved. Near 0 the last check would prove nothing, as a
    // list thrown back to its start would look the same.
    EXPECT_GT(place, 100);
    for (const auto& row : shop->Object().FindComponents<UIEventShopListItem>())
        if (FindRecursively(row->Object(), "Name")->GetComponent<Label>()->text == "金币") row->OnClickExchange();
    ASSERT_TRUE(Answer("要兑换这个奖励吗？"));
    ASSERT_TRUE(Waits<UIEventItemGetDialog>());
    EXPECT_FLOAT_EQ(list->GetContentPosition(), place);
}

TEST_F(TotalPointTopTest, TheSceneryShowsWhoPlaysNext) {
    ASSERT_TRUE(Opens("10001"));
    // Takes somebody who already stands in the scenery beside the player's own pomm. Choosing him
    // must not show him twice, which the count of 1 below checks.
    const int friendId = Pomms().at(1);
    EXPECT_EQ(Pomms()[0], All().User().CharaId);
    OutGameUI::I()->Footer()->onUpdateMyChara(friendId);
    EXPECT_TRUE(Within(10, [&] { return Pomms()[0] == friendId; }));
    Frames(60);
    EXPECT_EQ(std::ranges::count(Pomms(), friendId), 1);  // who stood there has given way

    ASSERT_TRUE(Opens("10008:road"));
    // Two members in turn, so that a change is also tried on scenery that has been changed before.
    // The team is updated first, and the event that announces it follows.
    for (const int member : {1004, 1003}) {
        OutGameUI::I()->UpdateTeamPomm(0, member, 10008);
        Frames(60);
        OutGameUI::I()->InvokeUpdateTeamPommEvent();
        EXPECT_TRUE(Within(10, [&] { return Pomms()[0] == member; })) << member;
    }
    Screen()->OnClickChangeDeck();
    EXPECT_TRUE(Waits<UISetTeamPomm>());
}

TEST_F(TotalPointTopTest, OthersComeAlongWhereThePlayerHasTooFewPomms) {
    const int mine = All().User().CharaId;
    // Leaves the player with two pomms, his current one and the last of the others. With 1 to 4
    // owned and 1 current, friendId is 4, and 2 and 3 are removed.
    auto others = Data().UserChara.GetAllUserCharaIds();
    std::erase(others, mine);
    const int friendId = others.back();
    others.pop_back();
    ASSERT_TRUE(Data().UserChara.Removes(others));
    ASSERT_TRUE(Opens("10007"));
    const std::vector<int> pomms = Pomms();
    ASSERT_EQ(pomms.size(), 3);
    EXPECT_EQ(std::pair(pomms[0], pomms[1]), std::pair(mine, friendId));
    // Three places and two pomms of his own: the third must be somebody else. The set drops
    // repeated ids, so equal sizes mean that nobody stands there twice.
    EXPECT_EQ(std::set(pomms.begin(), pomms.end()).size(), pomms.size());

    ASSERT_TRUE(Opens("10009:all"));  // there only his own stand
    EXPECT_EQ(Pomms(), std::vector({mine, friendId}));
}

TEST_F(TotalPointTopTest, TheBackKeyBringsTheScreenBackBeforeItLeaves) {
    ASSERT_TRUE(Opens("10008:all"));
    // Hiding leaves the screen itself in the scene, where Screen() still finds it. Whether it can
    // be seen is therefore read from its canvas.
    const auto isSeen = [this] { return Screen()->CachedCanvas()->IsEnabled(); };
    Screen()->OnClickHideUIButton();
    Frames(30);
    EXPECT_FALSE(isSeen());
    PressBack();
    Frames(30);
    // The scene must still be loaded: the first press is used up by showing the screen, and only
    // the second one leaves.
    EXPECT_TRUE(isSeen() && SceneManager::I()->IsSceneLoaded(SceneType::EventTop));
    PressBack();
    EXPECT_TRUE(ComesToMap());
}

TEST_F(TotalPointTopTest, WhoLooksAtTheFinishedTowerMayLeaveFromThere) {
    ASSERT_TRUE(Opens("10009:all"));
    Screen()->OnClickHideUIButton();
    Frames(30);
    EXPECT_FALSE(OutGameUI::I()->Header()->IsShow());
    // One press is enough here, unlike in the test above, and the header that was hidden has to be
    // back on the map.
    PressBack();
    EXPECT_TRUE(ComesToMap() && OutGameUI::I()->Header()->IsShow());
}

TEST_F(TotalPointTopTest, WithoutItsSceneryAnEventCanStillBePlayed) {
    ASSERT_TRUE(Opens("20010"));
    EXPECT_FALSE(Screen()->GetBackgroundObject());
    // The missing scenery must have been reported and not passed over in silence, though the event
    // goes on without it.
    EXPECT_NE(TakeError(), "");
    Screen()->OnClickPlay();
    EXPECT_TRUE(Reaches(SceneType::InGame));
}

TEST_F(TotalPointTopTest, TheTowerHasEverybodyInHisPlaceAndAnnouncesAVillainOnce) {
    // Ids that must at least be present; others, such as the player's own pomm, may stand there as
    // well. Only the first entry has to spell out std::pair, since the type of the list is deduced
    // from it. Sets are used because std::ranges::includes needs both sides sorted.
    for (const auto& [place, wanted] : {std::pair("10009:fight", std::set{9, 2, 1002, 6}),
                                        {"10009:win", std::set{7, 3, 4, 1005}},
                                        {"10009:roof", std::set{9, 7, 1008, 12, 11, 13}}}) {
        // Each place is opened twice and timed until it is ready. The first visit holds the
        // announcement, so it must take over 5 seconds longer: 14 against 8 would pass, 12 against
        // 8 would not.
        double seconds[2];
        for (double& taken : seconds) {
            const double before = Time::Now();
            ASSERT_TRUE(Opens(place)) << place;
            taken = Time::Now() - before;
            std::set<int> seen;
            for (const auto& pomm : Screen()->GetBackgroundObject()->FindComponents<EventPommController>())
                seen.insert(pomm->CharaID());
            EXPECT_TRUE(std::ranges::includes(seen, wanted)) << place;
            PressBack();
            ASSERT_TRUE(ComesToMap()) << place;
        }
        EXPECT_GT(seconds[0], seconds[1] + 5) << place;
    }
}

TEST_F(TotalPointTopTest, APrisonerOfTheTowerMayAlsoBeThePlayersPomm) {
    constexpr int PRISONER = 2;
    ASSERT_TRUE(Opens("10009:fight"));
    All().Data.GetLastUpdateTeam()->UpdateMemberChara(0, PRISONER);
    OutGameUI::I()->InvokeUpdateTeamPommEvent();
    Frames(120);
    const auto pomms = Screen()->GetBackgroundObject()->FindComponents<EventPommController>();
    // Pomm 2 belongs to the fight scenery anyway, as the test above expects. As the player's own
    // he comes in addition and neither replaces the prisoner nor is left out, unlike the friend on
    // 10001, who is to be seen only once.
    EXPECT_EQ(std::ranges::count(pomms, PRISONER, [](const auto& pomm) { return pomm->CharaID(); }), 2);
}

TEST_F(TotalPointTopTest, TheTowersNewsComeWhenThePlayerHasSeenIt) {
    ASSERT_TRUE(GoToEvent("10009"));
    // Stands between going to the event and opening its gate, so that the changed answer is the
    // one the top receives. Opens does both in one go and leaves no room for this.
    StandIn::I().Also<Net::EventTopApi>([](const auto&, Net::EventTopResponse& response) {
        response.OpeningDirections = {{.EventId = 10009,
                                       .DirectionType = Net::DirectionType::Event,
                                       .AssetName = "opening_road",
                                       .EndAt = DateTime::UtcNow().AddDays(1)}};
    });
    EventGate::OpenEventList(10009);
    ASSERT_TRUE(Waits<UIOpeningDirectionConfirmDialog>());
    // The tower is already the scenery while the dialog is open, so the news doesn't come ahead of
    // it.
    EXPECT_EQ(Screen()->GetBackgroundObject()->name, "event_10009_tower");
    PressBack();
    EXPECT_TRUE(Within(20, [] { return CommonUIManager::I()->IsOpenWebView(); }));
}

TEST_F(TotalPointTopTest, TheShelfsLessonCallsNobodyAwayFromTheTower) {
    // Set before the top opens, so that a lesson is due the moment it could be shown. The 120
    // frames below give its dialog the chance to appear.
    TutorialManager::I()->SetTutorialTreasure(Net::TutorialTreasureStatus::Now);
    ASSERT_TRUE(Opens("10009:fight"));
    Frames(120);
    EXPECT_FALSE(CommonUIManager::I()->IsOpenDialog());
}

TEST_F(TotalPointTopTest, WhoHasBeatenAVillainSeesItEvenWhenTheEventIsOver) {
    ASSERT_TRUE(GoToEvent("10009:ended"));
    StandIn::I().Also<Net::EventTopApi>([](const auto&, Net::EventTopResponse& response) {
        // A previous challenge in the answer is what makes the top show the defeat first, even in
        // the variant where the event has ended.
        response.TotalPointEvent->PrevEventChallenge = std::make_shared<Net::TotalPointEventChallenge>();
        response.TotalPointEvent->PrevEventChallenge->BossId = 9;
    });
    EventGate::OpenEventList(10009);
    const auto isAt = [&](const char* place) {
        return Within(60, [&] {
            // Between two sceneries there may be no screen or no background for a while. That
            // counts as not there yet and not as a failure.
            const auto scenery = Screen() ? Screen()->GetBackgroundObject() : nullptr;
            return scenery && scenery->name == place;
        });
    };
    // The order of these two waits matters: the tower has to be seen after the defeat has been.
    EXPECT_TRUE(isAt("event_10009_defeat"));
    EXPECT_TRUE(isAt("event_10009_tower"));
}

// Only what is loaded sounds, and nothing complains.
TEST_F(TotalPointTopTest, WhatMovesOnATopCanBeHeard) {
    ASSERT_TRUE(Opens("10004"));
    for (const std::uint32_t sound : {SE_ID::EVENT_POMM_RUN, SE_ID::EVENT_UPDATE_REWARD_LIST, SE_ID::EVENT_COMPLETE})
        EXPECT_TRUE(SoundManager::I()->GetAudioData(sound)) << sound;
}

// ---- Numbers

TEST(TotalPointRewardsTest, EachCountsFromTheOneBefore) {
    // The list is const, yet its elements get their LevelPoint written. Points are totals and
    // level points are steps: 100 - 0, 300 - 100 and 700 - 300 give 100, 200 and 400.
    const Net::List<Net::TotalPointEventReward> rewards{{.Point = 100}, {.Point = 300}, {.Point = 700}};
    UIEventTotalPointRewardDialog::FillLevelPoints(rewards);
    EXPECT_EQ(std::tuple(rewards[0].LevelPoint, rewards[1].LevelPoint, rewards[2].LevelPoint),
              std::tuple(100, 200, 400));

    using Type = Net::AdventureEventStageRewardType;
    Net::List<Net::AdventureEventStageReward> stages;
    // The number counts within a run of the same type and starts again at 0 when the type changes.
    // Only the second of the two neighbouring Special stages gets a 1.
    for (const Type type : {Type::Normal, Type::Special, Type::Special, Type::Normal, Type::Special})
        stages.Add({.AdventureEventStageRewardType = type});
    UIEventAdventureRewardDialog::FillRunNumbers(stages);
    std::vector<int> numbers;
    for (const auto& stage : stages) numbers.push_back(stage.MissionIndexOfContinuousType);
    EXPECT_EQ(numbers, (std::vector{0, 0, 1, 0, 0}));
}

// ---- The stack of pomms that are free

TEST(RescuedPommsTest, TheLatestStandsAtTheBottomAndBehindTheHighestTheStackBeginsAnew) {
    constexpr int MINE = 99;
    // Builds rewards 1 to free as acquired plus one that isn't, which must never show up in the
    // result. Id and DirectionAttribute carry the same number, so the output can be read as reward
    // numbers. It lists who stands, then "<", then who is just coming.
    const auto stacked = [](int free, int firstNew = 0) {
        Net::List<Net::TotalPointEventReward> rewards;
        for (int i = 1; i <= free + 1; ++i)
            rewards.Add({.Id = i,
                         .RewardType = Net::TotalPointEventRewardType::Point,
                         .IsAcquired = i <= free,
                         .DirectionAttribute = std::to_string(i)});
        const auto stack = PommRescuePerformanceController::SpecifyStackAndRescueCharaIds(rewards, MINE, firstNew);
        return fmt::format("{}<{}", fmt::join(stack.standing, " "), fmt::join(stack.coming, " "));
    };
    EXPECT_EQ(stacked(0), "99<");
    EXPECT_EQ(stacked(3), "3 2 1 99<");
    EXPECT_EQ(stacked(8), "8 7 6 5 4 3 2 1 99<");
    // One more than in the line above, and of the nine that stood there only 1 and the player's
    // own are left.
    EXPECT_EQ(stacked(9), "1 99<");
    // Reward 4 is new, so its pomm is listed as coming and is missing from those who stand.
    EXPECT_EQ(stacked(4, 4), "3 2 1 99<4");
    EXPECT_EQ(stacked(13, 13), "12 11 10 9 8 7 6 5 4 3 2<13");
}

// ---- Tops that are made of layouts

TEST_F(TotalPointTopTest, APlainEditionNeedsOnlyItsData) {
    // Holds the bundle until the test ends, as the template below is built on it. Loading finishes
    // later than the call, hence the wait.
    BundleHolder frame;
    AssetBundleLoader::I()->Load("event_top_frame", [&](BundleHolder holder) { frame = holder; });
    ASSERT_TRUE(Within(10, [&] { return bool(frame); }));
    // Component keys are class names, and "Scenery" and "UI" refer to the children listed further
    // down. The description has to be in place before the gate is opened.
    world.templates.Describe("TotalPointEventController", R"({
        "template": "event_top_frame", "PlainTotalPointTop": {"eventTopModelManager": "Scenery", "eventTopUiManager": "UI", "eventTopSoundManager": ""},
        "children": [{"name": "Scenery", "EventTopModelManagerBase": {}}, {"name": "UI", "EventTopUiManagerBase": {"eventTopUiFade": "Fade"}}]
    })");
    EventGate::OpenEventList(PLAIN);
    ASSERT_TRUE(Within(40, [] { return EventTopManagerBase::I() && EventTopManagerBase::I()->CanEscape(); }));
    Frames(90);
    TakeScreenshot("totalpoint/plain");
    EXPECT_TRUE(Says("0/40") && Says("收集点数"));

    const auto click = [](const char* part) {
        EventTopManagerBase::I()->EventTopUiManager()->CurrentUiLayout()->OnClick(part);
    };
    click("RewardList");
    const auto rewards = Waits<UIEventTotalPointRewardDialog>();
    ASSERT_TRUE(rewards);
    // The dialog must still exist after closing, not just be gone: the next click has to bring
    // back the very same object.
    const auto close = [&] {
        rewards->OnClickClose();
        return Within(10, [&] { return rewards && rewards->IsClosed(); });
    };
    ASSERT_TRUE(close());
    click("RewardList");
    EXPECT_EQ(Waits<UIEventTotalPointRewardDialog>(), rewards) << "it is as the player has left it";
    ASSERT_TRUE(close());
    click("ExchangeList");
    EXPECT_TRUE(Waits<UIEventShopDialog>());
    Frames(30);
    TakeScreenshot("totalpoint/plain-shop");

    // -1 stands for nothing saved yet. Saving under the event id -1 afterwards must not touch the
    // 2 that was saved for PLAIN.
    EXPECT_EQ(EventTotalPointUtility::LoadDirectionProgress(PLAIN), -1);
    EventTotalPointUtility::SaveDirectionProgress(PLAIN, 2);
    EventTotalPointUtility::SaveDirectionProgress(-1, 3);
    EXPECT_EQ(EventTotalPointUtility::LoadDirectionProgress(PLAIN), 2);
}

}
