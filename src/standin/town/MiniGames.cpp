#include "model/player/UserBuilding.h"
#include "model/town/StreetGame.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "standin/StandIn.h"
#include "standin/town/Shopping.h"
#include "standin/world/Player.h"

namespace Orbwell {

constexpr int SECONDS_TO_NEXT_GAME = 300;
constexpr int POINTS_FOR_A_FIND = 20;

// That of a decoration is played again after a while. All others are about finding somebody.
static Shared<Net::UserDeco> DecorationOf(int gameId) {
    auto& decos = ThePlayer().UserDecos;
    for (std::size_t i = 0; i < decos.size(); ++i)
        if (decos[i].MiniGameId == gameId) return decos.Share(i);
    return nullptr;
}

static void FinishGame(const Net::MiniGameFinishRequest& request, Net::MiniGameFinishResponse& response) {
    response.UserDeco = DecorationOf(request.Id);
    if (response.UserDeco)
        response.UserDeco->MiniGameIntervalAt = DateTime::UtcNow() + TimeSpan::FromSeconds(SECONDS_TO_NEXT_GAME);
    response.AddParadePoint = response.UserDeco ? request.Score : request.Score * POINTS_FOR_A_FIND;
    response.UserParadePoint = GiveParadePoints(response.AddParadePoint);
}

static const StandIn::Scripts MINI_GAME_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::MiniGameFinishApi>(&FinishGame);
});

}
