#pragma once
#include "engine/object/Behaviour.h"

namespace Engine {

// On a window that goes away: it still covers what lies below it, but takes no more taps.
class Leaving : public Behaviour {
    REFLECT(Leaving, Behaviour)
};

}
