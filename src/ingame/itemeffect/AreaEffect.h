#pragma once
#include "ingame/itemeffect/ItemEffect.h"
#include "ingame/target/ParamFields.h"

namespace Orbwell {

// Acts on the bubbles that lie around its owner.
class AreaEffect : public ItemEffectAbstract {
protected:
    using Condition = std::function<bool(const BubbleObject&)>;

    // The fields of a text that tell how far the area is turned, and what it is.
    void ReadArea(const ParamFields& fields, std::size_t angle = 1, std::size_t area = 2) {
        fields.Read(angle, eulerAngleZ);
        if (fields.Count() > area) selectArea = SelectArea::CreateSelectArea(fields[area]);
        selectArea.SetEulerAngle(eulerAngleZ);
    }

    std::vector<Ref<BubbleObject>> FindAround(Vec2 center, const Condition& condition) {
        return ItemEffectUtility::SearchBubblesInRange(selectArea, center, condition);
    }
    std::vector<Ref<BubbleObject>> FindAround(const Condition& condition) {
        return FindAround(LocalPosition(), condition);
    }

    SelectArea selectArea;  // nothing lies in it until it is read
};

// The area turns with a gimmick. That of others stays as it was read, and only what they show turns.
class TurningAreaEffect : public AreaEffect {
public:
    void SetEulerAngle(float angle) override {
        eulerAngleZ = angle;
        selectArea.SetEulerAngle(angle);
    }
};

}
