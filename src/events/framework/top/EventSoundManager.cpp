/*
 * Loads and unloads shared sounds by counting their holders, so each LoadSe needs an UnloadSe with
 * the same ids.
 */
#include "events/framework/top/EventSoundManager.h"
#include "core/sound/SoundManager.h"

namespace Orbwell {

void EventSoundManager::LoadSe(std::vector<std::uint32_t> ids, Action<> onComplete) {
    // Counts every id but keeps only new ones for loading: the first holder makes it 1, a second
    // makes it 2 and the id is dropped.
    std::erase_if(ids, [this](std::uint32_t id) { return ++seReferenceDictionary[id] > 1; });
    StartRoutine(LoadNew(std::move(ids), std::move(onComplete)));
}

Routine EventSoundManager::LoadNew(std::vector<std::uint32_t> ids, Action<> onComplete) {
    const auto sounds = SoundManager::I();
    if (sounds && !ids.empty()) co_await sounds->LoadSEsSync(ids);
    // Whoever wanted it may have gone meanwhile.
    for (const std::uint32_t id : ids)
        if (sounds && !seReferenceDictionary.contains(id)) sounds->UnloadSE(id);
    onComplete();
}

void EventSoundManager::UnloadSe(const std::vector<std::uint32_t>& ids) {
    for (const std::uint32_t id : ids) {
        const auto held = seReferenceDictionary.find(id);
        // Ids that aren't held are skipped, and so are those with holders left.
        if (held == seReferenceDictionary.end() || --held->second > 0) continue;
        seReferenceDictionary.erase(held);
        if (const auto sounds = SoundManager::I()) sounds->UnloadSE(id);
    }
}

void EventSoundManager::Release() {
    // Unloads each sound once, whatever its count, and leaves the dictionary empty.
    for (const auto& [id, count] : std::exchange(seReferenceDictionary, {}))
        if (const auto sounds = SoundManager::I()) sounds->UnloadSE(id);
}

}
