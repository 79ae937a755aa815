#include "events/totalpoint/framework/EventTotalPointTopManagerBase.h"
#include "core/sound/SoundManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/save/SaveData.h"
#include "events/framework/data/TotalPointEventData.h"
#include "events/totalpoint/framework/EventTotalPointTopUiLayoutBase.h"

namespace Orbwell {

static std::vector<std::uint32_t> SoundsOfEvent(const EventTopManagerBase& top) {
    const auto data = top.EventTopResource<EventTotalPointSecOutGameData>();
    return data ? data->SeIds() : std::vector<std::uint32_t>();
}

Routine EventTotalPointTopManagerBase::OnSetup() { return SoundManager::I()->LoadSEsSync(SoundsOfEvent(*this)); }

// The next visit begins with what comes from now on.
void EventTotalPointTopManagerBase::OnClose() {
    if (SoundManager::IsValid()) SoundManager::I()->UnloadSEs(SoundsOfEvent(*this));
    Data().ResetEventResultResponseFlag();
}

static std::string ProgressKey(int eventId) { return fmt::format("{}_DirectionProgress", eventId); }

int EventTotalPointUtility::LoadDirectionProgress(int eventId) {
    return SaveData::GetInt(SaveData::Key::EventLastState, ProgressKey(eventId), -1);
}

void EventTotalPointUtility::SaveDirectionProgress(int eventId, int currentDirectionIndex) {
    if (eventId < 0) return;
    SaveData::SetInt(SaveData::Key::EventLastState, ProgressKey(eventId), currentDirectionIndex);
    SaveData::Save();
}

}
