/*
 * Declares the exchange dialog and the state that its callbacks share: the offers in display
 * order, the token of the balance subscription, and the handle of a running exchange. The list is
 * shown from OnOpen, and closing ends the subscription.
 */
#pragma once
#include "model/shop/PaymentPointItem.h"
#include "outgame/shop/points/PaymentPointExchangeListItem.h"
#include "ui/screen/ListDialogBase.h"

namespace Orbwell {

// Exchanges the points that some purchases give. Whoever opens it has saved what the points are and how many the player
// has, and has asked for the list.
class PaymentPointExchangeDialog : public ListDialogBase<PaymentPointExchangeListItem> {
public:
    void OpenDialog(const Net::PaymentPointTopResponse& list, Action<> onComplete = {});
    // Called when the request fails, after the confirm dialog takes answers again.
    Action<> OnErrorActionWhenExchange;

    void OnClickDetail();
    void OnClickBack();
    void EscapeClose() override { OnClickBack(); }

protected:
    void OnOpen() override { ShowList(); }
    void OnClose() override;

private:
    void SetupNeedItem(std::uint32_t balance);
    bool SortItems(std::uint32_t balance);
    void InitItemList();
    void OnClickReceive(Shared<Net::PaymentPointItem> offer);
    Routine RequestExchange(Shared<Net::PaymentPointItem> offer);
    Routine ShowItemGet(Shared<Net::PaymentPointItem> offer, Net::PaymentPointPurchaseResponse answer);

    std::vector<PoolItem> GetPoolItemList() const override { return ItemList->PoolItems(); }

    Ref<PaymentPointExchangeList> ItemList;
    Ref<GameObject> NoneItemRoot;
    Ref<Image> PointItemImage;
    Ref<Label> OwnPointText, ExpireAt;
    Ref<Button> DetailButton;
    std::string expireAtFormat, lackMessageFormat;

    // In the order of the rows. An exchange replaces the whole list, and a change of balance sorts
    // it.
    std::vector<Shared<Net::PaymentPointItem>> offers;
    Event<std::uint32_t>::Token balanceToken{};
    // Started by a yes. While it runs, no other exchange starts and OnClickBack doesn't close the
    // dialog.
    RoutineHandle exchange;

    REFLECT(PaymentPointExchangeDialog, ListDialogBase, ItemList, NoneItemRoot, PointItemImage, OwnPointText, ExpireAt,
            DetailButton, expireAtFormat, lackMessageFormat)
    METHODS(OnClickDetail, OnClickBack)
};

}
