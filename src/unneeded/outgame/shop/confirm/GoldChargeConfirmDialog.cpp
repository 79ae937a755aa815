/*
 * Shows what a purchase brings and costs, and runs the buyer's action on a tap. Both OpenDialog
 * forms lead into Show, which fills the texts and contents at once and adds the icon when its
 * bundle has loaded. LockPurchase then lets the caller hold the dialog still during the purchase.
 */
#include "unneeded/outgame/shop/confirm/GoldChargeConfirmDialog.h"
#include "assets/AssetBundleLoader.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/player/Item.h"
#include "model/shop/BillingPack.h"
#include "net/NetworkManager.h"
#include "outgame/shop/content/ContentList.h"
#include "outgame/shop/gold/GoldChargeItem.h"
#include "outgame/web/UIWebView.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

void GoldChargeConfirmDialog::OpenDialog(const Ware& ware, const Net::BillingMenu& product, Action<> buy) {
    Show(ware, product, "", std::move(buy));
}

void GoldChargeConfirmDialog::OpenDialog(const Net::BillingPack& pack, Action<> buy) {
    // The pack has to carry its BillingMenu, since the price and contents are read from it.
    Show({pack.Name, pack.Subtitle, GoldChargePackItem::PictureBundle(pack.ImagePath)}, *pack.BillingMenu, pack.LinkUrl,
         std::move(buy));
}

// What it brings: diamonds, those on top, and all else.
static Net::List<Net::Item> ContentsOf(const Net::BillingMenu& product) {
    Net::List<Net::Item> contents;
    const auto add = [&](Message name, int amount) {
        Net::Item gold;
        gold.Type = Net::ItemType::Gold;
        gold.Name = TextOf(name);
        gold.Amount = amount;
        // Leaves out a kind with nothing in it: 60 paid and 0 free diamonds give one entry.
        if (amount > 0) contents.Add(gold);
    };
    add(Message::GOLD_CHARGE_CONFIRM_DIALOG_LIST_ITEM_GOLD, product.GoldCount);
    add(Message::GOLD_CHARGE_CONFIRM_DIALOG_LIST_ITEM_FREE_GOLD, product.FreeGoldCount);
    for (const Net::Item& item : product.ExtraItems) contents.Add(item);
    return contents;
}

void GoldChargeConfirmDialog::Show(const Ware& ware, const Net::BillingMenu& product, std::string link, Action<> buy) {
    // If it does not open, the action, link and texts already there stay as they were.
    if (!DialogBase::OpenDialog()) return;
    onClickBuy = std::move(buy);
    linkUrl = std::move(link);
    // Reads linkUrl, as link has been moved from. Having a link decides all three: it brings the
    // pack background and the details button, and without it the gold background shows.
    goldBackground->SetActive(linkUrl.empty());
    packBackground->SetActive(!linkUrl.empty());
    detailsButton->SetActive(!linkUrl.empty());
    nameText->text = ware.name;
    subNameText->text = ware.subName;
    priceText->text = TextOf(Message::CHARGE_MONEY_ICON, ToText(product.PriceTaxInclude, "#,0"));
    noticeText->text = product.NoticeText;
    itemRoot->Show(SumByName(ContentsOf(product)));

    // The old icon goes at once, so it is not seen beside the new texts while the next one loads.
    Utility::DestroyChildren(*iconRoot);
    const auto showIcon = [this](Ref<GameObject> icon) {
        if (icon) Copy(*icon, *iconRoot);
    };
    AssetBundleLoader::I()->Load<GameObject>(ware.icon, {this, showIcon}, [](const auto&) {});
}

Guard GoldChargeConfirmDialog::LockPurchase() {
    // Stays locked until the returned Guard lets go, so the caller has to keep it for the whole
    // purchase.
    CachedCanvasGroup()->isInteractable = false;
    return Guard({this, [this] { CachedCanvasGroup()->isInteractable = true; }});
}

void GoldChargeConfirmDialog::EscapeClose() {
    // Closing by the back key checks the lock itself, since it does not come through a button of
    // the group.
    if (CachedCanvasGroup()->isInteractable) ClosableDialog::EscapeClose();
}

// Does not close the dialog; the action runs with it still open.
void GoldChargeConfirmDialog::OnClickBuy() {
    if (TakeTap()) onClickBuy();
}

void GoldChargeConfirmDialog::OnClickDetail() {
    if (TakeTap()) CommonUIManager::I()->OpenWebViewCommon(Net::NetworkManager::I()->Page(linkUrl));
}

}
