/*
 * Starts sounds by number and keeps those that have not ended in a list, which is cleaned at each
 * use and not each frame. The sounds of a place are started without entering that list.
 */
#include "core/animation/AnimationPlaySE.h"
#include "core/animation/LoadUtility.h"
#include "core/sound/SoundManager.h"
#include "engine/animation/Animator.h"

namespace Orbwell {

void DropEnded(std::vector<Ref<AudioObject>>& audios) {
    std::erase_if(audios, [](const Ref<AudioObject>& audio) {
        // One that waits is not playing yet, but must stay. Empty references go as well.
        return !audio || !(audio->CheckPlaying() || audio->IsWaitingForPlay());
    });
}

void AnimationPlaySE::PlaySE(int id) {
    DropEnded(playingAudios);
    if (const auto sound = SoundManager::I()) playingAudios.push_back(sound->PlaySE(std::uint32_t(id)));
}

std::vector<Ref<AudioObject>> AnimationPlaySE::GetPlayingAudios() {
    DropEnded(playingAudios);
    return playingAudios;
}

std::vector<int> AnimationPlaySE::GetSeIds() const {
    const auto animator = Object().GetComponent<Animator>();
    // Without an animator the controller is null, and the list comes back empty.
    return LoadUtility::GetUsedSEIds(animator ? animator->Controller() : nullptr);
}

std::vector<std::uint32_t> AnimationPlaySE::GetUintSeIds() const {
    const std::vector<int> ids = GetSeIds();
    return {ids.begin(), ids.end()};
}

void AnimationEnvironmentPlaySE::PlaySE(int id) {
    if (const auto sound = SoundManager::I()) sound->PlaySE(std::uint32_t(id), 1, 1, false, true);
}

}
