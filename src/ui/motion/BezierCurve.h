#pragma once
#include <vector>
#include "engine/base/Math.h"

namespace Orbwell {

using Engine::Vec3;

struct ICurve {
    virtual ~ICurve() = default;
    virtual Vec3 Evaluate(float t) const = 0;  // from 0 to 1
};

// A Bézier curve of any degree, one less than its points. Without any it stays at the origin.
class BezierCurve final : public ICurve {
public:
    BezierCurve() = default;
    explicit BezierCurve(std::vector<Vec3> controlPoints) : controlPoints(std::move(controlPoints)) {}

    Vec3 Evaluate(float t) const override { return BezierCurveFunction(controlPoints, t); }

    // Where a traveller of even speed is: half of the way lies before 0.5.
    Vec3 EvaluateUniformSpeed(float t) const;
    float GetDistance() const;

    static Vec3 BezierCurveFunction(const std::vector<Vec3>& controlPoints, float t);
    static float Bernstein(int i, int n, float t);
    static float Binaminal(int i, int n);
    static float Factorial(int n);

private:
    std::vector<Vec3> controlPoints;
};

namespace CurveUtils {

// Goes along it in steps of that size, and back from the last one if that went too far.
float GetDistance(const ICurve& curve, float deltaPosition);

}

}
