#pragma once
#include "core/Game.h"
#include "engine/ui/RectTransform.h"

namespace Engine {
class CanvasGroup;
class Label;
}

namespace Orbwell {

class SlicedImageFillHorizon;

namespace Net {
struct Chara;
}

// The level of a pomm's skill, and how far it is to the next one.
class SkillGauge : public UiBehaviour {
public:
    using Chara = Shared<const Net::Chara>;

    void Show(Chara chara, int exp);  // only the level, until it rises

    // Fills up. The player who can't wait sees the end at once, and in silence.
    Routine Rise(Chara chara, int from, int to, std::function<bool()> isHurried);

private:
    // From where to where the present level goes.
    struct Level {
        Level(const Net::Chara& chara, int level);
        int number;
        float begin, next;
    };

    void ShowProgress(const Level& level, float exp);
    void ShowMaximum(bool isMaximum);
    void ReachLevel(const Level& level, bool isMaximum);

    Ref<GameObject> maxSkillLevelObject, notMaxSkillLevelObject;
    Ref<Label> currentSkillLevelText, maxSkillLevelText, skillProgressText;
    Ref<SlicedImageFillHorizon> skillProgressImage;
    Ref<CanvasGroup> skillUpText;
    Ref<GameObject> skillLevelUpEffect, skillLevelMaxEffect;

    REFLECT(SkillGauge, UiBehaviour, maxSkillLevelObject, notMaxSkillLevelObject, currentSkillLevelText,
            maxSkillLevelText, skillProgressText, skillProgressImage, skillUpText, skillLevelUpEffect,
            skillLevelMaxEffect)
};

}
