#pragma once
#include "core/Game.h"
#include "net/Model.h"

namespace Orbwell::Net {
struct AttractionTopResponse;
struct OpeningDirection;
}
namespace Orbwell {

// What the stand-in for the server has for the player when he comes to the map.
struct DailyNews : Net::Model<DailyNews> {
    static DailyNews& I();

    int BonusDays = 0;  // on which he has had one
    DateTime NextBonus = DateTime::UNIX_EPOCH;
    Net::List<Net::OpeningDirection> OpeningDirections;

    // As for a player who has been here today already.
    void Skip();

    // A day begins with its gifts: what else there is to tell waits until the player comes back to the park.
    bool IsBonusDue() const;

    void Tell(Net::AttractionTopResponse& response) const;
};

}
