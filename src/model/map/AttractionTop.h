/*
 * Declares the call that fills the attraction top. A guide's id goes out, and one large response
 * brings the map together with friends, rankings, events, banners, missions, shop offers and the
 * player's own data. The structs only hold these; nothing here checks or combines them.
 */
#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

/* Declared without their contents, which keeps this header light. Code that looks inside one of
   them must include the header that defines it. */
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
    /* Net:: is needed because the member has the same name as its type and hides it within the
       struct. The same goes for the other members written so. */
    Shared<Net::Map> Map;
    int FriendCount = 0;
    int HasMedalCount = 0;
    Shared<Net::Badge> Badge;
    int NewsId = 0;
    List<Friend> FriendsInGuide;
    List<Friend> Friends;
    int TicketDiscountRemaining = 0;
    Shared<Net::ScoreAttackWeeklyReward> ScoreAttackWeeklyReward;
    List<DailyRankingReceivedReward> DailyRankingReceivedRewards;
    List<TeamMatchEventReceivedDailyReward> TeamMatchEventReceivedDailyRewards;
    List<TeamMatchEventReceivedTotalReward> TeamMatchEventReceivedTotalRewards;
    Shared<Net::DailyRankingEntryInfo> DailyRankingEntryInfo;
    Shared<Net::FixedTermRankingEntryInfo> FixedTermRankingEntryInfo;
    List<StandbyBonus> StandbyBonuses;
    List<StageMission> StageMissions;
    bool EventUnlocked = false;
    bool EventStartEffectUnlocked = false;
    /* Null until filled in, like each Shared pointer here, so test it before use. */
    Shared<GameEvent> OpenedGameEvent;
    Shared<GameEvent> SubOpenedGameEvent;
    Shared<EventMiniBanner> EventMiniBannerRight;
    Shared<EventMiniBanner> EventMiniBannerLeft;
    Shared<MiniBanner> MiniBannerRight;
    Shared<MiniBanner> MiniBannerLeft;
    List<LimitedTermItem> LimitedTermItems;
    List<LotteryTreasureTransform> LotteryTreasureTransforms;
    int MaxShowDirection = 0;
    List<OpeningDirection> OpeningDirections;
    std::string EventMapIconAsset;
    /* A plain DateTime, not an optional one like the ExpireAt of a MapBanner, so there is no test
       for a missing value. */
    DateTime LatestMissionStartAt;
    Shared<Net::MissionIconInfo> MissionIconInfo;
    Shared<Net::ReleaseFlag> ReleaseFlag;
    DateTime LoginBonusDate;
    Shared<Net::PickupFooter> PickupFooter;
    /* A list beside the single PickupFooter above; the two are separate fields, and setting one
       leaves the other alone. */
    List<Net::PickupFooter> PickupFooters;
    Shared<Net::User> User;
    Shared<Net::UserUpdateResource> UserUpdateResource;
    bool IsTutorialGacha = false;
    Shared<Net::ReleaseTime> ReleaseTime;
    DateTime BenefitExpireAt;
    List<BillingPack> BillingPackOutlines;
    List<SupportItemCategory> SupportItemCategories;
    List<RemindTutorial> RemindTutorials;
    List<Bgm> OverrideBgms;
    bool IsInfinitePeriod = false;
    /* Nothing in this struct counts the seconds down. */
    int InfiniteLeftSeconds = 0;
    DateTime ServerTime;
    /* A list, in spite of its singular name, so it may hold none or several. */
    List<Net::YbHomeMessage> YbHomeMessage;
    Shared<Net::YbLimitedBillingPack> YbLimitedBillingPack;
    bool YbHandBookHasUnlockOrReceive = false;
    Shared<YbWeekTreasuresIcon> YbWeekTreasuresReceive;
    List<YbTimePack> YbTimePacks;
    Shared<Net::YbUserEggStatus> YbUserEggStatus;
};

ENDPOINT(AttractionTopApi, AttractionTopRequest, AttractionTopResponse, Get, "/api/attraction/top", authorize,
         checkAssetBundleManifest, isDeed)

}
