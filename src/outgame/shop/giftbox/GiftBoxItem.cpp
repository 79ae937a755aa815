/*
 * Fills a row with a gift box on sale: its texts, end date, gift pictures and purchase counter.
 * Set does this at once, then asks for the bundle named by BannerAsset, whose sprite and colours
 * arrive later through Show. The row keeps the pack as a member, because the purchase callback,
 * the check on the late look and the help button all read it afterwards.
 */
#include "outgame/shop/giftbox/GiftBoxItem.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/Amount.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "engine/ui/Label.h"
#include "model/player/Item.h"
#include "model/shop/GoldPurchasePack.h"
#include "net/NetworkManager.h"
#include "outgame/shop/giftbox/GiftBoxPurchaseCounter.h"
#include "outgame/web/UIWebView.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

// ---- The gifts

static void ShowGift(Ref<ItemIcon>& icon, GameObject& root, const Net::Item& item) {
    root.SetActive(true);
    if (!icon) icon = ItemIcon::Create(root);
    icon->Object().SetAsFirstSibling();
    icon->SetItem(item, ItemIcon::DEFAULT_ICON_SIZE, false);
}

void GiftBoxGifts::SetGift(const Net::GoldPurchasePack& pack) {
    // Both pictures are hidden first, since the row may have shown another pack that had them. If
    // two rewards are of the same type, the later one is what stays in the picture.
    charaIconRoot->SetActive(false);
    giftBoxPassportIconRoot->SetActive(false);
    for (const Net::Item& item : pack.Rewards) {
        if (item.Type == Net::ItemType::GiftBoxPassport) ShowGift(giftBoxPassportIcon, *giftBoxPassportIconRoot, item);
        if (item.Type != Net::ItemType::Chara) continue;
        ShowGift(charaIcon, *charaIconRoot, item);
        pommPlusText->text = AmountText(item.Amount);
    }
}

// ---- The pack

bool GiftBoxItem::Set(Shared<Net::GoldPurchasePack> newPack, int count, Action<int> onChangeNum,
                      OnPurchase onPurchase) {
    pack = std::move(newPack);
    titleText->text = pack->Name;
    subTitleText->text = pack->SubName;
    // An EndAt equal to a default DateTime means no end. The label is then emptied, so that no
    // date stays from an earlier pack.
    const bool hasEnd = pack->EndAt != DateTime();
    expireText->text = hasEnd ? pack->EndAt.ToText(TextOf(Message::GOLD_CHARGE_DIALOG_PACK_LIMIT_DATE_FORMAT)) : "";
    gifts->SetGift(*pack);
    // The counter reports just a number, and the row adds its pack to it before it passes the
    // purchase on.
    purchaseCounter->Setup(*pack, count, std::move(onChangeNum),
                           {this, [this, onPurchase](int chosen) { onPurchase(pack, chosen); }});
    AssetBundleLoader::I()->Load<GiftBoxUIData>(pack->BannerAsset,
                                                {this, [this, asked = pack](Ref<GiftBoxUIData> look) {
                                                     // The row may have been given another pack while the
                                                     // bundle loaded. A look for a pack that is no longer
                                                     // the row's is dropped, as is an empty one.
                                                     if (look && asked == pack) Show(look);
                                                 }});
    return true;
}

void GiftBoxItem::Show(Ref<GiftBoxUIData> look) {
    frame->sprite = look->dialogBg;
    titleText->color = subTitleText->color = look->titleTextColor;
    titleText->outlineColor = subTitleText->outlineColor = look->titleShadowColor;
    expireText->color = look->expireTextColor;
    expireText->outlineColor = look->expireOutlineColor;
}

void GiftBoxItem::OnClickHelp() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    CommonUIManager::I()->OpenWebViewNews(Net::NetworkManager::I()->EventNewsUrl(pack->NewsUrl));
}

}
