/*
 * Decides which buttons stand under the last pomm and what they do. All are hidden at first, and
 * ShowLastButtons brings either OK or replay when that pomm is revealed, with the gold kept up to
 * date as long as replay is offered. OK and replay both end in CloseDialog, which replay also
 * gives the action that starts the next opening. After a stage the caller switches retry and
 * treasure itself, and can put who plays next on the retry button.
 */
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserTeamData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/event/battle/BattleEventResult.h"
#include "model/event/team/UserEventTeam.h"
#include "model/player/User.h"
#include "outgame/treasure/DizuDadDialog.h"
#include "platform/share/ShareManager.h"
#include "ui/getchara/CharaGetCard.h"
#include "ui/team/NextPlayInfo.h"
#include "ui/team/TeamUIData.h"
#include "ui/team/UIFooterTeamButton.h"

// What the player may do when he has seen all.
namespace Orbwell {

constexpr float GOLD_SECONDS = 1;
constexpr float TEAM_SIZE = 0.84f, TEAM_PLACE = -28;  // so it stands between the key and the card
constexpr const char* LackColorFormat = "<color=#FF3838>{0}</color>";
constexpr int SHARE_VIEW = 0, SHARE_VIEW_OF_RESULT = 1;

void DizuDadDialog::HideButtons() {
    for (const auto& button : {okButton, replayRoot, shareButton, skipButton, inGameButtonObj, treasureButton, totals})
        button->SetActive(false);
}

// OK and replay exclude each other, and the replay action alone decides which one is there.
void DizuDadDialog::ShowLastButtons() {
    const bool canReplay = bool(opening.onReplayAction);
    skipButton->SetActive(false);
    totals->SetActive(true);
    okButton->SetActive(!canReplay);
    replayRoot->SetActive(canReplay);
    shareButton->SetActive(ShareManager::IsOffered());
    if (canReplay) StartRoutine(UpdateGoldAmount());
}

// Has no end of its own; OnClose stops it with the other routines. Reading anew each second
// catches gold gained meanwhile and a new price from the server. With a price of 100, 99 gold
// turns it red and 100 doesn't.
Routine DizuDadDialog::UpdateGoldAmount() {
    while (true) {
        const int gold = GlobalDataManager::I()->User().Gold;
        goldText->text = Utility::FormatNumber(gold);
        needGoldText->text = gold < needGold ? Format(LackColorFormat, needGold) : std::to_string(needGold);
        co_await Seconds(GOLD_SECONDS);
    }
}

void DizuDadDialog::OnClickOk() {
    // Ignores presses while the dialog is still opening or already closing, so it can't be closed
    // twice.
    if (!IsOpened()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    CloseDialog();
}

void DizuDadDialog::OnClickReplay() {
    if (!IsOpened()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // If the condition says no, the dialog stays open and the button can be tried again. Without a
    // condition the replay goes ahead.
    if (opening.onReplayCondition &&
        !opening.onReplayCondition({this, &DizuDadDialog::Show}, {this, &DizuDadDialog::Hide}))
        return;
    CloseDialog({}, opening.onReplayAction);
}

void DizuDadDialog::OnClickShare() { StartRoutine(Share()); }

// The cameras of the panel look at the pomm.
Routine DizuDadDialog::Share() {
    const auto share = ShareManager::Instance();
    share->SetRewardedShare();
    share->Setup(isInResult ? SHARE_VIEW_OF_RESULT : SHARE_VIEW);
    card->FillShare();
    share->Cannon();
    // The animators are paused only after the panel has had one frame with them running.
    co_await EndOfFrame();
    share->PausePommAnimator();
    isInResult ? share->OpenCannonEffect() : share->OpenCannonEffect_OutGame();
}

void DizuDadDialog::EscapeClose() {
    // Where replay is offered OK is hidden, so the back key does nothing there, nor before the
    // last pomm has shown itself.
    if (okButton->IsActive()) OnClickOk();
}

// ---- After a stage

void DizuDadDialog::SetButtonActive(bool active, bool withRetry) {
    // With true and false, OK comes, retry goes and treasure keeps its state. With a first
    // argument of false all three go.
    okButton->SetActive(active);
    inGameButtonObj->SetActive(active && withRetry);
    if (!active || withRetry) treasureButton->SetActive(active);  // where only the retry is over, it stays
}

// Leaves OK as it is, unlike SetButtonActive.
void DizuDadDialog::SetInGameButtonEnable(bool enable) {
    inGameButtonObj->SetActive(enable);
    treasureButton->SetActive(enable);
}

void DizuDadDialog::CreateTeamInfoOnRetryButton() {
    const auto team = Data<UserTeamData>().GetLastUpdateTeam();
    if (!team) return;
    UIFooterTeamButton& members = Instantiate<UIFooterTeamButton>(retryButtonImage->Object());
    members.Object().Transform().scale = Vec3(TEAM_SIZE);
    members.Object().Transform().position.y = TEAM_PLACE;
    members.SetMembers(team->Members, team->CurrentIndexAddRetry());
    // A team without a look of its own keeps the default backgrounds.
    if (const auto look = team->own.TeamUIData) members.SetCharaIconBgImages(look->FooterTeamCharaIconBgImages);
    members.SetEnableNext(false);
}

void DizuDadDialog::CreateNextRivalInfoOnRetryButton(const Net::BattleEventUser& rival) {
    Instantiate<UINextRivalInfo>(retryButtonImage->Object()).Draw(rival);
}

void DizuDadDialog::CreateNextCharaInfoOnRetryButton(int charaId) {
    // An id of 0 or below means that nobody is to be announced, and the button stays bare.
    if (charaId > 0) Instantiate<UINextCharaInfo>(retryButtonImage->Object()).Draw(charaId);
}

}
