/*
 * Carries what the result of a party event shows: layout assets, the lobby and its progress, lines
 * of points, and rewards. The rewards come as a previous one, a list of acquired ones and a next
 * one.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct Friend;
/* Declared ahead because PartyEventResult lists it before its definition below. */
struct PartyEventPointResult;
struct PartyEventReward;
struct PartyLobbyInfo;
struct PartyProgress;
struct ResultRewardChara;
struct UserPartyEventStatus;

struct PartyEventResult : Model<PartyEventResult> {
    std::string UiLayoutAssetName;
    std::string UiResourceAssetName;
    std::shared_ptr<Net::PartyLobbyInfo> PartyLobbyInfo;
    List<Friend> Friends;
    std::shared_ptr<Net::PartyProgress> PartyProgress;
    List<PartyEventPointResult> PointResults;
    std::shared_ptr<Net::UserPartyEventStatus> UserPartyEventStatus;
    std::shared_ptr<PartyEventReward> PrevPartyEventReward;
    List<PartyEventReward> AcquirePartyEventRewards;
    std::shared_ptr<PartyEventReward> NextPartyEventReward;
    List<ResultRewardChara> ResultCharas;
};

struct PartyEventPointResult : Model<PartyEventPointResult> {
    std::string Caption;
    std::string BackgroundColor;
    int Point = 0;
};

}
