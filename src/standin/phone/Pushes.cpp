#include "standin/phone/Pushes.h"
#include "model/account/UserSetting.h"
#include "platform/native/NativeReceiver.h"
#include "standin/StandIn.h"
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

// Several things that happen at once may have the same words, such as ten pomms of a draw.
struct LastWords : Service {
    std::string text;
    std::uint64_t frame = 0;
};

static bool HasJustBeenSaid(const std::string& text) {
    LastWords& last = World::I().Get<LastWords>();
    const std::uint64_t frame = World::I().clock.Frame();
    const bool isSame = last.text == text && last.frame == frame;
    last.text = text;
    last.frame = frame;
    return isSame;
}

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
    StandIn::I().WhenSaved([=] {
        if (topic == PushTopic::OwnText && HasJustBeenSaid(text)) return;
        if (const auto phone = NativeReceiver::I()) phone->StartRoutine(Deliver(topic, text));
    });
}

}
