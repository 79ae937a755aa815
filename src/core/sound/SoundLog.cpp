/*
 * Writes a line for a requested sound with the nearest callers that aren't mere go-betweens, taken
 * from the call stack.
 */
#include "core/sound/SoundLog.h"
#include <iostream>
#include "engine/app/Options.h"
#include "engine/base/CallStack.h"

namespace Orbwell {

constexpr std::size_t MOST_CALLERS = 4;

// Through these a sound is asked for. Who has called them is what the log should tell.
constexpr const char* MESSENGERS[] = {"LogSound(",      "SoundManager::",    "BGMController::", "Orbwell::PlaySE(",
                                      "::PlayOpenSE(",  "::PlayCloseSE(",    "Engine::Call(",   "Engine::Action<",
                                      "Engine::Event<", "GameObject::Call(", "Binding::Call("};

static bool IsMessenger(const std::string& function) {
    return std::ranges::any_of(MESSENGERS, [&](const char* part) { return function.find(part) != function.npos; });
}

void LogSound(std::string_view what) {
    if (!Engine::Options::I().tellsSounds) return;
    std::vector<std::string> callers = Engine::CallStack();
    // Must come before the names are shortened, since several patterns include the opening
    // bracket.
    std::erase_if(callers, &IsMessenger);
    callers.resize(std::min(callers.size(), MOST_CALLERS));
    // "Town::Open(int)" becomes "Town::Open"; a name without a bracket stays whole, as find then
    // gives the largest number.
    for (std::string& caller : callers) caller.resize(std::min(caller.find('('), caller.size()));
    std::clog << fmt::format("[sound:Trace] {} for {}\n", what, fmt::join(callers, " < "));
}

}
