#pragma once
#include "town/pomm/TownPommManager.h"
#include "town/rooms/RoomPomm.h"

namespace Orbwell {

// Who is in a room. Everybody stands right on his cell, and stays there.
class RoomPommManager : public TownPommManager {
public:
    float PositionRandomRange() const override { return 0; }

    // Somebody whom the player owns, and none of these as long as there is another one; if wanted, rather a rare one.
    static int GetRandomUserCharaId(const std::vector<int>& others, bool isPreferS = false);

    // Brings the models of all who will come, so that nobody waits for another.
    static Routine Fetch(std::vector<int> charaIds);

    // Ends when he is there. He is gone, where his model can't be had.
    Routine CreatePomm(Ref<RoomPomm> pomm, int charaId, Point point);

protected:
    static constexpr int MinPommInterval = 2;

    // Those who look at a long row: how far they stand apart, and how many there are.
    struct Onlookers {
        int interval = 0, count = 0;
    };
    static Onlookers OnlookersOf(int maxGridWidth);

    REFLECT(RoomPommManager, TownPommManager)
};

}
