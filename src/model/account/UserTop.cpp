/*
 * Names the serialized fields of the answer that describes the whole player. The request has none.
 */
#include "model/account/UserTop.h"

namespace Orbwell::Net {

// A field added to UserTopResponse needs its name in the list below too, spelled as the member is.
// If UserRegisterResponse is to carry it as well, that struct and its own list need the same
// addition.
SERIALIZER(UserTopRequest)
SERIALIZER(UserTopResponse, ServerTime, User, UserSetting, UserCharas, UserCharaPlusTickets, Charas, CharaAppearances,
           UserTreasures, UserBuildings, UserDecos, BuildingCategories, BuildingCorrections, TutorialStep,
           TutorialTreasure, TutorialMission, RequiredCoinPerTicket, RequiredGoldForStackPlus, MaxStackConsumable,
           TicketDiscountPercent, UserHash, FriendCharaQuestBadgeCount, RequestCharaQuests, UserParadePoint,
           CampaignRemainingCount, FriendCampaigns, IsRemindReview, FriendDeletePenaltyTimeText,
           UserBubbleBoxTicketsWillExpire, UserTreasureTicketsWillExpire, UserCharaPlusTicketsWillExpire,
           UserSpecialParadeTicketsWillExpire, HasTreasureBubble, AvailableCameraFrames, ReleaseFlag,
           SupportItemCategories, UserSupportItems, OpenGachaAt, ReleaseTime, FileSizeThreshold, YbUserShare,
           IsClosedShare, HasBattlePass, YbThemeScorePluses, YbHandBookHasUnlockOrReceive, MaxStageId,
           UserInstructionItems, HasMainRanking)

}
