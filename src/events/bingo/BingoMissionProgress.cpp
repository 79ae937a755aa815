/*
 * Counts what happens in a stage towards the bingo missions. The manager makes a
 * BingoMissionProgress for each mission whose action it knows and, if a stage is running, listens
 * to the game and its recorder. Each event goes through Count to the missions with that action,
 * where SetProgressCount asks the evaluator and may turn the mission to Success. Update later
 * copies the outcome into a mission that the caller owns.
 */
#include "events/bingo/BingoMissionProgress.h"
#include <ranges>
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "ingame/record/InGameRecorder.h"
#include "ingame/stage/GameManager.h"
#include "model/chara/Chara.h"

namespace Orbwell {

using Net::ProgressType;

// ---- One mission

BingoMissionProgress::BingoMissionProgress(const Net::BingoEventMission& mission, int bonusPercentage,
                                           const BingoPlayer& player)
    : mission(mission),
      bingoMissionEvaluator(mission.ActionCondition, player),
      missionProgressType(mission.CurrentCount < mission.RequiredCount ? ProgressType::InProgress
                                                                       : ProgressType::AlreadySuccess),
      missionBonusPercentage(mission.IsEnableAchieved ? bonusPercentage : 0) {}

// Sum adds this play to what was there: 3 before and 2 now make 5. Otherwise this play stands
// alone, or the old count stays if IsEnableAchieved is false.
int BingoMissionProgress::BaseProgressCount() const {
    if (missionProgressType == ProgressType::AlreadySuccess) return mission.CurrentCount;
    if (CountType(mission.CountType) == CountType::Sum) return mission.CurrentCount + currentProgressCount;
    return mission.IsEnableAchieved ? currentProgressCount : mission.CurrentCount;
}

int BingoMissionProgress::BonusProgressCount() const {
    // Adding 99 rounds up: 7 counted with 15 percent give (105 + 99) / 100 = 2. The product is
    // taken in 64 bits because a score times a percentage can pass the range of int.
    return int((std::int64_t(currentProgressCount) * missionBonusPercentage + 99) / 100);
}

void BingoMissionProgress::SetProgressCount(int count, const Param& param) {
    const bool isWithFriend = mission.MissionStatus == Net::BingoEventMissionStatus::Requested;
    // A count that isn't higher is dropped, so adding 0 changes nothing. Requested missions and
    // those done before the play don't move either; one that reached Success during it goes on
    // counting.
    if (count <= currentProgressCount || isWithFriend || missionProgressType == ProgressType::AlreadySuccess ||
        !bingoMissionEvaluator.Evaluate(param))
        return;
    currentProgressCount = count;
    // The bonus counts towards the goal: 9 of 10 with 10 percent gives 9 + 1, which is enough.
    if (std::int64_t(BaseProgressCount()) + BonusProgressCount() >= mission.RequiredCount)
        missionProgressType = ProgressType::Success;
}

// ---- All of them

static BingoPlayer PlayerOfStage() {
    // Outside a stage the player is empty: his chara id is 0, and without skillCount a
    // withinSkillCount test fails.
    if (!GameManager::IsValid() || GameManager::I()->DeckCharaDataList().empty()) return {};
    const BubbleCharaData& leader = *GameManager::I()->DeckCharaDataList()[0];
    const auto chara = Data<CharaData>().Get(leader.CharaId);
    return {.charaId = leader.CharaId,
            .rarity = chara ? int(chara->Rarity) : 0,
            .tagIds = leader.TagIds,
            .isStandbyChara = leader.IsStandbyChara,
            .skillCount = [] { return GameManager::I()->SkillCount(); }};
}

BingoMissionProgressManager::BingoMissionProgressManager(const Net::List<Net::BingoEventMission>& missions,
                                                         int bonusPercentage) {
    const auto actions = InfoOf(ActionType()).members | std::views::values;
    const BingoPlayer player = PlayerOfStage();
    // Missions with other actions get no progress, and Update reports them as Failed.
    for (const Net::BingoEventMission& mission : missions)
        if (std::ranges::count(actions, mission.ActionId) > 0)
            progresses.emplace_back(mission, bonusPercentage, player);
    if (GameManager::IsValid()) Listen();
}

void BingoMissionProgressManager::Listen() {
    using enum ActionType;
    // SET is for events that report a running total, ADD for those that report an increase.
    constexpr Way SET = &BingoMissionProgress::SetProgressCount, ADD = &BingoMissionProgress::AddProgressCount;
    GameManager& game = *GameManager::I();
    InGameRecorder& recorder = game.Recorder();
    game.onPuzzleClear.Add({this, [this] { Count(PuzzleClear, ADD, 1); }});
    game.onUseSkill.Add({this, [this](int count) { Count(UseSkill, SET, count); }});
    game.onUpdateCombo.Add({this, [this](int combo, int) { Count(Combo, SET, combo); }});
    game.onUpdateScore.Add({this, [this](int, int score) { Count(Score, SET, score); }});
    recorder.onAllCharaDrop.Add({this, [this](int, int count) { Count(AllCharaDrop, ADD, count); }});
    recorder.onMyCharaDrop.Add({this, [this](int count) { Count(MyCharaDrop, ADD, count); }});
    for (auto* broken : {&recorder.onBreakItemBubble, &recorder.onBreakGimmickBubble})
        broken->Add({this, [this](int id, const Net::List<int>& tagIds, int count) {
                         Count(BreakItemOrGimmickBubble, ADD, count, BreakBubbleInfo{id, tagIds});
                     }});
    // Combo and score may already stand above 0 when listening starts, so they are taken over
    // here.
    Count(Combo, SET, game.CurrentCombo());
    Count(Score, SET, game.Score());
}

void BingoMissionProgressManager::Count(ActionType action, Way way, int count,
                                        const BingoMissionProgress::Param& param) {
    for (BingoMissionProgress& progress : progresses)
        if (ActionType(progress.Mission().ActionId) == action) (progress.*way)(count, param);
    // Counted afresh each time, and listeners hear of it only when the number changes. Missions
    // that were AlreadySuccess are left out.
    const auto achieved =
        int(std::ranges::count(progresses, ProgressType::Success, &BingoMissionProgress::MissionProgressType));
    if (std::exchange(achievedMissionCount, achieved) != achieved) onUpdateAchievedMission(achieved);
}

void BingoMissionProgressManager::Update(Net::BingoEventMission& mission, bool isChallengingMission) const {
    const auto progress = std::ranges::find_if(progresses, [&](const BingoMissionProgress& progress) {
        // The id alone isn't enough: the flag keeps a challenging mission apart from another one
        // with the same id.
        return progress.Mission().Id == mission.Id && progress.Mission().IsChallengingMission == isChallengingMission;
    });
    const bool isKnown = progress != progresses.end();
    mission.CurrentCount = isKnown ? progress->BaseProgressCount() : 0;
    mission.MissionBonusCount = isKnown ? progress->BonusProgressCount() : 0;
    mission.ProgressType = isKnown ? progress->MissionProgressType() : ProgressType::Failed;
}

}
