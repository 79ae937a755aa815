/*
 * Checks that the two required fields are filled, builds a mail text from the form and the
 * device's data, and opens it in the phone's mail app through a mailto address.
 */
#include "scenes/transfer/UIContactInputDialog.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "engine/device/Device.h"
#include "engine/http/Http.h"
#include "engine/ui/control/InputField.h"
#include "platform/native/Native.h"

namespace Orbwell {

void UIContactInputDialog::OnClickSend() {
    if (!TakeTap()) return;
    // The other fields may stay empty and go into the text as they are.
    if (nameField->Text().empty() || myCharaField->Text().empty())
        return CommonUIManager::I()->OpenOKDialog(TextOf(Message::CONTACT_CHECK_ERROR));

    // The nine values are matched to the text's placeholders by position, so their order has to
    // agree with the message.
    const std::string body =
        TextOf(Message::CONTACT_FORMAT, nameField->Text(), myCharaField->Text(), birthDayYearField->Text(),
               birthDayMonthField->Text(), startDateField->Text(), lastLoginField->Text(), terminalField->Text(),
               Device::I().model, NetworkNative::getNativeVersionName());
    // Subject and body are encoded because a typed "&" would otherwise end the body early.
    Device::I().openAddress(fmt::format("mailto:{}?subject={}&body={}", TextOf(Message::CONTACT_MAIL_ADRESS),
                                        UrlEncode(TextOf(Message::CONTACT_TITLE)), UrlEncode(body)));
}

}
