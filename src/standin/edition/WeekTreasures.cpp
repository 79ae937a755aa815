/*
 * Runs a weekly round of tasks on one kept record. A cleared stage counts for the tasks that are
 * due, a finished task is traded for its reward and some Exp, and Exp climbs the levels until the
 * treasure lies open and can be taken once. A refresh spends gold to bring waiting tasks forward.
 * When the term has passed, the timed call first pays out what was earned but not fetched, and
 * then starts the record anew.
 */
#include "model/edition/YbWeekTreasures.h"
#include "model/edition/YbWeekTreasuresIcon.h"
#include "model/map/AttractionTop.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "standin/StandIn.h"
#include "standin/inbox/Presents.h"
#include "standin/ingame/EachStage.h"
#include "standin/world/Kept.h"
#include "standin/world/Offers.h"
#include "standin/world/Player.h"
#include "standin/world/Terms.h"

// The tasks of a week, and the treasure behind their last level. Each week starts as
// content/server/records/weektreasures.json.
namespace Orbwell {

using Net::MissionState;

constexpr const char* WEEK_RECORD = "weektreasures";
static const Term TREASURE_TERM{.name = WEEK_RECORD, .days = 7};
// It is the border inside Tasks: those before it are due and can count, those behind it wait.
constexpr std::size_t TASKS_AT_A_TIME = 6;
constexpr const char* TREASURE_TITLE = "神秘宝藏";
constexpr const char* TRAILER = "/web/weekTreasure/trailer";

struct WeekLevel : Net::Model<WeekLevel> {
    int RequiredExp = 0;
    Net::List<Net::Item> Reward;
    std::string Message;  // it goes to the present box
};

struct WeekTreasures : Net::Model<WeekTreasures> {
    static WeekTreasures& I();

    Net::List<Net::YbWeekTreasuresTask> Tasks;  // the first of them are due, the next ones come with a refresh
    Net::List<WeekLevel> Levels;
    Net::List<Net::Item> Treasure;
    // Level is the number of levels reached and at the same time the index of the next one. Exp
    // holds what was gathered since the last level, not a total.
    int Level = 0, Exp = 0;
    int Refreshes = 0, RefreshCost = 0;
    bool IsTreasureReceived = false;

    Net::List<Net::YbWeekTreasuresTask> Due() const;
    // Levels must not be indexed with Level once this is true, as it then points past the end. A
    // week without levels is open from the start.
    bool IsOpen() const { return Level >= int(Levels.size()); }
    int RefreshesLeft() const { return IsOpen() ? 0 : Refreshes; }  // from then on the icon leads to no tasks
    void Tell(Net::WeekTreasuresProgress& progress) const;
    Net::List<Net::Item> NextReward() const { return IsOpen() ? nullptr : Levels[std::size_t(Level)].Reward; }
};
SERIALIZER(WeekLevel, RequiredExp, Reward, Message)
SERIALIZER(WeekTreasures, Tasks, Levels, Treasure, Level, Exp, Refreshes, RefreshCost, IsTreasureReceived)

WeekTreasures& WeekTreasures::I() { return Offered<WeekTreasures>(WEEK_RECORD); }

// The callers change the tasks they get from here and count on finding the change in Tasks, so the
// list has to share its elements and must not hold copies. With fewer than six tasks all of them
// are due.
Net::List<Net::YbWeekTreasuresTask> WeekTreasures::Due() const {
    Net::List<Net::YbWeekTreasuresTask> due;
    for (std::size_t i = 0; i < std::min(Tasks.size(), TASKS_AT_A_TIME); ++i) due.Add(Tasks.Share(i));
    return due;
}

void WeekTreasures::Tell(Net::WeekTreasuresProgress& progress) const {
    progress.CurrentLevel = Level;
    progress.MaxLevel = int(Levels.size());
    // Behind the last level there is nothing to gather for, so a rest of Exp is shown as 0 of 0.
    progress.CurrentExp = IsOpen() ? 0 : Exp;
    progress.RequiredExp = IsOpen() ? 0 : Levels[std::size_t(Level)].RequiredExp;
    progress.ExpireTimestamp = TREASURE_TERM.EndAt();
    progress.ExpireRefreshTimes = RefreshesLeft();
    progress.ExpireRefreshCost = RefreshCost;
}

// ---- What the player does

static constexpr auto COUNT_WEEK_STAGE = [](const auto&, const auto& response) {
    if (!response.IsClear) return;
    // The count moves only while a task is NotAchieved, because the second condition isn't
    // evaluated otherwise. A task that wants 3 goes from 2 to 3, becomes Achieved, and the next
    // stage leaves it at 3.
    for (Net::YbWeekTreasuresTask& task : WeekTreasures::I().Due())
        if (task.State == MissionState::NotAchieved && ++task.CurrentCount >= task.RequiredCount)
            task.State = MissionState::Achieved;
};

static Net::List<WeekLevel> ReachWeekLevels(WeekTreasures& week) {
    Net::List<WeekLevel> reached;
    // One reward can lift the player over several levels. With 25 Exp and two levels that need 10
    // each, both are reached and 5 stay for the third.
    while (!week.IsOpen() && week.Exp >= week.Levels[std::size_t(week.Level)].RequiredExp) {
        reached.Add(week.Levels.Share(std::size_t(week.Level++)));
        // Level has already moved on in the line before, so the price is read from the level just
        // added.
        week.Exp -= reached[reached.size() - 1].RequiredExp;
    }
    return reached;
}

static void GiveWeekLevels(const Net::List<WeekLevel>& levels, Net::YbWeekTreasuresReceiveTaskResponse& response) {
    for (const WeekLevel& reached : levels) {
        response.LevelUpDialogMessage += reached.Message;
        for (const Net::Item& item : reached.Reward) {
            // A level with a message has its items sent to the present box, and they are left out
            // of LevelUpReward. One without a message gives them to the player at once.
            if (!reached.Message.empty()) {
                Presents::I().Send(item, TREASURE_TITLE);
                continue;
            }
            response.LevelUpReward.Add(item);
            if (const auto pomm = ThePlayer().Give(item)) response.LevelUpResultCharas.Add(pomm);
        }
    }
}

static void ReceiveWeekTask(const Net::YbWeekTreasuresReceiveTaskRequest& request,
                            Net::YbWeekTreasuresReceiveTaskResponse& response) {
    WeekTreasures& week = WeekTreasures::I();
    const auto task = FindKept(week.Due(), std::uint64_t(request.TaskId));
    // A task whose reward was taken is Received, so a second request for it ends here, before
    // anything is given.
    if (task->State != MissionState::Achieved) throw StandIn::Refusal{.message = "现在不能领取这个奖励"};
    task->State = MissionState::Received;
    response.TaskId = task->Id;
    if (task->RewardItem) response.TaskReward.Add(task->RewardItem);
    response.TaskResultCharas = ThePlayer().Give(response.TaskReward);
    week.Exp += task->Exp;
    // The Exp of the task has to be added before the levels are climbed, and the progress told
    // after that, or the answer would show the level from before the reward.
    GiveWeekLevels(ReachWeekLevels(week), response);
    week.Tell(response);
    response.CurrentLevelUpReward = week.NextReward();
}

static void BeginTask(Net::YbWeekTreasuresTask& task) {
    task.CurrentCount = 0;
    task.State = MissionState::NotAchieved;
}

// What is done stays until its reward is taken. The others that were due come again behind all the rest.
static void RefreshWeekTasks(const Net::YbWeekTreasuresRefreshTaskRequest&,
                             Net::YbWeekTreasuresRefreshTaskResponse& response) {
    WeekTreasures& week = WeekTreasures::I();
    if (week.RefreshesLeft() < 1) throw StandIn::Refusal{.message = "这周不能再刷新了"};
    // A task whose reward was taken doesn't count as done here. It is reset with the unfinished
    // ones and can be earned again when it comes back.
    const auto isDone = [](const Net::YbWeekTreasuresTask& task) { return task.State == MissionState::Achieved; };
    const Net::List<Net::YbWeekTreasuresTask> due = week.Due();
    if (std::ranges::all_of(due, isDone)) throw StandIn::Refusal{.message = "任务都完成啦，\n先领取奖励吧"};
    // Both refusals stand before the payment, so a refresh that is turned away costs neither gold
    // nor one of the refreshes.
    ThePlayer().Pay(Net::ItemType::Gold, week.RefreshCost);
    --week.Refreshes;
    // The new order is done, waiting, reset. With tasks A to H and only A done, it becomes A, G,
    // H, B, C, D, E, F, and the first six of these are due next. The reset ones lose the count
    // they had.
    Net::List<Net::YbWeekTreasuresTask> next;
    for (const Net::YbWeekTreasuresTask& task : due)
        if (isDone(task)) next.Add(task);
    for (std::size_t i = TASKS_AT_A_TIME; i < week.Tasks.size(); ++i) next.Add(week.Tasks.Share(i));
    for (Net::YbWeekTreasuresTask& task : due) {
        if (isDone(task)) continue;
        BeginTask(task);
        next.Add(task);
    }
    week.Tasks = next;
    response.YbWeekTreasuresTasks = week.Due();
    response.ExpireRefreshTimes = week.Refreshes;
    response.ExpireRefreshCost = week.RefreshCost;
}

static void GiveWeekTreasure(const Net::YbWeekTreasuresReceiveTreasuresRequest&,
                             Net::YbWeekTreasuresReceiveTreasuresResponse& response) {
    WeekTreasures& week = WeekTreasures::I();
    if (!week.IsOpen()) throw StandIn::Refusal{.message = "新的一周开始啦！\n上周的宝藏在礼物箱里"};
    // The flag is set and its old value read in one step, so the second call finds it true and
    // gives nothing.
    if (std::exchange(week.IsTreasureReceived, true)) throw StandIn::Refusal{.message = "这周的宝藏已经打开了"};
    response.TreasuresReward = week.Treasure;
    response.ResultCharas = ThePlayer().Give(week.Treasure);
}

// ---- The next week

static void PayOutWeek(WeekTreasures& week) {
    constexpr const char* TITLE = "上周的神秘宝藏";
    // This repeats what the player could have done himself, in the same order: first the tasks
    // with their Exp, then the levels this Exp reaches, then the treasure if the last level is
    // among them. The states of the tasks stay as they are, so the record has to be begun anew
    // right after it.
    for (Net::YbWeekTreasuresTask& task : week.Due()) {
        if (task.State != MissionState::Achieved) continue;
        if (task.RewardItem) PayOut(*task.RewardItem, TITLE);
        week.Exp += task.Exp;
    }
    for (const WeekLevel& level : ReachWeekLevels(week))
        for (const Net::Item& item : level.Reward) PayOut(item, TITLE);
    if (week.IsOpen() && !week.IsTreasureReceived)
        for (const Net::Item& item : week.Treasure) PayOut(item, TITLE);
}

// Only the first one begins with what he has won before he hears of it.
static void PassTreasureWeek() {
    // The timed call ends here as long as the week still runs.
    if (!TREASURE_TERM.Passed()) return;
    WeekTreasures& week = WeekTreasures::I();
    PayOutWeek(week);
    BeginAnew(week, WEEK_RECORD);
    for (Net::YbWeekTreasuresTask& task : week.Tasks) BeginTask(task);
}

// ---- What the header shows of it

static void TellWeekIcon(const Net::AttractionTopRequest&, Net::AttractionTopResponse& response) {
    const WeekTreasures& week = WeekTreasures::I();
    response.YbWeekTreasuresReceive = std::make_shared<Net::YbWeekTreasuresIcon>();
    Net::YbWeekTreasuresIcon& icon = *response.YbWeekTreasuresReceive;
    icon.State = !week.IsOpen() ? 0 : !week.IsTreasureReceived ? 1 : 2;
    // The dot means that something waits to be fetched: the treasure, or before that the reward of
    // a due task. Once the treasure is open, finished tasks no longer light it.
    icon.Reddot = icon.State == 1 || (icon.State == 0 && std::ranges::count(week.Due(), MissionState::Achieved,
                                                                            &Net::YbWeekTreasuresTask::State) > 0);
    icon.TrailerUrl = TRAILER;
}

static const StandIn::Scripts WEEK_SCRIPTS([](StandIn& standIn) {
    standIn.OnTime(&PassTreasureWeek);
    standIn.On<Net::YbWeekTreasuresInfoApi>([](const auto&, Net::YbWeekTreasuresInfoResponse& response) {
        const WeekTreasures& week = WeekTreasures::I();
        response.YbWeekTreasuresTasks = week.Due();
        response.LevelUpReward = week.NextReward();
        week.Tell(response);
    });
    standIn.On<Net::YbWeekTreasuresReceiveTaskApi>(&ReceiveWeekTask);
    standIn.On<Net::YbWeekTreasuresRefreshTaskApi>(&RefreshWeekTasks);
    standIn.On<Net::YbWeekTreasuresReceiveTreasuresApi>(&GiveWeekTreasure);
    AfterEachStage(standIn, COUNT_WEEK_STAGE);
    standIn.Also<Net::AttractionTopApi>(&TellWeekIcon);
});

}
