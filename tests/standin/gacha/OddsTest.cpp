#include <regex>
#include "data/DataWorld.h"
#include "model/gacha/GachaCabinet.h"
#include "model/treasure/UserTreasure.h"
#include "standin/AskStandIn.h"
#include "standin/gacha/Draws.h"
#include "standin/gacha/Odds.h"
#include "standin/treasure/Shelf.h"
#include "standin/world/Player.h"

using namespace Orbwell;

namespace {

using OddsTest = DataWorld;

// Whoever draws often enough sees what the page has told him.
TEST_F(OddsTest, ThePageTellsHowOftenEachPommComes) {
    const HttpAnswer answer = StandIn::I().Answer({.method = "GET", .url = "/web/gacha/ratio"});
    const std::string page(answer.body.begin(), answer.body.end());
    const auto odds = OddsOf(Draws::I().Cabinets[0], Net::CharaRarity::C);
    constexpr int DRAWS = 200000;
    std::map<std::string, int> times;
    for (int i = 0; i < DRAWS; ++i) ++times[AnyOf(odds).name];

    for (const std::string name : {"月月", "鲸鲸", "梅梅", "阳阳", "雪雪"}) {
        std::smatch told;
        // Stopping at "<" keeps the number in the same piece of text as the name, so a pomm
        // without a percentage cannot borrow the next one's.
        ASSERT_TRUE(std::regex_search(page, told, std::regex(name + "[^<]*?([0-9.]+)%"))) << page;
        const double percent = std::stod(told[1]);
        // The room for chance grows with the share: 10% may be off by 0.1 + 0.5 = 0.6 points.
        EXPECT_NEAR(100.0 * times[name] / DRAWS, percent, 0.1 + percent / 20) << name;
    }
}

// In whatever rhythm he plays.
TEST_F(OddsTest, TheShelfsPageDoesSo) {
    const HttpAnswer answer = StandIn::I().Answer({.url = "/web/treasure/chara-probability-list"});
    const std::string page(answer.body.begin(), answer.body.end());
    std::smatch told;
    ASSERT_TRUE(std::regex_search(page, told, std::regex("([0-9]+)只噗噗，每只约([0-9.]+)%")));
    constexpr int DRAWS = 5000;
    std::map<int, int> times;
    for (std::uint64_t i = 1; i <= DRAWS; ++i) {
        // Replacing the list leaves one treasure on the shelf, with an id of its own: 420, 840 and
        // so on.
        ThePlayer().UserTreasures = {
            {.Id = 420 * i, .Type = Net::TreasureType::Chara, .Rarity = Net::TreasureRarity::Rarity1}};
        ++times[StandInShelf::Open(420 * i).CharaId];
    }
    EXPECT_EQ(times.size(), std::stoul(told[1]));
    for (const auto& [pomm, count] : times) EXPECT_NEAR(100.0 * count / DRAWS, std::stod(told[2]), 1.5) << pomm;
}

}
