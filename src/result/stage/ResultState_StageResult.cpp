/*
 * Runs the score, combo and coin counts one after the other, then leaves the state without waiting
 * for a tap. Each count sets off a tween and waits for it before the next begins. A skip is looked
 * at between the steps: it replaces the combo and coin counts with their final numbers. The coins
 * are split over the earned stars, and each share flies from its star to the target before it is
 * added.
 */
#include "result/stage/ResultState_StageResult.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "model/stage/AttractionResult.h"
#include "platform/share/ShareManager.h"
#include "result/SE_ID.h"
#include "result/UIResultControl.h"

namespace Orbwell {

constexpr float BEFORE_SCORE = 0.2f, BEFORE_COMBO = 0.3f, AFTER_SCORES = 0.3f;
constexpr float COUNT_SECONDS = 0.5f;
constexpr float BEFORE_EACH_COIN = 0.25f, COIN_FLIGHT_SECONDS = 0.25f;
constexpr float COIN_COUNT_SECONDS = 0.75f;  // of all stars together

ResultState_StageResult::ResultState_StageResult(UIResultControl& owner)
    : ResultState(owner, ResultStateId::StageResult), param(owner.stageResultParam) {
    // Emptied at construction, so that no placeholder text shows before the counts begin.
    for (const Ref<Label>& label : {param.scoreText, param.comboText, param.coinText}) label->text.clear();
}

Routine ResultState_StageResult::Proc() {
    ShowPanel();
    co_await CountUp(Result().BaseScore, param.scoreText, BEFORE_SCORE, SE_ID::RESULT_FINISH_SCORE_COUNT);
    if (Owner().IsSkip()) param.comboText->text = Utility::FormatNumber(Finish().MaxCombo);
    else co_await CountUp(Finish().MaxCombo, param.comboText, BEFORE_COMBO, SE_ID::RESULT_FINISH_POP_COUNT);

    // Limited to the effects there are, because CountCoins uses the star number as an index into
    // them.
    const int coins = Result().Coin, stars = std::min(Result().ClearStarAmount, int(param.clearStarEffect.size()));
    if (const auto share = ShareManager::Instance()) share->IntClearStarNum = stars;
    // Without coins, stars or a clear there is nothing to fly, so the total is written at once.
    // This also keeps CountCoins from dividing by zero stars.
    if (!Owner().IsSkip() && coins > 0 && stars > 0 && Finish().IsClear) co_await CountCoins(coins, stars);
    else param.coinText->text = Utility::FormatNumber(coins);

    co_await Seconds(AFTER_SCORES);
    co_await NextFrame();
    Owner().OnClickOk();
}

Routine ResultState_StageResult::CountUp(int count, Ref<Label> text, float delay, std::uint32_t finishSEId) {
    co_await Seconds(delay);
    // Zero has no way to count up and is written directly.
    if (count < 1) text->text = std::to_string(count);
    else AnimCountUp(0, count, text, COUNT_SECONDS, finishSEId);
    co_await WaitTween();
}

// Each star brings its share, the last one also what is left over.
Routine ResultState_StageResult::CountCoins(int coins, int stars) {
    for (int star = 0, shown = 0; star < stars; ++star) {
        co_await Seconds(BEFORE_EACH_COIN);
        const Ref effect = param.clearStarToCoinEffectTemplate.Instantiate(*param.clearStarEffect[std::size_t(star)]);
        // The effect is created at the star and keeps its place on the screen, so moving to local
        // zero then carries it to the target.
        effect->Object().SetParent(*param.coinEffectTargetRoot, Keep::WorldPlacement);
        LocalMoveTo(effect, Vec3(0), COIN_FLIGHT_SECONDS).SetEase(Ease::OutCubic);
        co_await Seconds(COIN_FLIGHT_SECONDS);
        // 100 coins over 3 stars show 33, 66 and then 100, so the rounding never loses a coin.
        const int sum = star + 1 < stars ? coins / stars * (star + 1) : coins;
        // Starts from the sum shown last. With 3 stars each count lasts 0.25 seconds, just the
        // pause before the next coin.
        AnimCountUp(std::exchange(shown, sum), sum, param.coinText, COIN_COUNT_SECONDS / float(stars),
                    SE_ID::RESULT_FINISH_COIN_COUNT);
        effect->Object().Destroy();
    }
    co_await WaitTween();
}

}
