#include "standin/map/DailyNews.h"
#include "model/account/UserLoginBonus.h"
#include "model/map/AttractionTop.h"
#include "model/map/OpeningDirection.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "standin/StandIn.h"
#include "standin/shop/TimePacks.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"

namespace Orbwell {

constexpr int DIRECTIONS_AT_A_TIME = 2;

SERIALIZER(DailyNews, BonusDays, NextBonus, OpeningDirections)

DailyNews& DailyNews::I() { return StandIn::I().Kept<DailyNews>("news"); }

void DailyNews::Skip() {
    NextBonus = NextMidnight();
    OpeningDirections = nullptr;
    SkipTimePacks();
}

void DailyNews::Tell(Net::AttractionTopResponse& response) const {
    response.LoginBonusDate = std::min(NextBonus, NextMidnight());  // a clock may have been ahead
    response.OpeningDirections = OpeningDirections;
    response.MaxShowDirection = DIRECTIONS_AT_A_TIME;
}

// The boards of the file go round and round. What they give goes straight into the player's purse.
static void Stamp(Net::LoginBonus& board, int daysBefore) {
    const std::size_t days = board.RewardList.size();
    if (!days) throw std::runtime_error("a login bonus without rewards");
    const Net::LoginBonusReward& today = board.RewardList[daysBefore % days];
    board.DayCount = today.DayCount;
    board.NextRewards = board.RewardList[(daysBefore + 1) % days].Rewards;
    board.ResultRewardCharas = ThePlayer().Give(today.Rewards);
}

static void GiveBonus(const Net::UserLoginBonusRequest&, Net::UserLoginBonusResponse& response) {
    DailyNews& news = DailyNews::I();
    if (BeginsDay(news.NextBonus)) {
        for (Net::LoginBonus& board : response.LoginBonus) Stamp(board, news.BonusDays);
        ++news.BonusDays;
    } else {
        response.LoginBonus = nullptr;
    }
    response.LoginBonusDate = news.NextBonus;
}

static const StandIn::Scripts DAILY_NEWS_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::UserLoginBonusApi>(&GiveBonus);
});

}
