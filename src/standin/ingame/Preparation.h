#pragma once
#include "net/Model.h"

namespace Orbwell::Net {
struct AttractionPrepareRequest;
struct AttractionPrepareResponse;
struct InGameData;
struct Puzzle;
struct PuzzleSupportEffectList;
struct StandbyChara;
}

// What the player chooses before a stage, at the stand-in for the server.
namespace Orbwell::StandInPlay {

// Takes his support items along, and changes the stage by them and by the bonuses of a leader who is expected there.
void UseItemsAndBonuses(const Net::AttractionPrepareRequest& request, Net::AttractionPrepareResponse& response);

// The same for other stages: each alone.
void UseSupportItems(const Net::List<int>& ids, Net::Puzzle& puzzle, Net::InGameData& stage);
void WelcomeLeader(Net::InGameData& stage, int leaderId, const Net::List<Net::StandbyChara>& expected);

// Where helpers bring pomms that have no id, these are of the leader's kind.
void BringLeaders(Net::List<Net::PuzzleSupportEffectList>& help, const Net::InGameData& stage);

}
