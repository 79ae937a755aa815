/*
 * Fetches what the server knows of the player's shares into the global data, and notices when a
 * new day has begun. AskForSharesLeft sends a request on each call, while ResetAboutShare goes
 * through CheckNowTime, which compares the day with the one in the save data.
 */
#include "platform/share/ShareTools.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/save/SaveData.h"
#include "model/edition/YbUserShare.h"
#include "net/NetworkManager.h"

namespace Orbwell::ShareTools {

constexpr std::string_view DAY_KEY = "CurrentDAY";

void AskForSharesLeft() {
    const Ref<GlobalDataManager> all = GlobalDataManager::I();
    Net::YbShareInitApi api;
    api.ignoreError = true;  // the player hasn't asked, and the last count will do
    api.onSuccess.Add(all.Get(), [all](Net::YbShareInitResponse& response) {
        // An answer without share data leaves the last count as it was.
        if (response.YbUserShare) all->Data.RemainShareCount = response.YbUserShare->Left;
    });
    Net::NetworkManager::I()->Request(api);
}

void CheckNowTime(const Action<>& nextDayAction) {
    const int day = GlobalDataManager::I()->Now().Day();
    if (SaveData::GetInt(SaveData::Key::ShareCurrentDay, DAY_KEY) == day) return;
    // The day is saved before the action runs, so a further call on the same day does nothing,
    // whatever becomes of the action.
    SaveData::SetInt(SaveData::Key::ShareCurrentDay, DAY_KEY, day);
    SaveData::Save();
    nextDayAction();
}

void ResetAboutShare() {
    CheckNowTime([] {
        Net::YbShareInitApi api;
        api.onSuccess.Add([](Net::YbShareInitResponse& response) {
            if (response.YbUserShare) Data().isFirstShare = response.YbUserShare->First;
        });
        Net::NetworkManager::I()->Request(api);
    });
}

static Shared<Net::YbUserShare> ShareDataFor(std::string_view asker) {
    // The error is only logged; the caller still gets the null and has to check for it.
    if (!shareData) LogError(fmt::format("{} has no data", asker));
    return shareData;
}

Shared<Net::YbUserShare> GetLotteryShareData() { return ShareDataFor("GetLotteryShareData"); }
Shared<Net::YbUserShare> GetLevelscoreShareData() { return ShareDataFor("GetLevelscoreShareData"); }
Shared<Net::YbUserShare> GetHypostheniaShareData() { return ShareDataFor("GetHypostheniaShareData"); }

}
