#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct PuzzlePlayLog;

struct InGameMissionProgress : Model<InGameMissionProgress> {
    int UserId = 0;
    int MissionValue = 0;
    bool IsFinish = false;
    bool HasLostConnection = false;
};

struct InGameUpdateProgressRequest : Model<InGameUpdateProgressRequest> {
    int EventId = 0;
    std::int64_t LobbyId = 0;
    int MissionValue = 0;
    bool IsFinish = false;
    std::optional<std::string> Token;
    std::shared_ptr<PuzzlePlayLog> PlayLog;
};

}
