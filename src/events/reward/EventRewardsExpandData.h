#pragma once
#include <algorithm>
#include "model/player/Item.h"
#include "net/List.h"

namespace Orbwell {

// A row of a recycled list in which an entry with many rewards has several rows.
template<class T>
struct EventRewardsExpandData {
    int index = 0;  // of the entry's first row
    int count = 1;  // of its rows, on the first of them
    bool isNeedExpand = false;

    // On the first row only.
    T originData{};
    Net::List<Net::Item> items;

    // ---- Only other editions call these

    // The rows of an entry in a list that has `index` rows already.
    static std::vector<EventRewardsExpandData> ExpandData(int index, T entry, Net::List<Net::Item> rewards,
                                                          int rewardsPerRow) {
        const int count = std::max(1, (int(rewards.size()) + rewardsPerRow - 1) / rewardsPerRow);
        std::vector<EventRewardsExpandData> rows(std::size_t(count), {.index = index, .isNeedExpand = count > 1});
        rows[0].count = count;
        rows[0].originData = std::move(entry);
        rows[0].items = std::move(rewards);
        return rows;
    }
};

}
