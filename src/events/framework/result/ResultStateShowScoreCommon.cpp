/*
 * Counts up score, combo and coins in turn. A touch completes the count under way and the next one
 * starts as usual, which relies on CheckSkip doing nothing in this class.
 */
#include "events/framework/result/ResultStateShowScoreCommon.h"
#include "engine/ui/Label.h"
#include "model/stage/AttractionResult.h"
#include "result/SE_ID.h"
#include "result/UIResultControl.h"
#include "ui/number/CountUp.h"

namespace Orbwell {

std::vector<std::uint32_t> ResultStateShowScoreCommon::UseSeArray() const {
    return {SE_ID::RESULT_SCORE_OR_COIN_COUNT, SE_ID::RESULT_FINISH_SCORE_COUNT, SE_ID::RESULT_FINISH_POP_COUNT,
            SE_ID::RESULT_FINISH_COIN_COUNT};
}

void ResultStateShowScoreCommon::OnAwake() {
    // Empty until their own count begins, so the later ones show no placeholder while the score
    // runs.
    for (const auto& text : {scoreText, comboText, coinText}) text->text.clear();
}

Routine ResultStateShowScoreCommon::OnExecuting() {
    const auto& result = ResultData();
    const int combo = OwnerManager().Owner().SceneParam->MaxCombo;
    co_await CountUpSkippable(scoreText, {.to = result.BaseScore, .finishSEId = SE_ID::RESULT_FINISH_SCORE_COUNT});
    co_await CountUpSkippable(comboText, {.to = combo, .finishSEId = SE_ID::RESULT_FINISH_POP_COUNT});
    co_await CountUpSkippable(coinText, {.to = result.Coin, .finishSEId = SE_ID::RESULT_FINISH_COIN_COUNT});
}

}
