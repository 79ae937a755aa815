#pragma once
#include "net/Api.h"

// Friends train each other's pomms: each lends one of his own and plays with those of the others. Its owner gets it
// back with the experience that it has earned.
namespace Orbwell::Net {

struct AttractionUserCharaExp;
struct Friend;
struct FriendRequestAutoSend;
struct UserChara;
struct UserCharaInterval;

struct FriendCharaTraining : Model<FriendCharaTraining> {
    int CampaignId = 0;
    DateTime EndAt;
    DateTime AccessEndAt;  // until then one can still look at it
    std::string NewsUrl;

    bool IsExpire() const;  // from one whole second after its end
};

// How the castle's entry to it looks.
struct FriendCharaTrainingInfo : Model<FriendCharaTrainingInfo> {
    bool IsAccessable = false;
    bool NeedNotification = false;
};

// A pomm on loan, to play with.
struct FriendCharaTrainingFriendChara : Model<FriendCharaTrainingFriendChara> {
    Shared<Net::Friend> Friend;  // his CharaId is the pomm
    int SkillLevel = 0;
};

struct FriendCharaTrainingFriendPoint : Model<FriendCharaTrainingFriendPoint> {
    Shared<Net::Friend> Friend;  // his FriendPoint is the number after the loan
    int BeforeFriendPoint = 0;
};

struct FriendCharaTrainingHistory : Model<FriendCharaTrainingHistory> {
    Shared<Net::Friend> Friend;
    int Count = 0;  // of his plays with our pomm
};

// Of one play with a friend's pomm.
struct FriendCharaTrainingResult : Model<FriendCharaTrainingResult> {
    std::string AssetName;  // the show's bundle
    Shared<AttractionUserCharaExp> CharaExp;
    Shared<AttractionUserCharaExp> FriendCharaExp;
    Shared<Net::UserChara> UserChara;
    int PrevFriendPoint = 0;
};

struct FriendCharaTrainingTopRequest : Model<FriendCharaTrainingTopRequest> {};

struct FriendCharaTrainingTopResponse : Model<FriendCharaTrainingTopResponse> {
    Shared<FriendCharaTraining> CampaignInfo;
    int CanPlayCount = 0;
    int CharaId = 0;    // of our own that is lent; 0 when none is
    DateTime ReturnAt;  // of that
    int NeedTimeSecond = 0;
    int Count = 0;
    Shared<Net::FriendRequestAutoSend> FriendRequestAutoSend;
    List<FriendCharaTrainingFriendChara> FriendList;
    bool NeedNotification = false;
    List<UserCharaInterval> UserCharaIntervals;  // our pomms that rest after a loan

    Engine::TimeSpan NeedTime() const { return Engine::TimeSpan::FromSeconds(NeedTimeSecond); }
};

struct FriendCharaTrainingSetCharaRequest : Model<FriendCharaTrainingSetCharaRequest> {
    int CampaignId = 0;
    int CharaId = 0;
};

struct FriendCharaTrainingSetCharaResponse : Model<FriendCharaTrainingSetCharaResponse> {
    DateTime ReturnAt;
    bool NeedNotification = false;
};

struct FriendCharaTrainingReturnCharaRequest : Model<FriendCharaTrainingReturnCharaRequest> {
    int CampaignId = 0;
    bool Force = false;  // before its time
};

struct FriendCharaTrainingReturnCharaResponse : Model<FriendCharaTrainingReturnCharaResponse> {
    Shared<Net::UserChara> UserChara;
    int Exp = 0;
    List<FriendCharaTrainingFriendPoint> FriendPointList;
    bool NeedNotification = false;
    Shared<Net::UserCharaInterval> UserCharaInterval;
};

struct FriendCharaTrainingHistoryRequest : Model<FriendCharaTrainingHistoryRequest> {
    int CampaignId = 0;
};

struct FriendCharaTrainingHistoryResponse : Model<FriendCharaTrainingHistoryResponse> {
    List<FriendCharaTrainingHistory> LendCharaHistories;
};

ENDPOINT(FriendCharaTrainingTopApi, FriendCharaTrainingTopRequest, FriendCharaTrainingTopResponse, Get,
         "/api/friend-chara-training/top", authorize)
ENDPOINT(FriendCharaTrainingSetCharaApi, FriendCharaTrainingSetCharaRequest, FriendCharaTrainingSetCharaResponse, Post,
         "/api/friend-chara-training/set-chara", authorize)
ENDPOINT(FriendCharaTrainingReturnCharaApi, FriendCharaTrainingReturnCharaRequest,
         FriendCharaTrainingReturnCharaResponse, Post, "/api/friend-chara-training/return-chara", authorize)
ENDPOINT(FriendCharaTrainingHistoryApi, FriendCharaTrainingHistoryRequest, FriendCharaTrainingHistoryResponse, Get,
         "/api/friend-chara-training/history", authorize)

}
