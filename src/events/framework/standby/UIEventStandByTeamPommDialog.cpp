/*
 * Gives the standby dialog its team behaviour, where a chosen character gets a place in the team
 * instead of becoming the partner. Each row works out its state from the last updated team and
 * shows a rest, a lock, a place or a free key. Pressing a resting one first runs the waking
 * routine, and the others go straight to Choose. The dialog then has the member put into a place,
 * and success leads to the base's Chosen.
 */
#include "events/framework/standby/UIEventStandByTeamPommDialog.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "data/cache/UserTeamData.h"
#include "engine/base/Format.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "model/event/team/UserEventTeam.h"
#include "outgame/chara/CharaStateRenderer.h"
#include "outgame/chara/team/MemberMediationSettingDialog.h"
#include "outgame/chara/team/PommRest.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "ui/team/TeamUIData.h"

namespace Orbwell {

constexpr const char* MemberCaptionFormat = "如设置为{0}";
constexpr const char* MemberCaption = "如设置";
constexpr const char* WakeQuestion = "用{0}替换\n休息中的噗噗吗？";

std::string UIEventStandByTeamPommListItem::GetBonusCaption() const {
    const std::string& member = TeamUIData::Present().MemberPrefix;
    // Without a team the caption is empty. A team look without a member prefix gets the short
    // caption, any other prefix is put into the format.
    return !Data<UserTeamData>().GetLastUpdateTeam() ? ""
           : member.empty()                          ? MemberCaption
                                                     : Format(MemberCaptionFormat, member);
}

void UIEventStandByTeamPommListItem::Refresh() {
    // Everything is turned off first, since the cases below only turn on what they need.
    ClearBreakTime();
    settingImage->SetEnabled(false);
    const auto team = Data<UserTeamData>().GetLastUpdateTeam();
    if (!team) return ShowButton("", false);
    const TeamUIData& look = TeamUIData::Present();
    const auto id = std::uint32_t(charaId);
    const auto member = team->GetMember(id);
    // The order decides: a rest wins over a lock, and both over membership. The key stays usable
    // during a rest because pressing it offers the waking.
    if (team->RestsUntil(charaId)) {
        ShowButton(look.SetMemberButtonInterval, true);
        ShowRest(team->GetCharaBreakTime(id));
    } else if (team->IsCharaLocked(charaId)) {
        ShowButton(look.SetMemberButtonInterval, false);
        ShowRest("");
    } else if (member) {
        settingImage->sprite = look.GetOrganizedSprite(team->CharaIndexInMember(id));
        settingImage->SetEnabled(bool(settingImage->sprite));
        // CurrentIndex counts from 0: with 3 members, index 1 gives 2 < 3 and a turn is left,
        // while index 2 gives 3 < 3 and the key is barred.
        const bool hasTurnLeft = team->EventTeam && team->CurrentIndex + 1 < team->EventTeam->MemberAmount;
        ShowButton(member->IsBreaking() ? look.SetMemberButtonInterval : look.SetMemberButtonStandby,
                   !member->IsBreaking() && hasTurnLeft);
    } else {
        ShowButton(look.SetMemberButtonStandby, true);
    }
}

void UIEventStandByTeamPommListItem::ShowRest(const std::string& end) {
    shownLogo = CharaStateRenderer::ShowOn(*stateImage, CharaStateSign::Break);
    // A locked character passes an empty end and gets the sign without a countdown.
    if (end.empty()) return;
    remainTimeText->Object().SetActive(true);
    // Refresh is handed over as the callback, so the row can work out its state anew without being
    // opened again.
    countDown = GlobalDataManager::I()->Time.SetCountDown(*remainTimeText, end,
                                                          {this, &UIEventStandByTeamPommListItem::Refresh},
                                                          TextOf(Message::COMMON_TIME_WAIT, ""), "", true);
}

void UIEventStandByTeamPommListItem::ClearBreakTime() {
    // The exchange empties the field first, so the same countdown isn't unset twice.
    if (countDown) GlobalDataManager::I()->Time.UnsetOnCountDown(std::exchange(countDown, nullptr));
    remainTimeText->Object().SetActive(false);
    shownLogo = {};
}

void UIEventStandByTeamPommListItem::OnClickChangeChara() {
    const auto team = Data<UserTeamData>().GetLastUpdateTeam();
    if (!team || !team->RestsUntil(charaId)) return Choose();
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // Further presses while the question is still running start no second one.
    if (!waking.IsRunning()) waking = StartRoutine(WakeUp());
}

Routine UIEventStandByTeamPommListItem::WakeUp() {
    const auto end = std::make_shared<RestEnd>();
    co_await EndPommRest(charaId, WakeQuestion, end);
    // Any other outcome leaves the row as it is and chooses nobody.
    if (*end != RestEnd::Awake) co_return;
    Refresh();
    Choose();
}

// ---- Into which place

void UIEventStandByTeamPommDialog::OnSelectItem(int charaId) {
    const auto team = Data<UserTeamData>().GetLastUpdateTeam();
    if (!team) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    auto& places = OutGameUI::I()->OutgameDialog()->Kept<MemberMediationSettingDialog>();
    // Raised by 10 above this dialog's canvas, so the choice of a place lies in front of it.
    places.CachedCanvas()->sortingOrder = CachedCanvas()->sortingOrder + 10;
    const Action<> onSuccess = {this, [this, charaId] { Chosen(charaId); }};
    // With a single place there is nothing to ask, so the member goes straight to index 0.
    if (team->EventTeam && team->EventTeam->MemberAmount == 1) places.UpdateTeamMember(0, charaId, onSuccess);
    else places.Open(charaId, onSuccess);
}

}
