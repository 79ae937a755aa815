#pragma once
#include "engine/http/Http.h"
#include "model/stage/AttractionFinish.h"

// However he has played: as the game would tell the server of a stage that is won with all stars.
inline Engine::HttpRequest AsWon(Engine::HttpRequest request) {
    if (!request.url.ends_with(Orbwell::Net::AttractionFinishApi().Path)) return request;
    Orbwell::Net::AttractionFinishRequest play;
    play.Unpack(request.body);
    play.MissionValue = std::numeric_limits<int>::max();
    request.body = play.Pack();
    return request;
}
