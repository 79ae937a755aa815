#pragma once
#include "result/scoreattack/ResultState_ScoreAttack.h"

namespace Engine {
class RichLabel;
}

namespace Orbwell {

namespace Net {
struct DailyRankingEventResult;
}

class AnimationEventReceiver;
class EventRankingResultResource;
class IRankingBattleEnemy;

// The points that missions have added to the day's ranking. Its animation gives the cue for counting them.
class UIResultDailyMissionAchieve : public Behaviour {
public:
    void Init();
    void ShowLastStateUI() { SetShown(true); }  // at a cue, too

    Ref<Label> RewardRankingPointText, TotalRankingPointText, AddRankingPointText;
    Ref<Animator> MissionUIPointUpAnimator;
    Ref<AnimationEventReceiver> EventReceiver;

private:
    void SetShown(bool isShown);

    Ref<GameObject> totalRankingPointUI, rewardRankingPointUI;

    REFLECT(UIResultDailyMissionAchieve, Behaviour, RewardRankingPointText, TotalRankingPointText, AddRankingPointText,
            MissionUIPointUpAnimator, EventReceiver, totalRankingPointUI, rewardRankingPointUI)
    METHODS(ShowLastStateUI)
};

// The layout that a daily ranking event brings for its result.
class UIResultDailyRankingPanel : public Behaviour {
public:
    struct DailyRankingParam {
        ResultState_HighScore::Param numbers;
        Ref<UIResultDailyMissionAchieve> DailyMissionUI;
        Ref<GameObject> RankingBattleEnemy, RankingCraft;

        FIELDS(numbers, DailyMissionUI, RankingBattleEnemy, RankingCraft)
    };

    void Prepare(const EventRankingResultResource& resource);
    void SetEnableRankingEventFinishedObject(bool enable) { rankingEventFinishedObject->SetActive(enable); }

    DailyRankingParam param;

private:
    Ref<Image> wholeScoreFrameImage;
    Ref<RichLabel> scoreText, comboText, coinText;
    Ref<GameObject> rankingEventFinishedObject;

    REFLECT(UIResultDailyRankingPanel, Behaviour, wholeScoreFrameImage, scoreText, comboText, coinText,
            rankingEventFinishedObject, param)
};

// The numbers of the score attack, then the points of missions, then the day's enemy.
class ResultState_DailyRanking : public ResultState_HighScore {
public:
    explicit ResultState_DailyRanking(UIResultControl& owner)
        : ResultState_HighScore(owner, ResultStateId::DailyRanking) {}
    Routine Prepare() override;

private:
    Routine Proc() override;
    Routine AchieveDailyUserMission();

    Shared<Net::DailyRankingEventResult> Daily() const;
    Ref<IRankingBattleEnemy> EnemyWidget() const;  // none where there is nothing to beat any more

    Ref<UIResultDailyRankingPanel> panel;
};

}
