#pragma once
#include "model/event/EventPlay.h"
#include "model/ranking/ScoreAttackLotDeckCharas.h"
#include "model/stage/AttractionFinish.h"
#include "standin/StandIn.h"

namespace Orbwell {

// For all that counts the player's stages, on the map or in an event. It is called with the request and the answer.
template<class Count>
void AfterEachStage(StandIn& standIn, Count count) {
    standIn.Also<Net::AttractionFinishApi>(count);
    standIn.Also<Net::EventFinishApi>(count);
}

// In the castle, too, where nobody wins or loses.
template<class Count>
void AfterEachPlay(StandIn& standIn, Count count) {
    AfterEachStage(standIn, count);
    standIn.Also<Net::ScoreAttackFinishApi>(count);
}

}
