#pragma once
#include "model/town/RequestCharaQuest.h"
#include "town/pomm/TownPommManager.h"

namespace Orbwell {

// The player's pomms who watch the parade from the near side of the road.
class ParadePommManager : public TownPommManager {
public:
    // Ends when all are there. Those who are out with friends miss it.
    Routine CreateStreetPomms(int buildMaxCount, Zelkor::Net::List<Net::RequestCharaQuest> out);
    float PositionRandomRange() const override { return 0.2f; }

private:
    static int GetRandomCharaId(const Zelkor::Net::List<Net::RequestCharaQuest>& out, const std::vector<int>& chosen);

    REFLECT(ParadePommManager, TownPommManager)
};

}
