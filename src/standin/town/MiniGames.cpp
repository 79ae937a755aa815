#include "model/player/UserBuilding.h"
#include "model/town/StreetGame.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "standin/StandIn.h"
#include "standin/world/Player.h"

namespace Orbwell {

constexpr int SECONDS_TO_NEXT_GAME = 300;

// A decoration offers its game again after a while.
static const StandIn::Scripts MINI_GAME_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::MiniGameFinishApi>([](const Net::MiniGameFinishRequest& request,
                                          Net::MiniGameFinishResponse& response) {
        Player& player = ThePlayer();
        for (std::size_t i = 0; i < player.UserDecos.size(); ++i) {
            if (player.UserDecos[i].MiniGameId != request.Id) continue;
            response.UserDeco = player.UserDecos.Share(i);
            response.UserDeco->MiniGameIntervalAt = DateTime::UtcNow() + TimeSpan::FromSeconds(SECONDS_TO_NEXT_GAME);
        }
        response.AddParadePoint = request.Score;
        player.UserParadePoint->AddPoint(request.Score);
        response.UserParadePoint = player.UserParadePoint;
    });
});

}
