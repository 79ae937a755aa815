/*
 * Moves the result screen from step to step and looks after the buttons, panels and curtain that
 * the steps share. `Init` makes the steps and files them by id, `DecideNextState` picks the first
 * one with something to show, and `StepAfter` holds the order of the rest. A press of OK, the back
 * key and a failed step all go through `OnClickOk`. While the canvas is enabled, each frame
 * updates the current step. Most methods count on `SceneParam` being set before the screen opens.
 */
#include "result/UIResultControl.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "engine/device/Input.h"
#include "engine/ui/Label.h"
#include "model/event/GameEvent.h"
#include "model/puzzle/InGameData.h"
#include "model/stage/AttractionResult.h"
#include "platform/share/ShareManager.h"
#include "result/CommonStates.h"
#include "result/event/EventResultParts.h"
#include "result/event/ManagerStates.h"
#include "result/event/ResultState_Battle.h"
#include "result/event/ResultState_Bingo.h"
#include "result/event/ResultState_DailyRanking.h"
#include "tutorial/TutorialManager.h"
#include "ui/marker/LockableMarker.h"

namespace Orbwell {

using State = UIResultControl::State;
using Type = Net::InGameType;
using Utility::SetActiveSceneObject;

constexpr float CURTAIN_WAY = 530, CURTAIN_SECONDS = 0.3f;

// `Normal` isn't listed because `DecideNextState` handles it earlier. A type missing here starts
// with `Reward`, which is logged as unsupported.
constexpr std::pair<Type, State> FIRST_STEPS[] = {
    {Type::ScoreAttack, State::ScoreAttack},        {Type::TotalPointEvent, State::TotalScoreEvent},
    {Type::DailyRankingEvent, State::DailyRanking}, {Type::BattleEvent, State::BattleEvent},
    {Type::BingoEvent, State::BingoEvent},          {Type::FixedTermRankingEvent, State::GlobalRankingEvent},
    {Type::PartyEvent, State::PartyEvent},          {Type::JigsawEvent, State::JigsawEvent},
    {Type::TeamMatchEvent, State::TeamMatchEvent},
};

// These go on without the sound of a button.
constexpr State SILENT_STEPS[] = {State::StarResult, State::StageResult, State::GetBubble, State::ScoreAttack};

template<class... Steps>
static std::vector<Shared<ResultState>> MakeSteps(UIResultControl& owner) {
    return {std::make_shared<Steps>(owner)...};
}

void UIResultControl::Init() {
    for (const auto& [name, panel] : panels) SetActiveSceneObject(panel, false);
    // The slot comes from the step's own id, so the order of this list doesn't matter.
    // `ResultState_Reward`, for example, lands in slot 5, the value of `ResultStateId::Reward`.
    for (const auto& step :
         MakeSteps<ResultState_Prepare, ResultState_StarResult, ResultState_StageResult, ResultState_ScoreAttack,
                   ResultState_TotalPointEvent, ResultState_DailyRanking, ResultState_EventItem,
                   ResultState_TeamStageResult, ResultState_Battle, ResultState_Bingo, ResultState_GlobalRanking,
                   ResultState_Party, ResultState_Jigsaw, ResultState_TeamMatch, ResultState_Reward,
                   ResultState_RankingUp, ResultState_KoloShare, ResultState_GetBubble, ResultState_ToOutGame>(*this))
        states[std::size_t(step->GetStateID())] = step;
    SetTextOkButtonOk();
    // `SetOkButtonActive` only raises this event, and the row itself changes in the handler added
    // here. Others can listen to the same event.
    SetActiveOkButton.Add(this, &UIResultControl::SetThisOkButtonActive);
    World::I().onPause.Add(this, &UIResultControl::OnAppPause);
}

void UIResultControl::OnOpen() {
    isSkip = false;
    // Calls the handler directly, so other listeners of `SetActiveOkButton` aren't told.
    SetThisOkButtonActive(false, false);
}

void UIResultControl::OnFrame() {
    // With the canvas off the steps get no update, and touches don't count as a skip.
    if (!CachedCanvas()->IsEnabled()) return;
    state.Update();
    // The exchange clears the field before the jump, so it happens once and the normal order goes
    // on from there.
    if (forceStateNum != State::None) SetState(std::exchange(forceStateNum, State::None));
}

void UIResultControl::OnAppPause(bool isPaused) {
    if (isPaused) appPauseAction();
}

// ---- The stage

Type UIResultControl::InGameType() const { return SceneParam ? SceneParam->InGameType : Type::Normal; }

int UIResultControl::ClearStarAmount() const {
    return SceneParam && SceneParam->Result ? SceneParam->Result->ClearStarAmount : 0;
}

bool UIResultControl::CanRetry() const {
    const auto tutorials = TutorialManager::I();
    // A party event whose tutorial is due offers no retry, whatever the result says.
    if (InGameType() == Type::PartyEvent && tutorials && tutorials->CheckEventTutorial()) return false;
    return SceneParam->Result->CanRetry();
}

// ---- The steps

State UIResultControl::CurrentStep() const {
    return state.CurrentState() ? State(state.CurrentState()->GetStateID()) : State::None;
}

// `None` is -1 and becomes a huge index, so `at` throws instead of reading outside the array.
void UIResultControl::SetState(State id) { state.SetState(states.at(std::size_t(id))); }

void UIResultControl::ReplaceState(Shared<ResultState> step, GameObject& panel) {
    // Read before `step` is moved from below.
    const int id = step->GetStateID();
    // Stored under the name that `GetPanelObj` looks up, so the new step finds its panel by its id
    // as before.
    panels[std::string(NameOf(State(id)))] = panel;
    states.at(std::size_t(id)) = std::move(step);
}

// A kind of stage that we don't know has only its rewards to show.
State UIResultControl::DecideNextState() const {
    // Comes before the check of the type, because a stage of type `Normal` can belong to such an
    // event and would otherwise begin with the stars.
    if (SceneParam->CheckEventType(Net::GameEventType::TotalPoint)) return State::TotalScoreEvent;
    if (InGameType() == Type::Normal) return AfterPrepareState();
    for (const auto& [type, step] : FIRST_STEPS)
        if (type == InGameType()) return step;
    return State::Reward;
}

// A normal stage goes `StarResult`, `StageResult`, `Reward`, then `GetBubble` if there are
// treasures to open, then `ToOutGame`. A score attack goes from `Reward` to `RankingUp` and
// `KoloTimelineShare` before the same question about treasures. `None` means that OK has no effect
// in this step.
State UIResultControl::StepAfter(State step) const {
    switch (step) {
        case State::None:
        case State::Prepare:
        case State::ToOutGame: return State::None;
        case State::StarResult: return State::StageResult;
        case State::RankingUp: return State::KoloTimelineShare;
        case State::GetBubble: return State::ToOutGame;
        case State::Reward:
            if (InGameType() == Type::ScoreAttack || InGameType() == Type::DailyRankingEvent) return State::RankingUp;
            [[fallthrough]];
        case State::KoloTimelineShare:
            return SceneParam->Result->IsOpenTreasure() ? State::GetBubble : State::ToOutGame;
        // The panels of events, the score attack and the stage result all lead to the rewards.
        default: return State::Reward;
    }
}

void UIResultControl::OnClickOk() {
    const State step = CurrentStep(), next = StepAfter(step);
    // Drops a press during `Prepare`, during `ToOutGame` and while a retry is under way, so none
    // of them can be left twice.
    if (next == State::None || isCallRetry) return;
    // Steps may call this themselves. With the button hidden nobody pressed anything, so there is
    // no sound.
    if (IsOkButtonActive() && std::ranges::count(SILENT_STEPS, step) == 0) PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    if (step == State::GetBubble) LockForTutorial();
    SetState(next);
}

void UIResultControl::LockForTutorial() const {
    const auto tutorials = TutorialManager::I();
    if (!tutorials || !(tutorials->IsMissionTutorialNow() || tutorials->IsTutorialTreasure())) return;
    // The treasure button is optional in the layout, and a button may lack a marker. Both cases
    // are passed over.
    for (const Ref<Button>& button : {retryButton, treasureButton})
        if (const auto marker = button ? button->Object().GetComponent<LockableMarker>() : nullptr) marker->Lock();
}

void UIResultControl::EscapeClose() {
    if (IsOkButtonActive() && !IsUseTicketDialogOpen()) OnClickOk();
}

// Keeps an earlier touch until `SetSkip(false)`, so a step that looks some frames later still sees
// it.
void UIResultControl::CheckSkip() { isSkip |= Input::I().IsPointerDown(); }

// ---- The row of buttons

void UIResultControl::SetThisOkButtonActive(bool active, bool withRetry) {
    // Every change of the row takes the share button away, so `OfferShare` has to be called after
    // the row is set.
    SetActiveSceneObject(shareButton, false);
    SetActiveSceneObject(okButton, active);
    SetActiveSceneObject(retryButton, active && withRetry);
    if (!active || withRetry) SetActiveSceneObject(treasureButton, active);  // where only the retry is over, it stays
    // Hiding the row also undoes the higher place that `ShowOkButton` gave it.
    if (!active) SetOkButtonPos(OkButtonNormalPos);
}

void UIResultControl::ShowOkButton(bool withRetry) {
    SetOkButtonPos(OkButtonStageResultPos);
    SetOkButtonActive(true, withRetry);
    SetOpenedState();
}

void UIResultControl::SetOkButtonPos(Vec2 position) { okButton->Rectangle().SetAnchoredPosition(position); }
void UIResultControl::SetTextOkButton(const std::string& text) { okButtonText->text = text; }
void UIResultControl::SetTextOkButtonOk() { SetTextOkButton(TextOf(Message::BTN_OK)); }
void UIResultControl::SetTextOkButtonNext() { SetTextOkButton(TextOf(Message::BTN_NEXT)); }

void UIResultControl::OfferShare() {
    // Only a cleared normal stage outside an event has something to share.
    const bool hasCard = InGameType() == Type::Normal && !SceneParam->eventData && SceneParam->IsClear;
    SetActiveSceneObject(shareButton, hasCard && ShareManager::IsOffered());
}

void UIResultControl::OnClickShareOnce() {
    const auto share = ShareManager::Instance();
    if (!share || isCallRetry) return;
    share->SetRewardedShare();
    share->LevelScore();
}

// ---- Panels and curtain

Ref<GameObject> UIResultControl::GetPanelObj(State id) const {
    // An id without a panel gives null, which is why steps such as `LoadIntoPanel` check `Panel()`
    // first.
    const auto found = panels.find(NameOf(id));
    return found == panels.end() ? nullptr : found->second;
}

void UIResultControl::SetActivePanel(State id, bool active) const { SetActiveSceneObject(GetPanelObj(id), active); }

// The sparkles of the treasures would shine through it.
void UIResultControl::SetFadeEnable(bool enable) const {
    fadeImage->SetEnabled(enable);
    treasureRoot->SetActive(!enable);
}

Ref<IEventStageUI> UIResultControl::EventStageUI() const {
    return eventStageUI ? eventStageUI->FindComponent<IEventStageUI>(Inactive::Include) : nullptr;
}

Ref<AudioData> UIResultControl::ClearStarSE() const {
    return EventStageUI() ? EventStageUI()->OverrideResultClearStarGetSE() : nullptr;
}

Tween UIResultControl::MoveCurtaion(bool open) const {
    // Opening moves the left half by -530 and the right half by +530 within 0.3 seconds, and
    // closing does the reverse. The moves are relative to where the halves are, so calls must
    // alternate: opening twice would shift each half by 1060.
    const Vec3 way(open ? CURTAIN_WAY : -CURTAIN_WAY, 0, 0);
    return Sequence()
        .Append(LocalMoveTo(CurtaionLeft->Rectangle(), -way, CURTAIN_SECONDS).SetRelative())
        .Join(LocalMoveTo(CurtaionRight->Rectangle(), way, CURTAIN_SECONDS).SetRelative());
}

}
