#pragma once
#include "data/save/DeckSaveData.h"
#include "data/save/SaveDataBase.h"

namespace Orbwell {

// Where the player is on the map, and the decks of the score attack, as ids of characters.
struct AttractionSaveData : SaveDataBase<AttractionSaveData, SaveData::Key::Attraction>,
                            DeckSaveData<AttractionSaveData, int> {
    int LastLoadGuideId = 0;  // the map that was open last; the others are those of the last stage
    int LastGuideId = 1;
    int LastAttractionId = 101;
    int LastLocationId = 11;
    int ScoreAttackEventId = 0;
    int ScoreAttackRank = 0;

    void SetGuideId(int guideId);
    void SetAttractionIdAndLocationId(int attractionId, int locationId);

    // 0 for another event than the last one.
    int GetScoreAttackBeforeRank(int eventId) const { return eventId == ScoreAttackEventId ? ScoreAttackRank : 0; }
    void SetScoreAttackRank(int eventId, int rank);

    void LoadScoreAttackData() { TakeLastDeck(); }
    void ClearScoreAttackData() { ClearDeckData(); }

    void ListFields(Engine::Fields& fields) {
        fields.Add(
            "LastLoadGuideId, LastGuideId, LastAttractionId, LastLocationId, ScoreAttackEventId, "
            "ScoreAttackRank, ScoreAttackDeckCharas",
            {LastLoadGuideId, LastGuideId, LastAttractionId, LastLocationId, ScoreAttackEventId, ScoreAttackRank,
             lastDeck});
    }
};

}
