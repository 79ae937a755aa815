/*
 * Runs the dialog that puts copies on a pomm. Show brings the dialog, and Open sets the prices,
 * fills the view and hides the character stage until the dialog closes. A click in either executor
 * starts ExecuteCharaPlus, which asks, sends the request, shows the result and refreshes the view
 * from the player's data. While that routine runs, further clicks there and on the close key do
 * nothing.
 */
#include "outgame/chara/plus/UIPommPlusDialog.h"
#include "core/sound/SE_ID.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/UserCharaData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "events/reward/UIEventItemGetDialog.h"
#include "model/chara/CharaQuest.h"
#include "model/player/RewardData.h"
#include "outgame/chara/plus/UIPommPlusDialogHeader.h"
#include "outgame/chara/plus/UIPommPlusExecutor.h"
#include "outgame/hub/CharaStage.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "ui/message/WaitForCommonDialog.h"
#include "ui/shape/SlicedImageFill.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

constexpr const char* BUNDLE = "pomm_plus";
constexpr const char* NAME = "{0} <color=green>+{1}</color>";
constexpr const char* SERIES = "来自「{0}」";
constexpr const char* NEXT_SKILL_LEVEL = "{0}个";
constexpr const char* ASK_FOR_TICKETS = "是否使用{0}张噗噗加成券\n进行噗噗加成？";
constexpr const char* ASK_FOR_GOLD = "是否使用{0}个钻石\n进行噗噗加成？";
constexpr const char* STACK_IS_FULL = "噗噗加成达到上限";

// ---- Opening and closing

static Routine Bring(int charaId, Action<UIPommPlusDialog&> open) {
    const auto made = co_await OutGameUI::I()->OutgameDialog()->Brought<UIPommPlusDialog>(BUNDLE);
    // Bringing takes time, so the state is checked afterwards: a dialog that is already open is
    // left alone, and the pomm must be the player's, because Refresh uses its record unchecked.
    if (made && made.value->IsClosed() && Data<UserCharaData>().ContainsKey(charaId)) open(*made.value);
}

void UIPommPlusDialog::Show(int charaId, bool isDiscount, Action<> onUpdateData, Action<> onGoto) {
    // The routine belongs to OutGameUI, as there may be no dialog yet to run it.
    OutGameUI::I()->StartRoutine(Bring(charaId, [=](UIPommPlusDialog& dialog) {
        dialog.onUpdateData = onUpdateData;
        dialog.onGotoBtnAct = onGoto;
        dialog.Open(charaId, isDiscount);
    }));
}

void UIPommPlusDialog::CloseShown() {
    const auto dialog = OutGameUI::I()->OutgameDialog()->Find<UIPommPlusDialog>();
    if (dialog && dialog->IsOpened()) dialog->CloseDialog();
}

void UIPommPlusDialog::OnInit() {
    header->CompletGoldChargeDialog.Add(this, &UIPommPlusDialog::Refresh);
    for (const auto& executor : {pommPlusWithGold, pommPlusWithTicket})
        executor->ClickExecuteButton.Add({this, [this](const ExecutePommPlusParam& param) {
                                              // One purchase runs at a time. The routine takes its
                                              // own copy of param, because it waits for the player
                                              // and the server long after this call has returned.
                                              if (!execution.IsRunning())
                                                  execution = StartRoutine(ExecuteCharaPlus(param));
                                          }});
}

void UIPommPlusDialog::Open(int newId, bool isDiscount) {
    charaId = newId;
    const auto master = Data<CharaData>().Get(charaId);
    // The character's own price counts only for a discount and if its data are known; otherwise it
    // is the ordinary price per copy.
    pommPlusWithGold->Init(
        charaId, isDiscount && master ? master->GoldForStackPlus : GlobalDataManager::I()->RequiredGoldPerCharaPlus);
    pommPlusWithTicket->Init(charaId, TICKETS_FOR_A_STACK);
    Refresh();
    PlayOpenSE();
    // The guard keeps the stage hidden until OnClose gives it back.
    stage = OutGameUI::I()->CharaStage()->Hide();
    OpenDialog();
}

void UIPommPlusDialog::OnClickClose() {
    // The routine still uses the dialog after each wait, so the player can't close it in between.
    if (IsOpened() && !execution.IsRunning()) CloseDialog();
}

void UIPommPlusDialog::OnClose() {
    PlayCloseSE();
    stage.GiveBack();
}

void UIPommPlusDialog::OnGoBtnClicked() { onGotoBtnAct(); }

// ---- What it tells

void UIPommPlusDialog::Refresh() {
    // The player's record has to exist here, while missing data of the character merely leave the
    // name and the title empty.
    const auto chara = Data<UserCharaData>().Get(charaId);
    const auto master = Data<CharaData>().Get(charaId);
    pommImage->Show(charaId);
    nameText->text = Format(NAME, master ? master->Name : "", chara->StackCnt);
    appearanceText->text = Format(SERIES, master ? master->AppearanceTitle() : "");
    ShowSkill();
    header->UpdateText();
    pommPlusWithGold->UpdateView();
    pommPlusWithTicket->UpdateView();
    // The key needs both an action from the caller and the feature, and is hidden otherwise.
    goToBtn->Object().SetActive(bool(onGotoBtnAct) && HasFeature(Feature::Street));
    // The key can be pressed if the pomm has no quest or if the quest's remaining interval is 0.
    goToBtn->isInteractable = !chara->CharaQuest || chara->CharaQuest->RemainInterval() == 0;
}

void UIPommPlusDialog::ShowSkill() {
    const Net::UserChara& chara = *Data<UserCharaData>().Get(charaId);
    currentSkillLevelText->text = std::to_string(chara.SkillRank);
    maxSkillLevelText->text = fmt::format("/{}", chara.MaxSkillLevel);
    // This is what is missing to the next level: with SkillExpNext 50 and SkillExp 30 it says 20.
    // At the highest level there is no next one, so a dash stands there and the gauge below is
    // full.
    nextSkillExpText->text = chara.IsSkillLevelMax() ? Format(NEXT_SKILL_LEVEL, "-")
                                                     : Format(NEXT_SKILL_LEVEL, chara.SkillExpNext - chara.SkillExp);
    skillLevelGuage->SetFillAmount(chara.IsSkillLevelMax() ? 1 : chara.SkillExpProgressRate());
}

// ---- Putting copies on it

Routine UIPommPlusDialog::ExecuteCharaPlus(ExecutePommPlusParam param) {
    WaitForCommonDialog question("", Format(param.useTicket ? ASK_FOR_TICKETS : ASK_FOR_GOLD, param.requiredItemCount));
    question.DialogYesNo().EnableSE(SE_ID::APPEAR_MENU_WINDOW, {}, SE_ID::APPEAR_MENU_WINDOW, SE_ID::TAP_CLOSE);
    co_await question;
    if (question.Result() != Dialog::Result::Yes) co_return;

    // On success the answer has already been saved when the routine goes on, so onUpdateData and
    // Refresh find the new values.
    const auto answer = co_await RequestPommPlus(charaId, param);
    if (!answer) co_return Refresh();  // his tickets may have expired meanwhile
    onUpdateData();
    // Both counts start anew, whichever of the two was used, before Refresh updates their views.
    pommPlusWithGold->ResetPlusCount();
    pommPlusWithTicket->ResetPlusCount();
    if (answer.value.ResultRewardChara) co_await ShowStacked(answer.value.ResultRewardChara);
    Refresh();

    // The stack is read again after the save. Below the limit the dialog stays open for another
    // round; at the limit the player is told and the dialog closes.
    if (Data<UserCharaData>().Get(charaId)->StackCnt < GlobalDataManager::I()->MaxStackConsumable) co_return;
    WaitForCommonDialog full("", STACK_IS_FULL);
    full.DialogOK().EnableSE(SE_ID::APPEAR_MENU_WINDOW);
    co_await full;
    // OnClickClose would refuse here, since this routine is itself the running execution.
    CloseDialog();
}

Routine UIPommPlusDialog::ShowStacked(Shared<Net::ResultRewardChara> chara) {
    // The reward dialog takes an item together with the characters, so the pomm is described as an
    // item whose attribute is its id as text.
    Net::Item item;
    item.Type = Net::ItemType::Chara;
    item.Attribute = std::to_string(charaId);
    Net::List<Net::ResultRewardChara> charas;
    charas.Add(chara);
    const auto reward = UIEventItemGetDialog::RewardOf(item, charas);
    // The reward dialog gets `closed` as its callback, so the routine waits until that is called
    // and the refresh comes after it.
    co_await Ask<>([&](auto closed) { UIEventItemGetDialog::Create(OutGameUI::I()->Object()).Open(reward, closed); });
}

}
