/*
 * Tests what is drawn over the street: name plates, counts of experience, upgrade keys, effects,
 * and parade points that fly to the gauge. These belong to pomms and buildings that may leave or
 * be destroyed at any moment, so much of the checking is about what remains afterwards: plates
 * become free, controls disappear and callbacks still arrive. Shown counts the controls of one
 * type below the street's object, and LookAt brings a pomm into view. The last fixture does
 * without a street and sets up a single part on its own.
 */
#include "Screenshot.h"
#include "data/cache/UserCharaData.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "model/chara/CharaQuest.h"
#include "model/chara/CharaTop.h"
#include "model/town/BuildingLevel.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "town/StreetWorld.h"
#include "town/street/StreetGuests.h"
#include "town/street/StreetMyPomm.h"
#include "town/street/StreetPlayer.h"
#include "town/street/building/StreetBuildingManager.h"
#include "town/ui/StreetEffectManager.h"
#include "town/ui/StreetUIManager.h"
#include "town/ui/UIShopItemCategoryParts.h"
#include "town/ui/UI_StreetGradeUpIcon.h"
#include "town/ui/UI_StreetParadePoint.h"
#include "town/ui/UI_StreetPommExp.h"
#include "town/ui/UI_TownPommName.h"
#include "ui/effect/EffectControl.h"

using namespace Orbwell;

namespace {

class StreetUITest : public StreetWorld {
protected:
    static StreetUIManager& UI() { return *Street()->UI(); }

    template<class T>
    static int Shown() {
        // Takes in everything of this type below the street, so where others may exist already a
        // test compares with a count taken before.
        return int(Street()->Object().FindComponents<T>().size());
    }
    static void LookAt(const TownPomm& pomm) { Street()->Player()->MoveTo(pomm.Object().Transform().position.x, true); }
};

TEST_F(StreetUITest, NamesStayBelowThosePommsWhoHaveSome) {
    Enter();
    const auto mine = Pomms().MyPomm()->PommName();
    ASSERT_TRUE(mine);
    EXPECT_TRUE(mine->NameText().starts_with(Pomms().MyPomm()->DisplayName()));
    const auto guest = Ref<StreetFriendPomm>::From(Pomms().GetPommsByType(TownPomm::PommType::FriendPomm)[0]);
    ASSERT_TRUE(guest->PommName());

    const float before = mine->Rectangle().AnchoredPosition().x;
    Street()->Player()->MoveTo(4, true);
    Frames(30);
    // A plate follows its pomm in the world, so it slides to the left as the player goes to 4; one
    // fixed to the screen would stay where it was.
    EXPECT_LT(mine->Rectangle().AnchoredPosition().x, before - 100);

    // However long it is, and whatever it holds.
    guest->HideName();
    // Begins like a markup tag, which has to survive as plain text, and is long enough to need a
    // second row. It is set while the plate is hidden, so that ShowName takes it over.
    guest->FriendName = "<b>一二三四五六七八九十";
    guest->IsBestFriend = true;
    guest->ShowName();
    const std::string rows = guest->PommName()->NameText();
    EXPECT_EQ(std::ranges::count(rows, '\n'), 1);
    EXPECT_TRUE(rows.starts_with("<b>一"));
    // With the line break taken out the name must be complete again: wrapping may add a break but
    // not drop or cut a character.
    std::string whole = rows;
    std::erase(whole, '\n');
    EXPECT_EQ(whole, guest->FriendName);
    LookAt(*guest);
    Frames(30);
    TakeScreenshot("street_names");

    // There is always one more, and those of who has left are free.
    const auto visitors = Pomms().GetPommsByType(TownPomm::PommType::TownPomm);
    for (const auto& pomm : visitors) pomm->ShowName();
    const auto plate = visitors[0]->PommName();
    EXPECT_TRUE(plate->IsShow());
    visitors[0]->Hide();
    // Hiding the pomm only hides his plate, one frame later; it does not become free for others
    // until he leaves.
    Frames(1);
    EXPECT_FALSE(plate->IsShow());
    visitors[0]->Leave();
    EXPECT_TRUE(plate->IsFree());
    // The freed plate is handed out again, so this is the very same object and not a new one.
    EXPECT_EQ(UI().PommName()->ShowName(*visitors[1], "again"), plate);
}

TEST_F(StreetUITest, WhatAPommHasLearnedIsCountedUntilHeLeavesTheShop) {
    Enter();
    const auto visitors = Pomms().GetPommsByType(TownPomm::PommType::TownPomm);
    const Ref<TownPomm> pomm = visitors[0], other = visitors[1];
    const auto shop = Street()->Building()->GetBuildingById(1);
    const auto exp = std::make_shared<Net::CharaQuestAddExp>();
    exp->AddExp = 1200;
    exp->AddCategoryBonusExp = 300;
    const int before = UI().NowParadePoint()->Point;
    // The gauge may hold the same record as the user's data. Changing a copy raises the player's
    // total by 7 while the gauge still stands at the old value.
    All().Data.UserParadePoint = std::make_shared<Net::UserParadePoint>(*All().Data.UserParadePoint);
    All().Data.UserParadePoint->Point = before + 7;
    const auto text = [&](std::string_view path) {
        // Empty as long as there is no control, so that Await can ask before the count has
        // appeared.
        const auto count = Street()->Object().FindComponent<UI_StreetPommExpControl>();
        return count ? TextAt(*count, path) : "";
    };
    // Each of the two pomms brings 5 points, but the total was raised by 7 only. The first takes
    // the gauge to before + 5; the second would make it before + 10 and is held at before + 7.
    const TownPurchase purchase{
        .shop = shop, .matchPoint = 2, .addExp = exp, .prevLevel = 3, .nextLevel = 4, .paradePoint = 5};
    pomm->DoShopping(purchase);
    other->DoShopping(purchase);
    // The shop serves one at a time: the second pomm waits, and queues on the cell to the left of
    // the first.
    EXPECT_EQ(shop->ShoppingWaitNum(*other), 1);
    Street()->Player()->MoveTo(shop->Object().Transform().position.x, true);
    ASSERT_TRUE(Await([&] { return text("Exp/Count/Body/Text") == "+1,200"; }));
    EXPECT_EQ(other->point().x, pomm->point().x - 1);
    Frames(70);
    TakeScreenshot("street_exp_bonus");
    // The count stops at the plain 1,200 first and then takes in the bonus of 300, which makes
    // 1,500.
    ASSERT_TRUE(Await([&] { return text("Exp/Count/Body/Text") == "+1,500"; }));
    ASSERT_TRUE(Await([&] { return text("Level/Body/Old") == "Lv3"; }));
    Frames(20);
    TakeScreenshot("street_levelup");
    EXPECT_TRUE(Await([&] { return text("Level/Body/New") == "Lv4"; }));
    EXPECT_TRUE(Await([&] { return pomm->Controller().IsState(TownPommState::LEAVE); }));
    EXPECT_EQ(UI().NowParadePoint()->Point, before + 5);
    Frames(60);
    TakeScreenshot("street_carries");

    // The next one is served, and called away. His points are the player's all the same.
    ASSERT_TRUE(Await([&] { return text("Exp/Count/Body/Text") == "+1,200"; }));
    // Another state cuts his visit short. His points must still arrive, his count must go, and the
    // shop must answer taps again, or it would stay blocked by a customer who is no longer there.
    other->Controller().CreateSetState(TownPommState::IDLE);
    Frames(60);
    EXPECT_EQ(UI().NowParadePoint()->Point, before + 7);  // never more than he has
    EXPECT_EQ(Shown<UI_StreetPommExpControl>(), 0);
    EXPECT_TRUE(shop->IsEnableOpenUI());

    int ends = 0;
    const int last = All().Data.UserChara.Get(other->CharaId())->MaxLevel;
    // Already at his highest level and without a shop, he still needs his callback. It must come
    // within Show itself, as no frame passes before the check, or whoever waits for it would be
    // stuck.
    UI().PommExp()->Show(*other, exp, nullptr, last, last, [&] { ++ends; });
    EXPECT_EQ(ends, 1);
}

TEST_F(StreetUITest, AKeyStaysOverWhatCanBeGradedUp) {
    Enter();
    GameObject& town = Street()->Object();
    std::vector<Ref<GameObject>> shops;
    std::vector<Ref<UI_StreetGradeUpIconControl>> keys;
    int taps = 0;
    for (int i = 0; i < 3; ++i) {
        GameObject& shop = town.AddChild("shop");
        shop.Transform().position = {float(i) * 2, 0, 1};
        shops.push_back(shop);
        keys.push_back(UI().GradeUpIcon()->Show(shop.Transform(), 1, [&] { ++taps; }));
    }
    EXPECT_EQ(Shown<UI_StreetGradeUpIconControl>(), 3);
    // Asking twice for the same shop returns the key that is already there instead of laying a
    // second one over it.
    EXPECT_EQ(UI().GradeUpIcon()->Show(shops[1]->Transform(), 1, [&] { ++taps; }), keys[1]);
    Tap(*keys[1], "Key");
    // One tap counts once, although Show was given a callback twice for this shop.
    EXPECT_EQ(taps, 1);
    Street()->Player()->MoveTo(3, true);
    Frames(20);
    const GameObject& key = *keys[1]->Object().Find("Key");
    // Goes from the key's place in the world to the screen through the camera of its own canvas,
    // then asks the event system what lies there. That shows nothing covers the key.
    const Vec2 place = key.FindComponentAbove<Canvas>()->ActiveCamera()->WorldToScreen(key.Transform().WorldPosition());
    const auto touched = EventSystem::I().HitAt(place);  // the town takes what nothing else does
    EXPECT_TRUE(touched && touched->FindComponentAbove<UI_StreetGradeUpIconControl>() == keys[1]);
    Street()->Effect()->PlayBuildingGradeUpEffect({4, 0, 1});
    Frames(20);
    TakeScreenshot("street_gradeup");

    UI().SetStreetWorldUICanvasEnable(false);
    // Without the canvas the keys are not seen, but they still exist; the count at the end depends
    // on that.
    EXPECT_FALSE(keys[0]->IsSeen());
    keys[0]->Hide();
    // One key is hidden and another loses its shop. Both have to go, so of the three only the
    // middle one is left.
    shops[2]->Destroy();
    Frames(2);
    EXPECT_EQ(Shown<UI_StreetGradeUpIconControl>(), 1);
}

TEST_F(StreetUITest, OneEffectTooManyRestartsTheOldest) {
    Enter();
    StreetEffectManager& effects = *Street()->Effect();
    const int before = Shown<EffectControl>();
    // Four are asked for, but only three of this effect run at once; the fourth takes over the
    // oldest.
    for (int i = 0; i < 4; ++i) effects.PlayBuildingBuildEffect({float(i), 0, 0});
    EXPECT_EQ(Shown<EffectControl>() - before, 3);
    effects.PlayStreetExtendEffect({-2, 0, 0});
    effects.PlayHideTobbinEffect({2, 3, 0});
    effects.PlayPommLevelUpEffect({0, 0, 0}, 0);
    Frames(15);
    TakeScreenshot("street_effects");
    Frames(200);
    // Effects clear themselves away when they have run out; otherwise the count would grow with
    // each one played.
    EXPECT_EQ(Shown<EffectControl>(), before);
}

TEST_F(StreetUITest, ParadePointsFlyToTheGaugeAndCountOnce) {
    Enter();
    const int before = UI().NowParadePoint()->Point;
    All().Data.UserParadePoint = std::make_shared<Net::UserParadePoint>(*All().Data.UserParadePoint);
    All().Data.UserParadePoint->Point = before + 5;
    // Makes sure that the five extra points do not complete a parade, so that the gauge is simply
    // counting up below.
    ASSERT_FALSE(All().Data.UserParadePoint->IsParadeReady());

    int ends = 0;
    const Ref<TownPomm> pomm = Pomms().GetPommsByType(TownPomm::PommType::TownPomm)[0];
    LookAt(*pomm);
    const auto guest = Pomms().GetPommsByType(TownPomm::PommType::FriendPomm)[0];
    Ref<UI_TownFriendPommNameControl>::From(guest->PommName())->SetIsBestFriend(false);
    // Two flights are under way together, and each reports its own end. The gauge must still
    // finish at the player's total and not run past it.
    UI().ParadePoint()->Show(pomm->Object().Transform(), {0, 1.3f, 0}, 3, 32, 0.5f, [&] { ++ends; });
    UI().ParadePoint()->ShowFromGaugeOffset({70, -150}, 14, 48, 0.5f, [&] { ++ends; });
    Frames(40);
    TakeScreenshot("street_points");
    // The first flight started from this pomm's transform, so it has to finish without him.
    pomm->Leave();  // his points are the player's all the same
    EXPECT_TRUE(Await([&] { return ends == 2; }));
    EXPECT_EQ(UI().NowParadePoint()->Point, before + 5);
    // The total held the five points before the flights began, so their arrival must not add them
    // a second time.
    EXPECT_EQ(All().Data.UserParadePoint->Point, before + 5);
    EXPECT_EQ(Shown<UI_StreetParadePointControl>(), 0);
}

class StreetPartsTest : public TestWorld {};

TEST_F(StreetPartsTest, ATagIsSeenWhereGoodsHaveAKind) {
    UIShopItemCategoryParts& parts = Instantiate<UIShopItemCategoryParts>(scene);
    Net::BuildingCategory category;
    for (const char* name : {"", "Toys"}) {
        category.Name = name;
        parts.SetUp(category);
        // "Toys" has four letters, and 4 / 4 makes the one image expected. The same part is used
        // for both names, so SetUp has to bear being called again.
        EXPECT_EQ(parts.Object().FindComponents<Image>().size(), category.Name.size() / 4);
    }
}

}
