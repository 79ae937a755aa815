#include "events/party/top/EventPartyUtility.h"
#include "data/GlobalDataManager.h"
#include "data/save/SaveData.h"
#include "engine/base/Text.h"

namespace Orbwell::EventPartyUtility {

using Key = SaveData::Key;

constexpr std::string_view EventPartyCommonID = "70000";

std::string GetLastBackGroundAsset(int eventId) {
    return SaveData::GetString(Key::EventBackGroundAsset, std::to_string(eventId));
}

void SetBackGroundAsset(int eventId, const std::string& asset) {
    SaveData::SetString(Key::EventBackGroundAsset, std::to_string(eventId), asset);
    SaveData::Save();
}

// Not saved: it is for the way from the result to the top. Who is sent to the title on that way, and comes to the party
// another day, must not find himself in a lobby that begins to play.
struct RetryWish {
    int eventId = 0;
    std::int64_t lobbyId = 0;
};

void KeepRetryLobby(int eventId, std::int64_t lobbyId) { Data<RetryWish>() = {eventId, lobbyId}; }

std::int64_t TakeRetryLobby(int eventId) {
    const RetryWish wish = std::exchange(Data<RetryWish>(), {});
    return wish.eventId == eventId ? wish.lobbyId : 0;
}

std::vector<int> GetLastPlayCharaIDs() {
    std::vector<int> charaIds;
    for (const std::string& id : Split(SaveData::GetString(Key::EventLastState, EventPartyCommonID), '|')) {
        if (id.empty()) break;
        charaIds.push_back(ReadNumber<int>(id).value_or(0));
    }
    return charaIds;
}

void SetLastPlayCharaIDs(const std::vector<int>& charaIds) {
    SaveData::SetString(Key::EventLastState, EventPartyCommonID, fmt::format("{}", fmt::join(charaIds, "|")));
    SaveData::Save();
}

void ResetLastPlayCharaIDs() {
    SaveData::DeleteKey(Key::EventLastState, EventPartyCommonID);
    SaveData::Save();
}

}
