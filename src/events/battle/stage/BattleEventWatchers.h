#pragma once
#include "core/Game.h"

namespace Orbwell {

// The same pomms come to watch for as long as the player goes on winning.
struct BattleEventWinningStreakPommSaveData {
    int winningStreakCount = 0;  // how many have come
    std::vector<int> pommIds;    // by their places
    FIELDS(winningStreakCount, pommIds)
};

// Those who were there keep their places, and new ones are drawn. There may be fewer where nobody is left to come.
std::vector<int> ChooseWatchers(int count, const std::vector<int>& present, std::vector<int> candidates);

// The same for an event of this player's, who is remembered.
std::vector<int> WatchersOf(int eventId, int count);

}
