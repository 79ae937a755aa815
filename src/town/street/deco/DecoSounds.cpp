/*
 * Starts a decoration's sounds and keeps them in a list, so that their volume can follow its
 * distance and they can be stopped later. Play adds a sound, Update drops those that are gone and
 * sets the volume of the rest, and Stop and FadeOutAll take them off the list.
 */
#include "town/street/deco/DecoSounds.h"
#include "core/sound/SoundManager.h"
#include "engine/object/Transform.h"

namespace Orbwell {

// With a nearness of 0.5, a base of 0.8 and a curve that gives 0.5 at the present angle, this is
// 0.2; with nothing that turns, it is 0.4.
float DecoSounds::Sound::Volume(float nearness) const {
    return nearness * baseVolume * (turning ? rotationVolume.At(turning->Transform().EulerAngles().y) : 1);
}

void DecoSounds::Play(const DecoAction::PlaySEAction& action, bool isJingle, Ref<GameObject> turning, float nearness) {
    const auto manager = SoundManager::I();
    if (!manager) return;
    Sound sound{nullptr, action.Volume, action.RotationVolume, turning};
    // Worked out before the sound starts, so that it doesn't begin too loud and wait for Update to
    // correct it.
    const float volume = sound.Volume(nearness);
    sound.audio = isJingle ? manager->PlayJingle(std::uint32_t(action.SEID), volume, action.Pitch, action.Loop)
                           : manager->PlaySE(std::uint32_t(action.SEID), volume, action.Pitch, action.Loop, true);
    if (sound.audio) sounds.push_back(sound);
}

void DecoSounds::Update(float nearness) {
    // This must come first, as the loop below uses the audio without a check.
    std::erase_if(sounds, [](const Sound& sound) { return !sound.audio; });
    for (const Sound& sound : sounds) sound.audio->SetVolume(sound.Volume(nearness));
}

void DecoSounds::Stop(const DecoAction::StopLoopAudioAction& action) {
    const auto found = std::ranges::find_if(
        sounds, [&](const Sound& sound) { return sound.audio && sound.audio->id == std::uint32_t(action.AudioID); });
    if (found == sounds.end()) return;
    if (action.IsForceStop) found->audio->Stop();
    else if (action.IsFadeOut) found->audio->FadeOut(action.FadeDuration);
    else found->audio->StopLoop();
    sounds.erase(found);
}

void DecoSounds::FadeOutAll() {
    const auto manager = SoundManager::I();
    const bool isHeard = manager && manager->Object().IsActiveInHierarchy();  // the game may be ending
    for (const Sound& sound : std::exchange(sounds, {}))
        if (sound.audio && isHeard) sound.audio->FadeOut();
}

}
