/*
 * Pins down how missions are ordered and when they end. The sorts work in place on one list, so a
 * later expectation can rest on the order an earlier call left.
 */
#include <gtest/gtest.h>
#include "model/mission/Mission.h"

using namespace Orbwell::Net;
using Extension = MissionExtension;

namespace {

// As "state id priority".
std::string Told(const Extension::Missions& missions) {
    // States from 3 up print as ?, which keeps the index within the four letters.
    std::string text;
    for (const auto& mission : missions)
        text += fmt::format("{}{}.{} ", "NAR?"[std::min(int(mission->State), 3)], mission -> Id,
                            mission -> DisplayPriority);
    return text;
}

TEST(MissionTest, WhatCanBeReceivedComesFirst) {
    Extension::Missions missions;
    for (const auto& [state, id, priority] :
         std::vector<std::array<int, 3>>{{2, 1, 5}, {0, 2, 1}, {9, 3, 7}, {1, 5, 0}, {0, 4, 3}, {1, 4, 0}}) {
        missions.push_back(std::make_shared<Mission>());
        missions.back()->State = MissionState(state);
        missions.back()->Id = id;
        missions.back()->DisplayPriority = priority;
    }
    // Ids 4 and 5 share state and priority 0, and the smaller id goes first; 4 precedes 2 because
    // priority 3 is above 1.
    Extension::SortForEventMissions(missions);
    EXPECT_EQ(Told(missions), "A4.0 A5.0 N4.3 N2.1 R1.5 ?3.7 ");
    Extension::SortByOrder(missions, Extension::SortOrderType::UP, Extension::SortType::Achieved);
    EXPECT_EQ(Told(missions), "A4.0 A5.0 ?3.7 R1.5 N4.3 N2.1 ");
    Extension::SortByOrder(missions, Extension::SortOrderType::DOWN, Extension::SortType::Id);
    EXPECT_EQ(Told(missions), "R1.5 N2.1 ?3.7 A4.0 N4.3 A5.0 ");
    // A sort type of 3 leaves the order as it was.
    Extension::SortByOrder(missions, Extension::SortOrderType::DOWN, Extension::SortType(3));
    EXPECT_EQ(Told(missions), "R1.5 N2.1 ?3.7 A4.0 N4.3 A5.0 ");
}

TEST(MissionTest, OnlyANumberEndsAMissionHoweverFarAway) {
    const struct {
        const char* text;
        int year;  // 0: it doesn't end
    } CASES[] = {{"1600000000", 2020}, {"99999999999999", 9999}, {"", 0}, {"soon", 0}};
    for (const auto& [text, year] : CASES) {
        // Seconds beyond the calendar are held at year 9999 instead of failing.
        const auto end = Mission{.ExpireTimestamp = text}.ExpireDate();
        EXPECT_EQ(end ? end->Year() : 0, year) << text;
    }
}

}
