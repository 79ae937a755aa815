/*
 * Brings a figure into the scene, plays its motions and flies it to a cell and back. Invite loads
 * the figure and leaves it hidden until the first Play. PlayThrough and Fly take their duration
 * from Play, which gives 0 without a figure, so a failed load makes the motions pass at once.
 */
#include "events/bingo/show/BingoPerformer.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/tween/Tween.h"
#include "events/framework/data/BingoEventData.h"
#include "ui/effect/DrawAboveCanvas.h"
#include "ui/model/CharaFigure.h"
#include "ui/model/CharaModelShadowControl.h"
#include "ui/motion/BezierCurve.h"

namespace Orbwell {

constexpr const char* STAMP_JOINT = "ShopItemRoot";
constexpr float GETTING_UP = 0.55f;

// ---- Coming and going

Routine BingoPerformer::Invite(int charaId, Ref<BingoEventCommonData> stamp) {
    // The former figure goes first, so there is one at a time.
    Dismiss();
    const auto figure = std::make_shared<CharaFigure>();
    co_await CharaFigure::Load(charaId, motions, figure);
    pomm = figure->Instantiate(*flight);
    if (!pomm) co_return;
    animator = pomm->FindComponent<Animator>(Inactive::Include);
    if (stamp) BringStamp(*stamp);
    shadow->Rebind(*pomm);
    // Hidden before the sounds are awaited, so he does not stand there idle while they load.
    pomm->SetActive(false);
    co_await CharaFigure::LoadSEs(pomm);
}

void BingoPerformer::BringStamp(const BingoEventCommonData& data) const {
    const auto joint = FindRecursively(pomm, STAMP_JOINT);
    if (!joint || !data.stampObjectPrefab) return;
    Transform& stamp = data.stampObjectPrefab.Instantiate(*joint);
    stamp.position = data.stampPosOffset;
    stamp.Object().AddComponent<DrawAboveCanvas>();
}

void BingoPerformer::Dismiss() {
    shadow->HideShadow();
    Utility::DestroySceneObject(std::exchange(pomm, nullptr));
    animator = nullptr;
}

// ---- Motions: the first layer moves him as a whole, and tells how long it takes

float BingoPerformer::Play(std::string_view state) {
    if (!pomm || !animator) return 0;
    pomm->SetActive(true);
    shadow->ShowShadow();
    for (int layer = 0; layer < animator->LayerCount(); ++layer)
        if (animator->HasState(state, layer)) animator->Play(state, layer);
    // Advancing by zero applies the new state at once; otherwise the length read next could still
    // be that of the previous motion.
    animator->Advance(0);
    return animator->CurrentState().length;
}

Routine BingoPerformer::PlayThrough(std::string state) {
    if (const float length = Play(state); length > 0) co_await Seconds(length);
}

// ---- Flights, in an arc that ends level

Routine BingoPerformer::FlyTo(GameObject& cell, std::string state) {
    const Vec3 target = Object().Transform().WorldPlacement().Inside(cell.Transform().WorldPosition());
    // The cell's position is converted into this object's own space, then lowered by `reach` so
    // that he stops below the cell.
    return Fly(std::move(state), {target.x, target.y - reach, 0});
}

Routine BingoPerformer::FlyHome(std::string state) {
    co_await Fly(std::move(state), Vec3(0));
    if (pomm) co_await Seconds(GETTING_UP);
}

Routine BingoPerformer::Fly(std::string state, Vec3 target) {
    Engine::Transform& place = flight->Transform();
    const float seconds = Play(state);
    // With no motion to time the flight, the place still jumps to its target, so the next flight
    // starts from the right spot.
    if (seconds <= 0) co_return place.SetLocalPosition(target);
    const Vec3 from = place.LocalPosition();
    // The middle point has the target's height, which makes the end of the path level. From (0, 0)
    // to (4, 2) it is (2, 2), and halfway through he is at (2, 1.5).
    const BezierCurve way({from, {(from.x + target.x) / 2, target.y, from.z}, target});
    co_await TweenFromTo(this, 0.f, 1.f, seconds, [&place, way](const float& t) {
        place.SetLocalPosition(way.Evaluate(t));
    }).SetEase(Ease::Linear);
}

}
