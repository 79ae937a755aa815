#pragma once
#include "ui/list/ScrollViewBase.h"

namespace Orbwell {

namespace Net {
struct GoldPurchasePack;
}

class GiftBoxPurchaseCounter;
class ItemIcon;

// The look of a pack: the main asset of the bundle that it names.
class GiftBoxUIData : public Asset {
public:
    Ref<Sprite> dialogBg;
    Color titleTextColor = WHITE;
    Color titleShadowColor = WHITE;
    Color expireTextColor = WHITE;
    Color expireOutlineColor = WHITE;

    REFLECT(GiftBoxUIData, Asset, dialogBg, titleTextColor, titleShadowColor, expireTextColor, expireOutlineColor)
};

// The two gifts that a pack shows in pictures: a pomm, with the number of its copies, and a passport.
class GiftBoxGifts : public Behaviour {
public:
    void SetGift(const Net::GoldPurchasePack& pack);

private:
    Ref<GameObject> charaIconRoot, giftBoxPassportIconRoot;
    Ref<Label> pommPlusText;
    Ref<ItemIcon> charaIcon, giftBoxPassportIcon;

    REFLECT(GiftBoxGifts, Behaviour, charaIconRoot, giftBoxPassportIconRoot, pommPlusText)
};

// A pack on sale.
class GiftBoxItem : public UiBehaviour {
public:
    using OnPurchase = Action<Shared<Net::GoldPurchasePack>, int>;

    bool Set(Shared<Net::GoldPurchasePack> pack, int count, Action<int> onChangeNum, OnPurchase onPurchase);
    void OnClickHelp();

private:
    void Show(Ref<GiftBoxUIData> look);

    Ref<Label> titleText, subTitleText, expireText;
    Ref<Image> frame;
    Ref<GiftBoxGifts> gifts;
    Ref<GiftBoxPurchaseCounter> purchaseCounter;
    Shared<Net::GoldPurchasePack> pack;

    REFLECT(GiftBoxItem, UiBehaviour, titleText, subTitleText, expireText, frame, gifts, purchaseCounter)
    METHODS(OnClickHelp)
};

class GiftBoxItemPage : public ScrollViewBase<GiftBoxItem> {
    REFLECT(GiftBoxItemPage, ScrollViewBase)
};

}
