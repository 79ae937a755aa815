#include "photo/posing/PhotoStudioPommSelectDialog.h"

namespace Orbwell {

void PhotoStudioPommSelectDialog::OpenDialog(Action<int> select, Action<> reset) {
    if (!IsClosed()) return;
    onSelect = std::move(select);
    onReset = std::move(reset);
    ShowPomms();
    PommChoiceDialog::OpenDialog();
}

// A tap is the choice, so none has a frame behind it.
void PhotoStudioPommSelectDialog::SelectChara(int charaId) {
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
