#pragma once

namespace Orbwell::Net {
struct AttractionPrepareRequest;
struct AttractionPrepareResponse;
}

// What the player chooses before a stage, at the stand-in for the server.
namespace Orbwell::StandInPlay {

// Spends his support items, and changes the stage by them and by the bonuses of a leader who is expected there.
void UseItemsAndBonuses(const Net::AttractionPrepareRequest& request, Net::AttractionPrepareResponse& response);

}
