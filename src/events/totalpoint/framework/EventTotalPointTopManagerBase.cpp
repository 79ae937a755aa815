/*
 * Holds the sounds of an event while its top is open, runs the lessons that are due, and stores
 * small progress numbers for each event. Loading and unloading both ask the event's data for the
 * list, so that data must still name the same sounds at the close. The progress functions need no
 * top: they work on the save data alone.
 */
#include "events/totalpoint/framework/EventTotalPointTopManagerBase.h"
#include "core/sound/SoundManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/save/SaveData.h"
#include "events/framework/data/TotalPointEventData.h"
#include "events/totalpoint/framework/EventTotalPointTopUiLayoutBase.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "tutorial/EventTutorial.h"
#include "tutorial/TutorialManager.h"

namespace Orbwell {

// ---- Its sounds

static std::vector<std::uint32_t> SoundsOfEvent(const EventTopManagerBase& top) {
    // Without the data the list is empty, so loading and unloading have nothing to do.
    const auto data = top.EventTopResource<EventTotalPointSecOutGameData>();
    return data ? data->SeIds() : std::vector<std::uint32_t>();
}

Routine EventTotalPointTopManagerBase::OnSetup() { return SoundManager::I()->LoadSEsSync(SoundsOfEvent(*this)); }

// The next visit begins with what comes from now on.
void EventTotalPointTopManagerBase::OnClose() {
    if (SoundManager::IsValid()) SoundManager::I()->UnloadSEs(SoundsOfEvent(*this));
    Data().ResetEventResultResponseFlag();
}

// ---- Its lessons. Meanwhile nothing else can be tapped

Routine EventTotalPointTopManagerBase::EventTutorialProcess() {
    const auto event = EventTopResponse()->Event;
    // An event that is over skips the reminder at the end too, not just the lessons.
    if (!event || event->IsEnded || event->IsExpire()) co_return;
    Guard locks = CommonUIManager::I()->HoldAllLocks();
    SetInputEnabled(true);
    // Asked once, before the first lesson starts, so what happens during one can't change which
    // others are due.
    const std::vector<Lesson> lessons = Lessons();
    for (const Lesson& lesson : lessons)
        if (lesson.isDue) co_await EventTutorial::Boot(EventID(), lesson.name, false);
    // Takes back the two steps from above in reverse order, before the wait, so that neither still
    // holds during the reminder.
    SetInputEnabled(false);
    locks.GiveBack();
    co_await TutorialManager::I()->WaitTutorialEnd();
    if (IsReminding()) co_await RemindOfLessons();
}

// ---- What the player has seen

static std::string ProgressKey(int eventId, std::string_view name) { return fmt::format("{}_{}", eventId, name); }

// Event 10013 with the name "DirectionProgress" is kept under "10013_DirectionProgress". The -1
// tells "nothing stored yet" from a stored 0.
int EventTotalPointUtility::LoadProgress(int eventId, std::string_view name) {
    return SaveData::GetInt(SaveData::Key::EventLastState, ProgressKey(eventId, name), -1);
}

void EventTotalPointUtility::SaveProgress(int eventId, std::string_view name, int index) {
    // A negative id stands for no event, and nothing is written for it.
    if (eventId < 0) return;
    SaveData::SetInt(SaveData::Key::EventLastState, ProgressKey(eventId, name), index);
    SaveData::Save();
}

int EventTotalPointUtility::LoadDirectionProgress(int eventId) { return LoadProgress(eventId, "DirectionProgress"); }
void EventTotalPointUtility::SaveDirectionProgress(int eventId, int currentDirectionIndex) {
    SaveProgress(eventId, "DirectionProgress", currentDirectionIndex);
}

}
