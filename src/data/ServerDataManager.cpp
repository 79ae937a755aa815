/*
 * Gives one access point to the lists that live in FeatureData and itself keeps the player, the
 * settings and smaller records such as the map and the supporting pomms. A new player record
 * replaces the old one, refreshes the registered labels for gold and tickets, and is announced to
 * listeners later, when RaisePlayerNews runs. The player object exists from the constructor on,
 * and an id of 0 means that no real one has come yet. Getters that depend on the map have an
 * answer for the time before it arrives.
 */
#include "data/ServerDataManager.h"
#include "data/FeatureData.h"
#include "data/GlobalDataManager.h"
#include "data/cache/BgmData.h"
#include "data/cache/BuildingCorrectionData.h"
#include "data/cache/CameraFrameData.h"
#include "data/cache/CharaData.h"
#include "data/cache/FriendData.h"
#include "data/cache/JigsawData.h"
#include "data/cache/RequestCharaQuestData.h"
#include "data/cache/StageData.h"
#include "data/cache/TicketData.h"
#include "data/cache/UserBuildingData.h"
#include "data/cache/UserCharaData.h"
#include "data/cache/UserSupportItemData.h"
#include "data/cache/UserTeamData.h"
#include "data/cache/UserTreasureData.h"
#include "data/save/SaveData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/account/UserSetting.h"
#include "model/edition/YbThemeScorePlus.h"
#include "model/edition/YbUserInstructionItem.h"
#include "model/event/team/UserEventTeam.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventResult.h"
#include "model/map/Guide.h"
#include "model/map/Map.h"
#include "model/player/Badge.h"
#include "model/player/User.h"
#include "model/ranking/ScoreAttack.h"
#include "model/shop/BillingPack.h"

namespace Orbwell {

constexpr int FIRST_LOCATION = 11;
constexpr int EMPTY_SLOT = -1;
constexpr int NIGHT_BEGINS = 18;  // o'clock
constexpr int NIGHT_ENDS = 6;

// Tickets that the player will soon have had.
struct ExpiringTickets {
    // FeatureData keeps one object per type. Asking it for UserPremiumTicketData would return the
    // tickets the player owns, so the expiring ones need a struct around them to be separate
    // objects.
    UserPremiumTicketData premium;
    UserCharaPlusTicketData charaPlus;
    UserSpecialParadeTicketData specialParade;
};

// The list members are references, so Data<UserCharaData>() and Data().UserChara are the same
// object. The FeatureData must outlive this manager.
ServerDataManager::ServerDataManager(FeatureData& features)
    : Chara(features.Of<CharaData>()),
      CharaAppearance(features.Of<CharaAppearanceData>()),
      Attraction(features.Of<AttractionData>()),
      BuildingCorrection(features.Of<BuildingCorrectionData>()),
      StageMission(features.Of<StageMissionData>()),
      StandbyBonus(features.Of<StandbyBonusData>()),
      CameraFrame(features.Of<CameraFrameData>()),
      Jigsaw(features.Of<JigsawData>()),
      BGM(features.Of<BgmData>()),
      UserChara(features.Of<UserCharaData>()),
      UserBuilding(features.Of<UserBuildingData>()),
      UserDeco(features.Of<UserDecoData>()),
      UserTreasure(features.Of<UserTreasureData>()),
      UserPremiumTicket(features.Of<UserPremiumTicketData>()),
      UserPremiumTicketWillExpire(features.Of<ExpiringTickets>().premium),
      UserCharaPlusTicket(features.Of<UserCharaPlusTicketData>()),
      UserCharaPlusTicketsWillExpire(features.Of<ExpiringTickets>().charaPlus),
      UserSpecialParadeTicket(features.Of<UserSpecialParadeTicketData>()),
      UserSpecialParadeTicketsWillExpire(features.Of<ExpiringTickets>().specialParade),
      UserGachaTicket(features.Of<UserGachaTicketData>()),
      UserSupportItemData(features.Of<Orbwell::UserSupportItemData>()),
      UserYbInstructionData(features.Of<Orbwell::UserYbInstructionData>()),
      UserRequestCharaQuest(features.Of<UserRequestCharaQuestData>()),
      UserTeam(features.Of<UserTeamData>()),
      Friend(features.Of<FriendData>()),
      FriendCampaign(features.Of<FriendCampaignData>()),
      Badge(std::make_shared<Net::Badge>()),
      user(std::make_shared<Net::User>()),
      userSetting(std::make_shared<Net::UserSetting>()) {}

ServerDataManager::~ServerDataManager() = default;

// ---- The player

// An answer without a player reads as one with defaults. It must not take everything from the one who is here.
void ServerDataManager::SaveUser(Shared<Net::User> newUser) {
    // Returning here also leaves the labels as they are.
    if (!newUser || newUser->Id == 0) return LogError("an answer has no player");
    user = std::move(newUser);
    TellOfPlayer();
    UpdateGold(user->Gold);
    UpdatePremiumTicket(UserPremiumTicket.Count());
}

void ServerDataManager::RaisePlayerNews() {
    // The flag is cleared before the handlers run, so news that a handler causes is kept for the
    // next call and not lost. Several changes before one call lead to a single event.
    if (std::exchange(isPlayerNews, false)) onChangeUser();
}

void ServerDataManager::SaveUserSetting(Shared<Net::UserSetting> setting) {
    // A null answer keeps the present settings, so the pointer made in the constructor never turns
    // null here.
    if (setting) userSetting = std::move(setting);
}

void ServerDataManager::UpdateMyChara(int charaId) {
    // The pointer itself is set from the start; the id tells whether a player has been received.
    if (user->Id == 0) return LogError("User Model is null");
    user->CharaId = charaId;
}

void ServerDataManager::AddUserGold(int amount) { SetUserGold(user->Gold + amount); }

// Changes the record and the labels only. Unlike SaveUser it doesn't go through TellOfPlayer.
void ServerDataManager::SetUserGold(int amount) {
    user->Gold = amount;
    UpdateGold(amount);
}

static void Show(std::vector<Ref<Label>>& labels, int number) {
    // Labels may be destroyed with their screens without signing off. Their references then read
    // as empty and are dropped here, before the loop uses them.
    std::erase_if(labels, [](const Ref<Label>& label) { return !label; });
    for (const Ref<Label>& label : labels) label->text = ToText(number, "N0");
}

static void Register(std::vector<Ref<Label>>& labels, Label& label, int number) {
    // A label that registers again isn't listed twice, but its number is still refreshed along
    // with the others.
    if (std::find(labels.begin(), labels.end(), Ref<Label>(label)) == labels.end()) labels.push_back(label);
    Show(labels, number);
}

void ServerDataManager::SetGoldText(Label& label) { Register(goldTexts, label, user->Gold); }
void ServerDataManager::SetPremiumTicketText(Label& label) {
    Register(premiumTicketTexts, label, UserPremiumTicket.Count());
}
void ServerDataManager::UpdateGold(int currentGold) { Show(goldTexts, currentGold); }
void ServerDataManager::UpdatePremiumTicket(int currentTicketNum) { Show(premiumTicketTexts, currentTicketNum); }

void ServerDataManager::SetUserPaymentPoint(std::uint32_t point) {
    userPaymentPoint = point;
    onChangeUserPaymentPoint(point);
}

Event<std::uint32_t>::Token ServerDataManager::AddChangeUserPaymentPoint(Action<std::uint32_t> handler) {
    // The handler gets the present value at once, so a subscriber needn't read it separately. This
    // must come before the move in the next line, which gives the handler away.
    handler(userPaymentPoint);
    return onChangeUserPaymentPoint.Add(std::move(handler));
}

// ---- Teams of events

void ServerDataManager::UpdateTeam(Shared<Net::UserEventTeam> team) { UserTeam.UpdateTeam(std::move(team)); }
Shared<Net::UserEventTeam> ServerDataManager::GetTeam(std::uint32_t eventId) const { return UserTeam.Get(eventId); }
Shared<Net::UserEventTeam> ServerDataManager::GetLastUpdateTeam() const { return UserTeam.GetLastUpdateTeam(); }
std::uint32_t ServerDataManager::LastUpdateTeamEventId() const { return UserTeam.LastUpdateTeamEventId(); }

// ---- Supporting pomms

void ServerDataManager::SupportAddID(int charaId) {
    // Both 0 and EMPTY_SLOT count as free, and the first free slot is taken: adding 7 to 5, -1, 0
    // gives 5, 7, 0. When every slot is in use the id is dropped without a message.
    const auto free = std::find_if(SupportList.begin(), SupportList.end(), [](int id) { return id < 1; });
    if (free != SupportList.end()) *free = charaId;
}

void ServerDataManager::SupportRemoveID(int charaId) {
    const auto slot = std::find(SupportList.begin(), SupportList.end(), charaId);
    // The slot is marked and not erased, so the other pomms keep their places and the list keeps
    // its length.
    if (slot != SupportList.end()) *slot = EMPTY_SLOT;
}

bool ServerDataManager::SupportContinceCharaId(int charaId) const {
    return std::find(SupportList.begin(), SupportList.end(), charaId) != SupportList.end();
}

// ---- The map

Shared<Net::ScoreAttack> ServerDataManager::ScoreAttack() const { return Map ? Map->ScoreAttack : nullptr; }
Net::List<Net::MapBanner> ServerDataManager::MapBanners() const { return Map ? Map->Banners : nullptr; }
Shared<Net::Guide> ServerDataManager::CurrentGuide() const { return Map ? Map->CurrentGuide : nullptr; }
// Before the map arrives the player counts as being at the first location.
int ServerDataManager::LatestLocationId() const { return Map ? Map->LatestLocationId : FIRST_LOCATION; }
int ServerDataManager::LatestGuideId() const { return CurrentGuide() ? CurrentGuide()->Id : 0; }
bool ServerDataManager::CanPlayScoreAttack() const { return ScoreAttack() && ScoreAttack()->CanPlay; }

std::string ServerDataManager::MapBackGroundAssetSuffix() const {
    return Map ? CurrentAttractionBackgroung().suffix : "";
}

const ServerDataManager::AttractionBackground& ServerDataManager::CurrentAttractionBackgroung() const {
    // Both are static because the caller gets a reference. The choice is made anew on each call,
    // so the answer can change between two calls around 6 or 18 o'clock.
    static const AttractionBackground day{"002_eecba9a3", "map_bg_002_0_Gate", "0004"};
    static const AttractionBackground night{"005_a2923715", "map_bg_005_0_Gate", "0007"};
    return IsNight() ? night : day;
}

bool ServerDataManager::IsNight() {
    const int hour = DateTime::Now().Hour();
    // The night spans midnight, so either test is enough: 23 passes the first, 3 the second, while
    // 6 and 17 are day.
    return hour >= NIGHT_BEGINS || hour < NIGHT_ENDS;
}

// ---- The shop

void ServerDataManager::UpdateNewBillingPackLimitDateTime(const Net::List<Net::BillingPack>& packs) {
    // Starting over lets packs that have left the list, or are no longer new, stop counting.
    newBillingPackLimitDateTime = {};
    for (const Net::BillingPack& pack : packs) {
        // The menu is tested before its product id is read. A pack is new while the number saved
        // under that id is below 1.
        const bool isNew = pack.Enabled && pack.YbBillingMenu &&
                           SaveData::GetInt(SaveData::Key::BillingPack, pack.YbBillingMenu->ProductId) < 1;
        // The latest end wins: of new packs ending on the 3rd and the 8th, the 8th is kept.
        if (isNew) newBillingPackLimitDateTime = std::max(newBillingPackLimitDateTime, pack.EndAt);
    }
}

// ---- Events

void ServerDataManager::SetEventResultResponseFlag(int eventId, const Net::TotalPointEventResult& result) {
    const bool hasReward = !result.ResultRewards.empty();
    // A result that brings nothing new leaves the flags of an earlier one untouched, even those of
    // another event.
    if (!hasReward && !result.BackgroundAssetChanged) return;
    // There is room for one event. A result for another event starts a fresh record, while one for
    // the same event adds to it, so flags already set stay set. From here on the optional holds a
    // value.
    if (!GetEventResultResponseFlag(eventId)) eventResultResponseFlagData = {.EventId = eventId};
    if (hasReward) {
        eventResultResponseFlagData->IsRewardChanged = true;
        // Only the first reward's id is remembered; if that entry has no reward, the earlier id
        // stays.
        if (const auto& reward = result.ResultRewards[0].Reward)
            eventResultResponseFlagData->LastAcceptedRewardId = reward->Id;
    }
    if (result.BackgroundAssetChanged) eventResultResponseFlagData->IsEventChangedState = true;
}

std::optional<ServerDataManager::EventResultResponseFlagData> ServerDataManager::GetEventResultResponseFlag(
    int eventId) const {
    const bool isFor = eventResultResponseFlagData && eventResultResponseFlagData->EventId == eventId;
    // The caller gets a copy, so changing it doesn't reach the stored flags.
    return isFor ? eventResultResponseFlagData : std::nullopt;
}

// ---- This edition

void ServerDataManager::SaveThemeScorePlus(const Net::List<Net::YbThemeScorePlus>& themes) {
    for (std::size_t i = 0; i < themes.size(); ++i) SaveThemeScorePlus(themes[i].ThemeId, themes.Share(i));
}

void ServerDataManager::SaveThemeScorePlus(int themeId, Shared<Net::YbThemeScorePlus> scorePlus) {
    // A later record for the same theme replaces the earlier one; themes absent from an answer
    // keep theirs.
    ThemeScorePlusDic[themeId] = std::move(scorePlus);
}

// ---- Scenes

void ServerDataManager::ChangeScene(SceneType type) {
    // Attraction itself decides which scenes clear its data; None is ruled out before it is asked.
    if (type != SceneType::None && Attraction.IsClear(type)) Attraction.Clear();
}

}
