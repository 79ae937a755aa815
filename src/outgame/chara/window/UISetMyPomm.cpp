/*
 * Adds to the pomm window the choice of the partner and a second panel for those who support him.
 * isShowCharaSupport decides which panel the shared list and keys serve, and each panel keeps its
 * own chosen id, so a visit to the supports doesn't change the pomm shown before. Questions and
 * support requests run as one routine in deciding, and the keys that start one do nothing while
 * another runs. A new partner is shown at once and taken back if the server refuses him.
 */
#include "outgame/chara/window/UISetMyPomm.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/RequestCharaQuestData.h"
#include "data/cache/UserCharaData.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "model/chara/CharaSupport.h"
#include "model/player/User.h"
#include "model/town/RequestCharaQuest.h"
#include "net/call/WaitForApi.h"
#include "outgame/chara/SE_ID.h"
#include "outgame/chara/list/CharaPageListMyPomm.h"
#include "outgame/chara/plus/UIPommPlusDialog.h"
#include "outgame/chara/view/UICharaInfo.h"
#include "outgame/chara/view/UICharaModel.h"
#include "outgame/chara/window/CharaQuestCancelDialog.h"
#include "outgame/chara/window/UICharaSupport.h"
#include "outgame/hub/CharaStage.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "town/street/StreetVisit.h"
#include "ui/loading/Waiting.h"
#include "ui/message/WaitForCommonDialog.h"

namespace Orbwell {

static int Partner() { return GlobalDataManager::I()->User().CharaId; }

void UISetMyPomm::Init() {
    // The base connects the list and the info first; the supports are then added to a window that
    // is ready.
    UIDeckOrganize::Init();
    charaSupport->onSelect.Add(this, &UISetMyPomm::SupportSelectChara);
    charaSupport->onAllChanged.Add(this, &UISetMyPomm::RefreshCurrentPageData);
}

// ---- Opening, and what leads on

void UISetMyPomm::OnOpen() {
    UIDeckOrganize::OnOpen();
    // Without this constant the default is higher than any stage, so the button stays hidden.
    const int supportsFrom = GlobalDataManager::I()->Constant("PommSupportStageID", std::numeric_limits<int>::max());
    pommSupportBtn->SetActive(Data().CurrentMaxStageID >= supportsFrom);
    ShowPanel(false);
}

void UISetMyPomm::OnClose() {
    // The hidden pomm is released before the base gives back the stage on which he stands.
    hiddenPomm.GiveBack();
    UIDeckOrganize::OnClose();
}

// The handbook may have made the supports stronger.
void UISetMyPomm::ReOpened() {
    SetPommHandBookBadge();
    // ShowSupports asks the server again, so that the scores match what has changed meanwhile.
    if (isShowCharaSupport) ShowSupports();
}

// With the supports' panel the other one is hidden, and so is its pomm.
int UISetMyPomm::ChosenCharaId() const {
    return isShowCharaSupport ? supportCurrentSelectCharaID : UIDeckOrganize::ChosenCharaId();
}

void UISetMyPomm::SetPommHandBookBadge() { pommHandBookBadgeObj->SetActive(GlobalDataManager::I()->PommHandBookBadge); }

void UISetMyPomm::OnClickHandbook() {
    if (!IsOpened()) return;  // it couldn't close yet, for which the handbook waits
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // The window closes only if the handbook could be opened; otherwise the player stays here.
    if (OpenFeature(Feature::PommHandbook, {.onClosed = {this, &UISetMyPomm::ReOpenAdvanced}})) CloseWindow();
}

void UISetMyPomm::OnClickThemePavilionPlus() {
    // In the supports' panel the choice may be -1, for nobody.
    if (ChosenCharaId() < 1) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    OpenFeature(Feature::ThemeBonus, {ChosenCharaId()});
}

void UISetMyPomm::OnClickPommPlus() { OpenPommPlus({this, &UISetMyPomm::OnGoToBtnClicked}); }

// On the street itself it is only a few steps, if any.
static Action<> ToStreet(int charaId = 0) {
    // On the street with nobody to visit there is nothing to do, so the action is empty and the
    // window just closes.
    if (SceneManager::I()->GetSubSceneType() == SceneType::Street)
        return charaId > 0 ? Action<>([=] { StreetVisit::Ask(charaId); }) : Action<>();
    const Ref<UIFooterControl> footer = OutGameUI::I()->Footer();
    return {footer.Get(), [=] {
                if (charaId > 0) PlaySE(SE_ID::TAP_FOOTER_MENU);
                footer->VisitStreet(charaId);
            }};
}

// The id is read now, while the choice still stands, and travels inside the action that runs after
// closing.
void UISetMyPomm::OnGoToBtnClicked() { CloseUI(ToStreet(ChosenCharaId())); }

// ---- Choosing the partner

void UISetMyPomm::OnSelectChara(int charaId) {
    // A model that has finished loading or a refused partner can lead here while the supports are
    // shown. Then the key belongs to ShowSupportKey and must not be changed.
    if (isShowCharaSupport) return;
    myPommButton->isInteractable = charaId != Partner();
    SetEnablePommPlusDiscount(charaId);
}

void UISetMyPomm::OnClickSetMyPomm() {
    if (!IsOpened() || deciding.IsRunning()) return;
    deciding = StartRoutine(isShowCharaSupport ? ChangeSupport(supportCurrentSelectCharaID)
                                               : ChoosePartner(currentSelectCharaId));
}

static WaitForCommonDialog Question(Message text) {
    WaitForCommonDialog question("", TextOf(text));
    question.DialogYesNo();
    return question;
}

static Shared<Net::RequestCharaQuest> OutingOf(int charaId) {
    const auto quest = Data().UserRequestCharaQuest.Get(charaId);
    // A cancelled outing counts as none: the pomm is at home.
    return quest && quest->Status != Net::UserRequestCharaQuestStatus::Cancel ? quest : nullptr;
}

// One who is out becomes it only when the player calls him home.
Routine UISetMyPomm::ChoosePartner(int charaId) {
    if (Data().SupportContinceCharaId(charaId)) {
        WaitForCommonDialog question = Question(Message::POMM_INSUPPORT_TIP);
        co_await question;
        if (question.Result() != Dialog::Result::Yes) co_return;
    }
    PlaySE(SE_ID::SELECT_MYPOMMU);
    // One at home is sent right away. For one who is out nothing goes to the server until CallBack
    // has got a yes.
    if (!OutingOf(charaId)) SendPartner(charaId);
    co_await SetMyPomm();
}

// The pomm that stands there. It may have to come home first.
Routine UISetMyPomm::SetMyPomm() {
    const int charaId = charaInfo->CharaId();
    if (charaId <= 0) co_return;
    if (const auto quest = OutingOf(charaId)) {
        co_await CallBack(quest);
        co_return;
    }
    charaInfo->CharaModel()->PlaySetMyPomm();
    UpdatePommData(charaId);
    if (const auto cell = charaPageList->FindCell(charaId)) cell->RefreshSupport(false);
}

Routine UISetMyPomm::CallBack(Shared<Net::RequestCharaQuest> quest) {
    // A finished outing isn't cancelled here. The player is offered the way to the street instead,
    // and the partner stays as he is whatever the answer.
    if (quest->isComplete() && HasFeature(Feature::Street)) {
        WaitForCommonDialog question = Question(Message::MYPOMM_POMM_SELECTED_CAME_BACK);
        question.EnableSE({}, {}, SE_ID::APPEAR_MENU_WINDOW, SE_ID::TAP_CLOSE);
        co_await question;
        // CloseWindow and not CloseUI: this runs inside deciding, and CloseUI returns at once
        // while that is running.
        if (question.Result() == Dialog::Result::Yes) CloseWindow(ToStreet());
        co_return;
    }

    const auto dialog = co_await OutGameUI::I()->OutgameDialog()->Brought<CharaQuestCancelDialog>("pomm_questions");
    if (!dialog) co_return;
    const Ref<CharaQuestCancelDialog> question = dialog.value;
    const auto comeHome = [this, quest, question] {
        // The cancel dialog leaves closing after a yes to its caller, so it happens first, on both
        // paths below.
        question->CloseDialog();
        if (quest->isComplete()) return;  // he came back meanwhile: what he brings would be lost
        // EndOuting has removed the outing by the time SendPartner starts. What it returns becomes
        // onRefused, so a refusal sends the pomm out again.
        SendPartner(quest->CharaId, EndOuting(quest));
        UpdatePommData(quest->CharaId);
        charaInfo->CharaModel()->PlaySetMyPomm();
        charaInfo->ClearRemainTime();
    };
    question->Set(*quest, TextOf(Message::CHARA_QUEST_CANCEL_MYPOMM), {this, comeHome});
    question->OpenDialog();
    // Keeps deciding busy until the question is gone, so that no other key acts behind it. The
    // first test covers a dialog that has been destroyed meanwhile.
    co_await Until([question] { return !question || question->IsClosed(); });
}

// He is the partner at once. After a refusal the one before is it again, as the server has it.
void UISetMyPomm::SendPartner(int charaId, Action<> onRefused) {
    // The old partner is kept before ChangeMyChara replaces him. If 12 was partner and 30 is
    // refused, the list marks 12 again.
    const auto takeBack = [this, onRefused, before = Partner()] {
        onRefused();
        UpdatePommData(before);
        // Comes after UpdatePommData, which turns the key off; this sets it anew for the pomm who
        // is on show.
        OnSelectChara(currentSelectCharaId);
    };
    OutGameUI::I()->Footer()->ChangeMyChara(charaId, OutGameUI::I()->GetFavoriteStateChangeLog(), {this, takeBack});
}

void UISetMyPomm::UpdatePommData(int charaId) {
    charaPageList->MakePartner(charaId);
    myPommButton->isInteractable = false;
}

// ---- Leaving

void UISetMyPomm::CloseUI(Action<> onCompleted) {
    // When this returns early, onCompleted is never called.
    if (!IsOpened() || deciding.IsRunning()) return;
    UIPommPlusDialog::CloseShown();
    deciding = StartRoutine(Leave(std::move(onCompleted)));
}

Routine UISetMyPomm::Leave(Action<> onCompleted) {
    const int charaId = charaInfo->CharaId();
    // In the supports' panel there is no question on leaving, since the pomm of the other panel is
    // out of sight.
    bool isWanted = !isShowCharaSupport && charaId > 0 && charaId != Partner();
    if (isWanted) {
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
        WaitForCommonDialog question = Question(Message::MYPOMM_POMM_OTHER_SELECTED);
        co_await question;
        isWanted = question.Result() == Dialog::Result::Yes;
    }
    // Asked only after a first yes. A no to either question doesn't keep the window open.
    if (isWanted && Data().SupportContinceCharaId(charaId)) {
        WaitForCommonDialog question = Question(Message::POMM_INSUPPORT_TIP);
        co_await question;
        isWanted = question.Result() == Dialog::Result::Yes;
    }
    PlaySE(isWanted ? SE_ID::SELECT_MYPOMMU : SE_ID::TAP_CLOSE);
    if (isWanted) co_await SetMyPomm();
    CloseWindow(std::move(onCompleted));  // unless he has left for the street meanwhile
}

void UISetMyPomm::OnClickBack() {
    if (isShowCharaSupport) {
        PlaySE(SE_ID::TAP_CLOSE);
        SetShowCharaSupport(false);
    } else CloseUI();
}

// ---- The supports

void UISetMyPomm::ShowPanel(bool isSupport) {
    isShowCharaSupport = isSupport;
    infoPanel->SetEnabled(!isSupport);
    charaSupport->Object().SetActive(isSupport);
    optionTxt->text = TextOf(Message::POMM_SET_MY_POMM);
    // The guard keeps the pomm hidden for as long as the supports are shown; on the way back an
    // empty one takes its place.
    hiddenPomm = isSupport ? OutGameUI::I()->CharaStage()->Hide() : Guard();
}

void UISetMyPomm::SetShowCharaSupport(bool isShown) {
    ShowPanel(isShown);
    if (isShown) return;
    // The list may have followed a choice among the supports, so selection, page and pomm are set
    // back to currentSelectCharaId, which the supports' panel leaves alone.
    charaPageList->SelectCell(currentSelectCharaId);
    ShowPommPage(currentSelectCharaId);
    SelectChara(currentSelectCharaId);
}

void UISetMyPomm::OnSupportClick() {
    if (!IsOpened() || deciding.IsRunning()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    ShowSupports();
}

void UISetMyPomm::ShowSupports() {
    SetShowCharaSupport(true);
    // First drawn from what is already known; RequestSupports draws again when the answer has
    // come. If that fails, this is what stays.
    charaSupport->Show();
    charaPageList->SelectCell(currentSelectCharaId);
    SelectChara(currentSelectCharaId);
    deciding = StartRoutine(RequestSupports());
}

Routine UISetMyPomm::RequestSupports() {
    Net::CharaSupportListApi api;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    if (!answer) co_return;
    Data().SupportInit(answer.value);
    charaSupport->Show();
    // The key's text and state depend on the support list, so they are worked out again from the
    // new one.
    SelectChara(currentSelectCharaId);
}

void UISetMyPomm::SelectChara(int charaId) {
    if (!isShowCharaSupport) return UIDeckOrganize::SelectChara(charaId);
    ShowSupportKey(charaId);
    // A choice in the list clears the mark on the places, and SupportSelectChara clears the list's
    // choice in turn, so that only one of them shows who is meant.
    if (charaId > 0) charaSupport->ResetSelect();
}

// One of those who support him already.
void UISetMyPomm::SupportSelectChara(int charaId) {
    ShowSupportKey(charaId);
    charaPageList->SelectCell(-1);
}

void UISetMyPomm::ShowSupportKey(int charaId) {
    supportCurrentSelectCharaID = charaId;
    SetEnablePommPlusDiscount(charaId);
    const bool isThere = charaId > 0 && Data().SupportContinceCharaId(charaId);
    optionTxt->text = TextOf(charaId < 1 ? Message::POMM_PLS_SELECT
                             : isThere   ? Message::POMM_OUTDIT
                                         : Message::POMM_INDIT);
    // A supporter can always be taken out, even with all places full. Anyone else needs a free
    // place and must not be the partner: with 7 as partner, 7 himself leaves the key off.
    myPommButton->isInteractable = isThere || (charaId > 0 && charaId != Partner() && Data().SupportHasSpace());
}

Routine UISetMyPomm::ChangeSupport(int charaId) {
    const auto chara = Data().UserChara.Get(charaId);
    if (!chara) co_return;
    PlaySE(SE_ID::SELECT_MYPOMMU);
    if (Data().SupportContinceCharaId(charaId)) {
        Net::CharaSupportOutApi api;
        // The request names the pomm by the Id of his record, while the answer's CharaId is the
        // one that the support list and the places use.
        api.Param.CharaId = chara->Id;
        const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
        if (!answer) co_return;
        // The list and the score are stored before anything is drawn, because Refresh and
        // SelectChara read them from there.
        Data().SupportRemoveID(answer.value.CharaId);
        Data().SupportScore = answer.value.Score;
        charaSupport->Refresh(-1, answer.value.CharaId);
        charaPageList->SelectCell(-1);
        // Nobody is chosen after a removal, so the key asks for a choice and is off.
        SelectChara(-1);
    } else {
        Net::CharaSupportJoinApi api;
        api.Param.CharaIdIn = chara->Id;
        const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
        if (!answer) co_return;
        Data().SupportAddID(answer.value.CharaId);
        Data().SupportScore = answer.value.Score;
        charaSupport->Refresh(answer.value.CharaId, -1);
        // The newcomer stays chosen, so the same key now offers to take him out.
        SelectChara(answer.value.CharaId);
    }
    if (const auto cell = charaPageList->FindCell(charaId)) cell->RefreshSupport();
}

void UISetMyPomm::RefreshCurrentPageData() {
    // The server may have replaced any of the supporters, so the old choice is dropped and the
    // page is loaded again with the new list.
    charaPageList->SelectCell(-1);
    charaPageList->ReloadCurrentPage();
    SelectChara(-1);
}

}
