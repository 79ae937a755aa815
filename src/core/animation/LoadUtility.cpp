/*
 * Collects the numbers that clips hand to chosen methods, and has the sound manager load those
 * that belong to PlaySE.
 */
#include "core/animation/LoadUtility.h"
#include "core/sound/SoundManager.h"
#include "engine/animation/AnimatorController.h"

namespace Orbwell::LoadUtility {

std::vector<int> GetEventNumbers(const Ref<AnimatorController>& animations,
                                 const std::vector<std::string_view>& methods) {
    std::vector<int> numbers;
    if (!animations) return numbers;
    // Searching the list before adding keeps the order of first use: events with 7, 3 and 7 give
    // 7, 3. A set would sort them.
    for (const Ref<AnimationClip>& clip : animations->Clips())
        for (const ClipEvent& event : clip->events)
            if (std::ranges::find(methods, event.method) != methods.end() &&
                std::ranges::find(numbers, event.number) == numbers.end())
                numbers.push_back(event.number);
    return numbers;
}

std::vector<int> GetUsedSEIds(const Ref<AnimatorController>& animations) {
    return GetEventNumbers(animations, {"PlaySE"});
}

Routine LoadAsyncSEs(Ref<AnimatorController> animations) {
    const std::vector<int> ids = GetUsedSEIds(animations);
    // Not a coroutine itself, so the ids are gathered during the call and not at the first wait.
    return SoundManager::I()->LoadSEsSync(std::vector<std::uint32_t>(ids.begin(), ids.end()));
}

}
