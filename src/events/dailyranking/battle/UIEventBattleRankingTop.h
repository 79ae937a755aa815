/*
 * Declares the battle and craft variants of the ranking top, with their list and enemy panel. The
 * top owns the flow: its OnPrepare supplies panel and list with the day's enemy, and
 * OnCompleteOpen reveals the panel. The craft top keeps that path and adds its own steps around
 * it. Enemy and craft share one data type, told apart by IsStacked.
 */
#pragma once
#include "events/dailyranking/ranking/UIEventRankingList.h"
#include "events/dailyranking/top/UIEventRankingTop.h"

namespace Engine {
class Animator;
class RichLabel;
}

namespace Orbwell {

namespace Net {
struct DailyRankingEventEnemy;
}

class LoadingImage;
class SlicedImageFillHorizon;

// ---- Who has beaten how many

class UIEventBattleRankingDefeatCountListItem : public EventRankingMemberRow {
public:
    // Returns false without touching the row's own parts if the user is not accepted. The enemy
    // may be null, and then the count text stays as it was.
    bool UpdateListItem(const Shared<Net::DailyRankingEventUser>& newUser,
                        const Shared<Net::DailyRankingEventEnemy>& enemy);

private:
    Ref<GameObject> defeatCountObjectRoot;  // one of the server's own has his face there
    Ref<LoadingImage> defeatTargetCharaImage;

    REFLECT(UIEventBattleRankingDefeatCountListItem, EventRankingMemberRow, defeatCountObjectRoot,
            defeatTargetCharaImage)
};

class UIEventBattleRankingDefeatCountScrollView
    : public EventRankingScrollView<UIEventBattleRankingDefeatCountListItem> {
    REFLECT(UIEventBattleRankingDefeatCountScrollView, EventRankingScrollView<UIEventBattleRankingDefeatCountListItem>)
};

class UIEventBattleRankingList : public UIEventRankingList {
public:
    void SetupUIs(Ref<EventRankingTopResource> resource) override;
    void SetRanking(const Zelkor::Net::List<Net::DailyRankingEventUser>& users) override;

    // To be set before SetRanking, which copies it into the callback that fills the rows.
    Shared<Net::DailyRankingEventEnemy> Enemy;

private:
    Ref<UIEventBattleRankingDefeatCountScrollView> rankingDefeatCountScrollView;

    REFLECT(UIEventBattleRankingList, UIEventRankingList, rankingDefeatCountScrollView)
};

// ---- The enemy of the day, or the craft

class UIEventBattleRankingEnemyInfo : public Behaviour {
public:
    // Fills the panel but leaves it hidden; AppearPerformance has to follow to show it. A null
    // enemy keeps it hidden for good.
    void Prepare(const EventBattleRankingTopResource& look, Shared<Net::DailyRankingEventEnemy> enemy);
    void AppearPerformance();

private:
    void SetupEnemyUI(const Net::DailyRankingEventEnemy& enemy);

    Ref<Image> frame;
    Ref<LoadingImage> enemyImage;
    Ref<Label> levelText, enemyName, hpText;
    // Shows what is left of an enemy, but what is done of a craft.
    Ref<SlicedImageFillHorizon> hpGauge;
    Ref<RichLabel> completeMessageText;
    Ref<GameObject> notDefeatedRoot;
    Ref<Animator> enemyAppearanceAnimator;
    Ref<GameObject> enemyAppearanceEffectLocator;

    // Both are set by Prepare and read by AppearPerformance, as the opening lies between the two.
    bool isThere = false, shouldShowAppearPerformance = false;

    REFLECT(UIEventBattleRankingEnemyInfo, Behaviour, frame, enemyImage, levelText, enemyName, hpText, hpGauge,
            completeMessageText, notDefeatedRoot, enemyAppearanceAnimator, enemyAppearanceEffectLocator)
};

// The top of a day on which the group fights an enemy.
class UIEventBattleRankingTop : public UIEventRankingTop {
protected:
    Routine OnPrepare() override;
    // Replaces the base step, so a subclass that overrides it must call it or the panel never
    // appears.
    void OnCompleteOpen() override { uiEnemyInfo->AppearPerformance(); }
    Shared<Net::DailyRankingEventEnemy> Enemy() const;

private:
    Ref<UIEventBattleRankingEnemyInfo> uiEnemyInfo;

    REFLECT(UIEventBattleRankingTop, UIEventRankingTop, uiEnemyInfo)
};

// Or makes things. Those that are done stand in the scenery, and after the last one a pomm gets one to wear.
class UIEventCraftRankingTop : public UIEventBattleRankingTop {
protected:
    Routine OnPrepare() override;
    void OnCompleteOpen() override;

private:
    // Ends without a craft if the list is empty, the model fails to load or the chara lacks the
    // joint.
    Routine CreateCraft();

    // Kept so that deck charas created anew restart the routine instead of adding a second one
    // beside it.
    RoutineHandle craft;

    REFLECT(UIEventCraftRankingTop, UIEventBattleRankingTop)
};

}
