/*
 * Watches the pomms live on the street: they stroll and chat, show their crowns, arrive by
 * balloon, leave, and come home from visits. Much of this takes time and some is left to chance,
 * so the tests step frames or wait until a controller reaches a certain TownPommState. Refs to
 * pomms are kept across these waits, and one that has become empty shows that its pomm is gone.
 * The last test loads the street without Enter(), because there the server refuses the street's
 * data.
 */
#include <set>
#include "Screenshot.h"
#include "core/util/SceneObjects.h"
#include "data/ServerDataManager.h"
#include "data/cache/RequestCharaQuestData.h"
#include "data/cache/UserCharaData.h"
#include "engine/animation/Animator.h"
#include "town/StreetWorld.h"
#include "town/pomm/TownPommEmotion.h"
#include "town/pomm/TownShopItem.h"
#include "town/street/StreetMyPomm.h"
#include "town/street/StreetPlayer.h"
#include "tutorial/TutorialManager.h"

using namespace Orbwell;

namespace {

class StreetTest : public StreetWorld {};

TEST_F(StreetTest, ThePlayersPommsStrollAlongTheRoadAndChat) {
    Enter();
    const TownPommManager::Pomms all = Pomms().GetAllPomm();
    ASSERT_GE(all.size(), 3u);
    EXPECT_EQ(all[0], Pomms().MyPomm());
    EXPECT_TRUE(all[0]->PommEmotion().IsShow());  // he has rested, and would like something

    std::set<std::pair<int, int>> cells;
    // Takes twenty samples, 60 frames apart. Frames stands in the loop's step so that all pomms
    // are checked at the same moment before time moves on.
    for (int second = 0; second < 20; ++second, Frames(60))
        for (const auto& pomm : all) {
            const auto point = pomm->point();
            EXPECT_TRUE(pomm->Controller().range.Has(point));
            // The grid must name the pomm who stands on the cell. This also rules out two on one
            // cell, as the lookup would return the wrong one for either of them.
            EXPECT_EQ(Pomms().GetPommGrid(point), pomm);
            cells.insert({point.x, point.y});
        }
    // More cells than pomms means that somebody has walked: three who stood still would leave only
    // three cells.
    EXPECT_GT(cells.size(), all.size());

    const auto guest = Pomms().GetPommsByType(TownPomm::PommType::FriendPomm).at(0);
    StreetManager::I()->Player()->MoveTo(guest->Object().Transform().position.x, true);
    const auto chat = [&] {
        const auto isChatting = [&] { return guest->Controller().IsState(TownPommState::INTERACTIVE); };
        // Each wait that runs out costs one of ten tries; at 0 the loop ends and the check after
        // it fails.
        int patience = 10;  // they meet by chance
        while (patience && !Await(isChatting)) --patience;
        EXPECT_TRUE(patience);
        return guest->Controller().interactiveTarget;
    };
    const auto other = chat();
    ASSERT_TRUE(other);
    // Only one of the two needs to walk over to the other, so the end of either move will do.
    EXPECT_TRUE(
        Await([&] { return guest->Controller().interactiveMoveEnd || other->Controller().interactiveMoveEnd; }));
    EXPECT_EQ(guest->point().Distance(other->point()), 1);
    Frames(30);
    TakeScreenshot("street");
    EXPECT_TRUE(Await([&] { return guest->Controller().IsState(TownPommState::QUEST_WALK); }));

    const auto left = chat();
    ASSERT_TRUE(left);
    // A tap in the middle of a chat takes the guest out of it at once, before another frame
    // passes. His partner must not go on waiting for him but return to his walk.
    guest->Controller().OnTap();
    EXPECT_TRUE(guest->Controller().IsState(TownPommState::FRIEND_POMM_QUEST));
    EXPECT_TRUE(Await([&] { return left->Controller().IsState(TownPommState::QUEST_WALK); }));
}

TEST_F(StreetTest, ACrownIsSeenAsSoonAsItIsWon) {
    Enter();
    const auto visitor = Pomms().GetPommsByType(TownPomm::PommType::TownPomm)[0];
    // The crown counts as seen when an object named Halo is found below the pomm, so the search is
    // made anew at each call.
    const auto shines = [](const Ref<TownPomm>& pomm) { return bool(FindRecursively(pomm->Object(), "Halo")); };
    EXPECT_TRUE(shines(Pomms().MyPomm()));
    EXPECT_FALSE(shines(visitor));
    // Only the cached chara is changed; the pomm has to find out by himself within one frame.
    All().Data.UserChara.Get(visitor->CharaId())->CharaCrown = Net::CharaCrown::GOLD;
    Frames(1);
    EXPECT_TRUE(shines(visitor));
    Street()->Player()->MoveTo(visitor->Object().Transform().position.x, true);
    Frames(60);
    TakeScreenshot("street_crowns");
}

TEST_F(StreetTest, WhoIsCalledComesInsteadOfAVisitor) {
    Enter();
    const auto visitorsWho = [&](TownPommState state) {
        return Pomms().GetPommsByTypeAndState(TownPomm::PommType::TownPomm, state);
    };
    // Somebody has to be walking before the call, since the one who makes room is chosen from
    // those who are free.
    ASSERT_TRUE(Await([&] { return !visitorsWho(TownPommState::QUEST_WALK).empty(); }));  // others may be chatting
    // This is the player's own pomm, so afterwards two of the same id are on the street. That is
    // why the newcomer is looked up by type as well.
    const int called = Pomms().MyPomm()->CharaId();
    Pomms().CallPomm(called, false);
    ASSERT_EQ(visitorsWho(TownPommState::LEAVE).size(), 1u);
    const Ref<TownPomm> leaving = visitorsWho(TownPommState::LEAVE)[0];
    // Read while he is still there; once he has left, the Ref can no longer be asked.
    const int charaId = leaving->CharaId();
    EXPECT_TRUE(Await([&] { return !leaving; }));
    EXPECT_FALSE(Pomms().GetPommById(charaId));
    EXPECT_TRUE(Await([&] { return bool(Pomms().GetPommByIdAndType(called, TownPomm::PommType::TownPomm)); }));
    const auto guest = Pomms().GetPommByIdAndType(called, TownPomm::PommType::TownPomm);
    EXPECT_TRUE(Await([&] { return guest->Controller().IsState(TownPommState::QUEST_WALK); }));
}

TEST_F(StreetTest, ABalloonBringsAPommAndTakesHimAway) {
    Enter();
    const auto pomm = Pomms().GetAllPomm().back();
    pomm->Controller().CreateSetState(TownPommState::FRIEND_POMM_ENTER);
    Frames(100);
    const float height = pomm->Object().Transform().position.y;
    // After 100 frames he is still in the air, so there is enough of the way left to measure his
    // speed below.
    EXPECT_GT(height, 6);
    EXPECT_LT(height, 9);
    StreetManager::I()->Player()->MoveTo(pomm->Object().Transform().position.x, true);
    Frames(35);
    const float later = pomm->Object().Transform().position.y;
    Frames(35);
    // Both distances were covered in 35 frames each, so equal ones mean a steady descent.
    EXPECT_NEAR(later - pomm->Object().Transform().position.y, height - later, 0.05f);  // as fast as before
    TakeScreenshot("street_balloon");
    const auto balloon = pomm->Object().FindComponent<TownShopItem>();
    const auto letsGo = [&] { return balloon->Object().GetComponent<Animator>()->CurrentState().IsName("Release"); };
    // The balloon is checked first, as letsGo dereferences it.
    EXPECT_TRUE(balloon && Await(letsGo));
    EXPECT_TRUE(Await([&] { return pomm->Controller().IsState(TownPommState::QUEST_WALK); }));
    // Exactly 0, since a small rest of the height would leave him hovering for the whole walk.
    EXPECT_EQ(pomm->Object().Transform().position.y, 0);

    pomm->Controller().CreateSetState(TownPommState::VISIT_FRIEND);
    EXPECT_TRUE(Await([&] { return !pomm; }));
    // Time goes on for a little after he has gone, so that anything still holding on to him would
    // show within this test.
    Frames(10);
}

TEST_F(StreetTest, WhoHasBeenWithAFriendComesHomeAndAFriendsPommLeavesInTime) {
    Enter();
    const auto visitors = Pomms().GetPommsByType(TownPomm::PommType::FriendPomm);
    ASSERT_EQ(visitors.size(), 1u);
    EXPECT_EQ(visitors[0]->PommEmotion().CurrentType(), TownPommWish::FRIEND_QUEST);
    EXPECT_TRUE(Pomms().GetPommsByType(TownPomm::PommType::CameBack).empty());

    auto& away = StreetManager::I()->RequestCharaQuest;
    // A copy under another CharaId gives two outings with the same time left, so both pomms come
    // home together.
    const auto other = std::make_shared<Net::RequestCharaQuest>(away[0]);
    other->CharaId = 8;
    away.Save(other);
    // Moving the start back saves the wait: both outings run out within the 700 frames that
    // follow.
    for (Net::RequestCharaQuest& outing : away) outing.ExpireStartTime -= 30;
    Frames(700);
    const auto returned = Pomms().GetPommsByType(TownPomm::PommType::CameBack);
    ASSERT_EQ(returned.size(), 2u);
    EXPECT_TRUE(returned[0]->Controller().IsState(TownPommState::CAME_BACK_WALK));
    // Two who return together get different stretches of the road, so they do not crowd each
    // other.
    EXPECT_NE(returned[0]->Controller().range.minX, returned[1]->Controller().range.minX);
    StreetManager::I()->Player()->MoveTo(0, true);
    Frames(30);
    TakeScreenshot("street_home");

    Pomms().SendHomePommOf(30002);  // who has sent nobody
    // A call for a friend without a visitor must not send another friend's pomm home.
    EXPECT_TRUE(visitors[0]);
    // The visit is over once its start lies 900 further back. The pomm leaves, and the entry about
    // him has to go as well.
    StreetManager::I()->ResponseCharaQuest[0].ExpireStartTime -= 900;
    EXPECT_TRUE(Await([&] { return !visitors[0]; }));
    EXPECT_TRUE(StreetManager::I()->ResponseCharaQuest.empty());
}

TEST_F(StreetTest, WhatIsKnownHoldsWhereTheServerTellsNothing) {
    StandIn::I().On<Net::StreetTopApi>([](auto&, auto&) { throw StandIn::Refusal{.message = "no"}; });
    All().UnlockGameEvent = true;
    const auto outing = std::make_shared<Net::RequestCharaQuest>();
    outing->CharaId = 4;
    outing->ExpireDate = All().Now().AddSeconds(600);
    // Known only on this side: if loading cleared the cache before the server had answered, the
    // outing would be lost.
    Data().UserRequestCharaQuest.Save(outing);
    const auto scene = SceneOutGame::Current();
    // Loaded by hand, because the message about the refusal has to be confirmed before the street
    // appears.
    scene->StartRoutine(scene->LoadStreetSceneAsync());
    Frames(60);
    EXPECT_TRUE(PressOk());
    // Waits for the pomms as well, since the street can be there before anybody walks on it.
    EXPECT_TRUE(Await([] { return Street() && Pomms().PommCount() > 0; }));
    Frames(200);
    TakeScreenshot("street_untold");
    EXPECT_TRUE(All().UnlockGameEvent);
    EXPECT_TRUE(Data().UserRequestCharaQuest.ContainsKey(4));  // or he becomes the partner unasked, and brings nothing
    // The test does not set ExpireSec itself; above 500 it agrees with the 600 seconds given
    // through ExpireDate, less the time spent on loading.
    EXPECT_GT(outing->ExpireSec, 500);
    EXPECT_TRUE(TutorialManager::I()->isStreetRefused);  // where no lesson may lead
}

}
