#pragma once
#include "engine/flow/Action.h"
#include "engine/flow/Routine.h"

namespace Orbwell {

// Plays what opens a page, or leads on in it. Whatever it throws is logged and leads back, so that nobody is left
// before a curtain that never opens:
//
//     RestartRoutine(opening, OrBack(PlayOpen(), {this, &Shop::Leave}));
Engine::Routine OrBack(Engine::Routine way, Engine::Action<> leadBack);

}
