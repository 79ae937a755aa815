/*
 * Holds what a bingo event reports after play: the missions and requests as they now stand, what
 * was achieved, and what was received for it. BingoEventResult is the root, and the other records
 * hang below it in lists or shared pointers. The missions are described by one record type, which
 * requests and achieved missions wrap with a friend and a request type. A shared pointer starts
 * null, so a part that wasn't filled in has to be checked before use.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

// Declared ahead because the records below name them before their definition. Friend, Item and the
// others that aren't defined here need their own headers wherever their members are read.
struct BingoEventAchievedMission;
struct BingoEventAchievedResult;
struct BingoEventLine;
struct BingoEventMission;
struct BingoEventReceivedReward;
struct BingoEventRequestMission;
struct BingoEventReward;
struct Friend;
struct Item;
struct KoloTimeLine;
struct ResultRewardChara;
struct UserUpdateResource;

ENUM(ProgressType, int, InProgress = 0, Success = 1, AlreadySuccess = 2, Failed = 3)

ENUM(BingoEventMissionStatus, int, NotAchieved = 0, Achieved = 1, Requested = 2, Accepted = 3)

ENUM(BingoEventMissionRequestType, int, None = 0, Assigned = 1, Shared = 2)

// Request: a friend did it for the player, FriendRequest: the player did it for a friend, who then does a random one.
ENUM(BingoEventMissionAchievedType, int, Normal = 1, Request = 2, FriendRequest = 3, RandomAchieved = 4,
     RequestExpired = 5)

ENUM(BingoEventLineType, int, Vertical = 0, Horizontal = 1, Diagonal = 2)

ENUM(BingoEventLineAchievedType, int, None = 0, Complete = 1, BeforeComplete = 2)

ENUM(BingoEventRewardType, int, LineCount = 1, CompleteCount = 2)

struct BingoEventResult : Model<BingoEventResult> {
    List<BingoEventMission> Missions;
    List<BingoEventRequestMission> RequestMissions;
    List<BingoEventRequestMission> ReceivedMissions;
    Shared<BingoEventRequestMission> ChallengingMission;
    // Test this for null before asking IsBingo or IsReach through it.
    Shared<BingoEventAchievedResult> AchievedResult;
    Shared<BingoEventReceivedReward> ReceivedReward;
    Shared<KoloTimeLine> BingoRowKoloTimeline;
    Shared<KoloTimeLine> CompleteSheetKoloTimeline;
};

struct BingoEventMission : Model<BingoEventMission> {
    // This and ProgressType aren't in the serializer's list, so they keep false and InProgress
    // until code sets them.
    bool IsChallengingMission = false;
    Net::ProgressType ProgressType{};
    int Id = 0;
    std::string Name;
    std::string Description;
    int CurrentCount = 0;
    int MissionBonusCount = 0;
    int RequiredCount = 0;
    int ActionId = 0;
    std::string ActionCondition;
    int CountType = 0;
    BingoEventMissionStatus MissionStatus{};
    int ViewNumber = 0;
    bool IsEnableAchieved = false;
    std::string TutorialAsset;
};

struct BingoEventRequestMission : Model<BingoEventRequestMission> {
    Shared<BingoEventMission> Mission;
    BingoEventMissionRequestType RequestType{};
    Shared<Net::Friend> Friend;
    DateTime ExpireAt;
};

struct BingoEventAchievedResult : Model<BingoEventAchievedResult> {
    List<BingoEventAchievedMission> AchievedMissions;
    bool IsComplete = false;
    List<BingoEventLine> AchievedLines;

    bool IsBingo() const;  // a line is complete
    bool IsReach() const;  // one lacks a single square
};

struct BingoEventReceivedReward : Model<BingoEventReceivedReward> {
    List<BingoEventReward> BingoRewards;
    List<BingoEventReward> CompleteRewards;
    Shared<Net::UserUpdateResource> UserUpdateResource;
};

struct BingoEventAchievedMission : Model<BingoEventAchievedMission> {
    Shared<BingoEventMission> Mission;
    BingoEventMissionRequestType RequestType{};
    // The named values start at 1, so an unset one is 0 and equals none of them.
    BingoEventMissionAchievedType MissionAchievedType{};
    Shared<Net::Friend> Friend;
};

struct BingoEventLine : Model<BingoEventLine> {
    List<int> MissionIds;
    BingoEventLineType LineType{};
    int LineId = 0;
    // Unset means None, which counts neither as bingo nor as reach.
    BingoEventLineAchievedType LineAchievedType{};
};

struct BingoEventReward : Model<BingoEventReward> {
    // BingoEventTop::RewardsOf sorts by this. Unset it is 0, which is neither LineCount nor
    // CompleteCount, so such a reward turns up under neither.
    BingoEventRewardType Type{};
    std::string RewardDescription;
    int RequireCount = 0;
    List<Item> Items;
    bool IsAchieved = false;
    List<ResultRewardChara> ResultRewardCharas;
};

}
