#pragma once
#include "ingame/scene/SceneInGameResult.h"
#include "outgame/treasure/result/ResultState_GetBubble.h"
#include "result/event/ResultState_EventItem.h"
#include "result/event/ResultState_Party.h"
#include "result/event/ResultState_TeamStageResult.h"
#include "result/scoreattack/ResultState_RankingUp.h"
#include "result/scoreattack/ResultState_ScoreAttack.h"
#include "result/stage/ResultState_StageResult.h"
#include "result/stage/ResultState_StarResult.h"
#include "ui/screen/UI_Base.h"

namespace Orbwell {

namespace Net {
struct IItemIconData;
struct InGameData;
struct ResultRewardChara;
}

class DizuDadDialog;
class IEventStageUI;
class UIRewardItem;
class UseTicketDialog;
struct InGameParam;

// How a reward of an event is handed over.
struct RewardEffect {
    std::string headerText = {};
    Ref<Sprite> headerSprite = {};  // none: no header
    Ref<Sprite> iconSprite = {};
    Ref<GameObject> headerEffect = {};
    bool isFade = true;
    float planeDistance = 0;
    Action<Action<>> onOk = {};  // gets what closes the dialog
    Action<> onPlayed = {};
};

// The screen after every stage. It goes through the steps that the kind of stage has, each a ResultState, and keeps
// what they share: the row of buttons, the skip, the panels, the curtain, the rewards and the treasures.
class UIResultControl : public UI_Base {
public:
    using State = ResultStateId;

    static constexpr Vec2 OkButtonNormalPos{0, 40};
    static constexpr Vec2 OkButtonStageResultPos{0, 100};

    // To be set before it opens.
    Shared<SceneInGameResult::Param> SceneParam;

    Net::InGameType InGameType() const;
    const Shared<Net::InGameData>& InGameData() const { return inGameData; }
    int ClearStarAmount() const;
    bool CanRetry() const;  // as far as the stage goes; tickets are another matter
    bool IsGetRewards() const { return !SceneParam->Rewards.empty(); }

    // ---- The steps

    State CurrentStep() const;
    void SetState(State id);
    State AfterPrepareState() const { return isTeamStageResult ? State::TeamStageResult : State::StarResult; }
    State DecideNextState() const;  // the first that shows something
    void ReplaceState(Shared<ResultState> step, GameObject& panel);

    void OnClickOk();
    void EscapeClose() override;
    void SetOpenedState() { UI_Base::SetState(UIState::Opened); }

    // A touch asks whatever is under way to jump to its end.
    bool IsSkip() const { return isSkip; }
    void SetSkip(bool skip) { isSkip = skip; }
    void CheckSkip();

    void SetOnAppPauseAction(Action<> action) { appPauseAction = std::move(action); }

    // ---- The row of buttons

    Event<bool, bool> SetActiveOkButton;  // shown, and with retry
    void SetOkButtonActive(bool active, bool withRetry) { SetActiveOkButton(active, withRetry); }
    void ShowOkButton(bool withRetry);  // at its place below a result, and ready for the back key
    bool IsOkButtonActive() const { return okButton->Object().IsActive(); }
    void SetOkButtonPos(Vec2 position);
    void SetTextOkButton(const std::string& text);
    void SetTextOkButtonOk();

    void OfferShare();  // of a stage of the map that was won, until the row changes
    void OnClickShareOnce();

    // ---- Panels and curtain

    Ref<GameObject> GetPanelObj(State id) const;
    void SetActivePanel(State id, bool active) const;
    Ref<Canvas> StarCanvas() const { return stageResultParam.clearStar; }
    Ref<IEventStageUI> EventStageUI() const;
    void SetFadeEnable(bool enable) const;
    Tween MoveCurtaion(bool open) const;
    RectTransform& CurtainStrap() const { return *curtaionStrapTrans; }

    // ---- The pomms on the stars: the player's, or all of a team

    std::vector<Shared<CharaFigure>> charaResourceData;
    Ref<AudioData> ClearStarSE() const;  // where the event has one of its own
    bool IsTeamStageFinal() const { return isTeamStageFinal; }

    // ---- What was won: UIResultControlRewards.cpp

    void InstantiateTreasures();
    void SetActiveGetTreasures(bool active);
    void MoveGetTreasures(int firstSlot);  // onto the shelf, one beside the other
    void OnSkipRewardBtnClick();

    void InstantiateFirstRewards();
    void SetActiveRewards(bool active);

    // These end when the player has closed the dialog.
    Routine GetRewardEffect(Net::IItemIconData item, Net::List<Net::ResultRewardChara> charas, RewardEffect effect);
    Routine GetRewardEffect(Shared<Net::RewardData> reward, RewardEffect effect);

    // Numbers that run evenly, the longer the more digits they have. A skip ends them.
    Routine IEUpdateForText(float duration, Action<float> onTime);

    // ---- Once more: UIResultControlRetry.cpp

    void OnClickRetry();
    bool IsCallRetry() const { return isCallRetry; }
    bool IsUseTicketDialogOpen() const;

    // Puts something on the retry button of the last treasure's dialog.
    Action<DizuDadDialog&> createRetryOptionAction;

    // ---- Away: UIResultControlExit.cpp

    void Leave();  // to where the stage was chosen
    void OnClickTreasure();

    // ---- The parts of the layout that steps work on

    ResultState_StageResult::Param stageResultParam;
    ResultState_StarResult::Param starResultParam;
    ResultState_TeamStageResult::Param teamStageResultParam;
    ResultState_GetBubble::Param getBubbleParam;
    ResultState_ScoreAttack::Param scoreAttackParam;
    ResultState_RankingUp::Param rankingUpParam;
    ResultState_EventItem::Param eventItemParam;
    ResultState_Party::Param partyParam;
    Ref<GameObject> totalpointUI;  // the screen's own panel for points, which an event's step may show

    // ---- Only other editions call these

    void SetInteractiveOkButton(bool isInteractive) { okButton->isInteractable = isInteractive; }
    void SetTextOkButtonNext();
    Routine IEUpdateTextInt(int from, int to, Action<int> show);
    Routine IEUpdateTextFloat(float from, float to, Action<float> show);

protected:
    void Init() override;
    void OnOpen() override;
    Routine OnOpenRequest() override;
    void OnFrame() override;

private:
    State StepAfter(State step) const;
    void SetThisOkButtonActive(bool active, bool withRetry);
    void LockForTutorial() const;
    void OnAppPause(bool isPaused);

    // UIResultControlOpening.cpp
    void SetCurtainImage();
    void ShowCaption();
    Routine LoadCharaData(std::vector<int> charaIds);
    Routine PrepareGuideEvent();
    Routine LoadEventStageUI(int eventId);

    void SetDefaultCreateRetryOptionAction();
    bool RefuseExpiredEvent();
    Routine RecoverTicket();
    void Retry() { StartRoutine(RequestRetry()); }
    Routine RequestRetry();
    Routine RequestRetryStage();
    Routine RequestRetryScoreAttack();
    Routine RequestRetryEvent();
    void Reload();
    void SavePreviousPartyLobbyId() const;

    void ChangeSceneToOutGame(Net::InGameType type, bool isToTreasure = false);
    void GoBackEventTop();

    std::map<std::string, Ref<GameObject>, std::less<>> panels;  // by the names of their steps
    Ref<Button> okButton, retryButton, treasureButton;
    Ref<GameObject> shareButton;
    Ref<Label> okButtonText, attractionNameText;
    Ref<GameObject> eventStageUI;
    Ref<Image> CurtaionLeft, CurtaionRight, fadeImage;
    Ref<RectTransform> curtaionStrapTrans;
    Ref<GameObject> treasureRoot, rewardRoot;
    Template<Transform> boxOpenEffect, disabledEffect;  // on each treasure while it is there, and when it goes
    Template<UIRewardItem> rewardItemResource;
    Ref<UseTicketDialog> useTicketDialog;
    State forceStateNum = State::None;  // for who makes a layout: a step to jump to, once

    std::array<Shared<ResultState>, std::size_t(State::Max)> states;
    StateContext state;
    Shared<InGameParam> stage;  // none where no stage was played here
    Shared<Net::InGameData> inGameData;
    bool isSkip = false;
    bool isCallRetry = false;
    bool isTeamStageResult = false;
    bool isTeamStageFinal = false;  // the team's last member has played, or the stage is cleared
    std::vector<Ref<GameObject>> treasureObjs, disabledObjs;
    std::vector<Ref<UIRewardItem>> rewardItems;
    Action<> appPauseAction;

    REFLECT(UIResultControl, UI_Base, panels, okButton, retryButton, Optional(treasureButton), Optional(shareButton),
            okButtonText, attractionNameText, Optional(eventStageUI), CurtaionLeft, CurtaionRight, fadeImage,
            curtaionStrapTrans, treasureRoot, rewardRoot, boxOpenEffect, disabledEffect, rewardItemResource,
            useTicketDialog, stageResultParam, starResultParam, teamStageResultParam, getBubbleParam, scoreAttackParam,
            rankingUpParam, eventItemParam, partyParam, Optional(totalpointUI), forceStateNum)
    METHODS(OnClickOk, OnClickRetry, OnClickTreasure, OnClickShareOnce, OnSkipRewardBtnClick)
};

}
