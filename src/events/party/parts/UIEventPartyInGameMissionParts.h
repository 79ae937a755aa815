#pragma once
#include "engine/template/Templates.h"
#include "events/party/parts/PartyPanelSlide.h"
#include "events/party/parts/UIEventPartyPartsBase.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
struct PartyEventMission;
}

class EventAnimatorGameObject;
class PartyInGameMissionEffectBase;

// What the party has to reach for each grade.
class UIEventPartyInGameMissionDetailDialog : public ClosableDialog {
public:
    struct ClearCondition {
        Ref<GameObject> Root;
        Ref<Image> ClearIconImage;
        Ref<Label> clearConditionText;
        FIELDS(Root, ClearIconImage, clearConditionText)
    };

    void Set(const Net::PartyEventMission& mission);

private:
    std::vector<ClearCondition> ClearConditions;

    REFLECT(UIEventPartyInGameMissionDetailDialog, ClosableDialog, ClearConditions)
};

// The mission of a lobby: a secret until all are there. Then it is told in front of everybody, and the player can read
// its targets until the stage begins. The kinds differ in how it is told.
class UIEventPartyInGameMissionPartsBase : public UIEventPartyPartsBase {
public:
    static constexpr const char* ShowMissionKey = "ShowMissionMessageEvent";

    Routine SetUp(Ref<RectTransform> root, Shared<Net::EventTopResponse> response,
                  Ref<EventTopDataBase> resource) override;
    void ShowMissionContent();
    void OnClickMissionDetail();

protected:
    struct Cues {
        Action<> onShow, onShowOver;  // for those who look on
    };

    virtual Routine Prepare(Shared<Net::PartyEventMission>) { return {}; }
    virtual Routine Perform(Cues cues) = 0;
    virtual void StopPerformance() = 0;
    virtual std::optional<Color> DimColor() const { return {}; }  // none: that of the template

    void OnDestroy() override;

private:
    void OnChangeLobbyInfo(Lobby lobby) override;
    void MissionDecideSequence(const UiEventNotification& notification);
    Routine PlayMissionDecideAnimation(UiEventNotification notification);
    void ShowSecret();
    void ShowKnownMission();

    Ref<Image> missionIcon;
    Ref<Label> missionNameText;
    Template<UIEventPartyInGameMissionDetailDialog> missionDetailDialogTemplate;
    Ref<GameObject> missionDetailButtonObject;
    Ref<GameObject> spotLightRoot, spotLightHelpButtonRoot;
    Ref<Image> spotLightHidePanle;
    float spotLightShowDuration = 0.8f;
    float spotLightHidePanleFadeRate = 0.65f;

    Ref<UIEventPartyInGameMissionDetailDialog> missionDetailDialog;
    Lobby partyLobbyInfo;
    PartyPanelSlide slide;
    RoutineHandle deciding;
    bool isMissionKnown = false;

    REFLECT(UIEventPartyInGameMissionPartsBase, UIEventPartyPartsBase, missionIcon, missionNameText,
            missionDetailDialogTemplate, missionDetailButtonObject, spotLightRoot, Optional(spotLightHelpButtonRoot),
            spotLightHidePanle, spotLightShowDuration, spotLightHidePanleFadeRate)
    METHODS(ShowMissionContent, OnClickMissionDetail)
};

// By a motion of its own.
class UIEventPartyInGameMissionParts : public UIEventPartyInGameMissionPartsBase {
    Routine Perform(Cues cues) override;
    void StopPerformance() override;

    REFLECT(UIEventPartyInGameMissionParts, UIEventPartyInGameMissionPartsBase)
};

// By an effect that the mission brings along.
class UIEventPartyInGameMissionCustomPerformanceParts : public UIEventPartyInGameMissionPartsBase {
    Routine Prepare(Shared<Net::PartyEventMission> mission) override;
    Routine Perform(Cues cues) override;
    void StopPerformance() override;
    std::optional<Color> DimColor() const override;

    Ref<GameObject> missionEffectRoot;
    Ref<PartyInGameMissionEffectBase> missionEffect;

    REFLECT(UIEventPartyInGameMissionCustomPerformanceParts, UIEventPartyInGameMissionPartsBase, missionEffectRoot)
};

}
