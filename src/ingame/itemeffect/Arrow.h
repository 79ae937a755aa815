#pragma once
#include "engine/physics/Physics2D.h"
#include "ingame/itemeffect/ItemEffect.h"
#include "ingame/target/Damage.h"
#include "model/puzzle/BubbleCharaData.h"

namespace Orbwell {

// Flies across the field, through all that it meets, and pays for that when its run ends.
class ArrowAbstract : public Behaviour, public ITrigger2D {
public:
    void Setup(const Template<ParticleEffect>& effect, const Template<ParticleEffect>& reflectEffect,
               std::uint32_t reflectSeId, GameObject& owner, int reflectableCount,
               ItemEffectAbstract::ScoreAction onScoreAction);
    void Shot(Vec2 direction, float speed);

protected:
    void OnWake() override;
    void OnFrame() override;
    void OnTriggerEnter(const Contact2D& contact) override;

    virtual void MeetBubble(BubbleObject& bubble) = 0;

    Damage damage;
    int totalBreakCharaScore = 0;

private:
    void Reflect();
    void PayOffScore();

    Ref<Body2D> body;
    Ref<CircleCollider2D> circle;
    Ref<ParticleEffect> effect;
    Template<ParticleEffect> reflectEffect;
    std::uint32_t onReflectSeId = 0;
    int reflectableCount = 0;
    float flyingDuration = 0;
    ItemEffectAbstract::ScoreAction onScoreAction;
    bool isFlying = false;
    bool hasReflected = false;  // in this frame

    REFLECT(ArrowAbstract, Behaviour)
};

// Breaks the pomms on its way, and hits the rest.
class Arrow : public ArrowAbstract {
protected:
    void MeetBubble(BubbleObject& bubble) override;

private:
    REFLECT(Arrow, ArrowAbstract)
};

// Turns the pomms and empty bubbles on its way into one character.
class ChangeCharaArrow : public ArrowAbstract {
public:
    // The one that was shot at its owner, or any of the deck.
    void SetupChangeCharaAttribute(const Damage* damage, float skillPointRate);
    Template<ParticleEffect> changeEffect;

protected:
    void MeetBubble(BubbleObject& bubble) override;

private:
    void ChangeBubble(BubbleObject& source);

    Shared<const BubbleCharaData> changeTargetCharaData;
    float skillRateAfterChange = 0;

    REFLECT(ChangeCharaArrow, ArrowAbstract)
};

}
