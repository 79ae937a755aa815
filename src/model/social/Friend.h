#pragma once
#include "model/player/UserChara.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct ScoreAttackTitle;
struct TicketRequest;

ENUM(FriendMessageStatus, int, None = 0, Wanted = 1, Satisfied = 2, Completed = 3)

// Another player as this one sees him: a friend, somebody who asks to be one, or who was met in a game.
struct Friend : Model<Friend> {
    MEMBER_ENUM(FriendType, int, NotFriend, NormalFriend, BestFriend, KoloOnlyFriend, KoloBestFriend)

    std::string KoloName;  // from the messaging service, where a screen has asked for it
    int UserId = 0;
    std::string KoloId;
    bool IsAllowKoloNotification = false;
    std::string Name;
    int ClearStarCount = 0;
    int HasBuildingAmount = 0;
    int CharaId = 0;
    int CharaLevel = 0;
    Net::CharaCrown CharaCrown{};
    bool IsBestFriend = false;
    int FriendPoint = 0;
    int CurrentStageId = 0;
    std::string Introduction;
    DateTime AcceptedAt;
    DateTime LastLoginAt;
    Shared<TicketRequest> ReceivedTicketRequest;
    List<TicketRequest> AcceptedTicketRequests;
    Shared<Net::ScoreAttackTitle> ScoreAttackTitle;
    List<int> CanSendFriendMessageIds;
    int FriendMessageId = 0;
    Net::FriendMessageStatus FriendMessageStatus{};

    int GetKey() const { return UserId; }
    FriendType GetFriendType() const;
    bool IsKoloFriend() const { return !KoloId.empty(); }
    bool IsFriend() const { return AcceptedAt != DateTime(); }
    const std::string& DisplayName() const;
    std::string GetIntroductionOrDefault() const;  // what the game says for those who have written nothing

    // ---- Only other editions call these

    bool IsNormalFriend() const { return IsFriend() && !IsBestFriend; }
};

}
