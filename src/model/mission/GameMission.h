/*
 * Messages and endpoints of the mission screens: one call fetches the lists, and the two others
 * act on a single mission by its id. The fetch is a Get without parameters, the others are Posts,
 * and all three are authorized.
 */
#pragma once
#include "model/account/TutorialStatus.h"
#include "net/Api.h"

namespace Orbwell::Net {

// These declarations are enough for the shared and list members below. Code that reads the
// elements needs the full types, such as those in Mission.h.
struct AdMission;
struct GameMissionEventSpecialGroup;
struct GameMissionGroup;
struct Mission;
struct ResultRewardChara;
struct UserUpdateResource;

// ---- All that there are now

struct GameMissionListRequest : Model<GameMissionListRequest> {};

struct GameMissionListResponse : Model<GameMissionListResponse> {
    List<Mission> DailyMissions;
    // Null until an answer fills it, so test it before use; the lists are merely empty.
    Shared<Mission> DailyCompleteMission;  // for having done all of those
    List<Mission> SpecialMissions;
    List<GameMissionGroup> EventMissionGroups;
    List<GameMissionEventSpecialGroup> EventMissionEventSpecialGroups;
    // Qualified, because the member bears the name of its type.
    Shared<Net::AdMission> AdMission;
};

ENDPOINT(GameMissionListApi, GameMissionListRequest, GameMissionListResponse, Get, "/api/game-mission/list", authorize)

// ---- Where a mission leads

struct GameMissionActionRequest : Model<GameMissionActionRequest> {
    int MissionId = 0;
};

struct GameMissionActionResponse : Model<GameMissionActionResponse> {
    std::string Action;  // for UrlUtil
};

ENDPOINT(GameMissionActionApi, GameMissionActionRequest, GameMissionActionResponse, Post, "/api/game-mission/action",
         authorize)

// ---- The reward of one that is achieved

struct GameMissionReceiveRewardRequest : Model<GameMissionReceiveRewardRequest> {
    int MissionId = 0;
};

struct GameMissionReceiveRewardResponse : Model<GameMissionReceiveRewardResponse> {
    Shared<Net::UserUpdateResource> UserUpdateResource;
    // Starts as the enumeration's zero value until the answer fills it.
    TutorialMissionStatus TutorialMission{};
    List<ResultRewardChara> ResultRewardCharas;
    int PresentCount = 0;
    std::string DialogMessage;  // is told in place of showing the reward
};

ENDPOINT(GameMissionReceiveRewardApi, GameMissionReceiveRewardRequest, GameMissionReceiveRewardResponse, Post,
         "/api/game-mission/receive-reward", authorize)

}
