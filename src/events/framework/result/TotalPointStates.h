#pragma once
#include "core/sound/SE_ID.h"
#include "events/framework/result/EventResultManagerStateBase.h"

// The steps of events whose points fill a gauge from reward to reward.
namespace Orbwell {

class ItemIcon;
class SlicedImageFillHorizon;

// The points of a play fill the way to one reward. The graph leads back here for the next one.
class ResultStateTotalPointEventShowPointCharge : public EventResultManagerStateBase {
public:
    // Whether this way is the last that the play's points fill.
    bool IsChargeOver() const { return isChargeOver; }

    Routine OnSetUp() override;
    void OnExit() override;

protected:
    std::vector<std::uint32_t> UseSeArray() const override { return {SE_ID::RESULT_SCORE_OR_COIN_COUNT}; }
    void PrepareExecute() override { UpdatePointGuage(); }
    Routine OnExecuting() override;
    Routine OnExecuteEnd() override;
    void SkipState() override;

private:
    void UpdatePointGuage();
    void ShowPoints(int points);

    Ref<SlicedImageFillHorizon> normalGauge;
    Ref<Label> gaugeGetPtText, gaugeRatioText;
    Ref<ItemIcon> rewardItemIcon;
    float itemIconSize = 100;
    float countUpDuration = 1;

    Tween counting;
    int countingPointProgress = 0;                       // up to here all is done
    int pointDiff = 0;                                   // points of the play that the gauge never gets
    int holdPoint = 0, afterGetPoint = 0, maxPoint = 0;  // in this way: at the start, in the end, when it is full
    int restPoint = 0;                                   // of the play, at its start
    bool isChargeOver = true;

    REFLECT(ResultStateTotalPointEventShowPointCharge, EventResultManagerStateBase, normalGauge, gaugeGetPtText,
            gaugeRatioText, rewardItemIcon, itemIconSize, countUpDuration)
};

// Hands over one reward each time it is entered.
class ResultStateTotalPointEventShowGetReward : public EventResultManagerStateBase {
public:
    void OnExit() override;

protected:
    bool CanSkip() const override { return false; }
    Routine OnExecuting() override;

private:
    Ref<Sprite> itemGetSprite;
    std::size_t getRewardIndex = 0;

    REFLECT(ResultStateTotalPointEventShowGetReward, EventResultManagerStateBase, itemGetSprite)
};

// All is done, and the player may enjoy it.
class ResultStateTotalPointEventComplete : public EventResultManagerStateBase {
protected:
    Routine OnExecuting() override { return AskForOk(); }

    REFLECT(ResultStateTotalPointEventComplete, EventResultManagerStateBase)
};

// The event has ended while he played.
class ResultStateTotalpointEventEnd : public EventResultManagerStateBase {
protected:
    void OnAwake() override { canvasCanvasGroup->Object().SetActive(false); }
    Routine OnExecuting() override;

private:
    Ref<CanvasGroup> canvasCanvasGroup;
    float fadeDuration = 0.5f, stayDuration = 1.2f;

    REFLECT(ResultStateTotalpointEventEnd, EventResultManagerStateBase, canvasCanvasGroup, fadeDuration, stayDuration)
};

// ---- Special missions, which interrupt the way from reward to reward

class ResultStateTotalPointEventShowSpecialMissionStart : public EventResultManagerStateBase {
protected:
    bool CanSkip() const override { return false; }
    void OnAwake() override;
    Routine OnExecuting() override;

private:
    Ref<CanvasGroup> specialMissionPanel;
    std::string specialMissionAniamtorStateName;  // whose end the panel waits for
    Ref<GameObject> specialMissionEffect;
    float panelFadeTime = 1;

    REFLECT(ResultStateTotalPointEventShowSpecialMissionStart, EventResultManagerStateBase, specialMissionPanel,
            specialMissionAniamtorStateName, specialMissionEffect, panelFadeTime)
};

class ResultStateTotalPointEventShowSpecialMissionProgress : public EventResultManagerStateBase {
protected:
    std::vector<std::uint32_t> UseSeArray() const override { return {SE_ID::RESULT_SCORE_OR_COIN_COUNT}; }
    void PrepareExecute() override;
    Routine OnExecuting() override;
    Routine OnExecuteEnd() override;
    void SkipState() override;

private:
    void ShowProgress(float value);

    Ref<Label> missionProgressText, missionTargetText;
    Ref<SlicedImageFillHorizon> missionProgressGauge;
    float countUpDuration = 1;

    Tween counting;
    int startValue = 0, currentValue = 0, maxValue = 0, range = 0;
    std::string progressFormat;

    REFLECT(ResultStateTotalPointEventShowSpecialMissionProgress, EventResultManagerStateBase, missionProgressText,
            missionTargetText, missionProgressGauge, countUpDuration)
};

}
