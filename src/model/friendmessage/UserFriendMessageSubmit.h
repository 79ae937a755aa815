/*
 * Holds a friend message from both ends: as it is sent to ToUserId, and as it comes from
 * FromUserId. Both carry ids for layout and phrase, but only the received one also has asset
 * names.
 */
#pragma once
#include "model/friendmessage/UserFriendCard.h"

namespace Orbwell::Net {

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
