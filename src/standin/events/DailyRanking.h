#pragma once

namespace Orbwell {

// Of a mission, for the day on which the player has achieved it.
void AddRankingPoints(int eventId, int points);

}
