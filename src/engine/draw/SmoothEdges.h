#pragma once
#include "engine/object/Behaviour.h"

namespace Engine {

// The edges of models are smooth, except with a software renderer, for which they are twice the work. A camera that
// shows so many small ones that nobody would see it does without, too: it has one of these.
class PlainEdges : public Behaviour {
    REFLECT(PlainEdges, Behaviour)
};

// For pictures that people look at, whatever the renderer.
inline bool smoothsAllEdges = false;

}
