#include "model/player/RewardData.h"

namespace Orbwell::Net {

SERIALIZER(RewardData, AssetPath, RewardListData, RewardDataItems, IsWaitDelete)
SERIALIZER(RewardListData, DialogAssetPath, ItemAssetPath, ShareParam)
SERIALIZER(RewardDataItem, Item, ResultRewardChara, DirectionAssetPath, JingleId, EffectPath, ShareParam)
SERIALIZER(RewardItem, Item, Message)
SERIALIZER(ResultRewardChara, CharaId, UserChara, Item, IsNew, PrevStackCount, CurrentStackCount, PrevSkillExp,
           CurrentSkillExp, PrevScore, CurrentScore, PrevCharaCrown, CurrentCharaCrown)

}
