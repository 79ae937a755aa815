/*
 * Shows on the result screen what a stage did to the day's enemy, or added to the craft. Setup
 * fills in the texts at their starting values and loads look, sounds and model.
 * PlayBattleEnemyAnimation then runs the motion to its end state and clears away what was copied
 * into the scene. The damage count and the effects are separate calls that belong within that
 * motion, and effects join the model in shown so that both go together.
 */
#include "events/dailyranking/battle/UIResultRankingBattleEnemy.h"
#include "assets/AssetBundleLoader.h"
#include "core/animation/AnimationPlaySE.h"
#include "core/sound/HoldSE.h"
#include "core/text/MessageKeys.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "events/dailyranking/battle/EnemyProgress.h"
#include "events/framework/data/EditionBundle.h"
#include "events/framework/data/RankingEventData.h"
#include "ui/appearance/SortingLayerControll.h"
#include "ui/number/CountUp.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

using BattleKeys = Message_DailyRankingEventCommon;
constexpr std::uint32_t DamageCountupSeId = 201174;
constexpr const char* EndAnimationStateName = "Finish";

// Needs a day enemy, which is read at once and kept for the later calls; look may be null. The
// texts are set before the first wait, so they are there while the rest still loads.
Routine UIResultRankingBattleEnemy::Setup(int eventId, int score, Shared<Net::DailyRankingEventEnemy> dayEnemy,
                                          Ref<EventRankingResultResource> look) {
    enemy = dayEnemy;
    const bool isCraft = enemy->IsStacked;
    // With MaxHp 1000, PrevHp 800 and CurrentHp 500, an enemy goes from 800 down to 500, and a
    // craft from 200 up to 500.
    const EnemyProgress progress(*enemy);
    const auto text = [](auto key, const auto&... values) {
        return MessageManager::I()->GetSubMessage(key, values...);
    };
    if (look) look->ScoreTextConfig.Apply(*scoreText);
    scoreText->text = Utility::FormatNumber(score);
    obtainDamageText->text = Utility::FormatNumber(enemy->Damage());
    damageText->text = "0";
    titleText->text = text(
        isCraft ? BattleKeys::DAILY_RANKING_RESULT_CRAFT_POINT : BattleKeys::DAILY_RANKING_ENEMY_BATTLE_DAMAGE_TEXT,
        enemy->Name);
    levelText->text = isCraft ? text(BattleKeys::DAILY_RANKING_RESULT_CRAFT_COUNT, progress.level)
                              : fmt::format("Lv{}", progress.level);
    defeatEnemyName->text = text(isCraft ? BattleKeys::DAILY_RANKING_RESULT_CRAFT_COMPLETE_0
                                         : BattleKeys::DAILY_RANKING_ENEMY_NAME_DESCRIPTION_TEXT,
                                 enemy->Name, progress.level);
    maxHpText->text = Utility::FormatNumber(progress.maximum);
    // Begins at the state before the stage, from which PlayDamageCountupAnim moves on.
    ShowHp(progress.before);

    // The event's own edition is optional: without it the backgrounds, the controller and the
    // enemy's own model stay in use.
    resource = (co_await LoadOptional<EventRankingResultBattleEnemyResource>(EditionBundle(
                    isCraft ? "event_ranking_result_craft" : "event_ranking_result_battle_enemy", eventId)))
                   .value;
    std::string model = enemy->CharaModelAsset;
    if (resource) {
        const auto show = [](Image& image, const Ref<Sprite>& sprite) {
            if (sprite) image.sprite = sprite;
        };
        show(*damageInfoBg, resource->DamageInfoBgSprite);
        show(*enemyInfoBg, resource->EnemyInfoBgSprite);
        show(*levelTextBg, resource->LevelTextBgSprite);
        Object().GetComponent<Animator>()->SetController(resource->RankingEventBattleEnemyController);
        const auto& crafts = resource->CraftModelAssets;
        // A craft takes one of the edition's models at random, and falls back to the enemy's model
        // if there are none.
        if (isCraft && !crafts.empty()) model = crafts[std::size_t(Utility::NewRandom().Range(0, int(crafts.size())))];
    }
    // The count-up sound and those named by the motion are loaded together ahead of time, as the
    // motion plays them at fixed moments.
    std::vector<std::uint32_t> sounds{DamageCountupSeId};
    if (const auto player = Object().GetComponent<AnimationPlaySE>())
        std::ranges::copy(player->GetUintSeIds(), std::back_inserter(sounds));
    co_await LoadSEsFor(heldSounds, sounds);
    const auto pattern = co_await LoadOptional<GameObject>(model);
    // Without a model just the figure is missing; texts, gauge and sounds are already set.
    if (!pattern.value) co_return;
    shown.push_back(Copy(*pattern.value, *charaRoot));
    if (const auto order = charaRoot->GetComponent<SortingLayerControll>()) order->SetSortingOrderer();
}

// Serves both the starting value and each step of the tween, so number and gauge always match.
void UIResultRankingBattleEnemy::ShowHp(int value) {
    currentHpText->text = Utility::FormatNumber(value);
    enemyHpGauge->SetFillAmount(EnemyProgress(*enemy).ShareOf(value));
}

// Without a motion there is nothing to see.
Routine UIResultRankingBattleEnemy::PlayBattleEnemyAnimation() {
    const Ref<Animator> animator = Object().GetComponent<Animator>();
    // The wait below ends on this state, so a controller without it would keep the routine
    // waiting.
    if (!animator || !animator->HasState(EndAnimationStateName)) co_return;
    Object().SetActive(true);
    // For a craft this means complete, since its CurrentHp counts the points still to be made.
    animator->SetBool("isDefeat", enemy->CurrentHp < 1);
    // Also ends if the animator goes away in the meantime.
    co_await Until([animator] { return !animator || animator->CurrentState().IsName(EndAnimationStateName); });
    Object().SetActive(false);
    Utility::DestroySceneObjects(shown);
    shown.clear();
}

void UIResultRankingBattleEnemy::PlayDamageCountupAnim() {
    const EnemyProgress progress(*enemy);
    // Takes its length from the state playing at this moment, so it has to be called from within
    // the motion it accompanies.
    const float seconds = Object().GetComponent<Animator>()->CurrentState().length;
    // At the same pace, so that what is hit and what is left always add up.
    AnimCountUp(damageText, {0, enemy->Damage(), seconds, 0, DamageCountupSeId}).SetEase(Ease::Linear);
    TweenFromTo(this, progress.before, progress.now, seconds, [this](int now) { ShowHp(now); }).SetEase(Ease::Linear);
}

void UIResultRankingBattleEnemy::PlayEffect(int index, GameObject& place) {
    // An index outside the list, or an event without its own resource, simply gives no effect.
    if (resource && index >= 0 && index < int(resource->Effects.size()))
        shown.push_back(resource->Effects[std::size_t(index)].Instantiate(place).Object());
}

}
