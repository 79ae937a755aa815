/*
 * Plays the ranking event's part of the result screen. SetUp has to come first, since it stores
 * the screen and the event result that the steps share. Proc then awaits one step after another:
 * the counts, the gauge with the old tier, the list of best pomms, and the climb if there is one.
 * The list holds everything up until the player closes it. Release gives back the sounds that
 * SetUp loaded.
 */
#include "events/globalranking/result/EventGlobalRankingResultManager.h"
#include "core/animation/AnimationEvents.h"
#include "core/sound/HoldSE.h"
#include "core/sound/PlaySE.h"
#include "core/time/Waits.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "events/globalranking/rewards/UIEventGlobalRankingRankGauge.h"
#include "model/event/EventItemResult.h"
#include "model/event/ranking/FixedTermRankingEntryInfo.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/stage/AttractionResult.h"
#include "result/SE_ID.h"
#include "result/UIResultControl.h"
#include "ui/number/CountUp.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

constexpr float GAUGE_SECONDS = 1, BETWEEN_STEPS = 0.5f, BETWEEN_ROWS = 0.1f;

// ---- Getting ready

Routine EventGlobalRankingResultManagerCommon::SetUp(Ref<UIResultControl> screen, Ref<Asset>) {
    owner = screen;
    const auto& event = owner->SceneParam->Result->EventResult;
    eventResult = event ? event->FixedTermRankingEventResult : nullptr;
    // A play without an event result gets an empty one, so the steps can use eventResult without
    // asking for null.
    if (!eventResult) eventResult = std::make_shared<Net::FixedTermRankingEventResult>();
    for (const auto& text : {scoreText, comboText, coinText}) text->text.clear();
    co_await LoadSEsFor(sounds, resultUsedSeArray);
    // Set after the sounds are there, since IsLoadedOver reports this flag.
    isSeLoaded = true;
}

void EventGlobalRankingResultManagerCommon::Release() { sounds.GiveBack(); }

Routine EventGlobalRankingResultManagerCommon::Proc() {
    co_await ShowIngameResult();
    // A touch during the counts must not cut the gauge short as well, so the skip is taken back
    // between the two.
    owner->SetSkip(false);
    co_await ShowRankPanel();
    co_await scoreInfoDialog->Play(eventResult, owner->SceneParam->Result->BaseScore);
    co_await Seconds(BETWEEN_STEPS);
    // The gauge has stayed open behind the list, so the climb plays on it once the list is closed.
    // It may close only after that.
    if (eventResult->IsUpgradeRank()) co_await ShowRankPanelChange();
    rankGaugeDialog->Close();
    co_await Seconds(BETWEEN_STEPS);
}

// ---- The play

Routine EventGlobalRankingResultManagerCommon::CountUpTo(Ref<Label> text, int value, std::uint32_t finishSEId) {
    // The skip is a function and not a value, so that a touch in the middle of the count still
    // takes effect.
    return CommonCountUp(text, {.to = value, .finishSEId = finishSEId}, [screen = owner] { return screen->IsSkip(); });
}

Routine EventGlobalRankingResultManagerCommon::ShowIngameResult() {
    const Net::AttractionResult& result = *owner->SceneParam->Result;
    co_await CountUpTo(scoreText, result.BaseScore, SE_ID::RESULT_FINISH_SCORE_COUNT);
    co_await CountUpTo(comboText, owner->SceneParam->MaxCombo, SE_ID::RESULT_FINISH_POP_COUNT);
    co_await CountUpTo(coinText, result.Coin, SE_ID::RESULT_FINISH_COIN_COUNT);
    if (eventResult->IsUpdateHighScore()) co_await ShowUpdateHighScore();
}

Routine EventGlobalRankingResultManagerCommon::ShowUpdateHighScore() {
    Copy(*highScoreEffectResouce, *highScoreEffectRoot);
    PlaySE(SE_ID::SCOREATTACK_RESULT_HIGHSCORE);
    highScoreObj->SetActive(true);
    // What counts up is the gain for the player's current chara, not the score of the play.
    const int gain =
        eventResult->GetUpScore(GlobalDataManager::I()->User().CharaId, owner->SceneParam->Result->BaseScore);
    co_await CountUpTo(highScoreText, gain, SE_ID::RESULT_FINISH_SCORE_COUNT);
}

// ---- The tier

Routine EventGlobalRankingResultManagerCommon::ShowRankPanel() {
    // The gauge starts at the tier from before the play. ShowRankPanelChange moves it on later.
    rankGaugeDialog->Gauge()->SetUp(eventResult->BeforeUserFixedTermRankingEventStatus, eventResult->Ranks,
                                    eventResult->IsAggregating);
    rankGaugeDialog->Open();
    // A skip ends this wait and the next. Without one the gauge is held for GAUGE_SECONDS after it
    // has opened.
    co_await Until([this] { return rankGaugeDialog->IsOpened() || owner->IsSkip(); });
    co_await UntilAtMost(GAUGE_SECONDS, [this] { return owner->IsSkip(); });
}

Routine EventGlobalRankingResultManagerCommon::ShowRankPanelChange() {
    const auto& before = eventResult->BeforeUserFixedTermRankingEventStatus;
    const auto& now = eventResult->UserFixedTermRankingEventStatus;
    const auto& ranks = eventResult->Ranks;
    // The tiers run from the best to the lowest, so the last is where a player without an earlier
    // tier starts to climb. With no tiers at all this is null.
    const auto lowest = ranks.empty() ? nullptr : ranks.Share(ranks.size() - 1);
    co_await rankGaugeDialog->UpgradeRankProc(before && before->Rank ? before->Rank : lowest,
                                              now ? now->Rank : nullptr);
}

Routine UIEventGlobalRankingResultRankGaugeDialog::UpgradeRankProc(Shared<Net::FixedTermRankingEventRank> before,
                                                                   Shared<Net::FixedTermRankingEventRank> after) {
    fadeImage->SetEnabled(true);
    // If either tier is null there is no climb, but the cover and the pause stay the same.
    if (before && after) co_await rankGauge->RankupProc(*before, *after);
    co_await Seconds(waitDelayTime);
    fadeImage->SetEnabled(false);
}

// ---- The best pomms

void UIEventGlobalRankingPommRankingItem::SetUp(const Net::UserFixedTermRankingEventChara& chara, int rank,
                                                bool isHighLight) {
    // SetUp and SetEmpty both set the two roots and the background, so a row can change from one
    // state to the other without leftovers.
    activeRoot->SetActive(true);
    deactiveRoot->SetActive(false);
    itemBg->sprite = isHighLight ? highLightBg : normalBg;
    totalScoreText->text = Utility::FormatNumber(chara.HighScore);
    rankText->text = Utility::FormatRank(rank);
    RestartRoutine(faceLoad, pommIcon->SetupAsync(chara.CharaId, chara.CharaLevel));
}

void UIEventGlobalRankingPommRankingItem::SetEmpty() {
    activeRoot->SetActive(false);
    deactiveRoot->SetActive(true);
    itemBg->sprite = normalBg;
}

void UIEventGlobalRankingPommRankingItem::Play() {
    itemBg->Object().SetActive(true);
    animator->SetEnabled(true);
}

// The number of rows is fixed by items. With five rows and three pomms, the first three get places
// 1 to 3 and the other two are shown empty; pomms beyond the last row are left out. A row is
// highlighted if the play was a new high score and the row's chara is the player's own.
void UIEventGlobalRankingResultScoreInfoDialog::ShowRows(const Net::FixedTermRankingEventResult& result, int score) {
    const auto own = GlobalDataManager::I()->User().MyChara();
    const bool isNew = result.IsUpdateHighScore();
    const auto best = result.UserFixedTermRankingEventStatus ? result.UserFixedTermRankingEventStatus->TopScoreCharas
                                                             : Net::List<Net::UserFixedTermRankingEventChara>();
    for (std::size_t i = 0; i < items.size(); ++i)
        if (i < best.size()) items[i]->SetUp(best[i], int(i) + 1, isNew && own && best[i].CharaId == own->CharaId);
        else items[i]->SetEmpty();
    // A play that brought no new high score gets a row of its own below the list, as long as the
    // own chara is known. The window is then 810 high instead of 700.
    outLine->SetActive(!isNew && own);
    RectOf(Object()).sizeDelta.y = outLine->IsActive() ? OutRankSize : InRankSize;
    if (outLine->IsActive())
        outRankItem->SetUp({.CharaId = own->CharaId, .CharaLevel = own->Level, .HighScore = score}, 0, false);
}

// A missing status or an empty total reads as "0", so the label is never blank.
static std::string TotalOf(const Shared<Net::UserFixedTermRankingEventStatus>& status) {
    return status && !status->FormattedTotalScore.empty() ? status->FormattedTotalScore : "0";
}

// The animation of the total gives the cue for the new one.
Routine UIEventGlobalRankingResultScoreInfoDialog::Play(Shared<Net::FixedTermRankingEventResult> result, int score) {
    // The hidden button also blocks OnClickOk, so neither a tap nor escape can close the dialog
    // before all rows have played.
    okButtonObj->SetActive(false);
    totalScoreText->text = TotalOf(result->BeforeUserFixedTermRankingEventStatus);
    // The rows are filled before the dialog opens. This also decides whether outLine is active,
    // which is asked again further down.
    ShowRows(*result, score);
    PlaySE(SE_ID::RESULT_RIDE_POMM0);
    co_await Ask<>([this](auto opened) { Open(opened); });
    if (result->IsUpdateHighScore()) {
        // Set before the animation starts, or its cue could be missed. Other keys are ignored. The
        // lambda holds its own share of the result, so that is still there when the cue comes.
        highScoreAnimationEventReceiver->SetTrigger({this, [=, this](std::string key) {
                                                         if (key == "HighScoreUpdate")
                                                             totalScoreText->text =
                                                                 TotalOf(result->UserFixedTermRankingEventStatus);
                                                     }});
        highScoreAnimator->SetEnabled(true);
        co_await highScoreAnimator->PlayOnce("Play");
    }
    // Empty rows play too, since Play is what makes a row visible.
    for (const auto& row : items) {
        row->Play();
        co_await Seconds(BETWEEN_ROWS);
    }
    if (outLine->IsActive()) outRankItem->Play();
    co_await Seconds(BETWEEN_STEPS);
    okButtonObj->SetActive(true);
    // Proc awaits this routine, so the climb can't begin while the list is open.
    co_await Until([this] { return IsClosed(); });
}

void UIEventGlobalRankingResultScoreInfoDialog::OnClickOk() {
    if (!okButtonObj->IsActive()) return;
    // Hidden before the fade out starts, so that a second tap or escape meanwhile ends at the
    // check above.
    okButtonObj->SetActive(false);
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    Close();
}

}
