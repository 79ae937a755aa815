#pragma once
#include "engine/reflect/Field.h"
#include "net/Model.h"

namespace Orbwell::Net {

// A pomm of a deck that the server has drawn.
struct EventDeckChara : Model<EventDeckChara> {
    int CharaId = 0;
    int Score = 0;
    int OwnScore = 0;  // what the player's pomm had when the server said so; none, where he hasn't got it

    FIELDS(CharaId, Score, OwnScore)  // the local save keeps decks
};

}
