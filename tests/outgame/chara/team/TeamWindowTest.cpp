/*
 * Tests the window in which a team's places are filled, and the dialog that gives a waiting pomm a
 * place. A test opens the window for one place, chooses a pomm by turning pages, and takes it,
 * answering whatever question comes up. The result is read from Members(), the client's copy of
 * the team. The window is created once per test and opened again as needed, so its state carries
 * over between openings.
 */
#include "data/TimeManager.h"
#include "engine/ui/Canvas.h"
#include "outgame/chara/team/CharaPageListTeamPomm.h"
#include "outgame/chara/team/MemberMediationSettingDialog.h"
#include "outgame/chara/team/TeamWorld.h"
#include "outgame/chara/team/UISetTeamPomm.h"
#include "outgame/chara/window/CharaSwapConfirmDialog.h"
#include "standin/StandIn.h"
#include "standin/world/Player.h"
#include "ui/message/UseCoinDialog.h"

using namespace Orbwell;

namespace {

class TeamWindowTest : public TeamWorld {
protected:
    // Waits until the bundle with the team dialogs is loaded and returns the one asked for. On a
    // timeout it marks the test as failed and returns an empty Ref, which callers must not use.
    template<class T>
    Ref<T> Bring() {
        Ref<T> dialog;
        Hub().OutgameDialog()->Bring("teams", [&] { dialog = Hub().OutgameDialog()->Kept<T>(); });
        EXPECT_TRUE(Await([&] { return bool(dialog); }));
        return dialog;
    }

    void Open(int place) {
        if (!window) window = Bring<UISetTeamPomm>();
        // Comes before each opening, so the hub remembers the team as it is at that moment.
        Hub().KeepCurrentTeamPomm();
        ASSERT_TRUE(window->OpenSetTeamPommWindow(place, [this] { ++closed; }));
        ASSERT_TRUE(Await([&] { return window->IsOpened(); }));
        Frames(90);
    }
    // Looks for the pomm's cell on the open page and turns the page if it isn't there, three times
    // to the left and then back to the right. Cells on hidden pages are found as well, which is
    // why the cell must be active in the hierarchy.
    void Choose(int charaId) {
        for (int page = 0; page < 6; ++page) {
            for (const auto& cell : window->Object().FindComponents<UIListCharaOrganize>())
                if (cell->Id == charaId && cell->Object().IsActiveInHierarchy()) {
                    cell->OnClick();
                    return Frames(90);
                }
            Tap(*window, page < 3 ? "Root/Safe/Shelf/Team/Left" : "Root/Safe/Shelf/Team/Right");
        }
        ADD_FAILURE() << charaId << " is on no page";
    }
    void Take() { Tap(*window, "Root/Safe/Take"); }
    bool CanTake() const { return window->Object().Find("Root/Safe/Take")->GetComponent<Button>()->CanBeUsed(); }

    // Answers only the first open box and tells whether there was one. The comma makes the result
    // true whichever answer was given.
    static bool Ask(bool isYes) {
        for (const auto& box : CommonUIManager::I()->Object().FindComponents<Dialog>())
            if (box->IsOpen()) return isYes ? box->OnClickYes() : box->OnClickNo(), true;
        return false;
    }

    Ref<UISetTeamPomm> window;
    int closed = 0;
};

TEST_F(TeamWindowTest, MembersChangePlacesAndOthersTakeThem) {
    const std::vector<int> first = Members();
    Open(2);
    TakeScreenshot("pomms/team-window");
    // Nothing else has been chosen yet, so there is nothing to take.
    EXPECT_FALSE(CanTake());
    // The chosen pomm is already a member, so taking it means swapping places 0 and 2, which has
    // to be confirmed.
    Choose(first[0]);
    Take();
    const auto swap = Hub().OutgameDialog()->Find<CharaSwapConfirmDialog>();
    ASSERT_TRUE(swap && swap->IsOpened());
    TakeScreenshot("pomms/team-swap");
    swap->OnClickYes();
    Frames(40);
    EXPECT_EQ(Members(), (std::vector{first[2], first[1], first[0]}));

    const int stranger = Stranger();
    // Someone from outside the team simply replaces the member, without a question.
    Choose(stranger);
    Take();
    EXPECT_EQ(Members(), (std::vector{first[2], first[1], stranger}));
    window->CloseUI();
    Frames(60);
    EXPECT_EQ(closed, 1);
}

TEST_F(TeamWindowTest, ARestEndsForCoinsAndALockedPommIsRefused) {
    const int stranger = Stranger();
    Team().own.ResetIntervalPrice = 100;
    // The parameter pairs a pomm's id with the Unix time at which its rest ends, here ten minutes
    // from now.
    Team().SetBreakTimeParam(fmt::format("{}:{}", stranger, All().Time.CurrentUnixTime() + 600));
    // Replaces the server's answer with one that merely takes the 100 coins, the price set above.
    StandIn::I().On<Net::EventResetLastUsedAtApi>(  // which knows of no rest
        [](const auto&, auto&) { ThePlayer().Pay(Net::ItemType::Coin, 100); });
    Open(1);
    Choose(stranger);
    TakeScreenshot("pomms/team-resting");
    const std::vector<int> first = Members();
    const int coins = All().User().Coin;
    Take();
    const auto question = Hub().OutgameDialog()->Find<UseCoinDialog>();
    ASSERT_TRUE(question && question->IsOpened());
    TakeScreenshot("pomms/team-coins");
    // Declining must leave the team alone. The second Take comes while the question is still
    // fading out, so the same dialog has to open again properly.
    question->OnClickNo();
    Frames(3);  // it still fades
    EXPECT_EQ(Members(), first);
    Take();
    question->OnClickYes();
    Frames(60);
    EXPECT_EQ(Members()[1], stranger);
    EXPECT_EQ(All().User().Coin, coins - 100);

    // The earlier stranger is a member by now, so this call finds another pomm.
    const int locked = Stranger();
    Team().own.lockedCharaIds = {locked};
    Choose(locked);
    Take();
    // A message has to appear, and the place keeps the pomm it had.
    EXPECT_TRUE(PressOk());
    EXPECT_EQ(Members()[1], stranger);
}

TEST_F(TeamWindowTest, AMemberWhoseTurnIsOverStillTellsHowLongHeRests) {
    const int first = Members()[0];
    // Moves the turn past place 0, so that member has both played and a rest that is still
    // running. The first must not hide the second.
    Team().CurrentIndex = 1;
    Team().SetBreakTimeParam(fmt::format("{}:{}", first, All().Time.CurrentUnixTime() + 600));
    Open(1);
    Choose(first);
    TakeScreenshot("pomms/team-played");
    EXPECT_TRUE(IsShown(*window->Object().FindComponent<CharaPageListTeamPomm>()->FindMember(first), "Time"));
}

TEST_F(TeamWindowTest, LeavingWithAnotherOneAsksFirst) {
    const std::vector<int> first = Members();
    const int stranger = Stranger();
    // Declining comes first because it leaves the team unchanged, so the second round starts from
    // the same members. The window closes either way; the answer only decides whether the choice
    // is kept.
    for (const bool isYes : {false, true}) {
        Open(0);
        Choose(stranger);
        window->CloseUI();
        Frames(30);
        ASSERT_TRUE(Ask(isYes));
        Frames(90);
        EXPECT_TRUE(window->IsClosed());
        EXPECT_EQ(Members()[0], isYes ? stranger : first[0]);
    }
}

TEST_F(TeamWindowTest, APommThatStandsByGetsAPlaceUnlessTheServerRefuses) {
    const auto dialog = Bring<MemberMediationSettingDialog>();
    const std::vector<int> first = Members();
    const int stranger = Stranger();
    int done = 0;
    for (const bool isRefused : {true, false}) {
        // Captures by value, because the handler stays registered after this turn of the loop.
        // When it doesn't refuse, it answers with a copy of the team as the client has it.
        StandIn::I().On<Net::EventTeamUpdateApi>([=](const auto&, Net::EventTeamUpdateResponse& response) {
            if (isRefused) throw StandIn::Refusal{.message = "not now"};
            response.UserEventTeam = std::make_shared<Net::UserEventTeam>(Team());
        });
        // After the refusal the dialog is still open, so the second round goes on with it. That is
        // why done ends at 1: only the accepted place calls back.
        if (!dialog->IsOpened()) ASSERT_TRUE(dialog->Open(stranger, [&] { ++done; }));
        Frames(40);
        TakeScreenshot("pomms/team-places");
        // Picks the second place, the one compared through Members()[1].
        dialog->Object().Find("Box/Places")->Children()[1]->GetComponent<Button>()->Click();
        Frames(60);
        PressOk();
        EXPECT_EQ(Members()[1], isRefused ? first[1] : stranger);
    }
    EXPECT_EQ(done, 1);
    EXPECT_TRUE(dialog->IsClosed());
}

}
