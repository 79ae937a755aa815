/*
 * Keeps the record of the play under way. PreparePlay checks for a ticket and replaces the whole
 * record, so whatever belongs to the new play has to be noted after it; StartPlay then takes the
 * payment.
 */
#include "standin/ingame/Play.h"
#include "standin/StandIn.h"
#include "standin/world/Player.h"

namespace Orbwell::StandInPlay {

SERIALIZER(Play, IsFree, HasStarted, StartedAt, Continues, HasTakenOffer, UseSupportItems, CoinBonusPercent,
           BringsPreciousTreasure, TrainingTimeId, TreasureChangeId, ScoreBefore)

Play& ThePlay() { return StandIn::I().Kept<Play>("play"); }

void PreparePlay(bool isFree) {
    if (!isFree) ThePlayer().Require(Net::ItemType::Ticket, 1);
    ThePlay() = {.IsFree = isFree};
}

std::string StartPlay() {
    Play& play = ThePlay();
    // exchange sets the mark and gives its old value, so a second start pays nothing, yet still
    // resets the time and the continues.
    if (!std::exchange(play.HasStarted, true)) {
        if (!play.IsFree) ThePlayer().Pay(Net::ItemType::Ticket, 1);
        for (const int id : play.UseSupportItems) ThePlayer().Pay(Net::ItemType::SupportItem, 1, id);
    }
    play.StartedAt = DateTime::UtcNow();
    play.Continues = 0;
    return "play";
}

}
