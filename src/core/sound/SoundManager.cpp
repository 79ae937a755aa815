#include "core/sound/SoundManager.h"
#include "core/sound/AudioData.h"
#include "engine/content/Bundle.h"
#include "engine/sound/Sound.h"

namespace Orbwell {

void SoundManager::PlaySE(std::uint32_t id, float volume, float pitch) {
    const Ref<AudioData> data = Resources::Load<AudioData>(fmt::format("Audio/SE_{:06}", id));
    if (!data) return;
    auto& source = Object().AddChild("SE").AddComponent<AudioSource>();
    source.clip = data->clip;
    source.volume = volume;
    source.pitch = pitch;
    source.Play();
}

}
