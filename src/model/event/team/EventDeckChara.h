#pragma once
#include "engine/reflect/Field.h"
#include "net/Model.h"

namespace Orbwell::Net {

// A pomm of a deck that the server has drawn.
struct EventDeckChara : Model<EventDeckChara> {
    int CharaId = 0;
    int Score = 0;

    FIELDS(CharaId, Score)  // the local save keeps decks
};

}
