#pragma once
#include <string_view>
#include "engine/base/Math.h"

namespace Orbwell {

using Engine::Vec2;

// A region of the field around a centre: a circle, a part of one, or a box. Places are those of the character space,
// angles count counter-clockwise from straight up.
class SelectArea {
public:
    // "1,c,2.5" is a circle of that radius, "1,a,3,90,0" a quarter of one that opens upwards, and "3,b,1.5,5,true,45" a
    // box with half of its width and length, which begins at the centre and is turned. What can't be read is a circle.
    static SelectArea CreateSelectArea(std::string_view text);
    static SelectArea Circle(float radius);
    static SelectArea Arc(float radius, float degree, float angle);
    static SelectArea Box(Vec2 range, bool isForwardArea);

    void UpdateCenterPosition(Vec2 position);
    bool ContainsInRange(Vec2 position) const;
    void SetEulerAngle(float angle);
    bool IsBox() const { return kind == Kind::Box; }
    bool ExistsInUpperSide(Vec2 position) const;
    Vec2 Top() const { return centerPosition + normalizedUp * range.y; }

private:
    enum class Kind { Circle, Arc, Box };

    Kind kind = Kind::Circle;
    Vec2 centerPosition{0};
    Vec2 normalizedUp{0, 1};
    float angleOffset = 0;
    float radius = 0;
    float degree = 0;
    Vec2 startEdge{0}, endEdge{0};
    Vec2 range{0};
    bool isForwardArea = false;
};

}
