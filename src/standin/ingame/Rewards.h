#pragma once
#include "net/Model.h"

namespace Orbwell::Net {
struct AttractionResult;
struct AttractionUserCharaExp;
struct Friend;
struct PuzzlePlayLog;
struct ResultTreasure;
struct UserTreasure;
}

// What a play of any kind brings.
namespace Orbwell::StandInPlay {

// Coins for the score; a win opens the oldest treasure and brings a new one.
Shared<Net::AttractionResult> GiveCoinsAndTreasure(int score, bool isWin);

// Onto the end of the shelf, for the usual time.
void BringTreasure(Net::ResultTreasure& result, Net::UserTreasure bubble);

// Each pomm that was sent home counts for its character, but not for that of a friend who has lent his.
Net::List<Net::AttractionUserCharaExp> GiveExperience(const Shared<Net::PuzzlePlayLog>& log,
                                                      const Shared<Net::Friend>& lender = {});

}
