#include "core/sound/HoldSE.h"
#include "core/sound/AudioData.h"
#include "core/sound/SoundManager.h"

namespace Orbwell {

HeldSE HoldSE(Ref<AudioData> sound) {
    static std::map<std::uint32_t, std::weak_ptr<Guard>> holds;
    const auto manager = SoundManager::I();
    if (!manager || !sound) return nullptr;
    if (manager->GetAudioData(sound->id)) return holds[sound->id].lock();

    manager->AddSE(*sound);
    const auto hold =
        std::make_shared<Guard>(Action<>(manager.Get(), [manager, id = sound->id] { manager->UnloadSE(id); }));
    holds[sound->id] = hold;
    return hold;
}

Routine LoadSEsFor(Guard& holder, std::vector<std::uint32_t> ids) {
    holder.GiveBack();
    const auto manager = SoundManager::I();
    if (!manager) return {};
    std::erase_if(ids, [&](std::uint32_t id) { return id == 0 || manager->GetAudioData(id); });
    holder = Action<>(manager.Get(), [manager, ids] { manager->UnloadSEs(ids); });
    return manager->LoadSEsSync(ids);
}

}
