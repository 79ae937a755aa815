/*
 * Lists the fields by which the requests and answers about others' standing in an event are
 * serialized.
 */
#include "model/event/ranking/EventRankingApi.h"

namespace Orbwell::Net {

// Total scores come as formatted text, ready to show but not to calculate with.
SERIALIZER(EventTopRankingRequest, EventId)
SERIALIZER(EventTopRankingResponse, RankingUsers, FriendRankingUsers, LastUpdatedAt)
SERIALIZER(FixedTermRankingEventUser, UserId, KoloId, UserName, Number, RankId, CharaId, CharaLevel, CharaStackCnt,
           FormattedTotalScore, IsFriend, IsBestFriend)
SERIALIZER(EventUserScoreDetailRequest, EventId, UserId)
SERIALIZER(EventUserScoreDetailResponse, Profile, FormattedTotalScore, TopScoreCharas)
SERIALIZER(EventFriendProgressListRequest, EventId)
SERIALIZER(EventFriendProgressListResponse, FriendProgresses)

}
