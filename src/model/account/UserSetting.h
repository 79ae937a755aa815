/*
 * Holds the player's settings and the authorized calls that change them. Six of the seven
 * endpoints return UserSettingResponse, so the caller can replace its settings as a whole after a
 * change. The password check returns a bool instead and leaves the caller's copy as it is.
 */
#pragma once
#include "net/Api.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct UserNotificationSetting;

struct UserSetting : Model<UserSetting> {
    bool IsBirthday = false;
    bool IsCommunity = false;
    bool IsParentPassword = false;
    bool IsStopper = false;
    // The type is declared above and defined below, which is enough for a Shared.
    Shared<UserNotificationSetting> NotificationSetting;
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

    // Compares the packed forms instead of naming the nine flags, so a new flag needs no change
    // here as long as Pack() takes it in. It can tell whether an edited copy differs from the
    // stored settings.
    bool operator==(const UserNotificationSetting& other) const { return Pack() == other.Pack(); }
};

// ---- Each answers with all settings as they are then, but for the check of a password

struct UserSettingResponse : Model<UserSettingResponse> {
    Shared<Net::UserSetting> UserSetting;
};

struct UserSettingCheckParentalPasswordRequest : Model<UserSettingCheckParentalPasswordRequest> {
    std::optional<std::string> Password;
};

struct UserSettingCheckParentalPasswordResponse : Model<UserSettingCheckParentalPasswordResponse> {
    bool Check = false;
};

struct UserSettingSetParentalPasswordRequest : Model<UserSettingSetParentalPasswordRequest> {
    std::optional<std::string> Password;
    // Setting a password takes it twice, while the check and the reset take it once.
    std::optional<std::string> ConfirmPassword;
};

struct UserSettingResetParentalPasswordRequest : Model<UserSettingResetParentalPasswordRequest> {
    std::optional<std::string> Password;
};

// Has no fields because the path tells what is meant: set-stopper and reset-stopper share this
// request.
struct UserSettingStopperRequest : Model<UserSettingStopperRequest> {};

struct UserSettingRegisterBirthdayRequest : Model<UserSettingRegisterBirthdayRequest> {
    // Year and Month start at 0, which is no valid month, so fill in both before sending. There is
    // no field for the day.
    int Year = 0;
    int Month = 0;
};

struct UserSettingUpdateNotificationRequest : Model<UserSettingUpdateNotificationRequest> {
    // Carries the whole set of flags, not a single change. A new object has them all false, so
    // start from the current settings and change the one that is meant.
    Shared<Net::UserNotificationSetting> UserNotificationSetting;
};

ENDPOINT(UserSettingCheckParentalPasswordApi, UserSettingCheckParentalPasswordRequest,
         UserSettingCheckParentalPasswordResponse, Post, "/api/user-setting/check-parental-password", authorize)
ENDPOINT(UserSettingSetParentalPasswordApi, UserSettingSetParentalPasswordRequest, UserSettingResponse, Post,
         "/api/user-setting/set-parental-password", authorize)
ENDPOINT(UserSettingResetParentalPasswordApi, UserSettingResetParentalPasswordRequest, UserSettingResponse, Post,
         "/api/user-setting/reset-parental-password", authorize)
ENDPOINT(UserSettingSetStopperApi, UserSettingStopperRequest, UserSettingResponse, Post,
         "/api/user-setting/set-stopper", authorize)
ENDPOINT(UserSettingResetStopperApi, UserSettingStopperRequest, UserSettingResponse, Post,
         "/api/user-setting/reset-stopper", authorize)
ENDPOINT(UserSettingRegisterBirthdayApi, UserSettingRegisterBirthdayRequest, UserSettingResponse, Post,
         "/api/user-setting/register-birthday", authorize)
ENDPOINT(UserSettingUpdateNotificationApi, UserSettingUpdateNotificationRequest, UserSettingResponse, Post,
         "/api/user-setting/update-notification", authorize)

}
