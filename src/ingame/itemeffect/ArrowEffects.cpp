/*
 * Two effects that launch an arrow from their owner's place when the shell breaks. SetupParams
 * reads the angle and the options from the text, and InvokeBreakAction makes the arrow, sets it up
 * and shoots it. The routine ends at once: the flight, the hits and the score callback are then
 * the arrow's own business.
 */
#include "ingame/bubble/PhysicsObject.h"
#include "ingame/itemeffect/Arrow.h"
#include "ingame/target/ParamFields.h"
#include "model/puzzle/PuzzleItem.h"

namespace Orbwell {

namespace {

constexpr float Speed = 10;

template<class T>
T& MakeArrow(const char* name, PhysicsObjectAbstract& owner) {
    // A sibling of the owner rather than its child, so that the flight doesn't follow the owner's
    // transform.
    GameObject& object = owner.Object().Parent()->AddChild(name);
    object.Transform().SetWorldPosition(owner.CachedTransform().WorldPosition());
    return object.AddComponent<T>();
}

class ItemEffectArrow : public ItemEffectAbstract {
    enum ResourceEffect { Flight, ReflectEffect };
    enum ResourceSE { OnShotArrow, OnReflect };

    void SetupParams(std::string_view param) override {
        const ParamFields fields = ParamFields::Versioned(param, ',', 2);
        fields.Read(1, eulerAngleZ);
        // "2,30,1" gives an angle of 30 and one reflection; with another version the count stays 0
        // and walls don't reflect the arrow.
        if (fields[0] == "2") fields.Read(2, arrowReflectableCount);
    }

    Routine InvokeBreakAction(Shared<const Damage>, ScoreAction onScoreAction) override {
        auto& arrow = MakeArrow<Arrow>("Arrow", *owner);
        arrow.Setup(EffectAt(Flight), EffectAt(ReflectEffect), SoundAt(OnReflect), owner->Object(),
                    arrowReflectableCount, onScoreAction);
        arrow.Shot(ItemEffectUtility::DirectionOf(eulerAngleZ), Speed);
        PlaySE(OnShotArrow);
        co_return;
    }

    int arrowReflectableCount = 0;
};

class ItemEffectChangeBubbleArrow : public ItemEffectAbstract {
    enum ResourceEffect { Flight, ChangeBubble };

    void SetupParams(std::string_view param) override {
        const ParamFields fields = ParamFields::Versioned(param, '|');
        fields.Read(1, eulerAngleZ);
        fields.Read(2, skillPointRateAfterChange);
    }

    Routine InvokeBreakAction(Shared<const Damage> damage, ScoreAction onScoreAction) override {
        auto& arrow = MakeArrow<ChangeCharaArrow>("ChangeBubbleArrow", *owner);
        arrow.SetupChangeCharaAttribute(damage.get(), skillPointRateAfterChange);
        arrow.changeEffect = EffectAt(ChangeBubble);
        // With a reflection count of 0 the arrow never gets to use the reflection effect and
        // sound, so both are left blank.
        arrow.Setup(EffectAt(Flight), {}, 0, owner->Object(), 0, onScoreAction);
        arrow.Shot(ItemEffectUtility::DirectionOf(eulerAngleZ), Speed);
        PlaySE(0);
        co_return;
    }

    float skillPointRateAfterChange = 0;
};

}

KNOWN_EFFECT(Arrow, ItemEffectArrow)
KNOWN_EFFECT(ChangeBubbleArrow, ItemEffectChangeBubbleArrow)

}
