/*
 * Lets the player pick a card for a friend and sends it off with a pomm. Load fetches the cards,
 * ShowCards keeps them, ShowTab filters them by status and fills the selector, and SelectCard
 * follows the selector's place. A press on send opens the confirmation, which places the order and
 * reports back through a callback before it closes. The form reads that report once the visit is
 * over, and then closes too.
 */
#include "social/friendmessage/card/SendCard.h"
#include "assets/sprite/LoadPicture.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/friendmessage/FriendMessage.h"
#include "model/friendmessage/UserFriendMessageSubmit.h"
#include "model/player/UserChara.h"
#include "model/social/Friend.h"
#include "social/friendmessage/card/CardIllustLoader.h"
#include "ui/paging/SnapScrollView.h"
#include "ui/select/WindowTab.h"

namespace Orbwell {

// ---- The form

void VistaFriendCardForm::OnInit() { selector->OnIndexChanged.Add(this, &VistaFriendCardForm::SelectCard); }

void VistaFriendCardForm::Setup(int newFriendMessageId, PommForFriend newSending) {
    friendMessageId = newFriendMessageId;
    sending = std::move(newSending);
}

// Setup must have run, since the receiver is dereferenced here. The request names both the
// campaign and the friend.
Routine VistaFriendCardForm::Load() {
    Net::FriendMessageTemplatesApi api;
    api.Param.FriendMessageId = friendMessageId;
    api.Param.ToUserId = sending.receiver->UserId;
    return OpenWith(api, {this, &VistaFriendCardForm::ShowCards}, &Waiting::Shaded);
}

void VistaFriendCardForm::ShowCards(const Net::FriendMessageTemplatesResponse& response) {
    if (!response.UserFriendCards) throw std::runtime_error("The server offers no cards to send");
    all = response.UserFriendCards;
    // The label's text is its own pattern. After this the placeholder is gone, so a second run
    // would no longer put in a name.
    descriptionLabel->text = Format(descriptionLabel->text, sending.receiver->Name);
    ShowTab(false);
}

void VistaFriendCardForm::ChooseTab(bool isPossessed) {
    if (TakeTap()) ShowTab(isPossessed);
}

// shown and the selector's items are filled in the same loop, so a place in the one is the same
// place in the other. With the statuses NotPossessed, Possessed, NotPossessed, the tab of missing
// cards gets the first and third, and place 1 means all[2]. A card of a further status, such as
// NotReleased, is in neither tab.
void VistaFriendCardForm::ShowTab(bool isPossessed) {
    using enum Net::UserFriendCardStatus;
    possessTab->Select(isPossessed);
    notPossessTab->Select(!isPossessed);
    shown = {};
    std::vector<Ref<GameObject>> items;
    for (std::size_t i = 0; i < all.size(); ++i) {
        if (all[i].Status != (isPossessed ? Possessed : NotPossessed)) continue;
        shown.Add(all.Share(i));
        VistaCardSelectorItemView& item = selectorItem.Instantiate(selector->Object());
        item.StartRoutine(item.Load(all[i].AssetName));
        items.push_back(&item.Object());
    }
    selector->Replace(std::move(items));
    SelectCard(0);  // before the selector says so: its place is still that in the other tab
}

void VistaFriendCardForm::SelectCard(int index) {
    // A negative index turns into a huge number by the cast and so selects nothing, as does place
    // 0 of an empty tab.
    selected = std::size_t(index) < shown.size() ? shown.Share(std::size_t(index)) : nullptr;
    // The former card's picture must not stand there while the new one loads.
    selectedImage->SetEnabled(false);
    if (selected) LoadPicture(*selectedImage, selected->AssetName);
    confirmSendButton->isInteractable = bool(selected);
    caseOfEmptyRoot->SetActive(!selected);
    caseOfFillRoot->SetActive(bool(selected));
}

// The selector takes the item with the next frame. Until then it isn't in its place.
Routine VistaCardSelectorItemView::Load(std::string abName) {
    image->SetEnabled(false);
    co_await NextFrame();
    const auto draw = [this](Ref<Sprite> picture) { Utility::DrawSprite(*image, picture, true, false); };
    co_await CardIllustLoader::LoadThumbnail(std::move(abName), {this, draw});
}

// ---- Sending. The form closes also after an order that was refused

void VistaFriendCardForm::OnClickSend() {
    // selected is tested first, so that a press without a card doesn't use up the tap.
    if (selected && TakeTap()) StartRoutine(ConfirmSend());
}

void VistaFriendCardForm::OnClickSendWithoutCard() {
    if (TakeTap()) StartRoutine(SendWithoutCard());
}

Routine VistaFriendCardForm::ConfirmSend() {
    const Guard lock = Lock();
    VistaFriendCardSendConfirmPresenter& confirm = confirmDialog.Instantiate(*Object().Parent());
    confirm.Setup(selected, friendMessageId, sending, {this, [this] { hasSent = true; }});
    // Leaving the confirmation without sending keeps hasSent false, and the form stays open for
    // another choice.
    co_await confirm.Visit();
    if (hasSent) CloseDialog();
}

Routine VistaFriendCardForm::SendWithoutCard() {
    const Guard lock = Lock();
    if (!co_await OrderToFriend(sending, {}, &Waiting::Shaded)) LogError("sending has failed");
    CloseDialog();
}

// ---- The confirmation

void VistaFriendCardSendConfirmPresenter::Setup(Shared<Net::UserFriendCard> newCard, int friendMessageId,
                                                PommForFriend newSending, Action<> whenSent) {
    // The parameters are empty after these moves, so what follows reads the members. The card must
    // not be null.
    card = std::move(newCard);
    sending = std::move(newSending);
    onSent = std::move(whenSent);
    submit = std::make_shared<Net::UserFriendMessageSubmit>();
    submit->CharaId = sending.pomm->CharaId;
    submit->ToUserId = sending.receiver->UserId;
    submit->FriendMessageId = friendMessageId;
    submit->FriendMessageLayoutId = card->FriendMessageLayoutId;
    submit->Status = card->Status;
    description->text = Format(description->text, sending.receiver->Name);
}

Routine VistaFriendCardSendConfirmPresenter::Load() {
    const auto picture = co_await AssetBundleLoader::I()->LoadSync<Sprite>(card->AssetName);
    Utility::DrawSprite(*image, picture.value, bool(picture.value), false);
    co_await OpenNow();
}

void VistaFriendCardSendConfirmPresenter::OnClickSend() {
    if (TakeTap()) StartRoutine(Send());
}

Routine VistaFriendCardSendConfirmPresenter::Send() {
    const Guard lock = Lock();
    co_await OrderToFriend(sending, submit, &Waiting::Shaded);
    // Before closing: the form waits for the end of this visit and then looks at what the callback
    // has set.
    onSent();
    CloseDialog();
}

}
