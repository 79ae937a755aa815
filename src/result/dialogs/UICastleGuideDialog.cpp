/*
 * Shows the castle guide picture in a dialog and, when the dialog closes, tells the caller whether
 * the player wants to move there or not.
 */
#include "result/dialogs/UICastleGuideDialog.h"
#include "assets/sprite/LoadPicture.h"
#include "core/sound/PlaySE.h"

namespace Orbwell {

constexpr const char* ASSET_BUNDLE_PATH = "dialogimage_castleguide.ab";
constexpr const char* ASSET_BUNDLE_NAME = "CastleGuide";

void UICastleGuideDialog::OpenCastleGuideDialog(Action<bool> onClosed) {
    onClosedAction = std::move(onClosed);
    OpenDialog();
    guideImage->SetEnabled(false);
    SetImage(ASSET_BUNDLE_NAME);
}

void UICastleGuideDialog::SetImage(const std::string& assetName) {
    LoadPicture(*guideImage, ASSET_BUNDLE_PATH, {.assetName = assetName, .isQuiet = true});
}

void UICastleGuideDialog::Answer(bool isMove) {
    if (!IsOpened()) return;
    PlaySE(isMove ? SE_ID::APPEAR_MENU_WINDOW : SE_ID::TAP_CLOSE);
    // The callback is captured by copy, so this closing doesn't depend on the member, which the
    // next opening overwrites.
    CloseDialog({}, [onClosed = onClosedAction, isMove] { onClosed(isMove); });
}

}
