/*
 * Serializes the day and group of a daily ranking, and finds out what to call each competitor. The
 * kind of friend decides whether the messaging service is asked for a name at all.
 */
#include "model/event/ranking/DailyRankingApi.h"
#include "core/text/MessageKeys.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "model/player/User.h"
#include "platform/kolo/KoloManager.h"

namespace Orbwell::Net {

SERIALIZER(DailyRankingEvent, DailyEventId, Day, EndAt, RankingFixAt, IsEntry, EventTopUiAsset, EntrySheetAsset,
           EntrySheetDayFrameAsset, EntrySheetTextColor, EntrySheetTextOutlineColor)
SERIALIZER(EventDailyRankingInfoRequest, EventId)
SERIALIZER(EventDailyRankingInfoResponse, DailyRankingEvent)
SERIALIZER(DailyRankingEventUser, UserId, KoloId, Name, CharaId, Rank, Score, EnemyClearCount, IsNpc, IsFriend,
           IsBestFriend)
SERIALIZER(EventGroupRankingRequest, EventId, DailyEventId)
SERIALIZER(EventGroupRankingResponse, RankingUsers, GroupTotalCombo)

bool DailyRankingEventUser::IsMe() const { return UserId == GlobalDataManager::I()->User().Id; }

// Fills a temporary Friend and asks that, so that the rules for friends stay in one place.
Friend::FriendType DailyRankingEventUser::GetFriendType() const {
    Friend same;
    same.KoloId = KoloId;
    same.IsBestFriend = IsBestFriend;
    // Friendship is passed on as a set AcceptedAt. The time itself has no meaning; for others the
    // field keeps its default.
    if (IsFriend) same.AcceptedAt = DateTime::UtcNow();
    return same.GetFriendType();
}

Engine::Routine FetchDisplayName(Shared<DailyRankingEventUser> user) {
    // A name once found is kept, so a second call doesn't ask the service again.
    if (!user->FetchedDisplayName.empty()) co_return;
    const bool isMe = user->IsMe();
    std::optional<KoloProfile> profile;
    if (KoloManager::IsLinked() && (isMe || user->GetFriendType() == Friend::FriendType::KoloBestFriend))
        co_await KoloManager::I()->GetProfileAsync(user->KoloId, [&](bool isFound, const KoloProfile& found) {
            // Runs while the routine waits, so it may write to the local profile. When nothing is
            // found, profile stays empty.
            if (isFound) profile = found;
        });
    // Without a profile the server's name is used, even for the player. With one, he gets a fixed
    // text for himself and a best friend his shortened display name.
    user->FetchedDisplayName =
        !profile ? user->Name
        : isMe   ? MessageManager::I()->GetSubMessage(Message_DailyRankingEventCommon::DAILY_RANKING_SELF_NAME)
                 : KoloManager::GetShortenedDisplayName(&*profile);
}

}
