/*
 * Declares the states of a plain bubble, nested in it so that they can reach what it keeps from
 * others. A state holds a reference to the bubble that owns it, and what it doesn't override has
 * the answer of StateAbstract.
 */
#pragma once
#include "ingame/bubble/BubbleObject.h"

namespace Orbwell {

// In the pool.
class BubbleObject::StateNone : public StateAbstract {
public:
    explicit StateNone(BubbleObject& owner) : owner(owner) {}
    void OnEnter() override;
    void OnExit() override { owner.MoveToCharaSpace(); }

private:
    BubbleObject& owner;
};

// Rises, rolls and bumps into others.
class BubbleObject::StateFloating : public StateAbstract {
public:
    // As a squared speed: (0.1, 0.05) gives 0.0125 and is steady, (0.1, 0.1) gives 0.02 and isn't.
    static constexpr float MaxSteadyVelocitySqrMagnitude = 0.015f;

    explicit StateFloating(BubbleObject& owner) : owner(owner) {}
    bool IsSteady() const override;
    // A selected one still fills the field, but is no target.
    bool IsValidInField() const override { return !owner.isSelected; }
    bool IsCountingInField() const override { return true; }
    void OnEnter() override;
    void OnUpdate() override;
    void OnCollisionEnter(const Contact2D& contact) override;

private:
    BubbleObject& owner;
};

// On its way to a place, through everything, and held there for a while.
class BubbleObject::StateMoveTo : public StateAbstract {
public:
    explicit StateMoveTo(BubbleObject& owner) : owner(owner) {}
    bool IsCountingInField() const override { return true; }
    void OnEnter() override;
    void OnUpdate() override;
    // Told here and not in OnUpdate, so that a move cut short by another state reports its end
    // too.
    void OnExit() override { owner.OnMoveToEnd(); }

private:
    BubbleObject& owner;
    Vec3 startLocalPosition{0};
    float elapsedTime = 0;
};

// Fills the field already, but is neither steady nor a target until it floats.
class BubbleObject::StateLightIn : public StateAbstract {
public:
    static constexpr float AppearTime = 0.5f;

    explicit StateLightIn(BubbleObject& owner) : owner(owner) {}
    bool IsSteady() const override { return false; }
    bool IsCountingInField() const override { return true; }
    void OnEnter() override;
    void OnUpdate() override;

private:
    BubbleObject& owner;
    float appearTimer = 0;
};

// Still seen, but it no longer fills the field from the moment the fade begins.
class BubbleObject::StateFadeOut : public StateAbstract {
public:
    static constexpr float DisappearTime = 0.2f;

    explicit StateFadeOut(BubbleObject& owner) : owner(owner) {}
    void OnEnter() override;
    void OnUpdate() override;

private:
    BubbleObject& owner;
    float fadeOutTimer = 0;
};

}
