/*
 * Shows nine flags as switches and sends them as one record on closing. A table of member pointers
 * ties each switch to its flag, both when the stored record is laid out and when the choice is
 * read back. Closing compares the two records and asks the server only if they differ.
 */
#include "outgame/option/UINotificationSettingDialog.h"
#include "engine/ui/Canvas.h"
#include "outgame/option/UserSettingRequest.h"
#include "platform/kolo/KoloManager.h"
#include "ui/select/UISelectButtonGroup.h"

namespace Orbwell {

using Setting = Net::UserNotificationSetting;

// Entry i belongs to switches[i], so the order and the count of 9 must match the header's array. A
// tenth flag without a tenth switch would be read past its end.
constexpr std::array FLAGS{
    &Setting::IsAllowKoloNotification, &Setting::IsAllowKoloTicketSend,        &Setting::IsAllowKoloFriendRequest,
    &Setting::IsAllowNotification,     &Setting::IsAllowTicketRequestAccepted, &Setting::IsAllowTicketRequestReceived,
    &Setting::IsAllowFriendCharaQuest, &Setting::IsAllowFriendRequestAccepted, &Setting::IsAllowFriendRequestReceived};

// The buttons of a switch.
constexpr int NOTIFY = 0;
constexpr int SILENT = 1;

constexpr float GREYED_ALPHA = 0.4f;

static Setting Stored() {
    // Without a stored record a default one stands in, both for filling the switches and for the
    // comparison on closing.
    const auto setting = StoredUserSetting().NotificationSetting;
    return setting ? *setting : Setting();
}

void UINotificationSettingDialog::OnInit() {
    for (const auto& group : switches) group->OnSelectChanged.Add(this, &UINotificationSettingDialog::ShowDetails);
}

void UINotificationSettingDialog::OnOpen() {
    const Setting stored = Stored();
    for (std::size_t i = 0; i < FLAGS.size(); ++i) switches[i]->SetUp(stored.*FLAGS[i] ? NOTIFY : SILENT);
    koloNotificationRoot->SetActive(KoloManager::I()->IsAssociate);
    ShowDetails();
}

Setting UINotificationSettingDialog::Chosen() const {
    Setting chosen;
    for (std::size_t i = 0; i < FLAGS.size(); ++i) chosen.*FLAGS[i] = switches[i]->CurrentSelectIndex() == NOTIFY;
    return chosen;
}

// Greyed out, they keep their values.
void UINotificationSettingDialog::ShowDetails() {
    const auto enable = [](CanvasGroup& details, bool isEnabled) {
        details.isInteractable = isEnabled;
        details.alpha = isEnabled ? 1 : GREYED_ALPHA;
    };
    // The switch for the whole section lies outside the group it greys out, so it can be turned on
    // again.
    enable(*koloContentDetailGroup, Chosen().IsAllowKoloNotification);
    enable(*contentDetailGroup, Chosen().IsAllowNotification);
}

void UINotificationSettingDialog::OnClickClose() {
    if (!IsOpened()) return;
    // A flag turned off and on again makes the records equal, and no request is sent.
    if (Chosen() == Stored()) return CloseDialog();
    Net::UserSettingUpdateNotificationApi api;
    api.Param.UserNotificationSetting = std::make_shared<Setting>(Chosen());
    // The answer is stored before the dialog closes. If the request fails, it stays open with the
    // choices as they are.
    RequestUserSetting(api, {this, [this] { CloseDialog(); }});
}

}
