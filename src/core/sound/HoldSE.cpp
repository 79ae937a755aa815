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

}
