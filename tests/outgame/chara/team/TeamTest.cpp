/*
 * Tests the places outside the team window where an event's team shows up: the footer button, the
 * list of members, and the retry button of a treasure dialog. The team comes from TeamWorld, and
 * most tests set its CurrentIndex first, because that decides who counts as having played and who
 * is next. The widgets are then read through their child objects, by path.
 */
#include "engine/ui/Canvas.h"
#include "events/framework/top/parts/UIEventPommParts.h"
#include "model/chara/CharaChange.h"
#include "model/event/battle/BattleEventResult.h"
#include "model/treasure/ResultTreasure.h"
#include "outgame/chara/team/TeamWorld.h"
#include "outgame/chara/team/UITeamCharaListDialog.h"
#include "outgame/treasure/DizuDadDialog.h"
#include "standin/world/Player.h"
#include "ui/team/NextPlayInfo.h"
#include "ui/team/UIFooterTeamButton.h"
#include "ui/widget/CharaIcons.h"

using namespace Orbwell;

namespace {

class TeamTest : public TeamWorld {
protected:
    // Writes down the first letter of each visible mark, in the order F, N, P: "FN" is a member
    // with a face who plays next. Visibility is asked through the hierarchy, so a mark under a
    // hidden parent doesn't count.
    static std::string Shown(const GameObject& member) {
        std::string marks;
        for (const char* mark : {"Face/Pomm", "Next", "Played"})
            if (member.Find(mark)->IsActiveInHierarchy()) marks += mark[0];
        return marks;
    }
};

TEST_F(TeamTest, AFavouriteThatIsMarkedForATeamIsOneForGood) {
    Net::UserChara& pomm = *ThePlayer().Owned(Stranger());
    Hub().AddFavoriteStateChangeLog(pomm, {.UserCharaId = pomm.Id, .IsFavorite = !pomm.IsFavorite});
    // Read after the change has been logged, so the difference waited for has to come later, with
    // UpdateTeam.
    const bool before = pomm.IsFavorite;
    Hub().UpdateTeam(EVENT);
    // Looks the pomm up on the server's side each time instead of relying on the reference from
    // above.
    EXPECT_TRUE(Await([&] { return ThePlayer().Owned(Stranger())->IsFavorite != before; }));
}

TEST_F(TeamTest, TheButtonTellsWhoHasPlayedAndWhoIsNext) {
    world.templates.Describe("Ground", R"({"anchor": "Fill", "size": [0, 0], "Canvas": {"sortingOrder": 80}})");
    GameObject& ground = Instantiate("Ground", Hub().Object());
    auto& key = Instantiate<EventTopTeamButton>(ground);
    // Place 0 has played and place 1 is next. This has to be set before the button is set up.
    Team().CurrentIndex = 1;
    key.SetupTeamButton(Team().own.TeamUIData, 0);
    auto& button = *key.Object().FindComponent<UIFooterTeamButton>();
    Frames(30);
    const auto marks = [&] {
        std::vector<std::string> all;
        // Children that are switched off are left out, so the list has one entry per place in use.
        for (const auto& member : button.Object().Find("Members")->Children())
            if (member->IsActive()) all.push_back(Shown(*member));
        return all;
    };
    EXPECT_EQ(marks(), (std::vector<std::string>{"FP", "FN", "F"}));

    // Whoever changes the team is seen here at once; an empty place has no face.
    Team().UpdateMemberChara(2, 0);
    // Changing the team's data doesn't redraw the button by itself in this test; the hub's event
    // is what tells it.
    Hub().InvokeUpdateTeamPommEvent();
    Frames(30);
    EXPECT_EQ(marks(), (std::vector<std::string>{"FP", "FN", ""}));

    auto& rival = Instantiate<UINextRivalInfo>(ground);
    Net::BattleEventUser user;
    // The name is far too long for its label, which forces the shortening that is checked below.
    user.CharaId = 8, user.CharaLevel = 23, user.CharaStackCnt = 3, user.UserName = "一个名字非常非常长的对手";
    rival.Draw(user);
    RectOf(rival.Object()).position.y = 300;
    auto& next = Instantiate<UINextCharaInfo>(ground);
    next.Draw(2);
    RectOf(next.Object()).position.y = -200;
    Frames(30);
    TakeScreenshot("pomms/team-button");
    EXPECT_EQ(TextAt(rival, "Stack"), "+3");
    EXPECT_TRUE(TextAt(rival, "Name").ends_with("..."));
}

TEST_F(TeamTest, OnlyThoseWhoHaveNotPlayedCanBeReplaced) {
    Team().CurrentIndex = 1;
    Ref<UITeamCharaListDialog> dialog;
    // The callback runs once the bundle is there, and only then can the dialog be fetched.
    Hub().OutgameDialog()->Bring("teams", [&] { dialog = Hub().OutgameDialog()->Kept<UITeamCharaListDialog>(); });
    ASSERT_TRUE(Await([&] { return bool(dialog); }));
    std::vector<int> selected;
    const TeamUIData& look = *Team().own.TeamUIData;
    dialog->SetHeaderText(look.MemberListDialogTitle);
    // The callback gets the place counted from 0, while the ribbon counts from 1: rows[2] reads
    // 队员3.
    dialog->Setup(Team().Members, look.MemberFormat, [&](int place) { selected.push_back(place); });
    dialog->OpenDialog();
    Frames(60);
    TakeScreenshot("pomms/team-list");
    const auto rows = dialog->Object().FindComponents<UITeamCharaListItem>();
    ASSERT_EQ(rows.size(), 3u);
    EXPECT_EQ(TextAt(*rows[2], "Ribbon/Text"), "队员3");
    EXPECT_TRUE(IsShown(*rows[0], "Rest") && !IsShown(*rows[1], "Rest"));
    // All three are tapped, but place 0 has played and must not report, which leaves 1 and 2.
    for (const auto& row : rows) Tap(*row, "Change");
    EXPECT_EQ(selected, (std::vector{1, 2}));

    dialog->OnClickClose();
    Frames(40);
    // Opened without another Setup, so the dialog has to restore the marks from what it kept. The
    // rows found earlier are used again and must still exist.
    dialog->OpenDialog();
    Frames(40);
    EXPECT_TRUE(IsShown(*rows[0], "Rest")) << "when it opens again";
}

TEST_F(TeamTest, TheRetryKeyOfATreasureTellsWhatTheNextPlayBrings) {
    Net::BattleEventUser rival;
    rival.CharaId = 8, rival.CharaLevel = 23, rival.UserName = "对手";
    // Each way puts another kind of information on the retry button. What they share is a
    // MiniCharaIcon, and that is what the loop checks.
    const std::pair<const char*, std::function<void(DizuDadDialog&)>> WAYS[] = {
        {"team", [](DizuDadDialog& dialog) { dialog.CreateTeamInfoOnRetryButton(); }},
        {"rival", [&](DizuDadDialog& dialog) { dialog.CreateNextRivalInfoOnRetryButton(rival); }},
        {"pomm", [](DizuDadDialog& dialog) { dialog.CreateNextCharaInfoOnRetryButton(2); }}};
    for (const auto& [name, decorate] : WAYS) {
        auto& dialog = CommonUIManager::I()->Create<DizuDadDialog>();
        dialog.SetupCoin(100, Net::TreasureRarity::Rarity1);
        dialog.Open({.canvasCamera = Hub().UiCamera()});
        // Lets the treasure's opening run its course before the button is decorated.
        Frames(200);
        decorate(dialog);
        dialog.SetButtonActive(true, true);
        Frames(30);
        TakeScreenshot(std::string("pomms/retry-") + name);
        const GameObject& face = dialog.Object().FindComponent<MiniCharaIcon>()->Object();
        EXPECT_TRUE(face.Find("Pomm")->IsActiveInHierarchy()) << name;
        // The dialog is removed with two frames to spare, so each way starts with a new one and
        // none of the earlier decoration remains.
        dialog.Object().Destroy();
        Frames(2);
    }
}

}
