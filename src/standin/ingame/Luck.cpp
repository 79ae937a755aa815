#include "standin/ingame/Luck.h"
#include "model/player/UserChara.h"
#include "model/treasure/ResultTreasure.h"
#include "standin/StandIn.h"
#include "standin/ingame/Rewards.h"
#include "standin/treasure/Shelf.h"
#include "standin/world/Player.h"
#include "standin/world/Terms.h"

namespace Orbwell::StandInPlay {

// It goes by the count of plays, so that each kind of it comes to everybody.
constexpr int WINS_FOR_A_KNOWN_POMM = 2;
constexpr int WINS_FOR_A_SECOND_TREASURE = 3;
constexpr int LOSSES_FOR_A_CHANCE = 2;

constexpr const char* CAMPAIGN_HEADER = "treasure_campaign_header";
constexpr int DAYS_OF_A_CAMPAIGN = 7;
static const Term CAMPAIGN_TERM{.name = "treasure_campaign", .days = 2 * DAYS_OF_A_CAMPAIGN};  // then it rests as long

struct Luck : Net::Model<Luck> {
    static Luck& I() { return StandIn::I().Kept<Luck>("luck"); }

    int Wins = 0;
    int Losses = 0;
};
SERIALIZER(Luck, Wins, Losses)

// One of those who are his already, each in turn.
static void BringKnownPomm(Net::ResultTreasure& result) {
    Player& player = ThePlayer();
    if (!StandInShelf::HasRoom()) return;
    const std::size_t turn = std::size_t(Luck::I().Wins / WINS_FOR_A_KNOWN_POMM);
    BringTreasure(result, {.Id = player.NewId(),
                           .Type = Net::TreasureType::DefinedChara,
                           .Rarity = Net::TreasureRarity::Rarity1,
                           .CharaId = player.UserCharas[turn % player.UserCharas.size()].CharaId});
}

// What this play has brought is still on its way to the shelf.
static void OpenOneMore(Net::ResultTreasure& result) {
    const auto& shelf = ThePlayer().UserTreasures;
    if (shelf.size() > result.GetTreasures.size()) result.OpenTreasures.Add(StandInShelf::Open(shelf[0].Id));
}

void AddLuck(Net::ResultTreasure& result, bool isWin) {
    Luck& luck = Luck::I();
    if (!isWin) {
        if (++luck.Losses % LOSSES_FOR_A_CHANCE == 1) OpenOneMore(result);
        return;
    }
    if (++luck.Wins % WINS_FOR_A_KNOWN_POMM == 1) BringKnownPomm(result);
    if (CAMPAIGN_TERM.Day() >= DAYS_OF_A_CAMPAIGN) return;
    result.HeaderAssetPath = CAMPAIGN_HEADER;
    result.EndAt = CAMPAIGN_TERM.BeganAt().AddDays(DAYS_OF_A_CAMPAIGN);
    if (luck.Wins % WINS_FOR_A_SECOND_TREASURE == 0) OpenOneMore(result);
}

}
