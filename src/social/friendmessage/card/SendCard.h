/*
 * Declares the two steps of sending a card: a form to choose it in and a confirmation that places
 * the order. Both get their data through Setup, which has to come before Load, as Load already
 * reads it. The form hands the confirmation its chosen card and a copy of the sending, and learns
 * through a callback that the order has been tried.
 */
#pragma once
#include "engine/template/Templates.h"
#include "model/friendmessage/UserFriendCard.h"
#include "social/friendmessage/FriendMessageDialog.h"
#include "social/friendmessage/OrderToFriend.h"

namespace Engine {
class Button;
class Image;
class Label;
}

namespace Orbwell {

namespace Net {
struct FriendMessageTemplatesResponse;
}

class SnapScrollView;
class WindowTab;

// A card to choose from.
class VistaCardSelectorItemView : public Behaviour {
public:
    Routine Load(std::string abName);

private:
    Ref<Image> image;

    REFLECT(VistaCardSelectorItemView, Behaviour, Own(image))
};

// Shows the card once more before it goes.
class VistaFriendCardSendConfirmPresenter : public FriendMessageDialog {
public:
    // newCard must not be null, as its layout and status are copied into the order at once.
    // whenSent is called after the order, also when that was refused.
    void Setup(Shared<Net::UserFriendCard> newCard, int friendMessageId, PommForFriend newSending, Action<> whenSent);
    Routine Load() override;  // with the card's picture

    void OnClickSend();

private:
    Routine Send();

    Ref<Image> image;
    Ref<Label> description;  // takes the friend's name

    Shared<Net::UserFriendCard> card;
    PommForFriend sending;
    Shared<Net::UserFriendMessageSubmit> submit;
    Action<> onSent;

    REFLECT(VistaFriendCardSendConfirmPresenter, FriendMessageDialog, image, description)
    METHODS(OnClickSend)
};

// Where the player chooses the card that his pomm takes to a friend: one that the friend lacks, or one that he has.
class VistaFriendCardForm : public FriendMessageDialog {
public:
    void Setup(int newFriendMessageId, PommForFriend newSending);
    Routine Load() override;

    void OnClickSend();
    void OnClickSendWithoutCard();
    void OnClickPossessed() { ChooseTab(true); }
    void OnClickNotPossessed() { ChooseTab(false); }

protected:
    void OnInit() override;

private:
    void ShowCards(const Net::FriendMessageTemplatesResponse& response);
    void ChooseTab(bool isPossessed);
    void ShowTab(bool isPossessed);
    void SelectCard(int index);
    Routine ConfirmSend();
    Routine SendWithoutCard();

    Ref<Label> descriptionLabel;  // takes the friend's name
    Ref<Image> selectedImage;
    Ref<Button> confirmSendButton;
    Ref<WindowTab> possessTab, notPossessTab;
    Ref<GameObject> caseOfEmptyRoot, caseOfFillRoot;
    Ref<SnapScrollView> selector;
    Template<VistaCardSelectorItemView> selectorItem;
    Template<VistaFriendCardSendConfirmPresenter> confirmDialog;

    int friendMessageId = 0;
    PommForFriend sending;
    // all is the server's answer; shown holds the cards of the open tab in the selector's order,
    // which is what turns an index into a card.
    Net::List<Net::UserFriendCard> all, shown;
    // Null while the open tab is empty; sending with a card is barred then.
    Shared<Net::UserFriendCard> selected;
    // Set by the confirmation's callback and read when its visit has ended.
    bool hasSent = false;

    REFLECT(VistaFriendCardForm, FriendMessageDialog, descriptionLabel, selectedImage, confirmSendButton, possessTab,
            notPossessTab, caseOfEmptyRoot, caseOfFillRoot, selector, selectorItem, confirmDialog)
    METHODS(OnClickSend, OnClickSendWithoutCard, OnClickPossessed, OnClickNotPossessed)
};

}
