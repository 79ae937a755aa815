#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

struct Badge;
struct Bgm;
struct BillingPack;
struct DailyRankingEntryInfo;
struct DailyRankingReceivedReward;
struct EventMiniBanner;
struct FixedTermRankingEntryInfo;
struct Friend;
struct GameEvent;
struct LimitedTermItem;
struct LotteryTreasureTransform;
struct Map;
struct MiniBanner;
struct MissionIconInfo;
struct OpeningDirection;
struct PickupFooter;
struct ReleaseFlag;
struct ReleaseTime;
struct RemindTutorial;
struct ScoreAttackWeeklyReward;
struct StageMission;
struct StandbyBonus;
struct SupportItemCategory;
struct TeamMatchEventReceivedDailyReward;
struct TeamMatchEventReceivedTotalReward;
struct User;
struct UserUpdateResource;
struct YbHomeMessage;
struct YbLimitedBillingPack;
struct YbTimePack;
struct YbUserEggStatus;
struct YbWeekTreasuresIcon;

struct AttractionTopRequest : Model<AttractionTopRequest> {
    int GuideId = 0;
};

struct AttractionTopResponse : Model<AttractionTopResponse> {
    std::shared_ptr<Net::Map> Map;
    int FriendCount = 0;
    int HasMedalCount = 0;
    std::shared_ptr<Net::Badge> Badge;
    int NewsId = 0;
    List<Friend> FriendsInGuide;
    List<Friend> Friends;
    int TicketDiscountRemaining = 0;
    std::shared_ptr<Net::ScoreAttackWeeklyReward> ScoreAttackWeeklyReward;
    List<DailyRankingReceivedReward> DailyRankingReceivedRewards;
    List<TeamMatchEventReceivedDailyReward> TeamMatchEventReceivedDailyRewards;
    List<TeamMatchEventReceivedTotalReward> TeamMatchEventReceivedTotalRewards;
    std::shared_ptr<Net::DailyRankingEntryInfo> DailyRankingEntryInfo;
    std::shared_ptr<Net::FixedTermRankingEntryInfo> FixedTermRankingEntryInfo;
    List<StandbyBonus> StandbyBonuses;
    List<StageMission> StageMissions;
    bool EventUnlocked = false;
    bool EventStartEffectUnlocked = false;
    std::shared_ptr<GameEvent> OpenedGameEvent;
    std::shared_ptr<GameEvent> SubOpenedGameEvent;
    std::shared_ptr<EventMiniBanner> EventMiniBannerRight;
    std::shared_ptr<EventMiniBanner> EventMiniBannerLeft;
    std::shared_ptr<MiniBanner> MiniBannerRight;
    std::shared_ptr<MiniBanner> MiniBannerLeft;
    List<LimitedTermItem> LimitedTermItems;
    List<LotteryTreasureTransform> LotteryTreasureTransforms;
    int MaxShowDirection = 0;
    List<OpeningDirection> OpeningDirections;
    std::string EventMapIconAsset;
    DateTime LatestMissionStartAt;
    std::shared_ptr<Net::MissionIconInfo> MissionIconInfo;
    std::shared_ptr<Net::ReleaseFlag> ReleaseFlag;
    DateTime LoginBonusDate;
    std::shared_ptr<Net::PickupFooter> PickupFooter;
    List<Net::PickupFooter> PickupFooters;
    std::shared_ptr<Net::User> User;
    std::shared_ptr<Net::UserUpdateResource> UserUpdateResource;
    bool IsTutorialGacha = false;
    std::shared_ptr<Net::ReleaseTime> ReleaseTime;
    DateTime BenefitExpireAt;
    List<BillingPack> BillingPackOutlines;
    List<SupportItemCategory> SupportItemCategories;
    List<RemindTutorial> RemindTutorials;
    List<Bgm> OverrideBgms;
    bool IsInfinitePeriod = false;
    int InfiniteLeftSeconds = 0;
    DateTime ServerTime;
    List<Net::YbHomeMessage> YbHomeMessage;
    std::shared_ptr<Net::YbLimitedBillingPack> YbLimitedBillingPack;
    bool YbHandBookHasUnlockOrReceive = false;
    std::shared_ptr<YbWeekTreasuresIcon> YbWeekTreasuresReceive;
    List<YbTimePack> YbTimePacks;
    std::shared_ptr<Net::YbUserEggStatus> YbUserEggStatus;
};

ENDPOINT(AttractionTopApi, AttractionTopRequest, AttractionTopResponse, Get, "/api/attraction/top", authorize,
         checkAssetBundleManifest)

}
