/*
 * Describes a friend message from both sides: the one to submit names its receiver, the one that
 * came names its sender. Both choose the message, its layout and its phrase by separate ids.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

ENUM(UserFriendCardStatus, int, None = 0, NotPossessed = 1, NotReleased = 2, Possessed = 3)

struct UserFriendMessageSubmit : Model<UserFriendMessageSubmit> {
    int CharaId = 0;
    int ToUserId = 0;
    int FriendMessageId = 0;
    int FriendMessageLayoutId = 0;
    int FriendMessagePhraseId = 0;
    UserFriendCardStatus Status{};
};

struct UserFriendMessage : Model<UserFriendMessage> {
    int Id = 0;
    int FriendMessageId = 0;
    int FriendMessageLayoutId = 0;
    int FriendMessagePhraseId = 0;
    bool IsNewItem = false;
    int FromUserId = 0;
    int CharaId = 0;
    std::string BackgroundAssetName;
    std::string MessageAsset;
};

}
