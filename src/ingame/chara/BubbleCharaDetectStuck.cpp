#include "ingame/chara/BubbleCharaDetectStuck.h"
#include "core/Constant.h"
#include "core/time/Time.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/field/FieldLayers.h"

namespace Orbwell {

constexpr float FACING = -0.1f;

void BubbleCharaDetectStuck::Watch(bool watches) {
    touchCount = 0;
    preserveRemainingTime = PreserveTime;
    detectCollider2D->SetEnabled(watches);
}

// Each wall has a twin for shots, which doesn't count.
static bool IsWall(const Collider2D& collider) {
    if (collider.isTrigger) return false;
    const std::string& tag = collider.Object().tag;
    return tag == Constant::TAG_NAME_WALL || tag == Constant::TAG_NAME_CEIL || tag == Constant::TAG_NAME_GIMMICK;
}

void BubbleCharaDetectStuck::OnTriggerEnter(const Contact2D& contact) {
    touchCount += contact.other && IsWall(*contact.other);
}
void BubbleCharaDetectStuck::OnTriggerExit(const Contact2D& contact) {
    touchCount = std::max(0, touchCount - (contact.other && IsWall(*contact.other)));
}

// One against the other, or one from the left and one from the right, as in the gap between two gimmicks. A corner
// squeezes nothing.
static bool Squeeze(Vec2 side, Vec2 other) { return glm::dot(side, other) < FACING || side.x * other.x < FACING; }

// What it merely rests against lets it go again.
int BubbleCharaDetectStuck::CountPressing() const {
    if (touchCount < 2) return 0;
    const Placement place = Object().Transform().WorldPlacement();
    std::vector<Vec2> sides;
    for (const Hit2D& hit :
         Physics2D::I().CircleCast(place.position, detectCollider2D->radius * place.scale.y, {0, 1}, 0,
                                   LayersOf({Constant::LAYER_MASK_FIELD}), parent->CachedRigidbody2D()))
        if (IsWall(*hit.collider)) sides.push_back(hit.normal);
    return int(std::ranges::count_if(sides, [&](Vec2 side) {
        return std::ranges::any_of(sides, [=](Vec2 other) { return Squeeze(side, other); });
    }));
}

void BubbleCharaDetectStuck::OnFrame() {
    if (parent->IsPause()) return;
    preserveRemainingTime -= Time::DeltaTime() * float(CountPressing());
    if (preserveRemainingTime >= 0) return;
    parent->Fission();
    SetEnabled(false);
}

}
