#include "events/bingo/BingoMissionEvaluator.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/base/Text.h"
#include "ingame/stage/GameManager.h"
#include "model/chara/Chara.h"

namespace Orbwell {

using Param = BingoMissionEvaluator::Param;
using Values = std::vector<int>;

constexpr int NO_NUMBER = -1;  // matches nothing

static bool Has(const Values& values, int value) { return std::ranges::count(values, value) > 0; }

template<class Tags>
static bool HasAny(const Values& values, const Tags& tags) {
    return std::ranges::any_of(tags, [&](int tag) { return Has(values, tag); });
}

static const BubbleCharaData& Leader() { return *GameManager::I()->DeckCharaDataList().at(0); }

static bool IsRarity(const Values& rarities, const Param&) {
    const auto chara = GlobalDataManager::I()->Data.Chara.Get(Leader().CharaId);
    return chara && Has(rarities, int(chara->Rarity));
}

static bool IsBroken(const Values& ids, const Param& broken) { return broken && Has(ids, broken->Id); }

using Test = bool (*)(const Values&, const Param&);
constexpr std::pair<std::string_view, Test> TESTS[] = {
    {"mainCharaId", [](const Values& ids, const Param&) { return Has(ids, Leader().CharaId); }},
    {"mainCharaRarity", &IsRarity},
    {"mainCharaTag", [](const Values& tags, const Param&) { return HasAny(tags, Leader().TagIds); }},
    {"standbyChara", [](const Values&, const Param&) { return Leader().IsStandbyChara; }},
    {"withinSkillCount", [](const Values& limit, const Param&) { return GameManager::I()->SkillCount() <= limit[0]; }},
    {"itemId", &IsBroken},
    {"itemTag", [](const Values& tags, const Param& broken) { return broken && HasAny(tags, broken->TagIds); }},
    {"gimmickId", &IsBroken},
};

static Values ParseStringParamCondition(std::string_view list) {
    Values values;
    while (values.empty() || !list.empty()) values.push_back(ReadNumber<int>(CutItem(list)).value_or(NO_NUMBER));
    return values;
}

BingoMissionEvaluator::BingoMissionEvaluator(std::string_view condition) {
    while (!condition.empty()) {
        std::string_view term = CutItem(condition, '|');
        const std::string_view name = CutItem(term, ':');
        for (const auto& [known, test] : TESTS)
            if (known == name)
                missionEvaluatorList.push_back(std::bind_front(test, ParseStringParamCondition(CutItem(term, ':'))));
    }
}

bool BingoMissionEvaluator::Evaluate(const Param& param) const {
    const auto holds = [&](const auto& test) { return test(param); };
    const auto& tests = missionEvaluatorList;
    return tests.empty() ||
           (holds(tests.front()) && (tests.size() == 1 || std::any_of(tests.begin() + 1, tests.end(), holds)));
}

}
