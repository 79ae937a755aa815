#pragma once
#include "outgame/shop/giftbox/GiftBoxItem.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
struct GoldPurchasePackListResponse;
struct GoldPurchasePackPurchaseResponse;
}

// Gift boxes for diamonds. The hub asks which there are, and opens it.
class GiftBoxPurchaseDialog : public ClosableDialog {
public:
    void OpenGiftBoxDialog(const Net::GoldPurchasePackListResponse& list);

    // Not while something is being bought.
    void OnClickClose() override;

protected:
    void OnClose() override;

private:
    void CreateGiftBoxes(const Net::GoldPurchasePackListResponse& list);
    void OnClickGiftBoxItem(Shared<Net::GoldPurchasePack> pack, int count);
    void OnClickPurchaseGiftBox(Shared<Net::GoldPurchasePack> pack, int amount);
    Routine Purchase(Shared<Net::GoldPurchasePack> pack, int amount);
    Routine ShowGifts(Net::GoldPurchasePackPurchaseResponse answer);

    Ref<Image> titleBanner;
    Ref<Label> goldAmountText, noItemText;
    Ref<GiftBoxItemPage> giftBoxItemPage;
    std::vector<int> counts;  // that are chosen, as rows come and go
    RoutineHandle purchase;

    REFLECT(GiftBoxPurchaseDialog, ClosableDialog, titleBanner, goldAmountText, noItemText, giftBoxItemPage)
};

}
