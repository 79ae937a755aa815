#pragma once
#include "core/Game.h"

namespace Engine {
class AnimatorController;
}

// Which sounds motions play, so that they are there in time.
namespace Orbwell::LoadUtility {

// What the clips give to the methods of these names, each once, in the order in which it comes.
std::vector<int> GetEventNumbers(const Ref<AnimatorController>& animations,
                                 const std::vector<std::string_view>& methods);

std::vector<int> GetUsedSEIds(const Ref<AnimatorController>& animations);

// Ends when all have been tried.
Routine LoadAsyncSEs(Ref<AnimatorController> animations);

}
