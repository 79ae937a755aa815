/*
 * Updates the saved place on the map and the score attack rank, writing only when something has
 * changed.
 */
#include "data/save/AttractionSaveData.h"

namespace Orbwell {

void AttractionSaveData::SetGuideId(int guideId) {
    if (guideId == LastLoadGuideId) return;
    LastLoadGuideId = guideId;
    Save();
}

void AttractionSaveData::SetAttractionIdAndLocationId(int attractionId, int locationId) {
    // SetGuideId has to come first, as its map is copied into LastGuideId here. The same place on
    // another map still counts as a change.
    if (attractionId == LastAttractionId && locationId == LastLocationId && LastGuideId == LastLoadGuideId) return;
    LastGuideId = LastLoadGuideId;
    LastAttractionId = attractionId;
    LastLocationId = locationId;
    Save();
}

void AttractionSaveData::SetScoreAttackRank(int eventId, int rank) {
    if (eventId == ScoreAttackEventId && rank == ScoreAttackRank) return;
    ScoreAttackEventId = eventId;
    ScoreAttackRank = rank;
    Save();
}

}
