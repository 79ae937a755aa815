/*
 * Moves a decorative bubble straight up, over and over. Each rise draws a new place, size and
 * speed by chance, and its completion starts the next one. The running tween is kept in a member
 * so that it can be killed together with the object.
 */
#include "ui/widget/UIBackgroundBubble.h"
#include "core/util/Utility.h"

namespace Orbwell {

constexpr float InitPositionMinX = -420;
constexpr float InitPositionMaxX = 420;
constexpr float InitPositionMinY = -700;
constexpr float InitPositionMaxY = 450;  // the first time; then it comes from below
constexpr float MaxPositionY = 700;
constexpr float MinScale = 0.3f;
constexpr float MaxScale = 0.8f;
constexpr float MinSpeed = 50;
constexpr float MaxSpeed = 100;
constexpr float Wobble = 0.15f;

// The game's own random numbers are not for decoration.
static float Chance(float min, float max) {
    static Random random = Utility::NewRandom();
    return random.Range(min, max);
}

// The first start may be at any height in the range, so bubbles that begin together are spread
// over the screen.
void UIBackgroundBubble::OnFirstFrame() { Rise(Chance(InitPositionMinY, InitPositionMaxY), Ease::Linear); }

void UIBackgroundBubble::Rise(float fromHeight, Ease wobble) {
    Transform& bubble = Object().Transform();
    const float x = Chance(InitPositionMinX, InitPositionMaxX);
    // From -700 the way is 1400, which takes 20 seconds at speed 70. From 450 only 250 are left,
    // which takes 5 seconds at speed 50.
    const float seconds = (MaxPositionY - fromHeight) / Chance(MinSpeed, MaxSpeed);
    bubble.SetLocalPosition({x, fromHeight, 0});
    bubble.scale = Vec3(Chance(MinScale, MaxScale));

    Sequence sequence;
    sequence.Join(LocalMoveTo(bubble, {x, MaxPositionY, 0}, seconds).SetEase(Ease::Linear));
    sequence.Join(ShakeScale(bubble, Vec3(Wobble), seconds, 1).SetEase(wobble));
    sequence.OnComplete({this, [this] { Rise(InitPositionMinY, Ease::InCirc); }});
    rise = sequence;
}

}
