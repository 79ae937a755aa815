/*
 * Shows the card of one drawn pomm, from its animation to the closing of the dialog. Setup comes
 * before OpenAndPlay, because it fills the card and stores the action that PlayCard runs once the
 * animation has ended. While open, the dialog holds the stage's guard for its light, and OnClose
 * undoes all of it.
 */
#include "outgame/gacha/show/UICharaGetDialog.h"
#include "core/sound/PlaySE.h"
#include "core/view/LightManager.h"
#include "engine/draw/Camera.h"
#include "outgame/hub/CharaStage.h"
#include "outgame/hub/OutGameUI.h"
#include "platform/share/ShareManager.h"
#include "ui/getchara/CharaGetCard.h"

namespace Orbwell {

void UICharaGetDialog::Setup(const Net::IGetCharaData& result, bool isShowOK, Action<> lesson) {
    onPlayed = std::move(lesson);
    card->Setup(result, result.HasGoldCrown());
    okButton->SetActive(isShowOK);
    card->FillShare();
}

void UICharaGetDialog::OpenAndPlay(Action<> onClose) {
    // If the dialog doesn't open, onClose is dropped without being called.
    if (!OpenDialog(false)) return;
    onCloseAction = std::move(onClose);
    playing = StartRoutine(PlayCard());
}

Routine UICharaGetDialog::PlayCard() {
    co_await card->Play({});
    onPlayed();
}

void UICharaGetDialog::OnOpen() { light = OutGameUI::I()->CharaStage()->Take({.light = SceneLightType::DizuDad}); }

void UICharaGetDialog::OnClose() {
    // Stopped first, so that a card closed early doesn't go on to run onPlayed.
    playing.Stop();
    card->ClearEffects();
    // The member is emptied before the call, so a later close can't run the same action again.
    std::exchange(onCloseAction, {})();
    light.GiveBack();
}

// ---- What its owner decides

void UICharaGetDialog::StopJingle() { card->StopJingle(); }
void UICharaGetDialog::ReleaseJingle() { card->ReleaseJingle(); }
Vec3 UICharaGetDialog::GetScreenGetEffectScreenPoint() const {
    return OutGameUI::I()->UiCamera()->WorldToScreen(card->EffectPosition());
}
void UICharaGetDialog::SetActiveCharaEffect(bool isShown) { card->SetActiveCharaEffect(isShown); }

// ---- Its keys

void UICharaGetDialog::OnClickOK() {
    // The first tap hides the key, so a second one during the closing does nothing.
    if (!okButton->IsActive()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    okButton->SetActive(false);
    CloseDialog();
}

Routine UICharaGetDialog::Share() {
    co_await EndOfFrame();
    ShareManager::Instance()->PausePommAnimator();
    ShareManager::Instance()->OpenOneLotteryEffect();
    ShareManager::Instance()->LotteryOnce();
}

void UICharaGetDialog::OnClickShare() { StartRoutine(Share()); }

void UICharaGetDialog::EscapeClose() {
    PlayCloseSE();
    CloseDialog();
}

}
