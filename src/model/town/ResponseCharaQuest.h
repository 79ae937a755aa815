#pragma once
#include "model/player/UserChara.h"
#include "net/Api.h"

namespace Orbwell::Net {

struct Friend;
struct UserFriendMessage;

ENUM(UserResponseCharaQuestStatus, int, Responsed = 0, Complete = 1)

// A friend's pomm that has come to the player's street to shop.
struct ResponseCharaQuest : Model<ResponseCharaQuest> {
    static constexpr int EARLY_SEC = 30;  // it leaves before the server forgets it

    int CharaId = 0;
    Net::CharaCrown CharaCrown{};
    int QuestId = 0;
    UserResponseCharaQuestStatus Status{};
    int ExpireSec = 0;
    int QuestParam1 = 0;
    int QuestParam2 = 0;
    int QuestParam3 = 0;
    int AddExp = 0;
    std::string Name;
    std::string Desc;
    int FriendUserId = 0;

    std::int64_t ExpireStartTime = 0;  // by our clock, from when the seconds count

    int GetKey() const { return FriendUserId; }
    int GetRemainTime() const;  // may be negative
};

// What a pomm of the player's own asks for.
struct UserCharaQuest : Model<UserCharaQuest> {
    int Id = 0;
    int CharaId = 0;
    int QuestParam1 = 0;
    int QuestParam2 = 0;
    int QuestParam3 = 0;
    int AddExp = 0;
    std::string Name;
    std::string Desc;

    int GetKey() const { return CharaId; }
};

// Which of the lessons about pomms on their way to friends the player has had.
struct TutorialCharaQuest : Model<TutorialCharaQuest> {
    bool IsTutorialOrderToFriend = false;
    bool IsTutorialFinishOrderedToFriend = false;
    bool IsTutorialFinishOrderedToFriendSuccess = false;
    bool IsTutorialFinishOrderedToFriendFailed = false;
    bool IsTutorialFriendOrder = false;
};

struct StreetFriendCharaQuestRequest : Model<StreetFriendCharaQuestRequest> {};

struct StreetFriendCharaQuestResponse : Model<StreetFriendCharaQuestResponse> {
    List<ResponseCharaQuest> ResponseCharaQuests;  // all that are here now
    List<Friend> OrderedFriends;                   // whose they are
    List<UserFriendMessage> AcceptableUserFriendMessages;
};

ENDPOINT(StreetFriendCharaQuestApi, StreetFriendCharaQuestRequest, StreetFriendCharaQuestResponse, Post,
         "/api/street/friend-chara-quest", authorize)

}
