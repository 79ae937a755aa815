#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct UserNotificationSetting;

struct UserSetting : Model<UserSetting> {
    bool IsBirthday = false;
    bool IsCommunity = false;
    bool IsParentPassword = false;
    bool IsStopper = false;
    std::shared_ptr<UserNotificationSetting> NotificationSetting;
};

struct UserNotificationSetting : Model<UserNotificationSetting> {
    bool IsAllowKoloNotification = false;
    bool IsAllowKoloTicketSend = false;
    bool IsAllowKoloFriendRequest = false;
    bool IsAllowNotification = false;
    bool IsAllowTicketRequestAccepted = false;
    bool IsAllowTicketRequestReceived = false;
    bool IsAllowFriendCharaQuest = false;
    bool IsAllowFriendRequestAccepted = false;
    bool IsAllowFriendRequestReceived = false;
};

}
