/*
 * Keeps whole numbers within limits.
 */
#pragma once
#include <algorithm>

namespace Orbwell::Experimental::MathExtensions {

/* If the limits cross, `min` wins: Clamp(5, 8, 3) gives 8. */
constexpr int Clamp(int value, int min, int max) { return std::max(min, std::min(value, max)); }
constexpr int ClampMin(int value, int min) { return std::max(value, min); }
constexpr int ClampMax(int value, int max) { return std::min(value, max); }

}
