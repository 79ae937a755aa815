/*
 * Lets the player choose a pomm from a sorted list and brings the two together in the street.
 * Opening takes the street over, and closing gives it back. What the call button does depends on
 * the outings that StreetManager holds and on the rest that a pomm still needs: he is greeted,
 * called home after a question, refused for now, or simply found. The cells read the same two
 * sources, so they show beforehand what the button will answer.
 */
#include "town/call/UI_StreetPommCall.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserCharaData.h"
#include "engine/base/Format.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/control/Selectable.h"
#include "model/chara/CharaQuest.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "outgame/chara/list/CharaPageListMyPomm.h"
#include "outgame/chara/list/PommSortBar.h"
#include "outgame/chara/window/CharaQuestCancelDialog.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "town/quest/UI_StreetPommQuest.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetView.h"
#include "town/street/StreetVisit.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

constexpr Color DisableColor{0.66f, 0.66f, 0.66f, 1};

// By the id of the pomm. An entry may be complete already: then he is back, but hasn't been
// greeted yet.
static const RequestCharaQuestData& Outings() { return StreetManager::I()->RequestCharaQuest; }

// The partner comes all the same.
static int RestOf(const Net::UserChara& chara) {
    // With 300 seconds left this gives 300 for any other pomm and 0 for the partner, and 0 means
    // that he may come at once.
    const bool isPartner = chara.CharaId == GlobalDataManager::I()->User().CharaId;
    return chara.CharaQuest && !isPartner ? chara.CharaQuest->RemainInterval() : 0;
}

// ---- The cells

void UI_StreetPommCallListOrganize::OnSetUp(const Net::UserChara& chara) {
    const auto outing = Outings().Get(chara.CharaId);
    const bool isAway = outing && !outing->isComplete();
    button->isInteractable = !isAway;
    charaImage->color = isAway ? DisableColor : Color(1);
    // Restarted even for 0 seconds, as the cell may have shown somebody else before, whose logo
    // and wait must end. Whoever has an outing, complete or not, shows no rest.
    RestartRoutine(waitRoutine, Rest(outing ? 0 : RestOf(chara)));
    if (!isAway) Object().GetComponent<UIListCharaOrganize>()->ClearOdekakeLogo();
}

// The guard holds the logo. Emptying it takes the logo away, which happens at the start, when the
// time is over, and in OnDisable if the cell goes off before that.
Routine UI_StreetPommCallListOrganize::Rest(int seconds) {
    shownLogo = {};
    if (seconds < 1) co_return;
    shownLogo = CharaStateRenderer::ShowOn(*manzokuLogo, CharaStateSign::Manzoku);
    co_await Seconds(float(seconds));
    shownLogo = {};
}

// ---- Opening and closing

// The first one who is at home is chosen.
void UI_StreetPommCall::OnOpen() {
    taken = StreetView{}.TakeOver();
    // Done at the first opening only, and onShowCell serves as the mark for it. Otherwise each
    // opening would add one more listener to the sort bar.
    if (!charaPageList->onShowCell) {
        charaPageList->SortBy(*sortBar);
        charaPageList->onShowCell = [](UIListCharaOrganize& cell, const Shared<Net::UserChara>& chara) {
            cell.Object().GetComponent<UI_StreetPommCallListOrganize>()->OnSetUp(*chara);
        };
        sortBar->onChange.Add({this, [this] { charaPageList->PopPageOf(charaPageList->SelectedId()); }});
    }
    charaPageList->Init();
    // Before SortedPomms, so that the first one is found in the order that the player saved.
    sortBar->Load();
    const auto all = sortBar->SortedPomms();
    // Any outing counts as being away here, even a complete one. If the order is 7, 3, 9 and only
    // 7 has an outing, 3 is chosen. If all have one, the button is off and -1 stands for nobody.
    const auto home = std::ranges::find_if(all, [](const auto& own) { return !Outings().ContainsKey(own->CharaId); });
    callButton->isInteractable = home != all.end();
    charaPageList->SelectCell(home == all.end() ? -1 : (*home)->CharaId);
    charaPageList->PopPageOf(charaPageList->SelectedId());
}

void UI_StreetPommCall::OnClose() {
    ClosableDialog::OnClose();
    sortBar->Save();
    sortBar->Close();
    taken.GiveBack();
}

// ---- Calling

void UI_StreetPommCall::OnCallButton() {
    // While the question is being fetched, further taps would bring a second one. They return
    // before TakeTap is asked.
    if (asking.IsRunning() || !TakeTap()) return;
    const auto chara = Data<UserCharaData>().Get(charaPageList->SelectedId());
    if (!chara) return;
    const int charaId = chara->CharaId;
    // The outing is asked about before the rest, so a pomm who is out or just back is never
    // refused for being tired.
    if (const auto quest = Outings().Get(charaId)) {
        if (!quest->isComplete()) asking = StartRoutine(CallHome(quest));
        else
            MessageBox::Confirm(TextOf(Message::TOWN_FRIEND_SEND_POMM_BACK_TO_CHECK), {this, [=, this] {
                                                                                           // The id was copied before, because the answer comes
                                                                                           // long after this method has ended.
                                                                                           CloseSilently();
                                                                                           StreetVisit::Greet(charaId);
                                                                                       }});
    } else if (const int rest = RestOf(*chara)) {
        const std::string hint = TextOf(Message::TOWN_POMM_QUEST_BUY_ITEM_RESET_DESC);
        MessageBox::Tell(ContentFor(*chara, rest) + Format(" <size=19>{0}</size>", hint),
                         {.buttons = Dialog::ButtonType::OK});
    } else {
        CloseSilently();
        StreetVisit::Find(charaId);
    }
}

// The server lets him come home as the partner, so that is who the player finds.
Routine UI_StreetPommCall::CallHome(Shared<Net::RequestCharaQuest> quest) {
    // The dialog has to be loaded first. If that fails, nothing changes and this screen stays
    // open.
    const auto dialog = co_await OutGameUI::I()->OutgameDialog()->Brought<CharaQuestCancelDialog>("pomm_questions");
    if (!dialog) co_return;
    const Ref<CharaQuestCancelDialog> question = dialog.value;
    // Runs when the player agrees, which may be much later, so it holds the quest itself and looks
    // at its state again. If the outing is complete by then, only the question closes, and a new
    // tap leads to the greeting.
    const auto comeHome = [this, quest, question] {
        question->CloseDialog();
        if (quest->isComplete()) return;  // he came back meanwhile: what he brings would be lost
        OutGameUI::I()->Footer()->ChangeMyChara(quest->CharaId, {}, EndOuting(quest));
        CloseSilently();
        StreetVisit::FindPartner();
    };
    question->Set(*quest, TextOf(Message::CHARA_QUEST_CANCEL_STREET_CALL), {this, comeHome});
    question->OpenDialog();
}

}
