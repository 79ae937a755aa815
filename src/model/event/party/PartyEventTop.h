#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct PartyEventReward;
struct PuzzleStartDirection;
struct UserPartyEventStatus;

struct PartyEventTop : Model<PartyEventTop> {
    int PartyWantedCount = 0;  // invitations that wait for the player
    Shared<Net::UserPartyEventStatus> UserPartyEventStatus;
    List<PartyEventReward> PartyEventRewards;  // the one for the fewest points first
    Shared<PartyEventReward> NextPartyEventReward;
    int FetchIntervalSec = 0;
    List<int> InGameBgmIds;
    std::string PuzzleAsset;
    std::string CurtainAsset;
    List<PuzzleStartDirection> PuzzleStartDirections;
    std::string BackgroundAsset;
    List<std::string> PreloadAssetList;  // what the stage will need
    List<int> IntParams;
    List<std::string> StringParams;

    bool HasCompleted() const { return !NextPartyEventReward; }

    // ---- The way from the last reward to the next one, and how far the player has come on it

    int prevRewardRequiredPoint() const;
    int NextRewardRequiredPoint() const;
    int CurrentPoint() const;
};

}
