#include "core/util/Collections.h"
#include "model/player/UserBuilding.h"
#include "model/town/StreetGame.h"
#include "model/town/StreetTop.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "standin/StandIn.h"
#include "standin/town/Shopping.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"

// The small games of the street.
namespace Orbwell {

constexpr int SECONDS_TO_NEXT_GAME = 300;
constexpr int POINTS_FOR_A_FIND = 20;

// Pomms offer one at a time: whoever has played it finds the next one at his next visit.
struct StreetGames : Net::Model<StreetGames> {
    static StreetGames& I() { return StandIn::I().Kept<StreetGames>("streetgames"); }

    Net::List<Net::TapGame> Games;
    int Next = 0;
};
SERIALIZER(StreetGames, Games, Next)

static void OfferGame(const Net::StreetTopRequest&, Net::StreetTopResponse& response) {
    const StreetGames& all = StreetGames::I();
    response.TapGame = all.Games.Share(std::size_t(all.Next) % all.Games.size());
}

static void StartGame(const Net::MiniGameStartRequest& request, Net::MiniGameStartResponse&) {
    FindKept(StreetGames::I().Games, std::uint64_t(request.Id));
    ++StreetGames::I().Next;
}

// All others are about finding somebody.
static void FinishGame(const Net::MiniGameFinishRequest& request, Net::MiniGameFinishResponse& response) {
    response.AddParadePoint = request.Score * POINTS_FOR_A_FIND;
    response.UserDeco = Find(ThePlayer().UserDecos, [&](const auto& deco) { return deco.MiniGameId == request.Id; });
    if (response.UserDeco) {
        response.UserDeco->MiniGameIntervalAt = DateTime::UtcNow() + TimeSpan::FromSeconds(SECONDS_TO_NEXT_GAME);
        response.AddParadePoint = request.Score;
    }
    if (const auto game = Find(StreetGames::I().Games, [&](const auto& each) { return each.Id == request.Id; })) {
        const int score = std::min(request.Score, game->MaxScore);
        game->HiScore = std::max(game->HiScore, score);
        response.AddParadePoint = score;
    }
    response.UserParadePoint = GiveParadePoints(response.AddParadePoint);
}

static const StandIn::Scripts MINI_GAME_SCRIPTS([](StandIn& standIn) {
    standIn.Also<Net::StreetTopApi>(&OfferGame);
    standIn.On<Net::MiniGameStartApi>(&StartGame);
    standIn.On<Net::MiniGameFinishApi>(&FinishGame);
});

}
