#pragma once
#include "engine/tween/Tween.h"
#include "outgame/shop/order/PurchaseManager.h"
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class ScrollView;
}

namespace Orbwell {

namespace Net {
struct BillingMenu;
struct BillingPack;
struct PaymentsAndroidDepositResponse;
struct YbPaymentsListResponse;
}

class EffectControl;
class GoldChargeItem;
class GoldChargePackItem;
class ShopClerk;
class YbChargeDialog;

// The shop for diamonds and packs, over whatever screen the player comes from. He orders at the publisher's
// (GoldChargeDialogPurchase.cpp) or, where an edition wants that, in the phone's store (GoldChargeDialogStore.cpp).
class GoldChargeDialog : public ClosableDialog {
public:
    void OpenGold(const Net::YbPaymentsListResponse& list, Action<> onStartClose);

    void OnClickClose() override;
    void OnClickPacks();
    void OnClickDiamonds() { PlayOpenSE(), ShowPage(false); }
    void OnClickPoints();  // which purchases bring

    // By the product's id; none that isn't on sale.
    Ref<GoldChargeItem> FindGoldChargeItem(std::string_view productId) const;

    // ---- Only other editions call these

    // Buys in the phone's store.
    void OnClickBillingItemAction(const Net::BillingMenu& product);

protected:
    void OnInit() override;
    void OnClose() override;

private:
    void ShowPage(bool isPacks);
    static YbChargeDialog& PackDialog();
    void CreateBillings(const Net::YbPaymentsListResponse& list);
    Routine RefreshGoldChargeItem();

    // Nothing can be bought meanwhile, and the shop can't be left.
    Guard LockPurchase();
    bool TakesInput() const;

    Action<> Buying(const std::string& productId, bool isPack);
    Routine YbOnclickCreateOrder(std::string productId, bool isPack);
    Routine RequestPresentListApi();

    Routine BuyInStore(std::string productId);
    Routine OnSuccessPurchase(Shared<const Net::PaymentsAndroidDepositResponse> result);

    Routine SellDiaAnimation(Ref<GoldChargeItem> item, int goldBefore);
    Routine BringDiamonds(std::string thanks, int goldBefore);
    Routine PlayTrailAnimation();
    void UpdateGoldText();
    void UpdateGoldTextCountUp(int goldBefore);

    Template<GoldChargeItem> itemResource;
    Template<GoldChargePackItem> packItemResource;
    Ref<GameObject> itemRoot, packRoot;              // the two pages
    Ref<GameObject> toggle_item, toggle_chargePack;  // the looks of their chosen tabs
    Ref<ScrollView> itemScrollView;
    Ref<Label> goldAmountText;
    Ref<ShopClerk> clerk;
    Ref<RectTransform> effectRoot, trailEffectRoot;
    Template<EffectControl> trailEffectTemplate, flashEffectTemplate;

    std::vector<Ref<GoldChargeItem>> items;
    Zelkor::Net::List<Net::BillingPack> packs;
    RoutineHandle CurrentSellAnimation;
    Ref<EffectControl> trailObject;
    Tween countUp;

    REFLECT(GoldChargeDialog, ClosableDialog, itemResource, packItemResource, itemRoot, packRoot, toggle_item,
            toggle_chargePack, itemScrollView, goldAmountText, clerk, effectRoot, trailEffectRoot, trailEffectTemplate,
            flashEffectTemplate)
    METHODS(OnClickPacks, OnClickDiamonds, OnClickPoints)
};

}
