#include "standin/world/Newcomer.h"
#include "standin/StandIn.h"

namespace Orbwell {

SERIALIZER(Newcomer, Coins, Diamonds, EventsAtATime, DaysToNextEvent, Events)

Newcomer Newcomer::Plan() {
    Newcomer plan;
    StandIn::I().ReadFile("/records/newcomer", plan);
    return plan;
}

}
