/*
 * Shows the exp a returned pomm has earned and the friends who gained points by it. OpenResult
 * fills everything from the record before the return and the server's answer, and opens the
 * dialog; once it is open, Direction plays the exp and then the gauge. Closing is locked from
 * OpenResult until Direction ends.
 */
#include "social/training/FriendCharaTrainingReturnCharaDialog.h"
#include "core/sound/AudioObject.h"
#include "core/sound/SE_ID.h"
#include "core/sound/SoundManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/player/UserChara.h"
#include "model/social/Friend.h"
#include "model/social/FriendCharaTraining.h"
#include "model/stage/AttractionUserCharaExp.h"
#include "result/exp/UIResultMyCharaExp.h"
#include "social/training/FriendCharaTrainingItem.h"
#include "ui/loading/Waiting.h"
#include "ui/number/CollectExp.h"

namespace Orbwell {

constexpr float GAUGE_TIME = 0.5f;  // and a second for each level

// As a stage's result tells it.
static Shared<Net::AttractionUserCharaExp> GainOf(const Net::UserChara& before, const Net::UserChara& current,
                                                  int exp) {
    // The exp is handed in as the server gave it, not worked out from the two records.
    const auto gain = std::make_shared<Net::AttractionUserCharaExp>();
    gain->CharaId = before.CharaId;
    gain->BeforeExpPrev = before.ExpPrev;
    gain->BeforeExpNext = before.ExpNext;
    gain->BeforeExp = before.Exp;
    gain->CurrentExp = current.Exp;
    gain->BeforeLevel = before.Level;
    gain->CurrentLevel = current.Level;
    gain->GetExp = exp;
    gain->Scores = {before.Score, current.Score};
    return gain;
}

void FriendCharaTrainingReturnCharaDialog::OpenResult(const Net::UserChara& before,
                                                      const Net::FriendCharaTrainingReturnCharaResponse& result,
                                                      Action<> onClosed) {
    // The caller may be waiting for this, so it is called back even though nothing opens.
    if (!IsClosed()) return onClosed();
    // Locked before the dialog opens, so that no early tap gets in ahead of Direction.
    AllowClose(false);
    charaExp->Init(GainOf(before, *result.UserChara, result.Exp), result.UserChara);
    const auto chara = Data<CharaData>().Get(before.CharaId);
    charaName->text = chara ? chara->Name : "";
    sRareIcon->SetActive(chara && chara->IsSRarity());
    collectExp->SetExpNum(result.Exp);
    // A copy for the row function, which may outlive the `result` reference.
    const auto friends = result.FriendPointList;
    friendList->Init(int(friends.size()), [friends](int index, FriendCharaTrainingPlayedFriendListItem& row) {
        return row.SetUp(friends[std::size_t(index)]);
    });
    nothing->SetActive(friends.empty());

    // Both values are worked out now, because Direction starts later, when the two references may
    // be gone.
    const int levelDiff = result.UserChara->Level - before.Level;
    // At the highest level, or with no exp, the gauge has nowhere to go and only the number plays.
    const bool isGaugeMoving = !before.IsLevelMax() && result.Exp > 0;
    OpenDialog(true, {}, std::move(onClosed), {this, [=, this] { StartRoutine(Direction(levelDiff, isGaugeMoving)); }});
}

// A touch brings the gauge to its end.
Routine FriendCharaTrainingReturnCharaDialog::Direction(int levelDiff, bool isGaugeMoving) {
    // Unlocks the closing on each way out, also on the early return for a gauge that stands still.
    const Guard end({this, [this] { AllowClose(true); }});
    const Guard cover = Waiting::Covered();
    co_await collectExp->PlayExp(expGauge);
    if (!isGaugeMoving) co_return;
    charaExp->MoveExpGauge({});
    const Ref<AudioObject> sound = SoundManager::I()->PlaySE(SE_ID::RESULT_SCORE_OR_COIN_COUNT, 1, 1, true);
    // Two levels gained give 2 + 0.5 = 2.5 seconds, none gives 0.5.
    co_await Utility::SkipableWait(float(levelDiff) + GAUGE_TIME);
    // After a skipped wait the gauge may still be moving, so it is ended here.
    charaExp->KillTween(true);
    if (sound) sound->Stop();
}

// The flag is needed beside the button's state, since the escape key reaches OnClickClose without
// the button.
void FriendCharaTrainingReturnCharaDialog::AllowClose(bool allows) {
    allowClose = allows;
    buttonClose->isInteractable = allows;
}

void FriendCharaTrainingReturnCharaDialog::OnClickClose() {
    if (!IsOpened() || !allowClose) return;
    PlayCloseSE();
    CloseDialog();
}

}
