#include "outgame/chara/team/UISetTeamPomm.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/UserCharaData.h"
#include "engine/base/Format.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "model/event/team/EventTeamApi.h"
#include "model/event/team/UserEventTeam.h"
#include "model/player/User.h"
#include "net/call/WaitForApi.h"
#include "outgame/chara/plus/UIPommPlusDialog.h"
#include "outgame/chara/team/CharaPageListTeamPomm.h"
#include "outgame/chara/view/UICharaInfo.h"
#include "outgame/chara/view/UICharaModel.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "ui/loading/Waiting.h"
#include "ui/message/UseCoinDialog.h"
#include "ui/message/WaitForCommonDialog.h"
#include "ui/team/TeamUIData.h"

namespace Orbwell {

constexpr const char* PieceOtherSelected = "选择了和{0}不一样的角色\n是否要变更{0}？";
constexpr const char* PieceOtherSelectedVague = "已选择其它噗噗\n是否将其设为队长？";
constexpr const char* SetCharaWithCostFormat = "要消耗{0}\n使噗噗立即结束休息吗？";

static Shared<Net::UserEventTeam> Team() { return Data().GetLastUpdateTeam(); }

std::string UISetTeamPomm::PieceName(int number) const { return Format(TeamUIData::Present().MemberFormat, number); }

Shared<Net::EventTeamMember> UISetTeamPomm::MemberOf(int charaId) const {
    return Team() ? Team()->GetMember(std::uint32_t(charaId)) : nullptr;
}

int UISetTeamPomm::CharaIdInPlace() const {
    const auto team = Team();
    return team && !team->Members.empty() ? int(team->Members[std::size_t(targetIndex) % team->Members.size()].CharaId)
                                          : 0;
}

// ---- Opening

bool UISetTeamPomm::OpenSetTeamPommWindow(int index, Action<> onCloseAction) {
    if (!IsClosed() || !Team()) return false;
    targetIndex = index;
    const std::string name = CurrentPieceName();
    optionTxt->text = Format(TeamUIData::Present().DecideButtonFormat, name);
    teamList->SetData(Format(TeamUIData::Present().CharaListHeaderCaption, name), index);
    return OpenUIDeckOrganizeWindow(std::move(onCloseAction));
}

// An empty place shows the player's partner.
int UISetTeamPomm::OpenedSetupCharaId() const {
    return Data().UserChara.ContainsKey(CharaIdInPlace()) ? CharaIdInPlace() : UIDeckOrganize::OpenedSetupCharaId();
}

void UISetTeamPomm::OnSelectChara(int charaId) {
    SetEnablePommPlusDiscount(charaId);
    const auto member = MemberOf(charaId);
    myPommButton->isInteractable = charaId != CharaIdInPlace() && !(member && member->IsBreaking());
}

// ---- Putting the pomm that stands there into its place

void UISetTeamPomm::OnClickSetMyPomm() {
    if (!IsOpened() || deciding.IsRunning()) return;
    PlaySE(SE_ID::SELECT_MYPOMMU);
    deciding = StartRoutine(SetMyPomm(std::make_shared<bool>()));
}

Routine UISetTeamPomm::SetMyPomm(Shared<bool> isDone) {
    const int charaId = charaInfo->CharaId();
    const auto team = Team();
    if (charaId < 1 || !team || CharaIdInPlace() == charaId) co_return;

    const auto isWanted = std::make_shared<bool>(true);
    const int place = team->CharaIndexInMember(std::uint32_t(charaId));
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
    const int charaId = charaInfo->CharaId(), price = Team()->own.ResetIntervalPrice;
    if (!Team()->RestsUntil(charaId)) co_return;
    if (price > 0) co_await AskForCoins(price, isAwake);
    if (!*isAwake) co_return;
    if (GlobalDataManager::I()->User().Coin < price) {
        *isAwake = false;
        WaitForCommonDialog shortage("", TextOf(Message::TICKET_BUY_COIN_NOT_ENOUGH, TextOf(Message::COIN_NAME)));
        shortage.DialogOK().EnableSE({}, SE_ID::APPEAR_MENU_WINDOW);
        co_await shortage;
        *isDone = true;  // whoever wants to leave can't do more here
        co_return;
    }
    if (Team()->RestsUntil(charaId)) co_await RequestReset(isAwake);  // still
    if (*isAwake) PlaySE(SE_ID::SELECT_MYPOMMU);
}

Routine UISetTeamPomm::AskForCoins(int price, Shared<bool> isAgreed) {
    *isAgreed = false;
    UseCoinDialog& question = OutGameUI::I()->OutgameDialog()->Kept<UseCoinDialog>();
    question.CachedCanvas()->camera = OutGameUI::I()->FrontUiCamera();  // before the pomm
    co_await Until([&question] { return question.IsClosed(); });        // the one before may still fade
    co_await Ask<>([&](Reply<std::monostate> answered) {
        question.Open(price, Format(SetCharaWithCostFormat, UseCoinDialog::FormatCoin(price)));
        question.onClickYes = [=] {
            *isAgreed = true;
            answered({});
        };
        question.onClickNo = [=] { answered({}); };
    });
}

Routine UISetTeamPomm::RequestReset(Shared<bool> isAwake) {
    const auto team = Team();
    Net::EventResetLastUsedAtApi api;
    api.Param.CharaId = charaInfo->CharaId();
    api.Param.EventId = int(team->GetKey());
    api.HoldWhileSent(&Waiting::Shielded);
    const auto answer = co_await Net::WaitForApi(api);
    *isAwake = bool(answer);
    if (!answer) co_return;

    team->SetBreakTimeParam(answer.value.IntervalText);
    Data().UpdateTeam(team);
    if (const auto cell = teamList->FindMember(charaInfo->CharaId())) cell->ClearBreakTime();
    charaInfo->ClearRemainTime();
    if (answer.value.User && answer.value.User->Coin < GlobalDataManager::I()->User().Coin)
        Data().SaveUser(answer.value.User);
}

void UISetTeamPomm::UpdatePommData() {
    const int previous = CharaIdInPlace(), charaId = charaInfo->CharaId();
    Team()->PutMember(targetIndex, charaId);
    for (const int id : {previous, charaId})
        if (const auto cell = teamList->FindMember(id)) cell->SetMemberParam(Data().UserChara.Get(id), targetIndex);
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
    const auto isDone = std::make_shared<bool>(question.Result() != Dialog::Result::Yes);
    if (!*isDone) co_await SetMyPomm(isDone);
    if (*isDone) CloseWindow(std::move(onCompleted));
}

}
