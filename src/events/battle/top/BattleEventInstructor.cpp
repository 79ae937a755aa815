/*
 * Plays the league's lessons one after the other, leaving it to LocalTutorials to skip those
 * already seen.
 */
#include "events/battle/top/BattleEventInstructor.h"
#include "data/save/SaveData.h"
#include "tutorial/LocalTutorials.h"

namespace Orbwell {

constexpr const char* LEAGUE_LESSONS[] = {"event_league_point_1", "event_league_point_2"};

// An older game has remembered it elsewhere.
static void RestoreFromLegacy(const std::string& lesson) {
    if (SaveData::GetInt(SaveData::Key::None, "tutorial/" + lesson + ".IsInvoked") == 1)
        LocalTutorials::SaveInstructionFlag(lesson);
}

Routine PlayLeagueLessons() {
    for (const std::string lesson : LEAGUE_LESSONS) {
        // Must come before PlayOnce: the old mark is carried over first, or a player who knows the
        // lesson would get it again.
        RestoreFromLegacy(lesson);
        co_await LocalTutorials::PlayOnce(lesson);
    }
}

}
