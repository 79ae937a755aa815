/*
 * Names the fields that are serialized for the bingo result and its records, and answers whether
 * the achieved lines hold a complete one or one just before that. Both answers come from the same
 * search over AchievedLines.
 */
#include "model/event/bingo/BingoEventResult.h"

namespace Orbwell::Net {

SERIALIZER(BingoEventResult, Missions, RequestMissions, ReceivedMissions, ChallengingMission, AchievedResult,
           ReceivedReward, BingoRowKoloTimeline, CompleteSheetKoloTimeline)
SERIALIZER(BingoEventMission, Id, Name, Description, CurrentCount, MissionBonusCount, RequiredCount, ActionId,
           ActionCondition, CountType, MissionStatus, ViewNumber, IsEnableAchieved, TutorialAsset)
SERIALIZER(BingoEventRequestMission, Mission, RequestType, Friend, ExpireAt)
SERIALIZER(BingoEventAchievedResult, AchievedMissions, IsComplete, AchievedLines)
SERIALIZER(BingoEventReceivedReward, BingoRewards, CompleteRewards, UserUpdateResource)
SERIALIZER(BingoEventAchievedMission, Mission, RequestType, MissionAchievedType, Friend)
SERIALIZER(BingoEventLine, MissionIds, LineType, Named(LineId, "koloId"), LineAchievedType)
SERIALIZER(BingoEventReward, Type, RewardDescription, RequireCount, Items, IsAchieved, ResultRewardCharas)

static bool HasLine(const List<BingoEventLine>& lines, BingoEventLineAchievedType type) {
    // An empty list gives false. The two callers ask separately, so one Complete and one
    // BeforeComplete line make both IsBingo and IsReach true.
    return std::any_of(lines.begin(), lines.end(), [=](const auto& line) { return line.LineAchievedType == type; });
}

bool BingoEventAchievedResult::IsBingo() const { return HasLine(AchievedLines, BingoEventLineAchievedType::Complete); }

// Reach doesn't exclude bingo; a caller that shows just one of them has to choose which goes
// first.
bool BingoEventAchievedResult::IsReach() const {
    return HasLine(AchievedLines, BingoEventLineAchievedType::BeforeComplete);
}

}
