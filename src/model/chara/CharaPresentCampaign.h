#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct CharaPresentCampaignCategory;
struct CharaPresentCampaignContent;

ENUM(RecommendType, int, None = 0, Recommend = 1, HighlyRecommend = 2)

ENUM(CharaPresentCampaignCategoryType, int, All = 1, Part = 2)

struct CharaPresentCampaign : Model<CharaPresentCampaign> {
    std::string DateInfo;
    int PresentCnt = 0;
    std::string DialogUrl;
    std::string DialogAsset;
    bool Acquirable = false;
    List<CharaPresentCampaignContent> PresentCharas;
    List<CharaPresentCampaignCategory> PresentCategories;
};

struct CharaPresentCampaignContent : Model<CharaPresentCampaignContent> {
    int CharaId = 0;
    int MaxLevelScore = 0;
    Net::RecommendType RecommendType{};
    int CategoryId = 0;
};

struct CharaPresentCampaignCategory : Model<CharaPresentCampaignCategory> {
    int Id = 0;
    std::string Name;
    CharaPresentCampaignCategoryType Type{};
    std::string IconAsset;
};

}
