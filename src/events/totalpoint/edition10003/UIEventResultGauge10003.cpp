/*
 * Plays a result in steps: the score turns into points, bonuses are added, the sum is poured into
 * the tank, and each full tank gives a reward. HideGauge and SetPoint prepare the picture, and
 * ShowPointUp then drives the steps. It runs each through Play, where needed with an action that
 * sets the state in which the step ends, so that one cut short by a touch leaves the same picture.
 * WalkPoints splits the gain into stretches of one tank each, and UIEventGloomworksTank does the
 * tank's own motions.
 */
#include "events/totalpoint/edition10003/UIEventResultGauge10003.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageKeys.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "events/totalpoint/SE_ID.h"
#include "events/totalpoint/edition10003/UIEventGloomworksTank.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventResult.h"
#include "model/player/Item.h"
#include "model/stage/AttractionResult.h"
#include "result/SE_ID.h"
#include "result/UIResultControl.h"
#include "ui/number/CountUp.h"

namespace Orbwell {

using Tank = UIEventGloomworksTank::TankState;

constexpr float FaderDuration = 0.4f, FaderTarget = 0.4f, BEFORE_LIGHT = 0.2f;
constexpr float AFTER_DROP = 0.2f;
constexpr float ScoreFadeDistance = 60, ScoreFadeDuration = 0.3f;
constexpr float BonusListMoveDistance = 1000, BonusListMoveDuration = 0.3f, AFTER_BONUSES = 1.2f;
constexpr float BonusContentScaleDuration = 0.35f, BEFORE_SUM_UP = 0.7f, AFTER_SUM_UP = 0.2f;
constexpr float PointGetChargeDuration = 0.2f, BEFORE_FIRST_CHARGE = 1.3f, BEFORE_CHARGE = 0.5f;
constexpr float WORK_SIZE = 5, WORK_SECONDS = 0.2f, WORK_FADE_SECONDS = 0.16f;
constexpr float WORK_FLASH_SIZE = 3, WORK_FLASH_SECONDS = 0.4f, AFTER_WORK = 0.65f;

void UIEventResultBonusPointItem10003::SetUp(const std::string& bonus, const std::string& bonusPoint) {
    for (const Ref<Label>& text : bonusNameTexts) text->text = bonus;
    if (bonusPoint.empty()) return;
    for (const Ref<Label>& text : bonusPointTexts) text->text = bonusPoint;
}

// With its outline.
static Tween FadeGraphic(Graphic& graphic, float alpha, float seconds) {
    return TweenField(graphic, graphic.rendererAlpha, alpha, seconds).SetEase(Ease::Linear);
}

std::vector<std::uint32_t> UIEventResultGauge10003::UsedSE() const {
    return {SE_ID::EVENT_RESULT_SCORE_TO_POINT, SE_ID::EVENT_RESULT_TANK_MAX,   SE_ID::EVENT_RESULT_TANK_CHARGE,
            SE_ID::EVENT_RESULT_TANK_STATE,     SE_ID::EVENT_RESULT_BONUS_SHOW, SE_ID::EVENT_RESULT_POINT_TO_TANK};
}

void UIEventResultGauge10003::HideGauge() {
    // Goes through the tank's state, so a motion still running is stopped as well.
    tank->ChangeState(Tank::Hide);
    for (const Ref<Graphic>& graphic : std::initializer_list<Ref<Graphic>>{fader, scoreTextFront, pointGetText,
                                                                           tankWorkOverImage, tankWorkOverEffectImage})
        graphic->SetEnabled(false);
    eventStateBGImage->SetActive(false);
}

void UIEventResultGauge10003::SetPoint() {
    // Shows the tank as it was before this play, at the start of the first stretch. With no
    // stretch it is left alone.
    if (const auto ways = WalkPoints(Result()); !ways.empty()) tank->SetTankGauge(ways[0].FillAt(ways[0].from));
}

Routine UIEventResultGauge10003::ShowPointUp() {
    const auto ways = WalkPoints(Result());
    const auto& points = Result().AcquiredPoints;
    // Nothing to fill: the tank stands full at the back with the complete sign, and none of the
    // steps are played.
    if (!Result().IsReward() || ways.empty()) {
        tank->SetTankGauge(1);
        tank->ChangeState(Tank::WaitBack);
        co_return ShowTankState(0);
    }
    if (points.empty()) co_return;
    // The first entry is the play's own points; those after it are bonuses.
    const int base = int(points[0].Point);
    co_await Play(Darken(), {this, [this] { fader->rendererAlpha = FaderTarget; }});
    co_await Play(DropTank(), {this, [this] { tank->ChangeState(Tank::Float); }});
    co_await Play(ShowScore(base), {this, [=, this] { PlaceScore(base); }});
    // With a single entry there is no bonus to add, and ShowScore has already put up the number.
    if (points.size() > 1) {
        co_await Play(ShowBonuses());
        co_await Play(SumUp(base), {this, [this] {
                                        bonusItemContent->SetActive(false);
                                        ShowPoints(Result().AcquirePoint);
                                    }});
    }
    co_await Play(PourOut(), {this, [this] { pointGetText->SetEnabled(false); }});
    for (std::size_t i = 0; i < ways.size(); ++i) {
        const PointWalk way = ways[i];
        // The action sets the exact end of the stretch, which a count cut short wouldn't have
        // reached.
        co_await Play(Charge(way, i + 1 == ways.size()), {this, [=, this] { tank->SetTankGauge(way.FillAt(way.to)); }});
        // A stretch that doesn't fill its tank gives no reward, and ends the filling.
        if (!way.isReached) break;
        co_await Play(ShowWork());
        // Switched off here and not in ShowWork, so that they go however that step has ended.
        tankWorkOverImage->SetEnabled(false);
        tankWorkOverEffectImage->SetEnabled(false);
        co_await Play(GiveTankReward(i, way.row), {}, false);
        // The next stretch fills a new tank. After the last one the tank stays full, since it is
        // still to be shown at the back.
        if (i + 1 < ways.size()) tank->SetTankGauge(0);
    }
    const PointWalk& last = ways.back();
    // What the last tank still lacks: with a width of 500 and an end at 320 it is 180. A tank just
    // filled gives 0, which ShowTankState shows as complete.
    const int need = last.width - last.to;
    co_await Play(PutAway(need), {this, [=, this] {
                                      fader->SetEnabled(false);
                                      tank->ChangeState(Tank::WaitBack);
                                      ShowTankState(need);
                                  }});
}

// ---- All points together

Routine UIEventResultGauge10003::Darken() {
    scoreTextFront->text = Utility::FormatNumber(Stage().BaseScore);
    for (const Ref<Graphic>& graphic : std::initializer_list<Ref<Graphic>>{fader, scoreTextFront}) {
        // Made clear before they are switched on, or they would flash up at full strength.
        graphic->rendererAlpha = 0;
        graphic->SetEnabled(true);
    }
    FadeGraphic(*scoreTextFront, 1, FaderDuration);
    // Both fades last equally long, so waiting for one is enough. The fader stops at 0.4, so what
    // lies behind can still be seen.
    co_await FadeGraphic(*fader, FaderTarget, FaderDuration);
}

Routine UIEventResultGauge10003::DropTank() {
    // Returns once the drop has ended and the tank is in Float.
    co_await tank->Become(Tank::DropDown);
    co_await Seconds(AFTER_DROP);
}

void UIEventResultGauge10003::ShowPoints(std::int64_t points) {
    pointGetText->text = MessageManager::I()->GetSubMessage(Message_TotalPointEventCommon::TOTAL_POINT_EVENT_POINT_NUM,
                                                            Utility::FormatNumber(points));
}

// The score rises away, and its points come down in its place.
Routine UIEventResultGauge10003::ShowScore(int points) {
    ShowPoints(points);
    pointGetText->rendererAlpha = 0;
    pointGetText->SetEnabled(true);
    PlaySE(SE_ID::EVENT_RESULT_SCORE_TO_POINT);
    const Vec3 up(0, ScoreFadeDistance, 0);
    Transform &score = scoreTextFront->Object().Transform(), &gained = pointGetText->Object().Transform();
    LocalMoveTo(score, score.LocalPosition() + up, ScoreFadeDuration);
    // From() makes it start 60 higher and come down to its own place, while the score really
    // leaves its place.
    LocalMoveTo(gained, gained.LocalPosition() + up, ScoreFadeDuration).From();
    FadeGraphic(*scoreTextFront, 0, ScoreFadeDuration);
    co_await FadeGraphic(*pointGetText, 1, ScoreFadeDuration);
}

void UIEventResultGauge10003::PlaceScore(int points) {
    // The move is completed, not killed: killed halfway, the label would stay beside its place.
    CompleteTweens(RefBase(&pointGetText->Object().Transform()));
    // The fade can simply be killed, as the alpha is set below. Left running, it would overwrite
    // that value.
    KillTweens(RefBase(pointGetText.Get()));
    scoreTextFront->SetEnabled(false);
    pointGetText->rendererAlpha = 1;
    ShowPoints(points);
}

Routine UIEventResultGauge10003::ShowBonuses() {
    const auto& points = Result().AcquiredPoints;
    // Starts at 1, since entry 0 is already shown as the play's own points. The templates take
    // turns: with two of them, entries 1, 2 and 3 use templates 0, 1 and 0. Without templates the
    // loop doesn't run, which also keeps the remainder from dividing by zero.
    for (std::size_t i = 1; i < points.size() && !bonusObjuectTemplates.empty(); ++i)
        bonusObjuectTemplates[(i - 1) % bonusObjuectTemplates.size()]
            .Instantiate(*bonusItemContent)
            .SetUp(points[i].Caption, std::to_string(points[i].Point));
    Transform& list = bonusItemContent->Transform();
    // Slides in from 1000 to the right of where the list stands.
    LocalMoveTo(list, list.LocalPosition() + Vec3(BonusListMoveDistance, 0, 0), BonusListMoveDuration).From();
    co_await NextFrame();
    bonusItemContent->SetActive(true);
    // Held in a variable so that the effect lasts until the routine is left, whether it runs out
    // or is cut short.
    const Guard shine = ShowEffect(bonusEffect, bonusEffectRoot);
    co_await Seconds(AFTER_BONUSES);
}

Routine UIEventResultGauge10003::SumUp(int from) {
    PlaySE(SE_ID::EVENT_RESULT_BONUS_SHOW);
    const Guard shine = ShowEffect(bonusChargeEffect, bonusEffectRoot);
    ScaleTo(bonusItemContent->Transform(), Vec3(0), BonusContentScaleDuration).SetEase(Ease::InBack);
    // The list needs 0.35 seconds to shrink away, so it is gone before the number begins to climb.
    co_await Seconds(BEFORE_SUM_UP);
    // If the step is cut short, the count-up must stop with it, or it would go on writing over the
    // total that the action has put up.
    const Guard counting([] { StopCountUp(); });
    // Counts from the play's own points to the sum, in the same message as ShowPoints, so the text
    // doesn't change its form at either end.
    co_await CommonCountUp(
        pointGetText,
        {.from = from,
         .to = Result().AcquirePoint,
         .seconds = CountUpDuration(),
         .finishSEId = SE_ID::RESULT_FINISH_SCORE_COUNT,
         .format = MessageManager::I()->GetSubMessage(Message_TotalPointEventCommon::TOTAL_POINT_EVENT_POINT_NUM)},
        [] { return false; });  // a touch ends the whole step
    co_await Seconds(AFTER_SUM_UP);
}

Routine UIEventResultGauge10003::PourOut() {
    PlaySE(SE_ID::EVENT_RESULT_POINT_TO_TANK);
    ScaleTo(pointGetText->Object().Transform(), Vec3(0), PointGetChargeDuration);
    const Guard splash = ShowEffect(chargeTankEffect, chargeTankEffectRoot);
    // Much longer than the 0.2 seconds in which the number shrinks: the splash needs the rest
    // before the tank begins to fill.
    co_await Seconds(BEFORE_FIRST_CHARGE);
}

// ---- The tank

Routine UIEventResultGauge10003::Charge(PointWalk way, bool isLast) {
    // Also brings the tank back after GiveTankReward has hidden it, upright and in front.
    tank->ChangeState(Tank::Charge);
    co_await Seconds(BEFORE_CHARGE);
    // The points arrive as fractions, so the tank fills smoothly even where a stretch has few
    // points.
    co_await CountAloud(SE_ID::EVENT_RESULT_TANK_CHARGE, way.from, way.to,
                        [=, this](double points) { tank->SetTankGauge(way.FillAt(points)); });
    // Only the last stretch ends with the jolt and the tilt. WaitFront has no motion, so the
    // others go on at once.
    co_await tank->Become(isLast ? Tank::ChargeOver : Tank::WaitFront);
}

Routine UIEventResultGauge10003::ShowWork() {
    PlaySE(SE_ID::EVENT_RESULT_TANK_MAX);
    tankWorkOverImage->rendererAlpha = 0;
    tankWorkOverImage->SetEnabled(true);
    // Fades in within 0.16 seconds but shrinks for 0.2, so the picture is solid before it lands.
    FadeGraphic(*tankWorkOverImage, 1, WORK_FADE_SECONDS).SetEase(Ease::InSine);
    tankWorkOverImage->Object().Transform().scale = Vec3(WORK_SIZE);
    // Comes down from five times its size. The burst and the flash wait for it to land.
    co_await ScaleTo(tankWorkOverImage->Object().Transform(), Vec3(1), WORK_SECONDS).SetEase(Ease::InSine);
    const Guard burst = ShowEffect(completeEffect, completeEffectRoot);
    Transform& flash = tankWorkOverEffectImage->Object().Transform();
    flash.scale = Vec3(1);
    tankWorkOverEffectImage->rendererAlpha = 1;
    tankWorkOverEffectImage->SetEnabled(true);
    // The second picture starts at the size of the first, grows to three times that and fades out
    // meanwhile.
    ScaleTo(flash, Vec3(WORK_FLASH_SIZE), WORK_FLASH_SECONDS).SetEase(Ease::OutSine);
    co_await FadeGraphic(*tankWorkOverEffectImage, 0, WORK_FLASH_SECONDS);
    co_await Seconds(AFTER_WORK);
}

Routine UIEventResultGauge10003::GiveTankReward(std::size_t index, int row) {
    // The tank makes room for the reward. The next Charge, or PutAway, shows it again.
    tank->ChangeState(Tank::Hide);
    // Rows count from 0 but the header from 1, so row 0 is announced as 1.
    co_await GiveReward(index,
                        {.headerText = MessageManager::I()->GetSubMessage(EventId(), "GLOOMWORKS_REWARD", row + 1),
                         .headerSprite = itemGetSprite});
}

// ---- The end

Routine UIEventResultGauge10003::PutAway(int needPoint) {
    // Leaves a moment to see how far the tank has come. If it is full, the reward has just been
    // shown and no pause is needed.
    if (needPoint > 0) co_await Seconds(BEFORE_LIGHT);
    co_await FadeGraphic(*fader, 0, FaderDuration);
    PlaySE(SE_ID::EVENT_RESULT_TANK_STATE);
    // The sign that follows belongs to the tank at the back, so the move has to end first.
    co_await tank->Become(Tank::MoveToBack);
    ShowTankState(needPoint);
}

void UIEventResultGauge10003::ShowTankState(int needPoint) {
    eventStateBGImage->SetActive(true);
    // One of the two signs is on, never both: the need above 0, otherwise the complete image.
    eventStateNeed->SetActive(needPoint > 0);
    eventStateCompleteImage->SetActive(needPoint <= 0);
    pointNeedText->text = MessageManager::I()->GetSubMessage(Message_TotalPointEventCommon::TOTAL_POINT_EVENT_POINT_NUM,
                                                             Utility::FormatNumber(needPoint));
}

}
