#include "social/friends/FriendRequests.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "engine/text/Markup.h"
#include "model/social/Friend.h"
#include "model/social/FriendList.h"
#include "model/social/FriendRequest.h"
#include "net/call/WaitForApi.h"
#include "ui/loading/Waiting.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

constexpr float RequestWait = 0.5f;

void AskToBeFriend(int userId, const std::string& name, Action<> onAsked) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    Net::FriendRequestSendApi api;
    api.Param.ToUserId = userId;
    api.HoldWhileSent(&Waiting::Shielded);
    api.onSuccess.Add([name = EscapeTags(name), onAsked = std::move(onAsked)](Net::FriendRequestSendResponse&) {
        MessageBox::Tell(TextOf(Message::FRIEND_APPLYING_SEND_CONFIRMATION, name));
        onAsked();
    });
    Net::NetworkManager::I()->Request(api);
}

static Routine RequestFriends(int mostRequests, Reply<int> reply) {
    Net::FriendRecommendApi recommend;
    recommend.HoldWhileSent(&Waiting::Shielded);
    const auto found = co_await WaitForApi(recommend);
    if (!found) co_return;
    const Guard waiting = Waiting::Shielded();
    const int count = std::min(mostRequests, int(found.value.Friends.size()));
    int successes = 0;
    for (int i = 0; i < count; ++i) {
        co_await Seconds(RequestWait);
        Net::FriendRequestSendApi api;
        api.ignoreError = true;
        api.Param.ToUserId = found.value.Friends[std::size_t(i)].UserId;
        if (co_await WaitForApi(api)) ++successes;
    }
    reply(successes);
}

Ask<int> RequestRecommendedFriends(int mostRequests) {
    return Ask<int>([=](Reply<int> reply) { SceneManager::I()->StartRoutine(RequestFriends(mostRequests, reply)); });
}

}
