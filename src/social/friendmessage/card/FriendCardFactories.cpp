/*
 * Makes the card dialogs of a campaign from their templates and hands them the ids they need.
 * Nothing is requested from the server here: the values are stored first, and the dialog's Load
 * reads them later, so they must be in place before it runs.
 */
#include "social/friendmessage/card/FriendCardFactories.h"
#include "social/friendmessage/card/SendCard.h"
#include "social/friendmessage/card/VistaFriendCardListPresenter.h"
#include "social/friendmessage/card/VistaFriendCardReadDialog.h"

namespace Orbwell {

FriendMessageDialog& SerializableFriendCardFormFactory::Create(GameObject& parent, int friendMessageId,
                                                               PommForFriend sending) const {
    VistaFriendCardForm& made = form.Instantiate(parent);
    // The form takes over the pomm and its receiver; the factory keeps nothing of them.
    made.Setup(friendMessageId, std::move(sending));
    return made;
}

FriendMessageDialog& SerializableFriendCardListFactory::Create(GameObject& parent, int friendMessageId) const {
    VistaFriendCardListPresenter& list = cardList.Instantiate(parent);
    list.FriendMessageId = friendMessageId;
    return list;
}

FriendMessageDialog& SerializableFriendCardReadDialogFactory::Create(GameObject& parent, int userFriendMessageId,
                                                                     bool isTutorial) const {
    VistaFriendCardReadDialog& made = dialog.Instantiate(parent);
    made.UserFriendMessageId = userFriendMessageId;
    made.IsTutorial = isTutorial;
    return made;
}

}
