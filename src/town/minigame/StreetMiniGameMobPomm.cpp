/*
 * Moves one figure of the quiz through the air. SetUp must come first, as it builds the model and
 * the bubble that all ways use. ComeDown lets him bob until his bubble is tapped or the quiz sends
 * him off. From there he lands on the pile, or falls aside and destroys himself once he is out of
 * sight. Height comes from a simulated fall, while the sideways way is tweened or stepped beside
 * it.
 */
#include "town/minigame/StreetMiniGameMobPomm.h"
#include "core/sound/PlaySE.h"
#include "core/time/Time.h"
#include "engine/template/Templates.h"
#include "town/SE_ID.h"
#include "town/minigame/TownCharaModelBubble.h"
#include "town/pomm/TownCharaModel.h"
#include "town/pomm/TownFall.h"
#include "town/pomm/TownPommParts.h"
#include "ui/model/CharaFigure.h"

namespace Orbwell {

constexpr float BUBBLE_SCALE = 1.5f;
constexpr float DESCENT_TIME = 0.3f;
constexpr float BOB_RANGE = 0.3f;

constexpr float JUMP = 4;  // out of the bubble
constexpr float LANDING_TIME = 1;
constexpr float ASIDE = 1.5f, ASIDE_AFTER_BOUNCE = 3;  // units a second
constexpr float ASIDE_BOUNCE = 0.8f;
constexpr float BACKWARDS = 3;       // out of the way of the next ones
constexpr float OUT_OF_SIGHT = 6;    // from the middle
constexpr float BLOW = 0.5f;         // the farther from the middle, the harder
constexpr float BLOW_GROWTH = 5.7f;  // and then faster and faster

void StreetMiniGameMobPomm::SetUp(const CharaFigure& figure, int layer) {
    model = Copy(*figure.charaResource, Object()).AddComponent<TownCharaModel>();
    model->Initialize(figure.charaController, false);
    model->PlayMotion(TownMotion::MotionIdle);
    parts = Object().GetComponent<TownPommParts>();
    parts->Follow(*model, Object().Transform());
    parts->HideShadow();
    bubble = Instantiate<TownCharaModelBubble>(Object());
    bubble->onTap = {this, [this] {
                         PlaySE(SE_ID::TOWN_POMM_BUBBLE_BREAK);
                         // The bubble bursts before onTap is told, so LandOn and Tumble start
                         // without it and needn't pop it themselves.
                         Pop();
                         onTap();
                     }};
    Object().SetLayerOfAll(layer);
}

void StreetMiniGameMobPomm::Pop() {
    bubble->Pop();
    parts->ShowShadow();
}

void StreetMiniGameMobPomm::Shrink(float seconds, float delay) {
    // From the 1.5 that he has in the bubble back to the usual size.
    ScaleTo(Object().Transform(), Vec3(1), seconds).SetDelay(delay);
}

// ---- In the bubble

void StreetMiniGameMobPomm::ComeDown(Vec3 place, bool isUpFirst) {
    Object().Transform().scale = Vec3(BUBBLE_SCALE);
    RestartRoutine(way, PlayComeDown(place, isUpFirst ? 1.f : -1.f));
}

Routine StreetMiniGameMobPomm::PlayComeDown(Vec3 place, float direction) {
    // He can't be tapped until he has arrived, so a landing doesn't start in the middle of the
    // descent.
    bubble->SetEnableCollider(false);
    descent = LocalMoveTo(Object().Transform(), place, DESCENT_TIME);
    co_await descent;
    bubble->SetEnableCollider(true);
    for (float time = 0;; time += Time::DeltaTime()) {
        // The sine starts at 0, so there is no jump after the descent. The direction of 1 or -1
        // lets the two of a pair bob against each other.
        Object().Transform().position.y = place.y + BOB_RANGE * direction * std::sin(time);
        co_await NextFrame();
    }
}

// ---- The right one

Routine StreetMiniGameMobPomm::PlayLandOn(Vec3 target) {
    Transform& place = Object().Transform();
    // Only x and z are tweened here, because FallAndBounce drives y at the same time.
    TweenField(place, place.position.x, target.x, LANDING_TIME).SetEase(Ease::OutQuad);
    TweenField(place, place.position.z, target.z, LANDING_TIME).SetEase(Ease::OutQuad);
    Shrink(0.5f, 0.5f);
    co_await FallAndBounce(place, model, {JUMP}, target.y);
    model->PlayMotion(TownMotion::MotionIdle);
}

// ---- All others leave to their side of the street

float StreetMiniGameMobPomm::SideOf(float middle) const {
    // Somebody exactly in the middle counts as left.
    return Object().Transform().position.x > middle ? 1.f : -1.f;
}

Routine StreetMiniGameMobPomm::PlayTumble(float middle) {
    Shrink(0.5f, 0.5f);
    model->PlayMotion(TownMotion::MotionTapFail);
    return FallAside(middle, JUMP, TownMotion::MotionTapFail);
}

Routine StreetMiniGameMobPomm::PlayDropOut(float middle) {
    // The tween runs on its own and would go on pulling him to his place, though the routine that
    // started it has been replaced.
    descent.Kill();
    // During the 0.3 seconds before the bubble bursts, a tap on it must not count any more.
    bubble->SetEnableCollider(false);
    Shrink(0.3f);
    co_await Seconds(0.3f);
    Pop();
    model->Object().Transform().SetEulerAngles({0, -45 * SideOf(middle), 0});
    model->PlayMotion(TownMotion::MotionFall);
    co_await FallAside(middle, 0, TownMotion::MotionBound);
}

// He touches the ground once.
Routine StreetMiniGameMobPomm::FallAside(float middle, float leap, std::string bounceMotion) {
    Transform& place = Object().Transform();
    TweenField(place, place.position.z, place.position.z + BACKWARDS, LANDING_TIME).SetEase(Ease::OutQuad);
    const float side = SideOf(middle);
    float speed = ASIDE;
    float ground = 0;
    for (TownFall fall{leap}; std::abs(place.position.x - middle) < OUT_OF_SIGHT; co_await NextFrame()) {
        place.position.x += side * speed * Time::DeltaTime();
        // Until he touches the ground there is nothing more to do in this frame.
        if (!fall.Step(place.position.y, ground)) continue;
        fall.Bounce(ASIDE_BOUNCE);
        speed = ASIDE_AFTER_BOUNCE;
        // The street no longer holds him: after the bounce the ground lies 6 lower, so he drops
        // past its edge while he moves aside at 3 instead of 1.5.
        ground = -OUT_OF_SIGHT;
        PlaySE(SE_ID::TOWN_POMM_BOUND);
        model->PlayMotion(bounceMotion);
    }
    Object().Destroy();
}

Routine StreetMiniGameMobPomm::PlayBlowAway(float middle) {
    Transform& place = Object().Transform();
    const float side = SideOf(middle);
    // Also his first speed upwards. In the middle it is 0.5, and at a distance of 2.7 it is 0.5 *
    // (1.35 + 1) = 1.175.
    float speed = BLOW * (std::abs(place.position.x - middle) / 2 + 1);
    model->PlayMotion(TownMotion::MotionMiniGameSneezeMobPomm);
    for (TownFall fall{speed}; std::abs(place.position.x - middle) < OUT_OF_SIGHT; co_await NextFrame()) {
        // Growth is in proportion to the speed itself, about 9.5 percent a frame at 60 frames a
        // second, so those farther out gain their lead quickly.
        speed += speed * BLOW_GROWTH * Time::DeltaTime();
        place.position.x += side * speed * Time::DeltaTime();
        if (fall.Step(place.position.y, 0)) fall.Bounce(ASIDE_BOUNCE);
    }
    Object().Destroy();
}

}
