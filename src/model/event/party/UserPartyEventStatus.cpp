/*
 * Serializes party users, their points and rewards, and tells how a user stands to the player. The
 * player is recognized by the id in GlobalDataManager, so that must be loaded before IsSelf is
 * asked.
 */
#include "model/event/party/UserPartyEventStatus.h"
#include "data/GlobalDataManager.h"
#include "model/player/User.h"
#include "platform/kolo/DisplayName.h"
#include "platform/kolo/KoloManager.h"

namespace Orbwell::Net {

SERIALIZER(UserPartyEventStatus, Point)
SERIALIZER(PartyEventReward, Point, Items)
SERIALIZER(PartyEventUser, UserId, KoloId, Name, CharaId, IsOwner, IsFriend, IsBestFriend)

bool PartyEventUser::IsSelf() const { return UserId == GlobalDataManager::I()->User().Id; }

Friend::FriendType PartyEventUser::GetFriendType() const {
    using enum Friend::FriendType;
    // The messaging service comes first: while it is linked, a user with a KoloId is a Kolo friend
    // even if IsFriend is false.
    if (!KoloId.empty() && KoloManager::IsLinked()) return IsBestFriend ? KoloBestFriend : KoloOnlyFriend;
    return IsBestFriend ? BestFriend : IsFriend ? NormalFriend : NotFriend;
}

Engine::Routine FetchDisplayName(Shared<PartyEventUser> user) { return FetchNameOf(user); }

}
