/*
 * Joins a sort bar to the paged list of the player's pomms and remembers which one is chosen. A
 * change of the sorting arrives through the bar's event and turns the list to the page of the
 * chosen pomm. A choice in the list goes through the virtual SelectChara, so a derived dialog can
 * add to it.
 */
#include "outgame/chara/list/PommChoiceDialog.h"
#include "model/player/UserChara.h"
#include "outgame/chara/list/CharaPageListMyPomm.h"
#include "outgame/chara/list/PommSortBar.h"

namespace Orbwell {

void PommChoiceDialog::OnInit() {
    charaPageList->Init();
    charaPageList->SortBy(*sortBar);
    charaPageList->RegistCharaSelectAction({this, [this](int charaId) { SelectChara(charaId); }});
    charaPageList->onShowCell = {
        this, [this](UIListCharaOrganize& cell, const Shared<Net::UserChara>& chara) { OnShowCell(cell, *chara); }};
    sortBar->onChange.Add(this, &PommChoiceDialog::ShowSelectedPage);
}

void PommChoiceDialog::OnClose() {
    ClosableDialog::OnClose();
    if (IsSortingKept()) sortBar->Save();
    sortBar->Close();
}

void PommChoiceDialog::ResetSorting() { sortBar->Reset(); }

void PommChoiceDialog::ShowPomms(int charaId, Action<> onShown) {
    // Loading doesn't raise onChange, so the pages are shown once, by ShowPageOf below.
    if (IsSortingKept()) sortBar->Load();
    const auto pomms = sortBar->SortedPomms();
    // With a charaId of 0 the first pomm in the sorted order is chosen; if the player has none, it
    // stays 0.
    SelectChara(charaId > 0 || pomms.empty() ? charaId : pomms[0]->CharaId);
    charaPageList->ShowPageOf(selectedCharaId, std::move(onShown));
}

void PommChoiceDialog::SelectChara(int charaId) {
    selectedCharaId = charaId;
    charaPageList->SelectCell(charaId);
}

void PommChoiceDialog::ShowSelectedPage() { charaPageList->PopPageOf(selectedCharaId); }

}
