/*
 * Reads a migration number and a password, and sends them with this device's ids to log in. An
 * unreadable number is reported without a request. On success the server's times are stored first,
 * then the dialog closes and `onSuccess` runs; otherwise it stays open for another try.
 */
#include "scenes/transfer/UIAdvancedLoginInputDialog.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "engine/base/Text.h"
#include "engine/ui/control/InputField.h"
#include "model/account/AdvancedAccountMigrationNumber.h"
#include "net/NetworkManager.h"
#include "platform/native/Native.h"
#include "ui/loading/Waiting.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

void UIAdvancedLoginInputDialog::OpenDialog(Action<> onLoggedIn) {
    onSuccess = std::move(onLoggedIn);
    DialogBase::OpenDialog();
}

// Joins the four fields before reading them: "+123", "456", "789" and "012" give 123456789012.
// Spaces around the whole and one leading plus are dropped. What is left must read as a 64-bit
// number, or there is no value.
std::optional<std::int64_t> UIAdvancedLoginInputDialog::Number() const {
    std::string joined;
    for (const Ref<InputField>& field : numberFields) joined += field->Text();
    // A view into `joined`, which has to live as long as it is read.
    std::string_view digits = Trim(joined);
    if (digits.starts_with('+')) digits.remove_prefix(1);
    return ReadNumber<std::int64_t>(digits);
}

void UIAdvancedLoginInputDialog::OnClickOk() {
    if (!TakeTap()) return;
    const auto number = Number();
    if (!number)
        return MessageBox::Tell(TextOf(Message::INPUT_WARRING_ADVANCEDLOGIN_LIMIT),
                                {.sound = SE_ID::APPEAR_MENU_WINDOW});

    Net::AdvancedAccountLoginByMigrationNumberApi api;
    api.Param.GameServiceId = Native::getGameServicePlayerId();
    api.Param.Ud = NetworkNative::getUniqueDeviceId();
    api.Param.MigrationNumber = *number;
    api.Param.Password = passwordField->Text();
    api.Param.PurchaseType = Native::GetPurchaseType();
    api.HoldWhileSent([] { return Waiting::Dimmed(); });
    api.onSuccess.Add(this, [this](Net::AdvancedAccountLoginByMigrationNumberResponse& response) {
        GlobalDataManager::I()->ReleaseTime = response.ReleaseTime;
        GlobalDataManager::I()->Time.SetServerTime(response.ServerTime);
        CloseSilently(onSuccess);
    });
    Net::NetworkManager::I()->Request(api);
}

}
