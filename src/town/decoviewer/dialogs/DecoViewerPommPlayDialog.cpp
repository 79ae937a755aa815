/*
 * Shows the pomm that wishes for something, and runs the given action when the play key is tapped.
 */
#include "town/decoviewer/dialogs/DecoViewerPommPlayDialog.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

void DecoViewerPommPlayDialog::OpenDialog(int charaId, Action<> play) {
    onPlay = std::move(play);
    pommImage->Show(charaId);
    ClosableDialog::OpenDialog();
}

// It stays until the scene goes.
void DecoViewerPommPlayDialog::OnClickPlay() {
    if (TakeTap()) onPlay();
}

}
