#include <regex>
#include "data/DataWorld.h"
#include "model/gacha/GachaCabinet.h"
#include "standin/AskStandIn.h"
#include "standin/gacha/Draws.h"
#include "standin/gacha/Odds.h"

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
        ASSERT_TRUE(std::regex_search(page, told, std::regex(name + "[^<]*?([0-9.]+)%"))) << page;
        const double percent = std::stod(told[1]);
        EXPECT_NEAR(100.0 * times[name] / DRAWS, percent, 0.1 + percent / 20) << name;
    }
}

}
