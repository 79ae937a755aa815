/*
 * Makes the dialogs of a campaign of messages: each factory holds one template, makes a dialog of
 * it under the parent, passes the ids to its Setup and returns it as the common
 * FriendMessageDialog. Create is private in these classes, so it is called through the interface.
 */
#pragma once
#include "engine/template/Templates.h"
#include "social/friendmessage/FriendMessageCampaign.h"
#include "social/friendmessage/message/ReceivedMessages.h"
#include "social/friendmessage/message/SendMessage.h"

// What a campaign of messages is made of.
namespace Orbwell {

class SerializableFriendMessageFormFactory : public IFriendMessageFormFactory {
    FriendMessageDialog& Create(GameObject& parent, int friendMessageId, PommForFriend sending) const override {
        auto& dialog = form.Instantiate(parent);
        // sending came by value, so it can be moved into the dialog without touching the caller's.
        dialog.Setup(friendMessageId, std::move(sending));
        return dialog;
    }

    Template<UIFriendMessageFormView> form;

    REFLECT(SerializableFriendMessageFormFactory, IFriendMessageFormFactory, form)
};

class SerializableFriendMessageListFactory : public IFriendMessageListFactory {
    FriendMessageDialog& Create(GameObject& parent, int friendMessageId) const override {
        auto& dialog = list.Instantiate(parent);
        dialog.Setup(friendMessageId);
        return dialog;
    }

    Template<UIFriendMessageListDialogView> list;

    REFLECT(SerializableFriendMessageListFactory, IFriendMessageListFactory, list)
};

// Not for messages opened from the list: the list's item makes its detail dialog itself.
class SerializableFriendMessageReceiveDialogFactory : public IFriendMessageReadDialogFactory {
    FriendMessageDialog& Create(GameObject& parent, int userFriendMessageId, bool isTutorial) const override {
        auto& dialog = receiveDialog.Instantiate(parent);
        dialog.Setup(userFriendMessageId, isTutorial);
        return dialog;
    }

    Template<UIFriendMessageReceiveDialogView> receiveDialog;

    REFLECT(SerializableFriendMessageReceiveDialogFactory, IFriendMessageReadDialogFactory, receiveDialog)
};

}
