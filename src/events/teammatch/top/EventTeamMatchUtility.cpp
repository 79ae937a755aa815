#include "events/teammatch/top/EventTeamMatchUtility.h"
#include "model/event/teammatch/TeamMatchEventRankUser.h"

namespace Orbwell {

bool EventTeamMatchUtility::IsUserHot(const Net::TeamMatchEventRankUser& upper,
                                      const Net::TeamMatchEventRankUser& below,
                                      const Net::TeamMatchEventRankUser& player, int threshold) {
    return below.Score > 0 && upper.GroupType != player.GroupType && below.GroupType == player.GroupType &&
           below.MemberId != player.MemberId && upper.Score - below.Score < threshold;
}

}
