/*
 * Checks the order that PommComparer gives three pomms for each of eight sort keys, falling and
 * rising. The test fills the master caches first, then sorts a fresh copy of the same list for
 * each case and compares the pomms' CharaIds joined into a string.
 */
#include "data/DataWorld.h"
#include "data/cache/CharaData.h"
#include "model/player/UserChara.h"
#include "outgame/chara/list/PommComparer.h"

using namespace Orbwell;

using PommComparerTest = DataWorld;

// The three differ in each key, but the last two have the same score and level.
TEST_F(PommComparerTest, EachKeySortsBothWays) {
    // The orders run against the ids, so sorting by series can't pass by comparing appearance ids.
    data.CharaAppearance.Save({Net::CharaAppearance{.Id = 1, .Order = 2}, Net::CharaAppearance{.Id = 2, .Order = 1}});
    data.Chara.Save(
        {Net::Chara{.Id = 1, .AppearanceId = 1, .Order = 1, .ReleaseOrder = 1, .Rarity = Net::CharaRarity::S},
         Net::Chara{.Id = 2, .AppearanceId = 1, .Order = 2, .ReleaseOrder = 2, .Rarity = Net::CharaRarity::C},
         Net::Chara{.Id = 3, .AppearanceId = 2, .Order = 3, .ReleaseOrder = 3, .Rarity = Net::CharaRarity::A}});
    std::vector<Shared<Net::UserChara>> pomms;
    // The Ids 30, 10 and 20 deliberately disagree with the CharaIds 1, 2 and 3, which tells an
    // order by Id from one by CharaId.
    for (const Net::UserChara& pomm :
         {Net::UserChara{.Id = 30, .CharaId = 1, .Exp = 5, .SkillExp = 3, .StackCnt = 0, .Score = 900},
          Net::UserChara{.Id = 10,
                         .CharaId = 2,
                         .Exp = 7,
                         .SkillExp = 1,
                         .StackCnt = 2,
                         .Score = 100,
                         .IsFavorite = true,
                         .FavoriteAt = now},
          Net::UserChara{.Id = 20,
                         .CharaId = 3,
                         .Exp = 7,
                         .SkillExp = 2,
                         .StackCnt = 1,
                         .Score = 100,
                         .IsFavorite = true,
                         .FavoriteAt = now.AddSeconds(5)}})
        pomms.push_back(std::make_shared<Net::UserChara>(pomm));

    using enum CharaSortType;
    // For FAVORITE, 3 was marked five seconds after 2, and 1 isn't marked at all, hence "321". For
    // SERIES, 1 and 2 share the appearance with Order 2 and come before 3, whose appearance has
    // Order 1.
    const struct {
        CharaSortType type;
        const char* falling;
    } CASES[] = {{GETTIME, "132"},  {LEVEL, "321"},  {SKILL_LEVEL, "132"}, {RARITY, "132"},
                 {SAMEPOMM, "231"}, {SERIES, "213"}, {SCORE, "132"},       {FAVORITE, "321"}};
    const auto sorted = [&](SortOrderType order, CharaSortType type) {
        auto list = pomms;
        PommComparer::Sort(list, order, type);
        std::string ids;
        // One digit per pomm keeps the string unambiguous.
        for (const auto& pomm : list) ids += std::to_string(pomm->CharaId);
        return ids;
    };
    for (const auto& [type, falling] : CASES) {
        EXPECT_EQ(sorted(SortOrderType::DOWN, type), falling) << NameOf(type);
        // Rising has to be the exact mirror of falling, ties included: LEVEL gives "321" and then
        // "123", so 2 and 3 change places although their Exp is 7 in both. A sort that left ties
        // as they were would fail here.
        std::string rising(falling);
        std::ranges::reverse(rising);
        EXPECT_EQ(sorted(SortOrderType::UP, type), rising) << NameOf(type);
    }
}
