#pragma once
#include <utility>
#include <vector>
#include "engine/base/Random.h"

namespace Orbwell {

// Draws numbers by their weights. What weighs nothing is never drawn, and an empty table gives 0.
class IntLotteryTable {
public:
    void Add(int value, int weight) {
        if (weight <= 0) return;
        entries.push_back({value, weight});
        totalWeight += weight;
    }
    bool IsEmpty() const { return entries.empty(); }

    int DrawLots() const {
        int left = Engine::GameRandom().Range(0, totalWeight);
        for (const auto& [value, weight] : entries)
            if ((left -= weight) < 0) return value;
        return 0;
    }

private:
    std::vector<std::pair<int, int>> entries;
    int totalWeight = 0;
};

}
