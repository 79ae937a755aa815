#pragma once
#include "engine/content/Assets.h"
#include "social/friendmessage/OrderToFriend.h"

namespace Orbwell {

namespace Net {
struct FriendMessage;
}

class FriendMessageDialog;

// While a campaign runs, pomms that visit friends carry messages, or cards to collect. Only its content knows which:
// the bundles that it names have these makers of its dialogs. None of them shows anything yet.

class IFriendMessageFormFactory : public Asset {
public:
    virtual FriendMessageDialog& Create(GameObject& parent, int friendMessageId, PommForFriend sending) const = 0;
    REFLECT(IFriendMessageFormFactory, Asset)
};

class IFriendMessageListFactory : public Asset {
public:
    virtual FriendMessageDialog& Create(GameObject& parent, int friendMessageId) const = 0;
    REFLECT(IFriendMessageListFactory, Asset)
};

class IFriendMessageReadDialogFactory : public Asset {
public:
    virtual FriendMessageDialog& Create(GameObject& parent, int userFriendMessageId, bool isTutorial) const = 0;
    REFLECT(IFriendMessageReadDialogFactory, Asset)
};

// ---- For the street. Each ends when the player has left the dialog, or at once where there is none to show.

// The form with which the pomm is sent.
Routine OpenFriendMessageForm(Shared<Net::FriendMessage> campaign, PommForFriend sending);

// All that friends have sent.
Routine OpenFriendMessageList(Shared<Net::FriendMessage> campaign);

// What a pomm has brought.
Routine ShowFriendMessage(Shared<Net::FriendMessage> campaign, int userFriendMessageId, bool isTutorial = false);

// In the middle of a lesson there is no time for it: it only counts as read.
void ReadFriendMessageInLesson(int userFriendMessageId);

}
