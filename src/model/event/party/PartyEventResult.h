#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

enum class MissionStep : int;
struct Friend;
struct Item;
struct PartyEventPointResult;
struct PartyEventReward;
struct PartyLobbyInfo;
struct PartyProgress;
struct ResultRewardChara;
struct UserPartyEventStatus;

struct PartyEventResult : Model<PartyEventResult> {
    std::string UiLayoutAssetName;
    std::string UiResourceAssetName;
    Shared<Net::PartyLobbyInfo> PartyLobbyInfo;
    List<Friend> Friends;
    Shared<Net::PartyProgress> PartyProgress;
    List<PartyEventPointResult> PointResults;
    Shared<Net::UserPartyEventStatus> UserPartyEventStatus;
    Shared<PartyEventReward> PrevPartyEventReward;
    List<PartyEventReward> AcquirePartyEventRewards;
    Shared<PartyEventReward> NextPartyEventReward;
    List<ResultRewardChara> ResultCharas;

    MissionStep GetMissionStep() const;  // the highest that all together have reached
    int TotalEarnedPoint() const;

    // The way of the player's points from one reward to the next.
    struct GaugeDirectionParam {
        int MinValue = 0, MaxValue = 0;
        int PreviousValue = 0, CurrentValue = 0;
        List<Item> rewards;  // at its end
    };
    // One for each reward that this play has reached, and one for the next.
    std::vector<GaugeDirectionParam> CreateGaugeDirectionParams() const;
};

struct PartyEventPointResult : Model<PartyEventPointResult> {
    std::string Caption;
    std::string BackgroundColor;
    int Point = 0;
};

}
