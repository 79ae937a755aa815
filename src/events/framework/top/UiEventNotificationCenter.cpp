/*
 * Keeps one listener for each key and calls it within Dispatch; an answer comes back through the
 * actions that the notification carries.
 */
#include "events/framework/top/UiEventNotificationCenter.h"

namespace Orbwell {

void UiEventNotificationCenter::AddEventListener(const std::string& key, OnNotification listener) {
    // A new key gets an empty entry here, which the test below then fills.
    OnNotification& present = eventListenerDic[key];
    if (!present || present.HasLostOwner()) present = std::move(listener);
}

// A copy is called: it may end by removing itself.
bool UiEventNotificationCenter::Dispatch(const std::string& key, const UiEventNotification& notification) const {
    const auto found = eventListenerDic.find(key);
    if (found == eventListenerDic.end()) return false;
    OnNotification(found->second)(notification);
    return true;
}

Ask<> UiEventNotificationCenter::DispatchAndWait(const std::string& key,
                                                 const UiEventNotification& notification) const {
    return Ask<>([&](auto done) {
        // The caller's notification stays as it is. In the copy, done replaces the actions it had,
        // so those aren't called.
        UiEventNotification asked = notification;
        asked.actionArray = {done};
        Dispatch(key, asked);
    });
}

}
