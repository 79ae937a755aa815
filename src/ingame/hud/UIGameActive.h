#pragma once
#include <deque>
#include "ingame/stage/GameManager.h"
#include "ui/screen/UI_Base.h"

namespace Orbwell {

class ClearConditionProgress;
class ComboPopup;
class SingleUnitScore;

// What comes and goes over the field: signals, popups, and the way to the stars.
class UIGameActive : public UI_Base {
public:
    void PrepareStage(const InGameParam& param);
    bool HasEscapeClose() const override { return false; }

    Routine ShowGameStartSignal();
    Routine ShowClearSignal();
    Routine ShowFinishSignal();
    bool CompleteShowSignal() const { return completeShowSignal; }  // one has been shown to its end

    void ShowSingleUnitScore(Vec3 factorPosition, int unitScore, float waitTime);
    bool ExistsMovingSingleUnitScore() const;
    void ShowComboEvaluation(const ComboEvaluation& evaluation);
    bool IsUpdatingMissionProgressBar() const;
    Ref<ClearConditionProgress> Progress() const { return clearConditionProgress; }

protected:
    void Init() override;

private:
    Routine ShowSignal(Ref<GameObject> signal, float duration);
    Routine ComboEvaluationEgressRoutine();

    Ref<GameObject> gameStartSignal, clearObject, finishObject;
    Ref<GameObject> popupSpace;
    Ref<ClearConditionProgress> clearConditionProgress;

    bool completeShowSignal = false;
    std::vector<Ref<SingleUnitScore>> singleUnitScoreList;
    std::vector<Ref<ComboPopup>> comboEvaluationList;
    std::deque<Ref<ComboPopup>> comboEvaluationQueue;
    RoutineHandle comboEvaluationRoutine;

    REFLECT(UIGameActive, UI_Base, gameStartSignal, clearObject, finishObject, popupSpace, clearConditionProgress)
};

}
