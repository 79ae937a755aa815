#pragma once
#include "core/Game.h"
#include "engine/ui/RectTransform.h"
#include "model/player/IGetCharaData.h"

namespace Engine {
class Animator;
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

class AudioObject;
class OutlineAndShadow;
class SkillGauge;

namespace Net {
struct Chara;
enum class CharaRarity : int;
}

// Presents a pomm that the player has got: who it is, and for one that he had already how its stack, its score and its
// skill rise. A draw, a treasure and a reward each have it in a dialog of their own:
//
//     co_await card->Prepare(treasure);  // or Setup, where the dialog shows a model of its own
//     co_await card->Play({.pause = 1});
class CharaGetCard : public UiBehaviour {
public:
    struct Manner {
        Action<> onReveal = {};     // now the pomm is to be seen
        Action<> beforeGauge = {};  // the score has risen, and the skill will
        bool countsUp = false;      // shows each of several stacks
        float pause = 0;            // to look at the end of it
    };

    void Setup(const Net::IGetCharaData& chara) { Setup(chara, chara.IsGoldCrownOnJustNow()); }
    void Setup(const Net::IGetCharaData& chara, bool isGolden);  // by the light behind it
    Routine Prepare(Net::IGetCharaData chara);  // also asks for what the game's data lacks, and loads the model
    Routine Play(Manner manner);
    void Hurry() { isHurried = true; }  // the present step
    void ClearEffects();                // and the model; the texts stay as they are
    void HideInfo();                    // the pomm alone stays
    void Clear();                       // nothing is to be seen any more

    bool HasRarityMark() const;
    void FillShare() const;  // a card that may be sent to other apps tells of the same pomm
    Vec3 EffectPosition() const;
    void SetActiveCharaEffect(bool isShown);

    // The jingle outlasts the card, unless somebody stops it.
    void StopJingle();
    void ReleaseJingle() { jingle = nullptr; }

    // By how much the mark of a new pomm makes its surroundings move up.
    static Vec3 GetNewLogoPositionOffset(const Net::IGetCharaData& chara);

private:
    void ShowTexts();
    void ShowName(int stackCount, bool isStackMax);
    void SetupPommName(bool isStackMax);
    Routine ShowNewLogo();
    void PlayCharaSE();
    void PlayChara();

    Routine Wait(float seconds, Ref<Animator> shown = {});
    Routine Pause(float seconds);
    Routine ObtainPossessChara(Manner manner);
    Routine CountStacks();
    Routine RaiseStack();
    Routine RestyleName();
    Routine RaiseScore();

    Ref<GameObject> infoObject;  // all texts
    Ref<Label> pommNameText, pommIPText;
    Ref<OutlineAndShadow> pommNameOutlineOuter;
    Ref<Image> ribon;
    Ref<Sprite> normalRibonImage, maxStackRibonSprite;
    Ref<Animator> skillLevelUpAnimator;
    Ref<GameObject> effectRoot, newLogo, rarityMark;

    Ref<GameObject> newObject, alreadyObject;
    Ref<Label> newPommScoreText, beforePommScoreText, afterPommScoreText, plusPommScoreText;
    Ref<Animator> plusPommScoreRoot;
    Ref<SkillGauge> skillGauge;

    // From the usual ones to the rarest; the last one of the reveals is for the gold crown.
    std::array<Ref<GameObject>, 3> getEffects, showCharaEffects;
    Ref<GameObject> levelUpEffect, levelMaxEffect, pommScoreUpEffect;

    Ref<GameObject> charaObjRoot, maxStackCountEffect, maxSkillLevelEffect;

    Net::IGetCharaData got;
    Shared<const Net::Chara> master;
    Ref<GameObject> getEffect, showCharaEffect, charaObj;
    Ref<AudioObject> jingle;
    bool isHurried = false;

    REFLECT(CharaGetCard, UiBehaviour, infoObject, pommNameText, pommIPText, pommNameOutlineOuter, ribon,
            normalRibonImage, maxStackRibonSprite, skillLevelUpAnimator, effectRoot, newLogo, rarityMark, newObject,
            alreadyObject, newPommScoreText, beforePommScoreText, afterPommScoreText, plusPommScoreText,
            plusPommScoreRoot, skillGauge, getEffects, showCharaEffects, levelUpEffect, levelMaxEffect,
            pommScoreUpEffect, charaObjRoot, maxStackCountEffect, maxSkillLevelEffect)
};

}
