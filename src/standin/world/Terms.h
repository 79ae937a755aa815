#pragma once
#include <string>
#include "core/Game.h"
#include "engine/base/DateTime.h"

namespace Orbwell::Net {
struct IItemIconData;
}

// What lasts some days and comes again: a season, a week, an event. One term follows the other at midnight, by time
// alone, and what was earned in it and not fetched is paid in between:
//
//     static const Term WEEK{.name = "weektreasures", .days = 7};
//
//     static void PassWeek() {
//         if (!WEEK.Passed()) return;
//         for (const Net::Item& reward : OpenRewards()) PayOut(reward, "上周的宝藏");
//         BeginAnew(WeekTreasures::I(), "weektreasures");
//     }
//     ... standIn.OnTime(&PassWeek);
namespace Orbwell {

// Only the day on which the first one began is kept, and all dates follow from that. So whoever comes back after three
// terms stands in the right one, and a wrong clock leaves no date behind (ServerClock.h).
struct Term {
    std::string name;
    int days = 1;
    int daysBefore = 0;   // of the first one, as the player first looks; below 0, it has yet to begin
    bool isYear = false;  // each begins on the same date, also where the last one had 366 days

    bool HasBegun() const;
    // Local dates: with AddDays they stay at midnight, also where clocks change in between.
    DateTime BeganAt() const;
    DateTime EndAt() const;  // the next one begins
    int Day() const;         // of the present one, from 0 on
    int Number() const;      // of the present one, from 0 on

    // How many are over since this was asked last.
    int Passed() const;

    // As if the player had first looked so many days after its begin.
    void BeginAnew(int daysBefore) const;
};

// Into the present box. The player hears of it as he next comes to the map.
void PayOut(const Net::IItemIconData& reward, const std::string& comment);

}
