#pragma once
#include "core/Game.h"
#include "engine/base/DateTime.h"

namespace Orbwell::Net {
struct ScoreAttackProfile;
struct ScoreAttackRankingUser;
struct ScoreAttackResult;
struct ScoreAttackResultRanking;
struct ScoreAttackWeeklyReward;
}

namespace Orbwell {
struct OtherPlayer;
}

namespace Orbwell::StandInCastle {

int ScoreOf(const OtherPlayer& other);  // this week, until now

int Rank();  // the player's among his friends, as it is now; 0 before his first score

std::string TitleNameFor(int highScore);  // empty before the first
Shared<Net::ScoreAttackProfile> ProfileFor(int highScore);

// The best of these whom a better score has overtaken. They come from the best down. Null for nobody.
Shared<Net::ScoreAttackResultRanking> Overtaken(const std::vector<Net::ScoreAttackRankingUser>& others, int scoreBefore,
                                                int score);

// Adds what its score has brought: the titles before and after, and the best of the friends that it overtook.
void Honour(Net::ScoreAttackResult& outcome);

DateTime EndOfWeek();
bool IsOpen();       // not while the scores are counted: then nothing should lead there
void RequireHall();  // refuses a game out of the hall of a week that is over

// What the player's score and rank have brought in the last week, once.
Shared<Net::ScoreAttackWeeklyReward> TakeOutcome();

}
