#include "standin/phone/Pushes.h"
#include "model/account/UserSetting.h"
#include "platform/native/NativeReceiver.h"
#include "standin/phone/Phone.h"
#include "standin/world/Player.h"

namespace Orbwell {

using Notices = Net::UserNotificationSetting;

constexpr std::pair<PushTopic, bool Notices::*> SWITCHES[] = {
    {PushTopic::TicketGranted, &Notices::IsAllowTicketRequestAccepted},
    {PushTopic::TicketWanted, &Notices::IsAllowTicketRequestReceived},
    {PushTopic::GuestInTown, &Notices::IsAllowFriendCharaQuest},
    {PushTopic::NewFriend, &Notices::IsAllowFriendRequestAccepted},
    {PushTopic::FriendRequest, &Notices::IsAllowFriendRequestReceived},
};

// On its way for a moment: a screen that the player is opening comes first, and the message waits behind it.
static Routine Deliver(PushTopic topic, std::string text) {
    co_await Seconds(1);
    Phone::I().Push(int(topic), text);
}

void SendPush(PushTopic topic, const std::string& text) {
    const auto all = ThePlayer().UserSetting;
    if (const auto settings = all ? all->NotificationSetting : nullptr) {
        if (!settings->IsAllowNotification) return;
        for (const auto& [about, isAllowed] : SWITCHES)
            if (about == topic && !((*settings).*isAllowed)) return;
    }
    if (const auto phone = NativeReceiver::I()) phone->StartRoutine(Deliver(topic, text));
}

}
