/*
 * Pours the points won in a stage into jigsaw pieces, one piece for each pass of the charge state,
 * and then shows a completed piece as a reward. The shared class runs the board, the piece, the
 * counting and the skip, and asks Next for a segment: where the piece stands, where it will end,
 * and how many points are left. Two subclasses compute that from the jigsaw or the adventure
 * result and supply the board, the text and the test for the last piece. A pass goes from
 * PrepareExecute through OnExecuting, or SkipState, to OnExecuteEnd and OnExit.
 */
#include "events/jigsaw/result/JigsawCharges.h"
#include "core/Constant.h"
#include "core/sound/CountUpSound.h"
#include "core/sound/PlaySE.h"
#include "core/text/InChinese.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "events/framework/result/PointDetail.h"
#include "events/jigsaw/board/JigsawController.h"
#include "events/jigsaw/board/UIJigsawPiece.h"
#include "events/reward/UIEventItemGetDialog.h"
#include "model/event/EventItemResult.h"
#include "model/event/adventure/AdventureEventResult.h"
#include "model/event/jigsaw/JigsawEventResult.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/player/RewardData.h"
#include "result/UIResultControl.h"
#include "ui/effect/DrawAboveCanvas.h"

namespace Orbwell {

constexpr float POP_SECONDS = 0.3f, BEFORE_PIECE = 0.5f, AFTER_PIECE = 0.2f;
constexpr const char* PieceRatioFormat = "<size=30>あと</size><color=#fffd6b>{0}</color><size=30>ポイント</size>";

// ---- The board, and the piece in front of it

int JigsawPieceCharge::GetJigsawId() const { return jigsaw ? jigsaw->JigsawId() : 0; }

Routine JigsawPieceCharge::OnSetUp() {
    current = Next();
    // With nothing to pour no board is made, and jigsaw stays null, which PrepareExecute checks.
    if (!current) co_return;
    jigsaw = JigsawController::Create(jigsawRoot);
    co_await jigsaw->Load(Board(), Constant::LAYER_MASK_UI);
    jigsaw->Object().AddComponent<DrawAboveCanvas>();
    // The piece is taken from the board, so this has to wait for the load.
    TakePiece();
}

void JigsawPieceCharge::TakePiece() {
    // OnSetUp has already taken the first piece when PrepareExecute comes for it. Taking it again
    // would hide a piece that is in view, so just its points are refreshed.
    if (piece && shownPiece == current->piece) return ShowPoints(current->held);
    shownPiece = current->piece;
    piece = jigsaw->GetPiece(shownPiece);
    if (!piece) return;
    // Stays hidden until ShowUI or OnExecuting lets it appear.
    piece->Object().SetActive(false);
    piece->Object().SetParent(*pieceRoot, Keep::LocalValues);
    piece->Object().Transform().SetLocalPosition(Vec3(0));
    piece->Object().Transform().scale = Vec3(pieceScale);
    ShowPoints(current->held);
}

void JigsawPieceCharge::ShowPoints(int points) {
    gaugeRatioText->text = NeedText(current->full - points);
    // The ratio is what is still missing, from 1 down to 0: with 50 of 200 points held, the text
    // gets 150 and the ratio is 0.75. A piece that needs no points gets 0, which also avoids a
    // division by zero.
    if (piece) piece->SetRatio(current->full > 0 ? 1 - float(points) / float(current->full) : 0);
}

// ---- A pass

void JigsawPieceCharge::PrepareExecute() {
    current = Next();
    if (jigsaw && current) TakePiece();
}

// The step before this one shows it, too.
void JigsawPieceCharge::ShowUI() {
    JigsawCharge::ShowUI();
    // The flag is used up only when there is a piece, so a call without one doesn't spend the
    // first appearance.
    if (!piece || !std::exchange(isFirstOpen, false)) return;
    piece->Object().SetActive(true);
    PlaySE(uiAppearSe);
    Object().Transform().scale = Constant::VECTOR3_SMALL;
    ScaleTo(Object().Transform(), Vec3(1), POP_SECONDS).SetEase(Ease::OutBack);
}

Routine JigsawPieceCharge::OnExecuting() {
    // Nothing would move, so the waits and the sound are left out.
    if (!current || current->held == current->after) co_return;
    // The first piece may have appeared with ShowUI already. Later ones were left hidden by
    // TakePiece and pop up here.
    if (piece && !piece->Object().IsActive()) {
        pieceAppearanceEffect->SetActive(true);
        piece->Object().SetActive(true);
        piece->Object().Transform().scale = Constant::VECTOR3_SMALL;
        PlaySE(pieceAppearSe);
        co_await ScaleTo(piece->Object().Transform(), Vec3(pieceScale), POP_SECONDS).SetEase(Ease::OutBack);
    }
    gaugeRatioText->Object().SetActive(true);
    co_await Seconds(BEFORE_PIECE);
    const auto detail = OwnerManager().GetTargetState<PointDetail>();
    // What was won and not yet poured, plus what the piece held before, so that subtracting the
    // running count gives the points left. With held 50 and rest 230, all is 280: at 120 the
    // detail shows 160, and at 200 it shows 80.
    const int all = current->rest + current->held;
    {
        // Lives as long as this block, so the sound ends with the counting and not after the pause
        // below.
        const Guard pouring = PlayCountUpSound(chargeSe);
        counting = TweenFromTo(this, current->held, current->after, countUpDuration, [=, this](const int& points) {
                       ShowPoints(points);
                       if (detail) detail->UpdatePointGetText(all - points);
                   }).SetEase(Ease::Linear);
        co_await counting;
    }
    co_await Seconds(AFTER_PIECE);
}

void JigsawPieceCharge::SkipState() {
    // Killed first, or the next step of the tween would overwrite the final numbers set here.
    // These are the same ones the tween would have ended on.
    counting.Kill();
    if (!current) return;
    ShowPoints(current->after);
    if (const auto detail = OwnerManager().GetTargetState<PointDetail>())
        detail->UpdatePointGetText(current->rest + current->held - current->after);
}

Routine JigsawPieceCharge::OnExecuteEnd() {
    // Tells the subclass what has been poured before the next PrepareExecute asks Next again.
    // Adventures need this to advance their count.
    if (current) Pass(*current);
    co_await Seconds(BeforeOk());
    // The player has to confirm only once the charge is over; between pieces it goes on by itself.
    if (IsChargeOver()) {
        ShowOkButton();
        co_await WaitOkButtonClick();
        HideOkButton();
    }
    co_await JigsawCharge::OnExecuteEnd();
}

// The points stay in view for the next piece.
void JigsawPieceCharge::OnExit() {
    JigsawCharge::OnExit();
    if (piece) piece->Object().SetActive(false);
    gaugeRatioText->Object().SetActive(false);
    pieceAppearanceEffect->SetActive(false);
    // More pieces will follow, so the panel and the point detail stay open; just the piece and its
    // effects were put away above.
    if (!IsChargeOver() && !IsLastPieceCharged()) return;
    HideUI();
    if (const auto detail = OwnerManager().GetTargetState<PointDetail>()) detail->HideUI();
}

// ---- Jigsaws

using Jigsaws = ResultStateJigsawEventShowJigsawCharge;

std::optional<JigsawPieceCharge::Segment> Jigsaws::Next() const {
    const auto result = EventResult()->JigsawEventResult;
    const auto next = result ? result->GetStageProgress(currentStageIndex) : nullptr;
    if (!next || !next->StageProgress) return std::nullopt;
    // Takes off what earlier stages have swallowed. Of 300 points won, a first stage that rose by
    // 120 leaves 180; a second that starts at 0 and needs 150 is filled, and the third begins with
    // 30.
    int rest = result->GetAcquirePoint();
    for (int i = 0; i < currentStageIndex; ++i)
        if (const auto& filled = result->StageProgresses[std::size_t(i)].StageProgress)
            rest -= filled->CurrentValue - filled->PreviousValue;
    const Net::ProgressValue& points = *next->StageProgress;
    const int full = points.MaxValue - points.MinValue;
    return Segment{.stage = next->Stage,
                   .piece = next->Stage - 1,
                   .held = points.PreviousValue,
                   .after = std::min(full, points.PreviousValue + rest),
                   .full = full,
                   .rest = rest};
}

UserJigsaw Jigsaws::Board() const {
    const auto result = EventResult()->JigsawEventResult;
    // The board as it was before these points: if stage 5 is the first to progress, the index is
    // 4. OnSetUp calls this only after Next has found a segment, so the result exists.
    return {.Id = result->StageGroupId, .CurrentIndex = result->GetStageProgress(0)->Stage - 1};
}

std::string Jigsaws::NeedText(int points) const {
    return MessageManager::I()->GetSubMessage("80000_JIGSAW_PUZZLE_RESULT_NEED_POINT", Utility::FormatNumber(points));
}

bool Jigsaws::IsLastPieceCharged() const {
    const auto result = EventResult()->JigsawEventResult;
    const auto last = result ? result->GetStageProgress(int(result->StageProgresses.size()) - 1) : nullptr;
    // No progress counts as the last piece, so that a loop in the graph can end.
    return !last || last->Stage == GetCurrentChargedStage();
}

// ---- Adventures

using Adventures = ResultStateTotalPointEventShowJigsawCharge;

std::optional<JigsawPieceCharge::Segment> Adventures::Next() const {
    const auto result = EventResult()->AdventureEventResult;
    if (!result || !result->StageInfo || !result->StageInfo->CurrentStageProgress) return std::nullopt;
    // Counts in the event's total points, not in those of one piece: until the first Pass it is
    // the total from before the stage.
    const int done = countingPointProgress.value_or(result->StageInfo->CurrentStageProgress->PreviousValue);
    const auto next = result->GetStageProgress(done);
    // The second number is the piece's index, and Board reads the first as the picture's Id, so
    // both must be there.
    if (!next || next->IntParams.size() < 2) return std::nullopt;
    const Net::ProgressValue& points = *next->StageProgress;
    const int full = points.MaxValue - points.MinValue;
    // Totals become the piece's own points by taking off MinValue. For a piece from 1000 to 1200,
    // with 1050 done and a CurrentValue of 1300, held is 50, after is 200, full is 200 and rest is
    // 250.
    return Segment{.stage = next->Stage,
                   .piece = next->IntParams[1],
                   .held = done - points.MinValue,
                   .after = std::min(full, points.CurrentValue - points.MinValue),
                   .full = full,
                   .rest = points.CurrentValue - done};
}

void Adventures::Pass(const Segment& filled) {
    const auto result = EventResult()->AdventureEventResult;
    // Moves the total on by what the piece took: 1050 with held 50 and after 200 becomes 1200,
    // where the next piece begins.
    countingPointProgress = countingPointProgress.value_or(result->StageInfo->CurrentStageProgress->PreviousValue) +
                            filled.after - filled.held;
}

UserJigsaw Adventures::Board() const {
    const auto& first = EventResult()->AdventureEventResult->StageProgresses[0].IntParams;
    return {.Id = first[0], .CurrentIndex = first[1]};
}

std::string Adventures::NeedText(int points) const {
    return Format(InChinese(PieceRatioFormat), Utility::FormatNumber(points));
}

bool Adventures::IsLastPieceCharged() const {
    const auto result = EventResult()->AdventureEventResult;
    // Without progress this is 0, which is answered as the last piece, before the index below
    // could go wrong.
    const std::size_t count = result ? result->StageProgresses.size() : 0;
    return count == 0 || result->StageProgresses[count - 1].Stage == GetCurrentChargedStage();
}

// ---- The piece

Routine ResultStateJigsawEventPieceComplete::OnExecuting() {
    const EventResultManagerBase& manager = OwnerManager();
    const auto charge = manager.GetTargetState<JigsawPieceCharge>();
    // The charge state still holds the piece just poured; if it isn't full there is nothing to
    // celebrate.
    if (!charge || !charge->isCompleted()) co_return;
    completeAnim->SetActive(true);
    // The animation stays on for as long as the reward effect runs.
    co_await manager.Owner().GetRewardEffect(
        UIEventItemGetDialog::PieceOf(charge->GetJigsawId(), charge->GetCurrentPieceIndex()), {});
    completeAnim->SetActive(false);
}

}
