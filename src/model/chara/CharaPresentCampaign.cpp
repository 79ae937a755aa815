/*
 * Picks the characters that the chosen category of a present campaign shows, and sorts them. The
 * picked list is made once and kept in the selection; sorting reorders a list in place. Both share
 * the campaign's own entries instead of copying them.
 */
#include "model/chara/CharaPresentCampaign.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"

namespace Orbwell::Net {

SERIALIZER(CharaPresentCampaign, DateInfo, PresentCnt, DialogUrl, DialogAsset, Acquirable, PresentCharas,
           PresentCategories)
SERIALIZER(CharaPresentCampaignContent, CharaId, MaxLevelScore, RecommendType, CategoryId)
SERIALIZER(CharaPresentCampaignCategory, Id, Name, Type, IconAsset)

using Content = CharaPresentCampaignContent;

auto CharaPresentCampaign::CategorySelectData::GetTargetCharas(const List<Content>& allCharas) -> const Charas& {
    // An empty result is kept as well. A later call returns the kept list even if allCharas or the
    // category has changed, so a new choice needs a fresh selection or a cleared targetCharas.
    if (targetCharas) return *targetCharas;
    targetCharas.emplace();
    for (std::size_t i = 0; i < allCharas.size(); ++i) {
        const Content& chara = allCharas[i];
        // For the recommended ones, category id and type don't count. Otherwise All takes every
        // entry, and any other type only those of its category.
        if (isRecommended ? chara.RecommendType != RecommendType::None
                          : categoryType == CharaPresentCampaignCategoryType::All || chara.CategoryId == categoryID)
            targetCharas->push_back(allCharas.Share(i));
    }
    return *targetCharas;
}

// The second figure decides between equal ones. One that the game doesn't know counts as 0.
static std::pair<int, int> SortValues(const Content& content, PresentCharaSort by) {
    // Falls back to a default Chara, so that an unknown character still gets a place in the order
    // instead of a null access.
    const auto known = Data<CharaData>().Get(content.CharaId);
    const Chara chara = known ? *known : Chara();
    switch (by) {
        case PresentCharaSort::Recommened: return {int(content.RecommendType), chara.ReleaseOrder};
        case PresentCharaSort::Score: return {content.MaxLevelScore, chara.ReleaseOrder};
        case PresentCharaSort::Series: return {chara.AppearanceOrder(), chara.Order};
        default: return {chara.ReleaseOrder, 0};
    }
}

void SortPresentCharas(CharaPresentCampaign::Charas& charas, PresentCharaSort by, bool isAscending) {
    // Relies on Recommened being the first and Series the last of the sorts; a new one must go
    // between them. A wrong value leaves the list as it was.
    if (by < PresentCharaSort::Recommened || by > PresentCharaSort::Series)
        return LogError("[Error] Sort type is wrong!");
    // The figures are looked up once for each entry, not at each comparison.
    std::vector<std::pair<std::pair<int, int>, Shared<Content>>> sorted;
    for (const auto& chara : charas) sorted.emplace_back(SortValues(*chara, by), chara);
    // Descending turns both figures round: of two with score 500 and release orders 12 and 30, the
    // one with 30 comes first. Where both figures are equal, the order is left open, since this
    // sort isn't stable.
    std::ranges::sort(
        sorted, [&](const auto& a, const auto& b) { return isAscending ? a.first < b.first : b.first < a.first; });
    std::ranges::transform(sorted, charas.begin(), [](const auto& entry) { return entry.second; });
}

}
