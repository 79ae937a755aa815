/*
 * Declares the call that adds the battle event's states to a state machine.
 */
#pragma once

namespace Orbwell {

class BattleEventController;
class EventTopStateMachine;

void AddBattleEventStates(EventTopStateMachine& states, BattleEventController& top);

}
