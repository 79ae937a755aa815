#pragma once
#include "ui/screen/DialogBase.h"

namespace Orbwell {

// The message box: a title or none, a text, and one or two buttons, one of which it reports.
class Dialog : public DialogBase {
public:
    MEMBER_ENUM(ButtonType, int, OK, YesNo, OKAndCloseField, Yes)
    MEMBER_ENUM(Result, int, OK, Yes, No)
    MEMBER_ENUM(ButtonColor, int, Yellow, Red)

    // The look of one opening.
    struct Option {
        ButtonColor YesButtonColor = ButtonColor::Yellow;
        std::string NoButtonText;
        std::string OKButtonText;
        std::string YesButtonText;
        float MatchButtonWidthOnText = 0;  // above 0: buttons are that much wider than their texts
        int BodyFontSize = 24;
    };

    // The box answers at most once, before it closes. The back key presses No or OK, unless it has its own action.
    bool Open(ButtonType type, const std::string& title, const std::string& body, Action<Result> onClick = {},
              Action<> onOpen = {}, Action<> onClose = {}, std::optional<Option> option = {}, Action<> onEscClick = {},
              TextAnchor alignment = TextAnchor::MiddleCenter);

    // Only once it is fully open.
    void Close(Action<float> onUpdate = {}, Action<> onComplete = {});
    using UI_Base::Avoid;
    void Avoid(Action<float> onUpdate, Action<> onComplete = {});

    // Without an answer, as soon as the condition no longer holds.
    void StartAutoClose(std::function<bool()> waitWhile, Action<> onComplete = {});

    Option GetDefaultOptionCopy() const { return defaultOption; }
    void SetTitleText(const std::string& text);
    void SetBodyText(const std::string& text, TextAnchor alignment = TextAnchor::MiddleCenter);
    void SetBodyTextFontSize(int fontSize);
    void SetupButtons(ButtonType type);
    void LockButtons();
    void EnableButtons();

    void OnClickOk() { OnButton(Result::OK); }
    void OnClickYes() { OnButton(Result::Yes); }
    void OnClickNo() { OnButton(Result::No); }
    void OnButton(Result result);

    void EscapeClose() override;

protected:
    void OnInit() override;
    void OpenAction(Action<> onComplete) override;

private:
    static constexpr float TitleHeight = 40;  // what a title adds to the box

    bool HasYes() const { return openButtonType == ButtonType::YesNo || openButtonType == ButtonType::Yes; }
    void Apply(const Option& option);
    Routine AutoClose(std::function<bool()> waitWhile, Action<> onComplete);

    Ref<RectTransform> bgRectTrans;
    Ref<GameObject> titleBg, noTitleBg;
    Ref<Label> titleText, bodyText;
    Ref<Button> okButton, noButton, yesButton, closeField;
    Ref<Label> okButtonText, noButtonText, yesButtonText, yesRedButtonText;
    Ref<Sprite> redButtonSprite, yellowButtonSprite;
    ButtonColor yesButtonColor = ButtonColor::Yellow;

    Option defaultOption;
    ButtonType openButtonType = ButtonType::OK;
    Action<Result> onClickAction;
    Action<> onEscClickEvent;
    RoutineHandle autoClose;

    REFLECT(Dialog, DialogBase, Optional(bgRectTrans), Optional(titleBg), Optional(noTitleBg), titleText, bodyText,
            okButton, Optional(okButtonText), noButton, Optional(noButtonText), yesButton, Optional(yesButtonText),
            Optional(yesRedButtonText), Optional(redButtonSprite), Optional(yellowButtonSprite), yesButtonColor,
            Optional(closeField))
    METHODS(OnClickOk, OnClickYes, OnClickNo)
};

}
