/*
 * Ties a mission's value to what the player sees of the stars: a StarScale relates the value to a
 * fill, progressBar shows it, and clearStars and targetComment go by the number of stars. What
 * takes time is done in routines, and the handle of the bar's lets others ask whether it still
 * moves. Two counts are kept, as the bar may have reached a star whose performance has yet to
 * play.
 */
#pragma once
#include "core/sound/HoldSE.h"
#include "ingame/hud/progress/StarScale.h"
#include "ingame/hud/progress/TargetComment.h"
#include "ingame/stage/GameManager.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

class IngameStarAssetData;
class ParticleEffect;

// How near the stage's three stars are. The bar stops at each star that it reaches, for that star's moment.
class ClearConditionProgress : public Behaviour {
public:
    static bool ShouldDisplay(const Net::InGameData& ingameData);
    void Init(const Net::InGameData& ingameData);

    bool IsUpdatingMissionProgressBar() const { return barRoutine.IsRunning(); }
    int CurrentClearedCount() const { return currentClearedCount; }

private:
    // starObj is left out of FIELDS, so it starts empty.
    struct ClearStar {
        Ref<RectTransform> root;
        Ref<Image> starOffImage, starOnImage;
        Ref<GameObject> starObj;  // the star on its way here
        FIELDS(root, starOffImage, starOnImage)
    };

    void SetUpStars();
    void OnChangeMode(GameManager::Mode mode);
    Routine AppearComment();

    void OnUpdateMissionValue(int currentMissionValue);
    Routine UpdateProgressBar();
    void SkipClearedConditionPerformance();
    void ShowFill(float fill);
    void UpdateTargetComment(int clearedCount);

    Routine ClearStarPerformance(int index);
    // By value, since a routine that waits can outlive what a reference points to. A change to
    // this copy doesn't reach clearStars.
    Routine FlyIn(ClearStar star);
    void Light(const ClearStar& star);
    Routine TurnComment(int clearedCount);

    Ref<Image> progressBar;
    std::array<ClearStar, StarScale::STARS> clearStars;
    Ref<GameObject> targetCommentRoot;
    TargetComment targetComment;
    Ref<Label> targetCommentShortText, targetCommentProgressText;
    Ref<Animator> commentAnimator;
    Ref<GameObject> commentEffect;

    Ref<IngameStarAssetData> starAsset;
    std::vector<HeldSE> overrideSounds;
    Ref<GameObject> clearStarAppear;
    Ref<ParticleEffect> starParticle;

    // Needs its targets before progress is asked for: while all are 0, even a value of 0 counts as
    // three stars.
    StarScale scale;
    bool isAppeared = false;
    int progressValue = 0;
    float progressBarTargetRate = 0;
    int currentClearedCount = 0;     // by the bar
    int performancedClearCount = 0;  // that have had their moment
    RoutineHandle barRoutine;

    REFLECT(ClearConditionProgress, Behaviour, progressBar, clearStars, targetCommentRoot, targetComment,
            targetCommentShortText, targetCommentProgressText, commentAnimator, commentEffect)
};

}
