/*
 * Follows pomms who travel between streets: an own one coming home from a friend, and a friend's
 * one who visits the player's street as a guest. The tests make time run out by moving the expiry
 * values of a quest, then poll until the street reacts, and compare user data and windows with
 * what was noted before. The street keeps outings of own pomms in RequestCharaQuest and visits of
 * guests in ResponseCharaQuest, so many checks ask whether an entry has gone or stayed. Values to
 * compare with must be read before the tap that changes them.
 */
#include "Screenshot.h"
#include "data/cache/FriendData.h"
#include "data/cache/UserCharaData.h"
#include "engine/device/Input.h"
#include "model/chara/CharaQuest.h"
#include "model/chara/CharaQuestFinishOrder.h"
#include "model/chara/CharaTop.h"
#include "model/social/Friend.h"
#include "model/town/ResponseCharaQuest.h"
#include "outgame/chara/list/CharaPageListMyPomm.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "social/friendmessage/FriendMessageDialog.h"
#include "standin/StandIn.h"
#include "standin/chara/Outings.h"
#include "standin/world/Player.h"
#include "town/StreetWorld.h"
#include "town/call/UI_StreetPommCall.h"
#include "town/quest/ExpCollection.h"
#include "town/quest/TownPommStatus.h"
#include "town/quest/UI_FriendPommQuest.h"
#include "town/quest/UI_StreetPommCameBack.h"
#include "town/street/StreetGuests.h"
#include "town/street/StreetMyPomm.h"
#include "town/street/StreetPlayer.h"
#include "town/street/StreetVisit.h"
#include "town/ui/UI_TownPommName.h"
#include "town/view/TownCameraManager.h"
#include "town/view/TownInputManager.h"
#include "tutorial/TutorialManager.h"
#include "ui/model/CharaModelFaceControl.h"

using namespace Orbwell;

namespace {

class StreetFriendsTest : public StreetWorld {
protected:
    // Gives the guest at the end of the list, or null while there is none. A newcomer is therefore
    // noticed by a changed result, and the null lets conditions poll before anyone has come.
    static Ref<StreetFriendPomm> Guest() {
        const auto guests = Pomms().GetPommsByType(TownPomm::PommType::FriendPomm);
        return guests.empty() ? nullptr : Ref<StreetFriendPomm>::From(guests.back());
    }
    template<class T>
    static Ref<T> Window() {
        // Looks the window up anew at each call, so a condition can poll for one that doesn't
        // exist yet. Such conditions test the result before they ask whether it is opened.
        return Hub().OutgameDialog()->Find<T>();
    }
    // Up to three waits in a row for sequences that outlast a single one. The || stops at the
    // first that succeeds, so a quick condition costs no extra time.
    bool AwaitLong(const std::function<bool()>& condition) {
        return Await(condition) || Await(condition) || Await(condition);
    }

    // For a press that has to wait for its button. The press returns false while there is nothing
    // to press and true once it has acted.
    bool AwaitPress(const std::function<bool()>& press) {
        // Remembers success, so that the press isn't repeated if the condition is asked again. A
        // second press could hit whatever has opened in the meantime.
        bool isDone = false;
        return Await([&] { return isDone = isDone || press(); });
    }

    // Taps the guest and waits for his window. A failed ASSERT leaves this function alone, not the
    // calling test.
    void Serve(StreetFriendPomm& guest) {
        guest.OnStrollTap();
        ASSERT_TRUE(Await([] { return Window<UI_FriendPommQuest>() && Window<UI_FriendPommQuest>()->IsOpened(); }));
    }
    // Ends the outing early and returns the pomm once he strolls about as one who has come back.
    // From then on a tap on him can start the greeting. EXPECT is used here because ASSERT can't
    // stand in a function that returns a value.
    Ref<TownPomm> LetHimComeBack() {
        for (Net::RequestCharaQuest& outing : Outings::I().Away) outing.ExpireDate = DateTime::UtcNow();
        Street()->RequestCharaQuest[0].ExpireStartTime -= 30;
        EXPECT_TRUE(AwaitLong([] {
            const auto back = Pomms().GetPommsByType(TownPomm::PommType::CameBack);
            return !back.empty() && back[0]->Controller().IsState(TownPommState::CAME_BACK_WALK);
        }));
        return Pomms().GetPommsByType(TownPomm::PommType::CameBack)[0];
    }
    // Closes the first opened message and tells whether there was one, as AwaitPress expects.
    bool CloseMessage() {
        // The comma closes the dialog first and then yields true as the returned value.
        for (const auto& dialog : Hub().OutgameDialog()->Object().FindComponents<FriendMessageDialog>())
            if (dialog->IsOpened()) return dialog->OnClickClose(), true;
        return false;
    }
};

TEST_F(StreetFriendsTest, WhoHasBeenWithAFriendTellsWhatHeHasBrought) {
    Enter();
    const auto pomm = LetHimComeBack();
    // Level and points are noted before the tap, since the greeting raises both.
    const int charaId = pomm->CharaId(), level = All().Data.UserChara.Get(charaId)->Level;
    const int points = All().Data.Friend.Get(30001)->FriendPoint;
    // The test keeps its own pointer to the lesson's parameters, so it can still read at the end
    // what the street has noted in them.
    const auto lessons = std::make_shared<Net::TutorialCharaQuest>();
    TutorialManager::I()->TutorialCharaQuestParam = lessons;
    TutorialManager::I()->SetTutorialStep(50);
    pomm->OnStrollTap();
    // The friend's message comes before the window of the return, which is awaited just after it
    // has been closed.
    ASSERT_TRUE(AwaitPress([this] { return CloseMessage(); }));  // which he had with him
    ASSERT_TRUE(Await([] { return Window<UI_StreetPommCameBack>()->IsOpened(); }));
    Frames(50);
    EXPECT_EQ(TextAt(*Window<UI_StreetPommCameBack>(), "Board/Friend/Plate/Shops"),
              std::to_string(All().Data.Friend.Get(30001)->HasBuildingAmount));
    TakeScreenshot("street_back");
    Frames(60);
    TakeScreenshot("street_back_bonus");
    EXPECT_GT(All().Data.UserChara.Get(charaId)->Level, level);
    EXPECT_EQ(All().Data.Friend.Get(30001)->FriendPoint, points + 30);  // more for the first visit to a best friend
    // A finished outing is taken out of the street's list, so he can't be greeted for it twice.
    EXPECT_FALSE(Street()->RequestCharaQuest.ContainsKey(charaId));
    // The data already holds the new points here, while the label gets to its final text later and
    // has to be awaited.
    EXPECT_TRUE(AwaitLong([&] { return TextAt(*Window<UI_StreetPommCameBack>(), "Board/Friend/Gain/Text") == "+30"; }));
    Frames(25);
    TakeScreenshot("street_back_points");
    EXPECT_TRUE(AwaitLong(&IsOwn));
    // Either will do: the tutorial is already playing, or its parameters note that the order to a
    // friend was finished.
    EXPECT_TRUE(TutorialManager::I()->IsTutorialPlaying || lessons->IsTutorialFinishOrderedToFriendSuccess);
    // The reference held here turns null when his object is destroyed, which shows that he has
    // left the street.
    EXPECT_TRUE(AwaitLong([&] { return !pomm; }));
}

TEST_F(StreetFriendsTest, WhoHasComeBackIsFoundByCallingHimAndWhoIsOutCannotBeCalled) {
    Enter();
    // Read while he is still out. LetHimComeBack ends this same first quest, so the id stays right
    // for the second half.
    const int charaId = Street()->RequestCharaQuest[0].CharaId;
    // Opens the call window, turns the list to his page and looks for his cell there. It is run
    // twice, before and after his return, so the first window has to be closed in between.
    const auto cellOfHim = [&] {
        Header().OnClickPommCall();
        auto& call = Opened<UI_StreetPommCall>("street/call-back");
        call.Object().FindComponent<CharaPageListMyPomm>()->PopPageOf(charaId);
        Frames(60);
        for (const auto& cell : call.Object().FindComponents<UIListCharaOrganize>())
            if (cell->Id == charaId) return cell;
        // An empty reference of the same type as the cells, because all returns of the lambda must
        // agree on one type.
        return Ref<UIListCharaOrganize>();
    };
    const auto out = cellOfHim();
    ASSERT_TRUE(out);
    // He is listed while he is out, but his cell can't be pressed.
    EXPECT_FALSE(out->Object().GetComponent<Button>()->isInteractable);
    Window<UI_StreetPommCall>()->EscapeClose();
    EXPECT_TRUE(Await(&IsOwn));

    LetHimComeBack();
    const auto back = cellOfHim();
    ASSERT_TRUE(back && back->Object().GetComponent<Button>()->isInteractable);
    back->Object().GetComponent<Button>()->Click();
    TakeScreenshot("street/call-back");
    Tap(*Window<UI_StreetPommCall>(), "Box/Call");
    // The call asks back first. The lambda says yes to the first opened box, and reports false as
    // long as none is there.
    EXPECT_TRUE(AwaitPress([] {
        for (const auto& box : CommonUIManager::I()->Object().FindComponents<Dialog>())
            if (box->IsOpened()) return box->OnClickYes(), true;
        return false;
    }));
    // Nobody taps him here: the call itself leads to the greeting.
    EXPECT_TRUE(AwaitLong([] { return Window<UI_StreetPommCameBack>() && Window<UI_StreetPommCameBack>()->IsOpen(); }));
}

TEST_F(StreetFriendsTest, WhoIsOutIsNotOnTheStreetThoughThePlayerAsksForHimAndIsGreetedOnceHeIsBack) {
    constexpr int OUT = 1004;
    // Counts over all types of pomm, so it would also find him as one who has come back, or twice.
    const auto count = [&] { return std::ranges::count(Pomms().GetAllPomm(), OUT, &TownPomm::CharaId); };
    // Entering with his id asks for him while he is away.
    Enter(OUT);
    // That somebody does not appear can be shown just by waiting, so the street gets plenty of
    // frames to bring him by mistake.
    Frames(600);
    EXPECT_EQ(count(), 0);
    EXPECT_TRUE(IsOwn());
    LetHimComeBack();
    StreetVisit::Ask(OUT);
    EXPECT_TRUE(AwaitLong([] { return Window<UI_StreetPommCameBack>() && Window<UI_StreetPommCameBack>()->IsOpen(); }));
    // The request must lead to the pomm who has returned and not add a second one with the same
    // id.
    EXPECT_EQ(count(), 1);
}

TEST_F(StreetFriendsTest, ARefusalLeavesHimWaitingAndTheStreetToThePlayer) {
    Enter();
    const auto pomm = LetHimComeBack();
    StandIn::I().On<Net::CharaQuestFinishOrderedToFriendApi>(
        [](auto&, auto&) { throw StandIn::Refusal{.message = "later"}; });
    pomm->OnStrollTap();
    EXPECT_TRUE(AwaitPress([this] { return PressOk(); }));
    EXPECT_TRUE(Await(&IsOwn));
    // He walks as before the tap and his quest is kept, so the greeting can be tried again.
    EXPECT_TRUE(pomm->Controller().IsState(TownPommState::CAME_BACK_WALK));
    EXPECT_TRUE(Street()->RequestCharaQuest.ContainsKey(pomm->CharaId()));

    // The same for a guest: the purchase is refused after his window has opened and the goods were
    // chosen.
    StandIn::I().On<Net::CharaQuestFinishFriendOrderApi>(
        [](auto&, auto&) { throw StandIn::Refusal{.message = "later"}; });
    const int coins = All().Data.GetUser()->Coin;
    const auto guest = Guest();
    Serve(*guest);
    Tap(*Window<UI_FriendPommQuest>(), "Board/Shops/Goods/Buy");
    EXPECT_TRUE(AwaitPress([this] { return PressOk(); }));
    EXPECT_TRUE(Await(&IsOwn));
    EXPECT_TRUE(guest->Controller().IsState(TownPommState::QUEST_WALK));
    // His name is hidden while he is served, so a refusal has to bring it back along with his
    // walk. The coins must stay as they were.
    EXPECT_TRUE(guest->PommName()->IsShow());
    EXPECT_EQ(All().Data.GetUser()->Coin, coins);
}

TEST_F(StreetFriendsTest, ThePartnerBringsAFriendsPommWhatHeWouldLike) {
    Enter();
    const auto guest = Guest();
    const auto partner = Pomms().MyPomm();
    const int exp = All().Data.UserChara.Get(partner->CharaId())->Exp;
    Serve(*guest);
    const auto window = Window<UI_FriendPommQuest>();
    EXPECT_FALSE(guest->PommName()->IsShow());
    // Held as a reference to the button's root object, because it is checked twice: hidden while
    // the guest is served, shown again when he leaves.
    const auto& mapKey = *Footer().MapButton().rootObject;
    EXPECT_TRUE(Footer().IsShow() && !mapKey.IsShown());  // only the partner's, to choose another one
    Frames(15);
    TakeScreenshot("street_guest");
    Tap(*window, "Board/Shops/Goods/Buy");
    // The purchase sets the partner moving, and the following checks go along with his way: the
    // state, the throw, the end of his move and then the gains.
    EXPECT_TRUE(Await([&] { return partner->Controller().IsState(TownPommState::MY_POMM_FRIEND_QUEST); }));
    Frames(150);
    TakeScreenshot("street_guest_throw");
    EXPECT_TRUE(guest->IsShow() && partner->IsShow());
    EXPECT_TRUE(Await([&] { return partner->Controller().interactiveMoveEnd; }));
    Frames(130);
    TakeScreenshot("street_guest_exp");
    // Closing during the gains must not cut them short: the label of this same window is still
    // awaited below.
    window->EscapeClose();  // not now
    Frames(60);
    TakeScreenshot("street_guest_bonus");
    EXPECT_GT(All().Data.UserChara.Get(partner->CharaId())->Exp, exp);
    EXPECT_TRUE(AwaitLong([&] { return TextAt(*window, "Friend/Gain/Text") == "+10"; }));
    Frames(25);
    TakeScreenshot("street_guest_points");
    EXPECT_TRUE(AwaitLong([&] { return guest->Controller().IsState(TownPommState::LEAVE); }));
    EXPECT_TRUE(IsOwn() && mapKey.IsShown());  // so the player sees him go
    EXPECT_FALSE(guest->Object().FindComponent<CharaModelFaceControl>()->EnableFaceAnimation);  // still glad
    // After the errand he stands within the range he strolls in, and not outside it at the place
    // where he met the guest.
    EXPECT_TRUE(partner->Controller().range.Has(partner->point()));
    EXPECT_TRUE(AwaitLong([&] { return !guest; }));
    // The served visit is gone from the list together with the guest.
    EXPECT_TRUE(Street()->ResponseCharaQuest.empty());
}

TEST_F(StreetFriendsTest, AGuestIsServedWhereThePartnerCouldNotCome) {
    Enter();
    // Takes the partner from the street and destroys his object. The street is asked for him again
    // in between, so he must still be reachable after LeavePomm. The guest has then to be served
    // without anyone who could walk to him.
    Pomms().LeavePomm(*Pomms().MyPomm());
    Pomms().MyPomm()->Object().Destroy();
    Frames(2);
    const auto guest = Guest();
    const int points = All().Data.Friend.Get(guest->FriendId)->FriendPoint;
    Serve(*guest);
    Tap(*Window<UI_FriendPommQuest>(), "Board/Shops/Goods/Buy");
    // The test doesn't close the window, so it has to end by itself even without the partner's
    // move and his gains.
    EXPECT_TRUE(AwaitLong([] { return Window<UI_FriendPommQuest>()->IsClosed(); }));
    EXPECT_GT(All().Data.Friend.Get(guest->FriendId)->FriendPoint, points);
    EXPECT_TRUE(AwaitLong([&] { return !guest; }));
    ExpectStreetIsFree();
}

TEST_F(StreetFriendsTest, WhoPutsThePhoneAwayWhileTheStreetOpensFindsItComplete) {
    // Starts the loading by hand instead of through Enter, to get hold of the street before its
    // opening is over.
    const auto scene = SceneOutGame::Current();
    scene->StartRoutine(scene->LoadStreetSceneAsync());
    ASSERT_TRUE(Await([] { return bool(Street()); }));
    // Asks for guests as soon as the street object exists. The guest has to turn up although this
    // runs alongside the opening.
    Street()->StartRoutine(Street()->UpdateResponceCharaQuest());
    EXPECT_TRUE(Await([] { return bool(Guest()); }));
}

TEST_F(StreetFriendsTest, AnotherOneDropsInAndFloatsAwayWhenHisTimeIsOver) {
    Enter();
    const auto first = Guest();
    Street()->StartRoutine(Street()->UpdateResponceCharaQuest());
    // Works because Guest() takes the last in the list: the newcomer stands behind the first one.
    EXPECT_TRUE(Await([&] { return Guest() != first; }));
    const auto second = Guest();
    EXPECT_TRUE(AwaitLong([&] { return second->Controller().IsState(TownPommState::QUEST_WALK); }));
    EXPECT_EQ(second->Wish(), TownPommWish::FRIEND_FRIEND_MESSAGE);
    second->OnStrollTap();
    EXPECT_TRUE(AwaitPress([this] { return CloseMessage(); }));
    EXPECT_TRUE(Await([] { return Window<UI_FriendPommQuest>() && Window<UI_FriendPommQuest>()->IsOpened(); }));
    // His time runs out while his window is open. The player gets a box to confirm, then the
    // street back, and the guest floats away unserved.
    second->Quest->ExpireStartTime -= 80;
    EXPECT_TRUE(AwaitPress([this] { return PressOk(); }));
    EXPECT_TRUE(Await(&IsOwn));
    EXPECT_TRUE(second->Controller().IsState(TownPommState::FRIEND_POMM_TIME_OUT_LEAVE));
    EXPECT_TRUE(AwaitLong([&] { return !second; }));
    // The first guest has a quest of his own and is not touched by the other's end.
    EXPECT_TRUE(first);

    // A later visit by the same friend: a copy with the next quest id and the same friend id,
    // which is the key of the list. It takes the place of the first quest there, while the first
    // guest still holds his own.
    const auto next = std::make_shared<Net::ResponseCharaQuest>(*first->Quest);
    ++next->QuestId;
    Street()->ResponseCharaQuest.Save(next);
    // Ends just the first guest's quest, as the copy is a separate object.
    first->Quest->ExpireSec = -1;
    EXPECT_TRUE(Await([&] { return first->Controller().IsState(TownPommState::FRIEND_POMM_TIME_OUT_LEAVE); }));
    Frames(3);
    EXPECT_LT(first->Object().Transform().position.y, 0.2f);  // without a hop
    EXPECT_NE(first->Crown(), Net::CharaCrown::NONE);         // he shines until he is gone
    // His leaving must not remove the entry by the friend's id alone, or the newer visit would be
    // lost with him.
    EXPECT_TRUE(Street()->ResponseCharaQuest.ContainsKey(next->FriendUserId));
}

TEST_F(StreetFriendsTest, EachBonusIsCountedInBeforeAllFliesIntoTheGauge) {
    Enter();
    const auto guest = Guest();
    Serve(*guest);
    const auto window = Window<UI_FriendPommQuest>();
    ExpCollection& collection = *window->Object().FindComponent<ExpCollection>();
    const auto status = window->Object().Find("Partner")->GetComponent<TownPommStatus>();
    const auto text = [&] { return TextAt(collection, "Fly/Count/Body/Text"); };
    // Copies, so that the changes to level and ExpNext below don't reach the stored user data.
    const auto before = std::make_shared<Net::UserChara>(*All().Data.UserChara.GetByIndex(0));
    const auto exp = std::make_shared<Net::CharaQuestAddExp>();
    exp->AddExp = 1000;
    exp->AddCategoryBonusExp = 500;
    // The count goes 1000, then 1500 with the category bonus, then 1520 with the bonus of type 2.
    // The entry of type 3 has a percentage but no points, so its part is not shown.
    exp->AddBonusExpList = {{.Exp = 20, .Percent = 10, .Type = 2}, {.Exp = 0, .Percent = 5, .Type = 3}};
    const auto after = std::make_shared<Net::UserChara>(*before);
    // Captures by reference, so each run sees the current values of before and after.
    const auto collect = [&] {
        return collection.StartRoutine(collection.Collect({Pomms().MyPomm(), before, after, exp, status}));
    };
    collection.Object().SetActive(true);
    auto run = collect();
    // Read without a frame in between: the base amount has to stand there as soon as the routine
    // is started.
    EXPECT_EQ(text(), "+1,000");
    EXPECT_TRUE(Await([&] { return text() == "+1,500"; }));
    EXPECT_TRUE(Await([&] { return TextAt(collection, "Best/Body/Text") == "10%"; }));
    EXPECT_FALSE(IsShown(collection, "Friendship"));
    EXPECT_TRUE(Await([&] { return text() == "+1,520"; }));
    EXPECT_TRUE(Await([&] { return !run.IsRunning(); }));

    // Now after is one level above before, which is what brings the level-up at the end of the
    // run.
    ++after->Level;
    collection.Object().SetActive(true);
    run = collect();
    EXPECT_TRUE(AwaitLong([&] { return IsShown(collection, "LevelUp"); }));
    Frames(5);
    // A touch during the level-up ends it: one frame later the picture is hidden and the routine
    // is over.
    Input::I().Press({5, 5});
    Frames(1);
    Input::I().Release();
    EXPECT_FALSE(IsShown(collection, "LevelUp") || run.IsRunning());

    before->ExpNext = 0;  // he has learned all there is
    collection.Object().SetActive(true);
    run = collect();
    // With ExpNext at 0 the routine has nothing to count and is finished before the first frame.
    EXPECT_FALSE(run.IsRunning());
}

}
