/*
 * Turns the score of a finished street game into parade points, twenty for each point of it, and
 * answers with the new total.
 */
#include "model/town/StreetGame.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "standin/StandIn.h"
#include "standin/world/Player.h"

namespace Orbwell {

constexpr int POINTS_FOR_A_FIND = 20;

static void FinishStreetGame(const Net::MiniGameFinishRequest& request, Net::MiniGameFinishResponse& response) {
    auto& points = ThePlayer().UserParadePoint;
    // Made through the reference, so that the new record stays with the player.
    if (!points) points = std::make_shared<Net::UserParadePoint>();
    response.AddParadePoint = POINTS_FOR_A_FIND * request.Score;
    points->AddPoint(response.AddParadePoint);
    response.UserParadePoint = points;
}

static const StandIn::Scripts STREET_GAME_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::MiniGameFinishApi>(&FinishStreetGame);
});

}
