/*
 * Runs a calendar in which each day has a goal of cleared stages and a reward. A cleared stage
 * moves one day forward, and a day that reaches its target waits until ReceiveEggDay pays it. The
 * map gets a summary of the same record: whether to show the egg, how many rewards wait and how
 * many stages are still to go.
 */
#include "model/edition/YbEgg.h"
#include "model/edition/YbUserEggStatus.h"
#include "model/map/AttractionTop.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "standin/StandIn.h"
#include "standin/ingame/EachStage.h"
#include "standin/world/Player.h"
#include "standin/world/Terms.h"

// An egg with a reward for each day, which some stages open. It starts as content/server/records/egg.json.
namespace Orbwell {

constexpr std::int16_t WAITING = 1, TAKEN = 2;
constexpr int FOR_GOOD = 10'000;  // days

struct Egg : Net::Model<Egg> {
    static Egg& I() { return StandIn::I().Kept<Egg>("egg"); }

    int CharaId = 0;
    DateTime StartedAt;
    Net::List<Net::YbUserEgg> Days;

    std::int16_t Today() const {
        // Counts dates and not spans of 24 hours, so a new day begins at local midnight. A start
        // that lies in the future counts as 0 days.
        const int before = (DateTime::Now().Date() - StartedAt.ToLocal().Date()).Days();
        const Term term{.name = "egg", .days = FOR_GOOD, .daysBefore = std::max(before, 0)};
        // Days are counted from 1 and stop at the last: with 7 in the list, a term.Day() of 9
        // gives 7, and missed days can still be finished then.
        return std::int16_t(std::min(term.Day() + 1, int(Days.size())));
    }
    std::int16_t Waiting() const {
        return std::int16_t(std::ranges::count_if(
            Days, [&](const Net::YbUserEgg& day) { return day.Day <= Today() && day.Status == WAITING; }));
    }
};
SERIALIZER(Egg, CharaId, StartedAt, Days)

// For which the next stage counts: today, which is what the egg shows, and then the first that still asks for some.
static Net::YbUserEgg* DayInProgress() {
    const std::int16_t today = Egg::I().Today();
    Net::YbUserEgg* first = nullptr;
    for (Net::YbUserEgg& day : Egg::I().Days) {
        // On day 3, with days 1 and 2 unfinished, the stages go to day 3, then to 1, then to 2.
        // That needs the list to be in the order of the days. Null means that nothing is left to
        // count.
        if (day.IsDone() || day.Day > today) continue;
        if (day.Day == today) return &day;
        if (!first) first = &day;
    }
    return first;
}

static constexpr auto COUNT_EGG_STAGE = [](const auto&, const auto& response) {
    Net::YbUserEgg* const day = response.IsClear ? DayInProgress() : nullptr;
    // With a target of 3, the third cleared stage makes the day wait for its reward. A failed
    // stage has no day and changes nothing.
    if (day && ++day->ProgressBarCurrent >= day->ProgressBarTarget) day->Status = WAITING;
};

static void ReceiveEggDay(const Net::YbEggReceiveRequest& request, Net::YbEggReceiveResponse& response) {
    Egg& egg = Egg::I();
    const auto day = std::ranges::find(egg.Days, request.DayId, &Net::YbUserEgg::Day);
    if (day == egg.Days.end() || day->Day > egg.Today() || day->Status != WAITING)
        throw StandIn::Refusal{.message = "现在不能领取这个奖励"};
    // Marked before the reward is given, so a second request for the day is refused. The number of
    // waiting rewards below no longer includes it either.
    day->Status = TAKEN;
    if (const auto pomm = ThePlayer().Give(*day->Reward)) response.ResultCharas.Add(pomm);
    response.Reddot = egg.Waiting();
}

static void TellEggStatus(const Net::AttractionTopRequest&, Net::AttractionTopResponse& response) {
    const Egg& egg = Egg::I();
    response.YbUserEggStatus = std::make_shared<Net::YbUserEggStatus>();
    response.YbUserEggStatus->IconShow =
        std::ranges::any_of(egg.Days, [](const Net::YbUserEgg& day) { return !day.IsReceived(); });
    response.YbUserEggStatus->ReddotNum = egg.Waiting();
    // With a target of 5 and 2 done it tells 3. If no day is in progress, the field keeps what it
    // has.
    if (const Net::YbUserEgg* const day = DayInProgress())
        response.YbUserEggStatus->StageNum = std::int16_t(day->ProgressBarTarget - day->ProgressBarCurrent);
    response.YbUserEggStatus->CharaId = egg.CharaId;
}

static const StandIn::Scripts EGG_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::YbEggEnterApi>([](const auto&, Net::YbEggEnterResponse& response) {
        response.CharaId = Egg::I().CharaId;
        response.Day = Egg::I().Today();
        response.RewardDatas = Egg::I().Days;
    });
    standIn.On<Net::YbEggReceiveApi>(&ReceiveEggDay);
    AfterEachStage(standIn, COUNT_EGG_STAGE);
    standIn.Also<Net::AttractionTopApi>(&TellEggStatus);
});

}
