#include "core/sound/PlaySE.h"
#include "core/ui/CommonUIManager.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "ui/loading/screen/InGameLoadingDialog.h"
#include "ui/loading/screen/LoadingDialog.h"

namespace Orbwell {

// A loading screen may wait for the answer, so it must not hide the question.
constexpr int BOX_ORDER = 100;
constexpr int BOX_ORDER_WHILE_LOADING = 260;

// ---- Opening the next one

bool CommonUIManager::OpenDialog(Dialog::ButtonType buttonType, const std::string& title, const std::string& body,
                                 OnResult onClick, Action<> onOpen, Action<> onClose, Ref<UI_Base> prevUI,
                                 std::optional<Dialog::Option> option, Action<> onEscClick, TextAnchor alignment) {
    dialog = dialogList.at(dialogIndex);
    dialogIndex = (dialogIndex + 1) % int(dialogList.size());
    if (prevUI) dialog->SetPrevUI(prevUI);
    if (dialog->IsClosed()) dialog->Object().SetAsLastSibling();  // above those that are open
    const bool isLoading =
        (loadingDialog && loadingDialog->IsOpen()) || (inGameloadingDialog && inGameloadingDialog->IsOpen());
    dialog->CachedCanvas()->sortingOrder = isLoading ? BOX_ORDER_WHILE_LOADING : BOX_ORDER;
    return dialog->Open(buttonType, title, body, std::move(onClick), std::move(onOpen), std::move(onClose),
                        std::move(option), std::move(onEscClick), alignment);
}

void CommonUIManager::OpenOKDialog(const std::string& body, OnResult onClick, bool isPlayCloseSE) {
    OpenDialog(Dialog::ButtonType::OK, "", body, [onClick, isPlayCloseSE](Dialog::Result result) {
        if (isPlayCloseSE) PlaySE(SE_ID::TAP_CLOSE);
        onClick(result);
    });
}

Dialog::Option CommonUIManager::GetDialogOption() const { return dialogList.at(dialogIndex)->GetDefaultOptionCopy(); }

Dialog& CommonUIManager::CreateDialog() { return *Copy(dialogList.at(0)->Object(), Object()).GetComponent<Dialog>(); }

// ---- The latest one

void CommonUIManager::CloseDialog(Action<float> onUpdate, Action<> onComplete) {
    if (dialog) dialog->CloseDialog(std::move(onUpdate), std::move(onComplete));
}

bool CommonUIManager::IsOpenDialog() const { return dialog && dialog->IsOpen(); }

void CommonUIManager::DialogSetOnClosedAction(Action<> onClosed) {
    if (dialog) dialog->SetClosedAction(std::move(onClosed));
}

void CommonUIManager::DialogSetOnClosedOpenAction(Action<> onClosedOpen) {
    if (dialog) dialog->SetOnClosedOpenAction(std::move(onClosedOpen));
}

// ---- Errors of requests

void CommonUIManager::OpenNetworkErrorDialog(Dialog::ButtonType buttonType, std::string body, OnResult onClick) {
    networkErrorQueue.push({buttonType, std::move(body), std::move(onClick)});
    if (!isNetworkErrorDilaogDisplay) OpenNextNetworkErrorDialog();
}

void CommonUIManager::OpenNextNetworkErrorDialog() {
    isNetworkErrorDilaogDisplay = !networkErrorQueue.empty();
    if (!isNetworkErrorDilaogDisplay) return;
    const NetworkErrorData error = std::move(networkErrorQueue.front());
    networkErrorQueue.pop();
    EventSystem::I().isEnabled = true;  // some screens switch it off while they wait for the very request that failed
    networkErrorDialog->Open(error.buttonType, "", error.message, error.onClickAction);
}

void CommonUIManager::CloseNetworkErrorDialog(Action<float> onUpdate, Action<> onComplete) {
    networkErrorDialog->CloseDialog(std::move(onUpdate), std::move(onComplete));
}

bool CommonUIManager::IsOpenNetworkErrorDialog() const {
    return isNetworkErrorDilaogDisplay || (networkErrorDialog && !networkErrorDialog->IsClosed());
}

}
