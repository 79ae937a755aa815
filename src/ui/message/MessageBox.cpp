/*
 * Both functions wrap a sound and the caller's callback into one click handler and give it to the
 * shared dialog of CommonUIManager. The sound starts before the callback runs, and Confirm tells
 * its caller only about Yes.
 */
#include "ui/message/MessageBox.h"
#include "core/sound/PlaySE.h"
#include "core/ui/CommonUIManager.h"

namespace Orbwell {

void MessageBox::Tell(const std::string& text, Manner manner) {
    const auto onClick = [sound = manner.sound, onOk = manner.onOk](Dialog::Result) {
        PlaySE(sound);
        onOk();
    };
    // Holds copies, as the handlers can run after Tell has returned and its manner is gone.
    const auto onOpen = [covered = manner.inPlaceOf] {
        if (covered) covered->AvoidDialog();
    };
    CommonUIManager::I()->OpenDialog(manner.buttons, manner.title, text, onClick, onOpen, manner.onClosed,
                                     manner.inPlaceOf);
}

void MessageBox::Confirm(const std::string& question, Action<> onYes, TextAnchor alignment) {
    const auto onClick = [onYes](Dialog::Result result) {
        PlaySE(result == Dialog::Result::Yes ? SE_ID::APPEAR_MENU_WINDOW : SE_ID::TAP_CLOSE);
        if (result == Dialog::Result::Yes) onYes();
    };
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::YesNo, "", question, onClick, {}, {}, {}, {}, {}, alignment);
}

}
