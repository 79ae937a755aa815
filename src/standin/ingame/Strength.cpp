/*
 * Adds what the player has raised beside his pomms to the leader's score and to experience.
 * TownBonus sums one kind of correction over houses and decorations, and the two functions below
 * apply the sums.
 */
#include "standin/ingame/Strength.h"
#include "model/edition/YbThemeScorePlus.h"
#include "model/player/UserBuilding.h"
#include "model/player/UserChara.h"
#include "model/town/BuildingCorrection.h"
#include "model/town/BuildingLevel.h"
#include "model/town/DecoLevel.h"
#include "standin/chara/Supports.h"
#include "standin/edition/Handbook.h"
#include "standin/world/Player.h"

namespace Orbwell::StandInPlay {

// As the log-in's file tells the game of them. Experience counts in halves.
enum Correction { LEADER_PERCENT = 0, LEADER_POINTS = 1, EXPERIENCE = 4 };

// What all houses and decorations that aren't in stock add up to.
static int TownBonus(Correction type) {
    int sum = 0;
    const auto add = [&](const auto& things) {
        // A thing without a current level, or with a Location below 0, gives an empty range. Of
        // each correction only the first parameter counts.
        for (const auto& thing : things)
            for (const auto& bonus : thing.Now&& thing.Location >= 0 ? thing.Now->Corrections : nullptr)
                if (bonus.Type == type && !bonus.Params.empty()) sum += bonus.Params[0];
    };
    add(ThePlayer().UserBuildings);
    add(ThePlayer().UserDecos);
    return sum;
}

int ScoreOfLeader(const Net::UserChara& leader) {
    // The percentage works on the leader's own score alone, and the rest is added unraised: 400
    // with 10 percent and 25 points gives 465.
    return leader.Score * (100 + TownBonus(LEADER_PERCENT)) / 100 + TownBonus(LEADER_POINTS) + int(ScoreOfSupports()) +
           ThemeBonusFor(leader.CharaId).MainCaptain;
}

int ExperienceWithTown(int experience) {
    // Dividing by 200 makes a sum of 30 worth 15 percent: 20 become 23.
    return int(std::lround(float(experience) * (1 + float(TownBonus(EXPERIENCE)) / 200)));
}

}
