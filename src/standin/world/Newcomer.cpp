/*
 * Reads the plan for new players, and ties a feature's callback to account registration, where it
 * runs only while the player's tutorial stands at its first step.
 */
#include "standin/world/Newcomer.h"
#include "model/account/UserRegister.h"
#include "standin/StandIn.h"
#include "standin/tutorial/LessonStep.h"
#include "standin/world/Player.h"

namespace Orbwell {

SERIALIZER(Newcomer, Coins, Diamonds, EventsAtATime, DaysToNextEvent, Events)

Newcomer Newcomer::Plan() {
    Newcomer plan;
    StandIn::I().ReadFile("/records/newcomer", plan);
    return plan;
}

void ForNewcomers(StandIn& standIn, void (*begin)()) {
    standIn.Also<Net::UserRegisterApi>([begin](const auto&, auto&) {
        if (ThePlayer().TutorialStep == LessonStep::FIRST) begin();
    });
}

}
