/*
 * Fills, opens and closes the message box. Open sets texts, buttons and look, and keeps the
 * buttons locked until the opening animation reports its end through OpenAction. A press goes
 * through OnButton, which locks them again, hands out the result and closes. Close, Avoid and the
 * automatic closing end the box without a result.
 */
#include "ui/message/Dialog.h"
#include "core/util/SceneObjects.h"

namespace Orbwell {

static void SetLabel(Ref<Label> label, const std::string& text) {
    if (label) label->text = text;
}

void Dialog::OnInit() {
    const auto textOf = [](Ref<Label> label) { return label ? label->text : std::string(); };
    // Taken from the labels before any opening changes them, so that a box opened without an
    // option gets these texts and sizes back.
    defaultOption = {.YesButtonColor = yesButtonColor,
                     .NoButtonText = textOf(noButtonText),
                     .OKButtonText = textOf(okButtonText),
                     .YesButtonText = textOf(yesButtonText),
                     .BodyFontSize = bodyText ? bodyText->fontSize : 24};
}

// ---- Opening

bool Dialog::Open(ButtonType type, const std::string& title, const std::string& body, Action<Result> onClick,
                  Action<> onOpen, Action<> onClose, std::optional<Option> option, Action<> onEscClick,
                  TextAnchor alignment) {
    // Comes first, so that a refused opening leaves the texts and the pending answer of the box as
    // they were.
    if (!OpenDialog(true, std::move(onOpen), std::move(onClose))) return false;
    SetTitleText(title);
    SetBodyText(body, alignment);
    // Must precede Apply, which needs the button type to decide whether a Yes label shows, after
    // both were hidden here.
    SetupButtons(type);
    Apply(option.value_or(defaultOption));
    LockButtons();
    onClickAction = std::move(onClick);
    onEscClickEvent = std::move(onEscClick);
    // A condition set for an earlier opening must not close this one.
    autoClose.Stop();
    return true;
}

void Dialog::OpenAction(Action<> onComplete) {
    DialogBase::OpenAction({this, [this, onComplete] {
                                onComplete();
                                // The callback just run may have closed the box, and then its
                                // buttons stay locked.
                                if (IsOpened()) EnableButtons();
                            }});
}

void Dialog::SetTitleText(const std::string& text) {
    if (!titleText) return;
    const bool wasShown = titleText->IsEnabled();
    const bool shown = !text.empty();
    titleText->text = text;
    // The height changes only when the title comes or goes: a box of 300 loses 40 once and stays
    // at 260 through further openings without a title.
    if (shown == wasShown) return;
    titleText->SetEnabled(shown);
    if (bgRectTrans) bgRectTrans->sizeDelta.y += shown ? TitleHeight : -TitleHeight;
    SetActiveCheck(titleBg, shown);
    SetActiveCheck(noTitleBg, !shown);
}

void Dialog::SetBodyText(const std::string& text, TextAnchor alignment) {
    if (!bodyText) return;
    std::string lines;
    // A carriage return before a line feed is dropped, and a lone one becomes a line feed, so each
    // kind of line end gives one break.
    for (std::size_t i = 0; i < text.size(); ++i) {
        if (text[i] != '\r') lines += text[i];
        else if (i + 1 == text.size() || text[i + 1] != '\n') lines += '\n';
    }
    bodyText->text = lines;
    bodyText->alignment = alignment;
}

void Dialog::SetBodyTextFontSize(int fontSize) {
    if (bodyText) bodyText->fontSize = bodyText->largestSize = fontSize;
}

// ---- Buttons

static void SetShown(Ref<Button> button, bool shown) {
    if (!button) return;
    button->SetEnabled(shown);
    SetEnableCheck(button->Object().GetComponent<Image>(), shown);
}

void Dialog::SetupButtons(ButtonType type) {
    openButtonType = type;
    const bool hasOk = type == ButtonType::OK || type == ButtonType::OKAndCloseField;
    SetShown(okButton, hasOk);
    SetEnableCheck(okButtonText, hasOk);
    SetShown(noButton, type == ButtonType::YesNo);
    SetEnableCheck(noButtonText, type == ButtonType::YesNo);
    SetShown(yesButton, HasYes());
    SetEnableCheck(yesButtonText, false);  // the option shows the one of its colour
    SetEnableCheck(yesRedButtonText, false);
}

// With a margin of 40, a text 80 wide gives a button 120 wide. A margin of 0 leaves the width
// alone.
static void MatchWidth(Ref<Button> button, Ref<Label> label, float margin) {
    if (margin <= 0 || !button || !label) return;
    RectTransform& rect = RectOf(button->Object());
    rect.SetSize({label->PreferredWidth() + margin, rect.Size().y});
}

void Dialog::Apply(const Option& option) {
    SetBodyTextFontSize(option.BodyFontSize);
    SetLabel(okButtonText, option.OKButtonText);
    MatchWidth(okButton, okButtonText, option.MatchButtonWidthOnText);
    SetLabel(noButtonText, option.NoButtonText);
    MatchWidth(noButton, noButtonText, option.MatchButtonWidthOnText);
    if (!yesButton) return;

    const bool isRed = option.YesButtonColor == ButtonColor::Red;
    const auto sprite = isRed ? redButtonSprite : yellowButtonSprite;
    const auto image = yesButton->Object().GetComponent<Image>();
    if (sprite && image) image->sprite = sprite;
    const auto label = isRed ? yesRedButtonText : yesButtonText;
    SetEnableCheck(label, HasYes());
    SetLabel(label, option.YesButtonText);
    MatchWidth(yesButton, label, option.MatchButtonWidthOnText);
}

static void SetInteractable(Ref<Button> button, bool interactable) {
    if (button) button->isInteractable = interactable;
}

void Dialog::LockButtons() {
    for (const auto& button : {okButton, noButton, yesButton, closeField}) SetInteractable(button, false);
}

void Dialog::EnableButtons() {
    for (const auto& button : {okButton, noButton, yesButton}) SetInteractable(button, true);
    // A tap beside the buttons counts only for the type that asks for it.
    SetInteractable(closeField, openButtonType == ButtonType::OKAndCloseField);
}

// ---- The answer

void Dialog::OnButton(Result result) {
    LockButtons();
    // The stored action is emptied before it runs, so it can't be called twice, even if it leads
    // back here itself.
    std::exchange(onClickAction, {})(result);
    CloseDialog();
}

void Dialog::EscapeClose() {
    // An own action replaces the press entirely, and closing is then up to that action.
    if (onEscClickEvent) onEscClickEvent();
    else OnButton(openButtonType == ButtonType::YesNo ? Result::No : Result::OK);
}

// ---- Closing without one

void Dialog::Close(Action<float> onUpdate, Action<> onComplete) {
    autoClose.Stop();
    // Dropped even if the box isn't fully open, so the back key falls back to a button's result.
    onEscClickEvent = {};
    if (IsOpened()) CloseDialog(std::move(onUpdate), std::move(onComplete));
}

void Dialog::Avoid(Action<float> onUpdate, Action<> onComplete) {
    autoClose.Stop();
    if (IsOpened()) AvoidDialog(std::move(onUpdate), std::move(onComplete));
}

void Dialog::StartAutoClose(std::function<bool()> waitWhile, Action<> onComplete) {
    RestartRoutine(autoClose, AutoClose(std::move(waitWhile), std::move(onComplete)));
}

Routine Dialog::AutoClose(std::function<bool()> waitWhile, Action<> onComplete) {
    co_await Until([=] { return !waitWhile(); });
    // The base's Close, because the one of this class would stop autoClose, the very routine that
    // is running here.
    UI_Base::Close(std::move(onComplete));
}

}
