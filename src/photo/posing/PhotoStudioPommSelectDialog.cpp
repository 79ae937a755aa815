/*
 * Runs the list from which the next pomm is chosen, and remembers its page from one opening to the
 * next within a visit. The callbacks are replaced at each opening.
 */
#include "photo/posing/PhotoStudioPommSelectDialog.h"
#include "outgame/chara/list/CharaPageListMyPomm.h"

namespace Orbwell {

void PhotoStudioPommSelectDialog::BeginVisit() {
    ResetSorting();
    currentShowPage = 0;
}

void PhotoStudioPommSelectDialog::OpenDialog(Action<int> select, Action<> reset) {
    if (!IsClosed()) return;
    onSelect = std::move(select);
    onReset = std::move(reset);
    // While the full notice stands in for the list, there is nothing to set up.
    if (listView->IsActive()) Pages()->SetupCharaList({}, currentShowPage);
    PommChoiceDialog::OpenDialog();
}

void PhotoStudioPommSelectDialog::OnClose() {
    PommChoiceDialog::OnClose();
    currentShowPage = Pages()->CurrentPage();
}

// A tap is the choice, so none has a frame behind it.
void PhotoStudioPommSelectDialog::SelectChara(int charaId) {
    Pages()->SelectCell(-1);
    // The callback waits for the closing to end, so it can open something else.
    if (IsOpened()) CloseSilently({this, [this, charaId] { onSelect(charaId); }});
}

void PhotoStudioPommSelectDialog::SetListViewEnabled(bool isEnabled) {
    listView->SetActive(isEnabled);
    fullText->SetActive(!isEnabled);
}

void PhotoStudioPommSelectDialog::OnAllPommReset() {
    if (TakeTap()) onReset();
}

}
