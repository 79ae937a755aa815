#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
struct BillingMenu;
struct BillingPack;
}

class ContentList;

// Asks once more before something is bought in the phone's store: what it brings, and what it costs.
class GoldChargeConfirmDialog : public ClosableDialog {
public:
    struct Ware {
        std::string name, subName;
        std::string icon;  // a bundle
    };

    void OpenDialog(const Ware& ware, const Net::BillingMenu& product, Action<> buy);
    void OpenDialog(const Net::BillingPack& pack, Action<> buy);  // which has a page that tells more

    void OnClickBuy();
    void OnClickDetail();
    void EscapeClose() override;

    // While the purchase is under way.
    Guard LockPurchase();

private:
    void Show(const Ware& ware, const Net::BillingMenu& product, std::string link, Action<> buy);

    Ref<GameObject> goldBackground, packBackground;
    Ref<GameObject> iconRoot;
    Ref<Label> nameText, subNameText, priceText, noticeText;
    Ref<ContentList> itemRoot;
    Ref<GameObject> detailsButton;
    std::string linkUrl;
    Action<> onClickBuy;

    REFLECT(GoldChargeConfirmDialog, ClosableDialog, goldBackground, packBackground, iconRoot, nameText, subNameText,
            priceText, noticeText, itemRoot, detailsButton)
    METHODS(OnClickBuy, OnClickDetail)
};

}
