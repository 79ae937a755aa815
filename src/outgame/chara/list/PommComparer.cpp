/*
 * Sorts pomms by giving each three numbers, which are compared from first to last, together with
 * its old place in the list. The numbers are worked out once per pomm before the sorting, so the
 * comparisons need no lookups.
 */
#include "outgame/chara/list/PommComparer.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "model/chara/Chara.h"
#include "model/player/UserChara.h"

namespace Orbwell {

using SortValue = __int128;  // wide enough for the ids of records, which are unsigned, and for all the rest
using SortValues = std::array<SortValue, 3>;

// Of a character that we don't know yet, all of the game's own values are 0.
static SortValues ValuesOf(const Net::UserChara& pomm, CharaSortType type) {
    const auto known = Data<CharaData>().Get(pomm.CharaId);
    // Both branches give a temporary, which the reference keeps alive until the function ends.
    const Net::Chara& master = known ? *known : Net::Chara();
    // LEVEL gives {Exp, ReleaseOrder, 0}, as a missing third value is 0; SERIES gives
    // {AppearanceOrder, Order, ReleaseOrder}.
    const auto values = [release = master.ReleaseOrder](auto value, auto... second) {
        return SortValues{SortValue(value), SortValue(second)..., SortValue(release)};
    };
    switch (type) {
        using enum CharaSortType;
        case GETTIME: return values(pomm.Id);
        case LEVEL: return values(pomm.Exp);
        case SKILL_LEVEL: return values(pomm.SkillExp);
        case RARITY: return values(master.Rarity);
        case SAMEPOMM: return values(pomm.StackCnt);
        case SERIES: return values(master.AppearanceOrder(), master.Order);
        case SCORE: return values(pomm.Score);
        case FAVORITE: return values(pomm.IsFavorite, pomm.FavoriteAt.Ticks());
        // A type within the range but without a case gets equal numbers for all pomms, so the list
        // keeps its order.
        default: return {};
    }
}

void PommComparer::Sort(std::vector<Shared<Net::UserChara>>& list, SortOrderType order, CharaSortType type) {
    // A wrong type leaves the list as it was.
    if (type < CharaSortType::GETTIME || type >= CharaSortType::MAX) return LogError("[Error] Sort type is wrong!");
    const bool isRising = order == SortOrderType::UP;
    std::vector<std::pair<SortValues, int>> places;  // those that are alike stay in their order
    for (int i = 0; i < int(list.size()); ++i) places.emplace_back(ValuesOf(*list[std::size_t(i)], type), i);
    std::ranges::sort(places, [=](const auto& one, const auto& other) {
        // The old place rises in both directions: two equal pomms at 3 and 5 stay so even when the
        // order is falling.
        if (one.first == other.first) return one.second < other.second;
        return isRising ? one.first < other.first : one.first > other.first;
    });
    // The list is overwritten from its start, so the old places have to be read from a copy.
    const auto before = list;
    std::ranges::transform(places, list.begin(), [&](const auto& place) { return before[std::size_t(place.second)]; });
}

}
