#pragma once
#include <deque>
#include "platform/native/NativeReceiver.h"

namespace Orbwell {

// Keeps what the phone hands over unasked, until a screen has time for it: push messages, and the parameter that the
// game was started with.
class NativeManager : public Singleton<NativeManager> {
public:
    const std::string& LeatestStartParam() const { return leatestStartParam; }
    void ResetLeatestStartParam() { leatestStartParam.clear(); }

    // At most one message of each action waits. Despite its name, the second takes the oldest one out.
    bool IsExistMessage() const { return !pushNotificationMessageStockList.empty(); }
    std::optional<PushNotificationMessage> EnqueuePushNotificationMessage();

private:
    void OnFirstFrame() override;
    void OnApplicationPause(bool pauseStatus);
    void OnPushTokenReceived(std::string deviceToken);
    void OnReceivePushNotificationMessage(const PushNotificationMessage& message);

    std::string leatestStartParam;
    std::deque<PushNotificationMessage> pushNotificationMessageStockList;

    REFLECT(NativeManager, Behaviour)
};

}
