/*
 * Declares a row of the exchange list and the scroll view that holds such rows. The dialog gives a
 * row its offer through SetUp; a tap reaches ReceiveButton, which runs the callback kept from the
 * last SetUp.
 */
#pragma once
#include "ui/list/ScrollViewBase.h"

namespace Orbwell {

namespace Net {
struct Item;
struct PaymentPoint;
struct PaymentPointItem;
}

class ItemIcon;
class MultiGraphicsColor;

// Something that points can be exchanged for.
class PaymentPointExchangeListItem : public UiBehaviour {
public:
    bool SetUp(const Net::PaymentPointItem& offer, std::uint32_t balance, const Net::PaymentPoint& point,
               Action<> onClick);
    void ReceiveButton() { onClick(); }

    // With how many there are, where that isn't always one.
    static std::string ItemToItemName(const Net::Item& item);

private:
    void ShowChara(const Net::Item& item);

    Ref<GameObject> itemIconRoot, hatching, lackRoot;
    Ref<GameObject> notPossesion, shadow, rarityS;  // of a pomm
    Ref<Label> title, limit, needCount;
    Ref<Image> needItemIcon;
    Ref<Button> button;
    Ref<MultiGraphicsColor> exchangeButtonColor;
    std::string limitFormat = "还能兑换{0}次";
    Color disableColor{0.5f, 0.5f, 0.5f, 1};

    // Empty until the first SetUp, which creates it under itemIconRoot.
    Ref<ItemIcon> itemIcon;
    Action<> onClick;

    REFLECT(PaymentPointExchangeListItem, UiBehaviour, itemIconRoot, hatching, lackRoot, notPossesion, shadow, rarityS,
            title, limit, needCount, needItemIcon, button, exchangeButtonColor, limitFormat, disableColor)
    METHODS(ReceiveButton)
};

class PaymentPointExchangeList : public ScrollViewBase<PaymentPointExchangeListItem> {
protected:
    // True only while the view is longer than its content: with a view of 500, content of 300
    // gives true, and 500 or more gives false.
    bool AllowHideScrollBarOnTime() const override { return ViewLength() > ScrollContent()->Size().y; }

    REFLECT(PaymentPointExchangeList, ScrollViewBase)
};

}
