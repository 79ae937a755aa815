#pragma once
#include "core/Game.h"
#include "engine/reflect/FieldText.h"

namespace Engine {
class Label;
}

// Where the points of a play have come from.
namespace Orbwell {

struct PointInfo {
    std::string Caption;
    std::int64_t Point = 0;
};

struct PointRow {
    Ref<GameObject> root;
    Ref<Label> discriptionText, valueText;
    FIELDS(root, discriptionText, valueText)
};

// Each appears when its turn comes. Whatever has no row isn't shown, and doesn't count.
void FillPointRows(const std::vector<PointRow>& rows, const std::vector<PointInfo>& infos);

inline constexpr float BEFORE_EACH_ROW = 0.3f;

// One after the other, while their sum runs up.
Routine ShowPointRows(RefBase owner, std::vector<PointRow> rows, std::vector<PointInfo> infos, float secondsOfEach,
                      std::function<void(std::int64_t)> showSum, float beforeFirst = BEFORE_EACH_ROW);

}
