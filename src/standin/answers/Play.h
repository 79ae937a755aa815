#pragma once
#include "engine/base/DateTime.h"
#include "net/Model.h"
#include "standin/answers/Player.h"

namespace Orbwell::Net {
struct AttractionFailed;
struct AttractionResult;
struct AttractionUserCharaExp;
struct InGameData;
struct Item;
struct Puzzle;
struct PuzzleData;
struct PuzzleLotteryElement;
struct PuzzlePlayLog;
}

// What plays of every kind have in common at the stand-in for the server.
namespace Orbwell::StandInPlay {

// The record "puzzle_N".
struct Plan : Net::Model<Plan> {
    int DeckSize = 0;
    std::shared_ptr<Net::PuzzleData> Data;

    // The stage's items by id, with how often each rises in new lines; and how often a line has none, one, two...
    Net::List<Net::PuzzleLotteryElement> Items;
    Net::List<int> ItemsInLine;

    // The first bubbles, row by row from the top: "a" to "e" a pomm of the deck, "A" to "E" two in one bubble, "1" the
    // first of the items and so on, "o" an empty bubble, "." nothing.
    Net::List<std::string> Field;

    std::shared_ptr<Net::AttractionFailed> Hint;
    std::shared_ptr<Net::Item> FirstReward;
};

// The record "play": the one that is going on.
struct Running : Net::Model<Running> {
    Net::List<int> Deck;
    Engine::DateTime StartedAt;
    int Continues = 0;
    int CoinBonusPercent = 0;
};

Player& ThePlayer();
const Plan& PlanOf(int puzzleId);
Running& Current();

// The leader and the first of all others.
Net::List<int> DeckFor(int leaderId, int puzzleId);

std::shared_ptr<Net::InGameData> Cast(Net::InGameData stage, const Net::List<int>& deck);
std::shared_ptr<Net::Puzzle> Deal(int puzzleId);

// Takes a ticket, if there is one, and gives the token.
std::string Start();

// Coins for the score; a win opens the oldest treasure and brings a new one.
std::shared_ptr<Net::AttractionResult> Reward(int score, bool isWin);
Net::List<Net::AttractionUserCharaExp> Train(const std::shared_ptr<Net::PuzzlePlayLog>& log);

}
