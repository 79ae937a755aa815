#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell {

namespace Net {
struct StageClearMission;
}

// How near the stage's three stars are. The bar stops at each star that it reaches, for that star's moment.
class ClearConditionProgress : public Behaviour {
public:
    static constexpr int STARS = 3;

    void PrepareStage();
    bool IsUpdatingMissionProgressBar() const { return barRoutine.IsRunning(); }
    int CurrentClearedCount() const { return currentClearedCount; }

    // Between a mission's value and how full the bar is: the stars stand at 0.5, 0.75 and 1.
    static float CalcMissionProgress(const Net::StageClearMission& mission, int value);
    static int CalcMissionValue(const Net::StageClearMission& mission, float fill);

private:
    void OnUpdateMissionValue(int value);
    Routine UpdateProgressBar();
    Routine ClearStarPerformance(int star);
    void SkipClearedConditionPerformance();
    void Show(float fill);
    void UpdateTargetComment(int clearedCount);

    Ref<Image> progressBar;
    std::vector<Ref<GameObject>> clearStars;  // lit
    Ref<Label> progressText, targetCommentText;

    std::shared_ptr<Net::StageClearMission> stageClearMission;
    float progressBarTargetRate = 0;
    int progressValue = 0;
    int currentClearedCount = 0;
    int performancedClearCount = 0;
    RoutineHandle barRoutine;

    REFLECT(ClearConditionProgress, Behaviour, progressBar, clearStars, progressText, targetCommentText)
};

}
