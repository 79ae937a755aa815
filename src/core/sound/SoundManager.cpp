#include "core/sound/SoundManager.h"
#include "engine/Assets.h"
#include "engine/sound/Sound.h"

namespace Orbwell {

void SoundManager::PlaySE(std::uint32_t id, float volume, float pitch) {
    auto& source = Object().AddChild("SE").AddComponent<AudioSource>();
    source.clip = Assets::I().Find<AudioClip>(fmt::format("Audio/SE_{:06}", id));
    source.volume = volume;
    source.pitch = pitch;
    source.Play();
}

}
