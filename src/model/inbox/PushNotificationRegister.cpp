/*
 * Serializes the registration for push notifications, its DeviceToken wrapped in Secret.
 */
#include "model/inbox/PushNotificationRegister.h"

namespace Orbwell::Net {

SERIALIZER(PushNotificationRegisterRequest, Secret(DeviceToken))
SERIALIZER(PushNotificationRegisterResponse)

}
