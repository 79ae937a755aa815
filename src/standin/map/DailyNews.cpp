/*
 * Gives the daily login bonus and tells the game which opening directions to show. NextBonus says
 * when the next bonus may come, and BonusDays, the number of bonuses given so far, picks the place
 * on each board. GiveBonus drops the boards that have nothing for the day, stamps the others and
 * then counts the day.
 */
#include "standin/map/DailyNews.h"
#include "model/account/UserLoginBonus.h"
#include "model/map/AttractionTop.h"
#include "model/map/OpeningDirection.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "standin/StandIn.h"
#include "standin/inbox/Presents.h"
#include "standin/shop/TimePacks.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"

namespace Orbwell {

constexpr int DIRECTIONS_AT_A_TIME = 2;
constexpr int USUAL_BOARD = 1;
constexpr int FIRST_STAGE = 11001;

SERIALIZER(DailyNews, BonusDays, NextBonus, OpeningDirections)

DailyNews& DailyNews::I() { return StandIn::I().Kept<DailyNews>("news"); }

// Puts the bonus off to the next midnight without counting a day, so the boards stay where they
// were.
void DailyNews::Skip() {
    NextBonus = NextMidnight();
    OpeningDirections = nullptr;
    SkipTimePacks();
}

// Before the first stage there is little of both.
bool DailyNews::IsBonusDue() const { return ThePlayer().MaxStageId >= FIRST_STAGE && HasDayBegun(NextBonus); }

void DailyNews::Tell(Net::AttractionTopResponse& response) const {
    response.LoginBonusDate = ServerClock::MidnightOf(ServerClock::DayOf(NextBonus));
    // While a bonus is due no direction goes out at all; after it, those whose time has come do.
    for (const Net::OpeningDirection& direction : OpeningDirections)
        if (!IsBonusDue() && direction.StartAt <= DateTime::UtcNow()) response.OpeningDirections.Add(direction);
    response.MaxShowDirection = DIRECTIONS_AT_A_TIME;
}

// ---- The boards

// It goes round and round, and what it gives goes straight into the player's purse.
static bool IsUsual(const Net::LoginBonus& board) { return board.Id == USUAL_BOARD; }

// The others are stamped once, from the player's second day on.
static int DayOn(const Net::LoginBonus& board, int bonusDays) { return IsUsual(board) ? bonusDays : bonusDays - 1; }

// With DayOn, a board of three rewards is stamped while BonusDays is 1, 2 and 3: at 0 its day is
// -1, at 4 it is past the end.
static bool HasDay(const Net::LoginBonus& board, int day) {
    return IsUsual(board) || (day >= 0 && day < int(board.RewardList.size()));
}

// Only a pomm doesn't wait in the present box. Gives how many presents do.
static int SendPresents(Net::LoginBonus& board, const Net::List<Net::Item>& items) {
    int presents = 0;
    for (const Net::Item& item : items) {
        if (item.GivesChara()) {
            board.ResultRewardCharas.Add(ThePlayer().Give(item));
        } else {
            Presents::I().Send(item, board.Title);
            ++presents;
        }
    }
    return presents;
}

static int Stamp(Net::LoginBonus& board, int day) {
    const std::size_t days = board.RewardList.size();
    if (!days) throw std::runtime_error("a login bonus without rewards");
    // The remainder lets the usual board start over: with 7 rewards, day 9 reads index 2. For the
    // others the day is already within the list.
    const Net::LoginBonusReward& today = board.RewardList[day % days];
    board.DayCount = today.DayCount;
    // A board that is stamped once has no next rewards on its last day.
    if (HasDay(board, day + 1)) board.NextRewards = board.RewardList[(day + 1) % days].Rewards;
    if (!IsUsual(board)) return SendPresents(board, today.Rewards);
    board.ResultRewardCharas = ThePlayer().Give(today.Rewards);
    return 0;
}

static void GiveBonus(const Net::UserLoginBonusRequest&, Net::UserLoginBonusResponse& response) {
    DailyNews& news = DailyNews::I();
    if (BeginsDay(news.NextBonus)) {
        const auto today = [&](const Net::LoginBonus& board) { return DayOn(board, news.BonusDays); };
        // Has to come before the stamping: in Stamp a day of -1 would become a huge unsigned
        // number and pick some wrong reward.
        response.LoginBonus.RemoveIf([&](const Net::LoginBonus& board) { return !HasDay(board, today(board)); });
        for (Net::LoginBonus& board : response.LoginBonus) response.AddPresentCount += Stamp(board, today(board));
        // Raised only after the last board, as the lambda reads the count anew at each call.
        ++news.BonusDays;
    } else {
        // The response comes with its boards already filled in, so they are cleared when there is
        // nothing to give.
        response.LoginBonus = nullptr;
    }
    response.LoginBonusDate = news.NextBonus;
}

static const StandIn::Scripts DAILY_NEWS_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::UserLoginBonusApi>(&GiveBonus);
});

}
