#pragma once
#include "events/framework/direction/EventTopBackGroundBase.h"

namespace Orbwell {

// The seats of a lobby, as a part of the scenery. Each has a table that rises when the player enters one.
class EventPartyTopPommBaseCommonLocator : public EventTopBackGroundBase {
public:
    static constexpr Vec3 PommLocationOffset{0, 0.0082f, 0};  // a pomm's feet above that place

    Routine SetUpLocator(std::vector<std::string> paths);  // the table of each seat. What can't be had is left out
    Ref<Transform> GetPommBaseLocation(int seat) const;    // null for one that there isn't

    void HidePommBase();
    Routine ShowPommBase();  // one after the other
    void ShowPommBaseImmidiately();

private:
    // Each is also one of the objects that move. The first thing below it is the table.
    std::vector<Ref<Transform>> pommBaseLocations;
    float pommBaseShowSpace = 0.1f;

    REFLECT(EventPartyTopPommBaseCommonLocator, EventTopBackGroundBase, pommBaseLocations, pommBaseShowSpace)
};

}
