#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct CharaPresentCampaignCategory;
struct CharaPresentCampaignContent;

ENUM(RecommendType, int, None = 0, Recommend = 1, HighlyRecommend = 2)

ENUM(CharaPresentCampaignCategoryType, int, All = 1, Part = 2)

// Pomms of which the player may choose some, as long as he has tickets for them.
struct CharaPresentCampaign : Model<CharaPresentCampaign> {
    std::string DateInfo;
    int PresentCnt = 0;
    std::string DialogUrl;
    std::string DialogAsset;
    bool Acquirable = false;
    List<CharaPresentCampaignContent> PresentCharas;
    List<CharaPresentCampaignCategory> PresentCategories;

    // ---- Ours: which of them he looks at, and the one that he has picked

    using Charas = std::vector<Shared<CharaPresentCampaignContent>>;

    struct CategorySelectData {
        bool isRecommended = true;
        int categoryID = -1;  // of the recommended ones
        CharaPresentCampaignCategoryType categoryType = CharaPresentCampaignCategoryType::All;
        std::optional<Charas> targetCharas = {};  // once they have been asked for, as they were sorted last

        const Charas& GetTargetCharas(const List<CharaPresentCampaignContent>& allCharas);
    };
    std::optional<CategorySelectData> CategorySelectedData;
    int SelectedCharaID = 0;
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

ENUM(PresentCharaSort, int, Recommened = 1, Release, Score, Series)

void SortPresentCharas(CharaPresentCampaign::Charas& charas, PresentCharaSort by, bool isAscending);

}
