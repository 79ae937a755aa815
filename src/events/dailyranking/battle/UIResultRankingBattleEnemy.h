#pragma once
#include "engine/content/Assets.h"
#include "engine/template/Templates.h"
#include "result/event/EventResultParts.h"

namespace Engine {
class AnimatorController;
class Image;
class Label;
class RichLabel;
class Sprite;
}

namespace Orbwell {

class SlicedImageFillHorizon;

// How the result of an event shows what a play has done to the day's enemy. Its motion calls for the numbers and
// effects.
class EventRankingResultBattleEnemyResource : public Asset {
public:
    Ref<Sprite> DamageInfoBgSprite, EnemyInfoBgSprite, LevelTextBgSprite;
    Ref<AnimatorController> RankingEventBattleEnemyController;
    std::vector<Template<Transform>> Effects;
    std::vector<std::string> CraftModelAssets;  // of a craft: one of them, by chance

    REFLECT(EventRankingResultBattleEnemyResource, Asset, Optional(DamageInfoBgSprite), Optional(EnemyInfoBgSprite),
            Optional(LevelTextBgSprite), Optional(RankingEventBattleEnemyController), Effects, CraftModelAssets)
};

// The enemy is hit, and may be beaten; or the craft grows, and may be done.
class UIResultRankingBattleEnemy : public Behaviour, public IRankingBattleEnemy {
public:
    Routine Setup(int eventId, int score, Shared<Net::DailyRankingEventEnemy> enemy,
                  Ref<EventRankingResultResource> look) override;
    Routine PlayBattleEnemyAnimation() override;

    // ---- At cues of its motion

    void PlayDamageCountupAnim();
    void PlayDamageEffect(int index) { PlayEffect(index, *charaRoot); }
    void PlayDefeatCompleteEffect(int index) { PlayEffect(index, *defeatUIRoot); }

private:
    void ShowHp(int value);
    void PlayEffect(int index, GameObject& place);

    Ref<RichLabel> scoreText;
    Ref<Label> obtainDamageText, titleText, damageText, levelText, currentHpText, maxHpText, defeatEnemyName;
    Ref<Image> damageInfoBg, enemyInfoBg, levelTextBg;
    Ref<SlicedImageFillHorizon> enemyHpGauge;
    Ref<GameObject> defeatUIRoot, charaRoot;

    Ref<EventRankingResultBattleEnemyResource> resource;
    Shared<Net::DailyRankingEventEnemy> enemy;
    std::vector<Ref<GameObject>> shown;  // the model and the effects
    Guard heldSounds;

    REFLECT(UIResultRankingBattleEnemy, Behaviour, scoreText, obtainDamageText, titleText, damageText, levelText,
            currentHpText, maxHpText, defeatEnemyName, damageInfoBg, enemyInfoBg, levelTextBg, enemyHpGauge,
            defeatUIRoot, charaRoot)
    METHODS(PlayDamageCountupAnim, PlayDamageEffect, PlayDefeatCompleteEffect)
};

}
