/*
 * Plays an event's opening by showing its parts and starting one shared state on all their
 * animators, and loads its sounds by itself.
 */
#include "events/framework/controller/EventOpeningDirection.h"
#include "core/sound/SoundManager.h"

namespace Orbwell {

constexpr const char* OpeningDirectionAnimatorStateName = "OP";

void EventOpeningDirection::OnPlayDirection() {
    Show();
    ShowAllBg();
    AllAnimatorControllerPlayAnimation(OpeningDirectionAnimatorStateName);
}

static Routine LoadSounds(std::vector<std::uint32_t> ids, Action<> onLoaded) {
    // An empty list skips the load but still reports back, or the one who asked would wait
    // forever.
    if (!ids.empty()) co_await SoundManager::I()->LoadSEsSync(ids);
    onLoaded();
}

Ask<> EventOpeningDirection::LoadSe(std::vector<std::uint32_t> ids) {
    return Ask<>([&](auto loaded) { StartRoutine(LoadSounds(std::move(ids), loaded)); });
}

void EventOpeningDirection::UnloadSe(const std::vector<std::uint32_t>& ids) {
    if (SoundManager::IsValid()) SoundManager::I()->UnloadSEs(ids);
}

}
