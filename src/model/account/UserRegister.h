/*
 * Creates a player from a name and device data, and answers with the state to start from. The post
 * goes without authorize, unlike the one for UserTopResponse.
 */
#pragma once
#include "net/Api.h"
#include "net/Model.h"

namespace Orbwell::Net {

/* These names are enough for List and Shared below; code that reads the fields of one needs its
   definition. */
struct BuildingCategory;
struct BuildingCorrection;
struct CameraFrame;
struct Chara;
struct CharaAppearance;
struct FriendCampaign;
struct ReleaseFlag;
struct ReleaseTime;
struct SupportItemCategory;
struct User;
struct UserBuilding;
struct UserChara;
struct UserDeco;
struct UserParadePoint;
struct UserSetting;
struct UserSupportItem;

struct UserRegisterRequest : Model<UserRegisterRequest> {
    std::optional<std::string> Name;
    std::optional<std::string> Ud;
    std::optional<std::string> Code;
    std::optional<std::string> Param;
    int PurchaseType = 0;
    std::optional<std::string> ChannelCode;
    std::optional<std::string> PlatformId;
};

/* Its fields are found in UserTopResponse with the same names and types, so one routine can take
   over the shared part. Treasures, tickets and the treasure and mission states are not among them. */
struct UserRegisterResponse : Model<UserRegisterResponse> {
    DateTime ServerTime;
    Shared<Net::User> User;
    Shared<Net::UserSetting> UserSetting;
    List<UserChara> UserCharas;
    List<Chara> Charas;
    List<CharaAppearance> CharaAppearances;
    List<UserBuilding> UserBuildings;
    List<UserDeco> UserDecos;
    List<BuildingCategory> BuildingCategories;
    List<BuildingCorrection> BuildingCorrections;
    int TutorialStep = 0;
    int RequiredCoinPerTicket = 0;
    int RequiredGoldForStackPlus = 0;
    int MaxStackConsumable = 0;
    int TicketDiscountPercent = 0;
    std::string UserHash;
    Shared<Net::UserParadePoint> UserParadePoint;
    int CampaignRemainingCount = 0;
    List<FriendCampaign> FriendCampaigns;
    std::string FriendDeletePenaltyTimeText;
    List<CameraFrame> AvailableCameraFrames;
    Shared<Net::ReleaseFlag> ReleaseFlag;
    List<SupportItemCategory> SupportItemCategories;
    List<UserSupportItem> UserSupportItems;
    DateTime OpenGachaAt;
    Shared<Net::ReleaseTime> ReleaseTime;
    /* Comes here, in UserTopResponse and in AdvancedAccountLoginResponse, so a limit kept by the
       client has three sources. */
    int FileSizeThreshold = 0;
};

ENDPOINT(UserRegisterApi, UserRegisterRequest, UserRegisterResponse, Post, "/api/user/register")

}
