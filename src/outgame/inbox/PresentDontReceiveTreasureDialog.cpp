/*
 * Opens the common dialog with a fixed picture, and leads from its button to the news page about
 * the treasure reset.
 */
#include "outgame/inbox/PresentDontReceiveTreasureDialog.h"
#include "assets/sprite/LoadPicture.h"
#include "core/ui/CommonUIManager.h"
#include "net/NetworkManager.h"
#include "outgame/web/UIWebView.h"

namespace Orbwell {

constexpr const char* ImageAssetName = "dialogimage_presentdontreceive";

bool PresentDontReceiveTreasureDialog::OpenDialog(ButtonType type, const std::string& title, const std::string& body,
                                                  Action<Result> onClick, Action<> onOpen, Action<> onClose,
                                                  std::optional<Option> option, Action<> onEscClick,
                                                  TextAnchor alignment) {
    // Switched off before the load begins, so that whatever the image held before is not shown
    // meanwhile.
    bodyImage->SetEnabled(false);
    LoadPicture(*bodyImage, ImageAssetName);
    return Open(type, title, body, std::move(onClick), std::move(onOpen), std::move(onClose), std::move(option),
                std::move(onEscClick), alignment);
}

void PresentDontReceiveTreasureDialog::OnClickToNews() {
    PlayOpenSE();
    CommonUIManager::I()->OpenWebViewNews(Net::NetworkManager::I()->TreasureResetUrl());
    // This dialog closes before the listeners are told, so a window that closes itself in answer
    // does so after it.
    Dialog::Close();
    onToNews();
}

}
