/*
 * Runs the shop's two pages, packs and diamonds, and the scene that follows a sale. OpenGold fills
 * both pages from the server's list, and RefreshGoldChargeItem builds them anew after a purchase.
 * Rows of both kinds share the items vector, which is used to find, close and destroy them.
 * LockPurchase and TakesInput work on the same canvas group flag, so a running purchase blocks
 * buying, leaving and the way to the points. The routines and tweens of a sale can still be
 * running when the shop closes, and OnClose ends the ones that touch the gold label.
 */
#include "outgame/shop/gold/GoldChargeDialog.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/save/SaveData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/ScrollView.h"
#include "model/edition/YbUserInstructionItem.h"
#include "model/player/User.h"
#include "model/shop/BillingPack.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/shop/gold/GoldChargeItem.h"
#include "outgame/shop/gold/ShopClerk.h"
#include "outgame/shop/gold/YbChargeDialog.h"
#include "outgame/shop/points/PointExchange.h"
#include "ui/effect/EffectControl.h"

namespace Orbwell {

constexpr float COUNT_UP_SECONDS = 0.5f;

static int Gold() { return GlobalDataManager::I()->User().Gold; }

// ---- Opening and closing

void GoldChargeDialog::OnInit() { ShowPage(true); }

// The way to the shop tells of packs only until he has seen them.
static void MarkAsSeen(const Net::List<Net::BillingPack>& packs) {
    for (const Net::BillingPack& pack : packs)
        if (pack.YbBillingMenu) SaveData::SetInt(SaveData::Key::BillingPack, pack.YbBillingMenu->ProductId, 1);
    // Called for the whole list, also for packs without a billing menu, which have no product id
    // to save above.
    Data().UpdateNewBillingPackLimitDateTime(packs);
}

void GoldChargeDialog::OpenGold(const Net::YbPaymentsListResponse& list, Action<> onStartClose) {
    UpdateGoldText();
    CreateBillings(list);
    // Without packs the diamonds page is shown. Otherwise the page stays as it was.
    if (list.BillingPacks.empty()) ShowPage(false);
    // Packs count as seen when their page is showing. If it isn't, OnClickPacks marks them later.
    if (packRoot->IsActive()) MarkAsSeen(list.BillingPacks);
    clerk->Appear(list.CharaAssetPath);
    // The action is handed over only if the dialog opened, since otherwise there will be no
    // closing to report.
    if (OpenDialog()) SetStartCloseAction(std::move(onStartClose));
}

void GoldChargeDialog::OnClickClose() {
    if (TakesInput()) ClosableDialog::OnClickClose();
}

void GoldChargeDialog::OnClose() {
    ClosableDialog::OnClose();
    clerk->Leave();
    // The light and the count are stopped before the label is written, or they could overwrite it.
    // A count cut short would otherwise leave a number between the old and the new gold.
    CurrentSellAnimation.Stop();
    countUp.Kill();
    UpdateGoldText();
    Utility::DestroySceneObject(std::exchange(trailObject, nullptr));
    for (const auto& item : items) item->OnClose();
}

void GoldChargeDialog::OnClickPacks() {
    PlayOpenSE();
    ShowPage(true);
    MarkAsSeen(packs);
}

void GoldChargeDialog::OnClickPoints() {
    if (!TakesInput()) return;
    PlayOpenSE();
    StartRoutine(OpenPointExchange());
}

// ---- What is on sale

static void ScrollToTop(ScrollView& pages) {
    pages.StopMovement();
    pages.content->position.y = 0;
}

void GoldChargeDialog::ShowPage(bool isPacks) {
    packRoot->SetActive(isPacks);
    itemRoot->SetActive(!isPacks);
    toggle_chargePack->SetActive(isPacks);
    toggle_item->SetActive(!isPacks);
    ScrollToTop(*itemScrollView);
}

YbChargeDialog& GoldChargeDialog::PackDialog() { return OutGameUI::I()->OutgameDialog()->Kept<YbChargeDialog>(); }

// Packs that are sold out come last.
void GoldChargeDialog::CreateBillings(const Net::YbPaymentsListResponse& list) {
    Utility::DestroySceneObjects(items);
    items.clear();
    packs = list.BillingPacks;
    ScrollToTop(*itemScrollView);
    // Walked from the end, because each enabled pack is put at the front and so the list's order
    // is kept. Disabled ones are put at the back, which reverses them: A, B, C, D with B and D
    // disabled are shown as A, C, D, B.
    for (std::size_t i = list.BillingPacks.size(); i-- > 0;) {
        const Net::BillingPack& pack = list.BillingPacks[i];
        // A pack without a billing menu has no product id to order by, so it gets no row.
        if (!pack.YbBillingMenu) continue;
        GoldChargePackItem& item = packItemResource.Instantiate(*packRoot);
        pack.Enabled ? item.Object().SetAsFirstSibling() : item.Object().SetAsLastSibling();
        items.push_back(item);
        // A tap on a pack opens its details first, and the purchase starts from there. Diamonds
        // below are bought straight from their row.
        item.Setup(pack, {this, [this](const Net::BillingPack& chosen) {
                              PackDialog().ShowInfo(chosen, Buying(chosen.YbBillingMenu->ProductId, true));
                          }});
    }
    for (const Net::YbNormalProduct& product : list.NormalProducts) {
        GoldChargeItem& item = itemResource.Instantiate(*itemRoot);
        items.push_back(item);
        item.SetTest(product);
        item.SetOnClick(Buying(product.ProductId, false));
    }
}

Routine GoldChargeDialog::RefreshGoldChargeItem() {
    Net::YbPaymentsListApi api;
    const auto list = co_await Net::WaitForApi(api);
    // The shop may have been closed during the request, and then no rows are built.
    if (!list || !IsOpen()) co_return;
    CreateBillings(list.value);
    Data().PurchaseBenefitsExpireAt = list.value.BenefitExpireAt;
}

Ref<GoldChargeItem> GoldChargeDialog::FindGoldChargeItem(std::string_view productId) const {
    const auto found = std::ranges::find_if(items, [=](const auto& item) { return item->ProductId() == productId; });
    // Empty when the product isn't listed, which SellDiaAnimation accepts.
    return found == items.end() ? nullptr : *found;
}

Guard GoldChargeDialog::LockPurchase() {
    CachedCanvasGroup()->isInteractable = false;
    return Guard({this, [this] { CachedCanvasGroup()->isInteractable = true; }});
}

// Both are needed: the dialog has to be fully open, and no purchase may hold the lock.
bool GoldChargeDialog::TakesInput() const { return IsOpened() && CachedCanvasGroup()->isInteractable; }

// ---- A sale: the clerk and the picture of what was bought rejoice, and a light brings the diamonds

Routine GoldChargeDialog::SellDiaAnimation(Ref<GoldChargeItem> item, int goldBefore) {
    clerk->Play("Com_BankDiaIn");
    // Packs come without an item. The empty thanks then tells BringDiamonds to leave out the light
    // and the bow, and just count up the gold.
    const char* thanks = !item ? "" : item->IsPack() ? "Bow_Special" : "Com_BankBow";
    // Waited for, because the refresh started below destroys the rows, and this one is still
    // playing its effect.
    if (item) co_await item->PlayEffectAnimation(effectRoot);
    // A light from an earlier sale is stopped, so that two routines don't drive the clerk and the
    // label at once.
    CurrentSellAnimation.Stop();
    CurrentSellAnimation = StartRoutine(BringDiamonds(thanks, goldBefore));
    StartRoutine(RefreshGoldChargeItem());
}

// The player may go on meanwhile.
Routine GoldChargeDialog::BringDiamonds(std::string thanks, int goldBefore) {
    if (!thanks.empty()) {
        clerk->Play("Com_BankDiaOut");
        co_await PlayTrailAnimation();
        clerk->Play(thanks);
    }
    UpdateGoldTextCountUp(goldBefore);
}

Routine GoldChargeDialog::PlayTrailAnimation() {
    trailObject = trailEffectTemplate.Instantiate(trailEffectRoot->Object());
    trailObject->Play();
    const Vec3 end = goldAmountText->Object().Transform().WorldPosition();
    // The light flies for as long as its effect lasts, and arrives at the gold label as it ends.
    co_await MoveTo(trailObject->CachedTransform(), end, trailObject->LifeTime()).SetEase(Ease::InQuad);
    Utility::DestroySceneObject(std::exchange(trailObject, nullptr));

    EffectControl& flash = flashEffectTemplate.Instantiate(goldAmountText->Object());
    // No member keeps the flash, so it removes itself through its event.
    flash.AddEvent([](EffectControl& played) { played.Object().Destroy(); });
    flash.Play();
}

void GoldChargeDialog::UpdateGoldText() { goldAmountText->text = ToText(Gold(), "#,0"); }

void GoldChargeDialog::UpdateGoldTextCountUp(int goldBefore) {
    // An earlier count would write to the same label. From 500 to 800 gold, the label runs through
    // the numbers between in half a second.
    countUp.Kill();
    const auto show = [this](int gold) { goldAmountText->text = ToText(gold, "#,0"); };
    countUp = TweenFromTo(this, goldBefore, Gold(), COUNT_UP_SECONDS, show);
}

}
