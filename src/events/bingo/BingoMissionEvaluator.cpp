/*
 * Turns a mission's condition text into a list of tests and checks them against the leading pomm
 * and what has just broken. The constructor splits the text into terms, looks each name up in a
 * table and keeps the function with its values. Evaluate then runs through them without parsing
 * again.
 */
#include "events/bingo/BingoMissionEvaluator.h"
#include "core/Game.h"
#include "engine/base/Text.h"

namespace Orbwell {

using BingoParam = BingoMissionEvaluator::Param;
using Values = std::vector<int>;

constexpr int NO_NUMBER = -1;  // matches nothing

static bool Has(const Values& values, int value) { return std::ranges::count(values, value) > 0; }

template<class Tags>
static bool HasAny(const Values& values, const Tags& tags) {
    return std::ranges::any_of(tags, [&](int tag) { return Has(values, tag); });
}

// Serves both items and gimmicks: the id alone is compared, and with nothing broken the test
// fails.
static bool IsBroken(const BingoPlayer&, const Values& ids, const BingoParam& broken) {
    return broken && Has(ids, broken->Id);
}

BingoMissionEvaluator::Test BingoMissionEvaluator::TestOf(std::string_view name) {
    using Player = BingoPlayer;
    static constexpr std::pair<std::string_view, Test> TESTS[] = {
        {"mainCharaId", [](const Player& own, const Values& ids, const Param&) { return Has(ids, own.charaId); }},
        {"mainCharaRarity", [](const Player& own, const Values& all, const Param&) { return Has(all, own.rarity); }},
        {"mainCharaTag", [](const Player& own, const Values& tags, const Param&) { return HasAny(tags, own.tagIds); }},
        {"standbyChara", [](const Player& own, const Values&, const Param&) { return own.isStandbyChara; }},
        {"withinSkillCount", [](const Player& own, const Values& limit,
                                const Param&) { return own.skillCount && own.skillCount() <= limit[0]; }},
        {"itemId", &IsBroken},
        {"itemTag",
         [](const Player&, const Values& tags, const Param& broken) { return broken && HasAny(tags, broken->TagIds); }},
        {"gimmickId", &IsBroken},
    };
    const auto known = std::ranges::find(TESTS, name, &std::pair<std::string_view, Test>::first);
    return known == std::end(TESTS) ? nullptr : known->second;
}

static Values ParseStringParamCondition(std::string_view list) {
    // The first check lets even an empty list through once, so there is at least one value and
    // limit[0] above exists. What can't be read as a number becomes NO_NUMBER and keeps its place.
    Values values;
    while (values.empty() || !list.empty()) values.push_back(ReadNumber<int>(CutItem(list)).value_or(NO_NUMBER));
    return values;
}

BingoMissionEvaluator::BingoMissionEvaluator(std::string_view condition, BingoPlayer player)
    : player(std::move(player)) {
    while (!condition.empty()) {
        std::string_view term = CutItem(condition, '|');
        // The name is cut off first, so the second cut yields the values.
        if (const Test test = TestOf(CutItem(term, ':')))
            missionEvaluatorList.emplace_back(test, ParseStringParamCondition(CutItem(term, ':')));
    }
}

// No terms means that everything counts. With "itemId:5|mainCharaId:1001|mainCharaId:1002" and
// leader 1002, breaking item 5 passes: the first term holds, 1001 doesn't, 1002 does. Item 6 fails
// at the first term.
bool BingoMissionEvaluator::Evaluate(const Param& param) const {
    const auto holds = [&](const auto& term) { return term.first(player, term.second, param); };
    const auto& terms = missionEvaluatorList;
    return terms.empty() ||
           (holds(terms.front()) && (terms.size() == 1 || std::any_of(terms.begin() + 1, terms.end(), holds)));
}

}
