/*
 * Stands between a campaign and its card dialogs: each factory holds one template and, when asked,
 * makes a dialog of it under the given parent. The caller gets a plain FriendMessageDialog and so
 * needs no knowledge of the card classes.
 */
#pragma once
#include "engine/template/Templates.h"
#include "social/friendmessage/FriendMessageCampaign.h"

namespace Orbwell {

// Declared by name alone, so that whoever includes this doesn't pull in the dialogs; Create, which
// needs them whole, is defined in the .cpp.
class VistaFriendCardForm;
class VistaFriendCardListPresenter;
class VistaFriendCardReadDialog;

// What the bundles of a campaign with cards are named after.

class SerializableFriendCardFormFactory : public IFriendMessageFormFactory {
public:
    FriendMessageDialog& Create(GameObject& parent, int friendMessageId, PommForFriend sending) const override;

private:
    Template<VistaFriendCardForm> form;

    REFLECT(SerializableFriendCardFormFactory, IFriendMessageFormFactory, form)
};

class SerializableFriendCardListFactory : public IFriendMessageListFactory {
public:
    FriendMessageDialog& Create(GameObject& parent, int friendMessageId) const override;

private:
    Template<VistaFriendCardListPresenter> cardList;

    REFLECT(SerializableFriendCardListFactory, IFriendMessageListFactory, cardList)
};

class SerializableFriendCardReadDialogFactory : public IFriendMessageReadDialogFactory {
public:
    FriendMessageDialog& Create(GameObject& parent, int userFriendMessageId, bool isTutorial) const override;

private:
    Template<VistaFriendCardReadDialog> dialog;

    REFLECT(SerializableFriendCardReadDialogFactory, IFriendMessageReadDialogFactory, dialog)
};

}
