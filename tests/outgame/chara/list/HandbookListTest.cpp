/*
 * Tests the handbook's list of pomms and the cell for a theme's pomm, both inside a running hub.
 * SetUp puts two pomms in the player's cache, takes out a third, and waits for the bundle that
 * holds the widgets before a test creates any. The first test plays the server's part: it keeps
 * the continuation that the list hands out and calls it later to finish the unlocking.
 */
#include "Screenshot.h"
#include "assets/AssetBundleLoader.h"
#include "data/cache/UserCharaData.h"
#include "model/edition/YbIllustrate.h"
#include "model/player/UserChara.h"
#include "outgame/chara/list/CharaPageListMapDetail.h"
#include "outgame/hub/HubWorld.h"

using namespace Orbwell;

namespace {

// LOCKED is owned but still has to be unlocked in the handbook, OWNED is owned and open, and
// MISSING doesn't belong to the player.
constexpr int LOCKED = 1001, OWNED = 1002, MISSING = 1003;
constexpr int LEVEL = 7;

struct HandbookListTest : HubWorld {
    void SetUp() override {
        HubWorld::SetUp();
        for (const int id : {LOCKED, OWNED}) {
            const auto owned = std::make_shared<Net::UserChara>();
            owned->CharaId = id;
            owned->Level = LEVEL;
            Data().UserChara.Save(owned);
        }
        // Makes sure that the player doesn't have this one, whatever the hub's own setup gave him.
        Data().UserChara.Remove(MISSING);
        bool isThere = false;
        Hub().OutgameDialog()->Bring("handbook_lists", [&] { isThere = true; });
        ASSERT_TRUE(Await([&] { return isThere; }));
    }

    // The mask is switched through its image, so the object's active flag would tell nothing here.
    static bool IsMasked(const Component& cell) {
        return cell.Object().Find("Mask")->GetComponent<Image>()->IsEnabled();
    }
};

TEST_F(HandbookListTest, APommIsUnlockedInItsCard) {
    std::vector<Shared<Net::YbIllustrateChara>> entries;
    for (const int id : {LOCKED, OWNED, MISSING}) {
        entries.push_back(std::make_shared<Net::YbIllustrateChara>());
        *entries.back() = {.Id = id, .UserHasChara = id != MISSING, .IsNeedUnlock = id == LOCKED};
    }
    auto& list = Instantiate<CharaPageListMapDetail>(Hub().Footer()->Object());
    Action<> unlock;
    list.Init();
    // The returned vector is a copy, but its pointers lead to the same entries. That is how the
    // list's change to IsNeedUnlock can be seen in entries[0] below.
    list.RegistGetCharaListFunc([&] { return entries; });
    // Keeps the continuation instead of calling it, so the test can look at the card between the
    // tap and the answer.
    list.RegistCharaSelectAction({&list, [&](const Shared<Net::YbIllustrateChara>& entry, const Action<>& unlocked) {
                                      if (entry->IsNeedUnlock) unlock = unlocked;
                                  }});
    list.SetupCharaList();
    Frames(20);
    TakeScreenshot("pomms/handbook");
    const auto masks = [&] {
        return std::vector{IsMasked(list.CellInView(0)), IsMasked(list.CellInView(1)), IsMasked(list.CellInView(2))};
    };
    // The first is masked because it needs unlocking, the third because the player lacks it.
    EXPECT_EQ(masks(), (std::vector{true, false, true}));

    // Held across the unlocking, so the later checks expect the same cell object to be updated in
    // place.
    const GameObject& cell = list.CellInView(0).Object();
    cell.GetComponent<Button>()->Click();
    EXPECT_TRUE(IsMasked(list.CellInView(0)));  // until the server agrees
    unlock();
    Frames(30);
    TakeScreenshot("pomms/handbook-unlocked");
    EXPECT_EQ(masks(), (std::vector{false, false, true}));
    EXPECT_FALSE(entries[0]->IsNeedUnlock);
    EXPECT_FALSE(cell.Find("New")->IsActive());
    EXPECT_TRUE(cell.Find("Unlocked")->IsActive());
    // The sign for the unlocking is only a passing one: it is there after 30 frames and gone after
    // another 120.
    Frames(120);
    EXPECT_FALSE(cell.Find("Unlocked")->IsActive());
}

TEST_F(HandbookListTest, AThemesPommTellsItsLevelOnceThePlayerHasIt) {
    auto& cell = Instantiate<UIListCharaThemePaviilion>(Hub().Footer()->Object());
    cell.SetCharaParam(MISSING);
    // Without a record of the player's, the cell falls back to level 1.
    EXPECT_EQ(TextAt(cell, "Level"), "Lv.1");
    EXPECT_TRUE(IsMasked(cell));
    cell.SetCharaParam(OWNED);
    EXPECT_EQ(TextAt(cell, "Level"), "Lv.7");
    EXPECT_FALSE(IsMasked(cell));
}

}
