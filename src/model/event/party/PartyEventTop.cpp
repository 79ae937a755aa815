/*
 * Measures the player's way to the next reward. The length of the way and the progress on it both
 * subtract the points of the reward before, so they start from the same zero.
 */
#include "model/event/party/PartyEventTop.h"
#include "model/event/party/UserPartyEventStatus.h"
#include "model/puzzle/PuzzleStartDirection.h"

namespace Orbwell::Net {

SERIALIZER(PartyEventTop, PartyWantedCount, UserPartyEventStatus, PartyEventRewards, NextPartyEventReward,
           FetchIntervalSec, InGameBgmIds, PuzzleAsset, CurtainAsset, PuzzleStartDirections, BackgroundAsset,
           PreloadAssetList, IntParams, StringParams)

int PartyEventTop::prevRewardRequiredPoint() const {
    // With rewards at 100, 300 and 600 and the next at 300, this is 100: the way is 200 long, and
    // a player with 250 points has come 150.
    int previous = 0;
    for (const PartyEventReward& reward : PartyEventRewards) {
        if (NextPartyEventReward && reward.Point == NextPartyEventReward->Point) return previous;
        previous = reward.Point;
    }
    // A next reward that isn't in the list is measured from 0.
    return NextPartyEventReward ? 0 : previous;
}

int PartyEventTop::NextRewardRequiredPoint() const {
    return NextPartyEventReward ? NextPartyEventReward->Point - prevRewardRequiredPoint() : 0;
}

int PartyEventTop::CurrentPoint() const {
    return NextPartyEventReward && UserPartyEventStatus ? UserPartyEventStatus->Point - prevRewardRequiredPoint() : 0;
}

}
