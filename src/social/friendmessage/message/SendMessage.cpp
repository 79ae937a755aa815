/*
 * Lets the player compose a message from a background and a phrase, look at it and send it along
 * with a pomm. The form asks the server for templates, fills two scroll lists with them and
 * redraws the preview whenever a list reports a new index. Sending with a message hands the
 * finished picture and the chosen ids to the confirmation, whose callback tells the form that it
 * may close. Both dialogs keep their own copy of the order, and Setup has to run before Load,
 * which reads the receiver.
 */
#include "social/friendmessage/message/SendMessage.h"
#include "assets/sprite/LoadingImage.h"
#include "data/GlobalDataManager.h"
#include "engine/base/Format.h"
#include "engine/template/Templates.h"
#include "engine/ui/Label.h"
#include "model/friendmessage/UserFriendMessageSubmit.h"
#include "model/player/User.h"
#include "model/social/Friend.h"
#include "social/friendmessage/message/MessagePicture.h"
#include "ui/paging/SnapScrollView.h"
#include "ui/select/WindowTab.h"

namespace Orbwell {

// ---- The form

void UIFriendMessageFormView::OnInit() {
    // Both lists lead to the same method, which reads the two choices together.
    for (const auto& list : {layoutAssetScrollView, phraseAssetScrollView})
        list->OnIndexChanged.Add(this, &UIFriendMessageFormView::ShowPreview);
}

// The message shows the player's partner, whichever pomm takes it.
void UIFriendMessageFormView::Setup(int newFriendMessageId, PommForFriend newSending) {
    friendMessageId = newFriendMessageId;
    printingCharaId = GlobalDataManager::I()->User().CharaId;
    sending = std::move(newSending);
}

// What is offered depends on the campaign and on the receiver, so Setup must have set both.
Routine UIFriendMessageFormView::Load() {
    Net::FriendMessageTemplatesApi api;
    api.Param.FriendMessageId = friendMessageId;
    api.Param.ToUserId = sending.receiver->UserId;
    return OpenWith(std::move(api), {this, &UIFriendMessageFormView::ShowTemplates});
}

static void AddChoice(SnapScrollView& list, const std::string& asset) {
    GameObject& choice = Instantiate("MessageChoice", list.Object());
    choice.GetComponent<LoadingImage>()->Load(asset);
    list.AddItem(choice);
}

// Choices are added in the order of the answer, so that an index in a scroll view is also the
// index in layouts or phrases. Chosen relies on this.
void UIFriendMessageFormView::ShowTemplates(const Net::FriendMessageTemplatesResponse& response) {
    layouts = response.FriendMessageLayouts;
    phrases = response.FriendMessagePhrases;
    isBestFriend = response.IsBestFreind;
    for (const auto& layout : layouts) AddChoice(*layoutAssetScrollView, layout.BackgroundAssetName);
    for (const auto& phrase : phrases) AddChoice(*phraseAssetScrollView, phrase.MessageAsset);
    descriptionLabel->text = Format(descriptionFormat, sending.receiver->Name);
    ShowTab(false);
    ShowPreview();
}

// A tap has to be taken first. ShowTemplates calls ShowTab directly, as no tap lies behind it.
void UIFriendMessageFormView::ChooseTab(bool isPhrases) {
    if (TakeTap()) ShowTab(isPhrases);
}

// Shows one of three views. On the phrase tab a best friend brings up the phrases, and another
// friend brings up the tips in their place.
void UIFriendMessageFormView::ShowTab(bool isPhrases) {
    bgTab->Select(!isPhrases);
    phraseTab->Select(isPhrases);
    bgTabView->SetActive(!isPhrases);
    phraseTabView->SetActive(isPhrases && isBestFriend);
    phraseTabTipsView->SetActive(isPhrases && !isBestFriend);
}

// ---- What is chosen

template<class T>
static T Chosen(const Net::List<T>& offered, const SnapScrollView& list) {
    // A negative index turns into a huge one here, so a single comparison covers both ends. With
    // three offers, 3 and -1 both give an empty T, as does any index while the list is empty.
    const std::size_t index = std::size_t(list.CurrentIndex());
    return index < offered.size() ? offered[index] : T();
}

// The index from the event goes unused, because the other list's choice is needed too.
void UIFriendMessageFormView::ShowPreview(int) {
    previewImage->Show({printingCharaId, friendMessageId, Chosen(layouts, *layoutAssetScrollView).BackgroundAssetName,
                        Chosen(phrases, *phraseAssetScrollView).MessageAsset});
}

// Reads the lists at the moment of the call and makes a new object, so scrolling later does not
// change an order already made.
Shared<Net::UserFriendMessageSubmit> UIFriendMessageFormView::Submit() const {
    const auto submit = std::make_shared<Net::UserFriendMessageSubmit>();
    submit->CharaId = printingCharaId;
    submit->ToUserId = sending.receiver->UserId;
    submit->FriendMessageId = friendMessageId;
    submit->FriendMessageLayoutId = Chosen(layouts, *layoutAssetScrollView).Id;
    submit->FriendMessagePhraseId = Chosen(phrases, *phraseAssetScrollView).Id;
    return submit;
}

// ---- Sending

void UIFriendMessageFormView::OnClickSend() {
    if (TakeTap()) StartRoutine(SendWithMessage());
}

void UIFriendMessageFormView::OnClickSendWithoutMessage() {
    if (TakeTap()) StartRoutine(SendWithoutMessage());
}

// The player confirms what he sees, so it must be the last choice.
Routine UIFriendMessageFormView::SendWithMessage() {
    // Held until the routine ends, so also while the confirmation is open.
    const Guard lock = Lock();
    while (previewImage->IsRendering()) co_await NextFrame();
    auto& confirm = Instantiate<UIFriendMessageSendConfirmDialogView>(*Object().Parent());
    // The picture and the ids are taken with no wait between them, so they belong to the same
    // choice.
    confirm.Setup(previewImage->Picture(), sending, Submit(), {this, [this] { hasSent = true; }});
    co_await confirm.Visit();
    // If the confirmation closes without sending, the form stays open with its choices.
    if (hasSent) CloseDialog();
}

Routine UIFriendMessageFormView::SendWithoutMessage() {
    const Guard lock = Lock();
    // No submit goes along here. When the order fails, the form stays open.
    if (co_await OrderToFriend(sending)) CloseDialog();
}

// ---- The confirmation

void UIFriendMessageSendConfirmDialogView::Setup(Shared<Texture> content, PommForFriend newSending,
                                                 Shared<Net::UserFriendMessageSubmit> newSubmit, Action<> whenSent) {
    // The argument is empty after the move, so the text below takes the name from the member.
    sending = std::move(newSending);
    submit = std::move(newSubmit);
    onSent = std::move(whenSent);
    contentImage->Show(std::move(content));
    descriptionLabel->text = Format(descriptionFormat, sending.receiver->Name);
}

void UIFriendMessageSendConfirmDialogView::OnClickSend() {
    if (TakeTap()) StartRoutine(SendFriendMessage());
}

Routine UIFriendMessageSendConfirmDialogView::SendFriendMessage() {
    const Guard lock = Lock();
    // A failed order leaves the dialog open and gives the lock back, so the player can tap again.
    if (!co_await OrderToFriend(sending, submit)) co_return;
    // Comes before closing, because the form looks at hasSent as soon as the visit is over.
    onSent();
    CloseDialog();
}

}
