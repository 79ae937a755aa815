/*
 * Names the fields of the attraction top's request and response to the serializer. The request
 * consists of the guide's id alone, while the response gathers the map and much else that the
 * screen needs at once.
 */
#include "model/map/AttractionTop.h"

namespace Orbwell::Net {

// Map is the one field marked Required; the others have no such mark, so code that reads their
// pointers should expect null.
SERIALIZER(AttractionTopRequest, GuideId)
SERIALIZER(AttractionTopResponse, Required(Map), FriendCount, HasMedalCount, Badge, NewsId, FriendsInGuide, Friends,
           TicketDiscountRemaining, ScoreAttackWeeklyReward, DailyRankingReceivedRewards,
           TeamMatchEventReceivedDailyRewards, TeamMatchEventReceivedTotalRewards, DailyRankingEntryInfo,
           FixedTermRankingEntryInfo, StandbyBonuses, StageMissions, EventUnlocked, EventStartEffectUnlocked,
           OpenedGameEvent, SubOpenedGameEvent, EventMiniBannerRight, EventMiniBannerLeft, MiniBannerRight,
           MiniBannerLeft, LimitedTermItems, LotteryTreasureTransforms, MaxShowDirection, OpeningDirections,
           EventMapIconAsset, LatestMissionStartAt, MissionIconInfo, ReleaseFlag, LoginBonusDate, PickupFooter,
           PickupFooters, User, UserUpdateResource, IsTutorialGacha, ReleaseTime, BenefitExpireAt, BillingPackOutlines,
           SupportItemCategories, RemindTutorials, OverrideBgms, IsInfinitePeriod, InfiniteLeftSeconds, ServerTime,
           YbHomeMessage, YbLimitedBillingPack, YbHandBookHasUnlockOrReceive, YbWeekTreasuresReceive, YbTimePacks,
           YbUserEggStatus)

}
