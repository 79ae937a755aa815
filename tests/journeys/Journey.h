#pragma once
#include "journeys/Stranger.h"

// Leads the player along a file beside this one, from the line "place FROM" to "place TO", or from its beginning and to
// its end; without pictures. False, and the test fails, where a step can't be done. JourneyTest.cpp has the verbs.
bool FollowJourney(Stranger& player, std::string_view file, std::string_view from, std::string_view to);
