/*
 * Plays through the street's wish dialogue: a pomm is tapped, its window opens, goods are chosen
 * and bought, and the street is given back. The tests enter the street first, then drive the
 * windows with taps and frame steps, using Await for whatever takes time. AskForAWish is the
 * shared way in and needs Enter() before it, because it picks a visitor who is already on the
 * street. The other tests cover the balloon's collider, a refused purchase, the limits of the
 * amount slider and two overlapping takeovers of the street view.
 */
#include "Screenshot.h"
#include "data/cache/UserCharaData.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Renderer.h"
#include "engine/physics/Physics3D.h"
#include "engine/ui/control/Slider.h"
#include "model/chara/CharaQuest.h"
#include "model/chara/CharaQuestFinishOrder.h"
#include "model/player/UserBuilding.h"
#include "model/town/BuildingLevel.h"
#include "town/StreetWorld.h"
#include "town/pomm/TownPommEmotion.h"
#include "town/quest/UI_StreetPommQuest.h"
#include "town/quest/UI_TownPommQuestItemDetail.h"
#include "town/street/StreetMyPomm.h"
#include "town/street/StreetPlayer.h"
#include "town/street/StreetView.h"
#include "town/view/TownCameraManager.h"
#include "town/view/TownInputManager.h"

using namespace Orbwell;

namespace {

class StreetQuestTest : public StreetWorld {
protected:
    static UI_StreetPommQuest& Window() { return *Hub().OutgameDialog()->Find<UI_StreetPommQuest>(); }

    // A tap on somebody who wants something.
    Ref<TownPomm> AskForAWish() {
        // Relies on Enter() having put at least one visitor of this type on the street.
        const Ref<TownPomm> pomm = Pomms().GetPommsByType(TownPomm::PommType::TownPomm)[0];
        pomm->OnStrollTap();
        // Find comes first in the condition: while the window does not exist yet, Window() would
        // dereference nothing.
        EXPECT_TRUE(Await([] { return Hub().OutgameDialog()->Find<UI_StreetPommQuest>() && Window().IsOpened(); }));
        return pomm;
    }
};

TEST_F(StreetQuestTest, WhatAPommWishesForIsBoughtInOneOfTheShops) {
    Enter();
    const auto pomm = AskForAWish();
    EXPECT_FALSE(Pomms().MyPomm()->IsShow());
    EXPECT_TRUE(pomm->IsShow());
    EXPECT_TRUE(Street()->Camera()->IsBlur());
    TakeScreenshot("street_wish");
    Tap(Window(), "Board/Keys/Row/Shopping");
    const auto text = [](std::string_view path) { return TextAt(Window(), path); };
    EXPECT_EQ(text("Board/Shops/Goods/Name"), "小木马");
    Tap(Window(), "Board/Shops/Goods/Plus");
    EXPECT_EQ(text("Board/Shops/Goods/Price/Amount"), "1,000");
    TakeScreenshot("street_shops");
    Tap(Window(), "Board/Shops/Goods/Buy");
    // The purchase is already under way, so the back key must not call it off; the checks below
    // still expect the shopping trip and the payment.
    Window().EscapeClose();  // too late
    EXPECT_TRUE(Await([&] { return pomm->IsShopping(); }));
    // 12500 is the balance at the start, as the refused purchase further down shows; less the
    // price of 1,000 this leaves 11500.
    EXPECT_EQ(All().Data.GetUser()->Coin, 11500);
    EXPECT_TRUE(Await(&IsOwn));
    EXPECT_TRUE(Window().IsClosed());
    EXPECT_GT(All().Data.UserChara.Get(pomm->CharaId())->CharaQuest->RemainInterval(), 500);
    Street()->Player()->MoveTo(3, true);
    Frames(120);
    TakeScreenshot("street_customer");
}

TEST_F(StreetQuestTest, AFingerOnHisBalloonAsksWhatAPommWants) {
    Enter();
    const Ref<TownPomm> pomm = Pomms().GetPommsByType(TownPomm::PommType::TownPomm)[0];
    const auto& who = pomm->Controller();
    // He must be standing still, or the balloon could have moved on from the screen position by
    // the time the finger comes down.
    ASSERT_TRUE(Await([&] { return who.IsState(TownPommState::QUEST_WALK) && !who.IsMove(); }));
    const auto balloon = pomm->PommEmotion().Object().FindComponent<Collider3D>();
    Pomms().SetPommHide();
    EXPECT_FALSE(balloon->IsEnabled()) << "a finger meets the house behind it";
    pomm->Show();
    // The press goes to a point on the screen, so the pomm has to be in view before that point is
    // worked out.
    Street()->Player()->MoveTo(pomm->Object().Transform().position.x, true);
    Frames(2);
    const auto picture = pomm->PommEmotion().Object().FindComponent<SpriteRenderer>();
    Input::I().Press(Street()->Camera()->Main()->WorldToScreen(picture->Bounds().Center()));
    Frames(1);
    Input::I().Release();
    EXPECT_TRUE(Await([&] { return who.IsState(TownPommState::QUEST); }));
}

TEST_F(StreetQuestTest, WhoeverIsRefusedGoesOnAndTheStreetComesBack) {
    Enter();
    // Has to be in place before Buy is tapped; the thrown refusal takes the place of the server's
    // answer and brings up the message that PressOk confirms.
    StandIn::I().On<Net::CharaQuestFinishOrderApi>([](auto&, auto&) { throw StandIn::Refusal{.message = "later"}; });
    const auto pomm = AskForAWish();
    Tap(Window(), "Board/Keys/Row/Shopping");
    Tap(Window(), "Board/Shops/Goods/Buy");
    Frames(40);
    EXPECT_TRUE(PressOk());
    EXPECT_TRUE(Await(&IsOwn));
    EXPECT_TRUE(Await([&] { return pomm->Controller().IsState(TownPommState::QUEST_WALK); }));  // or chats first
    EXPECT_EQ(All().Data.GetUser()->Coin, 12500);

    AskForAWish();  // and out by the back key, a step at a time
    Tap(Window(), "Board/Keys/Row/Shopping");
    // The first back key only leads from the shops to the row of keys; the second one closes the
    // window and frees the street.
    Window().EscapeClose();
    Frames(40);
    EXPECT_TRUE(IsShown(Window(), "Board/Keys/Row/Shopping"));
    Window().EscapeClose();
    EXPECT_TRUE(Await(&IsOwn));
}

TEST_F(StreetQuestTest, ThePlayerBuysNoMoreThanHeCanPayAndAPommTakes) {
    Enter();
    AskForAWish();
    Tap(Window(), "Board/Keys/Row/Shopping");
    UI_TownPommQuestItemDetail& detail = *Window().Object().FindComponent<UI_TownPommQuestItemDetail>();
    const Slider& slider = *detail.Object().FindComponent<Slider>();
    // The limit of 20 is what stops the case with 90'000 coins, where 90'000 / 100 would allow
    // 900.
    detail.ItemLimit = 20;
    struct Case {
        int coins, price;
        float most;
    };
    // The most he can take is coins / price rounded down, but no more than the limit: 250 / 100
    // gives 2, 99 / 100 gives 0. A price of 0 cannot be divided by and gives the full limit, even
    // without coins.
    for (const Case& given : {Case{250, 100, 2}, {100, 100, 1}, {99, 100, 0}, {90'000, 100, 20}, {0, 0, 20}}) {
        // Copying the building alone would still share the level behind Now, so the level is
        // copied as well before its price is changed.
        const auto shop = std::make_shared<Net::UserBuilding>(*detail.Shop());
        shop->Now = std::make_shared<Net::BuildingLevel>(*shop->Now);
        shop->Now->PurchasePrice = given.price;
        All().Data.GetUser()->Coin = given.coins;
        detail.SetUp(shop, true);
        EXPECT_EQ(slider.maxValue, given.most);
        // With one piece or none there is nothing to choose, so the slider is locked; with none,
        // buying is locked too.
        EXPECT_EQ(slider.isInteractable, given.most > 1);
        EXPECT_EQ(detail.IsExecutable(), given.most > 0);
        // Twelve steps up from 1 reach 13, which fits under a maximum of 20. With a maximum of 2
        // the value stops at 2, and with 0 it stays at 0.
        for (int i = 0; i < 12; ++i) detail.AddItemCount();
        EXPECT_EQ(slider.Value(), std::min(given.most, 13.f));
    }
    int bought = 0;
    detail.onPresent = [&](int count) { bought = count; };
    detail.OnButtonPresent();  // 13: he is asked first
    EXPECT_EQ(bought, 0);
    // Three steps down from 13 make 10, an amount that goes through without a question.
    for (int i = 0; i < 3; ++i) detail.SubItemCount();
    detail.OnButtonPresent();
    EXPECT_EQ(bought, 10);
}

TEST_F(StreetQuestTest, TheStreetComesBackWithTheLastWhoHasTakenIt) {
    Enter();
    const Ref<TownPomm> pomm = Pomms().GetPommsByType(TownPomm::PommType::TownPomm)[0];
    // The two takeovers overlap on purpose. Giving back the first must not free the street while
    // the second still holds it.
    Guard first = StreetView{.sharp = pomm->Object()}.TakeOver();
    Guard second = StreetView{.blur = false, .touch = true}.TakeOver();
    EXPECT_FALSE(pomm->IsShow());
    first.GiveBack();
    Frames(30);
    // From here only the second view's wishes count: no blur, and touch let through, although the
    // street itself stays stopped until that view is given back too.
    EXPECT_FALSE(Street()->Camera()->IsBlur());
    EXPECT_FALSE(Street()->Input()->IsInputBlock());
    EXPECT_EQ(pomm->Object().layer, TownCameraManager::BlurLayer);
    EXPECT_TRUE(Street()->IsProcStopped());
    second.GiveBack();
    EXPECT_TRUE(Await(&IsOwn));
}

}
