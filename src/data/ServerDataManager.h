#pragma once
#include "core/Game.h"
#include "data/ServerDataModel.h"
#include "data/cache/UIntKeyDictionary.h"
#include "net/Model.h"

namespace Engine {
class Label;
}

namespace Orbwell::Net {
struct Advice;
struct Attraction;
struct Badge;
struct BillingPack;
struct BuildingCategory;
struct CameraFrame;
struct CharaAppearance;
struct ExternalServiceFriendCampaign;
struct ExternalServiceFriendCampaignComebackRewardInfo;
struct Friend;
struct FriendCampaign;
struct FriendRequestAutoSend;
struct GameEvent;
struct Guide;
struct Jigsaw;
struct Map;
struct MapBanner;
struct MiniBanner;
struct MissionIconInfo;
struct OpeningDirection;
struct PaymentPoint;
struct PickupFooter;
struct RemindTutorial;
struct RequestCharaQuest;
struct ScoreAttack;
struct StageMission;
struct StandbyBonus;
struct TotalPointEventResult;
struct User;
struct UserBubbleBoxTicket;
struct UserCharaPlusTicket;
struct UserEventTeam;
struct UserGachaTicket;
struct UserParadePoint;
struct UserRegisterResponse;
struct UserSetting;
struct UserSpecialParadeTicket;
struct UserTopResponse;
struct UserTreasureTicket;
struct YbThemeScorePlus;
struct YbUserShare;
}

namespace Orbwell {

class FeatureData;

// They stand in data/cache/.
class AttractionData;
class BgmData;
class BuildingCorrectionData;
class CameraFrameData;
class CharaAppearanceData;
class CharaData;
class FriendCampaignData;
class FriendData;
class JigsawData;
class StageMissionData;
class StandbyBonusData;
class UserBuildingData;
class UserCharaData;
class UserDecoData;
class UserRequestCharaQuestData;
class UserSupportItemData;
class UserTeamData;
class UserTreasureData;
class UserYbInstructionData;
template<class T>
class TicketData;

// The latest that the server told: the game's own data and what the player has. Screens read it here and keep no
// copies; whoever gets an answer saves it here. The log-in fills it.
//
// Whoever needs only one of the lists asks for Data<CharaData>() and includes that header. What a feature newly keeps
// stands in a struct of its own and is had the same way.
class ServerDataManager {
public:
    explicit ServerDataManager(FeatureData& features);
    ~ServerDataManager();

    // ---- The game's data

    CharaData& Chara;
    CharaAppearanceData& CharaAppearance;
    AttractionData& Attraction;  // of the current map
    ServerDataModel<Net::BuildingCategory, int> BuildingItemCategory;
    BuildingCorrectionData& BuildingCorrection;
    ServerDataModel<Net::Advice, int> Advices;
    StageMissionData& StageMission;
    StandbyBonusData& StandbyBonus;
    CameraFrameData& CameraFrame;
    JigsawData& Jigsaw;
    BgmData& BGM;

    // ---- What the player has. All of these are empty while a log-in is under way.

    UserCharaData& UserChara;
    UserBuildingData& UserBuilding;
    UserDecoData& UserDeco;
    UserTreasureData& UserTreasure;
    TicketData<Net::UserBubbleBoxTicket>& UserPremiumTicket;
    TicketData<Net::UserBubbleBoxTicket>& UserPremiumTicketWillExpire;
    TicketData<Net::UserCharaPlusTicket>& UserCharaPlusTicket;
    TicketData<Net::UserCharaPlusTicket>& UserCharaPlusTicketsWillExpire;
    TicketData<Net::UserSpecialParadeTicket>& UserSpecialParadeTicket;
    TicketData<Net::UserSpecialParadeTicket>& UserSpecialParadeTicketsWillExpire;
    TicketData<Net::UserGachaTicket>& UserGachaTicket;
    Orbwell::UserSupportItemData& UserSupportItemData;
    Orbwell::UserYbInstructionData& UserYbInstructionData;
    UserRequestCharaQuestData& UserRequestCharaQuest;
    UserTeamData& UserTeam;
    FriendData& Friend;
    FriendCampaignData& FriendCampaign;
    ServerDataModel<Net::ExternalServiceFriendCampaign, int> ExternalServiceFriendCampaign;

    Net::List<Net::UserTreasureTicket> UserTreasureTicketsWillExpire;
    Shared<Net::UserParadePoint> UserParadePoint;

    // ---- The player. Before the log-in a record without an id, so there always is one.

    const Shared<Net::User>& GetUser() const { return user; }
    void SaveUser(Shared<Net::User> user);
    void UpdateMyChara(int charaId);

    void SetUserGold(int amount);

    // These labels always show what the player has, for as long as they live.
    void SetGoldText(Label& label);
    void UpdateGold(int currentGold);
    void UpdatePremiumTicket(int currentTicketNum);

    std::uint32_t UserPaymentPoint() const { return userPaymentPoint; }
    void SetUserPaymentPoint(std::uint32_t point);

    // Hears the present value at once, and then every new one.
    Event<std::uint32_t>::Token AddChangeUserPaymentPoint(Action<std::uint32_t> handler);
    void SubChangeUserPaymentPoint(Event<std::uint32_t>::Token token) { onChangeUserPaymentPoint.Remove(token); }

    const Shared<Net::UserSetting>& GetUserSetting() const { return userSetting; }
    void SaveUserSetting(Shared<Net::UserSetting> setting);

    // ---- Log-in

    // Fills the store from the server's answer.
    void UserTopApi(Action<Net::UserTopResponse&> onComplete = {}, Action<> onError = {});
    void UserRegisterApi(std::string name, Action<Net::UserRegisterResponse&> onComplete = {}, Action<> onError = {});

    // ---- Teams of events

    void UpdateTeam(Shared<Net::UserEventTeam> team);
    Shared<Net::UserEventTeam> GetTeam(std::uint32_t eventId) const;
    Shared<Net::UserEventTeam> GetLastUpdateTeam() const;

    // ---- Supporting pomms: a character in each slot, or -1

    void CharaSupportApi();  // asks for them
    template<class Response>
    void SupportInit(const Response& response) {
        SupportList.assign(response.YbUserCharaSupportLists.begin(), response.YbUserCharaSupportLists.end());
        SupportScore = response.Score;
    }
    void SupportAddID(int charaId);  // to the first free slot
    void SupportRemoveID(int charaId);
    bool SupportHasSpace() const { return SupportContinceCharaId(-1); }
    bool SupportContinceCharaId(int charaId) const;
    std::vector<int> SupportList;
    std::uint64_t SupportScore = 0;

    // ---- The map

    Shared<Net::Map> Map;
    Shared<Net::ScoreAttack> ScoreAttack() const;
    Net::List<Net::MapBanner> MapBanners() const;
    Shared<Net::Guide> CurrentGuide() const;
    int LatestLocationId() const;
    int LatestGuideId() const;  // 0 without one
    bool CanPlayScoreAttack() const;
    std::string MapBackGroundAssetSuffix() const;
    int CurrentMaxStageID = 0;

    // Pictures of the map by day and by night, as the player's own clock has it.
    struct AttractionBackground {
        std::string suffix;
        std::string eventlistAsset;
        std::string scoreAttackAssetSuffix;
    };
    const AttractionBackground& CurrentAttractionBackgroung() const;
    static bool IsNight();

    // The stages that open these, or never while the server's constants are not there.
    int VitalityUnLockStageID() const;
    int FerverUnLockStageID() const;
    int BoomUnLockStageID() const;
    int ArrowUnLockStageID() const;
    int EmptyUnLockStageID() const;

    // ---- What is new

    // Whoever saves the player or a pomm of his has told of it. The event comes once, at the end of the frame: by then
    // all that an answer has brought is saved.
    void TellOfPlayer() { isPlayerNews = true; }
    void RaisePlayerNews();

    // For the out-game UI, which shows all this.
    Event<> onChangeUser;
    Event<> onChangeMenuBadge;
    Event<int> onChangeMissionBadge;
    Event<int> onChangeTownBadge;

    Shared<Net::Badge> Badge;
    Shared<Net::MissionIconInfo> MissionIconInfo;
    Net::List<Net::PickupFooter> PickupFooters;
    Shared<Net::MiniBanner> MiniBannerRight;
    int LatestNewsId = 0;
    DateTime latestUpdateMissionServerTime;
    Net::List<Net::OpeningDirection> OpeningDirections;
    Net::List<Net::RemindTutorial> RemindTutorials;

    // From then on there is a login bonus.
    DateTime LoginBonusDate() const { return loginBonusDate; }
    void SetLoginBonusDate(DateTime date) { loginBonusDate = date == DateTime::MIN ? DateTime::MAX : date; }

    // ---- Friends

    std::string FriendCancelWaitTime;
    Shared<Net::FriendRequestAutoSend> FriendRequestAutoSend;
    Zelkor::UIntKeyDictionary<std::string> ExternalServiceIdTable;
    Shared<Net::ExternalServiceFriendCampaignComebackRewardInfo> AttractionTopOpenDialogCache;

    // ---- The shop

    DateTime PurchaseBenefitsExpireAt;
    Shared<Net::PaymentPoint> PaymentPoint;

    // The end of the last pack that the player hasn't seen yet.
    DateTime NewBillingPackLimitDateTime() const { return newBillingPackLimitDateTime; }
    void UpdateNewBillingPackLimitDateTime(const Net::List<Net::BillingPack>& packs);

    // ---- Events

    Shared<Net::GameEvent> CurrentGameEvent;  // advertised or open
    std::string EventGateIcon;

    // What the stages of an event have changed since its top was last shown.
    struct EventResultResponseFlagData {
        int EventId = 0;
        bool IsRewardChanged = false;
        int LastAcceptedRewardId = -1;
        bool IsEventChangedState = false;
    };
    void SetEventResultResponseFlag(int eventId, const Net::TotalPointEventResult& result);
    std::optional<EventResultResponseFlagData> GetEventResultResponseFlag(int eventId) const;
    void ResetEventResultResponseFlag() { eventResultResponseFlagData = {}; }

    // ---- This edition

    bool HasBattlePass = false;
    bool IsRankUIShow = false;  // the main ranking is open
    Shared<Net::YbUserShare> shareData;
    std::int16_t isFirstShare = 0;
    std::int16_t RemainShareCount = 0;
    int rank = 0;  // of the score attack, as it is shared
    std::string highScore;

    std::map<int, Shared<Net::YbThemeScorePlus>> ThemeScorePlusDic;
    void SaveThemeScorePlus(const Net::List<Net::YbThemeScorePlus>& themes);
    void SaveThemeScorePlus(int themeId, Shared<Net::YbThemeScorePlus> scorePlus);

    // The offer to go on after a stage is lost.
    std::string proceed_seqId;
    int options_type = 0;
    std::string options_count;
    std::string options_productId;
    std::string options_currentGold;

    // ---- Told by the scene manager: which scene comes next

    void ChangeScene(SceneType type);

    // ---- Only other editions call these

    void SetPremiumTicketText(Label& label);
    std::uint32_t LastUpdateTeamEventId() const;
    void SupportAddSpace() { SupportList.push_back(-1); }
    void AddUserGold(int amount);

private:
    void UserDataSetup();
    void Fill(const Net::UserTopResponse& response);
    void Fill(const Net::UserRegisterResponse& response);
    template<class Response>
    void FillCommon(const Response& response);

    Shared<Net::User> user;
    Shared<Net::UserSetting> userSetting;
    std::vector<Ref<Label>> goldTexts;
    std::vector<Ref<Label>> premiumTicketTexts;
    std::uint32_t userPaymentPoint = 0;
    bool isPlayerNews = false;
    Event<std::uint32_t> onChangeUserPaymentPoint;
    DateTime loginBonusDate = DateTime::MAX;
    DateTime newBillingPackLimitDateTime;
    std::optional<EventResultResponseFlagData> eventResultResponseFlagData;
};

}
