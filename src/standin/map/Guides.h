#pragma once

namespace Orbwell::Net {
struct AttractionFinishResponse;
struct Guide;
struct Stage;
}

// The list of guides, and what stages and stars bring. The rewards for the stars of a guide are a record,
// content/server/records/guide_rewards_1.json and so on.
namespace Orbwell::StandInGuides {

// Between which two rewards its stars are.
void TellRewardAmounts(Net::Guide& guide);

// For a stage that has just got more stars than it had: gives them to the player, and tells of them in the answer.
void GiveRewards(int guideId, const Net::Stage& stage, int starsBefore, Net::AttractionFinishResponse& response);

}
