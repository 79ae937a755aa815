#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"

namespace Engine {
class Animator;
class Sprite;
class SpriteRenderer;
}

namespace Orbwell {

class ParadeBubbleManager;
class ParadeBubbleMarker;

// What a bubble brings. The rarest have the most splendid effect.
struct BubbleItemData {
    MEMBER_ENUM(Type, int, S, A, B, C)
    MEMBER_ENUM(Counted, int, Nothing, Exp, Coin)

    Type type = Type::C;
    Counted counted = Counted::Nothing;  // what its value is of
    int value = 0;
    Ref<Sprite> itemSprite;
    Ref<GameObject> treasure;  // in place of the picture: the original of its copies
    int order = 15;
};

// A bubble of the parade: it flies from a float to a place in the sky, drifts about there, and bursts at a touch.
// Places are those of the world, where the object above it lies at the origin.
class ParadeBubble : public Behaviour {
public:
    MEMBER_ENUM(MoveState, int, None = -1, Shoot, Stay, MoveFix, Tapped, Used)

    void Shoot(ParadeBubbleManager& newManager, Vec3 from, Vec3 direction, float delay, const BubbleItemData& newItem);
    void OnTapDown();

    bool IsFree() const { return state == MoveState::None; }
    bool Active() const { return state != MoveState::None && state != MoveState::Used; }
    bool IsEnableTapState() const { return Active() && state != MoveState::Tapped; }
    bool isTapUp = false;  // since a lesson has last asked

    // So that nobody overlooks the last ones.
    void PlayBlinkTween();

protected:
    void OnLateFrame() override;

private:
    void Fill(const BubbleItemData& newItem);
    void Appear();
    void Rest();
    void ComeBack();
    void Drift();
    void KeepInBand();
    void StopBlinkTween();

    Ref<SpriteRenderer> bubbleImage, additiveBubbleImage, itemImage;
    Ref<GameObject> treasureRoot, trailEffect, breakEffect;
    Ref<Animator> blinkAnimator;
    Ref<ParadeBubbleMarker> marker;

    Ref<ParadeBubbleManager> manager;
    BubbleItemData item;
    MoveState state = MoveState::None;
    Vec3 resting{0};
    float prevStayAngle = -1;  // the way of its last drift, in steps of 10 degrees; below 0: none yet
    Tween shoot, airly;

    REFLECT(ParadeBubble, Behaviour, bubbleImage, additiveBubbleImage, itemImage, treasureRoot, trailEffect,
            breakEffect, blinkAnimator, marker)
};

}
