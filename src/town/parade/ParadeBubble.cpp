/*
 * Flies a bubble with an item out of the parade, lets it float in view and bursts it at a tap.
 * Shoot leads to Rest, which sets Stay; from then on OnLateFrame drifts it about its resting
 * point, or sends it back by MoveFix when it is too far aside. A tap moves it to Tapped and, after
 * the burst, to Used. Two tweens do the moving, shoot for the flight and airly for what follows,
 * and both must be killed before the bubble is taken.
 */
#include "town/parade/ParadeBubble.h"
#include "core/sound/PlaySE.h"
#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/draw/Renderer.h"
#include "engine/template/Templates.h"
#include "town/SE_ID.h"
#include "town/parade/ParadeBubbleManager.h"
#include "tutorial/marker/TownMarkers.h"

namespace Orbwell {

constexpr float InitialVelocityY = 6;
constexpr float BetterHeight = 6, AdjustTopHeight = 8.5f, AdjustBottomHeight = 4;
constexpr float NEAR_VIEWER = -3;
constexpr float SIDE = 3, INNER_SIDE = 2.5f;  // between which all gather, where the view comes to rest
constexpr float ITEM_SIZE = 0.6f;
constexpr float BURSTING = 1;                 // in seconds
// In steps of ten degrees: 27 is 270, straight down, and 9 is 90, straight up.
constexpr float DOWNWARDS = 27, UPWARDS = 9;  // ways of drifts

static float Chance() { return GameRandom().Value(); }

// ---- Flying

void ParadeBubble::Shoot(ParadeBubbleManager& newManager, Vec3 from, Vec3 direction, float delay,
                         const BubbleItemData& newItem) {
    manager = newManager;
    state = MoveState::Shoot;
    Object().SetActive(true);
    marker->ChangeMarkerName(MarkerName::ParadeShootBubble);
    Object().Transform().position = from;
    // The object is active from the start, so its parts are hidden until Appear, or the bubble
    // would be seen waiting through its delay.
    for (const auto& part : {Ref<GameObject>(bubbleImage->Object()), Ref<GameObject>(itemImage->Object()), treasureRoot,
                             trailEffect, breakEffect})
        part->SetActive(false);
    Fill(newItem);

    // The height comes from the direction alone, not from where the shot began. With Chance
    // between 0 and 1, a direction of (0.5, 1) from x = 0 aims at x from -0.5 to 1.5 and y from 5
    // to 9.
    const Vec3 aim(from.x + direction.x + 2 * Chance() - 1, InitialVelocityY * direction.y + 4 * Chance() - 1,
                   NEAR_VIEWER);
    // The grid gives the place, and up to half a unit of shift each way keeps the bubbles from
    // standing in rows.
    const Vec3 end = manager->SetGrid(aim) + Vec3(Chance() - 0.5f, Chance() - 0.5f, 0);
    Sequence flight;
    flight.AppendInterval(delay);
    flight.AppendCallback({this, &ParadeBubble::Appear});
    flight.Append(LocalMoveTo(Object().Transform(), end, 1 + 0.5f * Chance()).SetEase(Ease::OutBack));
    flight.AppendInterval(1);
    shoot = flight.OnComplete({this, &ParadeBubble::Rest});
}

// Every item fills the same box.
void ParadeBubble::Fill(const BubbleItemData& newItem) {
    item = newItem;
    itemImage->sprite = item.itemSprite;
    itemImage->sortingOrder = item.order;
    Transform& picture = itemImage->Object().Transform();
    picture.rotation = Turned(5 * GameRandom().Range(-3.f, 3.f));
    // The longer side fills ITEM_SIZE and the shape is kept. A picture of 200 by 100 pixels at 100
    // per unit gets a scale of 0.3 and is 0.6 wide and 0.3 high.
    if (const auto sprite = item.itemSprite)
        picture.scale = Vec3(Vec2(ITEM_SIZE * sprite->pixelsPerUnit / std::max(sprite->size.x, sprite->size.y)), 1);
    if (!item.treasure) return;
    GameObject& treasure = Copy(*item.treasure, *treasureRoot);
    treasure.SetActive(true);
    // Raises all parts by the same amount, so their order among themselves stays.
    for (const auto& renderer : treasure.FindComponents<Renderer>(Inactive::Include)) renderer->sortingOrder += 10;
}

void ParadeBubble::Appear() {
    bubbleImage->Object().SetActive(true);
    itemImage->Object().SetActive(bool(item.itemSprite));
    treasureRoot->SetActive(bool(item.treasure));
    trailEffect->SetActive(true);
    PlaySE(SE_ID::PARADE_BUBBLE_APPEAR);
}

void ParadeBubble::Rest() {
    trailEffect->SetActive(false);
    state = MoveState::Stay;
    // The centre for all later drifts, taken anew after each flight or return.
    resting = Object().Transform().position;
}

// ---- Drifting

void ParadeBubble::OnLateFrame() {
    if (state != MoveState::Stay) return;
    // Waits for a running drift to end before turning back, so the two never pull at once.
    if (std::abs(Object().Transform().position.x) > SIDE && !airly.IsActive()) return ComeBack();
    KeepInBand();
    if (!airly.IsActive()) Drift();
}

// To where the view comes to rest, slowly enough to go with it.
void ParadeBubble::ComeBack() {
    // Leaving Stay keeps OnLateFrame away until Rest is called at the end of the way.
    state = MoveState::MoveFix;
    const Vec3 from = Object().Transform().position;
    const float height = std::clamp(from.y, AdjustBottomHeight, AdjustTopHeight);
    const Vec3 target = manager->SetGrid({GameRandom().Range(-INNER_SIDE, INNER_SIDE), height, from.z});
    // Three seconds for each unit sideways: from x = 5 to 2 takes 9 seconds. The height doesn't
    // count.
    airly = LocalMoveTo(Object().Transform(), target, 3 * std::abs(target.x - from.x))
                .SetEase(Ease::InOutSine)
                .OnComplete({this, &ParadeBubble::Rest});
}

void ParadeBubble::KeepInBand() {
    float& height = Object().Transform().position.y;
    if (height <= AdjustTopHeight && height >= AdjustBottomHeight) return;
    // Goes a hundredth of the way to BetterHeight each frame, so it glides back: from 9 to 8.97,
    // then on until it is inside the band.
    height += (BetterHeight - height) / 100;
    // The centre moves along, or the next drift would aim back out of the band. The old drift is
    // stopped because its target is still out there.
    resting.y = height;
    airly.Kill();
    prevStayAngle = height >= BetterHeight ? DOWNWARDS : UPWARDS;
}

void ParadeBubble::Drift() {
    const int turn = GameRandom().Range(0, 10);
    // A negative angle means there is none yet, and one is drawn. Later each drift turns a little
    // from the last, so the path bends instead of jumping: from 27 by a turn of 4 to 25, which is
    // 250 degrees.
    prevStayAngle = prevStayAngle < 0 ? float(GameRandom().Range(0, 37))
                                      : std::clamp(prevStayAngle - 0.5f * float(turn), 0.f, 36.f);
    const float angle = glm::radians(10 * prevStayAngle), way = 0.5f * Chance();
    // Measured from the resting point and not from the present place, so many drifts in a row
    // can't carry the bubble off.
    const Vec3 target = resting + way * Vec3(std::cos(angle), std::sin(angle), 0);
    const float distance = glm::distance(Vec2(target), Vec2(Object().Transform().position));
    // At 25 seconds a unit, a drift of 0.4 takes 10 seconds.
    airly = LocalMoveTo(Object().Transform(), target, 25 * distance).SetEase(Ease::OutQuad);
}

// ---- Taken

void ParadeBubble::OnTapDown() {
    if (!IsEnableTapState()) return;
    state = MoveState::Tapped;
    // A tap may come in mid-flight, and the flight's end would call Rest and set the state back to
    // Stay.
    shoot.Kill();
    airly.Kill();
    StopBlinkTween();
    bubbleImage->Object().SetActive(false);
    trailEffect->SetActive(false);
    breakEffect->SetActive(true);
    manager->ShowCollected(item, item.treasure ? *treasureRoot : itemImage->Object(), Object().Transform().position);
    PlaySE(item.type == BubbleItemData::Type::S ? SE_ID::PARADE_BUBBLE_BREAK_S : SE_ID::PARADE_BUBBLE_BREAK_A);
    isTapUp = true;
    // The object stays active for BURSTING seconds so that the break effect can be seen. The
    // handle of the flight, free by now, holds this timer.
    shoot = Engine::CallLater(this, BURSTING, {this, [this] {
                                                   state = MoveState::Used;
                                                   Object().SetActive(false);
                                               }});
}

// ---- Calling for attention

void ParadeBubble::PlayBlinkTween() {
    if (!IsEnableTapState()) return;
    additiveBubbleImage->Object().SetActive(true);
    blinkAnimator->speed = 1;
    blinkAnimator->Play("Blink");
}

void ParadeBubble::StopBlinkTween() {
    additiveBubbleImage->Object().SetActive(false);
    // The animator is halted, not just hidden, and PlayBlinkTween has to set its speed back to 1.
    blinkAnimator->speed = 0;
}

}
