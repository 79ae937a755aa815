/*
 * Holds push messages and the start parameter until some screen asks for them. OnFirstFrame hooks
 * the handlers up and reads the first parameter; after that each return from a pause reads it
 * again. Messages wait in a queue in the order they came, and EnqueuePushNotificationMessage takes
 * them from its front.
 */
#include "platform/native/NativeManager.h"
#include "data/GlobalDataManager.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "model/account/PushNotificationRegister.h"
#include "model/player/User.h"
#include "net/NetworkManager.h"
#include "platform/native/Native.h"

namespace Orbwell {

// Keeps the phone's gallery from showing the game's own pictures.
static void CreateNoMediaFile() {
    const std::string path = Device::I().dataPath + "/.nomedia";
    if (!Files::Exists(path)) Files::Write(path, std::string_view());
}

void NativeManager::OnFirstFrame() {
    // The token has a single slot, which this fills, while the next two are events and may have
    // other listeners beside this one.
    NativeReceiver::I()->OnPushTokenReceived = {this, &NativeManager::OnPushTokenReceived};
    NativeReceiver::I()->OnFcmReceive.Add(this, &NativeManager::OnReceivePushNotificationMessage);
    World::I().onPause.Add(this, &NativeManager::OnApplicationPause);
    leatestStartParam = Native::GetStartParam();
    CreateNoMediaFile();
}

void NativeManager::OnApplicationPause(bool pauseStatus) {
    // An empty parameter on return leaves the stored one alone, so one that no screen has read yet
    // is not lost.
    if (pauseStatus) Native::ResetStartParams();
    else if (std::string param = Native::GetStartParam(); !param.empty()) leatestStartParam = std::move(param);
}

void NativeManager::OnPushTokenReceived(std::string deviceToken) {
    // With a user Id of 0 nothing is sent, and the token is not kept.
    if (GlobalDataManager::I()->User().Id == 0) return;
    Net::PushNotificationRegisterApi api;
    api.Param.DeviceToken = std::move(deviceToken);
    api.ignoreError = true;  // it comes at any time, and nobody leaves a stage for it
    api.onEnd.Add([](Outcome outcome) {
        if (outcome == Outcome::Failed) LogError("the server hasn't taken the push token");
    });
    Net::NetworkManager::I()->Request(api);
}

void NativeManager::OnReceivePushNotificationMessage(const PushNotificationMessage& message) {
    // While a message with action "3" waits, another "3" is ignored and the first keeps its text.
    // Once that one is taken out, the next "3" is let in.
    if (!std::ranges::count(pushNotificationMessageStockList, message.action, &PushNotificationMessage::action))
        pushNotificationMessageStockList.push_back(message);
}

std::optional<PushNotificationMessage> NativeManager::EnqueuePushNotificationMessage() {
    if (!IsExistMessage()) return std::nullopt;
    // A copy, because the reference from front() dies with pop_front.
    const PushNotificationMessage message = pushNotificationMessageStockList.front();
    pushNotificationMessageStockList.pop_front();
    return message;
}

}
