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

// Pomms offer one at a time: whoever has played it finds the next one at his next visit. Each comes once a day, and so
// do those who hide or run by.
struct StreetGames : Net::Model<StreetGames> {
    static StreetGames& I();

    Net::List<Net::TapGame> Games;
    Net::List<int> Played;  // today, by their ids
    DateTime NextDay = DateTime::UNIX_EPOCH;

    int TimesPlayed(int id) const { return int(std::ranges::count(Played, id)); }
};
SERIALIZER(StreetGames, Games, Played, NextDay)

StreetGames& StreetGames::I() {
    StreetGames& games = StandIn::I().Kept<StreetGames>("streetgames");
    if (BeginsDay(games.NextDay)) games.Played = {};
    return games;
}

static void OfferGames(const Net::StreetTopRequest&, Net::StreetTopResponse& response) {
    const StreetGames& today = StreetGames::I();
    response.TapGame = Find(today.Games, [&](const auto& game) { return today.TimesPlayed(game.Id) == 0; });
    if (auto& runner = response.BackgroundCharaGame; runner && today.TimesPlayed(runner->Id) > 0) runner = nullptr;
    if (const auto hidden = response.HiddenChara)
        hidden->Count = std::max(hidden->Count - today.TimesPlayed(hidden->Id), 0);
}

// It goes to the end: whoever comes once a day finds another one each time.
static void StartGame(const Net::MiniGameStartRequest& request, Net::MiniGameStartResponse&) {
    StreetGames& today = StreetGames::I();
    today.Games.Add(TakeKept(today.Games, std::uint64_t(request.Id)));
    today.Played.Add(request.Id);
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
    } else if (!response.UserDeco) {
        StreetGames::I().Played.Add(request.Id);
    }
    response.UserParadePoint = GiveParadePoints(response.AddParadePoint);
}

static const StandIn::Scripts MINI_GAME_SCRIPTS([](StandIn& standIn) {
    standIn.Also<Net::StreetTopApi>(&OfferGames);
    standIn.On<Net::MiniGameStartApi>(&StartGame);
    standIn.On<Net::MiniGameFinishApi>(&FinishGame);
});

}
