#pragma once
#include "ui/screen/UI_Base.h"

namespace Engine {
class Animator;
class Toggle;
}
namespace Orbwell {

class AgreeToRevisionDialog;
class SlicedImageFillHorizon;
class TitleAgreementDialog;
class UIOpeningCautionText;
class UIShield;
class UITitleKoloLoginDialog;

// The title's screen. A tap leads through whatever the player still has to agree to, and then starts the game.
class UIOpeningTitle : public UI_Base {
public:
    bool HasEscapeClose() const override { return false; }

    // ---- While the game gets ready. It takes no tap before that is finished.

    void OnLoadedStart();
    void SetProgress(float downloaded, float total);  // megabytes
    void SetProgress(float rate);
    void OnLoadedFinish();

    void EnableCacheButton() { isShowCacheButton = true; }
    void SetOnStartButtonAction(Action<> action) { startButtonAction = std::move(action); }

    // ---- Its looks

    void PlayTitleBGM();
    void ShowAgreement();  // as the device has it

    // `release`: the start has failed, and the title takes a tap again.
    void PlayStartButtonTween(bool release);
    void resetLogin() { isTapToStart = false; }

    // ---- What the player does

    void OnClickTapArea();
    void OnClickClearCache();
    void OnToggleChange(bool isAgree);
    void OnClickToggle();
    void OnUserAgreeButtonClick();
    void OnPrivacyButtonClick();

    // ---- Only other editions call these

    void SetKoloRecommendVersion(std::string version) { koloLoginRecommendVersion = std::move(version); }
    void SetSkipKoloLoginDialog(bool skip) { skipKoloLoginDialog = skip; }
    void SetBackgournd(Ref<Sprite> picture);
    void SetActiveCopyright(bool isFirst);  // of the two notices
    void PlayCautionTextFadeIn();           // and the logo after it

protected:
    void Init() override;
    void OnOpen() override;

private:
    void ShowLogo();
    Sequence NewPromptMotion();
    bool OpenNextConfirmation();
    bool OfferKoloLogin();
    void StartGame();

    Ref<Animator> animator;
    Ref<Image> bgImage;
    Ref<GameObject> titleLogo;
    Ref<RectTransform> logoImageTrans, disLogoImageTrans;
    Ref<GameObject> copyright, otherCopyright;
    Ref<CanvasGroup> startPrompt;
    Ref<Button> cacheClearButton;
    Ref<Toggle> m_toggle;
    Ref<GameObject> loading;
    Ref<SlicedImageFillHorizon> progressBarImage;
    Ref<Label> progressCountText, loadingText;
    Ref<TitleAgreementDialog> agreementDialog;
    Ref<UIShield> shield;

    // Made when they are needed, which is seldom.
    Ref<AgreeToRevisionDialog> reconsentDialog;
    Ref<UITitleKoloLoginDialog> koloLoginDialog;
    Ref<UIOpeningCautionText> cautionText;

    Action<> startButtonAction;
    RoutineHandle dots;
    Tween promptMotion;
    std::size_t shownConfirmations = 0;
    std::string koloLoginRecommendVersion;
    bool skipKoloLoginDialog = false;
    bool isShowCacheButton = false;
    bool isLoadedFinish = false;
    bool isTapToStart = false;

    REFLECT(UIOpeningTitle, UI_Base, Own(animator), bgImage, titleLogo, logoImageTrans, disLogoImageTrans, copyright,
            otherCopyright, startPrompt, cacheClearButton, m_toggle, loading, progressBarImage, progressCountText,
            loadingText, agreementDialog, shield)
    METHODS(OnClickTapArea, OnClickClearCache, OnToggleChange, OnClickToggle, OnUserAgreeButtonClick,
            OnPrivacyButtonClick)
};

}
