/*
 * Checks the bingo event: its mission conditions and next rewards as plain functions, the names of
 * its bundles, and the top scene with its card, friends and notices. The scene tests go through
 * Opens, which answers the invitation and waits for the Normal state. They then click card items
 * and dialogs, or write into the shared event record and send the state machine to a chosen state.
 * Since that record is the one the scene itself reads, a changed mission or result takes effect
 * the next time a state looks at it.
 */
#include "Screenshot.h"
#include "core/util/SceneObjects.h"
#include "events/EventWorld.h"
#include "events/bingo/BingoMissionEvaluator.h"
#include "events/bingo/card/UIBingoEventTopCard.h"
#include "events/bingo/friends/MissionRequestConfirmDialog.h"
#include "events/bingo/friends/UIBingoEventFriendListDialog.h"
#include "events/bingo/friends/UIBingoEventFriendMissionListDialog.h"
#include "events/bingo/rewards/NextRewardWidget.h"
#include "events/bingo/show/UIBingoEventNotice.h"
#include "events/bingo/top/BingoEventController.h"
#include "events/bingo/top/UIBingoEventTop.h"
#include "events/framework/data/EditionBundle.h"
#include "model/event/bingo/BingoEventResult.h"
#include "model/event/bingo/BingoEventTop.h"
#include "model/social/Friend.h"
#include "outgame/map/attraction/EventGate.h"
#include "standin/events/Calendar.h"

using namespace Orbwell;

namespace {

constexpr int BINGO = 50001;
using State = BingoEventController::State;
using Status = Net::BingoEventMissionStatus;

TEST(BingoMissionEvaluatorTest, TheFirstTermHoldsAndOneOfTheOthers) {
    int skills = 2;
    // The skill count is a callback, so it is read anew for each check. Once skills becomes 3
    // below, the same player no longer fulfils withinSkillCount:2.
    const BingoPlayer player{.charaId = 1002, .rarity = 4, .tagIds = {7}, .skillCount = [&] { return skills; }};
    const BreakBubbleInfo broken{.Id = 5, .TagIds = {50, 51}};
    const auto holds = [&](const char* condition, BingoMissionEvaluator::Param param = {}) {
        return BingoMissionEvaluator(condition, player).Evaluate(param);
    };
    // Terms are parted by a bar. With 1002, rarity 1 and tag 7, the first holds, the second fails
    // and the third makes up for it, so the whole holds. An empty condition and an unknown key
    // such as moon hold as well.
    for (const char* condition : {"", "mainCharaId:1001,1002", "mainCharaRarity:4", "mainCharaTag:6,7",
                                  "withinSkillCount:2", "mainCharaId:1002|mainCharaRarity:1|mainCharaTag:7", "moon:5"})
        EXPECT_TRUE(holds(condition)) << condition;
    // An empty list or a value that is no number fails instead of counting as no condition. A
    // first term that fails can't be saved by a later one, and a first term that holds is not
    // enough if none of the others does. itemId fails here because no broken bubble is given.
    for (const char* condition :
         {"mainCharaId:1001", "mainCharaId:", "mainCharaRarity:x",
          "standbyChara:", "mainCharaId:1001|mainCharaRarity:4", "mainCharaId:1002|mainCharaRarity:1", "itemId:5"})
        EXPECT_FALSE(holds(condition)) << condition;
    EXPECT_TRUE(holds("itemId:5", broken) && holds("itemTag:51", broken) && holds("gimmickId:4,5", broken));
    // Ids and tags are kept apart: 50 is a tag of the bubble and 5 its id, so neither matches when
    // asked for as the other.
    EXPECT_FALSE(holds("itemId:50", broken) || holds("itemTag:5", broken));
    skills = 3;
    EXPECT_FALSE(holds("withinSkillCount:2"));
}

TEST(BingoRewardTest, TheNextOneIsThatOfTheFewestLinesOrTheNextSheet) {
    using enum Net::BingoEventRewardType;
    // The order is mixed on purpose of the search: 6 stands before 3, and the 1 is already
    // achieved. The next reward is thus the 3 at index 1, while the largest count stays 6.
    Net::BingoEventTop top{.Rewards = {{.Type = LineCount, .RequireCount = 6},
                                       {.Type = LineCount, .RequireCount = 3},
                                       {.Type = LineCount, .RequireCount = 1, .IsAchieved = true},
                                       {.Type = CompleteCount, .RequireCount = 1}},
                           .LineAchievedCount = 2};
    EXPECT_EQ(OfNextBingoReward(top).reward, top.Rewards.Share(1));
    EXPECT_EQ(OfNextBingoReward(top).maxRewardCount, 6);
    EXPECT_EQ(OfNextCardCompleteReward(top).reward, top.Rewards.Share(3));
    // With everything achieved there is no next reward, and both results have to carry null.
    for (Net::BingoEventReward& reward : top.Rewards) reward.IsAchieved = true;
    top.CompleteCount = 2;
    EXPECT_FALSE(OfNextBingoReward(top).reward || OfNextCardCompleteReward(top).reward);
}

TEST_F(EventWorld, AnEditionSharesWhatItDoesntBring) {
    // Edition 10011 has texts of its own, so its number stays in the name. For the result screen
    // 50001 has none and takes the shared bundle, 50000.
    EXPECT_EQ(EditionBundle("messagedata_event", 10011), "messagedata_event_10011.ab");
    EXPECT_EQ(EditionBundle("event_resultui", 50001), "event_resultui_50000.ab");
}

class BingoTopTest : public EventWorld {
protected:
    Ref<BingoEventController> Top() { return Find<BingoEventController>(); }
    UIBingoEventTopCard& Card() { return Top()->EventTopUI().BingoEventCard(); }
    Net::BingoEventTop& Record() { return Top()->Bingo(); }
    bool Reaches(State state) {
        return Within(60, [&] { return Top() && Top()->States().Is(state); });
    }

    bool Opens(const std::string& place = "50001") {
        if (!GoToEvent(place)) return false;
        EventGate::OpenEventList(BINGO);
        if (!WaitsFor("知道啦")) return false;
        Press("知道啦");
        return Reaches(State::Normal);
    }

    void Choose(int missionId) {
        // The item is used without a null check, so the id must be on the card that is shown.
        Card().FindMissionItem(missionId)->OnClick();
        Frames(MOTION);
    }

    // Needs a mission chosen before. Each dialog is looked up only after the motion that brings
    // it, since Find would come too early otherwise.
    void AskAll() {
        Card().OnClickFriendRequest();
        Frames(MOTION);
        Find<UIBingoEventFriendListDialog>()->OnClickAllFriendRequestButton();
        Frames(MOTION);
        Find<MissionRequestConfirmDialog>()->OnClickYes();
        Frames(2 * MOTION);
    }
};

TEST_F(BingoTopTest, WhatHasNothingToShowIsPassedOver) {
    ASSERT_TRUE(Opens());
    // A state with nothing to show is left out of the order, so from Opening the way leads
    // straight to Normal. The flags set below bring the states back one after the other.
    EXPECT_EQ(Top()->StateAfter(State::Opening), State::Normal);
    Record().IsEndingEffect = true;
    Record().NewMissions = Record().Missions;
    EXPECT_EQ(Top()->StateAfter(State::Opening), State::Ending);
    EXPECT_EQ(Top()->StateAfter(State::Ending), State::BingoCardChange);
    EXPECT_EQ(Top()->StateAfter(State::BingoCardChange), State::Normal);
    // A request that has merely lapsed is no achievement to stamp, so the way goes on to Ending,
    // whose flag is still set. The same entry as a fulfilled Request brings BingoMissionAchieved
    // in.
    Record().AchievedResult = std::make_shared<Net::BingoEventAchievedResult>(Net::BingoEventAchievedResult{
        .AchievedMissions = {{.MissionAchievedType = Net::BingoEventMissionAchievedType::RequestExpired}}});
    EXPECT_EQ(Top()->StateAfter(State::Invitation), State::Ending);
    Record().AchievedResult->AchievedMissions[0].MissionAchievedType = Net::BingoEventMissionAchievedType::Request;
    EXPECT_EQ(Top()->StateAfter(State::Invitation), State::BingoMissionAchieved);
}

TEST_F(BingoTopTest, ATapBesideTheCardClosesItsPanel) {
    ASSERT_TRUE(Opens());
    Frames(MOTION);
    Choose(50102);
    ASSERT_TRUE(Find<UIBingoEventMission>()->IsOpened());
    // The point lies beside the card. The tap may close the panel, but the card behind it must
    // stay.
    Tap({8, 500});
    EXPECT_FALSE(Find<UIBingoEventMission>()->IsOpened());
    EXPECT_TRUE(Card().Object().IsActive());
}

TEST_F(BingoTopTest, FriendsAreAskedOnceTheServerAgrees) {
    ASSERT_TRUE(Opens());
    Frames(MOTION);
    Choose(50102);
    // The refusal is used up by the first AskAll; the second one gets through with nothing else
    // changed.
    refusals["/api/event/request-bingo-mission"] = {.message = "not now"};
    AskAll();
    ASSERT_TRUE(Answer("not now"));
    // The request may be noted only after the server's yes, or the card would show one that no
    // friend has received.
    EXPECT_TRUE(Record().RequestMissions.empty());
    AskAll();
    ASSERT_TRUE(Within(5, [this] { return Record().RequestMissions.size() == 1; }));
    Frames(MOTION);
    EXPECT_TRUE(Card().FindMissionItem(50102)->BingoRequestingMission());

    // Taking the request back must clear all three places that know of it: the list, the mark on
    // the item and the status of the mission.
    Card().OnClickCancelFriendRequest();
    Frames(MOTION);
    Confirm(Dialog::Result::Yes);
    EXPECT_TRUE(Record().RequestMissions.empty());
    EXPECT_FALSE(Card().FindMissionItem(50102)->BingoRequestingMission());
    EXPECT_EQ(Card().FindMissionItem(50102)->BingoMission()->MissionStatus, Status::NotAchieved);
}

TEST_F(BingoTopTest, OnlyOneFriendIsHelpedAtATime) {
    ASSERT_TRUE(Opens());
    Frames(MOTION);
    Card().OnClickFriendMission();
    ASSERT_TRUE(WaitsFor("帮我送回噗噗"));
    const auto accept = [this](const char* name) {
        // The label is only the handle; the click belongs to the list item above it in the tree.
        Seen(name)->Object().FindComponentAbove<UIBingoEventFriendMissionListItem>()->OnClick();
        Frames(MOTION);
        Confirm(Dialog::Result::Yes);
    };
    // Somebody else has already taken this one, so the server's refusal must leave
    // ChallengingMission empty.
    accept("帮我连击");
    EXPECT_TRUE(Answer("已经有别的好友"));
    EXPECT_FALSE(Record().ChallengingMission);
    accept("帮我得分");
    ASSERT_TRUE(Record().ChallengingMission);
    EXPECT_EQ(Record().ChallengingMission->Mission->Name, "帮我得分");
    Answer("知道了");
    // Accepting another mission replaces the current one once it is confirmed, so there is never
    // more than the one held in ChallengingMission.
    accept("帮我送回噗噗");
    EXPECT_EQ(Record().ChallengingMission->Mission->Name, "帮我送回噗噗");
    EXPECT_EQ(Record().ReceivedMissions.size(), 1u);
}

TEST_F(BingoTopTest, TheShowGoesOnWithoutWhatItCantFind) {
    ASSERT_TRUE(Opens());
    const auto unknown = std::make_shared<Net::Friend>(Net::Friend{.CharaId = 987654});
    const auto achieved = std::make_shared<Net::BingoEventAchievedResult>();
    Record().AchievedResult = achieved;
    // The list grows with each pass and is shown at sizes 1, 3 and 5. On the way it gains a
    // mission that is not on the card, id 1, and one without a friend, 50104; the others have a
    // friend whose pomm is unknown.
    for (const int id : {50102, 1, 50104, 50105, 50106}) {
        achieved->AchievedMissions.Add(
            {.Mission = std::make_shared<Net::BingoEventMission>(Net::BingoEventMission{.Id = id}),
             .MissionAchievedType = Net::BingoEventMissionAchievedType::Request,
             .Friend = id == 50104 ? nullptr : unknown});
        if (achieved->AchievedMissions.size() % 2 == 0) continue;  // one and three have places, five have none
        Top()->States().GoTo(State::BingoMissionAchieved);
        ASSERT_TRUE(Within(60, [this] {
            // The key comes up at a moment that can't be foretold, so each poll presses it if it
            // is there.
            if (Seen("确定", true)) Press("确定");
            return Top()->States().Is(State::Normal);
        }));
    }
    EXPECT_TRUE(Card().Object().IsActive());
}

TEST_F(BingoTopTest, ARequestToAllFriendsHasTheirSignAndACountItsStamp) {
    ASSERT_TRUE(Opens());
    const auto notice = Find<UIBingoEventNotice>();
    // Names the signs that are switched on and then closes the notice, so that the next routine
    // starts from a closed one. The picture has to be taken before the closing.
    const auto signs = [&] {
        Frames(MOTION);
        std::string shown;
        for (const char* sign : {"All", "Star"})
            if (FindRecursively(notice->Object(), sign)->IsActive()) shown += sign;
        TakeScreenshot("bingo/notice-" + shown);
        notice->OnClickClose();
        Frames(MOTION);
        return shown;
    };
    const auto lapsed = std::make_shared<Net::BingoEventAchievedMission>(
        Net::BingoEventAchievedMission{.Mission = Record().Missions.Share(1),
                                       .MissionAchievedType = Net::BingoEventMissionAchievedType::RequestExpired});
    Top()->StartRoutine(notice->TellMission(lapsed));
    EXPECT_EQ(signs(), "All");
    Top()->StartRoutine(notice->TellCount(3));
    EXPECT_EQ(signs(), "Star");
}

TEST_F(BingoTopTest, TheInvitationComesWhenTheIrisHasOpened) {
    ASSERT_TRUE(GoToEvent("50001"));
    EventGate::OpenEventList(BINGO);
    ASSERT_TRUE(Reaches(State::Invitation));
    // Looked at in the very poll that first sees the state. With more frames between, a fade that
    // was still running could end unnoticed.
    EXPECT_FALSE(OutGameUI::I()->IsFading());
}

TEST_F(BingoTopTest, NoKeyFlashesUpBetweenTheLastStampAndTheEnding) {
    ASSERT_TRUE(Opens());
    const auto isAwake = [this] {
        return Card().FindMissionItem(50102)->Object().GetComponent<Engine::Button>()->IsEnabled();
    };
    Record().IsEndingEffect = true;
    Record().AchievedResult = std::make_shared<Net::BingoEventAchievedResult>(Net::BingoEventAchievedResult{
        .AchievedMissions = {{.Mission = Record().Missions.Share(1),
                              .MissionAchievedType = Net::BingoEventMissionAchievedType::Request}}});
    Top()->States().GoTo(State::BingoMissionAchieved);
    // The check sits inside the poll, so a key that shows up for a moment between stamp and ending
    // is caught too. Closing the notice each time keeps the show going.
    ASSERT_TRUE(Within(60, [this] {
        Find<UIBingoEventNotice>()->OnClickClose();
        EXPECT_FALSE(Seen("换一张"));
        return Top()->States().Is(State::Ending);
    }));
    // The buttons must stay asleep through the Ending and wake only for Normal.
    EXPECT_FALSE(isAwake());
    ASSERT_TRUE(Reaches(State::Normal));
    EXPECT_TRUE(isAwake());
}

TEST_F(BingoTopTest, AFullSheetMakesRoomForTheNext) {
    ASSERT_TRUE(Opens("50001:full"));
    // A copy, because the change puts other missions into the record and the old ids are needed
    // afterwards.
    const auto old = Record().Missions;
    Record().NewMissions = {{.Id = 1}, {.Id = 2}};
    Top()->States().GoTo(State::BingoCardChange);
    ASSERT_TRUE(Reaches(State::Normal));
    EXPECT_EQ(Record().Missions.size(), 2u);
    EXPECT_TRUE(Card().FindMissionItem(2));
    EXPECT_FALSE(Card().FindMissionItem(old[0].Id));

    // Going through the change again without setting new missions must not clear the card.
    Top()->States().GoTo(State::BingoCardChange);
    ASSERT_TRUE(Reaches(State::Normal));
    EXPECT_TRUE(Card().FindMissionItem(2));
}

}
