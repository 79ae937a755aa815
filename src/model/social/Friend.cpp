/*
 * Serializes the record of another player and picks how he is classed, named and introduced on
 * screens, partly by whether this player is linked to Kolo.
 */
#include "model/social/Friend.h"
#include "core/text/MessageManager.h"
#include "platform/kolo/KoloManager.h"

namespace Orbwell::Net {

// KoloName is not listed, as a screen fills it in.
SERIALIZER(Friend, UserId, KoloId, IsAllowKoloNotification, Name, ClearStarCount, HasBuildingAmount, CharaId,
           CharaLevel, CharaCrown, IsBestFriend, FriendPoint, CurrentStageId, Introduction, AcceptedAt, LastLoginAt,
           ReceivedTicketRequest, AcceptedTicketRequests, ScoreAttackTitle, CanSendFriendMessageIds, FriendMessageId,
           FriendMessageStatus)

Friend::FriendType Friend::GetFriendType() const {
    // Comes first, so a linked Kolo friend with IsBestFriend false is KoloOnlyFriend even if
    // AcceptedAt is set. Without the link the same record falls through to NormalFriend.
    if (IsKoloFriend() && KoloManager::IsLinked())
        return IsBestFriend ? FriendType::KoloBestFriend : FriendType::KoloOnlyFriend;
    // The flag alone decides here; AcceptedAt is not looked at.
    if (IsBestFriend) return FriendType::BestFriend;
    return IsFriend() ? FriendType::NormalFriend : FriendType::NotFriend;
}

const std::string& Friend::DisplayName() const {
    // Both branches are members, so the reference lasts only as long as this Friend and its names
    // stay unchanged.
    return KoloManager::IsLinked() && !KoloName.empty() ? KoloName : Name;
}

std::string Friend::GetIntroductionOrDefault() const {
    return Introduction.empty() ? TextOf(Message::PROFILE_DEFAULT_INTRODUCTION) : Introduction;
}

}
