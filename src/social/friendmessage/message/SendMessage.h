/*
 * Declares the form in which a message is composed and the dialog that confirms it. The form fills
 * itself from the server's templates, while the confirmation shows just what its Setup was given.
 * They are tied by one callback: the confirmation calls it after a successful order, and the form
 * then closes as well.
 */
#pragma once
#include "model/friendmessage/FriendMessage.h"
#include "social/friendmessage/FriendMessageDialog.h"
#include "social/friendmessage/OrderToFriend.h"

namespace Engine {
class Label;
class Texture;
}

namespace Orbwell {

class MessagePicture;
class SnapScrollView;
class WindowTab;

// Shows the message once more before it goes.
class UIFriendMessageSendConfirmDialogView : public FriendMessageDialog {
public:
    // Goes before Load. The last argument is called once the order has succeeded, before the
    // dialog closes.
    void Setup(Shared<Texture> content, PommForFriend newSending, Shared<Net::UserFriendMessageSubmit> newSubmit,
               Action<> whenSent);
    // Setup has already filled the dialog, so no request is needed.
    Routine Load() override { return OpenNow(); }

    void OnClickSend();

private:
    Routine SendFriendMessage();

    Ref<MessagePicture> contentImage;
    Ref<Label> descriptionLabel;
    std::string descriptionFormat;  // takes the friend's name

    PommForFriend sending;
    Shared<Net::UserFriendMessageSubmit> submit;
    Action<> onSent;

    REFLECT(UIFriendMessageSendConfirmDialogView, FriendMessageDialog, contentImage, descriptionLabel,
            descriptionFormat)
    METHODS(OnClickSend)
};

// Where the player chooses what his pomm takes to a friend: a background and, for a best friend, a phrase.
class UIFriendMessageFormView : public FriendMessageDialog {
public:
    // Goes before Load, which asks for templates by this campaign and this receiver.
    void Setup(int newFriendMessageId, PommForFriend newSending);
    Routine Load() override;

    void OnClickSend();
    void OnClickSendWithoutMessage();
    void OnClickLayouts() { ChooseTab(false); }
    void OnClickPhrases() { ChooseTab(true); }

protected:
    void OnInit() override;

private:
    void ShowTemplates(const Net::FriendMessageTemplatesResponse& response);
    void ChooseTab(bool isPhrases);
    void ShowTab(bool isPhrases);
    // The parameter is there to fit the lists' event; the default lets the form call it without an
    // index.
    void ShowPreview(int = 0);
    Shared<Net::UserFriendMessageSubmit> Submit() const;
    Routine SendWithMessage();
    Routine SendWithoutMessage();

    Ref<MessagePicture> previewImage;
    Ref<SnapScrollView> layoutAssetScrollView, phraseAssetScrollView;
    Ref<WindowTab> bgTab, phraseTab;
    // At most one of these is active at a time, as ShowTab decides.
    Ref<GameObject> bgTabView, phraseTabView, phraseTabTipsView;
    Ref<Label> descriptionLabel;
    std::string descriptionFormat;  // takes the friend's name

    int friendMessageId = 0;
    // The player's own character, read once in Setup and used for both the preview and the order.
    int printingCharaId = 0;
    PommForFriend sending;
    // Comes with the templates; until then the phrase tab would show the tips.
    bool isBestFriend = false;
    // Set by the confirmation's callback. Sending without a message closes the form directly and
    // leaves this alone.
    bool hasSent = false;
    // In the same order as the items of the two scroll views, which are looked up by index.
    Net::List<Net::FriendMessageLayout> layouts;
    Net::List<Net::FriendMessagePhrase> phrases;

    REFLECT(UIFriendMessageFormView, FriendMessageDialog, previewImage, layoutAssetScrollView, phraseAssetScrollView,
            bgTab, phraseTab, bgTabView, phraseTabView, phraseTabTipsView, descriptionLabel, descriptionFormat)
    METHODS(OnClickSend, OnClickSendWithoutMessage, OnClickLayouts, OnClickPhrases)
};

}
