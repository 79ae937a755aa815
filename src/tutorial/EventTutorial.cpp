/*
 * Remembers which lessons of an event were shown, and plays one that wasn't. The save holds a JSON
 * object of flags under each event's id, and under the same key without an id the list of those
 * events; SetFlag keeps the two in step. Boot checks the flag and the script, then waits while the
 * tutorial manager runs the lesson. The last two functions turn the stored flags into a list for
 * the server and take such a list back.
 */
#include "tutorial/EventTutorial.h"
#include <nlohmann/json.hpp>
#include "assets/AssetBundleLoader.h"
#include "data/save/SaveData.h"
#include "engine/base/Text.h"
#include "engine/flow/Answer.h"
#include "model/event/EventTutorialFlag.h"
#include "model/map/Attraction.h"
#include "outgame/hub/OutGameUI.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/UIShield.h"

namespace Orbwell {

using EventFlags = nlohmann::json;

// Each event keeps its lessons by name, {"outgame_top_tips": true}, and a list says which events have any.
static EventFlags ReadFlags(const std::string& text, const EventFlags& otherwise) {
    // Parsing throws nothing here: broken text gives a discarded value, whose type is neither
    // object nor array, so the fallback is used. JSON of the wrong kind ends the same way.
    const EventFlags json = EventFlags::parse(text, nullptr, false);
    return json.type() == otherwise.type() ? json : otherwise;
}

static EventFlags FlagsOf(int eventId) {
    return ReadFlags(SaveData::GetString(SaveData::Key::EventTutorial, std::to_string(eventId)), EventFlags::object());
}

static EventFlags StoredEvents() {
    return ReadFlags(SaveData::GetString(SaveData::Key::EventTutorial), EventFlags::array());
}

std::string EventTutorial::UnlockDifficultyTutorial(Net::AttractionDifficulty difficulty) {
    // A difficulty whose name is "Hard" gives "unlock_hard".
    return "unlock_" + ToLower(NameOf(difficulty));
}

bool EventTutorial::GetFlag(int eventId, std::string_view name) {
    const EventFlags flags = FlagsOf(eventId);
    const auto flag = flags.find(name);
    // Only a JSON true counts. A missing name, a false or a number such as 1 all read as not
    // shown.
    return flag != flags.end() && *flag == true;
}

void EventTutorial::SetFlag(int eventId, std::string_view name, bool flag, bool isSave) {
    // The whole object is read, changed and written back, so the event's other flags stay as they
    // were.
    EventFlags flags = FlagsOf(eventId);
    flags[std::string(name)] = flag;
    SaveData::SetString(SaveData::Key::EventTutorial, std::to_string(eventId), flags.dump());
    EventFlags ids = StoredEvents();
    // An id is listed once, however many flags its event has: flags for 7, 7 and 9 leave [7, 9].
    // GetAllEventSaveData finds events only through this list.
    if (std::ranges::find(ids, EventFlags(eventId)) == ids.end()) ids.push_back(eventId);
    SaveData::SetString(SaveData::Key::EventTutorial, {}, ids.dump());
    if (isSave) SaveData::Save();
}

// An event needn't bring every lesson that a screen asks for.
static bool HasEventScript(const std::string& path) {
    const auto bundles = AssetBundleLoader::I()->GetAllAssetBundles();
    return std::ranges::count(bundles, TutorialManager::TutorialAssetBundleFormat(path)) > 0;
}

// The name is taken by value, so the routine owns it for as long as it waits.
Routine EventTutorial::Boot(int eventId, std::string name, bool isShieldFade, bool isShieldOverlay) {
    const std::string path = fmt::format("tutorial/event_{}_{}", eventId, name);
    // All of this is checked before the wait, so a lesson already shown, no manager or no script
    // ends the routine at once, without a shield and without setting the flag.
    if (GetFlag(eventId, name) || !TutorialManager::IsValid() || !HasEventScript(path)) co_return;
    co_await Ask<>([&](auto over) {
        TutorialManager::I()->StartAssetInstruction(
            path, over, [=] { SetFlag(eventId, name); },
            OutGameUI::IsValid() ? OutGameUI::I()->Shield()->Hold(isShieldFade, isShieldOverlay) : Guard());
    });
}

Zelkor::Net::List<Net::EventTutorialFlag> EventTutorial::GetAllEventSaveData() {
    Zelkor::Net::List<Net::EventTutorialFlag> events{std::initializer_list<Net::EventTutorialFlag>()};
    // For a whole number, dump writes the same digits as std::to_string in SetFlag, so 12 finds
    // the text under "12". Entries that aren't numbers, or have no text, are left out.
    for (const EventFlags& id : StoredEvents())
        if (const std::string values = SaveData::GetString(SaveData::Key::EventTutorial, id.dump());
            id.is_number() && !values.empty())
            events.Add(Net::EventTutorialFlag{.EventId = id.get<int>(), .Values = values});
    return events;
}

void EventTutorial::Restore(const Zelkor::Net::List<Net::EventTutorialFlag>& events) {
    for (const Net::EventTutorialFlag& event : events)
        for (const auto& [name, isSeen] : ReadFlags(event.Values, EventFlags::object()).items())
            if (isSeen == true && !GetFlag(event.EventId, name)) SetFlag(event.EventId, name, true, false);
}

}
