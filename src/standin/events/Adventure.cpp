/*
 * Leads a player through the stages of an adventure event, with hooks for its begin, its top, the
 * preparation of a play and its finish. The stage and the count of a mission are kept for each
 * event, while the points lie with the event's player. A finished play takes one of two ways: on a
 * mission it adds to the mission's own count, on any other stage it adds points and may win
 * several stages at once. Both ways win a stage through the same helper, which gives the reward
 * and moves the stage on.
 */
#include "standin/events/Adventure.h"
#include "core/util/Collections.h"
#include "model/chara/Chara.h"
#include "model/event/EventItemResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventPrepares.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/adventure/AdventureEventResult.h"
#include "model/event/adventure/AdventureEventTop.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/PuzzlePlayLog.h"
#include "model/puzzle/PuzzleStartDirection.h"
#include "model/stage/AttractionResult.h"
#include "model/stage/Stage.h"
#include "standin/StandIn.h"
#include "standin/events/Calendar.h"
#include "standin/events/Teams.h"
#include "standin/events/TotalPoint.h"
#include "standin/world/Catalogue.h"
#include "standin/world/Player.h"

namespace Orbwell {

using RewardType = Net::AdventureEventStageRewardType;

// What a mission asks for, and the direction that counts it during a play.
struct MissionTask {
    Net::PuzzleStartDirectionType type;
    const char* direction;
    // The first is filled in here with the goal. The second is handed on as it is, with its {0}
    // still open.
    const char *text, *rest;
    int which = 0;  // the series of the pomms, or the item
};
constexpr MissionTask ANY_POMMS{Net::PuzzleStartDirectionType::DropAllChara, "direction_allpommsdrop", "送回{}只噗噗",
                                "还差{0}只"};
// The order matters, since TaskOfMission goes through them by index and begins again after the
// last.
constexpr MissionTask OTHER_TASKS[] = {
    {Net::PuzzleStartDirectionType::DropMyChara, "direction_mypommsdrop", "送回{}只噗噗队长", "还差{0}只"},
    {Net::PuzzleStartDirectionType::DropChara, "direction_pommsdrop", "送回{}只晴空镇的伙伴", "还差{0}只", 1},
    {Net::PuzzleStartDirectionType::Combo, "direction_missiontarget", "各局最高连击合计{}", "还差{0}次"},
    {Net::PuzzleStartDirectionType::UseItem, "direction_missiontarget", "打破{}颗星星", "还差{0}颗", 3},
    {Net::PuzzleStartDirectionType::UseSkill, "direction_missiontarget", "使用{}次特技", "还差{0}次"}};

struct AdventureProgress : Net::Model<AdventureProgress> {
    int Stage = 1;
    int Mission = 0;     // what the player has of it, if the stage is one
    int PointsLeft = 0;  // with an earlier version, in place of the event's
    int SceneStage = 0;  // whose scene the top has shown last
};
SERIALIZER(AdventureProgress, Stage, Mission, PointsLeft, SceneStage)

static AdventureProgress& AdventureOf(const RunningEvent& event) {
    return StandIn::I().Kept<AdventureProgress>(fmt::format("adventure_{}", event.Id()));
}

static const Net::AdventureEventStageInfo& StagesOf(const RunningEvent& event) {
    return *event.plan.Top->AdventureEvent->StageInfo;
}

static Shared<Net::AdventureEventStageReward> RewardOf(const RunningEvent& event, int stage) {
    // The result is null for a stage without a reward, which callers have to check unless
    // IsMission has already said yes.
    return Find(StagesOf(event).Rewards, [=](const auto& each) { return each.Stage == stage; });
}

int AdventureStage(const RunningEvent& event) { return AdventureOf(event).Stage; }
bool IsAdventureOver(const RunningEvent& event) { return StagesOf(event).IsLast(AdventureStage(event)); }

bool IsMission(const RunningEvent& event, int stage) {
    const auto reward = RewardOf(event, stage);
    return reward && reward->AdventureEventStageRewardType == RewardType::Special;
}

// Three missions make a block. The first wants any pomms, the others something else.
static const MissionTask& TaskOfMission(const RunningEvent& event, int stage) {
    // After 1 mission the index is 1 - 0 - 1 = 0, after 2 it is 1, after 3 a new block begins with
    // ANY_POMMS, and after 4 it is 4 - 1 - 1 = 2. After 8 it is 5, which wraps to 0. Without any
    // mission before, it would be -1, but then ANY_POMMS is chosen and the index isn't used.
    int before = 0;
    for (const int each : StagesOf(event).Stages) before += each < stage && IsMission(event, each);
    const int others = before - before / 3 - 1;
    return before % 3 == 0 ? ANY_POMMS : OTHER_TASKS[std::size_t(others) % std::size(OTHER_TASKS)];
}

// With how many points it begins.
static int StartOf(const RunningEvent& event, int stage) {
    // Points are totals since the start of the event, so a stage begins where the highest earlier
    // reward was due. Missions are left out because their RequirePoints count something else:
    // after rewards at 100 and 250 and a mission for 30, the next stage begins at 250. The first
    // stage begins at 0.
    int points = 0;
    for (const Net::AdventureEventStageReward& reward : StagesOf(event).Rewards)
        if (reward.Stage < stage && reward.AdventureEventStageRewardType != RewardType::Special)
            points = std::max(points, reward.RequirePoints);
    return points;
}

static void BeginAdventure(const RunningEvent& event) {
    // The kept entry itself is emptied and then bound, so the next lines write into what is kept.
    AdventureProgress& progress = AdventureOf(event) = {};
    progress.Stage = std::max(StagesOf(event).CurrentStage, 1);
    // The points have to match the stage, or a player who begins further on would seem to stand
    // below its start.
    event.player.Points = StartOf(event, progress.Stage);
}

// ---- The top

Net::ProgressValue ProgressInStage(const RunningEvent& event) {
    const AdventureProgress& progress = AdventureOf(event);
    const auto reward = RewardOf(event, progress.Stage);
    const bool isMission = IsMission(event, progress.Stage);
    // A mission runs from 0 to its goal with a count of its own. Any other stage shows the total
    // between two totals, such as 300 between 250 and 400. Without a reward the maximum is the
    // value itself, so nothing seems to be missing.
    const int value = isMission ? progress.Mission : event.player.Points;
    return {.CurrentValue = value,
            .PreviousValue = value,
            .MinValue = isMission ? 0 : StartOf(event, progress.Stage),
            .MaxValue = reward ? reward->RequirePoints : value};
}

static void TellStages(const RunningEvent& event, Net::AdventureEventStageInfo& stages) {
    const int current = AdventureStage(event);
    const Net::ProgressValue progress = ProgressInStage(event);
    stages.CurrentStage = current;
    stages.CurrentStageProgress = std::make_shared<Net::ProgressValue>(progress);
    for (Net::AdventureEventStageReward& reward : stages.Rewards) reward.IsAcquired = reward.Stage < current;
    if (!IsMission(event, current)) return;
    const MissionTask& task = TaskOfMission(event, current);
    stages.StageMissionText = fmt::format(fmt::runtime(task.text), progress.MaxValue);
    stages.StageProgressText = task.rest;
}

// How many stages or missions lie behind it tells how far the scenery has come.
static Net::List<std::string> SceneOf(const RunningEvent& event, int stage) {
    const bool isMission = IsMission(event, stage);
    int done = 0;
    // Only stages of the same kind are counted. If the third of four stages was a mission, a
    // normal fifth one gets BgProgress3.
    for (const int each : StagesOf(event).Stages) done += each < stage && IsMission(event, each) == isMission;
    return {isMission ? "Special" : "Normal", fmt::format("BgProgress{}", done)};
}

// A change is told once, from what the player has seen last.
static void TellScenes(const RunningEvent& event, Net::AdventureEventCutScene& scenes) {
    AdventureProgress& progress = AdventureOf(event);
    // Zero means that no scene was shown yet, so the first visit has no scene to change from.
    const int before = std::exchange(progress.SceneStage, progress.Stage);
    scenes.CurrentParams = SceneOf(event, progress.Stage);
    if (before > 0 && before != progress.Stage) scenes.BeforeParams = SceneOf(event, before);
}

static void ShowAdventure(RunningEvent& event, const Net::EventTopRequest&, Net::EventTopResponse& response) {
    Net::AdventureEventTop& top = *response.AdventureEvent;
    TellStages(event, *top.StageInfo);
    if (top.CutScene) TellScenes(event, *top.CutScene);
}

// The stage counts for a mission, from what the player has of it.
static void PrepareAdventure(RunningEvent& event, const Net::EventPrepareRequest&,
                             Net::EventPrepareResponse& response) {
    response.AdventureEvent = std::make_shared<Net::AdventureEventPrepare>();
    // A stage for points gets the empty part made above and no direction.
    if (!IsMission(event, AdventureStage(event))) return;
    const MissionTask& task = TaskOfMission(event, AdventureStage(event));
    const Net::ProgressValue mission = ProgressInStage(event);
    // With 12 of 30 done, the text ends in 12:30, so a play goes on from the count of the earlier
    // ones.
    response.AdventureEvent->StringParams = {
        fmt::format("{}:{}:{}:{}", int(task.type), task.which, mission.CurrentValue, mission.MaxValue)};
    response.InGameData->PuzzleStartDirections.Add({.Type = std::int16_t(task.type), .AssetPath = task.direction});
}

// ---- What a play brings

static void WinStage(const RunningEvent& event, Net::AdventureEventResult& result) {
    AdventureProgress& progress = AdventureOf(event);
    for (Net::AdventureEventStageReward& reward : StagesOf(event).Rewards) {
        if (reward.Stage != progress.Stage) continue;
        if (reward.Item)
            if (const auto pomm = ThePlayer().Give(*reward.Item)) reward.ResultRewardCharas.Add(*pomm);
        result.AcquiredRewards.Add(reward);
    }
    // The stage moves on only after the loop. Inside it, the reward of the next stage would match
    // as well and be given too.
    ++progress.Stage;
}

static bool HoldsPoints(const RunningEvent& event, int stage) {
    // Points stop at the end of a stage if the next one is a mission or the last one, or if this
    // stage completes a jigsaw.
    return IsMission(event, stage + 1) || StagesOf(event).IsLast(stage + 1) ||
           std::ranges::any_of(StagesOf(event).Rewards, [=](const Net::AdventureEventStageReward& reward) {
               return reward.Stage == stage && reward.AdventureEventStageRewardType == RewardType::JigsawComplete;
           });
}

static void PlayForStages(RunningEvent& event, int score, Net::AdventureEventResult& result) {
    // The older place is emptied as it is read, so its points are moved over just once.
    event.player.PointsLeft += std::exchange(AdventureOf(event).PointsLeft, 0);
    for (const auto& [caption, points] : event.GainsOfAPlay(score)) {
        result.AcquiredPointInfoList.Add({.Caption = caption, .Point = points});
        // When the adventure is over, the gains are still listed for the player but no longer
        // added.
        if (!IsAdventureOver(event)) event.player.Points += points;
    }
    // The stage is read again on each round, so one play can win several. Take rewards at 100 and
    // 200 with a mission behind them, and a player with 260 points: the first stage is won and the
    // loop goes on, the second is won and holds, so Points becomes 200 and PointsLeft 60. The
    // break there also keeps points from being measured against the goal of a mission.
    while (const auto reward = RewardOf(event, AdventureStage(event))) {
        if (event.player.Points < reward->RequirePoints) break;
        const bool holdsPoints = HoldsPoints(event, reward->Stage);
        WinStage(event, result);
        if (!holdsPoints) continue;
        // WinStage has moved the stage on by now, so this asks about the new one. On the last
        // stage the surplus is dropped, as nothing is left to spend it on.
        if (!IsAdventureOver(event)) event.player.PointsLeft = event.player.Points - reward->RequirePoints;
        event.player.Points = reward->RequirePoints;
        break;
    }
    // One entry is made for each stage the points ran through, with the same totals and other
    // borders. From 80 to 200 with rewards at 100, 200 and 300, stages 1 and 2 are listed; stage 3
    // starts at 200 and was reached but not entered. The stage that was played is listed even if
    // nothing was gained.
    for (int stage = result.BeforeStage; stage <= AdventureStage(event); ++stage) {
        const auto reward = RewardOf(event, stage);
        const int start = StartOf(event, stage);
        if (!reward || IsMission(event, stage) || (start >= event.player.Points && stage > result.BeforeStage)) break;
        const Net::ProgressValue points{.CurrentValue = event.player.Points,
                                        .PreviousValue = event.pointsBefore,
                                        .MinValue = start,
                                        .MaxValue = reward->RequirePoints};
        result.StageProgresses.Add(Net::AdventureEventStageProgress{
            .Stage = stage, .StageProgress = std::make_shared<Net::ProgressValue>(points)});
    }
}

static bool IsWanted(const RunningEvent& event, const MissionTask& task, int charaId) {
    using Type = Net::PuzzleStartDirectionType;
    if (task.type == Type::DropMyChara) return charaId == event.leaderId;
    return task.type == Type::DropAllChara || std::ranges::any_of(Catalogue::Charas(), [&](const Net::Chara& chara) {
               return chara.Id == charaId && chara.AppearanceId == task.which;
           });
}

static int DoneForMission(const RunningEvent& event, const Net::EventFinishRequest& request) {
    using Type = Net::PuzzleStartDirectionType;
    if (event.IsOver()) return 0;
    const MissionTask& task = TaskOfMission(event, AdventureStage(event));
    // The combo comes with the request itself, so it counts without a play log. The other tasks
    // bring nothing if the log is missing.
    if (task.type == Type::Combo) return request.MaxCombo;
    if (!request.PlayLog) return 0;
    if (task.type == Type::UseSkill) return request.PlayLog->SkillCount;
    if (task.type == Type::UseItem) return BrokenIn(request.PlayLog, task.which);
    int pomms = 0;
    for (const Net::CharaDrop& drop : request.PlayLog->CharaDrops)
        if (IsWanted(event, task, drop.CharaId)) pomms += drop.DropCount;
    return pomms;
}

static void PlayForMission(const RunningEvent& event, const Net::EventFinishRequest& request,
                           Net::AdventureEventResult& result) {
    AdventureProgress& progress = AdventureOf(event);
    progress.Mission += DoneForMission(event, request);
    // This is called only for a mission, and IsMission is true only if there is a reward, so it
    // can't be null here.
    const int goal = RewardOf(event, progress.Stage)->RequirePoints;
    // What goes beyond the goal is lost: 25 and 10 more make 30 of 30, and the next mission starts
    // at 0. The full count is put into the result before it is reset, so the player sees the
    // mission completed.
    progress.Mission = std::min(progress.Mission, goal);
    result.StageInfo->CurrentStageProgress->CurrentValue = progress.Mission;
    if (progress.Mission < goal) return;
    WinStage(event, result);
    progress.Mission = 0;
}

// It tells of the stage that was played; only its number is that of the next one.
static void FinishAdventure(RunningEvent& event, const Net::EventFinishRequest& request,
                            Net::EventFinishResponse& response) {
    // The points go back to where they stood before the play, because they are counted here in
    // another way: PlayForStages adds the gains and stops where they must wait, and a mission adds
    // none.
    event.player.Points = event.pointsBefore;
    const auto result = std::make_shared<Net::AdventureEventResult>();
    result->BeforeStage = AdventureStage(event);
    result->IsBeforeSpecial = IsMission(event, result->BeforeStage);
    result->StageInfo = std::make_shared<Net::AdventureEventStageInfo>(StagesOf(event));
    // The stage has to be told before the play is counted. Its texts and borders then belong to
    // the stage that was played, and it creates the CurrentStageProgress into which both ways
    // write.
    TellStages(event, *result->StageInfo);
    if (result->IsBeforeSpecial) {
        PlayForMission(event, request, *result);
    } else {
        PlayForStages(event, request.Score, *result);
        result->StageInfo->CurrentStageProgress->CurrentValue = event.player.Points;
    }
    result->StageInfo->CurrentStage = AdventureStage(event);
    result->IsCurrentSpecial = IsMission(event, AdventureStage(event));
    if (event.plan.IsTeamEvent) result->NextCharaId = NextMember(event);
    response.AttractionResult->EventResult->AdventureEventResult = result;
}

static const EventKind ADVENTURE_KIND(EventKind::ADVENTURE, [](EventKind& kind) {
    kind.begin = &BeginAdventure;
    kind.Also<Net::EventTopApi>(&ShowAdventure);
    kind.Also<Net::EventPrepareApi>(&PrepareAdventure);
    kind.Also<Net::EventFinishApi>(&FinishAdventure);
});

}
