/*
 * Names the serialized fields of the player's settings and of the calls that read or change them.
 * Parental passwords are marked Secret wherever they are sent.
 */
#include "model/account/UserSetting.h"

namespace Orbwell::Net {

// NotificationSetting is an object within this one, so its nine flags are listed under their own
// type on the next line.
SERIALIZER(UserSetting, IsBirthday, IsCommunity, IsParentPassword, IsStopper, NotificationSetting)
SERIALIZER(UserNotificationSetting, IsAllowKoloNotification, IsAllowKoloTicketSend, IsAllowKoloFriendRequest,
           IsAllowNotification, IsAllowTicketRequestAccepted, IsAllowTicketRequestReceived, IsAllowFriendCharaQuest,
           IsAllowFriendRequestAccepted, IsAllowFriendRequestReceived)

SERIALIZER(UserSettingResponse, UserSetting)
SERIALIZER(UserSettingCheckParentalPasswordRequest, Secret(Password))
SERIALIZER(UserSettingCheckParentalPasswordResponse, Check)
SERIALIZER(UserSettingSetParentalPasswordRequest, Secret(Password), Secret(ConfirmPassword))
SERIALIZER(UserSettingResetParentalPasswordRequest, Secret(Password))
SERIALIZER(UserSettingStopperRequest)
SERIALIZER(UserSettingRegisterBirthdayRequest, Year, Month)
SERIALIZER(UserSettingUpdateNotificationRequest, UserNotificationSetting)

}
