#include "standin/phone/Pushes.h"
#include "model/account/UserSetting.h"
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

void SendPush(PushTopic topic, const std::string& text) {
    const auto all = ThePlayer().UserSetting;
    if (const auto settings = all ? all->NotificationSetting : nullptr) {
        if (!settings->IsAllowNotification) return;
        for (const auto& [about, isAllowed] : SWITCHES)
            if (about == topic && !((*settings).*isAllowed)) return;
    }
    Phone::I().Push(int(topic), text);
}

}
