#pragma once
#include "net/Model.h"

namespace Orbwell {

// An item or a gimmick that broke.
struct BreakBubbleInfo {
    int Id = 0;
    Net::List<int> TagIds;
};

// When something counts for a mission. Of the terms of "itemId:5|mainCharaId:1001|mainCharaId:1002" the first has to
// hold, and one of the others if there are any. Terms that it doesn't know are left out.
class BingoMissionEvaluator {
public:
    using Param = std::optional<BreakBubbleInfo>;

    explicit BingoMissionEvaluator(std::string_view condition);
    bool Evaluate(const Param& param) const;

private:
    std::vector<std::function<bool(const Param&)>> missionEvaluatorList;
};

}
