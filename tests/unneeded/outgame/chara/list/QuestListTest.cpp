/*
 * Fills the paged list of friends for a quest, with one friend whose pomm is away, and checks the
 * cells, the clicks and the turning of a page. The quest is saved first, as the list has to learn
 * from it who is away. The friends have ids counting up from 100, so a cell's id tells its place
 * in the list.
 */
#include "Screenshot.h"
#include "assets/AssetBundleLoader.h"
#include "data/TimeManager.h"
#include "data/cache/RequestCharaQuestData.h"
#include "model/social/Friend.h"
#include "model/town/RequestCharaQuest.h"
#include "outgame/hub/HubWorld.h"
#include "unneeded/outgame/chara/list/CharaPageListQuestRequestFriend.h"

using namespace Orbwell;

namespace {

// One more than the six that a page holds, so the second page has a single friend.
constexpr int FRIENDS = 7;
constexpr int AWAY_AT = 101;  // the second friend

using QuestListTest = HubWorld;

TEST_F(QuestListTest, AFriendWithAPommTellsWhenItComesBack) {
    const auto quest = std::make_shared<Net::RequestCharaQuest>();
    *quest = {.CharaId = 1001, .ExpireSec = 3605, .FriendUserId = AWAY_AT};
    Data().UserRequestCharaQuest.Save(quest);
    quest->ExpireStartTime = All().Time.CurrentUnixTime();
    std::vector<Shared<Net::Friend>> friends;
    for (int i = 0; i < FRIENDS; ++i)
        friends.push_back(std::make_shared<Net::Friend>(Net::Friend{.UserId = 100 + i, .Name = "友", .CharaId = 1002}));

    bool isThere = false;
    Hub().OutgameDialog()->Bring("unneeded", [&] { isThere = true; });
    // The list is made only after this has answered; a timeout stops the test here.
    ASSERT_TRUE(Await([&] { return isThere; }));
    auto& list = Instantiate<CharaPageListQuestRequestFriend>(Hub().Footer()->Object());
    std::vector<int> chosen;
    list.Init();
    // This callback and the next refer to locals, so they must not be called after the test has
    // ended.
    list.RegistGetCharaListFunc([&] { return friends; });
    list.RegistCharaSelectAction([&](int place) { chosen.push_back(place); });
    list.SetupCharaList();
    Frames(20);
    const auto cursor = list.Object().Find("View/Pages/Cursor");
    // 3605 seconds are 01:00:05, which leaves five seconds for loading before the minutes would
    // change.
    EXPECT_EQ(TextAt(list.CellInView(1), "Rest/Time").substr(0, 6), "01:00:");
    for (int i = 0; i < 2; ++i) list.CellInView(i).Object().GetComponent<Button>()->Click();
    // The second friend is away, so the click on that cell isn't reported.
    EXPECT_EQ(chosen, std::vector{0});
    EXPECT_TRUE(cursor->IsActive());
    TakeScreenshot("pomms/quest-friends");

    list.NextPage();
    // The cursor marks a cell of the first page and must go as soon as the page is turned.
    EXPECT_FALSE(cursor->IsActive());
    Frames(60);
    // Friend 106 is the seventh and last, so the cell after it is switched off.
    EXPECT_EQ(list.CellInView(0).Id, 106);
    EXPECT_FALSE(list.CellInView(1).Object().IsActive());
}

}
