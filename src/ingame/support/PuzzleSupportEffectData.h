#pragma once
#include "core/Game.h"
#include "engine/content/Assets.h"

namespace Orbwell {

class AudioData;

// How one kind of support looks and sounds. Particles that it lacks are the stage's common ones.
class PuzzleSupportEffectData : public Asset {
public:
    MEMBER_ENUM(BubbleGeneratePosition, int, Random, Target)
    MEMBER_ENUM(BubbleAppear, int, None, Move)

    // ---- Bubbles that appear in the field: where, and whether they fly there

    BubbleGeneratePosition BubbleGeneratePositionType = BubbleGeneratePosition::Random;
    std::vector<Vec2> BubbleGeneratePositions;
    Rect BubbleRandomGenerateField{{-2.8f, 5.3f}, {2.8f, 9}};
    BubbleAppear BubbleAppearType = BubbleAppear::None;
    Vec2 BubbleAppearOrigionPosition{2.7f, 10.6f};
    Ref<AudioData> BubbleAppearSE, BubbleMoveSE;
    float SpaceTime = 0;  // between two bubbles

    // ---- Particles: on a new bubble, and on the way to one; and before, at the start of and after a switch

    Template<GameObject> appearEffect, trailEffect;
    Template<GameObject> switchSelectEffect, switchStartEffect, switchOverEffect;

    REFLECT(PuzzleSupportEffectData, Asset, BubbleGeneratePositionType, BubbleGeneratePositions,
            BubbleRandomGenerateField, BubbleAppearType, BubbleAppearOrigionPosition, Optional(BubbleAppearSE),
            Optional(BubbleMoveSE), SpaceTime, Optional(appearEffect), Optional(trailEffect),
            Optional(switchSelectEffect), Optional(switchStartEffect), Optional(switchOverEffect))
};

}
