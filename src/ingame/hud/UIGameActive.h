/*
 * Declares the layer over the field, with forward declarations in place of the headers of its many
 * parts. The templates and parents are reflected fields, while the signals, pools and queue are
 * made or filled at run time.
 */
#pragma once
#include <deque>
#include "ui/screen/UI_Base.h"

namespace Engine {
class Font;
}

namespace Orbwell {

namespace Net {
// The fixed underlying type completes the enum here, so it can be passed by value without its
// header.
enum class InGameType : int;
struct AttractionFailed;
}

class ClearConditionProgress;
class ComboEvaluation;
class ComboQuickBonus;
class IComboNode;
class MultiUserClearConditionProgress;
class SingleUnitScore;
class UIFailDialog;
struct InGameParam;

// What comes and goes over the field: start directions, signals, popups, and the way to the stars.
class UIGameActive : public UI_Base {
public:
    void PrepareStage(const InGameParam& param);
    // The escape key must not close this layer.
    bool HasEscapeClose() const override { return false; }

    // ---- The stage's start directions, each in its turn

    void InGameDirectionAllEventStart();
    // Ends when the last direction has ended, or at once if there are none.
    Routine WaitIngameDirection();
    void InGameDirectionToResult();
    Ref<Font> StageStartEffectFont() const { return stageStartEffectFont; }

    // ---- Signals

    Routine ShowGameStartSignal();
    // In a stage played for score there is no such object, so just the sound plays.
    Routine ShowClearSignal();
    Routine ShowFinishSignal();
    Routine ShowFailedDialog(Shared<Net::AttractionFailed> failed);
    bool CompleteShowSignal() const { return completeShowSignal; }  // one has been shown to its end

    // ---- Popups

    void ShowSingleUnitScore(Vec3 factorPosition, int unitScore, float waitTime);
    // Scores still waiting to take off may count as well, as the popup's own IsMoving decides.
    bool ExistsMovingSingleUnitScore() const;
    void ShowComboEvaluation(Vec3 factorPosition, int combo, int comboSerialNumber, int chainCount,
                             bool isShowEvaluation, float waitTime);
    void ShowComboQuickBonus(Vec3 factorPosition, float waitTime);
    void ShowComboGaugeEffect(bool isRecover);

    // ---- Stars

    Ref<ClearConditionProgress> Progress() const { return clearConditionProgress; }
    bool IsUpdatingMissionProgressBar() const;

protected:
    void Init() override;

private:
    // Has to run before the signals, as it makes the objects that they show.
    void InitSignal(Net::InGameType stageType);
    Routine ShowSignal(Ref<GameObject> signalObject);
    void Enqueue(IComboNode& popup);
    Routine ComboEvaluationEgressRoutine();

    Template<GameObject> gameStartSignalTemplate, clearObjectTemplate, finishObjectTemplate;
    Template<UIFailDialog> failedObjectTemplate;
    Template<SingleUnitScore> singleUnitScoreTemplate;
    Template<ComboEvaluation> comboEvaluationTemplate;
    Template<ComboQuickBonus> comboQuickBonusTemplate;
    // Parents of the popups. Evaluations and quick bonuses stand under the same one.
    Ref<GameObject> singleUnitScoreTransform, comboEvaluationTransform;
    Ref<GameObject> comboGauge;
    Ref<ClearConditionProgress> clearConditionProgress;
    Ref<MultiUserClearConditionProgress> multiUserClearConditionProgress;
    Ref<Font> stageStartEffectFont;

    // Copies made for the stage, inactive except while ShowSignal shows them.
    Ref<GameObject> gameStartSignal, clearObject, finishObject;
    Ref<UIFailDialog> failedDialog;
    bool completeShowSignal = false;

    // The pools hold busy and idle popups alike; IsIdle tells them apart.
    std::vector<Ref<SingleUnitScore>> singleUnitScoreList;
    std::vector<Ref<ComboEvaluation>> comboEvaluationList;
    std::vector<Ref<ComboQuickBonus>> comboQuickBonusList;
    // Popups that have not been sent off yet. They stay in their pools meanwhile.
    std::deque<Ref<IComboNode>> comboEvaluationQueue;
    // Tells Enqueue whether the queue is already being emptied.
    RoutineHandle comboEvaluationRoutine;

    // The font alone is marked optional.
    REFLECT(UIGameActive, UI_Base, gameStartSignalTemplate, clearObjectTemplate, finishObjectTemplate,
            failedObjectTemplate, singleUnitScoreTemplate, comboEvaluationTemplate, comboQuickBonusTemplate,
            singleUnitScoreTransform, comboEvaluationTransform, comboGauge, clearConditionProgress,
            multiUserClearConditionProgress, Optional(stageStartEffectFont))
};

}
