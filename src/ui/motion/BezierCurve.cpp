/*
 * Evaluates Bézier curves as a weighted sum of their control points and measures them by straight
 * pieces between sampled points. For even speed, a share of the whole length is looked up in the
 * table of LengthsOf and turned back into a curve parameter. Nothing is cached: each length or
 * even-speed query samples the curve again.
 */
#include "ui/motion/BezierCurve.h"
#include <algorithm>
#include <array>
#include <cmath>

namespace Orbwell {

constexpr int PARTS = 16;  // straight ones, which the length is measured by

// ---- Points

Vec3 BezierCurve::BezierCurveFunction(const std::vector<Vec3>& controlPoints, float t) {
    Vec3 point(0);
    // -1 without points, so the loop doesn't run and the sum stays at the origin.
    const int n = int(controlPoints.size()) - 1;
    for (int i = 0; i <= n; ++i) point += Bernstein(i, n, t) * controlPoints[i];
    return point;
}

float BezierCurve::Bernstein(int i, int n, float t) {
    // For n = 2 and t = 0.5 the weights are 0.25, 0.5 and 0.25. At the ends pow(0, 0) is 1, so the
    // curve meets its first and last point.
    return Binaminal(i, n) * std::pow(t, float(i)) * std::pow(1 - t, float(n - i));
}

// For 2 of 4: 24 / (2 * 2) = 6. A float holds factorials up to 34!, so the degree must stay within
// 34.
float BezierCurve::Binaminal(int i, int n) { return Factorial(n) / (Factorial(i) * Factorial(n - i)); }

float BezierCurve::Factorial(int n) {
    float product = 1;
    for (int factor = 2; factor <= n; ++factor) product *= float(factor);
    return product;
}

// ---- Lengths

// How long the way is up to the end of each part.
static std::array<float, PARTS + 1> LengthsOf(const BezierCurve& curve) {
    std::array<float, PARTS + 1> lengths{};
    Vec3 last = curve.Evaluate(0);
    for (int i = 1; i <= PARTS; ++i) {
        const Vec3 next = curve.Evaluate(float(i) / PARTS);
        lengths[i] = lengths[i - 1] + glm::distance(last, next);
        last = next;
    }
    return lengths;
}

float BezierCurve::GetDistance() const { return LengthsOf(*this).back(); }

Vec3 BezierCurve::EvaluateUniformSpeed(float t) const {
    const auto lengths = LengthsOf(*this);
    const float way = std::clamp(t, 0.f, 1.f) * lengths.back();
    // The search leaves out the first and last entry, so the result is between 1 and PARTS and has
    // an entry before it, even if rounding puts the way beyond the end.
    const auto end = std::lower_bound(lengths.begin() + 1, lengths.end() - 1, way);
    const float start = *(end - 1);
    // A part without length, as when all points coincide, would divide by zero.
    const float share = *end > start ? (way - start) / (*end - start) : 0;
    // Halfway through the third part this is (2 + 0.5) / 16 = 0.15625.
    return Evaluate((float(end - lengths.begin() - 1) + share) / PARTS);
}

float CurveUtils::GetDistance(const ICurve& curve, float deltaPosition) {
    Vec3 last = curve.Evaluate(0);
    float total = 0;
    const auto goTo = [&](float t) {
        const Vec3 next = curve.Evaluate(t);
        total += glm::distance(last, next);
        last = next;
    };
    // A step of 0 or less would never reach 1, so only the straight distance between the ends is
    // taken. Steps of 0.4 go to 0.4, 0.8 and 1.2, then back to 1: a straight line of 10 gives 14.
    if (deltaPosition > 0)
        for (float t = 0; t < 1;) goTo(t += deltaPosition);
    goTo(1);
    return total;
}

}
