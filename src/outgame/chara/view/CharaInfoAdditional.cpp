/*
 * Fills a row that tells why a pomm is busy and for how long. Each Setup begins with Clear, which
 * drops the old countdown and hides the row, and returns early when there is nothing to tell, so
 * the row stays hidden unless a case applies. Otherwise Show makes it visible with its sign, and
 * the text comes from a countdown or is written once.
 */
#include "outgame/chara/view/CharaInfoAdditional.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "data/cache/RequestCharaQuestData.h"
#include "data/cache/UserTeamData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/event/team/UserEventTeam.h"
#include "model/town/RequestCharaQuest.h"
#include "outgame/chara/CharaStateRenderer.h"
#include "ui/team/TeamUIData.h"

namespace Orbwell {

void CharaInfoAdditional::Clear() {
    // The field is emptied in the same step as the countdown is handed back, so a second Clear
    // doesn't unset it again.
    if (countDown) GlobalDataManager::I()->Time.UnsetOnCountDown(std::exchange(countDown, nullptr));
    Object().SetActive(false);
}

void CharaInfoAdditional::Show(CharaStateSign sign) {
    Object().SetActive(true);
    shownLogo = CharaStateRenderer::ShowOn(*logo, sign);
}

void CharaInfoAdditional::CountDownTo(DateTime end, Action<> onExpired) {
    countDown = GlobalDataManager::I()->Time.SetCountDown(*remainTimeText, end, std::move(onExpired),
                                                          TextOf(Message::COMMON_TIME_WAIT, ""), "", true);
}

void CharaInfoAdditional_CharaQuestRemainTime::Setup(int charaId) {
    Clear();
    const auto quest = Data<UserRequestCharaQuestData>().Get(charaId);
    if (!quest || quest->Status == Net::UserRequestCharaQuestStatus::Cancel) return;
    Show(CharaStateSign::Odekake);
    CountDownTo(quest->ExpireDate,
                {this, [this] { remainTimeText->text = TextOf(Message::TOWN_FRIEND_SEND_POMM_BACK); }});
}

// Where the event has rests by the clock, nobody waits for his turn.
void CharaInfoAdditional_BreakTime::Setup(int charaId) {
    Clear();
    const auto team = Data<UserTeamData>().GetLastUpdateTeam();
    if (!team) return;
    if (!team->own.CharaBreakTime.empty()) {
        const std::optional<DateTime> end = team->RestsUntil(charaId);
        if (!end) return;
        Show(CharaStateSign::Break);
        remainBg->sprite = breakSprite;
        return CountDownTo(*end, {this, [this] { Clear(); }});
    }

    const int place = team->CharaIndexInMember(std::uint32_t(charaId));
    // Only members placed before CurrentIndex have had their turn; a place below 0 means that the
    // pomm isn't in the team.
    if (place < 0 || place >= team->CurrentIndex || !team->own.TeamUIData) return;
    Show(CharaStateSign::Break);
    remainBg->sprite = waitingSprite;
    // With 5 members and a CurrentIndex of 2, the pomms at places 0 and 1 both show 5 - 2 = 3.
    remainTimeText->text =
        Format(team->own.TeamUIData->IntervalRemainFormat, int(team->Members.size()) - team->CurrentIndex);
}

}
