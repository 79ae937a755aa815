/*
 * Shows the contents of the chosen number of packs and passes the purchase on to whoever opened
 * the dialog. The counter holds the number, and each change comes back through OnChangeNum, which
 * rewrites the number and the list of contents. During a purchase the buyer holds the guard from
 * LockForPurchase, which blocks the buttons and closing by click.
 */
#include "outgame/shop/giftbox/GiftBoxPurchaseConfirmDialog.h"
#include "core/text/Amount.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "model/shop/GoldPurchasePack.h"
#include "net/NetworkManager.h"
#include "outgame/shop/content/ContentList.h"
#include "outgame/shop/giftbox/GiftBoxPurchaseCounter.h"
#include "outgame/web/UIWebView.h"

namespace Orbwell {

void GiftBoxPurchaseConfirmDialog::OpenConfirmDialog(Shared<Net::GoldPurchasePack> newPack, int count,
                                                     GiftBoxItem::OnPurchase onPurchase) {
    // If the dialog doesn't open, the earlier pack and callbacks stay untouched.
    if (!OpenDialog()) return;
    pack = std::move(newPack);
    UpdateGoldText();
    noticeText->text = pack->InformationText;
    gifts->SetGift(*pack);
    purchaseCounter->Setup(*pack, count, {this, &GiftBoxPurchaseConfirmDialog::OnChangeNum},
                           {this, [this, onPurchase](int chosen) { onPurchase(pack, chosen); }});
    // Setup doesn't report the number it starts with, so the texts and contents are filled here
    // once.
    OnChangeNum(count);
}

void GiftBoxPurchaseConfirmDialog::UpdateGoldText() {
    goldAmountText->text = Format("{0:#,0}", GlobalDataManager::I()->User().Gold);
}

void GiftBoxPurchaseConfirmDialog::OnChangeNum(int count) {
    purchaseNumText->text = AmountText(count);
    // Entries are merged before they are multiplied: 10 and 5 of one name at a count of 3 make one
    // row of 45.
    contents->Show(SumByName(pack->Rewards), count);
}

void GiftBoxPurchaseConfirmDialog::OnClickDetail() {
    PlayOpenSE();
    CommonUIManager::I()->OpenWebViewNews(Net::NetworkManager::I()->EventNewsUrl(pack->NewsUrl));
}

Guard GiftBoxPurchaseConfirmDialog::LockForPurchase() {
    buttons->isInteractable = false;
    return Guard({this, [this] {
                      buttons->isInteractable = true;
                      // The player's gold may have changed during the purchase, so what can be
                      // paid is worked out again.
                      purchaseCounter->UpdateUI();
                  }});
}

void GiftBoxPurchaseConfirmDialog::OnClickClose() {
    if (buttons->isInteractable) ClosableDialog::OnClickClose();
}

}
