/*
 * Keeps a clock made of a given date plus the scaled time of the frames since then, and measures
 * how long ago a date was. GetElapsed asks the default provider, so an override serves it before
 * the scene's own clock does.
 */
#include "unneeded/core/time/TimeProvider.h"
#include <stdexcept>
#include "core/time/Time.h"
#include "unneeded/core/time/DateTimeUtil.h"

namespace Orbwell {

static Shared<const ITimeProvider> providerOverride;

const ITimeProvider& TimeProvider::DefaultProvider() {
    if (providerOverride) return *providerOverride;
    if (!I()) throw std::logic_error("no time provider");
    return *I();
}

void TimeProvider::SetDefaultProvider(Shared<const ITimeProvider> provider) { providerOverride = std::move(provider); }

void TimeProvider::Init() { World::I().onPause.Add({this, &TimeProvider::OnPause}); }

void TimeProvider::SetAuthorizedTime(DateTime time) {
    authorizedTime = time;
    // Frames counted so far belong to the old date, so the count starts over with the new one.
    timeElapsed = 0;
}

DateTime TimeProvider::Time() const {
    if (!authorizedTime) throw std::logic_error("unauthroized time");
    // A date of 12:00:00, 90 counted seconds and a timeAdd of 30 give 12:02:00.
    return authorizedTime->AddSeconds(timeElapsed + timeAdd);
}

void TimeProvider::OnFrame() { timeElapsed += double(Time::DeltaTime()) * timeScale; }

// No frames come while the game is paused.
void TimeProvider::OnPause(bool isPaused) {
    // The pause is later added to the date and not to timeElapsed, so timeScale doesn't stretch
    // it.
    if (isPaused) timePaused = DateTime::UtcNow();
    else if (authorizedTime) *authorizedTime += DateTime::UtcNow() - timePaused;
}

TimeSpan DateTimeUtil::GetElapsed(DateTime time) {
    if (!IsValid(time)) return {};
    return TimeProvider::DefaultProvider().Time() - time;
}

}
