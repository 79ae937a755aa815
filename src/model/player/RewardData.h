#pragma once
#include "model/player/IGetCharaData.h"
#include "net/Model.h"

namespace Orbwell {

ENUM(CustomDirectionType, int, None = 0, jigsaw = 1)

}

namespace Orbwell::Net {

struct Item;
struct ResultRewardChara;
struct RewardDataItem;
struct RewardListData;
struct ShareParam;
struct UserChara;

// Rewards and how they are shown, in their order.
struct RewardData : Model<RewardData> {
    std::string AssetPath;
    Shared<Net::RewardListData> RewardListData;
    List<RewardDataItem> RewardDataItems;
    bool IsWaitDelete = false;
};

// Shows them in a list as well.
struct RewardListData : Model<RewardListData> {
    std::string DialogAssetPath;
    std::string ItemAssetPath;
    Shared<Net::ShareParam> ShareParam;
};

struct RewardDataItem : Model<RewardDataItem> {
    Orbwell::CustomDirectionType CustomDirectionType{};  // ours alone
    Shared<Net::Item> Item;
    Shared<Net::ResultRewardChara> ResultRewardChara;
    std::string DirectionAssetPath;
    int JingleId = 0;
    std::string EffectPath;
    Shared<Net::ShareParam> ShareParam;

    bool CanShare() const;
};

struct RewardItem : Model<RewardItem> {
    Shared<Net::Item> Item;
    std::string Message;
};

// What a reward made of a pomm.
struct ResultRewardChara : Model<ResultRewardChara>, IGetCharaData {
    Shared<Net::UserChara> UserChara;
    Shared<Net::Item> Item;
};

}
