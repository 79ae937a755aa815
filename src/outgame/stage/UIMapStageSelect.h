/*
 * Declares the screen that holds one chosen stage and the two callbacks given with it, and ties
 * its panels, dialogs and tap handlers together. Set has to come before the screen is opened,
 * since the other methods work on the stage kept here. For a stage of an event, the map hands in a
 * presentation, and the team methods draw progress and bonuses from it, the stage and the cached
 * team. EscapeClose takes the same way out as the back button.
 */
#pragma once
#include "net/List.h"
#include "outgame/map/UIMapAbstract.h"

namespace Engine {
class Button;
class Image;
class Label;
class RectTransform;
}

namespace Orbwell {

namespace Net {
struct Stage;
}

class EventStagePresentation;
class LoadingImage;
class StageClearConditionDialog;
class StagePartner;
class StandByCharaDialog;
class StandByPanel;
class SupportItemRow;
class TeamBonusEffects;
class UIFooterButton;

// Between the tap on a stage and its puzzle: what it asks for, who is expected there, the player's partner,
// and the items that he takes along. Starting it is the business of whoever opens this.
class UIMapStageSelect : public UIMapAbstract {
public:
    // Before each opening.
    void Set(Shared<Net::Stage> newStage, const Zelkor::Net::List<int>& standByCharaIds, Action<> onBack,
             Action<> onPlay);
    // The reference is to the member itself, so a caller that has to keep the stage should copy
    // the pointer.
    const Shared<Net::Stage>& NowStage() const { return stage; }

    // ---- For the map

    void SetEnablePickupCharasButton(bool enable);
    void SetStandbyRoot(bool isEvent);
    void ShowBackButton();
    void HideBackButton();

    // The stage begins.
    void PlayCharaStart(Action<> onComplete = {});
    void BreakPlayButton();

    // ---- For events, whose own scenery and team stand in place of the partner

    void SetEventPresentation(Ref<EventStagePresentation> presentation) { eventPresentation = presentation; }
    // May be null, for the layout is free to leave this root out.
    Ref<Transform> TeamPommChangeButtonRoot() const { return teamPommChangeButtonRoot; }
    // Once there is both a team and a presentation, the stage must be set, because its mission is
    // read without a null test.
    bool SetupTeamProgress();  // false without a team
    // With a request, the team is fetched first and the effects follow when the answer arrives;
    // without one, they start from the cached team. Either way the effects already running are
    // cleared first.
    void UpdateTeamEventBonusEffect(bool withRequest);
    void DestroyEventPickUpCharaEffect();
    // Does nothing until the presentation has finished loading, so it may be called from the first
    // frame on.
    void Excute();  // each frame while the map shows it
    void OnUnload();

    // ---- Taps

    void OnClickBack();
    void OnClickPlay();
    void OnClick3DChara();
    void OnClickCondition();
    void OnClickPickUpChara(int index);
    void OnClickPickUpCharaEvent();
    void OnClickResetButton();
    void EscapeClose() override { OnClickBack(); }

protected:
    void Init() override;
    void OnOpen() override;
    void OnClose() override;
    void OpenAction(Action<> onComplete) override { FadeIn(std::move(onComplete)); }
    void CloseAction(Action<> onComplete) override { FadeOut(std::move(onComplete)); }

private:
    // FIELDS lists the members for reflection as REFLECT does for a class, so a member added here
    // has to be added there too.
    struct ClearStar {
        Ref<Image> ClearStarImage, ClearStarImageChallenge;
        FIELDS(ClearStarImage, ClearStarImageChallenge)
    };

    struct StageTargetInfo {
        Ref<GameObject> rootObject;
        Ref<Label> targetText;
        Ref<LoadingImage> stageTargetImage;
        FIELDS(rootObject, targetText, stageTargetImage)
    };

    void ShowTarget(const StageTargetInfo& shown);
    void ShowClearStars();
    void PlayPanelsIn();
    void CreateChara(int charaId);
    void OnOpenCharaSelect();
    void OnCloseCharaSelect();
    void OnChangeUser();
    void TakeStandByChara(int charaId);
    void SetListening(bool listens);
    void ShowResetButton();

    Ref<RectTransform> page;
    Ref<CanvasGroup> stageInfoCanvasGroup, pickUpCanvasGroup;
    Ref<Label> stageNumberText, adviceScoreTxt;
    StageTargetInfo defaultStageTargetInfo, teamStageTargetInfo;
    std::array<ClearStar, 3> clearStars;
    Ref<StandByPanel> standBy;
    Ref<StagePartner> partner;
    Ref<SupportItemRow> supportItemRoot;
    Ref<UIFooterButton> playButton;
    Ref<Button> backButton;
    Ref<StageClearConditionDialog> stageClearConditionDialog;
    Ref<StandByCharaDialog> standByCharaDialog;

    // Absent from REFLECT below because it comes at run time through SetEventPresentation, not
    // from the layout.
    Ref<EventStagePresentation> eventPresentation;
    Ref<TeamBonusEffects> teamBonusEffects;
    Ref<Transform> teamPommChangeButtonRoot;
    Ref<GameObject> stageResetButtonRoot;
    Ref<Label> currentCombo;

    Shared<Net::Stage> stage;
    Action<> onClickBack, onClickPlay;
    Tween dialogOpenSequence;

    // What stands in Optional may be missing from a layout and needs a null test before use, as
    // currentCombo, teamBonusEffects and stageResetButtonRoot get. Handlers are listed by name in
    // METHODS, so renaming one means changing it there as well.
    REFLECT(UIMapStageSelect, UIMapAbstract, page, stageInfoCanvasGroup, pickUpCanvasGroup, stageNumberText,
            Optional(adviceScoreTxt), defaultStageTargetInfo, teamStageTargetInfo, clearStars, standBy, partner,
            supportItemRoot, playButton, backButton, stageClearConditionDialog, standByCharaDialog,
            Optional(teamBonusEffects), Optional(teamPommChangeButtonRoot), Optional(stageResetButtonRoot),
            Optional(currentCombo))
    METHODS(OnClickBack, OnClickPlay, OnClick3DChara, OnClickCondition, OnClickPickUpChara, OnClickPickUpCharaEvent,
            OnClickResetButton)
};

}
