/*
 * Names the serialized fields of jigsaw users and assists, and turns such a user into a Friend, so
 * that code made for friends can judge his friend type.
 */
#include "model/event/jigsaw/JigsawEventUser.h"
#include "platform/kolo/DisplayName.h"

namespace Orbwell::Net {

SERIALIZER(JigsawEventUser, UserId, KoloId, Name, CharaId, CharaLevel, Introduction, LastLoginAt, IsFriend,
           IsBestFriend, AcceptedAt, ClearStageGroupCount, SendAssistCount, ReceiveAssistCount, Status, ReturnAt,
           IntervalAt, LastAssistUpdateAt)
SERIALIZER(JigsawEventAssistedUserInfo, AssistedUsers, CharaIds)
SERIALIZER(JigsawEventReturnedAssistInfo, SentAssistUsers, CharaId)

// Whether he is a friend is told apart from when he became one.
Friend::FriendType JigsawEventUser::GetFriendType() const {
    const Friend::FriendType type = ConvertFriend()->GetFriendType();
    // Depends on the order of FriendType: what ranks above NormalFriend stands, and for the rest
    // IsFriend decides.
    if (type > Friend::FriendType::NormalFriend) return type;
    return IsFriend ? Friend::FriendType::NormalFriend : Friend::FriendType::NotFriend;
}

// Makes a new Friend on each call with nine fields. IsFriend isn't among them, which is why
// GetFriendType adds it; the assist counts, status and times stay behind too.
Shared<Friend> JigsawEventUser::ConvertFriend() const {
    const auto user = std::make_shared<Friend>();
    user->UserId = UserId;
    user->Name = Name;
    user->KoloId = KoloId;
    user->CharaId = CharaId;
    user->CharaLevel = CharaLevel;
    user->Introduction = Introduction;
    user->IsBestFriend = IsBestFriend;
    user->LastLoginAt = LastLoginAt;
    user->AcceptedAt = AcceptedAt;
    return user;
}

Engine::Routine FetchDisplayName(Shared<JigsawEventUser> user) { return FetchNameOf(user); }

}
