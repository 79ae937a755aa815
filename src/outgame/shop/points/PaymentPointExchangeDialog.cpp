/*
 * Lists what the player's points buy and carries out an exchange. A tap on a row leads through
 * OnClickReceive to the confirm dialog, whose yes starts RequestExchange; its answer brings a new
 * list and a new balance. The balance event, heard from OpenDialog to OnClose, calls
 * SetupNeedItem, which sorts the offers and fills the rows again. Data().PaymentPoint has to be
 * set before opening, since it is read without a check.
 */
#include "outgame/shop/points/PaymentPointExchangeDialog.h"
#include "assets/sprite/LoadPicture.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "events/reward/UIEventItemGetDialog.h"
#include "model/player/Badge.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/UserUpdateResource.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/shop/points/PaymentPointExchangeConfirmDialog.h"
#include "outgame/web/UIWebView.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

// ---- Opening

void PaymentPointExchangeDialog::OpenDialog(const Net::PaymentPointTopResponse& list, Action<> onComplete) {
    // Only a closed dialog opens: a second subscription would overwrite the token of the first,
    // which OnClose then couldn't remove.
    if (!IsClosed()) return;
    offers = SharesOf(list.PaymentPointItems);
    ExpireAt->text = Data().PaymentPoint->ExpireAt.ToText(expireAtFormat);
    DetailButton->Object().SetActive(!Data().PaymentPoint->NewsUrl.empty());
    balanceToken = Data().AddChangeUserPaymentPoint({this, &PaymentPointExchangeDialog::SetupNeedItem});
    InitItemList();
    OpenDialogPopUp(true, {}, {}, std::move(onComplete));
}

void PaymentPointExchangeDialog::OnClose() { Data().SubChangeUserPaymentPoint(balanceToken); }

// ---- The list, whose order follows the balance

void PaymentPointExchangeDialog::SetupNeedItem(std::uint32_t balance) {
    OwnPointText->text = Format("{0:#,0}", balance);
    LoadPicture(*PointItemImage, Data().PaymentPoint->IconAssetName);
    if (SortItems(balance) && ItemList->IsInitEnd()) ItemList->UpdateDisplayItems();
    else InitItemList();
}

// First what he can afford, last what is sold out.
bool PaymentPointExchangeDialog::SortItems(std::uint32_t balance) {
    // One pass for each rank keeps the offers within a rank in the order they had. With a balance
    // of 100 and prices 150, 80, 50 (sold out) and 100, rank 0 adds 80 and 100, rank 1 adds 150
    // and rank 2 adds 50. Sold out is tested first, so a low price doesn't lift such an offer.
    std::vector<Shared<Net::PaymentPointItem>> sorted;
    const auto add = [&](int rank) {
        for (const auto& offer : offers) {
            const bool isAffordable = offer->RequiredPoint <= std::int64_t(balance);
            if ((offer->IsSoldOut() ? 2 : isAffordable ? 0 : 1) == rank) sorted.push_back(offer);
        }
    };
    for (const int rank : {0, 1, 2}) add(rank);
    return std::exchange(offers, sorted) != sorted;
}

void PaymentPointExchangeDialog::InitItemList() {
    NoneItemRoot->SetActive(offers.empty());
    ItemList->Init(int(offers.size()), [this](int index, PaymentPointExchangeListItem& item) {
        // Reads the list as it stands when the row is filled, while the tap keeps its own share of
        // the offer. A later sort or a new list can't turn the tap into one for another offer.
        const auto offer = offers.at(std::size_t(index));
        return item.SetUp(*offer, Data().UserPaymentPoint(), *Data().PaymentPoint,
                          {this, [this, offer] { OnClickReceive(offer); }});
    });
}

// ---- Exchanging

void PaymentPointExchangeDialog::OnClickReceive(Shared<Net::PaymentPointItem> offer) {
    if (!IsOpened()) return;
    PlayOpenSE();
    // Asked with the balance of this moment, since a row stays tappable when points are lacking.
    // Widening to 64 bits keeps a balance above 2147483647 positive.
    if (std::int64_t(Data().UserPaymentPoint()) < offer->RequiredPoint) {
        CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OKAndCloseField, "",
                                         Format(lackMessageFormat, Data().PaymentPoint->ItemName),
                                         [](Dialog::Result) { PlaySE(SE_ID::TAP_CLOSE); });
        return;
    }
    OutGameUI::I()->OutgameDialog()->Kept<PaymentPointExchangeConfirmDialog>().OpenDialog(
        *offer, *Data().PaymentPoint, {this, [this, offer] {
                                           if (!exchange.IsRunning()) exchange = StartRoutine(RequestExchange(offer));
                                       }});
}

Routine PaymentPointExchangeDialog::RequestExchange(Shared<Net::PaymentPointItem> offer) {
    auto& confirm = OutGameUI::I()->OutgameDialog()->Kept<PaymentPointExchangeConfirmDialog>();
    Net::PaymentPointPurchaseApi api;
    api.Param = {.PaymentPointItemId = offer->Id, .Amount = 1, .NowPaymentPoint = int(Data().UserPaymentPoint())};
    const auto answer = co_await WaitForApi(api, &Waiting::Shaded);
    if (!answer) {
        // The confirm dialog is still open with its buttons off; without this the player could
        // neither try again nor leave it.
        confirm.SetInteractable(true);
        OnErrorActionWhenExchange();
        co_return;
    }
    confirm.CloseDialog();
    if (answer.value.UserUpdateResource) answer.value.UserUpdateResource->Save();
    // The new list has to be in place before the balance is set, because the balance event sorts
    // and shows the offers.
    offers = SharesOf(answer.value.PaymentPointItems);
    Data().SetUserPaymentPoint(answer.value.UserPaymentPoint);
    Badges().SetUserPresentCount(answer.value.UserPresentCount);
    co_await ShowItemGet(offer, answer.value);
}

Routine PaymentPointExchangeDialog::ShowItemGet(Shared<Net::PaymentPointItem> offer,
                                                Net::PaymentPointPurchaseResponse answer) {
    if (!answer.DialogMessage.empty()) {
        CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OKAndCloseField, "", answer.DialogMessage,
                                         [](Dialog::Result) { PlaySE(SE_ID::APPEAR_MENU_WINDOW); });
        co_return;
    }
    SetEnableCanvas(false);
    const Guard shown({this, [this] { SetEnableCanvas(true); }});
    const auto reward = UIEventItemGetDialog::RewardOf(*offer->Item, answer.ResultRewardCharas);
    co_await Ask<>([&](auto closed) { UIEventItemGetDialog::Create(OutGameUI::I()->Object()).Open(reward, closed); });
}

// ---- Its other buttons

void PaymentPointExchangeDialog::OnClickDetail() {
    const std::string url = Data().PaymentPoint->NewsUrl;
    if (url.empty() || !IsOpened() || CommonUIManager::I()->IsOpenWebView()) return;
    PlayOpenSE();
    const auto network = Net::NetworkManager::I();
    const bool isWhole = url.starts_with(network->EventNewsUrl("/"));
    CommonUIManager::I()->OpenWebViewNews(isWhole ? url : network->EventNewsUrl(url));
}

void PaymentPointExchangeDialog::OnClickBack() {
    // A successful exchange runs on until the item dialog is closed, so going back has to wait
    // until then.
    if (!IsOpened() || exchange.IsRunning()) return;
    PlayCloseSE();
    CloseDialogPopDown();
}

}
