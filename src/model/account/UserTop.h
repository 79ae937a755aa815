/*
 * Fetches the player's whole state in one authorized call with an empty request. The answer
 * gathers lists of possessions, single objects held in Shared, and plain numbers and flags. It
 * contains the fields of UserRegisterResponse and adds more, such as treasures, tickets and
 * tutorial states.
 */
#pragma once
#include "model/account/TutorialStatus.h"
#include "net/Api.h"
#include "net/Model.h"

namespace Orbwell::Net {

// Declared by name to keep this header light; code that reads the fields of such a type includes
// its definition.
struct BuildingCategory;
struct BuildingCorrection;
struct CameraFrame;
struct Chara;
struct CharaAppearance;
struct FriendCampaign;
struct ReleaseFlag;
struct ReleaseTime;
struct RequestCharaQuest;
struct SupportItemCategory;
struct User;
struct UserBubbleBoxTicket;
struct UserBuilding;
struct UserChara;
struct UserCharaPlusTicket;
struct UserDeco;
struct UserParadePoint;
struct UserSetting;
struct UserSpecialParadeTicket;
struct UserSupportItem;
struct UserTreasure;
struct UserTreasureTicket;
struct YbThemeScorePlus;
struct YbUserInstructionItem;
struct YbUserShare;

struct UserTopRequest : Model<UserTopRequest> {};

// All that the player is and owns.
struct UserTopResponse : Model<UserTopResponse> {
    DateTime ServerTime;
    // Net:: is needed where a member has the name of its type, as here. List members such as
    // UserCharas differ from theirs and do without.
    Shared<Net::User> User;
    Shared<Net::UserSetting> UserSetting;
    List<UserChara> UserCharas;
    List<UserCharaPlusTicket> UserCharaPlusTickets;
    List<Chara> Charas;
    List<CharaAppearance> CharaAppearances;
    List<UserTreasure> UserTreasures;
    List<UserBuilding> UserBuildings;
    List<UserDeco> UserDecos;
    List<BuildingCategory> BuildingCategories;
    List<BuildingCorrection> BuildingCorrections;
    int TutorialStep = 0;
    // The braces start it at 0, which is None, so an unfilled answer shows no treasure tutorial
    // under way.
    TutorialTreasureStatus TutorialTreasure{};
    TutorialMissionStatus TutorialMission{};
    int RequiredCoinPerTicket = 0;
    int RequiredGoldForStackPlus = 0;
    int MaxStackConsumable = 0;
    int TicketDiscountPercent = 0;
    std::string UserHash;
    // Holds 16 bits, so it ends at 32767; the other counts in this struct are int.
    std::int16_t FriendCharaQuestBadgeCount = 0;
    List<RequestCharaQuest> RequestCharaQuests;
    Shared<Net::UserParadePoint> UserParadePoint;
    int CampaignRemainingCount = 0;
    List<FriendCampaign> FriendCampaigns;
    bool IsRemindReview = false;
    std::string FriendDeletePenaltyTimeText;
    List<UserBubbleBoxTicket> UserBubbleBoxTicketsWillExpire;
    List<UserTreasureTicket> UserTreasureTicketsWillExpire;
    // Has the element type of UserCharaPlusTickets but is a separate list, so a change to one does
    // not show in the other.
    List<UserCharaPlusTicket> UserCharaPlusTicketsWillExpire;
    List<UserSpecialParadeTicket> UserSpecialParadeTicketsWillExpire;
    bool HasTreasureBubble = false;
    List<CameraFrame> AvailableCameraFrames;
    Shared<Net::ReleaseFlag> ReleaseFlag;
    List<SupportItemCategory> SupportItemCategories;
    List<UserSupportItem> UserSupportItems;
    DateTime OpenGachaAt;
    // ReleaseTime and ReleaseFlag are both defined in model/account/TutorialDataSave.h.
    Shared<Net::ReleaseTime> ReleaseTime;
    int FileSizeThreshold = 0;
    Shared<Net::YbUserShare> YbUserShare;
    bool IsClosedShare = false;
    bool HasBattlePass = false;
    List<YbThemeScorePlus> YbThemeScorePluses;
    bool YbHandBookHasUnlockOrReceive = false;
    int MaxStageId = 0;
    List<YbUserInstructionItem> UserInstructionItems;
    bool HasMainRanking = false;
};

// Unlike UserRegisterApi this needs authorize, so a token must be there before it is called.
ENDPOINT(UserTopApi, UserTopRequest, UserTopResponse, Get, "/api/user/top", authorize)

}
