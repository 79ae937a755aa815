#include "outgame/map/guide/GuidePageTurn.h"

namespace Orbwell {

constexpr float FLAT_FOLD = -45;  // through the corner, so that all of the page lies beyond it

void GuidePageTurn::SetPosition(Vec3 worldPosition) {
    targetTrans->SetWorldPosition(worldPosition);
    frontTrans->position = Vec3(0);
    frontTrans->rotation = Turned(2 * FLAT_FOLD);
    PlaceFold(worldPosition, FLAT_FOLD);
}

// The fold lies halfway between the corner and where that was, across the way. The back is the page mirrored there.
void GuidePageTurn::OnLateFrame() {
    Transform& own = Object().Transform();
    own.SetWorldPose(targetTrans->WorldPosition(), Turned(0));
    const float way = glm::degrees(std::atan2(frontTrans->position.y, frontTrans->position.x));
    if (way <= 0 || way >= 90) return;

    const float fold = way - 90;
    frontTrans->rotation = Turned(2 * fold);
    PlaceFold((own.WorldPosition() + frontTrans->WorldPosition()) / 2.f, fold);
}

void GuidePageTurn::PlaceFold(Vec3 worldPosition, float degrees) {
    maskTrans->SetWorldPose(worldPosition, Turned(degrees));
    Object().Transform().SetWorldPose(targetTrans->WorldPosition(), Turned(0));
    outterTrans->SetWorldPose(worldPosition, Turned(degrees + 90));
    bgTrans->SetWorldPosition(targetTrans->WorldPosition());
}

}
