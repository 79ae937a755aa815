/*
 * Shares the right to unload a sound among its holders: when the last one goes, the guard calls
 * UnloadSE.
 */
#include "core/sound/HoldSE.h"
#include "core/sound/AudioData.h"
#include "core/sound/SoundManager.h"

namespace Orbwell {

// Weak, so that this map itself keeps no sound loaded.
static std::map<std::uint32_t, std::weak_ptr<Guard>> holds;

static HeldSE Hold(Ref<SoundManager> manager, std::uint32_t id) {
    const auto hold = std::make_shared<Guard>(Action<>(manager.Get(), [manager, id] { manager->UnloadSE(id); }));
    holds[id] = hold;
    return hold;
}

HeldSE HoldSE(Ref<AudioData> sound) {
    const auto manager = SoundManager::I();
    if (!manager || !sound) return nullptr;
    // Empty for a sound that was loaded without a hold, so nobody here unloads it.
    if (manager->GetAudioData(sound->id)) return holds[sound->id].lock();
    manager->AddSE(*sound);
    return Hold(manager, sound->id);
}

Routine LoadSEsFor(Guard& holder, std::vector<std::uint32_t> ids) {
    holder.GiveBack();
    const auto manager = SoundManager::I();
    if (!manager) return {};
    std::vector<HeldSE> held;
    std::vector<std::uint32_t> missing;
    for (const std::uint32_t id : std::set(ids.begin(), ids.end())) {
        if (id == 0) continue;
        const bool isThere = bool(manager->GetAudioData(id));
        if (!isThere) missing.push_back(id);
        held.push_back(holds[id].lock());
        // Made before loading ends, so that others who ask meanwhile share it.
        if (!isThere && !held.back()) held.back() = Hold(manager, id);
    }
    // The action's copy of the list is what keeps the holds.
    holder = Action<>([held] {});
    return manager->LoadSEsSync(missing);
}

}
