#pragma once
#include "net/Model.h"

namespace Orbwell {

// An item or a gimmick that broke.
struct BreakBubbleInfo {
    int Id = 0;
    Net::List<int> TagIds;
};

// The pomm that leads a play, and how often a skill has been used in it.
struct BingoPlayer {
    int charaId = 0;
    int rarity = 0;
    std::vector<int> tagIds = {};
    bool isStandbyChara = false;
    std::function<int()> skillCount = {};  // none: nobody plays yet
};

// When something counts for a mission. Of the terms of "itemId:5|mainCharaId:1001|mainCharaId:1002" the first has to
// hold, and one of the others if there are any. Terms that it doesn't know are left out.
class BingoMissionEvaluator {
public:
    using Param = std::optional<BreakBubbleInfo>;

    BingoMissionEvaluator(std::string_view condition, BingoPlayer player);
    bool Evaluate(const Param& param) const;

private:
    using Test = bool (*)(const BingoPlayer& player, const std::vector<int>& values, const Param& param);

    static Test TestOf(std::string_view name);

    BingoPlayer player;
    std::vector<std::pair<Test, std::vector<int>>> missionEvaluatorList;
};

}
