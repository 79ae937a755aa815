#pragma once
#include "outgame/shop/giftbox/GiftBoxItem.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

class ContentList;

// What is in so many of a pack, and the last question before they are bought.
class GiftBoxPurchaseConfirmDialog : public ClosableDialog {
public:
    void OpenConfirmDialog(Shared<Net::GoldPurchasePack> pack, int count, GiftBoxItem::OnPurchase onPurchase);
    void UpdateGoldText();
    void OnClickDetail();

    // Until the purchase has ended.
    Guard LockForPurchase();
    void OnClickClose() override;

private:
    void OnChangeNum(int count);

    Ref<ContentList> contents;
    Ref<GiftBoxGifts> gifts;
    Ref<Label> goldAmountText, noticeText, purchaseNumText;
    Ref<CanvasGroup> buttons;
    Ref<GiftBoxPurchaseCounter> purchaseCounter;
    Shared<Net::GoldPurchasePack> pack;

    REFLECT(GiftBoxPurchaseConfirmDialog, ClosableDialog, contents, gifts, goldAmountText, noticeText, purchaseNumText,
            buttons, purchaseCounter)
    METHODS(OnClickDetail)
};

}
