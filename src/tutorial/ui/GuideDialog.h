#pragma once
#include "tutorial/ui/GuideBox.h"

namespace Engine {
class ContentFitter;
}

namespace Orbwell {

class CPKBindInfo;

// What is put into a text, or whether there is none.
ENUM(GuideFormatType, int, None, TicketHolder, DisableText)

// A window in which somebody explains something, with a body from a bundle: pictures, or a movie. The player closes it.
class GuideDialog : public GuideBox {
public:
    MEMBER_ENUM(HeightFormat, int, SizeFit, Custom, None)

    static std::string GetIngameGuideDialogPath(int stageId);

    // Calls when the body is there. A lesson can do without one that can't be had.
    void Set(const std::string& bundle, Action<> onComplete);

    // ---- How it looks

    void SetText(const std::string& text, GuideFormatType type = GuideFormatType::None);
    void SetTextOffset(Vec3 offset);
    void SetHeight(HeightFormat format, float height);  // fits what is in it, else
    void SetUIRootLocalPosition(Vec3 place);
    void SetOverLay();  // even above errors of the network: nothing may be sent meanwhile
    Tween SetFadeAlpha(float alpha, float seconds);

    // ---- Its buttons, and the back key with them

    virtual void SetButtonInteractable(bool usable);
    void SetDelayActiveButton(float seconds);
    virtual void OnClickCloseButton();
    void EscapeClose() override { OnClickCloseButton(); }

    // When the body is there. The button is back a moment later.
    void PlayMovieFile(Shared<CPKBindInfo> pack, std::string movie);

protected:
    virtual std::vector<Ref<Button>> Buttons() const { return {okButton}; }
    bool CanEscapeClose() const;
    void SetUsable(bool usable);

    Ref<Button> okButton;

private:
    Routine ActivateLater(float seconds);
    Routine PlayMovie(Shared<CPKBindInfo> pack, std::string movie);
    void PlayButtonActiveAnimation();

    Ref<GameObject> guideRoot, loadGuide;
    Ref<RectTransform> uiRootTrans;
    Ref<ContentFitter> sizeFitter;
    Ref<Image> fade;
    bool isLoading = false;
    bool isUsable = true;
    Tween fading;

    REFLECT(GuideDialog, GuideBox, okButton, guideRoot, uiRootTrans, sizeFitter, fade)
    METHODS(OnClickCloseButton)
};

// One with a title, which may also ask.
class GuideCustomDialog : public GuideDialog {
public:
    MEMBER_ENUM(ButtonType, int, Ok, YesNo)
    MEMBER_ENUM(Result, int, OK, Yes, No)

    void SetupButtons(ButtonType type);
    Action<Result> onClickAction;  // hears the first answer

    void SetButtonInteractable(bool usable) override { SetUsable(usable); }  // they pulse only after a delay
    void SetTitleText(const std::string& text);
    void SetGuideTextFontSize(float size);

    void OnClickOk() { Answer(Result::OK); }
    void OnClickYes() { Answer(Result::Yes); }
    void OnClickNo() { Answer(Result::No); }
    void OnClickCloseButton() override;

private:
    std::vector<Ref<Button>> Buttons() const override;
    void Answer(Result result);

    Ref<GameObject> titleHeader, logoHeader, questionRoot;
    Ref<Label> titleText;
    Ref<Button> yesButton, noButton;
    ButtonType openButtonType{};

    REFLECT(GuideCustomDialog, GuideDialog, titleHeader, logoHeader, questionRoot, titleText, yesButton, noButton)
    METHODS(OnClickOk, OnClickYes, OnClickNo)
};

}
