#include "events/party/top/EventPartyUtility.h"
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

// As a text: ids of lobbies are longer than the numbers of the save.
void KeepRetryLobby(int eventId, std::int64_t lobbyId) {
    SaveData::SetString(Key::EventSpecialStart, std::to_string(eventId), std::to_string(lobbyId));
}

std::int64_t TakeRetryLobby(int eventId) {
    const std::string event = std::to_string(eventId), kept = SaveData::GetString(Key::EventSpecialStart, event);
    if (kept.empty()) return 0;
    SaveData::DeleteKey(Key::EventSpecialStart, event);
    SaveData::Save();
    return ReadNumber<std::int64_t>(kept).value_or(0);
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
