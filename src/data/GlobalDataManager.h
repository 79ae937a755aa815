#pragma once
#include "core/Game.h"
#include "data/FeatureData.h"
#include "net/Model.h"

namespace Orbwell::Net {
struct Badge;
struct ForceConfirmDialog;
struct LimitedTermItem;
struct LotteryTreasureTransform;
struct ReleaseFlag;
struct ReleaseTime;
struct User;
struct YbTimePack;
struct YbUserCharaReward;
struct YbUserEggStatus;
struct YbWeekTreasuresIcon;
}

namespace Orbwell {

class ServerDataManager;
class TimeManager;

// Local saves, in data/save/.
struct AttractionSaveData;
struct CacheSavaData;
struct CommonSaveData;
struct ConfigSaveData;
struct EventGlobalRankingSaveData;
struct EventRankingSaveData;
struct PhotoStudioSaveData;
struct YbCharaSupportSaveData;
struct YbConstantSaveData;
struct YbInstructionItemSaveData;

// What the game knows, from the first scene to the last: the server's data and clock and the player's local saves.
//
//     GlobalDataManager::I()->Data.UserChara.Get(charaId)
//     GlobalDataManager::I()->Time.CurrentTime()
class GlobalDataManager : public Singleton<GlobalDataManager> {
    FeatureData features;
    struct Parts;
    const std::unique_ptr<Parts> parts;

public:
    GlobalDataManager();
    ~GlobalDataManager() override;

    ServerDataManager& Data;
    TimeManager& Time;

    // The same lists one by one, and whatever else a feature keeps in a struct of its own.
    template<class T>
    T& Of() {
        return features.Of<T>();
    }

    DateTime Now() const;
    bool IsOver(DateTime end) const;  // from one whole second after it

    // ---- The player

    Net::User& User() const;  // without an id before the log-in
    std::string UserHash;
    int FriendCount = 0;
    int HasMedalCount = 0;

    // Tickets to play with. They come back one by one until there are five, or more with a recoverable ticket.
    int TicketCount() const;
    int TicketRemainingCount() const;
    DateTime TicketRecoveryStartedAt() const;
    int TicketRecoverInterval() const;
    int TicketRecoveryElapsedTime() const;  // in seconds, as the interval
    int TicketRecoveryMinutesTime() const;  // until the next one, with the seconds below
    int TicketRecoverySecondsTime() const;

    // ---- Local saves. Each has its defaults until it is loaded.

    void LoadSaveData();
    void LoadEventRankingData();
    void LoadEventGlobalRankingData(int stageId);

    Shared<Orbwell::AttractionSaveData> AttractionSaveData;
    Shared<Orbwell::CommonSaveData> CommonSaveData;
    Shared<Orbwell::ConfigSaveData> ConfigSaveData;
    Shared<Orbwell::PhotoStudioSaveData> photoStudioSaveData;
    Shared<Orbwell::EventRankingSaveData> EventRankingSaveData;
    Shared<Orbwell::EventGlobalRankingSaveData> EventGlobalRankingSaveData;
    Shared<CacheSavaData> CacheSaveData;
    Shared<Orbwell::YbConstantSaveData> YbConstantSaveData;
    Shared<Orbwell::YbCharaSupportSaveData> YbCharaSupportSaveData;
    Shared<Orbwell::YbInstructionItemSaveData> YbInstructionItemSaveData;

    void CheckCache();            // fetches the game's configuration
    std::string NetCacheVersion;  // of that, as the server names it at the start

    // A number from that configuration, or the other one while it is not there.
    int Constant(const std::string& key, int otherwise) const;

    // ---- What the server has opened, and what things cost

    Shared<Net::ReleaseFlag> ReleaseFlag;  // never null
    Shared<Net::ReleaseTime> ReleaseTime;
    bool UnlockGameEvent = false;
    int RequiredCoinPerTicket = 0;
    int RequiredGoldPerCharaPlus = 0;
    int MaxStackConsumable = 0;
    std::int64_t FileSizeThreshold = 0;  // larger downloads are asked about

    // ---- Notices

    bool IsShowAppReview = false;
    bool IsShowAgreeDialog = false;
    Net::List<Net::ForceConfirmDialog> ConfirmDialogParam;
    bool ExsitLoginBonus() const;
    bool IsNewBillingPackAvailable() const;
    int OpeningDirectionPlayLimitCount = 0;
    int StepDialogCloseTimes = 0;  // how often the offer to go on was closed

    // ---- The score attack's extras

    Net::List<Net::LimitedTermItem> limitedTermItems;
    Net::List<Net::LotteryTreasureTransform> LotteryTreasureTransforms;
    Shared<Net::LimitedTermItem> GetScoreAttackLimitedTermItem() const;
    Shared<Net::LotteryTreasureTransform> GetScoreAttackLotteryTreasureTransform() const;

    // ---- Challenge maps, by the ids of their guides, locations and stages

    static constexpr int ChallengeMapIDMin = 9;
    static constexpr int ChallengeMapIDMax = 20;
    static constexpr int ChallengeMapSub = 8;  // between a map and its challenge
    static constexpr int ChallengeLocationIDMin = 91;
    static constexpr int ChallengeLocationIDMax = 200;
    static constexpr int ChallengeStageIDMin = 91000;
    static constexpr int ChallengeStageIDMax = 200000;
    static bool GuideMapIsChallengMap(int guideId) {
        return guideId >= ChallengeMapIDMin && guideId <= ChallengeMapIDMax;
    }

    // ---- This edition

    Shared<Net::YbWeekTreasuresIcon> WeekTreasureIcon;
    Shared<Net::YbUserEggStatus> YbUserEggStatus;
    Shared<Net::YbUserCharaReward> ybUSerCharaReward;
    bool PommHandBookBadge = false;
    int Tutorial_Chara_ID() const;  // -1 while the server's constants are not there

    // Packs that are sold for a short time. Each is shown once.
    Net::List<Net::YbTimePack> YbTimePicks;
    bool ShowYbTimePickDialog() const;
    void SetYbTimePickLoaded();

    // From the answer of a purchase.
    template<class Result>
    void ReflectUserPurchaseResult(const Result& result) {
        ReflectUserPurchaseResult(result.Gold, result.UserPresentCount);
    }
    void ReflectUserPurchaseResult(int gold, int userPresentCount);

    // ---- The device

    MEMBER_ENUM(DeviceLvEnum, int, NONE, LOW, HIGH)
    DeviceLvEnum DeviceLv() const;
    bool IsHighLvDevice() const { return DeviceLv() == DeviceLvEnum::HIGH; }

    // ---- Only other editions call these

    bool EnableForceConfirm() const { return !ConfirmDialogParam.empty(); }

private:
    void MakeSaveData();
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnLateFrame() override;

    REFLECT(GlobalDataManager, Behaviour)
};

inline ServerDataManager& Data() { return GlobalDataManager::I()->Data; }

// For whoever needs only that part, and includes only its header: Data<UserTreasureData>(), or a struct of his own.
template<class T>
T& Data() {
    return GlobalDataManager::I()->Of<T>();
}

// Whoever gets a newer record of the player saves it. And the counts of what is new, all 0 before the first came.
void SaveUser(Shared<Net::User> user);
Net::Badge& Badges();

}
