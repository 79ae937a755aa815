/*
 * Turns the text that the Java side sends into calls of the callbacks and events that wait for it,
 * with an empty text meaning failure.
 */
#include "platform/native/NativeReceiver.h"

namespace Orbwell {

void NativeReceiver::setGCMRegistrationId(std::string RegistrationId) {
    // An empty id never reaches the listener.
    if (!RegistrationId.empty()) OnPushTokenReceived(std::move(RegistrationId));
}

void NativeReceiver::OnFcmMessageReceived(std::string jsonStr) {
    PushNotificationMessage message;
    ReadFields(jsonStr, message);
    OnFcmReceive(message);
}

// A purchase that waits hears that this was not its answer.
void NativeReceiver::OnRestoredPurchase(std::string apiResponse) {
    OnRestoredPurchaseAction(!apiResponse.empty(), apiResponse);
    OnCompletePurchaseAction(false, "");
}

}
