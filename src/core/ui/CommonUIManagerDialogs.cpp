/*
 * Lends out the dialogs of dialogList in turn as message boxes, and shows errors of requests one
 * at a time in a box of their own. OpenDialog takes the box at next and remembers it as latest, on
 * which closing, asking and the setters then act. Errors wait in a queue, and
 * OpenNextNetworkErrorDialog has to run after each one that is dealt with.
 */
#include <queue>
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

struct NetworkError {
    Dialog::ButtonType buttonType;
    std::string message;
    Action<Dialog::Result> onClickAction;
};

struct CommonUIManager::MessageBoxes {
    Ref<Dialog> latest;
    int next = 0;  // in the list
    std::queue<NetworkError> errors;
    bool isShowingError = false;
};

// ---- Opening the next one

bool CommonUIManager::OpenDialog(Dialog::ButtonType buttonType, const std::string& title, const std::string& body,
                                 OnResult onClick, Action<> onOpen, Action<> onClose, Ref<UI_Base> prevUI,
                                 std::optional<Dialog::Option> option, Action<> onEscClick, TextAnchor alignment) {
    boxes->latest = dialogList.at(boxes->next);
    // With three boxes next runs 0, 1, 2, 0. An empty list doesn't get here, since at() throws
    // first.
    boxes->next = (boxes->next + 1) % int(dialogList.size());
    if (prevUI) boxes->latest->SetPrevUI(prevUI);
    if (boxes->latest->IsClosed()) boxes->latest->Object().SetAsLastSibling();  // above those that are open
    const bool isLoading =
        (loadingDialog && loadingDialog->IsOpen()) || (inGameloadingDialog && inGameloadingDialog->IsOpen());
    // Set at each opening, because a reused box may still carry the order of its last use.
    boxes->latest->CachedCanvas()->sortingOrder = isLoading ? BOX_ORDER_WHILE_LOADING : BOX_ORDER;
    return boxes->latest->Open(buttonType, title, body, std::move(onClick), std::move(onOpen), std::move(onClose),
                               std::move(option), std::move(onEscClick), alignment);
}

void CommonUIManager::OpenOKDialog(const std::string& body, OnResult onClick, bool isPlayCloseSE) {
    OpenDialog(Dialog::ButtonType::OK, "", body, [onClick, isPlayCloseSE](Dialog::Result result) {
        if (isPlayCloseSE) PlaySE(SE_ID::TAP_CLOSE);
        onClick(result);
    });
}

// Reads the box that the next OpenDialog will take, not the latest one. Another opening in between
// moves next on, so fetch the option right before use.
Dialog::Option CommonUIManager::GetDialogOption() const { return dialogList.at(boxes->next)->GetDefaultOptionCopy(); }

// The copy isn't entered in dialogList, so OpenDialog doesn't hand it out.
Dialog& CommonUIManager::CreateDialog() { return *Copy(dialogList.at(0)->Object(), Object()).GetComponent<Dialog>(); }

// ---- The latest one

void CommonUIManager::CloseDialog(Action<float> onUpdate, Action<> onComplete) {
    // Before the first opening there is no latest box, and onComplete isn't called.
    if (boxes->latest) boxes->latest->CloseDialog(std::move(onUpdate), std::move(onComplete));
}

// An older box that is still open doesn't count.
bool CommonUIManager::IsOpenDialog() const { return boxes->latest && boxes->latest->IsOpen(); }

void CommonUIManager::DialogSetOnClosedAction(Action<> onClosed) {
    if (boxes->latest) boxes->latest->SetClosedAction(std::move(onClosed));
}

void CommonUIManager::DialogSetOnClosedOpenAction(Action<> onClosedOpen) {
    if (boxes->latest) boxes->latest->SetOnClosedOpenAction(std::move(onClosedOpen));
}

// ---- Errors of requests

void CommonUIManager::OpenNetworkErrorDialog(Dialog::ButtonType buttonType, std::string body, OnResult onClick) {
    boxes->errors.push({buttonType, std::move(body), std::move(onClick)});
    // Error A opens at once; B, arriving meanwhile, stays queued. The next
    // OpenNextNetworkErrorDialog shows B, and the one after that clears the flag.
    if (!boxes->isShowingError) OpenNextNetworkErrorDialog();
}

void CommonUIManager::OpenNextNetworkErrorDialog() {
    boxes->isShowingError = !boxes->errors.empty();
    if (!boxes->isShowingError) return;
    // Taken out before pop, which destroys the front element.
    const NetworkError error = std::move(boxes->errors.front());
    boxes->errors.pop();
    EventSystem::I().isEnabled = true;  // some screens switch it off while they wait for the very request that failed
    networkErrorDialog->Open(error.buttonType, "", error.message, error.onClickAction);
}

void CommonUIManager::CloseNetworkErrorDialog(Action<float> onUpdate, Action<> onComplete) {
    networkErrorDialog->CloseDialog(std::move(onUpdate), std::move(onComplete));
}

bool CommonUIManager::IsOpenNetworkErrorDialog() const {
    // The second test covers the time when the flag is cleared but the box hasn't closed yet.
    return boxes->isShowingError || (networkErrorDialog && !networkErrorDialog->IsClosed());
}

}
