/*
 * Keeps the fixed frame around the field: the header with its scores, and the skill button with
 * its character. Init makes the button's effects and publishes its rectangle, then PrepareStage
 * fits the header to the kind of stage, loads the character and subscribes to the skill gauge.
 * From then on SkillManager's reports drive the button, and UIManager's score reports drive the
 * high score. OnClose and PostStage end subscriptions made on the way.
 */
#include "ingame/hud/UIGameStatic.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/PlaySE.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/animation/AnimatorController.h"
#include "engine/ui/Label.h"
#include "ingame/SE_ID.h"
#include "ingame/effect/EffectManager.h"
#include "ingame/fever/UI_MagicInstruct.h"
#include "ingame/hud/UIManager.h"
#include "ingame/instruction/UI_InstructionPanel.h"
#include "ingame/scenery/StageManager.h"
#include "ingame/skill/SkillCharaModel.h"
#include "ingame/skill/SkillManager.h"
#include "ingame/stage/InGameEventParam.h"
#include "model/event/EventPrepares.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "tutorial/StageTutorials.h"
#include "ui/model/CharaManager.h"

namespace Orbwell {

using Net::InGameType;

constexpr float HIGH_SCORE_FADE = 1.2f;

// ---- Preparation

void UIGameStatic::Init() {
    CachedCanvas()->camera = UIManager::I()->CameraUI();
    InitSkill();
}

void UIGameStatic::InitSkill() {
    GameObject& cover = skillCoverImage->Object();
    skillMeterFilledEffect = Utility::InstantiateSceneObject(*skillMeterFilledEffectTemplate, cover, false);
    skillMeterOnFullEffect = Utility::InstantiateSceneObject(*skillMeterOnFullEffectTemplate, cover, false);
    skillUseCharaEscapeEffect = Utility::InstantiateSceneObject(*skillUseCharaEscapeEffectTemplate, cover, false);
    // Gives others the button's rectangle through UIManager.
    UIManager::I()->SkillTransform = skillButton->Rectangle();
    GameManager::I()->onBoostSkillGauge.Add(this, &UIGameStatic::ShowSkillGaugeEffect);
}

Routine UIGameStatic::PrepareStage(InGameType inGameType) {
    SetAttractionUI();
    PrepareScoreBackGround(inGameType);
    // Awaited before subscribing, because a report of skill points can set the character's mode,
    // and that needs the model.
    co_await SetSkillButtonCharaModel();
    SkillManager& skills = *SkillManager::I();
    skills.SetOnUpdateSkillPoint(this, &UIGameStatic::SetSkillPoint);
    skills.SetOnSkillPlaying(this, &UIGameStatic::OnSkillPlaying);

    // Decides on both instruction displays together. Other kinds of stage hide them and skip their
    // setup.
    const bool hasInstructions =
        GameManager::I()->InGameData().IsNormalLevel() || inGameType == InGameType::ScoreAttack;
    instuctionPanel->Object().SetActive(hasInstructions);
    magicInstruct->Object().SetActive(hasInstructions);
    if (!hasInstructions) co_return;
    magicInstruct->Init();
    co_await instuctionPanel->Init();
}

// The footer's artwork stands in the field, among the sling and the pomms.
void UIGameStatic::SetAttractionUI() {
    headerBaseImage->sprite = StageManager::I()->AttractionPuzzleStage()->headerSprite;
    // A stage without header artwork hides the image instead of showing an empty one.
    headerBaseImage->SetEnabled(bool(headerBaseImage->sprite));
}

// ---- The header

void UIGameStatic::PrepareScoreBackGround(InGameType inGameType) {
    const bool hasStars = inGameType == InGameType::Normal || inGameType == InGameType::PartyEvent;
    const bool isRanked = inGameType == InGameType::ScoreAttack || inGameType == InGameType::DailyRankingEvent;
    normalScoreTransform->Object().SetActive(hasStars);
    highScoreTransform->SetActive(isRanked);
    // Other kinds of stage keep the score transform that is already set.
    if (hasStars) scoreTransform = normalScoreTransform;

    const auto& attack = GameManager::I()->InGameData().ScoreAttack;
    const bool isForFriend = inGameType == InGameType::ScoreAttack && attack && attack->IsFriendCharaTraining;
    // Hidden through alpha and not by switching the object off, as PlayHighScoreEffect fades this
    // same group. Training with a friend's character shows no high score and does not watch for
    // one.
    highScoreCanvasGroup->alpha = isRanked && !isForFriend ? 1 : 0;
    if (isRanked && !isForFriend) WatchHighScore(attack ? attack->HighScore : 0);

    // Such an event shows the score to beat in a frame of its own.
    const auto& event = GameManager::I()->EventParam();
    // This kind is not among the ranked ones above, so the score is watched once at most. The
    // group's alpha stays 0 here.
    if (inGameType == InGameType::FixedTermRankingEvent && event && event->fixedTermRankingEventPrepare)
        WatchHighScore(event->fixedTermRankingEventPrepare->HighScore);
}

void UIGameStatic::WatchHighScore(int highScore) {
    previousHighScore = highScore;
    highScoreText->text = Utility::FormatNumber(highScore);
    // Registered here, so a stage without a high score gets no reports.
    UIManager::I()->SetOnUpdateScore(this, &UIGameStatic::SetHighScore);
}

void UIGameStatic::SetHighScore(int score) {
    // An equal score is not enough. The effect object doubles as the flag that the record has been
    // celebrated, so later scores do not start it again.
    if (score > previousHighScore && !highScoreAchieveEffectObject) PlayHighScoreEffect();
}

void UIGameStatic::PlayHighScoreEffect() {
    highScoreAchieveEffectObject = Copy(*highScoreAchieveEffectResource, *highScoreEffectTran);
    // Fades from the present alpha, so a group that is already hidden stays hidden.
    TweenField(*highScoreCanvasGroup, highScoreCanvasGroup->alpha, 0, HIGH_SCORE_FADE);
    highScoreText->Object().SetActive(false);
    PlaySE(SE_ID::SCOREATTACK_INGAME_HIGHSCORE);
}

void UIGameStatic::SetNormalScoreEffect(Ref<GameObject> effectObject) {
    // The old effect goes first, even when there is no new one, so null serves to remove it.
    Utility::DestroyChildren(*normalScoreEffectTransform);
    if (!effectObject) return;
    normalScoreEffectTransform->Transform().SetWorldPosition(GetScorePosition());
    Copy(*effectObject, *normalScoreEffectTransform);
}

void UIGameStatic::SetHeaderBgEffect(GameObject& instance) {
    // Takes over the instance itself, where SetNormalScoreEffect makes a copy.
    instance.SetParent(*eventUIHeaderRoot, Keep::LocalValues);
    Initialize(instance.Transform());
}

void UIGameStatic::OnClickPause() { UIManager::I()->OnClickPause(); }

// ---- The skill

Routine UIGameStatic::SetSkillButtonCharaModel() {
    const auto leader = GameManager::I()->MyCharaData();
    // Without a leader there is no model to load, and the button stays without one.
    if (!leader) co_return;
    const auto controller = co_await AssetBundleLoader::I()->LoadSync<AnimatorController>(
        CharaManager::InGameSkillButtonCharaAnimatorPathById(leader->CharaId));
    GameObject& model = Instantiate("chara_low_" + leader->CharaAssetSuffix, skillCharaModel->Object());
    skillCharaModel->isMirror = skillButtonPositionMirror;
    skillCharaModel->SetModelTransform(model.Transform());
    skillCharaModel->Initialize(controller.value);
    skillCharaModel->SetMode(SkillCharaModel::Mode::Normal);
    if (const auto joint = skillCharaModel->BaseJoint()) {  // it leaves from where it stands
        Transform& escape = skillUseCharaEscapeEffect->Transform();
        // Just x and y come from the joint. The effect keeps its own depth, and with it its order
        // among its neighbours.
        escape.SetWorldPosition({Vec2(joint->WorldPosition()), escape.WorldPosition().z});
    }
}

void UIGameStatic::UpdateSkillButtonPosition(int skillButtonPosition) {
    float& x = skillButton->Rectangle().position.x;
    // The argument is -1 for left or 1 for right. Taking the absolute value first makes repeated
    // calls harmless: an x of -250 becomes 250 for 1, and -250 again for -1.
    x = std::abs(x) * float(skillButtonPosition);
}

void UIGameStatic::SetSkillPoint(float fillRate) {
    skillMeterImage->fillAmount = fillRate;
    // Availability is asked anew at each change, since SkillManager decides it and not the fill
    // rate.
    SkillAvailable();
}

void UIGameStatic::OnSkillPlaying(bool isPlaying) {
    // The start of a skill needs nothing here, as PlaySkill sets the pose. At its end the button
    // must catch up.
    if (!isPlaying) SkillAvailable();
}

void UIGameStatic::SkillAvailable() {
    const bool isAvailable = SkillManager::I()->IsAvailableSkill();
    skillButton->isInteractable = isAvailable;
    skillMeterOnFullImage->SetEnabled(isAvailable);
    skillMeterFilledEffect->SetActive(isAvailable);
    skillMeterOnFullEffect->SetActive(isAvailable);
    // When the skill is not ready the pose is left alone; PlaySkill and EndSkill see to that.
    if (!isAvailable) return;
    // The character is back at the button, so the trace of its leaving goes.
    skillUseCharaEscapeEffect->SetActive(false);
    skillCharaModel->SetMode(SkillCharaModel::Mode::AvailableSkill);
    // Reached at each report while the skill is ready, and not just at the first.
    StageTutorials::OnSkillAvailable();
}

void UIGameStatic::PlaySkill() {
    // A press outside play does nothing, neither to the pose nor to the skill.
    if (!GameManager::I()->IsPlayingMode()) return;
    skillCharaModel->SetMode(SkillCharaModel::Mode::UseSkill);
    skillUseCharaEscapeEffect->SetActive(true);
    // Comes after the pose, so that a report which the skill sets off has the last word on it.
    SkillManager::I()->DoSkill();
}

// A skill may have filled the gauge again.
void UIGameStatic::EndSkill() {
    // If it has, the ready pose must stay, and the end pose would replace it.
    if (!SkillManager::I()->IsAvailableSkill()) skillCharaModel->SetMode(SkillCharaModel::Mode::EndSkill);
}

void UIGameStatic::PlayClearMotion() { skillCharaModel->SetMode(SkillCharaModel::Mode::Clear); }
void UIGameStatic::PlayFailedMotion() { skillCharaModel->SetMode(SkillCharaModel::Mode::Failed); }

void UIGameStatic::ShowSkillGaugeEffect() {
    EffectManager::I()->PlaySkillGaugeIncreaseEffect(skillButton->Rectangle().WorldPosition());
}

// ---- The end

void UIGameStatic::OnClose() {
    // The manager may already be gone when the screen closes.
    if (const auto manager = UIManager::I()) manager->UnsetOnUpdateScore(this, &UIGameStatic::SetHighScore);
}

// Undoes the subscription to skill points from PrepareStage.
void UIGameStatic::PostStage() { SkillManager::I()->UnsetOnUpdateSkillPoint(this, &UIGameStatic::SetSkillPoint); }

}
