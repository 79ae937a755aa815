#include "ingame/hud/UIGameStatic.h"
#include "engine/Assets.h"
#include "engine/animation/Tween.h"
#include "engine/ui/Label.h"
#include "ingame/hud/UIManager.h"
#include "ingame/skill/SkillManager.h"

namespace Orbwell {

constexpr float PUNCH = 0.3f;

void UIGameStatic::Init() {
    UIManager& manager = *UIManager::I();
    CachedCanvas()->camera = manager.CameraUI();
    manager.skillAnchor = skillButton->Object();
    manager.restShootCountAnchor = restShootCountText->Object();
}

void UIGameStatic::PrepareStage() {
    GameManager::I()->SetOnUpdateRestShootCount(this, &UIGameStatic::OnUpdateRestShootCount);
    SkillManager& skills = *SkillManager::I();
    skills.skillButton = skillButton->Object().Transform();
    skills.SetOnUpdateSkillPoint(this, &UIGameStatic::SetSkillPoint);
    skills.onSkillPlaying.Add(this, &UIGameStatic::OnSkillPlaying);
    if (const auto& leader = GameManager::I()->MyCharaData())
        skillCharaImage->sprite = Assets::I().Find<Sprite>("chara_sprite_" + leader->CharaAssetSuffix);
}

void UIGameStatic::OnUpdateRestShootCount(int count) {
    restShootCountText->text = std::to_string(count);
    KillTweens(Ref<UIGameStatic>(this), true);
    PunchScale(restShootCountText->Object().Transform(), Vec3(PUNCH), 0.3f, 1).SetId(Ref<UIGameStatic>(this));
}

void UIGameStatic::SetSkillPoint(float fillRate) {
    skillMeterImage->fillAmount = fillRate;
    SkillAvailable();
}

void UIGameStatic::SkillAvailable() {
    const bool isAvailable = SkillManager::I()->IsAvailableSkill();
    skillButton->isInteractable = isAvailable;
    skillMeterOnFull->SetActive(isAvailable);
}

void UIGameStatic::OnSkillPlaying(bool isPlaying) {
    if (!isPlaying) SkillAvailable();
}

void UIGameStatic::PlaySkill() {
    if (GameManager::I()->IsPlayingMode()) SkillManager::I()->DoSkill();
}

void UIGameStatic::OnClickPause() { UIManager::I()->OnClickPause(); }

}
