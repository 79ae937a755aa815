/*
 * Takes a parental password either to set it, typed twice, or to remove it, and sends the matching
 * request. OnOpen shows the form for the type that was given beforehand. Both submit handlers end
 * in Submit, which blocks the button and closes the dialog once the request has succeeded.
 */
#include "outgame/option/UIFamilyPeaceSettingDialog.h"
#include "core/text/MessageManager.h"
#include "engine/base/Utf8.h"
#include "engine/ui/control/InputField.h"
#include "outgame/option/UserSettingRequest.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

constexpr int PASSWORD_LENGTH = 4;
constexpr float HEIGHT_TO_SET = 520;
constexpr float HEIGHT_TO_REMOVE = 400;

void UIFamilyPeaceSettingDialog::OnOpen() {
    const bool isToSet = diologType == FamilyPeaceSettingType::On;
    // The dialog can be opened again, so what was typed last time is wiped, in the hidden form
    // too.
    for (const auto& field : {passwordFiled, confirmPasswordFiled, trueOffPasswordFiled}) field->SetText({});
    FamilyPeaceSettingOnContent->SetActive(isToSet);
    FamilyPeaceSettingOffContent->SetActive(!isToSet);
    MoveRootTrans()->sizeDelta.y = isToSet ? HEIGHT_TO_SET : HEIGHT_TO_REMOVE;
}

template<class Api>
void UIFamilyPeaceSettingDialog::Submit(Api api, Ref<Button> button) {
    button->isInteractable = false;
    // The action that frees the button travels with the request. Only success closes the dialog,
    // so after a failure it is still there.
    api.Hold(Action<>(button.Get(), [button] { button->isInteractable = true; }));
    RequestUserSetting(std::move(api), {this, [this] { CloseDialog(); }});
}

void UIFamilyPeaceSettingDialog::OnSubmitTrueOnButtonClick() {
    if (!TakeTap()) return;
    const std::string& password = passwordFiled->Text();
    if (password != confirmPasswordFiled->Text())
        return MessageBox::Tell(TextOf(Message::INPUT_WARRING_PASSWORD_NOT_SAME));
    // The two entries are equal by now, so one check does for both.
    if (Utf8::Length(password) != PASSWORD_LENGTH)
        return MessageBox::Tell(TextOf(Message::INPUT_WARRING_PASSWORD_LIMIT));

    Net::UserSettingSetParentalPasswordApi api;
    api.Param.Password = api.Param.ConfirmPassword = password;
    Submit(api, submitTrueOnButton);
}

void UIFamilyPeaceSettingDialog::OnSubmitTrueOffButtonClick() {
    if (!TakeTap()) return;
    Net::UserSettingResetParentalPasswordApi api;
    // The entry is sent as typed, without a check of its length.
    api.Param.Password = trueOffPasswordFiled->Text();
    Submit(api, submitTrueOffButton);
}

}
