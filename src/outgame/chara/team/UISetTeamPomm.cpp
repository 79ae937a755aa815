/*
 * Lets the player put the pomm on display into a chosen place of the event team.
 * OpenSetTeamPommWindow fixes the place; OnClickSetMyPomm and CloseUI each start a routine, and
 * both can lead to SetMyPomm, which asks for a swap, refuses a locked pomm or wakes a resting one
 * before UpdatePommData changes the team. Results pass between the routines as shared flags. The
 * handle deciding bars a second routine while one runs.
 */
#include "outgame/chara/team/UISetTeamPomm.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserCharaData.h"
#include "data/cache/UserTeamData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/event/team/UserEventTeam.h"
#include "outgame/chara/SE_ID.h"
#include "outgame/chara/plus/UIPommPlusDialog.h"
#include "outgame/chara/team/CharaPageListTeamPomm.h"
#include "outgame/chara/team/PommRest.h"
#include "outgame/chara/view/UICharaInfo.h"
#include "outgame/chara/view/UICharaModel.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "ui/message/WaitForCommonDialog.h"
#include "ui/team/TeamUIData.h"

namespace Orbwell {

constexpr const char* PieceOtherSelected = "选择了和{0}不一样的角色\n是否要变更{0}？";
constexpr const char* PieceOtherSelectedVague = "已选择其它噗噗\n是否将其设为队长？";
constexpr const char* SetCharaWithCostFormat = "要消耗{0}\n使噗噗立即结束休息吗？";

static Shared<Net::UserEventTeam> Team() { return Data<UserTeamData>().GetLastUpdateTeam(); }

std::string UISetTeamPomm::PieceName(int number) const { return Format(TeamUIData::Present().MemberFormat, number); }

Shared<Net::EventTeamMember> UISetTeamPomm::MemberOf(int charaId) const {
    return Team() ? Team()->GetMember(std::uint32_t(charaId)) : nullptr;
}

int UISetTeamPomm::CharaIdInPlace() const {
    const auto team = Team();
    // An index past the end wraps: 4 in a team of 3 reads member 1. No team or no members gives 0.
    return team && !team->Members.empty() ? int(team->Members[std::size_t(targetIndex) % team->Members.size()].CharaId)
                                          : 0;
}

// ---- Opening

bool UISetTeamPomm::OpenSetTeamPommWindow(int index, Action<> onCloseAction) {
    if (!IsClosed() || !Team()) return false;
    targetIndex = index;
    const std::string name = CurrentPieceName();
    optionTxt->text = Format(TeamUIData::Present().DecideButtonFormat, name);
    // Set before the window opens, so that the cells are drawn for the right place.
    teamList->SetData(Format(TeamUIData::Present().CharaListHeaderCaption, name), index);
    return OpenUIDeckOrganizeWindow(std::move(onCloseAction));
}

// An empty place shows the player's partner.
int UISetTeamPomm::OpenedSetupCharaId() const {
    // Ownership is what counts here: an id that the player's pomms don't contain falls back too.
    return Data<UserCharaData>().ContainsKey(CharaIdInPlace()) ? CharaIdInPlace()
                                                               : UIDeckOrganize::OpenedSetupCharaId();
}

void UISetTeamPomm::OnSelectChara(int charaId) {
    SetEnablePommPlusDiscount(charaId);
    const auto member = MemberOf(charaId);
    // A pomm outside the team keeps the button even if it is locked or rests; SetMyPomm deals with
    // that after the tap.
    myPommButton->isInteractable = charaId != CharaIdInPlace() && !(member && member->IsBreaking());
}

// ---- Putting the pomm that stands there into its place

void UISetTeamPomm::OnClickSetMyPomm() {
    if (!IsOpened() || deciding.IsRunning()) return;
    PlaySE(SE_ID::SELECT_MYPOMMU);
    // Nobody reads this flag, as the button doesn't close the window.
    deciding = StartRoutine(SetMyPomm(std::make_shared<bool>()));
}

Routine UISetTeamPomm::SetMyPomm(Shared<bool> isDone) {
    const int charaId = charaInfo->CharaId();
    const auto team = Team();
    if (charaId < 1 || !team || CharaIdInPlace() == charaId) co_return;

    const auto isWanted = std::make_shared<bool>(true);
    const int place = team->CharaIndexInMember(std::uint32_t(charaId));
    // A member only swaps places, so lock and rest are checked just for newcomers.
    if (place >= 0) co_await AskForSwap(place, isWanted);
    else if (team->IsCharaLocked(charaId)) {
        WaitForCommonDialog warning("", TeamUIData::Present().LockedWarringDialogMessage);
        warning.DialogOK().EnableSE({}, SE_ID::TAP_CLOSE);
        co_await warning;
        co_return;
    } else co_await WakeUp(isWanted, isDone);
    if (!*isWanted) co_return;
    UpdatePommData();
    charaInfo->CharaModel()->PlaySetMyPomm();
    *isDone = true;
}

Routine UISetTeamPomm::AskForSwap(int place, Shared<bool> isWanted) {
    *isWanted = false;
    // This only sets the flag; the wait ends through closed, so a refusal leaves it false.
    const auto agree = [isWanted] {
        PlaySE(SE_ID::SELECT_MYPOMMU);
        *isWanted = true;
    };
    const Ref<UIOutGameDialog> hub = OutGameUI::I()->OutgameDialog();
    co_await Ask<>([&](Reply<std::monostate> closed) {
        hub->StartRoutine(hub->OpenSwapMemberDialog(charaInfo->CharaId(), PieceName(place + 1), CharaIdInPlace(),
                                                    CurrentPieceName(), agree, {}, closed));
    });
}

// ---- One that rests is woken for coins

Routine UISetTeamPomm::WakeUp(Shared<bool> isAwake, Shared<bool> isDone) {
    const int charaId = charaInfo->CharaId();
    // isAwake came in as true, so a pomm that doesn't rest passes without a question.
    if (!Team()->RestsUntil(charaId)) co_return;
    const auto end = std::make_shared<RestEnd>();
    co_await EndPommRest(charaId, SetCharaWithCostFormat, end);
    *isAwake = *end == RestEnd::Awake;
    if (*end == RestEnd::TooFewCoins) *isDone = true;  // whoever wants to leave can't do more here
    if (!*isAwake) co_return;
    // Cell and info may still show the time left for a pomm that is now awake.
    if (const auto cell = teamList->FindMember(charaId)) cell->ClearBreakTime();
    charaInfo->ClearRemainTime();
    PlaySE(SE_ID::SELECT_MYPOMMU);
}

void UISetTeamPomm::UpdatePommData() {
    // Read before PutMember, after which the place already holds the new pomm.
    const int previous = CharaIdInPlace(), charaId = charaInfo->CharaId();
    Team()->PutMember(targetIndex, charaId);
    // Both pomms change their mark; one that is out of view has no cell to redraw.
    for (const int id : {previous, charaId})
        if (const auto cell = teamList->FindMember(id))
            cell->SetMemberParam(Data<UserCharaData>().Get(id), targetIndex);
    myPommButton->isInteractable = false;
    OutGameUI::I()->InvokeUpdateTeamPommEvent();
}

// ---- Leaving

void UISetTeamPomm::CloseUI(Action<> onCompleted) {
    if (!IsOpened() || deciding.IsRunning()) return;
    UIPommPlusDialog::CloseShown();
    deciding = StartRoutine(Leave(std::move(onCompleted)));
}

Routine UISetTeamPomm::Leave(Action<> onCompleted) {
    const int charaId = charaInfo->CharaId();
    const auto member = MemberOf(charaId);
    const bool hasChanged = !OutGameUI::I()->IsMatchCharaIdOnMember();
    // Closes without a question if the pomm is a member and one more thing holds: the team has
    // changed, the pomm stands in this very place, or it rests. A pomm outside the team always
    // leads to the question.
    if (member && (hasChanged || charaId == CharaIdInPlace() || member->IsBreaking())) {
        PlayCloseSE();
        CloseWindow(std::move(onCompleted));
        co_return;
    }
    WaitForCommonDialog question("", TeamUIData::Present().MemberFormat.empty()
                                         ? PieceOtherSelectedVague
                                         : Format(PieceOtherSelected, CurrentPieceName()));
    question.DialogYesNo().EnableSE(SE_ID::APPEAR_MENU_WINDOW, {}, SE_ID::SELECT_MYPOMMU, SE_ID::TAP_CLOSE);
    co_await question;
    // Any answer but yes counts as done and closes the window with the team as it is. After yes,
    // SetMyPomm decides: a locked pomm or a declined question leaves the flag false and the window
    // open, while a finished change or too few coins lets it close.
    const auto isDone = std::make_shared<bool>(question.Result() != Dialog::Result::Yes);
    if (!*isDone) co_await SetMyPomm(isDone);
    if (*isDone) CloseWindow(std::move(onCompleted));
}

}
