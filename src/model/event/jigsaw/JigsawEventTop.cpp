/*
 * Works out which picture and piece the player is at, which board to show and which reward comes
 * next. All of it starts from UserJigsawEventStatus, which must be set before these methods are
 * called. The status names the piece being worked on, so the newest finished one is found by
 * stepping back, across pictures if need be. IsPlayedDirection then decides whether the board
 * shows that piece in place.
 */
#include "model/event/jigsaw/JigsawEventTop.h"
#include "core/util/Collections.h"
#include "model/event/jigsaw/JigsawEventUser.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/player/ShareParam.h"

namespace Orbwell::Net {

SERIALIZER(JigsawEventTop, StageGroups, Rewards, EventCharaIds, CharaIntervalInfo, CharaIntervalResetCoinAmount,
           UserJigsawEventStatus, AssistantUsers, IsPlayedDirection, AssistedUserInfo, CanSendAssist,
           ReturnedAssistInfo, IntParams, StringParams)
SERIALIZER(JigsawEventStageGroup, Id, Group, Stages, Rows, Cols, JigsawAsset, CanShareIfCompleted, ShareBalloonAsset,
           ShareParam)
SERIALIZER(JigsawEventStage, Stage)

Shared<JigsawEventStageGroup> JigsawEventTop::StageGroup(int group) const {
    return Find(StageGroups, [=](const JigsawEventStageGroup& each) { return each.Group == group; });
}

Shared<JigsawEventStage> JigsawEventTop::CurrentStage() const {
    const auto group = CurrentStageGroup();
    const int stage = UserJigsawEventStatus->Stage;
    return group ? Find(group->Stages, [=](const JigsawEventStage& each) { return each.Stage == stage; }) : nullptr;
}

int JigsawEventTop::StageCount(int group) const {
    const auto found = StageGroup(group);
    // A picture without stages gives 0, which differs from the -1 for one that isn't there.
    return found ? int(found->Stages.size()) : -1;
}

// Reads the number of the last entry, so Stages has to be in order. A missing or empty picture
// counts as 1.
static int LastStageOf(const Shared<JigsawEventStageGroup>& group) {
    return group && !group->Stages.empty() ? group->Stages[group->Stages.size() - 1].Stage : 1;
}

// After the last picture the status begins again, and says that all is done.
Net::UserJigsawEventStatus JigsawEventTop::PreviousUserJigsawEventStatus() const {
    const auto& now = *UserJigsawEventStatus;
    Net::UserJigsawEventStatus before{.StageGroup = now.StageGroup, .Stage = now.Stage - 1};
    if (now.Stage > 1) return before;
    before.Stage = 1;
    // At the very start there is nothing earlier, so group 1, stage 1 stays as it is.
    if (now.StageGroup == 1 && (!now.IsComplete || StageGroups.empty())) return before;
    // From group 2, stage 1 this goes to group 1 and, if that has 9 pieces, to stage 9. From group
    // 1 after completion it goes to the last picture.
    before.StageGroup = now.StageGroup == 1 ? StageGroups[StageGroups.size() - 1].Group : now.StageGroup - 1;
    before.Stage = LastStageOf(StageGroup(before.StageGroup));
    return before;
}

UserJigsaw JigsawEventTop::BoardOf(const Net::UserJigsawEventStatus& status) const {
    // Uses the number as a place, so the groups must run 1, 2, 3 without gaps. Number 0 wraps to a
    // huge place and gives the empty board, whose IsComplete is true as 0 equals 0.
    const auto place = std::size_t(status.StageGroup - 1);
    if (place >= StageGroups.size()) return {};
    const JigsawEventStageGroup& group = StageGroups[place];
    // Stage 4 of 9 means 3 pieces in place and 6 missing.
    return {.Id = group.Id, .CurrentIndex = status.Stage - 1, .MaxCount = int(group.Stages.size())};
}

UserJigsaw JigsawEventTop::PerformanceUserJigsaw() const {
    const auto& now = *UserJigsawEventStatus;
    auto shown = PreviousUserJigsawEventStatus();
    if (!IsPlayedDirection) return BoardOf(shown);
    const bool hasPoints = now.StageProgress && now.StageProgress->CurrentValue != 0;
    // The current board will do once a piece of this picture is placed, points are there, or
    // nothing was done before.
    if (now.Stage != 1 || hasPoints || (now.StageGroup == 1 && !now.IsComplete)) return BoardOf(now);
    // One past the last stage on purpose: stage 9 of 9 becomes 10, and BoardOf turns that into 9
    // of 9, the finished picture.
    ++shown.Stage;
    return BoardOf(shown);
}

UserJigsaw JigsawEventTop::CurrentUserJigsaw() const {
    // When all is done the status is back at the start, and its own board would be an empty first
    // picture.
    return IsComplete() ? PerformanceUserJigsaw() : BoardOf(*UserJigsawEventStatus);
}

Shared<JigsawEventStageReward> JigsawEventTop::GetNextReward() const {
    const int group = UserJigsawEventStatus->StageGroup, stage = UserJigsawEventStatus->Stage;
    const auto rewards = Find(Rewards, [=](const JigsawEventStageGroupReward& each) { return each.Group == group; });
    if (!rewards) return nullptr;
    // The current stage counts as ahead, since its piece isn't placed yet.
    const auto isAhead = [=](const JigsawEventStageReward& each) { return each.Stage >= stage; };
    if (const auto next = Find(rewards->StageRewards, isAhead)) return next;
    if (!rewards->GroupReward) return nullptr;
    // Built anew in the form of a stage reward, so it isn't an entry of Rewards.
    const JigsawEventStageReward whole{.Stage = LastStageOf(StageGroup(group)), .Reward = rewards->GroupReward};
    return std::make_shared<JigsawEventStageReward>(whole);
}

}
