/*
 * Declares the screen over the stage top of a guide event, whose methods are spread over several
 * source files that share the fields below. Setup stores the response and the look, and the other
 * methods read them, so it has to come first. The team key and the difficulty dialogs are set up
 * there once per event, and the directions and lessons later check which of them exist.
 */
#pragma once
#include "outgame/map/guideevent/GuideEventParts.h"

namespace Engine {
class Image;
}

namespace Orbwell {

class ChangeDifficultyPullDownMenu;
class ClearStarCounter;
class CountBadge;
class DialogBase;
class EventAttractionSelectDialog;
class EventTopTeamButton;
class StageProgressPanel;
class UIEventDifficultyChange;
class UnlockDifficultyTitleDirection;

// What lies over the stage top in a guide event: its stars, the team, and the ways to all that it has besides stages.
class GuideStageTop : public EventAttractionStageTop {
public:
    // ---- For the map: GuideStageTop.cpp

    Routine Setup(Shared<Net::EventTopResponse> response, Ref<EventAttractionTopData> data, Action<> onBack) override;
    Ref<UI_Base> AttractionSelectDialog() const override;
    void Excute() override;
    void UpdateProgress() override;
    void UpdateMissionBadge(int count) override;

    // ---- The team: GuideStageTopTeam.cpp

    void SetTeamButtonRoot(Ref<Transform> root) override;
    void StartAutoUpdateTeamData() override;  // in the scenery behind the preparation
    // Also called by StartAutoUpdateTeamData, so that starting twice leaves one entry, and when
    // the screen is destroyed.
    void StopAutoUpdateTeamData();
    void OnClickTeamButton();

    // ---- What a play has changed: GuideStageTopDirections.cpp

    Routine ShowDirection(Shared<Net::AttractionDirection> direction) override;
    void CheckUnlockHard() override;
    // True while Hard is open and its lesson is missing from the local save data.
    bool CheckPlayUnlockHardTutorial() const;  // the key to that difficulty stays locked until then
    Routine UnlockAnimation() override;
    void SetUnlockTutorial(Net::AttractionDifficulty difficulty) override;
    Routine UnlockTutorial(Net::AttractionDifficulty difficulty) override;
    Routine UnlockDifficultyDirection(Net::AttractionDifficulty difficulty) override;

    // ---- Taps

    void OnClickReward();
    void OnClickAttractionSelect();
    void OnClickMission();
    void OnClickHowto();
    void OnClickBackButton();

protected:
    void OnOpen() override;
    Routine OnOpenRequest() override;
    void OpenAction(Action<> onComplete) override { FadeIn(std::move(onComplete)); }
    void CloseAction(Action<> onComplete) override;
    void OnDestroyAction() override;
    float CanvasGroupFadeInDuration() const override { return 0.25f; }

private:
    Routine PlayEventOpeningAndTutorial();
    void ForgetOpenings() const;
    void SetupImages();
    void SetupAttractionData();
    Routine SetupChoice();
    void SetupDifficultyChange();
    void SetupHeaderFooter();
    bool IsMultipleAttractions() const;
    bool IsMultiDifficulties() const;

    Routine SetupTeam();
    void SetTeamButtonDefaultRoot();
    void UpdateTeamData();

    // Gives only Hard and Expert, in that order, and only those whose first attraction has just
    // opened.
    std::vector<Net::AttractionDifficulty> NewlyOpenDifficulties(const Net::AttractionDirection& direction) const;
    Routine ShowOpenLocations();
    void ShowNextDifficutlyUnlockCondition();
    void OnTapLockedDifficulty();
    Routine UnlockDifficultyTutorials(std::vector<Net::AttractionDifficulty> difficulties);
    Routine UnlockDifficultyTutorial(Net::AttractionDifficulty difficulty);
    // False while another tutorial plays, while the difficulty is closed, or once its flag is set
    // for this event.
    bool ShouldPlayUnlockDifficultyTutorial(Net::AttractionDifficulty difficulty) const;

    Ref<ClearStarCounter> stars;
    Ref<StageProgressPanel> progressPanel;
    Ref<CountBadge> missionBadge;
    // The team key returns to teamButtonRoot each time the screen opens, after it has been lent to
    // the preparation.
    Ref<GameObject> howtoButton, attractionSelectButton, teamButtonRoot, changeDifficultyMenuLocator;
    Ref<Image> rewardButtonBg, attractionSelectButtonImage, optionalImage;
    Ref<UIEventDifficultyChange> eventDifficultyChange;
    // Whether its object is active also tells the other methods that there is a team in a running
    // event.
    Ref<EventTopTeamButton> teamButton;

    Shared<Net::EventTopResponse> top;
    // May be null; then the layout stays as it is and the plain reward list is used.
    Ref<EventAttractionTopData> look;
    // Stays -1 until the first Setup, which therefore takes its event for a new one.
    int initEventId = -1;
    Action<> onBackAction;
    // Each keeps a second start away while its routine runs. The first runs on the hub and can go
    // on after this screen.
    RoutineHandle choosing, unlocking;

    // ---- Made for the event, and gone with this screen
    Ref<EventAttractionSelectDialog> attractionSelectDialog;
    // Made only if the first group has a single attraction, so an event gets either this or the
    // list above, and possibly neither.
    Ref<ChangeDifficultyPullDownMenu> changeDifficultyMenu;
    // Loaded for the first lesson that needs it and kept for the next.
    Ref<UnlockDifficultyTitleDirection> unlockDifficultyTitleDirection;
    // Holds one of three reward dialogs, made at the first tap and destroyed by each Setup.
    Ref<DialogBase> rewardDialog;

    // What the code fills in by itself, such as the response, the look and the dialogs, is left
    // out here.
    REFLECT(GuideStageTop, EventAttractionStageTop, stars, progressPanel, missionBadge, howtoButton,
            attractionSelectButton, teamButtonRoot, changeDifficultyMenuLocator, rewardButtonBg,
            attractionSelectButtonImage, optionalImage, eventDifficultyChange, teamButton)
    METHODS(OnClickTeamButton, OnClickReward, OnClickAttractionSelect, OnClickMission, OnClickHowto, OnClickBackButton)
};

}
