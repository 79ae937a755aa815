#pragma once
#include "core/Game.h"

namespace Orbwell {

// The publisher's side: accounts, and the rules about how long may be played. It answers by messages to the object
// "YbSdkManager", which survives every scene.
class YbSdkManager : public Behaviour {
public:
    static YbSdkManager& Instance();

    // How long was played today, and what the law says about it.
    struct GameTimeData {
        std::string addictionStatus;  // "1": the notice applies
        std::string addictionMsg;
        std::string curfewStauts;
        std::string curfewMsg;
    };
    void SetOnAddGameTimeCallBack(Action<GameTimeData> callback) { OnAddGameTimeCallBack = std::move(callback); }

    // The answer comes by the callback, once the player has switched.
    void SwitchAccount();
    void SetSwitchAccountCallBack(Action<> callback) { OnSwitchAccountCallBack = std::move(callback); }

    // Who plays, for the publisher's records.
    struct RoleInfo {
        std::string roleId, roleName, serviceAreaId, serviceAreaName, roleLevel;
    };
    void SetRoleInfo(RoleInfo info) { role = std::move(info); }
    const RoleInfo& Role() const { return role; }

    // Calls at once with the frame rate that suits the phone.
    void SetPhoneLevel(Action<int> callback) const;
    bool HasNotchScreen() const;

    // ---- Messages
    void onSwitchAccountCallback();
    void onAddGameTimeCallBack(std::string json);

private:
    RoleInfo role;
    Action<GameTimeData> OnAddGameTimeCallBack;
    Action<> OnSwitchAccountCallBack;
    std::vector<std::string> AddictedActionStateList;  // each notice counts once

    REFLECT(YbSdkManager, Behaviour)
    METHODS(onSwitchAccountCallback, onAddGameTimeCallBack)
};

}
