#pragma once
#include <memory>
#include <optional>
#include <vector>
#include "core/Game.h"

// Regions to place objects in at random: shapes that add area, and shapes that cut some away.
namespace Orbwell::ObjectSpace {

class SpaceAbstract {
public:
    virtual ~SpaceAbstract() = default;
    virtual Vec2 GetRandomPoint() const = 0;
    virtual float CalcArea() const = 0;
    virtual bool IsContainPoint(Vec2 position) const = 0;  // not on the border

    bool isAdd = true;  // otherwise it cuts
};

class BoxSpace final : public SpaceAbstract {
public:
    BoxSpace() = default;
    BoxSpace(float x, float y, float width, float height) : centerPos(x, y), width(width), height(height) {}

    Vec2 GetRandomPoint() const override;
    float CalcArea() const override { return width * height; }
    bool IsContainPoint(Vec2 position) const override;

    Vec2 centerPos{0};
    float width = 0;
    float height = 0;
};

class CircleSpace final : public SpaceAbstract {
public:
    CircleSpace() = default;
    CircleSpace(float x, float y, float radius) : centerPos(x, y), maxRadius(radius) {}

    Vec2 GetRandomPoint() const override;  // more of them near the centre
    float CalcArea() const override;
    bool IsContainPoint(Vec2 position) const override;

    Vec2 centerPos{0};
    float maxRadius = 0;
};

// A shape cuts only what was added before it.
class CombinedSpace {
public:
    void AddSpace(Shared<SpaceAbstract> space);
    std::vector<Shared<SpaceAbstract>> LoadSpaceList() const;

    // Nothing where the cuts leave no room, or so little that it isn't found.
    std::optional<Vec2> GetRandomPoint() const;

    // Whether no shape from that index on cuts the point away.
    bool IsContainedPoint(Vec2 position, int areaInfoListIndex) const;

    int spawnCount = 0;  // how many objects are to be placed, for whoever places them

private:
    struct AreaInfo {
        float area;  // when it was added
        Shared<SpaceAbstract> space;
    };

    std::optional<Vec2> TryRandomPoint() const;

    std::vector<AreaInfo> areaInfoList;
    float cachedTotalArea = 0;
};

}
