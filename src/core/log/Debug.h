#pragma once
#include <iostream>
#include "engine/base/Format.h"
#include "engine/base/Log.h"

// What the game tells those who develop it, with places for values. Errors always go to the engine's log, the rest only
// in a build that defines ENABLE_LOG.
namespace Orbwell::Debug {

#ifdef ENABLE_LOG
constexpr bool IS_TALKATIVE = true;
#else
constexpr bool IS_TALKATIVE = false;
#endif

// A text without values is taken as it stands.
std::string TextOf(std::string_view format, const auto&... values) {
    if constexpr (sizeof...(values) == 0) return std::string(format);
    else return Engine::Format(format, values...);
}

void LogError(std::string_view format, const auto&... values) { Engine::LogError(TextOf(format, values...)); }

void LogWarning([[maybe_unused]] std::string_view format, [[maybe_unused]] const auto&... values) {
    if constexpr (IS_TALKATIVE) std::clog << "[Warning] " << TextOf(format, values...) << '\n';
}

void Log([[maybe_unused]] std::string_view format, [[maybe_unused]] const auto&... values) {
    if constexpr (IS_TALKATIVE) std::clog << TextOf(format, values...) << '\n';
}

}
