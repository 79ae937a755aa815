/*
 * Chooses the street's music and plays its sounds under one shared volume, StreetWorldSEVolume.
 * PlayStreetWorldSE remembers each sound with its own volume, so that FadeWorldTo can rescale
 * those still playing.
 */
#include "town/street/StreetSounds.h"
#include "core/sound/SoundManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/BgmData.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "town/street/StreetManager.h"

// What the street lets hear.
namespace Orbwell {

constexpr float SEFadeTime = 0.2f;

// It sounds like night when a parade can begin.
int StreetManager::BgmId() const {
    const ServerDataManager& data = Data();
    const bool isNight = data.UserParadePoint && data.UserParadePoint->IsParadeReady();
    return data.BGM.GetBgmId(isNight ? Net::BgmType::TownNight : Net::BgmType::TownDay);
}

Ref<AudioObject> StreetManager::PlayStreetWorldSE(std::uint32_t id, float volume, float pitch, bool loop) {
    std::erase_if(worldSounds, [](const WorldSound& sound) { return !sound.audio; });
    // At a shared volume of 0.5, a sound of 0.8 starts at 0.4. While the world is hushed it starts
    // silent and rises with the others.
    const auto audio = SoundManager::I()->PlaySE(id, StreetWorldSEVolume * volume, pitch, loop);
    if (audio) worldSounds.push_back({audio, volume});
    return audio;
}

void PlayOnStreet(std::uint32_t id) {
    if (const auto street = StreetManager::I()) street->PlayStreetWorldSE(id);
}

Guard StreetManager::HushWorld() {
    // Hushes may overlap: only the first fades out, and only the release of the last fades in
    // again.
    if (hushes++ == 0) FadeWorldTo(0);
    return Guard({this, [this] {
                      if (--hushes == 0) FadeWorldTo(1);
                  }});
}

void StreetManager::FadeWorldTo(float volume) {
    // The new fade starts from the volume reached so far, so a broken-off one makes no jump.
    worldFade.Kill();
    worldFade = TweenFromTo(this, StreetWorldSEVolume, volume, SEFadeTime, [this](float now) {
        StreetWorldSEVolume = now;
        for (const WorldSound& sound : worldSounds)
            if (sound.audio) sound.audio->SetVolume(now * sound.baseVolume);
    });
}

}
