#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

struct PartyProgress;
struct PuzzlePlayLog;

struct InGameUpdateProgressRequest : Model<InGameUpdateProgressRequest> {
    int EventId = 0;
    std::int64_t LobbyId = 0;
    int MissionValue = 0;
    bool IsFinish = false;
    std::optional<std::string> Token;
    Shared<PuzzlePlayLog> PlayLog;  // once the play has ended
};

struct InGameUpdateProgressResponse : Model<InGameUpdateProgressResponse> {
    Shared<Net::PartyProgress> PartyProgress;
};

// Tells the others of a party how far the player is, and learns how far they are.
ENDPOINT(InGameUpdateProgressApi, InGameUpdateProgressRequest, InGameUpdateProgressResponse, Post,
         "/api/in-game/update-progress", authorize)

}
