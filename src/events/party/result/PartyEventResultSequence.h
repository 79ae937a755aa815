#pragma once
#include "core/sound/HoldSE.h"
#include "events/party/result/UIPartyEventResult.h"

namespace Orbwell {

// Loads what the server names, a layout and what this event puts into it, and plays it. Without one of them there is
// nothing to play.
class PartyEventResultSequence : public Behaviour {
public:
    Routine Prepare(Shared<Net::PartyEventResult> result, Ref<UIResultControl> screen);
    Routine PlayResultSequence() { return resultUI ? resultUI->Play() : Routine(); }
    void UnloadSes() { sounds.clear(); }

private:
    Ref<UIPartyEventResult> resultUI;
    std::vector<HeldSE> sounds;

    REFLECT(PartyEventResultSequence, Behaviour)
};

}
