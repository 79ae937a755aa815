/*
 * Sends the seen tutorials to the server and merges its answer into the save data. There are two
 * kinds: bits for each domain, reached through LocalTutorials, and JSON flags for each event under
 * Key::EventTutorial, where the entry without an id lists the events. UpdateTutorialDateSave
 * limits how often TutorialDataSave runs; TutorialDataRestore goes the other way.
 */
#include <nlohmann/json.hpp>
#include "data/GlobalDataManager.h"
#include "model/account/TutorialDataSave.h"
#include "model/event/EventTutorialFlag.h"
#include "net/NetworkManager.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/TutorialSaveData.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

// The server keeps a copy of which tutorials were seen, for the player's next device.

using Json = nlohmann::json;
using Key = SaveData::Key;

constexpr double updateIntervalHours = 12;

std::span<const std::string_view> TutorialManager::GetDomainKeyList() { return LocalTutorials::DOMAINS; }

// Events keep theirs by name, {"first": true}, and a list says which events have any.
static Json Read(const std::string& text, const Json& otherwise) {
    // With exceptions off, unreadable text gives a discarded value, whose type matches neither an
    // array nor an object, so the caller gets its empty default.
    const Json json = Json::parse(text, nullptr, false);
    return json.type() == otherwise.type() ? json : otherwise;
}

static Json EventIds() { return Read(SaveData::GetString(Key::EventTutorial), Json::array()); }

// ---- To the server

void TutorialManager::UpdateTutorialDateSave() {
    TutorialSaveData record = SaveData::GetData<TutorialSaveData>(Key::Tutorial);
    const DateTime now = GlobalDataManager::I()->Now();
    // After an upload at 8:00, 19:00 is too early, as twelve hours before it is 7:00. At 20:00 the
    // times are equal and the upload goes ahead.
    if (now.AddHours(-updateIntervalHours).UnixSeconds() < record.lastUploadDate) return;
    record.lastUploadDate = now.UnixSeconds();
    record.Save();
    TutorialDataSave();
}

void TutorialManager::TutorialDataSave() {
    Net::TutorialDataSaveApi api;
    for (const std::string_view domain : LocalTutorials::DOMAINS)
        api.Param.List.Add(Net::TutorialFlag{.Name = std::string(domain), .Value = LocalTutorials::BitsOf(domain)});
    api.Param.EventList = Net::List<Net::EventTutorialFlag>(std::initializer_list<Net::EventTutorialFlag>());
    // The id 7 is dumped as "7", the same key that Restore makes with to_string. Entries that
    // aren't numbers or have no flags are left out.
    for (const Json& id : EventIds())
        if (const std::string values = SaveData::GetString(Key::EventTutorial, id.dump());
            id.is_number() && !values.empty())
            api.Param.EventList.Add(Net::EventTutorialFlag{.EventId = id.get<int>(), .Values = values});
    api.HoldWhileSent(&Waiting::Shielded);
    Net::NetworkManager::I()->Request(api);
}

// ---- Back from it

// What has any bit here keeps its own.
static void Restore(const Net::TutorialFlag& flag) {
    // With 0 here and 5 from the server, 5 is stored; with 2 here, 2 stays and nothing is joined.
    if (!flag.Name.empty() && LocalTutorials::BitsOf(flag.Name) <= 0) LocalTutorials::SetBitsOf(flag.Name, flag.Value);
}

// What was seen here or there has been seen.
static void Restore(const Net::EventTutorialFlag& event) {
    const std::string id = std::to_string(event.EventId);
    const Json before = Read(SaveData::GetString(Key::EventTutorial, id), Json::object());
    const Json kept = Read(event.Values, Json::object());
    Json flags = before;
    // Just a literal true is taken over, so a false from the server can't clear a flag. {"first":
    // true} here and {"first": false, "second": true} there leave both true.
    for (const auto& [name, isSeen] : kept.items())
        if (isSeen == true) flags[name] = true;
    if (flags == before) return;

    SaveData::SetString(Key::EventTutorial, id, flags.dump());
    Json ids = EventIds();
    // The list must name the event, or the next upload would pass over its flags.
    if (std::ranges::find(ids, Json(event.EventId)) == ids.end()) ids.push_back(event.EventId);
    SaveData::SetString(Key::EventTutorial, {}, ids.dump());
}

void TutorialManager::TutorialDataRestore() {
    Net::TutorialDataRestoreApi api;
    api.onSuccess.Add([](Net::TutorialDataRestoreResponse& response) {
        for (const Net::TutorialFlag& flag : response.List) Restore(flag);
        for (const Net::EventTutorialFlag& event : response.EventList) Restore(event);
        SaveData::Save();
    });
    api.HoldWhileSent(&Waiting::Shielded);
    Net::NetworkManager::I()->Request(api);
}

}
