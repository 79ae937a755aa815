/*
 * Names the fields that go into and out of the handbook's messages, and carries the answer to a
 * receive over into the theme on display. Type of the answer chooses which of the theme's two
 * goals ApplyTo overwrites.
 */
#include "model/edition/YbHandbook.h"
#include "model/chara/CharaSkill.h"
#include "model/edition/YbThemeScorePlus.h"
#include "model/player/Item.h"

namespace Orbwell::Net {

SERIALIZER(YbThemeCollect, TargetNum, TargetCompletionNum, RewardItem, IsAllowReceive)
SERIALIZER(YbThemeLevel, TargetNum, TargetCompletionNum, RewardType, RewardNum, RewardDesc, IsAllowReceive)
SERIALIZER(YbTheme, Id, Name, Collection, Level, Charas)
SERIALIZER(YbHandbookListRequest)
SERIALIZER(YbHandbookListResponse, Illustrates, Themes)
SERIALIZER(YbHandbookReceiveRequest, ThemeId, Type)
SERIALIZER(YbHandbookReceiveResponse, ReceiveRes, ThemeId, Type, TargetNum, TargetCompletionNum, RewardType,
           RewardAmount, RewardItem, RewardDesc, IsReceive, ScorePlus)
SERIALIZER(YbThemeReceiveAll, Id, Collection, Level, ScorePlus)
SERIALIZER(YbHandbookReceiveAllRequest)
SERIALIZER(YbHandbookReceiveAllResponse, ReceiveRes, Themes)
SERIALIZER(YbHandbookUnlockRequest, CharaId)
SERIALIZER(YbHandbookUnlockResponse, UnlockRes, CharaId)
SERIALIZER(YbHandbookCharaRequest, CharaId)
SERIALIZER(YbHandbookCharaResponse, Charas, CharaId)
SERIALIZER(YbHandbookIllustrateDetailRequest, YbIllustrateId)
SERIALIZER(YbHandbookIllustrateDetailResponse, Charas)

void YbHandbookReceiveResponse::ApplyTo(YbTheme& theme) const {
    // The answer's IsReceive becomes the goal's IsAllowReceive. With TargetNum 10,
    // TargetCompletionNum 12 and IsReceive true, HasReward() of the theme is true again after
    // this.
    const ThemeGoal next{TargetNum, TargetCompletionNum, IsReceive};
    if (Type == ThemeGoalType::Collection && theme.Collection) {
        // The cast assigns the ThemeGoal part alone, so the reward has to follow in a line of its
        // own.
        static_cast<ThemeGoal&>(*theme.Collection) = next;
        theme.Collection->RewardItem = RewardItem;
    } else if (Type == ThemeGoalType::Level && theme.Level) {
        static_cast<ThemeGoal&>(*theme.Level) = next;
        // The answer calls it RewardAmount, the goal RewardNum.
        theme.Level->RewardNum = RewardAmount;
        theme.Level->RewardDesc = RewardDesc;
    }
}

}
