/*
 * Keeps one component that passes account and playing-time messages on to the callbacks the game
 * has set, and answers simple questions from the device's data.
 */
#include "platform/YbSdkManager.h"
#include <nlohmann/json.hpp>
#include "engine/device/Device.h"

namespace Orbwell {

YbSdkManager& YbSdkManager::Instance() {
    GameObject& kept = World::I().Kept();
    if (const auto instance = kept.FindComponent<YbSdkManager>()) return *instance;
    return kept.AddChild("YbSdkManager").AddComponent<YbSdkManager>();
}

// On a desk there is one account, and the answer comes at once.
void YbSdkManager::SwitchAccount() { World::I().Send("YbSdkManager", "onSwitchAccountCallback"); }

void YbSdkManager::onSwitchAccountCallback() { OnSwitchAccountCallBack(); }

void YbSdkManager::SetPhoneLevel(Action<int> callback) const {
    const float gigabytes = Device::I().memoryMegabytes / 1024.f;
    // The limit lies a little under 4, so 4096 MB (4.0) gives 45 and 3072 MB (3.0) gives 30.
    callback(gigabytes < 3.9f ? 30 : 45);
}

bool YbSdkManager::HasNotchScreen() const {
    const Device& device = Device::I();
    return device.safeArea.Size().y < device.screenSize.y;
}

void YbSdkManager::onAddGameTimeCallBack(std::string json) {
    const auto report = nlohmann::json::parse(json);
    // The whole JSON text is compared, so the same values written in another order count as a new
    // notice. Missing fields become empty texts.
    if (std::ranges::find(AddictedActionStateList, json) != AddictedActionStateList.end()) return;
    const auto text = [&](const char* name) { return report.value(name, std::string()); };
    OnAddGameTimeCallBack({text("addictionStatus"), text("addictionMsg"), text("curfewStauts"), text("curfewMsg")});
    AddictedActionStateList.push_back(std::move(json));
}

}
