/*
 * Drops saved ranking decks when the event or seed that they belong to has changed.
 */
#include "data/save/EventRankingSaveData.h"

namespace Orbwell {

void EventRankingSaveData::SetDailyEventId(int dailyEventId) {
    if (dailyEventId == DailyEventId) return;
    ClearDeckData();
    DailyEventId = dailyEventId;
    Save();
}

void EventRankingSaveData::LoadDeckData() {
    isLoaded = true;
    TakeLastDeck();
}

void EventGlobalRankingSaveData::LoadDeckData(int newSeed) {
    isLoaded = true;
    if (newSeed != seed) {
        seed = newSeed;
        lastDeck.clear();
        Save();
    }
    TakeLastDeck();
}

bool EventGlobalRankingSaveData::CheckDeckSeed(int newSeed) {
    // Before loading, the old seed is kept, so that LoadDeckData can still notice the change.
    if (!isLoaded || newSeed == seed) return true;
    seed = newSeed;
    // The seed is set before this, as clearing a deck also saves.
    ClearDeckData();
    return false;
}

}
