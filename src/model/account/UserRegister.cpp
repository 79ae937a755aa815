/*
 * Names the serialized fields of the registration and its answer. The names in the answer's list
 * also stand in that of UserTopResponse, so a change to a shared field concerns both lists.
 */
#include "model/account/UserRegister.h"

namespace Orbwell::Net {

SERIALIZER(UserRegisterRequest, Name, Ud, Code, Param, PurchaseType, ChannelCode, PlatformId)
SERIALIZER(UserRegisterResponse, ServerTime, User, UserSetting, UserCharas, Charas, CharaAppearances, UserBuildings,
           UserDecos, BuildingCategories, BuildingCorrections, TutorialStep, RequiredCoinPerTicket,
           RequiredGoldForStackPlus, MaxStackConsumable, TicketDiscountPercent, UserHash, UserParadePoint,
           CampaignRemainingCount, FriendCampaigns, FriendDeletePenaltyTimeText, AvailableCameraFrames, ReleaseFlag,
           SupportItemCategories, UserSupportItems, OpenGachaAt, ReleaseTime, FileSizeThreshold)

}
