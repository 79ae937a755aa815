/*
 * Holds the steps that the top of the league goes through. Opening leads to Invitation, that to
 * AppearRival, and that to AppearingRival, where the screen is left to the player; Expire stands
 * alone. Each state's Play does its work through the controller and names the next state itself.
 * What is hidden or locked meanwhile is held in Guards, so it comes back when the routine ends or
 * is dropped.
 */
#include "events/battle/top/BattleEventStates.h"
#include "core/ui/CommonUIManager.h"
#include "events/battle/stage/BattleEventCharaLocator.h"
#include "events/battle/top/BattleEventController.h"
#include "events/battle/top/BattleEventInstructor.h"
#include "events/battle/top/UIBattleEventTop.h"
#include "events/framework/controller/EventOpeningDirection.h"
#include "events/framework/scenes/EventUtil.h"
#include "model/event/EventTop.h"
#include "model/event/battle/BattleEventResult.h"
#include "model/event/battle/BattleEventTop.h"
#include "outgame/hub/OutGameUI.h"
#include "ui/loading/UIShield.h"

namespace Orbwell {

using State = BattleEventController::State;
using BattleEventState = EventTopState<BattleEventController>;

constexpr float BEFORE_RIVAL = 1;

// The opening of the event, which goes out into black.
class BattleEventState_Opening : public BattleEventState {
    using BattleEventState::BattleEventState;

    Routine Play(int) override {
        const Guard hidden = Owner().HideEventTopAllObjects();
        const auto direction = Owner().EventOpeningDirection();
        while (!direction->IsLoadAssetsOver()) co_await NextFrame();
        co_await direction->PlayDirection();
        // Made before the fade begins, so the black is lifted even if the routine is dropped
        // halfway. The manager is looked up again, as it may be gone by then.
        const Guard light([] {
            if (const auto common = CommonUIManager::I()) common->HideFade();
        });
        co_await CommonUIManager::I()->ShowFadeAsync();
        // Switched off under full black, so the player doesn't see the opening vanish.
        direction->Object().SetActive(false);
        GoOnTo(State::Invitation);
    }
};

class BattleEventState_Invitation : public BattleEventState {
    using BattleEventState::BattleEventState;

    Routine Play(int) override {
        // Asked again here, because Opening leads to this state whether or not there is a start
        // effect to play.
        if (const auto event = Owner().EventTopResponse()->Event; EventUtil::IsOpenEventStartEffect(event)) {
            // Both guards end with this block, so the stage is visible again before the rival's
            // entrance begins.
            const Guard hidden = Owner().HideEventTopAllObjects(false), locked = Owner().EventTopUI()->LockEscape();
            co_await EventUtil::EventStartEffectRoutine(event);
        }
        GoOnTo(State::AppearRival);
    }
};

// The rival makes his entrance, also while the player reads the lessons.
class BattleEventState_AppearRival : public BattleEventState {
    using BattleEventState::BattleEventState;

    Routine Play(int) override {
        // Not awaited, and started on the controller rather than in this state, so the lessons can
        // go on after the state has changed.
        Owner().StartRoutine(PlayLeagueLessons());
        // Holds the shield through the pause and the whole entrance, until this routine ends.
        const Guard shield = OutGameUI::I()->Shield()->Hold();
        co_await Seconds(BEFORE_RIVAL);
        // With no rival there is no entrance, and the next state follows after the pause of one
        // second.
        if (const auto rival = Owner().BattleEventTop().UserBattleEventStatus->Rival)
            co_await Owner().EventTopCharaLocator()->SetRivalChara(rival->CharaId);
        GoOnTo(State::AppearingRival);
    }
};

class BattleEventState_AppearingRival : public BattleEventState {
    using BattleEventState::BattleEventState;

    Routine Play(int) override {
        Owner().EventTopUI()->ShowRival();
        // Comes after the entrance, so the dialog doesn't cover it. It opens just when a league is
        // new to the player.
        Owner().ShowLeagueReleaseDialog();
        return {};
    }
};

class BattleEventState_ExpireEvent : public BattleEventState {
    using BattleEventState::BattleEventState;

    Routine Play(int) override {
        Owner().EventTopUI()->ShowExpired();
        return {};
    }
};

// Each state is registered under its own number, which is how GoOnTo and FirstState reach it. A
// new State value needs an entry here as well.
void AddBattleEventStates(EventTopStateMachine& states, BattleEventController& top) {
    states.Add(std::make_shared<BattleEventState_Opening>(top, State::Opening));
    states.Add(std::make_shared<BattleEventState_Invitation>(top, State::Invitation));
    states.Add(std::make_shared<BattleEventState_AppearRival>(top, State::AppearRival));
    states.Add(std::make_shared<BattleEventState_AppearingRival>(top, State::AppearingRival));
    states.Add(std::make_shared<BattleEventState_ExpireEvent>(top, State::Expire));
}

}
