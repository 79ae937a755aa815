/*
 * Adds up play time in stretches and carries the sum through the save data.
 */
#include "core/time/PlayTimeManager.h"
#include "core/time/Time.h"
#include "data/save/SaveData.h"

namespace Orbwell {

static const std::string PlayTimeKey = "PlayTimeManager_PlayTime";

void PlayTimeManager::SetStart() {
    seconds = std::max(SaveData::GetFloat(SaveData::Key::PlayTime, PlayTimeKey), 0.f);
    isKnown = true;
    startTime = Time::Now();
}

float PlayTimeManager::GetFloat() {
    // Moving the start to now counts each stretch once: started at 10, a call at 15 adds 5 and one
    // at 18 adds 3.
    if (startTime) seconds += float(std::max(Time::Now() - *std::exchange(startTime, Time::Now()), 0.));
    return seconds;
}

void PlayTimeManager::SaveCurrent() {
    // Before SetStart the sum lacks what was saved, and writing it would overwrite that.
    if (isKnown) SaveData::SetFloat(SaveData::Key::PlayTime, PlayTimeKey, GetFloat());
    SaveData::Save();
}

}
