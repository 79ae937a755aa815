/*
 * Declares the result steps of a team match as states that override the hooks of the common event
 * result state. References named in REFLECT are the ones set from outside, while the other fields
 * are filled as the steps run. Two of the steps refuse skipping through CanSkip, and the high
 * score step empties CheckSkip instead.
 */
#pragma once
#include "events/framework/result/EventResultManagerStateBase.h"
#include "events/framework/result/ResultStateShowScoreCommon.h"

// The steps of a match between two teams.
namespace Orbwell {

class UIEventTeamMatchChallengeBoard;

// The score in the look of the match.
class ResultStateTeamMatchEventShowScore : public ResultStateShowScoreCommon {
public:
    Routine OnSetUp() override;

private:
    Ref<GameObject> root;
    Ref<Image> scoreBoardImage;

    REFLECT(ResultStateTeamMatchEventShowScore, ResultStateShowScoreCommon, root, scoreBoardImage)
};

// By how much the player has beaten himself.
class ResultStateTeamMatchEventHighScore : public EventResultManagerStateBase {
public:
    // Does nothing on purpose: the count in OnExecuting brings its own way of being skipped.
    void CheckSkip() override {}

protected:
    std::vector<std::uint32_t> UseSeArray() const override;
    bool isHideUiWhenExit() const override { return false; }
    void OnAwake() override;
    void PrepareExecute() override;
    Routine OnExecuting() override;

private:
    Ref<GameObject> highScoreObj;
    Ref<Label> highScoreUpText;
    Ref<GameObject> highScoreEffectRoot;
    Template<Transform> highScoreEffectResource;
    // Made from the template at the first PrepareExecute and kept, which is how a later entry
    // knows that the effect exists.
    Ref<Transform> highScoreEffectObj;

    REFLECT(ResultStateTeamMatchEventHighScore, EventResultManagerStateBase, highScoreObj, highScoreUpText,
            highScoreEffectRoot, highScoreEffectResource)
};

// What he has done for the challenge, and then what his team has still to do.
class ResultStateTeamMatchEventShowChallengeResult : public EventResultManagerStateBase {
public:
    Routine OnSetUp() override;

protected:
    bool CanSkip() const override { return false; }
    std::vector<std::uint32_t> UseSeArray() const override;
    bool isHideUiWhenExit() const override { return false; }
    void PrepareExecute() override;
    Routine OnExecuteStart() override;
    Routine OnExecuting() override;

private:
    // Places the group to the right, starts its move, and returns the fade to be awaited.
    Routine SlideIn(Ref<CanvasGroup> group) const;

    // Optional in REFLECT, so it may be empty; OnSetUp checks it before filling it.
    Ref<UIEventTeamMatchChallengeBoard> challengeBoard;
    Ref<CanvasGroup> challengeBoardCanvasGroup, myValueCanvasGroup, teamValueCanvasGroup;
    Ref<Label> myValueText;
    // Shared by the slides, their fades and the fading of the player's value, so that these end
    // together.
    float showDuration = 0.3f;
    // Set by OnSetUp and read by OnExecuting; it stays false when the data for the challenge is
    // incomplete.
    bool isShowTeamValue = false;

    REFLECT(ResultStateTeamMatchEventShowChallengeResult, EventResultManagerStateBase, Optional(challengeBoard),
            challengeBoardCanvasGroup, myValueCanvasGroup, teamValueCanvasGroup, myValueText, showDuration)
};

// Holds the sequence until the player presses OK, and cannot be skipped.
class ResultStateTeamMatchEventShowOkButton : public EventResultManagerStateBase {
protected:
    bool CanSkip() const override { return false; }
    Routine OnExecuting() override { return AskForOk(); }

    REFLECT(ResultStateTeamMatchEventShowOkButton, EventResultManagerStateBase)
};

}
