/*
 * Takes the title from loading to the start of the game. `OnLoadedFinish` opens the way for taps,
 * and `OnClickTapArea` then checks in turn for terms, further confirmations and the Kolo login.
 * The first two call it again when they are through, so the checks run from the top until nothing
 * is left. The login offer leads to `StartGame` directly. `isTapToStart` keeps further taps out
 * from then on, until `resetLogin` clears it after a failed start.
 */
#include "scenes/opening/UIOpeningTitle.h"
#include "assets/DownloadList.h"
#include "core/sound/BGM_ID.h"
#include "core/sound/SoundManager.h"
#include "core/text/InChinese.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/save/SaveData.h"
#include "engine/animation/Animator.h"
#include "engine/ui/control/Toggle.h"
#include "model/account/GameProvision.h"
#include "platform/kolo/KoloManager.h"
#include "platform/sdk/YbSdkManager.h"
#include "scenes/agreement/AgreeToRevisionDialog.h"
#include "scenes/agreement/TitleAgreementDialog.h"
#include "scenes/opening/UIOpeningCautionText.h"
#include "scenes/transfer/UITitleKoloLoginDialog.h"
#include "ui/loading/WaitingDots.h"
#include "ui/message/MessageBox.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

// The prompt blinks, and flashes when the game starts.
constexpr float FadeInDuration = 0.4f;
constexpr float FADE_INTERVAL = 0.5f;
constexpr float FadeOutDuration = 0.5f;
constexpr float FLASH_SECONDS = 0.2f;
// Has to be longer than the flash in `StartGame`: five steps of 0.2 seconds take 1 second, which
// leaves half a second before the action runs.
constexpr float SECONDS_BEFORE_START = 1.5f;

static std::string TextOr(Message message, const std::string& otherwise) {
    const std::string text = TextOf(message);
    return text.empty() ? otherwise : text;
}

void UIOpeningTitle::Init() {
    titleLogo->SetActive(false);
    startPrompt->alpha = 0;
    cacheClearButton->Object().SetActive(false);
    loading->SetActive(false);
    SetProgress(0);

    // At a coefficient of 1 nothing changes. At 1.2 both logos shrink to 1 / 1.2, about 0.83, and
    // a `disLogoImageTrans` 500 high has 0.2 * 500 / 5 = 20 added to its y.
    const float narrowness = Utility::GetAspectRatioCoeff();
    logoImageTrans->scale = disLogoImageTrans->scale = {1 / narrowness, 1 / narrowness, 1};
    disLogoImageTrans->position.y += (narrowness - 1) * disLogoImageTrans->Size().y / 5;
}

void UIOpeningTitle::OnOpen() {
    FadeIn();
    ShowLogo();
    ShowAgreement();
}

// ---- Its looks

void UIOpeningTitle::ShowLogo() {
    titleLogo->SetActive(true);
    animator->Play("FadeIn");
}

void UIOpeningTitle::SetBackgournd(Ref<Sprite> picture) { bgImage->sprite = picture; }

void UIOpeningTitle::SetActiveCopyright(bool isFirst) {
    copyright->SetActive(isFirst);
    otherCopyright->SetActive(!isFirst);
}

void UIOpeningTitle::PlayTitleBGM() { SoundManager::I()->PlayBGM(BGM_ID::TITLE); }

// The logo is hidden while the text shows, and `ShowLogo` brings it back as the text's
// `onComplete`. The text object is made once and used again.
void UIOpeningTitle::PlayCautionTextFadeIn() {
    if (!cautionText) cautionText = Instantiate<UIOpeningCautionText>(*Object().Parent());
    titleLogo->SetActive(false);
    cautionText->Show({this, &UIOpeningTitle::ShowLogo});
}

// ---- Loading

void UIOpeningTitle::OnLoadedStart() {
    // Shuts out taps again, so loading may also begin anew after it has once finished.
    isLoadedFinish = false;
    loading->SetActive(true);
    RestartRoutine(dots, PlayWaitingDots(loadingText, TextOr(Message::DOWNLOADING, "正在下载数据")));
}

// 12.5 of 50 fills a quarter of the bar and reads "12.5M/50.0M". A total of zero leaves the bar
// empty instead of dividing by it.
void UIOpeningTitle::SetProgress(float downloaded, float total) {
    progressBarImage->SetFillAmount(total > 0 ? downloaded / total : 0);
    progressCountText->text = Format("{0:F1}M/{1:F1}M", downloaded, total);
}

void UIOpeningTitle::SetProgress(float rate) {
    progressBarImage->SetFillAmount(rate);
    // The cast cuts off the fraction: 0.999 reads 99%, so 100% does not show early.
    progressCountText->text = Format("{0}%", int(rate * 100));
}

void UIOpeningTitle::OnLoadedFinish() {
    dots.Stop();
    loading->SetActive(false);
    PlayStartButtonTween(false);
    // `EnableCacheButton` only sets the flag read here, so it has to be called before loading
    // finishes.
    cacheClearButton->Object().SetActive(isShowCacheButton);
    isLoadedFinish = true;
}

// ---- The prompt

Sequence UIOpeningTitle::NewPromptMotion() {
    promptMotion.Kill();
    Sequence motion;
    promptMotion = motion;
    return motion;
}

// One blink takes 0.4 + 0.5 + 0.5 = 1.4 seconds and repeats until another motion replaces it.
void UIOpeningTitle::PlayStartButtonTween(bool release) {
    if (release) resetLogin();
    startPrompt->alpha = 0;
    NewPromptMotion()
        .Append(TweenField(*startPrompt, startPrompt->alpha, 1, FadeInDuration))
        .AppendInterval(FADE_INTERVAL)
        .Append(TweenField(*startPrompt, startPrompt->alpha, 0, FadeOutDuration))
        .SetLoops(-1);
}

// ---- From a tap to the start. Each dialog on the way taps again when it is through.

void UIOpeningTitle::OnClickTapArea() {
    if (!isLoadedFinish || isTapToStart || (reconsentDialog && reconsentDialog->IsOpen())) return;
    // The flag is only read here. While it stays set, a tap gets no further than this dialog.
    if (GlobalDataManager::I()->IsShowAgreeDialog)
        return agreementDialog->OpenAgreeDialog({this, &UIOpeningTitle::OnClickTapArea});
    if (OpenNextConfirmation()) return;
    // Set before the login offer, because that dialog calls `StartGame` itself and does not come
    // back through here.
    isTapToStart = true;
    if (!OfferKoloLogin()) StartGame();
}

// The server names them after the title has opened, so they are looked up only now.
bool UIOpeningTitle::OpenNextConfirmation() {
    const auto& confirmations = GlobalDataManager::I()->ConfirmDialogParam;
    if (shownConfirmations >= confirmations.size()) return false;
    if (!reconsentDialog) {
        reconsentDialog = Instantiate<AgreeToRevisionDialog>(*Object().Parent());
        reconsentDialog->SetStaticParam({.OnAgreeSuccess = {this, &UIOpeningTitle::OnClickTapArea}, .Shield = shield});
        PlayOpenSE();
    }
    reconsentDialog->OpenAgreeDialog(confirmations.Share(shownConfirmations++));
    return true;
}

// Once for each version of the service.
bool UIOpeningTitle::OfferKoloLogin() {
    const KoloManager& kolo = *KoloManager::I();
    const bool wasOffered = SaveData::GetInt(SaveData::Key::ShowTitleKoloLogin, koloLoginRecommendVersion) == 1;
    if (skipKoloLoginDialog || !kolo.IsAvaiable || kolo.IsAssociate || wasOffered) return false;
    // Noted before the dialog opens, so the offer counts as made whatever the player answers.
    SaveData::SetInt(SaveData::Key::ShowTitleKoloLogin, koloLoginRecommendVersion, 1);
    if (!koloLoginDialog) koloLoginDialog = Instantiate<UITitleKoloLoginDialog>(*Object().Parent());
    return koloLoginDialog->OpenDialog(true, {}, {this, &UIOpeningTitle::StartGame});
}

void UIOpeningTitle::StartGame() {
    cacheClearButton->Object().SetActive(false);
    Sequence flash = NewPromptMotion();
    // The first step starts from wherever the blinking left the alpha, and the odd number of steps
    // leaves the prompt lit.
    for (const float alpha : {1.f, 0.f, 1.f, 0.f, 1.f})
        flash.Append(TweenField(*startPrompt, startPrompt->alpha, alpha, FLASH_SECONDS));
    Engine::CallLater(this, SECONDS_BEFORE_START, startButtonAction);
}

// ---- Its other controls

void UIOpeningTitle::OnClickClearCache() {
    PlayOpenSE();
    MessageBox::Confirm(TextOr(Message::NOTICE_CLEAR_CACHE, InChinese("キャッシュを削除しますか？")), &ClearDownloads);
}

void UIOpeningTitle::ShowAgreement() { m_toggle->SetIsOn(SaveData::GetAgreementState()); }
void UIOpeningTitle::OnToggleChange(bool isAgree) { SaveData::SaveAgreementState(isAgree); }
// Changes only the toggle. Storing the choice is the work of `OnToggleChange`.
void UIOpeningTitle::OnClickToggle() { m_toggle->SetIsOn(!m_toggle->IsOn()); }
void UIOpeningTitle::OnUserAgreeButtonClick() { YbSdkManager::Instance().YbShowAgreementView(); }
void UIOpeningTitle::OnPrivacyButtonClick() { YbSdkManager::Instance().YbShowPrivacyView(); }

}
