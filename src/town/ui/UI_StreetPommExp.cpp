/*
 * Shows over a pomm what he learned in a shop: the base amount, up to two bonuses counted onto it,
 * the drop into him, and a banner if his level rose. The owner completes calls with nothing to
 * tell and gives the others to a pooled widget. Its Show stores the data and clears what an
 * earlier use left, then Collect runs the steps one after another. They share the running total in
 * counted.
 */
#include "town/ui/UI_StreetPommExp.h"
#include "core/Constant.h"
#include "core/sound/SE_ID.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserCharaData.h"
#include "engine/animation/Animator.h"
#include "engine/base/Format.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "model/chara/CharaQuest.h"
#include "model/chara/CharaTop.h"
#include "town/SE_ID.h"
#include "town/pomm/TownPomm.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetSounds.h"
#include "town/ui/StreetEffectManager.h"

namespace Orbwell {

constexpr const char* ExpAnimationKey = "PommExp";
constexpr const char* ExpBonusAnimationKey = "PommExpBonus";
constexpr const char* ShoppingBonusAnimationKey = "Shopping";
constexpr const char* LevelUpNumKey = "PommLevelUpNum";
constexpr const char* LevelUpAnimationKey = "UI_LevelUP";

constexpr Vec2 COUNT_PLACE{0, 150}, DROP_PLACE{0, 40};
constexpr float REST = 0.5f, DROP_TIME = 0.5f;
constexpr float LEVEL_FREEZE = 1;  // the banner stands still there while the number changes

// The parts are put to rest by disabling the animator, hiding its object or setting its speed to
// 0, so all three are undone before the state plays.
static void Start(const Ref<Animator>& animator, const char* state) {
    animator->SetEnabled(true);
    animator->Object().SetActive(true);
    animator->speed = 1;
    animator->Play(state);
}

void UI_StreetPommExpControl::Show(TownPomm& pomm, Shared<Net::CharaQuestAddExp> newExp, Ref<Sprite> shopItem,
                                   int newPrevLevel, int newNextLevel, Action<> onComplete) {
    addExp = std::move(newExp);
    prevLevel = newPrevLevel;
    nextLevel = newNextLevel;
    goodChoiceIcon->sprite = shopItem;
    goodChoiceIcon->SetEnabled(bool(shopItem));
    // A run that was cut short by leaving the shop can leave these showing.
    for (const auto& part : {levelNumAnim, levelupAnim, goodChoiceBonusAnim, tutorialBonusAnim})
        part->Object().SetActive(false);
    FollowPomm(pomm);
    StartRoutine(Collect(std::move(onComplete)));
}

void UI_StreetPommExpControl::OnLateFrame() {
    // Tested first, so that a widget just released isn't handled further in this frame.
    if (Pomm() && !Pomm()->IsShopping()) return Release();
    PommWidget::OnLateFrame();
}

// Routines end with the object, tweens don't.
void UI_StreetPommExpControl::OnDisable() { KillTweens(this); }

Routine UI_StreetPommExpControl::Collect(Action<> onComplete) {
    // The total starts with the base amount: 100 with bonuses of 50 and 20 reads +100, +150 and
    // +170.
    ShowCount(counted = addExp->AddExp);
    expAnimRoot->scale = Vec3(1);
    expAnimRoot->SetAnchoredPosition(COUNT_PLACE);
    Start(expAnim, ExpAnimationKey);
    // The length is read a frame after Play. It also sets how long each bonus takes to count up.
    co_await NextFrame();
    const float length = expAnim->CurrentState().length;
    co_await Seconds(length);

    if (addExp->AddCategoryBonusExp > 0)
        co_await CollectBonus(goodChoiceBonusAnim, addExp->AddCategoryBonusExp, length);
    // Only the first entry is shown; the test for an empty list guards the index.
    if (!addExp->AddBonusExpList.empty() && addExp->AddBonusExpList[0].Exp > 0)
        co_await CollectBonus(tutorialBonusAnim, addExp->AddBonusExpList[0].Exp, length);
    co_await Seconds(REST);

    co_await Drop();
    // A rise over several levels gets one banner: from 4 to 6 it goes straight from Lv4 to Lv6.
    if (prevLevel < nextLevel) co_await LevelUp();
    const Action<> whenDone = std::move(onComplete);
    Release();
    whenDone();
}

// A banner says what for; then the number takes it in.
Routine UI_StreetPommExpControl::CollectBonus(Ref<Animator> banner, int bonus, float seconds) {
    PlayOnStreet(SE_ID::TOWN_POMM_EXP_BONUS_POP);
    Start(banner, ShoppingBonusAnimationKey);
    co_await banner->OnePass();

    PlayOnStreet(SE_ID::TOWN_POMM_EXP_BONUS_IN);
    expAnim->Play(ExpBonusAnimationKey);
    co_await TweenFromTo(this, 0.f, 1.f, seconds, [this, bonus](float part) {
        // The total stays as it was during the tween, since each step adds its part to the old
        // one. Halfway through a bonus of 51 on 100, 25.5 is cut to 25 and the label reads +125.
        ShowCount(counted + int(part * float(bonus)));
    }).SetEase(Ease::InCubic);
    // Now the total takes the whole bonus, once, and the label shows the exact sum.
    ShowCount(counted += bonus);
    banner->Object().SetActive(false);
}

Routine UI_StreetPommExpControl::Drop() {
    // From here the tween moves and shrinks the number: halfway it is at a height of 95, between
    // 150 and 40.
    expAnim->SetEnabled(false);
    co_await TweenFromTo(this, 0.f, 1.f, DROP_TIME, [this](float part) {
        expAnimRoot->scale = glm::mix(Vec3(1), Constant::VECTOR3_SMALL_UI, part);
        expAnimRoot->SetAnchoredPosition(glm::mix(COUNT_PLACE, DROP_PLACE, part));
    }).SetEase(Ease::InCubic);
    expAnim->Object().SetActive(false);
    PlayOnStreet(SE_ID::TOWN_POMM_EXP);
}

Routine UI_StreetPommExpControl::LevelUp() {
    const auto effects = StreetManager::I()->Effect();
    // Without the effects, or with the pomm gone or hidden, only the effect is left out; the
    // banner plays anyway.
    if (effects && Pomm() && Pomm()->IsShow())
        effects->PlayPommLevelUpEffect(Pomm()->Object().Transform().WorldPosition(), Pomm()->Object().layer);
    Start(levelupAnim, LevelUpAnimationKey);
    PlayOnStreet(SE_ID::TOWN_POMM_LEVEL_UP);
    co_await NextFrame();
    const float length = levelupAnim->CurrentState().length;
    co_await Seconds(LEVEL_FREEZE);

    // Holds the banner where it is while the number changes; its speed is set back to 1 further
    // down.
    levelupAnim->speed = 0;
    levelText->text = Format("Lv{0}", prevLevel);
    levelEffectText->text = Format("Lv{0}", nextLevel);
    // The two labels take turns, so that just one of them is seen.
    const auto showNew = [this](bool shown) {
        levelText->Object().SetActive(!shown);
        levelEffectText->Object().SetActive(shown);
    };
    showNew(false);
    Start(levelNumAnim, ExpAnimationKey);
    co_await levelNumAnim->OnePass(0.2f);

    showNew(true);
    levelNumAnim->Play(LevelUpNumKey);
    co_await NextFrame();
    // For a clip of 2 s this waits 1.1 s. Then the plain label takes over the new text and
    // replaces the one with the effect.
    co_await Seconds(levelNumAnim->CurrentState().length * 0.55f);
    levelText->text = levelEffectText->text;
    showNew(false);
    co_await Seconds(1);

    levelNumAnim->Object().SetActive(false);
    levelupAnim->speed = 1;
    // The last argument is a share of the clip, so the banner goes on from where it stood. With a
    // length of 2.5 s that is 1 / 2.5 = 0.4, and 1.5 s remain. The clip has to be longer than
    // LEVEL_FREEZE.
    levelupAnim->Play(LevelUpAnimationKey, 0, LEVEL_FREEZE / length);
    co_await Seconds(length - LEVEL_FREEZE);
    levelupAnim->Object().SetActive(false);
}

void UI_StreetPommExpControl::ShowCount(int exp) { collectExpText->text = Format("+{0:N0}", exp); }

// ---- All

void UI_StreetPommExp::Show(TownPomm& pomm, Shared<Net::CharaQuestAddExp> addExp, Ref<Sprite> shopItem, int prevLevel,
                            int nextLevel, Action<> onComplete) {
    const auto own = Data<UserCharaData>().Get(pomm.CharaId());
    // Compares the level before the gain, so a pomm who reaches his highest level just now is
    // still shown. Without data of his own the level isn't tested.
    if (!addExp || (own && prevLevel == own->MaxLevel)) return onComplete();
    expList.Get().Show(pomm, std::move(addExp), shopItem, prevLevel, nextLevel, std::move(onComplete));
}

}
