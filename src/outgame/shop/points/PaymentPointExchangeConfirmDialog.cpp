/*
 * Shows one offer with its price and the player's balance, and hands a yes to whoever opened it. A
 * yes doesn't close the dialog: the caller either closes it or calls SetInteractable(true) for
 * another try. From opening to OnClose it listens to the balance, so the amount follows its
 * changes.
 */
#include "outgame/shop/points/PaymentPointExchangeConfirmDialog.h"
#include "assets/sprite/LoadPicture.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/player/Item.h"
#include "model/shop/PaymentPointItem.h"
#include "outgame/shop/points/PaymentPointExchangeListItem.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

void PaymentPointExchangeConfirmDialog::OpenDialog(const Net::PaymentPointItem& offer, const Net::PaymentPoint& point,
                                                   Action<> onClickYes) {
    // An opening that is refused returns here, before the callback and the balance token are
    // replaced.
    if (!DialogBase::OpenDialog()) return;
    onClickYesAction = std::move(onClickYes);
    // The last answer left both buttons off, also when it was no.
    SetInteractable(true);
    const Net::Item& item = *offer.Item;
    itemName->text = PaymentPointExchangeListItem::ItemToItemName(item);
    shadow->SetActive(item.Type == Net::ItemType::Chara);
    if (!itemIcon) itemIcon = ItemIcon::Create(*itemIconRoot);
    itemIcon->SetItem(item, ItemIcon::DEFAULT_ICON_SIZE, false);
    LoadPicture(*needItem, point.IconAssetName);
    body->text = Format(bodyTextFormat, offer.RequiredPoint, point.ItemName);
    balanceToken = Data().AddChangeUserPaymentPoint({this, &PaymentPointExchangeConfirmDialog::SetAmount});
}

void PaymentPointExchangeConfirmDialog::SetAmount(std::uint32_t balance) { amount->text = Format("{0:#,0}", balance); }

void PaymentPointExchangeConfirmDialog::OnClose() { Data().SubChangeUserPaymentPoint(balanceToken); }

// ---- The answer

void PaymentPointExchangeConfirmDialog::SetInteractable(bool interactable) {
    buttonYes->isInteractable = buttonNo->isInteractable = interactable;
}

bool PaymentPointExchangeConfirmDialog::TakeAnswer() {
    // Both buttons pass through here, and the first answer turns both off. A tap on no just after
    // yes therefore does nothing while the exchange runs.
    if (!IsOpened() || !buttonYes->isInteractable) return false;
    SetInteractable(false);
    return true;
}

void PaymentPointExchangeConfirmDialog::OnClickYes() {
    if (!TakeAnswer()) return;
    PlayOpenSE();
    onClickYesAction();
}

void PaymentPointExchangeConfirmDialog::OnClickNo() {
    if (!TakeAnswer()) return;
    PlayCloseSE();
    CloseDialog();
}

}
