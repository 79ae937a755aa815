#pragma once
#include "data/save/DeckSaveData.h"
#include "data/save/SaveDataBase.h"
#include "model/event/team/EventDeckChara.h"

namespace Orbwell {

struct EventRankingDeck {
    int CharaId = 0;
    int Level = 0;
    int StackCount = 0;
    int Score = 0;
    int Order = 0;
    int OwnScore = 0;  // what the player's pomms gave to it

    FIELDS(CharaId, Level, StackCount, Score, Order, OwnScore)
};

// The decks of the daily ranking, until the next day's event.
struct EventRankingSaveData : SaveDataBase<EventRankingSaveData, SaveData::Key::EventRanking>,
                              DeckSaveData<EventRankingSaveData, EventRankingDeck> {
    int DailyEventId = 0;

    void SetDailyEventId(int dailyEventId);

    void LoadDeckData();
    bool IsLoaded() const { return isLoaded; }

    void ListFields(Engine::Fields& fields) { fields.Add("DailyEventId, Decks", {DailyEventId, lastDeck}); }

private:
    bool isLoaded = false;
};

// The decks of the global ranking, for the stage that they were drawn for.
struct EventGlobalRankingSaveData : SaveDataBase<EventGlobalRankingSaveData, SaveData::Key::EventGlobalRanking>,
                                    DeckSaveData<EventGlobalRankingSaveData, Net::EventDeckChara> {
    static constexpr std::string_view subKey = "GlobalRankingDeck";

    int seed = 0;

    void LoadDeckData(int newSeed);
    bool IsLoaded() const { return isLoaded; }

    // False for another stage, whose decks then begin anew.
    bool CheckDeckSeed(int newSeed);

    void ListFields(Engine::Fields& fields) { fields.Add("seed, Decks", {seed, lastDeck}); }

private:
    bool isLoaded = false;
};

}
