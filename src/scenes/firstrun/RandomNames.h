#pragma once
#include "core/Game.h"
#include "engine/flow/Routine.h"

namespace Orbwell {

// Names for those who can't think of one: a beginning and an end, each from a column of a table.
struct RandomNames {
    std::vector<std::string> firstNameList, lastNameList;

    // A row of one field has only an end.
    void Add(std::string_view table);
    static Routine Load(Shared<RandomNames> names);

    bool CanDraw() const { return !firstNameList.empty() && !lastNameList.empty(); }
    std::string Draw() const;
};

}
