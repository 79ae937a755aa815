/*
 * Serializes rewards together with how they are shown, and decides whether one can be shared.
 * CustomDirectionType is left out of the serialized list.
 */
#include "model/player/RewardData.h"
#include "model/player/ShareParam.h"
#include "platform/kolo/KoloManager.h"

namespace Orbwell::Net {

SERIALIZER(RewardData, AssetPath, RewardListData, RewardDataItems, IsWaitDelete)
SERIALIZER(RewardListData, DialogAssetPath, ItemAssetPath, ShareParam)
SERIALIZER(RewardDataItem, Item, ResultRewardChara, DirectionAssetPath, JingleId, EffectPath, ShareParam)
SERIALIZER(RewardItem, Item, Message)
SERIALIZER(ResultRewardChara, CharaId, UserChara, Item, IsNew, PrevStackCount, CurrentStackCount, PrevSkillExp,
           CurrentSkillExp, PrevScore, CurrentScore, PrevCharaCrown, CurrentCharaCrown)

// Posts on a timeline need an account that is linked.
bool RewardDataItem::CanShare() const {
    if (!ShareParam) return false;
    // The link is asked about only for a timeline post; other shares go ahead without it.
    return !ShareParam->KoloTimeLine || KoloManager::IsLinked();
}

}
