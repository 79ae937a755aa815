/*
 * Holds the state that lasts for the whole game and ties the server's data to the clock. The first
 * frame loads the local saves, each frame updates the time, and the late frame passes on news of
 * the player that gathered before it. Questions about tickets, notices and packs are worked out
 * from the present data when they are asked, so nothing here has to be kept in step. Free
 * functions at the end give other code short ways to the player and the badges.
 */
#include "data/GlobalDataManager.h"
#include "core/util/Collections.h"
#include "data/ServerDataManager.h"
#include "data/TimeManager.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "model/account/GameProvision.h"
#include "model/account/TutorialDataSave.h"
#include "model/edition/YbUserInstructionItem.h"
#include "model/player/Badge.h"
#include "model/player/User.h"
#include "model/shop/LimitedTermItem.h"
#include "model/treasure/LotteryTreasureTransform.h"
#include "net/NetworkManager.h"

namespace Orbwell {

constexpr int WEAK_DEVICE = 3680;  // megabytes of memory at most
constexpr const char* SHOWN_TIME_PACKS = "timePickKey";

// Keeps both managers out of the header, which only declares them and holds references.
struct GlobalDataManager::Parts {
    explicit Parts(FeatureData& features) : data(features) {}
    ServerDataManager data;
    TimeManager time;
};

// Members are built in the order of their declaration: features first, then the parts that take
// references into it, then Data and Time, which point into the parts. Moving a declaration in the
// class would break this.
GlobalDataManager::GlobalDataManager()
    : parts(std::make_unique<Parts>(features)), Data(parts->data), Time(parts->time) {
    ReleaseFlag = std::make_shared<Net::ReleaseFlag>();
    // Gives every save record its defaults, so that code running before the first frame finds no
    // null pointers.
    MakeSaveData();
}

GlobalDataManager::~GlobalDataManager() = default;

void GlobalDataManager::OnFirstFrame() { LoadSaveData(); }
void GlobalDataManager::OnFrame() { Time.Update(); }
void GlobalDataManager::OnLateFrame() { Data.RaisePlayerNews(); }

DateTime GlobalDataManager::Now() const { return Time.CurrentTime().ToLocal(); }
// For an end of 12:00:00 this is still false at 12:00:00.5 and becomes true at 12:00:01.
bool GlobalDataManager::IsOver(DateTime end) const { return Now() - end >= TimeSpan::FromSeconds(1); }

// ---- The player

Net::User& GlobalDataManager::User() const { return *Data.GetUser(); }

int GlobalDataManager::TicketRemainingCount() const { return User().TicketRemaining; }
DateTime GlobalDataManager::TicketRecoveryStartedAt() const { return User().TicketRecoveryStartedAt; }
int GlobalDataManager::TicketRecoverInterval() const { return User().TicketRecoverInterval; }

int GlobalDataManager::TicketRecoveryElapsedTime() const {
    return int(Time.GetElapsedTime(TicketRecoveryStartedAt()).TotalSeconds());
}

// Tickets that the player has beyond the limit stay.
int GlobalDataManager::TicketCount() const {
    const int remaining = TicketRemainingCount();
    const bool isRecovering = TicketRecoveryStartedAt() != DateTime::MIN && TicketRecoverInterval() > 0;
    if (!isRecovering) return remaining;
    // With 2 tickets left, an interval of 900 and 2000 seconds gone, 2000 / 900 gives 2 more, so
    // 4. If the limit is 5 that stands; after 4500 seconds the sum of 7 is cut to 5.
    const int recovered = remaining + TicketRecoveryElapsedTime() / TicketRecoverInterval();
    return std::max(remaining, std::min(recovered, User().GetMaxRecoverableTicketCount()));
}

static int SecondsToNextTicket(const GlobalDataManager& all) {
    const int interval = all.TicketRecoverInterval();
    // With an interval of 900 and 2000 seconds gone, 200 belong to the ticket now growing, so 700
    // are left, shown as 11 minutes and 40 seconds. The check also keeps a zero interval out of
    // the remainder.
    return interval > 0 ? interval - all.TicketRecoveryElapsedTime() % interval : 0;
}

int GlobalDataManager::TicketRecoveryMinutesTime() const { return SecondsToNextTicket(*this) / 60; }
int GlobalDataManager::TicketRecoverySecondsTime() const { return SecondsToNextTicket(*this) % 60; }

void GlobalDataManager::ReflectUserPurchaseResult(int gold, int userPresentCount) {
    Data.SetUserGold(gold);
    Data.Badge->SetUserPresentCount(userPresentCount);
}

// ---- Notices

bool GlobalDataManager::ExsitLoginBonus() const { return Now() > Data.LoginBonusDate(); }
bool GlobalDataManager::IsNewBillingPackAvailable() const { return Now() < Data.NewBillingPackLimitDateTime(); }

// ---- The score attack's extras

Shared<Net::LimitedTermItem> GlobalDataManager::GetScoreAttackLimitedTermItem() const {
    return Find(limitedTermItems,
                [](const Net::LimitedTermItem& item) { return item.Type == Net::LimitedTermItemType::ScoreAttack; });
}

Shared<Net::LotteryTreasureTransform> GlobalDataManager::GetScoreAttackLotteryTreasureTransform() const {
    return Find(LotteryTreasureTransforms, [](const Net::LotteryTreasureTransform& transform) {
        return transform.Scene == Net::LotteryTreasureTransformScene::ScoreAttack;
    });
}

// ---- Packs that are sold for a short time. The preference holds ";id;id".

static bool WasShown(const Net::YbTimePack& pack) {
    // The added semicolon closes the last id, so that each one stands between two. Searching for
    // ";12;" then finds 12 but not 123.
    const std::string shown = Preferences::I().GetString(SHOWN_TIME_PACKS) + ";";
    return shown.find(";" + pack.ProductId + ";") != shown.npos;
}

bool GlobalDataManager::ShowYbTimePickDialog() const {
    // An empty list counts as all shown, so no dialog opens without packs.
    return !std::all_of(YbTimePicks.begin(), YbTimePicks.end(), WasShown);
}

void GlobalDataManager::SetYbTimePickLoaded() {
    Preferences& preferences = Preferences::I();
    for (const Net::YbTimePack& pack : YbTimePicks)
        if (!WasShown(pack))
            preferences.SetString(SHOWN_TIME_PACKS, preferences.GetString(SHOWN_TIME_PACKS) + ";" + pack.ProductId);
    preferences.Save();
}

// ---- The device

GlobalDataManager::DeviceLvEnum GlobalDataManager::DeviceLv() const {
    return Device::I().memoryMegabytes > WEAK_DEVICE ? DeviceLvEnum::HIGH : DeviceLvEnum::LOW;
}

void SaveUser(Shared<Net::User> user) { Data().SaveUser(std::move(user)); }

Net::Badge& Badges() {
    // Taken by reference, so that a record made here for a null pointer becomes the manager's own
    // and later callers get the same one.
    Shared<Net::Badge>& badges = Data().Badge;
    if (!badges) badges = std::make_shared<Net::Badge>();
    return *badges;
}

}
