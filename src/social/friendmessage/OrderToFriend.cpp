/*
 * Sends a pomm to a friend through the server. Once that succeeds, Process brings the game's data
 * up to date, then tells the sender, and last renews the mark in the footer.
 */
#include "social/friendmessage/OrderToFriend.h"
#include "data/GlobalDataManager.h"
#include "data/cache/RequestCharaQuestData.h"
#include "data/cache/UserCharaData.h"
#include "model/friendmessage/UserFriendMessageSubmit.h"
#include "model/player/UserChara.h"
#include "model/social/Friend.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "town/street/StreetManager.h"

namespace Orbwell {

static void Process(const Net::CharaQuestOrderToFriendResponse& response, const Action<>& onSent) {
    Data<UserCharaData>().Save(response.UserChara);
    // Without a street only the general data are saved. With one, the quest is kept in two places,
    // and both have to get it.
    if (const auto street = StreetManager::I()) {
        street->RequestCharaQuest.Save(response.RequestCharaQuest);
        street->IntervalFriends.Save(response.IntervalFriend);
    }
    Data<UserRequestCharaQuestData>().Save(response.RequestCharaQuest);
    // Comes after the saving, so that the action already finds the new state.
    onSent();
    if (OutGameUI::IsValid()) OutGameUI::I()->Footer()->UpdatePommQuestMark();
}

Ask<Net::CharaQuestOrderToFriendResponse> OrderToFriend(const PommForFriend& sending,
                                                        Shared<Net::UserFriendMessageSubmit> message,
                                                        std::function<Guard()> wait) {
    Net::CharaQuestOrderToFriendApi api;
    // Receiver and pomm must both be set, since neither is checked.
    api.Param.FriendUserId = sending.receiver->UserId;
    api.Param.UserCharaId = sending.pomm->Id;
    api.Param.UserFriendMessageSubmit = std::move(message);
    // Only onSent is copied, because the reference to sending may no longer hold when the answer
    // comes.
    api.onSuccess.Add([onSent = sending.onSent](const auto& response) { Process(response, onSent); });
    return WaitForApi(api, std::move(wait));
}

}
