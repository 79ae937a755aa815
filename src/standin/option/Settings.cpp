#include "model/account/UserSetting.h"
#include "standin/StandIn.h"
#include "standin/account/Account.h"
#include "standin/world/Player.h"

namespace Orbwell {

template<class Api, class Change>
static void OnSetting(StandIn& standIn, Change change) {
    standIn.On<Api>([change](const typename Api::Request& request, Net::UserSettingResponse& response) {
        Player& player = ThePlayer();
        change(player, request);
        response.UserSetting = player.UserSetting;
    });
}

static const StandIn::Scripts SETTINGS_SCRIPTS([](StandIn& standIn) {
    using namespace Net;
    OnSetting<UserSettingSetStopperApi>(standIn, [](Player& player, auto&) { player.UserSetting->IsStopper = true; });
    OnSetting<UserSettingResetStopperApi>(standIn,
                                          [](Player& player, auto&) { player.UserSetting->IsStopper = false; });
    OnSetting<UserSettingRegisterBirthdayApi>(standIn,
                                              [](Player& player, auto&) { player.UserSetting->IsBirthday = true; });
    OnSetting<UserSettingUpdateNotificationApi>(standIn, [](Player& player, auto& request) {
        player.UserSetting->NotificationSetting = request.UserNotificationSetting;
    });
    OnSetting<UserSettingSetParentalPasswordApi>(standIn, [](Player& player, auto& request) {
        player.ParentPassword = HashOfPassword(request.Password);
        player.UserSetting->IsParentPassword = true;
    });
    OnSetting<UserSettingResetParentalPasswordApi>(standIn, [](Player& player, auto& request) {
        if (HashOfPassword(request.Password) != player.ParentPassword) throw StandIn::Refusal{.message = "密码不正确"};
        player.UserSetting->IsParentPassword = false;
    });
    standIn.On<UserSettingCheckParentalPasswordApi>(
        [](const UserSettingCheckParentalPasswordRequest& request, UserSettingCheckParentalPasswordResponse& response) {
            response.Check = HashOfPassword(request.Password) == ThePlayer().ParentPassword;
        });
});

}
