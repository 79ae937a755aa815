#pragma once
#include "ui/screen/DialogBase.h"

namespace Orbwell {

namespace Net {
struct PaymentPoint;
struct PaymentPointItem;
}

class ItemIcon;

// Asks before points are exchanged, one thing at a time.
class PaymentPointExchangeConfirmDialog : public DialogBase {
public:
    // The dialog stays until the exchange is done. Until then its buttons take no second answer.
    void OpenDialog(const Net::PaymentPointItem& offer, const Net::PaymentPoint& point, Action<> onClickYes);
    void SetInteractable(bool interactable);

    void OnClickYes();
    void OnClickNo();
    void EscapeClose() override { OnClickNo(); }

protected:
    void OnClose() override;

private:
    void SetAmount(std::uint32_t balance);
    bool TakeAnswer();

    Ref<GameObject> itemIconRoot, shadow;
    Ref<Label> itemName, body, amount;
    Ref<Image> needItem;
    Ref<Button> buttonYes, buttonNo;
    std::string bodyTextFormat;  // of the price, and of what the points are called

    Ref<ItemIcon> itemIcon;
    Action<> onClickYesAction;
    Event<std::uint32_t>::Token balanceToken{};

    REFLECT(PaymentPointExchangeConfirmDialog, DialogBase, itemIconRoot, shadow, itemName, body, amount, needItem,
            buttonYes, buttonNo, bodyTextFormat)
    METHODS(OnClickYes, OnClickNo)
};

}
