/*
 * Runs the lobby's scene as one routine, Tell, from sitting down through the mission to the start
 * of the stage. state says where the story is, and wanted how far others have asked it to go; some
 * steps loop until wanted has reached them. UntilAtMost bounds the waits for a pomm's motion, so
 * that a missing or stuck one cannot hold up the scene. When the lobby is lost, OnChangeLobbyInfo
 * stops the story from outside.
 */
#include "events/party/directions/EventPartyDirectionStateController.h"
#include "core/time/Waits.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/tween/Tween.h"
#include "events/framework/top/UiEventNotificationCenter.h"
#include "events/party/directions/EventPartyTopModelDirectionCommon_Normal.h"
#include "events/party/directions/EventPartyTopPommBaseCommonLocator.h"
#include "events/party/parts/UIEventPartyInGameMissionParts.h"
#include "events/party/top/EventPartyTopLobbyController.h"
#include "events/party/top/EventPartyTopManager.h"

namespace Orbwell {

using State = EventPartyDirectionStateController::DirectionState;

// These are roles and not seats: 0 is the player, 1 to 3 are the others.
constexpr int ME = 0, LAST_OTHER = 3;
constexpr const char *SITS_DOWN_ON_BASE = "Party_BaseOn", *SITS = "Party_BaseIdle_Normal",
                     *IS_READY = "Party_BaseIdle_Ready";
constexpr double SIT_DOWN_AT_MOST = 4, LOOK_AT_MOST = 3, START_AT_MOST = 3;  // nobody holds up the others for longer
constexpr double LOOKS_BACK_WITHIN = 1, BACK_AT_MOST = 1.5, BEFORE_STAGE = 0.5;

// ---- From outside

void EventPartyDirectionStateController::Begin(Ref<EventPartyTopModelDirectionCommon_Normal> direction) {
    // Tell asks owner for the lobby in its first step, so owner has to be set before the routine
    // starts.
    owner = direction;
    StartRoutine(Tell());
}

bool EventPartyDirectionStateController::HasLobby() const { return bool(owner->LastPartyLobbyInfo()); }

void EventPartyDirectionStateController::OnChangeLobbyInfo() {
    // In Normal, Tell looks for the lobby itself in each frame, so there is nothing to pass on
    // yet.
    if (!owner || state == State::Normal) return;
    if (HasLobby()) {
        // Changes that come earlier are not lost: Tell calls UpdateLobbyCharas itself once the
        // player sits, and that reads the latest lobby.
        if (state >= State::PartyReady) owner->UpdateLobbyCharas();
        return;
    }
    const auto top = EventPartyTopManager::I();
    // The steps of the story read the lobby without testing it at each use, so they must not run
    // on after it has gone.
    StopRoutines();
    // Before the mission the whole top is loaded again; from PartyMissionSelect on, only the
    // scenery goes back to its Normal direction.
    if (state < State::PartyMissionSelect) top->ReloadAll(true);
    else
        top->EventTopModelManager()->ChangeDirection(int(EventPartyTopModelManager::DirectionState::Normal),
                                                     {.maskFadeType = 0});
}

// ---- The story

Routine EventPartyDirectionStateController::Tell() {
    if (HasLobby()) {
        ReturnToLobby();
    } else {
        if (const auto tables = owner->PommBaseLocator()) tables->HidePommBase();
        while (!HasLobby()) co_await NextFrame();
        co_await EnterLobby();
    }
    // ReturnToLobby leaves the state at Retry, so it is raised here for both ways.
    // OnChangeLobbyInfo passes on new members only from PartyReady on.
    state = State::PartyReady;
    owner->UpdateLobbyCharas();
    const auto lobby = EventPartyTopLobbyController::I();
    while (!lobby->IsEnoughUser()) co_await NextFrame();

    state = State::PartyMissionSelect;
    co_await ShowMission();
    co_await LookBack();

    state = State::PartyWaitGameStart;
    for (int role = 0; role <= LAST_OTHER; ++role)
        if (const auto pomm = owner->Pomm(role); pomm && pomm->AnimatorUnit())
            pomm->AnimatorUnit()->SetBool("Ready", true);
    while (wanted < State::PartyGameStart) co_await NextFrame();

    state = State::PartyGameStart;
    co_await GoToStage();
}

// The tables rise, and the player's pomm jumps onto his.
Routine EventPartyDirectionStateController::EnterLobby() {
    state = State::EnteringLobby;
    if (const auto tables = owner->PommBaseLocator()) co_await tables->ShowPommBase();
    if (const auto pomm = owner->Pomm(ME); pomm && pomm->AnimatorUnit()) {
        // A negative seat counts as 0 here, whereas SetAllPommUsePommBaseLocatorPosition leaves a
        // player without a seat where he is.
        pomm->AnimatorUnit()->SetInteger("Location", std::max(owner->LastPartyLobbyInfo()->OwnSeat(), 0));
        owner->Play(ME, SITS_DOWN_ON_BASE);
        // The first wait is for the motion to begin, the second for its end at normalized time 1.
        // Without the first, the second could read the time of the state before. Each has its own
        // limit, so both together take 8 seconds at most.
        co_await UntilAtMost(SIT_DOWN_AT_MOST,
                             [pomm] { return !pomm || !pomm->IsPlayingTargetAnimationState(SITS_DOWN_ON_BASE); });
        co_await UntilAtMost(SIT_DOWN_AT_MOST,
                             [pomm] { return !pomm || pomm->CurrentAnimatorStateNormalizedTime() >= 1; });
    }
    owner->SetAllPommUsePommBaseLocatorPosition();
    owner->Play(ME, SITS);
    // This has to come before ShowOwnBonus, because the bonus effect is held back while the state
    // is EnteringLobby.
    state = State::PartyReady;
    owner->ShowOwnBonus();
}

// After a stage, everything is as it was.
void EventPartyDirectionStateController::ReturnToLobby() {
    // Any state but EnteringLobby lets the bonus effect through, which ShowOwnBonus below relies
    // on.
    state = State::Retry;
    if (const auto tables = owner->PommBaseLocator()) tables->ShowPommBaseImmidiately();
    owner->SetAllPommUsePommBaseLocatorPosition();
    owner->Play(ME, SITS);
    owner->ShowOwnBonus();
}

// All look up to where it appears. Whoever shows it tells them when to be amazed.
Routine EventPartyDirectionStateController::ShowMission() {
    const auto mission = [this] {
        return owner->LastPartyLobbyInfo() ? owner->LastPartyLobbyInfo()->PartyEventMission : nullptr;
    };
    while (!mission()) co_await NextFrame();
    const int reaction = int(mission()->CharaReactionType);
    // Without a pomm in the last role the condition never holds, and the full limit runs out. The
    // wait for the player's own pomm further down ends at once if there is none.
    co_await UntilAtMost(SIT_DOWN_AT_MOST, [this] {
        const auto last = owner->Pomm(LAST_OTHER);
        return last && last->IsPlayingTargetAnimationState(SITS);
    });
    co_await owner->ChangeDirectionCharaState(reaction);
    owner->PlayAll("Party_BaseLookAt");
    co_await UntilAtMost(LOOK_AT_MOST, [this] {
        return !owner->Pomm(ME) || owner->Pomm(ME)->IsPlayingTargetTagState("Party_BaseLookIdle");
    });

    const auto top = EventPartyTopManager::I();
    // The actions are handed to others and may be called late, so each looks at the state again
    // and does nothing once the mission is over.
    const auto react = [this](const char* motion) {
        return Action<>(this, [this, motion] {
            if (state == State::PartyMissionSelect) owner->PlayAll(motion);
        });
    };
    // The third action raises wanted, which ends the wait at the bottom of this method.
    const UiEventNotification notification{
        .sender = top->EventTopUiManager(),
        .eventTopResponse = top->EventTopResponse(),
        .eventTopResource = top->EventTopResource(),
        .actionArray = {react("Party_MissionReaction"),
                        react("Party_MissionReactionOver"),
                        {this, [this] { ChangeCurrentDirectionState(State::PartyWaitGameStart); }}}};
    // After a false answer nobody may be there to call the third action, so the story goes on
    // without waiting for it.
    if (!UiEventNotificationCenter::I().Dispatch(UIEventPartyInGameMissionPartsBase::ShowMissionKey, notification))
        co_return;
    while (wanted < State::PartyWaitGameStart) co_await NextFrame();
}

// Each in his own time.
Routine EventPartyDirectionStateController::LookBack() {
    Random random = Utility::NewRandom();
    int slowest = ME;
    double longest = 0;
    // Remembers who starts last, since the others have had more time by then. With delays of 0.2,
    // 0.9, 0.5 and 0.1 it waits 0.9 seconds and then for role 1, for at most 1.5 more.
    for (int role = 0; role <= LAST_OTHER; ++role) {
        const double delay = random.Range(0.f, float(LOOKS_BACK_WITHIN));
        Engine::CallLater(this, float(delay), {this, [this, role] { owner->Play(role, "Party_BaseLookOver"); }});
        if (delay > longest) longest = delay, slowest = role;
    }
    co_await Seconds(longest);
    co_await UntilAtMost(BACK_AT_MOST, [this, slowest] {
        return !owner->Pomm(slowest) || owner->Pomm(slowest)->IsPlayingTargetAnimationState(IS_READY);
    });
}

Routine EventPartyDirectionStateController::GoToStage() {
    owner->AllAnimatorControllerPlayAnimation("Party_Start");
    // Together with the pause below, the stage starts after 3.5 seconds at the latest.
    co_await UntilAtMost(START_AT_MOST, [this] {
        return !owner->Pomm(ME) || owner->Pomm(ME)->IsPlayingTargetAnimationState("Party_StartLoop");
    });
    co_await Seconds(BEFORE_STAGE);
    EventPartyTopManager::I()->StartStage();
}

}
