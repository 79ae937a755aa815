/*
 * Stops the animator, loads the sounds that its clips name, and then lets it run, so that the
 * clips' calls to PlaySE and PlayJingle find them loaded. `isEndAnimation` passes the end of the
 * first pass on to WaitEnd.
 */
#include "core/animation/AnimationPlaySound.h"
#include "core/animation/AnimationPlaySE.h"
#include "core/animation/LoadUtility.h"
#include "core/sound/HoldSE.h"
#include "core/sound/SoundManager.h"
#include "engine/animation/Animator.h"

namespace Orbwell {

void AnimationPlaySound::OnFirstFrame() { StartRoutine(LoadAndPlay()); }

Routine AnimationPlaySound::LoadAndPlay() {
    const auto animator = Object().GetComponent<Animator>();
    if (!SoundManager::IsValid()) co_return;
    std::vector<std::uint32_t> ids;
    // Numbers of 0 or less are left out: as unsigned, -1 would become 4294967295.
    for (const int id : LoadUtility::GetEventNumbers(animator->Controller(), {"PlaySE", "PlayJingle"}))
        if (id > 0) ids.push_back(std::uint32_t(id));

    // Must come before the wait, or the clips could call for sounds that are still loading.
    animator->speed = 0;
    co_await LoadSEsFor(sounds, ids);
    animator->SetEnabled(true);
    animator->speed = 1;
    co_await animator->OnePass();
    isEndAnimation = true;
}

void AnimationPlaySound::PlaySE(int id) {
    DropEnded(playingAudios);
    const auto sound = SoundManager::I();
    if (const auto audio = sound ? sound->PlaySE(std::uint32_t(id)) : nullptr) playingAudios.push_back(audio);
}

void AnimationPlaySound::PlayJingle(int id) {
    DropEnded(playingAudios);
    const auto sound = SoundManager::I();
    if (const auto audio = sound ? sound->PlayJingle(std::uint32_t(id)) : nullptr) playingAudios.push_back(audio);
}

// Looks once a frame, and returns at once if the pass is already over.
Routine AnimationPlaySound::WaitEnd() {
    while (!isEndAnimation) co_await NextFrame();
}

}
