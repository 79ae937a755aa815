#pragma once
#include "events/framework/data/EventResultDataBase.h"

namespace Orbwell {

class EventJigsawInGameData : public EventResultDataBase {
    REFLECT(EventJigsawInGameData, EventResultDataBase)
};

}
