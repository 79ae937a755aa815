/*
 * Holds the data of an advertisement mission and the two authorized Post calls around the video.
 * Both requests carry the same kind of MissionId, and the finish request has a place for the token
 * that the start response brought. The finish response then brings what has changed for the
 * screens to take over.
 */
#pragma once
#include "net/Api.h"

// A reward for watching an advertisement: ask for a token, show the video, send the token back.
namespace Orbwell::Net {

struct Item;
struct Mission;
struct UserUpdateResource;

ENUM(GameActionType, int, GrantMissionReward = 1, TreasureDeleteAnytime = 2)

struct AdMission : Model<AdMission> {
    int Id = 0;
    // Starts as 0, which is neither of the named actions.
    GameActionType Action{};
    std::string Name;
    std::string LimitText;
    int RemainCount = 0;
    Shared<Item> RewardItem;
    DateTime AdStartAt;
    DateTime ResetAt;

    // Looks at AdStartAt alone; RemainCount and ResetAt are for the caller to check.
    bool IsMovieAdvertisementAvailable() const;
};

struct GameMissionStartAdMissionRequest : Model<GameMissionStartAdMissionRequest> {
    int MissionId = 0;
};

struct GameMissionStartAdMissionResponse : Model<GameMissionStartAdMissionResponse> {
    // Optional, so that no token can be told from an empty one.
    std::optional<std::string> Token;  // for one view
};

struct GameMissionFinishAdMissionRequest : Model<GameMissionFinishAdMissionRequest> {
    int MissionId = 0;
    std::optional<std::string> Token;
};

struct GameMissionFinishAdMissionResponse : Model<GameMissionFinishAdMissionResponse> {
    // Net:: names the type, because the member bears the same name.
    Shared<Net::UserUpdateResource> UserUpdateResource;
    Shared<Net::AdMission> AdMission;
    List<Mission> AdPlayCountMissions;  // that have counted the view
    std::string DialogMessage;
};

ENDPOINT(GameMissionStartAdMissionApi, GameMissionStartAdMissionRequest, GameMissionStartAdMissionResponse, Post,
         "/api/game-mission/start-ad-mission", authorize)
ENDPOINT(GameMissionFinishAdMissionApi, GameMissionFinishAdMissionRequest, GameMissionFinishAdMissionResponse, Post,
         "/api/game-mission/finish-ad-mission", authorize)

}
