#pragma once
#include "outgame/map/guideevent/GuideEventParts.h"

namespace Orbwell {

class ClearStarCounter;
class CountBadge;
class EventTopTeamButton;
class StageProgressPanel;

// What lies over the stage top in a guide event: its stars, the team, and the ways to all that it has besides stages.
class GuideStageTop : public EventAttractionStageTop {
public:
    // ---- For the map: GuideStageTop.cpp

    Routine Setup(Shared<Net::EventTopResponse> response, Ref<EventAttractionTopData> data, Action<> onBack) override;
    Ref<UI_Base> AttractionSelectDialog() const override { return nullptr; }
    void Excute() override;
    void UpdateProgress() override;
    void UpdateMissionBadge(int count) override;

    // ---- The team: GuideTeam.cpp

    void SetTeamButtonRoot(Ref<Transform> root) override;
    void StartAutoUpdateTeamData() override;  // in the scenery behind the preparation
    void StopAutoUpdateTeamData();
    void OnClickTeamButton();

    // ---- What a play has changed: GuideDirections.cpp

    Routine ShowDirection(Shared<Net::AttractionDirection> direction) override;
    void CheckUnlockHard() override;

    // ---- Taps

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
    void SetupAttractionData();
    void SetupHeaderFooter();
    Routine SetupTeam();
    void SetTeamButtonDefaultRoot();
    void UpdateTeamData();

    Ref<ClearStarCounter> stars;
    Ref<StageProgressPanel> progressPanel;
    Ref<CountBadge> missionBadge;
    Ref<GameObject> howtoButton, teamButtonRoot;
    Ref<EventTopTeamButton> teamButton;

    Shared<Net::EventTopResponse> top;
    Ref<EventAttractionTopData> look;
    int initEventId = -1;
    Action<> onBackAction;
    RoutineHandle choosing;

    REFLECT(GuideStageTop, EventAttractionStageTop, stars, progressPanel, missionBadge, howtoButton, teamButtonRoot, teamButton)
    METHODS(OnClickTeamButton, OnClickMission, OnClickHowto, OnClickBackButton)
};

}
