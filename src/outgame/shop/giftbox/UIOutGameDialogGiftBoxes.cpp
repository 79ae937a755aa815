/*
 * Brings the gift box dialog, asks the server for the packs and opens the one with the other.
 * Guards hold the hidden view and the caller's two actions, so a failed load or request still
 * releases them. The routine outlives the first closing, because a purchase closes the dialog for
 * a while and opens it again.
 */
#include "model/player/Item.h"
#include "model/shop/GoldPurchasePack.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/shop/giftbox/GiftBoxPurchaseDialog.h"
#include "ui/loading/Waiting.h"

// How the hub opens the gift boxes.
namespace Orbwell {

void UIOutGameDialog::OpenGiftBoxPurchaseDialog(Action<> onComplete, Action<> onClose) {
    // The handle runs until the dialog is closed for good, so a call before then opens nothing.
    if (!giftBoxes.IsRunning()) giftBoxes = StartRoutine(ShowGiftBoxes(std::move(onComplete), std::move(onClose)));
}

void UIOutGameDialog::CloseGiftBoxPurchaseDialog() {
    if (const auto dialog = Find<GiftBoxPurchaseDialog>()) dialog->CloseSilently();
}

// Whoever has opened it goes on also where there is nothing to show.
Routine UIOutGameDialog::ShowGiftBoxes(Action<> onComplete, Action<> onClose) {
    Guard completion(onComplete), closing(onClose);
    Guard view = OutGameView{.mapButtons = true}.Hide();
    const auto dialog = co_await Brought<GiftBoxPurchaseDialog>("giftbox");
    if (!dialog) co_return;
    Net::GoldPurchasePackListApi api;
    const auto list = co_await WaitForApi(api, &Waiting::Shielded);
    if (!list) co_return;
    // Waits for the dialog to begin closing, then gives back the view, onClose and onComplete in
    // that order.
    co_await Ask<>([&](auto closes) {
        dialog.value->SetStartCloseAction(closes);
        dialog.value->OpenGiftBoxDialog(list.value);
    });
    view.GiveBack();
    closing.GiveBack();
    completion.GiveBack();
    while (!dialog.value->IsClosed()) co_await NextFrame();  // and can open again
}

}
