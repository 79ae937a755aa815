#pragma once
#include "engine/http/Http.h"
#include "model/event/EventPlay.h"
#include "model/stage/AttractionFinish.h"

template<class Api, class Play>
void WinIn(Engine::HttpRequest& request) {
    constexpr int MORE_THAN_ANY_STAGE_WANTS = 1'000'000;  // a team adds it up
    if (!request.url.ends_with(Api().Path)) return;
    Play play;
    play.Unpack(request.body);
    play.MissionValue = MORE_THAN_ANY_STAGE_WANTS;
    request.body = play.Pack();
}

// However he has played: as the game would tell the server of a stage that is won with all stars.
inline Engine::HttpRequest AsWon(Engine::HttpRequest request) {
    using namespace Orbwell::Net;
    WinIn<AttractionFinishApi, AttractionFinishRequest>(request);
    WinIn<EventFinishApi, EventFinishRequest>(request);
    return request;
}
