/*
 * Helpers shared by the screens of a match: a test on neighbours in the ranking, a text for the
 * time left, and the ways to the map and to a member's card.
 */
#include "events/teammatch/top/EventTeamMatchUtility.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "events/framework/people/PlayerCard.h"
#include "model/event/teammatch/TeamMatchEventRankUser.h"

namespace Orbwell {

bool EventTeamMatchUtility::IsUserHot(const Net::TeamMatchEventRankUser& upper,
                                      const Net::TeamMatchEventRankUser& below,
                                      const Net::TeamMatchEventRankUser& player, int threshold) {
    // With a threshold of 100, a rival at 500 and a team mate at 450 are 50 apart, which is true;
    // at 400 the gap is 100 and it is false. A team mate without points doesn't count.
    return below.Score > 0 && upper.GroupType != player.GroupType && below.GroupType == player.GroupType &&
           below.MemberId != player.MemberId && upper.Score - below.Score < threshold;
}

void EventTeamMatchUtility::OpenFriendDialog(const Net::TeamMatchEventRankUser& user) {
    OpenPlayerCard(user.UserId, user.Name, !user.IsPlayer() && !user.IsFriend, "", &Waiting::Shade);
}

std::string EventTeamMatchUtility::TimeLeftText(DateTime until) {
    const TimeManager& clock = GlobalDataManager::I()->Time;
    const std::string left = clock.GetRemainTimeText(until);
    // Past the end the clock's text stands alone; with exactly nothing left it still goes into the
    // waiting message.
    return clock.GetRemainingTime(until) < TimeSpan() ? left : TextOf(Message::COMMON_TIME_WAIT, left);
}

void EventTeamMatchUtility::GoBackToMap() {
    SceneManager::I()->Dispatch(SceneType::EventTop, "OnClickBackFromTop", SceneType::Map);
}

void EventTeamMatchUtility::TellThatItIsOver(const std::string& text) {
    const auto leave = [](Dialog::Result) {
        GoBackToMap();
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    };
    CommonUIManager::I()->OpenOKDialog(text, leave, false);
}

}
