/*
 * Picks random points from boxes and circles that add area, leaving out what others cut away.
 * CombinedSpace draws an adding shape by its share of the total area, takes a point in it, and
 * draws anew if a later cut contains that point.
 */
#include "unneeded/space/ObjectSpace.h"
#include <glm/geometric.hpp>
#include <numbers>
#include "engine/base/Random.h"

namespace Orbwell::ObjectSpace {

// ---- Shapes

Vec2 BoxSpace::GetRandomPoint() const {
    // A value of 0.75 gives 0.25, a quarter of the width to the right of the centre.
    const float x = GameRandom().Value() - 0.5f;
    const float y = GameRandom().Value() - 0.5f;
    return centerPos + Vec2(width * x, height * y);
}

bool BoxSpace::IsContainPoint(Vec2 position) const {
    const Vec2 distance = glm::abs(position - centerPos);
    return distance.x < width / 2 && distance.y < height / 2;
}

Vec2 CircleSpace::GetRandomPoint() const {
    const float angle = glm::radians(GameRandom().Range(0.f, 360.f));
    return centerPos + Vec2(std::cos(angle), std::sin(angle)) * (maxRadius * GameRandom().Value());
}

float CircleSpace::CalcArea() const { return maxRadius * (maxRadius * std::numbers::pi_v<float>); }

bool CircleSpace::IsContainPoint(Vec2 position) const { return glm::distance(position, centerPos) < maxRadius; }

// ---- All together

void CombinedSpace::AddSpace(Shared<SpaceAbstract> space) {
    const float area = space->CalcArea();
    if (space->isAdd) cachedTotalArea += area;
    areaInfoList.push_back({area, std::move(space)});
}

std::vector<Shared<SpaceAbstract>> CombinedSpace::LoadSpaceList() const {
    std::vector<Shared<SpaceAbstract>> spaces;
    for (const AreaInfo& info : areaInfoList) spaces.push_back(info.space);
    return spaces;
}

std::optional<Vec2> CombinedSpace::GetRandomPoint() const {
    // Without a limit, cuts that cover everything would keep this loop going for ever.
    constexpr int MAX_TRIES = 10'000;
    for (int i = 0; i < MAX_TRIES; ++i)
        if (const auto point = TryRandomPoint()) return point;
    return {};
}

// Each shape gets its share by its area.
std::optional<Vec2> CombinedSpace::TryRandomPoint() const {
    float rest = GameRandom().Value() * cachedTotalArea;
    for (int i = 0; i < int(areaInfoList.size()); ++i) {
        const auto& [area, space] = areaInfoList[i];
        // With areas 2 and 6 and a value of 0.5, `rest` starts at 4. The first shape leaves 2, the
        // second takes it below 0 and is chosen. Cuts are skipped before the subtraction, as they
        // aren't in the total.
        if (!space->isAdd || (rest -= area) > 0) continue;
        const Vec2 point = space->GetRandomPoint();
        return IsContainedPoint(point, i) ? std::optional(point) : std::nullopt;
    }
    // Reached where no shape adds area, or where rounding leaves a little of `rest` after the last
    // one.
    return {};
}

bool CombinedSpace::IsContainedPoint(Vec2 position, int areaInfoListIndex) const {
    for (int i = areaInfoListIndex; i < int(areaInfoList.size()); ++i)
        if (const SpaceAbstract& space = *areaInfoList[i].space; !space.isAdd && space.IsContainPoint(position))
            return false;
    return true;
}

}
