/*
 * Lets the player pick one chara out of the chosen campaign category and carries the pick on to
 * the next screen. OnSetUp takes the charas from the selection in Presents() and draws them
 * through Show, which runs again when the sort bar changes. A choice in the list goes through
 * SelectChara, which tells the rest of the layout, while the get button leads to a yes/no question
 * and, on yes, to a stored id and a change of screen. These paths share currentSelectChara.
 */
#include "photo/campaign/PommPresentCampaignSelectPommParts.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "core/util/Collections.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserCharaData.h"
#include "engine/ui/Label.h"
#include "photo/campaign/CommonPommParts.h"
#include "photo/campaign/PommPresentCampaignCharaList.h"
#include "ui/message/WaitForCommonDialog.h"

namespace Orbwell {

static std::string CampaignText(const std::string& key) {
    return MessageManager::I()->GetSubMessage(CAMPAIGN_TEXTS, "CHARA_PRESENT_CAMPAIGN_" + key);
}

// ---- The list

Routine PommPresentCampaignSelectPommParts::OnSetUp() {
    auto& selection = Presents().CategorySelectedData;
    // Title and Show dereference the selection unchecked, so neither may run before this test.
    if (!selection) co_return;
    titleText->text = Title();
    targetCharas = selection->GetTargetCharas(Presents().PresentCharas);
    // Set before the listener is added, so that nothing it announces can reach Show while the page
    // list isn't initialised.
    sortBar->Set(Net::PresentCharaSort::Recommened, SortOrderType::DOWN);
    sortBar->onChange.Add(this, &PommPresentCampaignSelectPommParts::Show);
    charaPageList->Init();
    charaPageList->RegistCharaSelectAction({this, &PommPresentCampaignSelectPommParts::SelectChara});
    Show();
}

std::string PommPresentCampaignSelectPommParts::Title() const {
    const auto& selection = *Presents().CategorySelectedData;
    if (selection.isRecommended) return CampaignText("CATEGORY_TITLE_RECOMMEND");
    const auto category = Find(Presents().PresentCategories, [&](const Net::CharaPresentCampaignCategory& each) {
        return each.Id == selection.categoryID;
    });
    return category ? category->Name : "";
}

// The chosen one stays chosen, on whatever page it is now.
void PommPresentCampaignSelectPommParts::Show() {
    const auto key = sortBar->SortType();
    Net::SortPresentCharas(targetCharas, key, sortBar->SortOrder() == SortOrderType::UP);
    Presents().CategorySelectedData->targetCharas = targetCharas;
    // Only while nothing is chosen does the top of the sorted list become the choice. With an
    // empty list it stays null, and the page list gets -1.
    if (!currentSelectChara && !targetCharas.empty()) currentSelectChara = targetCharas[0];
    charaPageList->Show(targetCharas, currentSelectChara ? currentSelectChara->CharaId : -1,
                        key == Net::PresentCharaSort::Score);
}

void PommPresentCampaignSelectPommParts::SelectChara(int charaId) {
    currentSelectChara = Find(targetCharas, [=](const auto& content) { return content->CharaId == charaId; });
    OnSelectCharaChanged();
}

void PommPresentCampaignSelectPommParts::OnSelectCharaChanged() {
    if (!currentSelectChara) return;
    const auto layout = Object().FindComponentAbove<SceneUiLayoutBase>();
    layout->TellAll(SelectCharaChangedEvent, currentSelectChara->CharaId);
    layout->TellAll(PommPresentCampaignCharaChangedEvent, currentSelectChara);
}

// ---- Getting one

void PommPresentCampaignSelectPommParts::OnClickGetChara() {
    if (currentSelectChara && !asking.IsRunning()) asking = StartRoutine(AskWhetherToGet());
}

Routine PommPresentCampaignSelectPommParts::AskWhetherToGet() {
    // Taken before the wait, so that the answer still applies to the chara asked about if the
    // choice changes meanwhile.
    const int charaId = currentSelectChara->CharaId;
    const bool isOwn = Data<UserCharaData>().ContainsKey(charaId);
    WaitForCommonDialog question("", CampaignText(isOwn ? "GET_CHARA_HOLD" : "GET_CHARA_NOT_HOLD"));
    question.DialogYesNo().EnableSE(SE_ID::APPEAR_MENU_WINDOW, {}, SE_ID::APPEAR_MENU_WINDOW, SE_ID::TAP_CLOSE);
    co_await question;
    if (question.Result() != Dialog::Result::Yes) co_return;
    Presents().SelectedCharaID = charaId;
    PommPresentCampaignUiManager::I()->ChangeTo(CampaignScreen::DizuDad);
}

}
