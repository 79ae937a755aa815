/*
 * Marks the cells of a pomm list with their place in the event team and their state of rest.
 * SetData stores the place being filled, and SetCharaParam passes it on to SetMemberParam, so
 * SetData has to run before the cells are drawn. SetMemberParam first clears what the cell showed
 * before, then draws the member mark and the break sign from the last updated team.
 */
#include "outgame/chara/team/CharaPageListTeamPomm.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "data/cache/UserTeamData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/event/team/UserEventTeam.h"
#include "model/player/UserChara.h"
#include "ui/team/TeamUIData.h"

namespace Orbwell {

constexpr float SIZE_OF_OTHER_PLACES = 0.8f;

// ---- A cell

void UIListTeamCharaOrganize::SetMemberParam(const Shared<Net::UserChara>& chara, int targetIndex) {
    cell->SetCharaParam(chara);
    cell->ClearOdekakeLogo();  // an event minds neither that nor the partner
    cell->SetMyPommEnable(false);
    cell->RefreshSupport(false);
    // A reused cell may still count down for its former pomm.
    ClearBreakTime();
    const auto team = Data<UserTeamData>().GetLastUpdateTeam();
    const int index = team ? team->CharaIndexInMember(std::uint32_t(chara->CharaId)) : -1;
    ShowMember(index, targetIndex);
    if (team) ShowBreak(chara->CharaId, index);
}

void UIListTeamCharaOrganize::ShowMember(int index, int targetIndex) {
    const auto team = Data<UserTeamData>().GetLastUpdateTeam();
    const Ref<TeamUIData> look = team ? team->own.TeamUIData : nullptr;
    // Members before CurrentIndex have had their turn: with CurrentIndex 1, index 0 gets no mark
    // while 1 and 2 do.
    const bool isToPlay = look && index >= 0 && index >= team->CurrentIndex;
    memberMark->Object().SetActive(isToPlay);
    if (!isToPlay) return;
    cell->ClearStackPlusDiscountLogo();  // which has the same place
    if (const auto sprite = look->GetCharaListMemberSprite(index)) memberMark->sprite = sprite;
    memberText->text = Format(look->MemberFormat, index + 1);
    memberMark->Object().Transform().scale = Vec3(index == targetIndex ? 1 : SIZE_OF_OTHER_PLACES);
}

// One that is locked, has played in this round, or rests for a while.
void UIListTeamCharaOrganize::ShowBreak(int charaId, int memberIndex) {
    // Dereferenced unchecked, so the caller must have made sure of a team, as SetMemberParam does.
    const Net::UserEventTeam& team = *Data<UserTeamData>().GetLastUpdateTeam();
    // A lock shows the sign without a time, even if the pomm also rests.
    if (team.IsCharaLocked(charaId)) return ShowRest();
    const std::optional<DateTime> end = team.RestsUntil(charaId);
    if (end || (memberIndex >= 0 && memberIndex < team.CurrentIndex)) ShowRest();
    if (!end) return;
    remainTimeText->Object().SetActive(true);
    // When the time is up, ClearBreakTime takes label and sign away without a redraw of the whole
    // cell.
    countDown = GlobalDataManager::I()->Time.SetCountDown(
        *remainTimeText, *end, {this, &UIListTeamCharaOrganize::ClearBreakTime}, "", "", true);
}

void UIListTeamCharaOrganize::ShowRest() {
    cell->ClearStackPlusDiscountLogo();
    shownBreakLogo = CharaStateRenderer::ShowOn(*breakLogo, CharaStateSign::Break);
}

void UIListTeamCharaOrganize::ClearBreakTime() {
    // The field is emptied before the manager is called, so a second call finds nothing to unset.
    if (countDown) GlobalDataManager::I()->Time.UnsetOnCountDown(std::exchange(countDown, nullptr));
    remainTimeText->Object().SetActive(false);
    shownBreakLogo = {};
}

// ---- The list

void CharaPageListTeamPomm::SetData(const std::string& text, int index) {
    caption->text = text;
    targetIndex = index;
}

Ref<UIListTeamCharaOrganize> CharaPageListTeamPomm::FindMember(int charaId) const {
    const auto cell = FindCell(charaId);
    return cell ? cell->Object().GetComponent<UIListTeamCharaOrganize>() : nullptr;
}

void CharaPageListTeamPomm::SetCharaParam(UIListCharaOrganize& cell, Shared<Net::UserChara> chara) {
    cell.Object().GetComponent<UIListTeamCharaOrganize>()->SetMemberParam(chara, targetIndex);
}

}
