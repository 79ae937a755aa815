/*
 * Registers the push messages' fields, with the device token marked Secret.
 */
#include "model/account/PushNotificationRegister.h"

namespace Orbwell::Net {

SERIALIZER(PushNotificationRegisterRequest, Secret(DeviceToken))
SERIALIZER(PushNotificationRegisterResponse)

}
