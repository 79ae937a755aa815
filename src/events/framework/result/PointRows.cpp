/*
 * Fills the rows of a points list and then reveals them in turn. FillPointRows has to run first,
 * as ShowPointRows only switches rows on and moves the sum.
 */
#include "events/framework/result/PointRows.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "events/framework/SE_ID.h"

namespace Orbwell {

void FillPointRows(const std::vector<PointRow>& rows, const std::vector<PointInfo>& infos) {
    for (std::size_t i = 0; i < rows.size(); ++i) {
        rows[i].root->SetActive(false);
        if (i >= infos.size()) continue;
        rows[i].discriptionText->text = infos[i].Caption;
        rows[i].valueText->text = Utility::FormatNumber(infos[i].Point);
    }
}

// Takes its lists by value, because it runs on over many frames and the caller's may change.
Routine ShowPointRows(RefBase owner, std::vector<PointRow> rows, std::vector<PointInfo> infos, float secondsOfEach,
                      std::function<void(std::int64_t)> showSum, float beforeFirst) {
    std::int64_t total = 0;
    for (std::size_t i = 0; i < std::min(infos.size(), rows.size()); ++i) {
        co_await Seconds(i == 0 ? beforeFirst : BEFORE_EACH_ROW);
        rows[i].root->SetActive(true);
        PlaySE(SE_ID::EVENT_RESULT_DETAIL_SCORE);
        const std::int64_t before = total;
        total += infos[i].Point;
        // Goes on from the sum so far: points of 100 and 50 run from 0 to 100, then from 100 to
        // 150.
        co_await TweenFromTo(owner, before, total, secondsOfEach, showSum).SetEase(Ease::Linear);
    }
}

}
