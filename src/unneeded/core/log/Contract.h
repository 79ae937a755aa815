/*
 * Offers small checks for conditions, equality and null, which all pass through Check, the one
 * place that throws. The message is put together only after a check has failed. These are
 * functions and not macros, so the arguments are computed in every build, even where Check does
 * nothing.
 */
#pragma once
#include "engine/base/Format.h"

// Checks that throw, in a build that defines ASSERT_ENABLED, and do nothing in any other.
namespace Zelkor::Contract {

inline void Check([[maybe_unused]] bool holds, [[maybe_unused]] std::string_view format,
                  [[maybe_unused]] const auto&... values) {
#ifdef ASSERT_ENABLED
    if (!holds) throw std::logic_error(Engine::Format(format, values...));
#endif
}

inline void Assert(bool condition, std::string_view message) { Check(condition, "assertion failed: {0}", message); }
void Equals(const auto& a, const auto& b, std::string_view message = {}) {
    Check(a == b, "{0} != {1}: {2}", a, b, message);
}
void NotEquals(const auto& a, const auto& b, std::string_view message = {}) {
    Check(a != b, "{0} == {1}: {2}", a, b, message);
}
void Null(const auto& a, std::string_view message = {}) {
    // Names the type and not the value, so the value itself needs no text form.
    Check(!a, "{0} is not null: {1}", typeid(a).name(), message);
}
void NotNull(const auto& a, std::string_view message = {}) { Check(bool(a), " is null: {0}", message); }

}
