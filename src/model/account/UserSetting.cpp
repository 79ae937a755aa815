#include "model/account/UserSetting.h"

namespace Orbwell::Net {

SERIALIZER(UserSetting, IsBirthday, IsCommunity, IsParentPassword, IsStopper, NotificationSetting)
SERIALIZER(UserNotificationSetting, IsAllowKoloNotification, IsAllowKoloTicketSend, IsAllowKoloFriendRequest,
           IsAllowNotification, IsAllowTicketRequestAccepted, IsAllowTicketRequestReceived, IsAllowFriendCharaQuest,
           IsAllowFriendRequestAccepted, IsAllowFriendRequestReceived)

}
