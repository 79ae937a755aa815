#pragma once
#include "engine/flow/Routine.h"
#include "model/social/Friend.h"

namespace Orbwell::Net {

ENUM(JigsawEventAssistStatus, int, None = 0, Assisting = 1, Returned = 2, Waiting = 3)

// Somebody who helps the player, or whom the player helps.
struct JigsawEventUser : Model<JigsawEventUser> {
    std::string FetchedDisplayName;
    int UserId = 0;
    std::string KoloId;
    std::string Name;
    int CharaId = 0;
    int CharaLevel = 0;
    std::string Introduction;
    DateTime LastLoginAt;
    bool IsFriend = false;
    bool IsBestFriend = false;
    DateTime AcceptedAt;
    int ClearStageGroupCount = 0;
    int SendAssistCount = 0;
    int ReceiveAssistCount = 0;
    JigsawEventAssistStatus Status{};
    DateTime ReturnAt;
    DateTime IntervalAt;
    DateTime LastAssistUpdateAt;

    Friend::FriendType GetFriendType() const;
    Shared<Friend> ConvertFriend() const;  // for what shows friends
    std::string GetIntroductionOrDefault() const { return ConvertFriend()->GetIntroductionOrDefault(); }
};

// That of the messaging service, where he is known from there.
Engine::Routine FetchDisplayName(Shared<JigsawEventUser> user);

// Who have helped with the picture that has just been finished, and their pomms.
struct JigsawEventAssistedUserInfo : Model<JigsawEventAssistedUserInfo> {
    List<JigsawEventUser> AssistedUsers;
    List<int> CharaIds;
};

// To whom the player's help had gone that is back now, and the pomm that brings their presents.
struct JigsawEventReturnedAssistInfo : Model<JigsawEventReturnedAssistInfo> {
    List<JigsawEventUser> SentAssistUsers;
    int CharaId = 0;
};

}
