#pragma once
#include "core/Game.h"

namespace Orbwell {

// Those who watch the parade. One after the other they can't stand still any more.
class Event10010ParadeAudienceController : public Behaviour {
public:
    Routine Setup();  // whoever can't be had stays at home
    Routine ActivateInOrder();

private:
    Routine PlayLoopAnimation(Ref<GameObject> place);

    std::vector<Ref<GameObject>> audienceLocators;
    std::vector<int> charaIds;  // by the places
    float activateInterval = 0.3f;

    REFLECT(Event10010ParadeAudienceController, Behaviour, audienceLocators, charaIds, activateInterval)
};

}
