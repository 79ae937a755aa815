/*
 * Extends the ranking top for days with an enemy or a craft. OnPrepare passes the day's enemy to
 * the info panel and to the ranking list, which adds a second scroll view with each member's
 * count. The panel is filled while hidden and appears when the opening is complete. For a craft
 * day the same data is read through EnemyProgress, which turns remaining points into finished
 * ones, and a completed craft is also attached to a chara on the stage.
 */
#include "events/dailyranking/battle/UIEventBattleRankingTop.h"
#include "assets/sprite/LoadingImage.h"
#include "core/text/MessageKeys.h"
#include "core/text/MessageManager.h"
#include "core/util/Collections.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "events/dailyranking/battle/EnemyProgress.h"
#include "events/dailyranking/top/EventRankingStage.h"
#include "events/dailyranking/top/UIEventRankingTopDeckChara.h"
#include "events/framework/top/EventUtilityBase.h"
#include "model/event/ranking/DailyRankingApi.h"
#include "model/event/ranking/DailyRankingEventTop.h"
#include "ui/shape/SlicedImageFill.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

// ---- Who has beaten how many

static std::string DefeatCount(int count, const Net::DailyRankingEventEnemy& enemy) {
    using Keys = Message_DailyRankingEventCommon;
    // A count of 3 ends in 3个 for a craft and in 3次 for an enemy, after the matching text.
    return fmt::format("{} {}{}",
                       MessageManager::I()->GetSubMessage(enemy.IsStacked ? Keys::DAILY_RANKING_TOP_CRAFT_COUNT
                                                                          : Keys::DAILY_RANKING_DEFEATCOUNT),
                       Utility::FormatNumber(count), CountUnit(enemy));
}

bool UIEventBattleRankingDefeatCountListItem::UpdateListItem(const Shared<Net::DailyRankingEventUser>& newUser,
                                                             const Shared<Net::DailyRankingEventEnemy>& enemy) {
    // Everything below reads user, which SetUser has to accept first. On false the row is left as
    // it is.
    if (!SetUser(newUser)) return false;
    if (enemy) valueText->text = DefeatCount(user->EnemyClearCount, *enemy);
    defeatCountObjectRoot->SetActive(!user->IsNpc);
    defeatTargetCharaImage->Load(enemy ? enemy->CharaSpriteAsset : "");
    // Players pass 0 here, and their count is shown; for an NPC the count is hidden and its own
    // chara id is used.
    charaImage->Show(user->IsNpc ? user->CharaId : 0);
    return true;
}

void UIEventBattleRankingList::SetupUIs(Ref<EventRankingTopResource> resource) {
    UIEventRankingList::SetupUIs(resource);
    rankingDefeatCountScrollView->Setup(resource, resource->Battle.defeatCountViewConfig);
}

void UIEventBattleRankingList::SetRanking(const Zelkor::Net::List<Net::DailyRankingEventUser>& users) {
    UIEventRankingList::SetRanking(users);
    // An empty ranking stops here, as there would be no row to build or to centre on.
    if (users.empty()) return;
    // The callback holds its own copies of the users and of Enemy, so rows can be filled later.
    // Enemy must therefore be set before this call; a later change reaches the rows only with the
    // next SetRanking.
    rankingDefeatCountScrollView->Init(int(users.size()),
                                       [users, enemy = Enemy](int index, UIEventBattleRankingDefeatCountListItem& row) {
                                           return row.UpdateListItem(users.Share(std::size_t(index)), enemy);
                                       });
    rankingDefeatCountScrollView->SetContentPositionByIndex(GetMyRankIndex(), 0, 0, ScrollList::PositionType::CENTER);
}

// ---- The enemy

void UIEventBattleRankingEnemyInfo::Prepare(const EventBattleRankingTopResource& look,
                                            Shared<Net::DailyRankingEventEnemy> enemy) {
    // Stays hidden until AppearPerformance, which uses isThere to know whether there is anything
    // to show.
    Object().SetActive(false);
    isThere = bool(enemy);
    if (!enemy) return;
    if (look.enemyWindowFrameSprite) frame->sprite = look.enemyWindowFrameSprite;
    look.completeMessageConfig.Apply(*completeMessageText);
    completeMessageText->Object().SetActive(enemy->IsComplete);
    notDefeatedRoot->SetActive(!enemy->IsComplete);
    // A completed enemy shows its message instead, so level, gauge and image are not filled.
    if (!enemy->IsComplete) SetupEnemyUI(*enemy);

    // Controller and effect are applied only when the enemy is marked as newly appearing; either
    // may be lacking in the resource.
    shouldShowAppearPerformance = enemy->IsAppearance;
    if (!shouldShowAppearPerformance) return;
    if (look.enemyAppearanceAnimatorController)
        enemyAppearanceAnimator->SetController(look.enemyAppearanceAnimatorController);
    if (look.enemyAppearanceEffect) look.enemyAppearanceEffect.Instantiate(*enemyAppearanceEffectLocator);
}

void UIEventBattleRankingEnemyInfo::SetupEnemyUI(const Net::DailyRankingEventEnemy& enemy) {
    // With Level 30, MaxHp 100 and CurrentHp 40, a craft shows level 3, 60/100 and a gauge of 0.6.
    // An enemy with the same numbers shows level 30, 40/100 and 0.4.
    const EnemyProgress progress(enemy);
    levelText->text = std::to_string(progress.level);
    enemyName->text = enemy.DisplayName;
    hpGauge->SetFillAmount(progress.ShareOf(progress.now));
    hpText->text =
        enemy.IsStacked
            ? fmt::format("{}/{} {}", progress.now, progress.maximum,
                          MessageManager::I()->GetSubMessage(
                              Message_DailyRankingEventCommon::DAILY_RANKING_TOP_CRAFT_POINT_UNIT))
            : fmt::format("{}/{}", Utility::FormatNumber(progress.now), Utility::FormatNumber(progress.maximum));
    enemyImage->Load(enemy.EnemyInfoCharaSpriteAsset);
}

void UIEventBattleRankingEnemyInfo::AppearPerformance() {
    Object().SetActive(isThere);
    // The state is looked up first because the controller may come from the event's resource and
    // need not have it.
    if (isThere && shouldShowAppearPerformance && enemyAppearanceAnimator->HasState("Appear"))
        enemyAppearanceAnimator->Play("Appear");
}

// May be null, so callers check it or pass it on to code that does.
Shared<Net::DailyRankingEventEnemy> UIEventBattleRankingTop::Enemy() const {
    return dailyRankingEventTop->DailyRankingEventEnemy;
}

Routine UIEventBattleRankingTop::OnPrepare() {
    uiEnemyInfo->Prepare(rankingResource->Battle, Enemy());
    // The list is handed the enemy only if it is of the battle kind; another kind is left alone.
    if (const auto list = Ref<UIEventBattleRankingList>::From(RankingList())) list->Enemy = Enemy();
    return {};
}

// ---- The craft

Routine UIEventCraftRankingTop::OnPrepare() {
    // Registered before the base prepares, and run each time the deck charas are created. Going
    // through the craft handle means a new run takes the place of the last.
    stage->onCreateDeckCharas.Add({this, [this] {
                                       if (Enemy() && Enemy()->IsComplete) RestartRoutine(craft, CreateCraft());
                                   }});
    return UIEventBattleRankingTop::OnPrepare();
}

void UIEventCraftRankingTop::OnCompleteOpen() {
    UIEventBattleRankingTop::OnCompleteOpen();
    const auto background = stage->BackgroundObject();
    // Not every background has a CraftRoot or an animator on it, and then the scenery is left as
    // it is.
    const auto crafts = background ? background->Find("CraftRoot") : nullptr;
    const auto animator = crafts ? crafts->GetComponent<Animator>() : nullptr;
    if (!animator || !Enemy()) return;
    // One less than the level in tens: Level 37 gives 3, and so a CraftCount of 2.
    animator->SetInteger("CraftCount", EnemyProgress(*Enemy()).level - 1);
    animator->SetBool("IsAppearance", Enemy()->IsAppearance);
}

Routine UIEventCraftRankingTop::CreateCraft() {
    const std::vector<std::string>& crafts = rankingResource->Craft.craftAbStrings;
    if (crafts.empty()) co_return;
    // One of the crafts at random. The list is known not to be empty here, so the index has
    // something to hit.
    const std::string& name = crafts[std::size_t(Utility::NewRandom().Range(0, int(crafts.size())))];
    const auto pattern = co_await EventUtilityBase::LoadModelPrefab(name);
    // Looked up after the load, so the craft goes to the last chara of the deck as it stands now.
    // There must be at least one, which the event that starts this routine provides for.
    const auto joint = FindRecursively(stage->DeckCharas().back()->CharaObject(), "Spine1Top");
    if (!pattern.value || !joint) co_return;
    GameObject& made = Copy(*pattern.value, *joint);
    made.SetLayerOfAll(joint->layer);
    // The stage may have been stopped during the load; the craft then starts frozen like the rest.
    if (const auto animator = made.GetComponent<Animator>()) animator->speed = stage->IsPlayingTopAnimation() ? 1 : 0;
}

}
