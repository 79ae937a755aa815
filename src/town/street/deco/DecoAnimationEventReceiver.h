#pragma once
#include "core/Game.h"
#include "town/street/deco/DecoSequence.h"

namespace Orbwell {

// Beside an animator in a decoration, or in one of its pomms: lets the events of its clips play notes of the
// decoration.
class DecoAnimationEventReceiver : public Behaviour {
public:
    void PlayAction(const std::string& text);  // "19,0,true": the kind's number, then its arguments
    void PlaySE(int id);

private:
    std::map<std::string, DecoAction::Note> notes;

    REFLECT(DecoAnimationEventReceiver, Behaviour)
    METHODS(PlayAction, PlaySE)
};

}
