/*
 * Keeps the one current play between requests: PreparePlay replaces it and requires a ticket
 * unless it is free, and StartPlay spends that ticket and notes the time.
 */
#include "standin/play/Play.h"
#include "standin/StandIn.h"
#include "standin/answers/Tickets.h"

namespace Orbwell::StandInPlay {

SERIALIZER(Play, IsFree, StartedAt, Continues, CoinBonusPercent)

Play& ThePlay() { return StandIn::I().Kept<Play>("play"); }

void PreparePlay(bool isFree) {
    if (!isFree) StandInTickets::Require();
    ThePlay() = {.IsFree = isFree};
}

std::string StartPlay() {
    if (!ThePlay().IsFree) StandInTickets::Spend();
    ThePlay().StartedAt = DateTime::UtcNow();
    ThePlay().Continues = 0;
    return "play";
}

}
