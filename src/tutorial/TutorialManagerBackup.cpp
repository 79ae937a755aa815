/*
 * Sends the seen tutorials to the server and takes them back, with isRestoreDue as the gate
 * between the two. A failed restore sets it, and both ways of uploading then return at once; a
 * successful one clears it. Bits are merged here, as addsRestored says, while the flags of events
 * are left to EventTutorial.
 */
#include "data/GlobalDataManager.h"
#include "model/account/TutorialDataSave.h"
#include "model/event/EventTutorialFlag.h"
#include "net/NetworkManager.h"
#include "tutorial/EventTutorial.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/TutorialSaveData.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

// The server keeps a copy of which tutorials were seen, for the player's next device.

using Key = SaveData::Key;

constexpr double updateIntervalHours = 12;

std::span<const std::string_view> TutorialManager::GetDomainKeyList() { return LocalTutorials::DOMAINS; }

// ---- To the server

void TutorialManager::UpdateTutorialDateSave() {
    // Must come before the date is written: otherwise the time would be noted without an upload,
    // and the next one put off for twelve hours.
    if (isRestoreDue) return;
    TutorialSaveData record = SaveData::GetData<TutorialSaveData>(Key::Tutorial);
    const DateTime now = GlobalDataManager::I()->Now();
    // If the noted time lay 100 hours ahead, the test below alone would hold back uploads for 112
    // hours.
    const bool wasAhead = record.lastUploadDate > now.UnixSeconds();  // the clock, since put right
    if (!wasAhead && now.AddHours(-updateIntervalHours).UnixSeconds() < record.lastUploadDate) return;
    record.lastUploadDate = now.UnixSeconds();
    record.Save();
    TutorialDataSave();
}

void TutorialManager::TutorialDataSave() {
    if (isRestoreDue) return;
    Net::TutorialDataSaveApi api;
    for (const std::string_view domain : LocalTutorials::DOMAINS)
        api.Param.List.Add(Net::TutorialFlag{.Name = std::string(domain), .Value = LocalTutorials::BitsOf(domain)});
    api.Param.EventList = EventTutorial::GetAllEventSaveData();
    api.HoldWhileSent(&Waiting::Shielded);
    Net::NetworkManager::I()->Request(api);
}

// ---- Back from it

// What has any bit here keeps its own, unless both are to count.
static void Restore(const Net::TutorialFlag& flag, bool adds) {
    if (flag.Name.empty()) return;
    const int own = LocalTutorials::BitsOf(flag.Name);
    // Own bits 5 and the server's 2 give 7 if both count; otherwise 5 stays. A negative own value
    // is taken as 0, so its bits don't get into the result.
    if (own <= 0 || adds) LocalTutorials::SetBitsOf(flag.Name, std::max(own, 0) | flag.Value);
}

void TutorialManager::TutorialDataRestore() {
    Net::TutorialDataRestoreApi api;
    // Still tells how the last attempt went, so a first failure is reported and a repeated one is
    // not.
    api.ignoreError = isRestoreDue;  // the player has been told
    api.onError.Add(this, [this](Net::Error&) { isRestoreDue = true; });
    api.onSuccess.Add(this, [this](Net::TutorialDataRestoreResponse& response) {
        isRestoreDue = false;
        for (const Net::TutorialFlag& flag : response.List) Restore(flag, addsRestored);
        EventTutorial::Restore(response.EventList);
        SaveData::Save();
    });
    api.HoldWhileSent(&Waiting::Shielded);
    Net::NetworkManager::I()->Request(api);
}

}
