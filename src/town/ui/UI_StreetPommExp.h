#pragma once
#include "town/ui/WorldWidget.h"

namespace Engine {
class Animator;
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct CharaQuestAddExp;
}

// Counts up what a pomm has learned by shopping, drops it into him, and tells of a new level. It is over when he has
// left the shop; then nobody hears of its end.
class UI_StreetPommExpControl : public PommWidget {
public:
    void Show(TownPomm& pomm, Shared<Net::CharaQuestAddExp> newExp, Ref<Sprite> shopItem, int newPrevLevel,
              int newNextLevel, Action<> onComplete);

protected:
    void OnDisable() override;
    void OnLateFrame() override;

private:
    Routine Collect(Action<> onComplete);
    Routine CollectBonus(Ref<Animator> banner, int bonus, float seconds);
    Routine Drop();
    Routine LevelUp();
    void ShowCount(int exp);

    Ref<Label> collectExpText, levelText, levelEffectText;
    Ref<RectTransform> expAnimRoot;
    Ref<Animator> expAnim, levelNumAnim, levelupAnim, goodChoiceBonusAnim, tutorialBonusAnim;
    Ref<Image> goodChoiceIcon;

    Shared<Net::CharaQuestAddExp> addExp;
    int prevLevel = 0, nextLevel = 0;
    int counted = 0;

    REFLECT(UI_StreetPommExpControl, PommWidget, collectExpText, levelText, levelEffectText, expAnimRoot, expAnim,
            levelNumAnim, levelupAnim, goodChoiceBonusAnim, tutorialBonusAnim, goodChoiceIcon)
};

class UI_StreetPommExp : public Behaviour {
public:
    // Whoever can't learn any more is done at once.
    void Show(TownPomm& pomm, Shared<Net::CharaQuestAddExp> addExp, Ref<Sprite> shopItem, int prevLevel, int nextLevel,
              Action<> onComplete);
    Ref<Canvas> CachedCanvas() const { return canvas; }

protected:
    void OnWake() override { expList.Make(expTemplate, Object(), poolCount); }

private:
    Ref<Canvas> canvas;
    int poolCount = 4;
    Template<UI_StreetPommExpControl> expTemplate;
    WorldWidgets<UI_StreetPommExpControl> expList;

    REFLECT(UI_StreetPommExp, Behaviour, canvas, poolCount, expTemplate)
};

}
