/*
 * Runs the page of one cabinet: it shows the keys and turns a press into an order.
 * SetupLotteryButton draws the keys from a GachaOffer, which is worked out from the cabinet, the
 * ticket count and the free draw of the tutorial. A press checks what limits that key, then the
 * gold, and either hands the order to OnRequestLot or sends the player to the shop through
 * OnRequestCharge and tries again afterwards. OnFrame looks at tickets and gold twice a second.
 * Setup has to come first, since it brings the cabinet and both callbacks.
 */
#include "outgame/gacha/UIGachaListItem.h"
#include "assets/sprite/LoadingImage.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "data/cache/TicketData.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "model/gacha/GachaCabinet.h"
#include "model/player/User.h"
#include "model/player/UserGachaTicket.h"
#include "net/NetworkManager.h"
#include "outgame/gacha/UIGachaAds.h"
#include "outgame/web/UIWebView.h"
#include "tutorial/TutorialManager.h"

namespace Orbwell {

constexpr double UPDATE_SECONDS = 0.5;
constexpr float USED_UP = 0.62f;  // so dark is a discount that was drawn today

// ---- The draw that a tutorial gives for free

bool GachaLotteryMarker::IsTutorialFreeLottery() const {
    const auto tutorials = TutorialManager::I();
    // The tutorial is asked again because SetFree does nothing outside of one, so isFree can stay
    // true after the tutorial has ended.
    return isFree && tutorials && tutorials->IsTutorialPlaying;
}

void GachaLotteryMarker::SetFree(bool free) {
    const auto tutorials = TutorialManager::I();
    if (!tutorials || !tutorials->IsTutorialPlaying) return;
    isFree = free;
    // Setup hooks SetupLotteryButton to this, so the page draws its keys again at once.
    onChange();
}

// ---- What the page shows

void UIGachaListItem::Setup(Ref<UIGachaRenderModel> renderModel, Shared<Net::GachaCabinet> cabinet,
                            Action<GachaOrder> onLot, Action<Action<bool>> onCharge) {
    gachaCabinet = std::move(cabinet);
    OnRequestLot = std::move(onLot);
    OnRequestCharge = std::move(onCharge);
    lotteryMarker->onChange.Add(this, &UIGachaListItem::SetupLotteryButton);
    // The original colours, in the order of the graphics. They have to be there before
    // SetupLotteryButton runs, as ShowDiscount reads them by the same index.
    for (const Ref<Graphic>& graphic : discountEnabledGraphs) originButtonColorList.push_back(graphic->color);

    cabinetNameText->text = gachaCabinet->CabinetName;
    expireText->text = gachaCabinet->EndAt;
    expireObjectRoot->SetActive(!gachaCabinet->EndAt.empty());
    const auto showName = [this](bool shown) { cabinetNameGroup->SetActive(shown); };
    // The name shows at once if there is no banner image. The callback given to Load can still
    // bring it up later.
    showName(gachaCabinet->BannerImage.empty());
    cabinetHeaderImage->Load(ToLower(gachaCabinet->BannerImage), {}, {this, [=] { showName(true); }}, true, true);

    SetupLotteryButton();
    ads->Setup(renderModel, gachaCabinet);
}

static int TicketCount() { return Data<UserGachaTicketData>().GetEnableCount(); }

void UIGachaListItem::LotteryKey::Show(const GachaOffer::Key& key) const {
    root->SetActive(bool(key.gacha));
    // A key without a gacha is hidden as a whole, so its old texts may stay.
    if (!key.gacha) return;
    Utility::DrawSprite(*header, key.gacha->HeaderSprite, bool(key.gacha->HeaderSprite), true);
    Utility::DrawSprite(*text, key.gacha->TextSprite, bool(key.gacha->TextSprite), true);
    price->text = key.price;
    // Not every key has a former price or a number of draws left in its layout, so both are
    // checked before use.
    if (priceBefore) {
        priceBefore->Object().SetActive(!key.priceBefore.empty());
        priceBefore->text = key.priceBefore;
    }
    if (leaveTimes) leaveTimes->text = key.leaveTimes;
}

void UIGachaListItem::SetupLotteryButton() {
    // The offer is worked out from scratch on each call and nothing is carried over, so this can
    // be repeated after any change of gold, coupons, tickets or tutorial.
    const GachaOffer offer = GachaOffer::Of(*gachaCabinet, TicketCount(), lotteryMarker->IsTutorialFreeLottery());
    lotteryOnce.Show(offer.once);
    lotteryOnceTicket.Show(offer.onceTicket);
    lotteryMulti.Show(offer.multi);

    lotteryBalloonObject->SetActive(!offer.balloon.empty());
    lotteryBalloonText->text = offer.balloon;
    couponRoot->SetActive(!offer.coupons.empty());
    couponDescription->text = offer.coupons;
    buttonEffect->SetActive(!offer.balloon.empty() || !offer.coupons.empty());
    buttonTextEffect->SetActive(offer.multi.gacha && offer.multi.gacha->TextSprite);
    ShowDiscount(offer);
}

void UIGachaListItem::ShowDiscount(const GachaOffer& offer) {
    discountRoot->SetActive(bool(offer.discountOnce.gacha));
    lotteryDiscountOnce.Show(offer.discountOnce);
    discountDescription->text = offer.discount;
    discountEnabledText->SetActive(!offer.isDiscountLeft);
    // Applied to the original colours and not to the present ones, so repeated calls do not darken
    // further: a red of 1.0 becomes 0.62 when used up, and 1.0 again when the discount is back.
    const float light = offer.isDiscountLeft ? 1 : USED_UP;
    for (std::size_t i = 0; i < discountEnabledGraphs.size(); ++i) {
        const Color& color = originButtonColorList[i];
        discountEnabledGraphs[i]->color = {color.r * light, color.g * light, color.b * light, 1};
    }
}

// ---- What changes while the player looks at it

void UIGachaListItem::OnFrame() {
    const double now = World::I().clock.Time();
    if (!gachaCabinet || now < nextUpdate) return;
    nextUpdate = now + UPDATE_SECONDS;
    UpdateTicket();
    const int gold = GlobalDataManager::I()->User().Gold;
    // Stores the new amount while comparing with the old one, so a change draws the keys once:
    // from 500 to 450 does it, and the next look at 450 does not.
    if (std::exchange(prevGoldCount, gold) != gold) SetupLotteryButton();
}

// How long the next one can still be used. The key stays until it is pressed, or the gold changes.
void UIGachaListItem::UpdateTicket() {
    const auto& all = *GlobalDataManager::I();
    const auto ticket = Data<UserGachaTicketData>().GetItemNearExpire();
    const int count = TicketCount();
    const bool isFirst = prevTicketCount < 0;
    if (ticket) ticketRemainText->text = all.Time.GetRemainTimeText(ticket->ExpireAt);
    else ticketRemainText->text = TextOf(Message::COMMON_TIME_OUT);
    ticketRemainText->SetEnabled(!isFirst || ticket);
    // Only the colour of the price tells here that no ticket is left. A press then gets the
    // message from OnClickLotteryTicket.
    lotteryOnceTicket.price->text = count > 0 ? "1" : "<color=#FF3E55>1</color>";
    prevTicketCount = count;
}

// ---- Its keys

static void Tell(const std::string& title, const std::string& text, Action<Dialog::Result> onClose = {}) {
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OK, title, text, std::move(onClose));
}

// Only what is bought at the full price is limited. Tickets and the daily offer are used up by themselves.
void UIGachaListItem::OnClickLotteryOnce() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // Comes before the question of gold, so the limit holds for the free tutorial draw as well.
    if (gachaCabinet->GachaOnceLeftTimes < 1) return Tell("购买限制", "单次抽卡达到限制不可以再买了");
    // Entry 0 of Gachas is the single draw, which the ticket key uses too, and entry 1 is the
    // multiple one.
    const GachaOrder order{.cabinet = gachaCabinet, .gacha = gachaCabinet->Gachas.Share(0)};
    RequestOrCharge(order, lotteryMarker->IsTutorialFreeLottery() ||
                               order.gacha->IsEnoughGold(GlobalDataManager::I()->User().Gold));
}

void UIGachaListItem::OnClickLotteryMulti() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    if (gachaCabinet->GachaTenLeftTimes < 1) return Tell("购买限制", "十连抽卡达到限制不可以再买了");
    const GachaOrder order{.cabinet = gachaCabinet, .gacha = gachaCabinet->Gachas.Share(1)};
    // The tutorial makes only the single draws free, so here the gold always has to suffice.
    RequestOrCharge(order, order.gacha->IsEnoughGold(GlobalDataManager::I()->User().Gold));
}

void UIGachaListItem::OnClickLotteryTicket() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // The last ticket can run out while its key is still on the page, so the keys are drawn again
    // once the message is closed.
    const auto refresh = [this](Dialog::Result) { SetupLotteryButton(); };
    if (TicketCount() < 1) return Tell("", TextOf(Message::PREMIUM_TICKET_EXPIRE), {this, refresh});
    OnRequestLot({.cabinet = gachaCabinet, .gacha = gachaCabinet->Gachas.Share(0), .useTicket = true});
}

void UIGachaListItem::OnClickLotteryDiscountOnce() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // Reads the first discount without asking whether there is one. The key is shown only if the
    // offer has a discounted draw.
    const Net::GachaDiscountInfo& discount = gachaCabinet->GachaDiscountInfos[0];
    if (!discount.Enabled) return CommonUIManager::I()->OpenOKDialog(TextOf(Message::GACHA_FINISHED_LOT_DAILY));
    // The daily offer has a gacha of its own, and its plain UseGold is what the player's gold is
    // measured against below.
    const GachaOrder order{.cabinet = gachaCabinet, .gacha = discount.Gacha, .isDiscount = true};
    RequestOrCharge(order, lotteryMarker->IsTutorialFreeLottery() ||
                               GlobalDataManager::I()->User().Gold >= discount.Gacha->UseGold);
}

void UIGachaListItem::RequestOrCharge(const GachaOrder& order, bool isEnoughGold) {
    if (isEnoughGold) OnRequestLot(order);
    else OpenGoldShortage(order);
}

// A draw that the player can pay for then goes on, at the price that he has seen.
void UIGachaListItem::OpenGoldShortage(const GachaOrder& order) {
    // The price is copied before the shop opens, while order.gacha may be changed by the refresh.
    // If 50 was seen and it is still 50, the draw goes on once the gold suffices; if a new coupon
    // makes it 45, nothing happens and the player presses again.
    const auto onCharged = [=, this, price = order.gacha->CouponApplyValue()](bool) {
        const bool isEnough = order.gacha->IsEnoughGold(GlobalDataManager::I()->User().Gold);
        if (isEnough && order.gacha->CouponApplyValue() == price) OnRequestLot(order);
    };
    OnRequestCharge({this, onCharged});
}

void UIGachaListItem::OnClickRate() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    CommonUIManager::I()->OpenWebViewCommon(Net::NetworkManager::I()->Page(gachaCabinet->GachaRatioUrl), {},
                                            TextOf(Message::PREMIUM_WEBVIEW_CAPTION_DETAIL));
}

}
