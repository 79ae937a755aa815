#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

struct PushNotificationRegisterRequest : Model<PushNotificationRegisterRequest> {
    std::optional<std::string> DeviceToken;
};

struct PushNotificationRegisterResponse : Model<PushNotificationRegisterResponse> {};

// Tells the server how push messages reach this phone.
ENDPOINT(PushNotificationRegisterApi, PushNotificationRegisterRequest, PushNotificationRegisterResponse, Post,
         "/api/push-notification/register", authorize)

}
