#include "social/friends/FriendRequests.h"
#include "core/scene/SceneManager.h"
#include "model/social/Friend.h"
#include "model/social/FriendList.h"
#include "model/social/FriendRequest.h"
#include "net/call/WaitForApi.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr float RequestWait = 0.5f;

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
