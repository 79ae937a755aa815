/*
 * Lets a routine wait for an answer from the common dialog. The chained calls fill a shared Box,
 * IsOver opens the dialog from it, Answer records the button, and the closing callback sets
 * isClosed, which ends the wait. These callbacks hold the Box and not this object, so they stay
 * valid when the routine is gone.
 */
#include "ui/message/WaitForCommonDialog.h"
#include "core/sound/PlaySE.h"

namespace Orbwell {

WaitForCommonDialog::WaitForCommonDialog(std::string title, std::string message) {
    box->title = std::move(title);
    box->message = std::move(message);
}

WaitForCommonDialog& WaitForCommonDialog::DialogOK() {
    box->buttonType = Dialog::ButtonType::OK;
    return *this;
}

WaitForCommonDialog& WaitForCommonDialog::DialogYesNo() {
    box->buttonType = Dialog::ButtonType::YesNo;
    return *this;
}

WaitForCommonDialog& WaitForCommonDialog::SubscribeOnResult(Action<Dialog::Result> handler) {
    box->onResult.Add(std::move(handler));
    return *this;
}

WaitForCommonDialog& WaitForCommonDialog::EnableSE(Sound open, Sound ok, Sound yes, Sound no) {
    box->openSE = open;
    box->okSE = ok;
    box->yesSE = yes;
    box->noSE = no;
    return *this;
}

// ---- Asking

// While all boxes are in use the question waits for its turn.
bool WaitForCommonDialog::IsOver() {
    // Without the manager nothing could close the box, so the wait ends here, and Result may still
    // be empty.
    if (!CommonUIManager::IsValid()) return true;
    // A refused opening leaves isOpen false and is tried again on the next call. It stays true
    // after closing, so the question isn't asked twice.
    if (!box->isOpen) Open();
    return box->isClosed;
}

WaitForCommonDialog& WaitForCommonDialog::Open() {
    box->isOpen = CommonUIManager::I()->OpenDialog(
        box->buttonType, box->title, box->message, [box = box](Dialog::Result result) { Answer(*box, result); },
        [box = box] { Play(box->openSE); }, [box = box] { box->isClosed = true; });
    return *this;
}

void WaitForCommonDialog::Answer(Box& box, Dialog::Result result) {
    box.result = result;
    box.onResult(result);
    // Every result but Yes and No takes okSE. A sound that was not set is silent.
    Play(result == Dialog::Result::No ? box.noSE : result == Dialog::Result::Yes ? box.yesSE : box.okSE);
}

void WaitForCommonDialog::Play(Sound sound) {
    if (sound) PlaySE(*sound);
}

}
