/*
 * Two dialogs for buying a support item. The first counts the pieces up and down and hands the
 * number to a callback; the second takes an item together with such a number and carries the
 * purchase out. Both get their data through SetUp, which belongs before the click handlers, since
 * the item and the callbacks start out empty. They share no state: the count travels as a plain
 * argument.
 */
#pragma once
#include "events/framework/standby/UIAutoDisplayFooterHeaderDialogBase.h"

namespace Orbwell {

namespace Net {
struct SupportItem;
}

class LoadingImage;

// How many pieces of an item the player buys.
class UIEventGlobalRankingSupportItemShopDialog : public UIAutoDisplayFooterHeaderDialogBase {
public:
    // `onConfirm` hears how many the player has chosen.
    void SetUp(Shared<Net::SupportItem> item, Action<int> onConfirm);

    void OnClickPlusButton() { ChangeCount(1); }
    void OnClickMinusButton() { ChangeCount(-1); }
    void OnClickBuyButton();
    void OnClickChrageButton();

private:
    static constexpr int buyLimitMax = 5;

    void ChangeCount(int by);
    void UpdateDialogDisplay();
    void OpenGoldShop();

    Ref<LoadingImage> itemIcon;
    Ref<Label> itemName, itemDescription, itemLimitDescription, itemBuyCountText;
    Ref<Image> purchaseIcon;
    Ref<Sprite> coinSprite, goldSprite;
    Ref<Label> purchaseNum, nowHoldText;
    Ref<Button> plusButton, minusButton;

    Shared<Net::SupportItem> supportItem;
    int buyCount = 1;
    Action<int> onConfirm;

    // Lists the Ref members and leaves out supportItem, buyCount and onConfirm, which come from
    // SetUp and the clicks.
    REFLECT(UIEventGlobalRankingSupportItemShopDialog, UIAutoDisplayFooterHeaderDialogBase, itemIcon, itemName,
            itemDescription, itemLimitDescription, itemBuyCountText, purchaseIcon, coinSprite, goldSprite, purchaseNum,
            nowHoldText, plusButton, minusButton)
    METHODS(OnClickPlusButton, OnClickMinusButton, OnClickBuyButton, OnClickChrageButton)
};

// Asks once more, and buys.
class UIEventGlobalRankingSupportItemShopConfirmDialog : public UIAutoDisplayFooterHeaderDialogBase {
public:
    void SetUp(Shared<Net::SupportItem> item, int buyCount, Action<> onBuyItemSuccess);
    void OnClickYes();

private:
    Routine Buy();

    Ref<Label> purchaseText, purchaseDescriptionText, holdCountText;
    Ref<Image> purchaseUnitTypeIcon;
    Ref<Sprite> coinSprite, diaSprite;

    Shared<Net::SupportItem> supportItem;
    // SetUp brings the real number. The counting dialog, in contrast, starts from 1.
    int buyCount = 0;
    Action<> onBuyItemSuccess;
    RoutineHandle buying;

    REFLECT(UIEventGlobalRankingSupportItemShopConfirmDialog, UIAutoDisplayFooterHeaderDialogBase, purchaseText,
            purchaseDescriptionText, holdCountText, purchaseUnitTypeIcon, coinSprite, diaSprite)
    METHODS(OnClickYes)
};

}
