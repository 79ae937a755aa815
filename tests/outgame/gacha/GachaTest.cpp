#include "Screenshot.h"
#include "data/cache/TicketData.h"
#include "model/gacha/GachaCabinet.h"
#include "model/gacha/GachaLot.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/UserGachaTicket.h"
#include "model/treasure/TreasureTop.h"
#include "outgame/gacha/ShowWorld.h"
#include "outgame/gacha/UIGacha.h"
#include "outgame/gacha/UIGachaCabinetListItem.h"
#include "outgame/gacha/UIGachaListItem.h"
#include "standin/gacha/Draws.h"
#include "standin/world/Player.h"

using namespace Orbwell;

namespace {

using Status = UIGacha::Status;

// The screen that sells the draws, with the whole way through a draw. The pictures are for people to look at.
struct GachaTest : MapWorld {
    void SetUp() override {
        MakeVeteran();
        Draws::I().CouponGrantedAt = DateTime::UtcNow();
        ASSERT_TRUE(LogIn() && ReachesMap());
    }

    static UIGacha& Gacha() { return static_cast<UIGacha&>(*OutGameUI::I()->UIGacha()); }
    static GachaDirectionController& Show() { return *OutGameUI::I()->GachaDirection(); }
    static Net::GachaCabinet& Cabinet(std::size_t index = 0) { return Draws::I().Cabinets[index]; }
    static int Gold() { return All().User().Gold; }

    void Enter(int cabinet = -1) {
        ASSERT_TRUE(OutGameUI::I()->ToTreasure(OutGameUI::Panel::Gacha, cabinet));
        ASSERT_TRUE(Is(Status::Ready));
    }
    bool Is(Status status) {
        return Within(20, [=] { return Gacha().CurrentStatus() == status; });
    }
    template<class T = UIGachaListItem>
    T& Page() {
        return *Find<T>();
    }
    void Picture(const std::string& name, int framesBefore = 60) {
        Frames(framesBefore);
        TakeScreenshot("gacha/" + name);
    }
    // Until it asks whether to pay, and then yes.
    void Pay(const std::string& asks) {
        Frames(MOTION);
        EXPECT_TRUE(Says(asks)) << asks;
        Press("是");
    }
    void Skip() {
        ASSERT_TRUE(Is(Status::Process));
        ASSERT_TRUE(Within(20, [] { return Show().CurrentUIGachaDirection()->IsOpened(); }));
        Press("跳过");
    }
};

TEST_F(GachaTest, CabinetsOpenBehindTheCurtain) {
    Draws::I().CouponGrantedAt = {};
    OutGameUI::I()->ToTreasure(OutGameUI::Panel::Gacha);
    ASSERT_TRUE(WaitsFor("十连抽优惠可以当作优惠券使用"));
    Picture("coupon");
    Press("太好了");
    ASSERT_TRUE(Is(Status::Ready));
    Picture("cabinets");
    Find<UIGachaCabinetListItem>()->OnSelect();
    Picture("cabinet", 120);
    Gacha().EscapeClose();
    EXPECT_TRUE(Find<UIGachaCabinetListItem>());
    Gacha().EscapeClose();
    EXPECT_TRUE(Gacha().IsClosed() && !OutGameUI::I()->Header()->IsHide());
}

}
