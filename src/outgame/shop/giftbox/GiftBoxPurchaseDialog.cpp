/*
 * Lists the gift boxes and carries a purchase through from the tap to the renewed list. A row's
 * purchase button opens the confirmation dialog, whose own button leads to Purchase, the routine
 * that asks the server, stores the answer, shows the gifts and opens the list again. The handle of
 * that routine keeps a second purchase from starting and the dialog from being closed by click
 * until it has ended. The chosen numbers live here in counts, by position in the list, and not in
 * the rows.
 */
#include "outgame/shop/giftbox/GiftBoxPurchaseDialog.h"
#include "assets/sprite/LoadPicture.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/UserCharaData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "events/reward/UIEventItemGetDialog.h"
#include "model/player/Badge.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/player/UserUpdateResource.h"
#include "model/shop/GoldPurchasePack.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/shop/giftbox/GiftBoxPurchaseConfirmDialog.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

// ---- What there is

void GiftBoxPurchaseDialog::OpenGiftBoxDialog(const Net::GoldPurchasePackListResponse& list) {
    CreateGiftBoxes(list);
    OpenDialog();
}

void GiftBoxPurchaseDialog::CreateGiftBoxes(const Net::GoldPurchasePackListResponse& list) {
    goldAmountText->text = Format("{0:#,0}", GlobalDataManager::I()->User().Gold);
    LoadPicture(*titleBanner, list.TitleBannerAsset);
    const auto packs = list.GoldPurchasePacks;
    noItemText->SetEnabled(packs.empty());
    // Each pack starts at 1. This comes before Init, whose callback reads counts by index.
    counts.assign(packs.size(), 1);
    // A row that is set up again for the same place gets the number chosen there before, because
    // its changes are written back to counts.
    giftBoxItemPage->Init(int(packs.size()), [this, packs](int index, GiftBoxItem& item) {
        const auto place = std::size_t(index);
        return item.Set(packs.Share(place), counts.at(place),
                        {this, [this, place](int count) { counts.at(place) = count; }},
                        {this, &GiftBoxPurchaseDialog::OnClickGiftBoxItem});
    });
}

void GiftBoxPurchaseDialog::OnClickGiftBoxItem(Shared<Net::GoldPurchasePack> pack, int count) {
    OutGameUI::I()->OutgameDialog()->Kept<GiftBoxPurchaseConfirmDialog>().OpenConfirmDialog(
        std::move(pack), count, {this, &GiftBoxPurchaseDialog::OnClickPurchaseGiftBox});
}

void GiftBoxPurchaseDialog::OnClickClose() {
    if (!purchase.IsRunning()) ClosableDialog::OnClickClose();
}

// Also when the shop takes its place.
void GiftBoxPurchaseDialog::OnClose() {
    ClosableDialog::OnClose();
    // The confirmation is about a pack from this list, so it goes when the list goes.
    if (const auto confirm = OutGameUI::I()->OutgameDialog()->Find<GiftBoxPurchaseConfirmDialog>())
        confirm->CloseSilently();
}

// ---- Buying

void GiftBoxPurchaseDialog::OnClickPurchaseGiftBox(Shared<Net::GoldPurchasePack> pack, int amount) {
    // A tap while a purchase runs is ignored, so one tap too many doesn't send a second order.
    if (!purchase.IsRunning()) purchase = StartRoutine(Purchase(std::move(pack), amount));
}

static Ask<> TellOfPurchase(const std::string& message) {
    return Ask<>([&](auto closed) {
        CommonUIManager::I()->OpenDialog(
            Dialog::ButtonType::OKAndCloseField, "", message, [](Dialog::Result) { PlaySE(SE_ID::APPEAR_MENU_WINDOW); },
            [] { PlaySE(SE_ID::PRESENT_RECEIVE); }, closed);
    });
}

Routine GiftBoxPurchaseDialog::Purchase(Shared<Net::GoldPurchasePack> pack, int amount) {
    auto& confirm = OutGameUI::I()->OutgameDialog()->Kept<GiftBoxPurchaseConfirmDialog>();
    // Given back by hand after success. If the request fails, the end of the routine releases it
    // and the buttons work again.
    Guard locked = confirm.LockForPurchase();
    ServerDataManager& data = Data();
    Net::GoldPurchasePackPurchaseApi api;
    // UseGold is the price of the whole order: 3 packs at 300 make 900. A new random token goes
    // with each order.
    api.Param = {.GoldPurchasePackId = pack->Id,
                 .NowGold = data.GetUser()->Gold,
                 .UseGold = amount * pack->UseGold,
                 .Amount = amount,
                 .Token = Utility::GenerateRandomString()};
    const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
    // Nothing has been stored yet, and the confirmation stays open for another try.
    if (!answer) co_return;

    // The answer is stored before the labels are written and the lock is given back, as both steps
    // read the player's stored data.
    for (const Net::ResultRewardChara& reward : answer.value.ResultRewardCharas) data.UserChara.Save(reward.UserChara);
    if (answer.value.UserUpdateResource) answer.value.UserUpdateResource->Save();
    data.Badge->SetUserPresentCount(answer.value.UserPresentCount);
    if (answer.value.User) data.SetUserGold(answer.value.User->Gold);
    goldAmountText->text = Format("{0:#,0}", data.GetUser()->Gold);
    confirm.UpdateGoldText();
    locked.GiveBack();
    co_await TellOfPurchase(answer.value.DialogMessage);
    confirm.CloseSilently();
    // The list makes way for the gifts. Below, the routine waits until IsClosed holds before it
    // opens the list again.
    AvoidDialog();
    co_await ShowGifts(answer.value);

    // It comes back with what is left of each.
    Net::GoldPurchasePackListApi list;
    list.Param.NoDelay = true;
    const auto left = co_await WaitForApi(list, &Waiting::Shielded);
    while (!IsClosed()) co_await NextFrame();
    // New rows take the new limits, and all chosen numbers return to 1. Without an answer the old
    // rows stay, and the dialog is closed right after it opens.
    if (left) CreateGiftBoxes(left.value);
    Open();
    if (!left) CloseDialog();  // only an open one can be closed, and tells of it
}

// The answer is taken by value, so the routine has its own copy for as long as it waits. Without
// reward items it ends at once and no dialog appears.
Routine GiftBoxPurchaseDialog::ShowGifts(Net::GoldPurchasePackPurchaseResponse answer) {
    if (answer.RewardItems.empty()) co_return;
    const auto reward = UIEventItemGetDialog::RewardOf(answer.RewardItems, answer.ResultRewardCharas);
    co_await Ask<>([&](auto closed) { UIEventItemGetDialog::Create(OutGameUI::I()->Object()).Open(reward, closed); });
}

}
