#pragma once
#include "core/Game.h"

namespace Engine {
class Button;
class Label;
}

namespace Orbwell {

namespace Net {
struct GoldPurchasePack;
}

// How many of a pack to buy, and the key that buys them. It never asks for more than the player can pay.
class GiftBoxPurchaseCounter : public Behaviour {
public:
    void Setup(const Net::GoldPurchasePack& pack, int count, Action<int> onUpdateNum, Action<int> onPurchase);
    void UpdateUI();  // the player's diamonds may have changed

    void OnClickCountUp() { UpdateNum(currentPurchaseNum + 1); }
    void OnClickCountDown() { UpdateNum(currentPurchaseNum - 1); }
    void OnClickPurchase();

private:
    void UpdateNum(int count);

    Ref<Button> countUpButton, countDownButton, purchaseButton;
    Ref<Label> noticeText, purchaseNumText, requiredDiaCountText;
    Ref<GameObject> numTextCover;  // where no more can be bought

    int useDia = 0;
    int limit = 0;
    int currentPurchaseNum = 1;
    Action<int> onUpdateNum, onClickPurchase;

    REFLECT(GiftBoxPurchaseCounter, Behaviour, countUpButton, countDownButton, purchaseButton, noticeText,
            purchaseNumText, requiredDiaCountText, numTextCover)
    METHODS(OnClickCountUp, OnClickCountDown, OnClickPurchase)
};

}
