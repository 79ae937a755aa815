#pragma once
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "model/account/UserSetting.h"
#include "net/NetworkManager.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

// The settings that the server keeps. All are off for a player of whom it has told none.
inline Net::UserSetting StoredUserSetting() {
    const auto& setting = Data().GetUserSetting();
    return setting ? *setting : Net::UserSetting();
}

// They change only by its answer.
template<class Api>
void RequestUserSetting(Api api, Action<> onSuccess) {
    api.HoldWhileSent(&Waiting::Shielded);
    api.onSuccess.Add([onSuccess](Net::UserSettingResponse& response) {
        if (response.UserSetting) Data().SaveUserSetting(response.UserSetting);
        onSuccess();
    });
    Net::NetworkManager::I()->Request(api);
}

}
