/*
 * Empties the store, asks the server for the player's data and fills the store from the answer,
 * for a player who returns or one who registers. Both requests clear the player's caches, then go
 * through Send, which lets through only an answer that has a player. Fill copies that answer into
 * the caches and GlobalDataManager, and the caller's onComplete runs last. FillCommon takes the
 * fields that both answers share. The answer for a returning player brings more, and its Fill ends
 * with a request of its own for the supporting characters.
 */
#include "core/time/PlayTimeManager.h"
#include "core/ui/Lessons.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/TimeManager.h"
#include "data/Untold.h"
#include "data/cache/BuildingCorrectionData.h"
#include "data/cache/CameraFrameData.h"
#include "data/cache/CharaData.h"
#include "data/cache/FriendData.h"
#include "data/cache/RequestCharaQuestData.h"
#include "data/cache/TicketData.h"
#include "data/cache/UserBuildingData.h"
#include "data/cache/UserCharaData.h"
#include "data/cache/UserSupportItemData.h"
#include "data/cache/UserTeamData.h"
#include "data/cache/UserTreasureData.h"
#include "data/save/SaveData.h"
#include "model/account/UserRegister.h"
#include "model/account/UserTop.h"
#include "model/chara/CharaSupport.h"
#include "model/edition/YbThemeScorePlus.h"
#include "model/edition/YbUserShare.h"
#include "model/event/team/UserEventTeam.h"
#include "model/photo/CameraFrame.h"
#include "model/player/User.h"
#include "model/social/ExternalServiceFriendCampaign.h"
#include "model/social/Friend.h"
#include "model/social/FriendCampaign.h"
#include "model/town/BuildingLevel.h"
#include "model/town/RequestCharaQuest.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "net/NetworkManager.h"
#include "platform/native/Native.h"
#include "platform/sdk/YbSdkManager.h"
#include "platform/share/ShareManager.h"

// How the client's data is filled when the player comes in.
namespace Orbwell {

// What the migration mark of the local save says.
constexpr int MIGRATION_LOGGED_IN = 1;
// Both numbers lie in saves on devices, so a changed value would misread the marks already stored
// there.
constexpr int MIGRATION_DONE = 2;

// ---- The requests

template<class Api, class OnLoaded>
static void Send(Api& api, OnLoaded onLoaded, Action<> onError) {
    // The handlers hold copies of onLoaded and onError, because the caller's own are gone once it
    // has returned.
    api.onSuccess.Add(GlobalDataManager::I().Get(), [=](typename Api::Response& response) {
        // An id of 0 counts as no player, just like a missing record. The store is filled only
        // past this check, which is why FillCommon can use the player without asking whether there
        // is one.
        if (response.User && response.User->Id != 0) return onLoaded(response);
        LogError("the server lets nobody in: its answer has no player");
        onError();
    });
    // Only logs. The caller hears of the failure through onEnd below, so that one failed request
    // doesn't call onError twice.
    api.onError.Add([](Net::Error& error) { LogError(fmt::format("{}: {}", Api().Path, error.ToJson())); });
    api.onEnd.Add([=](Outcome outcome) {
        if (outcome != Outcome::Done) onError();
    });
    Net::NetworkManager::I()->Request(api);
}

void ServerDataManager::UserTopApi(Action<Net::UserTopResponse&> onComplete, Action<> onError) {
    UserDataSetup();
    Net::UserTopApi api;
    // Fill comes before onComplete, so the caller's action already finds the new player in the
    // store.
    const auto onLoaded = [this, onComplete](Net::UserTopResponse& response) {
        Fill(response);
        onComplete(response);
    };
    Send(api, onLoaded, onError);
}

void ServerDataManager::UserRegisterApi(std::string name, Action<Net::UserRegisterResponse&> onComplete,
                                        Action<> onError) {
    // The same course as UserTopApi. The type of the response picks the shorter Fill, which stops
    // at the common part.
    UserDataSetup();
    const UserFromAttributeData& origin = Native::GetInstallReferrer();
    Net::UserRegisterApi api;
    api.Param.Name = std::move(name);
    api.Param.Ud = NetworkNative::getUniqueDeviceId();
    api.Param.PurchaseType = Native::GetPurchaseType();
    api.Param.Code = origin.fromCode;
    api.Param.Param = origin.fromParam;
    api.Param.PlatformId = origin.platformId;
    api.Param.ChannelCode = origin.channelCode;
    const auto onLoaded = [this, onComplete](Net::UserRegisterResponse& response) {
        Fill(response);
        onComplete(response);
    };
    Send(api, onLoaded, onError);
}

void ServerDataManager::CharaSupportApi() {
    Net::CharaSupportListApi api;
    // SupportInit replaces the whole list and the score. Only a successful answer touches them;
    // after a failure both stay as they were.
    api.onSuccess.Add(GlobalDataManager::I().Get(),
                      [this](Net::CharaSupportListResponse& response) { SupportInit(response); });
    Net::NetworkManager::I()->Request(api);
}

// ---- The answers

template<class... Caches>
static void Clear(Caches&... caches) {
    (caches.Clear(), ...);
}

// Whoever was here before is gone when somebody comes in, even if that fails.
void ServerDataManager::UserDataSetup() {
    // Saving into a ServerDataModel adds or replaces by key and removes nothing. Without this, a
    // cache with the keys 1 and 2 that is given 2 and 3 would end up with 1, 2 and 3, the first of
    // them from the player before.
    Clear(UserChara, UserBuilding, UserDeco, UserTreasure, UserPremiumTicket, UserPremiumTicketWillExpire,
          UserCharaPlusTicket, UserCharaPlusTicketsWillExpire, UserSpecialParadeTicket,
          UserSpecialParadeTicketsWillExpire, UserRequestCharaQuest, UserSupportItemData, UserTeam, UserGachaTicket,
          UserYbInstructionData, Friend, FriendCampaign, ExternalServiceFriendCampaign);
}

// The clock comes first: records are stamped with it when they are saved.
template<class Response>
void ServerDataManager::FillCommon(const Response& response) {
    GlobalDataManager& all = *GlobalDataManager::I();
    // A time before the Unix epoch is refused and logged there, and the clock then runs on from
    // the last one accepted.
    all.Time.SetServerTime(response.ServerTime);
    SaveUser(response.User);
    SaveUserSetting(response.UserSetting);

    UserChara.Save(response.UserCharas);
    UserBuilding.Save(response.UserBuildings);
    UserDeco.Save(response.UserDecos);
    UserParadePoint = response.UserParadePoint;
    FriendCampaign.Save(response.FriendCampaigns);
    FriendCancelWaitTime = response.FriendDeletePenaltyTimeText;
    UserSupportItemData.Save(response.UserSupportItems);

    UserSupportItemData.SetCategoryData(response.SupportItemCategories);
    Chara.Save(response.Charas);
    CharaAppearance.Save(response.CharaAppearances);
    BuildingItemCategory.Save(response.BuildingCategories);
    BuildingCorrection.Save(response.BuildingCorrections);
    CameraFrame.Save(response.AvailableCameraFrames);

    all.UserHash = response.UserHash;
    // An answer that brings no flags leaves the earlier ones in place, whereas the values around
    // it are overwritten each time.
    if (response.ReleaseFlag) all.ReleaseFlag = response.ReleaseFlag;
    all.ReleaseTime = response.ReleaseTime;
    all.RequiredCoinPerTicket = response.RequiredCoinPerTicket;
    all.RequiredGoldPerCharaPlus = response.RequiredGoldForStackPlus;
    all.MaxStackConsumable = response.MaxStackConsumable;
    all.FileSizeThreshold = response.FileSizeThreshold;
    // Without lessons the step is dropped; nothing here keeps it for later.
    if (const auto lessons = Lessons::Present()) lessons->SetTutorialStep(response.TutorialStep);
    // Reads the stored player and not the response, so it has to stay after SaveUser.
    YbSdkManager::Instance().SetRoleInfo(std::to_string(user->Id), user->Name, "1", "2", "0");
}

// A new player gets the common part alone: this path saves no treasures, quests or expiring
// tickets and doesn't ask for the supporting characters.
void ServerDataManager::Fill(const Net::UserRegisterResponse& response) { FillCommon(response); }

void ServerDataManager::Fill(const Net::UserTopResponse& response) {
    // Goes first, so that the clock is set and the player is known before the records below are
    // saved.
    FillCommon(response);
    // Without a share record the flag keeps its value.
    if (response.YbUserShare) isFirstShare = response.YbUserShare->First;
    // The server says whether sharing is closed and the button wants the opposite, hence the
    // negation.
    if (const auto share = ShareManager::Instance()) share->isShowShareButton = !response.IsClosedShare;

    UserTreasure.Save(response.UserTreasures);
    UserRequestCharaQuest.Save(response.RequestCharaQuests);
    UserPremiumTicketWillExpire.Save(response.UserBubbleBoxTicketsWillExpire);
    // A plain list and not a cache, so the assignment replaces it as a whole instead of merging by
    // key.
    UserTreasureTicketsWillExpire = response.UserTreasureTicketsWillExpire;
    UserCharaPlusTicketsWillExpire.Save(response.UserCharaPlusTicketsWillExpire);
    UserCharaPlusTicket.Save(response.UserCharaPlusTickets);
    UserSpecialParadeTicketsWillExpire.Save(response.UserSpecialParadeTicketsWillExpire);
    UserYbInstructionData.Save(response.UserInstructionItems);
    SaveThemeScorePlus(response.YbThemeScorePluses);
    Untold::Recall();

    GlobalDataManager& all = *GlobalDataManager::I();
    all.IsShowAppReview = response.IsRemindReview;
    IsRankUIShow = response.HasMainRanking;
    HasBattlePass = response.HasBattlePass;
    CurrentMaxStageID = response.MaxStageId;
    if (const auto lessons = Lessons::Present()) {
        lessons->SetMissionTutorialStep(response.TutorialMission);
        lessons->SetTutorialTreasure(response.TutorialTreasure);
    }

    if (PlayTimeManager::IsValid()) PlayTimeManager::I()->SetStart();
    // Moves the mark on only now that the answer is in the store. A mark of 1 becomes 2; any other
    // value, 2 included, stays as it is.
    if (SaveData::GetInt(SaveData::Key::MigrationUser) == MIGRATION_LOGGED_IN)
        SaveData::SetInt(SaveData::Key::MigrationUser, {}, MIGRATION_DONE);

    all.CheckCache();
    // The supporting characters come with a separate answer, so onComplete may run before
    // SupportList is up to date.
    CharaSupportApi();
}

}
