#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

struct BackgroundCharaGame;
struct Bgm;
struct BillingPack;
struct CharaQuestIntervalFriend;
struct DecoReward;
struct EventMiniBanner;
struct Friend;
struct FriendRequestAutoSend;
struct GameEvent;
struct HiddenChara;
struct MiniBanner;
struct PickupFooter;
struct RequestCharaQuest;
struct ResponseCharaQuest;
struct TapGame;
struct TutorialCharaQuest;
struct TutorialCollectionRoom;
struct UserFriendMessage;
struct UserSpecialParadeTicket;
struct YbUserCharaReward;

struct StreetTopRequest : Model<StreetTopRequest> {};

// All that the street needs on arrival.
struct StreetTopResponse : Model<StreetTopResponse> {
    int NowClearStarAmount = 0;
    int NextClearStarAmount = 0;  // for the next piece of road
    int AddToBuildCountCoin = 0;
    int BuildMaxCount = 0;  // the length of the road, in buildings
    int LocationCount = 0;  // and how long it can get
    List<float> CharaQuestExpRate;
    List<RequestCharaQuest> RequestCharaQuests;    // the player's pomms that are out
    List<ResponseCharaQuest> ResponseCharaQuests;  // friends' pomms that are here
    List<Friend> OrderedFriends;                   // whose they are
    List<CharaQuestIntervalFriend> IntervalFriends;
    Shared<Net::TutorialCharaQuest> TutorialCharaQuest;
    Shared<Net::TapGame> TapGame;
    Shared<Net::HiddenChara> HiddenChara;
    Shared<Net::BackgroundCharaGame> BackgroundCharaGame;
    std::string StoreBoard;
    bool EventUnlocked = false;
    bool EventStartEffectUnlocked = false;
    Shared<GameEvent> OpenedGameEvent;
    Shared<Net::EventMiniBanner> EventMiniBanner;
    Shared<Net::MiniBanner> MiniBanner;
    std::string BackgroundAsset;
    Shared<Net::FriendRequestAutoSend> FriendRequestAutoSend;
    int DecoMaxCount = 0;
    Shared<Net::PickupFooter> PickupFooter;
    List<Net::PickupFooter> PickupFooters;
    int CharaQuestItemCount = 0;  // how many goods a pomm takes at most
    int FriendCharaQuestItemCount = 0;
    int RealFriendCharaQuestItemCount = 0;
    DateTime BenefitExpireAt;
    List<BillingPack> BillingPackOutlines;
    bool IsCollectionRoomReleased = false;
    List<DecoReward> DecoRewards;
    Shared<Net::TutorialCollectionRoom> TutorialCollectionRoom;
    List<UserFriendMessage> AcceptableUserFriendMessages;
    Shared<Net::MiniBanner> FriendMessageMiniBanner;
    List<UserSpecialParadeTicket> UserSpecialParadeTickets;
    bool ShowSpecialParadeUI = false;
    List<Bgm> OverrideBgms;
    Shared<Net::YbUserCharaReward> YbUserCharaReward;
};

ENDPOINT(StreetTopApi, StreetTopRequest, StreetTopResponse, Get, "/api/street/top", authorize, checkAssetBundleManifest,
         isDeed)

}
