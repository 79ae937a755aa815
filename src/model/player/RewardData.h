#pragma once
#include "model/player/UserChara.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct Item;
struct ResultRewardChara;
struct RewardDataItem;
struct RewardListData;
struct ShareParam;
struct UserChara;

ENUM(CustomDirectionType, int, None = 0, jigsaw = 1)

struct RewardData : Model<RewardData> {
    std::string AssetPath;
    std::shared_ptr<Net::RewardListData> RewardListData;
    List<RewardDataItem> RewardDataItems;
    bool IsWaitDelete = false;
};

struct RewardListData : Model<RewardListData> {
    std::string DialogAssetPath;
    std::string ItemAssetPath;
    std::shared_ptr<Net::ShareParam> ShareParam;
};

struct RewardDataItem : Model<RewardDataItem> {
    Net::CustomDirectionType CustomDirectionType{};
    std::shared_ptr<Net::Item> Item;
    std::shared_ptr<Net::ResultRewardChara> ResultRewardChara;
    std::string DirectionAssetPath;
    int JingleId = 0;
    std::string EffectPath;
    std::shared_ptr<Net::ShareParam> ShareParam;
};

struct RewardItem : Model<RewardItem> {
    std::shared_ptr<Net::Item> Item;
    std::string Message;
};

struct ResultRewardChara : Model<ResultRewardChara> {
    int CharaId = 0;
    std::shared_ptr<Net::UserChara> UserChara;
    std::shared_ptr<Net::Item> Item;
    bool IsNew = false;
    int PrevStackCount = 0;
    int CurrentStackCount = 0;
    int PrevSkillExp = 0;
    int CurrentSkillExp = 0;
    int PrevScore = 0;
    int CurrentScore = 0;
    CharaCrown PrevCharaCrown{};
    CharaCrown CurrentCharaCrown{};
};

}
