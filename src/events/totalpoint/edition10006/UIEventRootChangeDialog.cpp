/*
 * Asks whether to take another road and shows a picture of it. Set has to come before the dialog
 * opens, as it stores the action for OK and starts loading the picture. Both answers go through
 * Answer, which plays the sound and runs the action from the closing callback.
 */
#include "events/totalpoint/edition10006/UIEventRootChangeDialog.h"
#include "core/sound/PlaySE.h"
#include "core/text/InChinese.h"
#include "engine/ui/Label.h"
#include "events/framework/top/EventUtilityBase.h"

namespace Orbwell {

constexpr const char* ROOT_QUESTION = "〜の道に移動しますか？";

void UIEventRootChangeDialog::Set(int eventId, int toId, Action<> onOk) {
    bodyText->text = InChinese(ROOT_QUESTION);
    onOkAction = std::move(onOk);
    // The road is padded to two digits: event 12 and road 3 give changeroot_12_03.
    StartRoutine(EventUtilityBase::LoadSpriteToImage(toImage, fmt::format("changeroot_{}_{:02}", eventId, toId)));
}

void UIEventRootChangeDialog::Answer(std::uint32_t sound, Action<> then) {
    // Ignores an answer when the dialog isn't open, so the action isn't run for it.
    if (!IsOpened()) return;
    CloseDialog({}, {this, [sound, then = std::move(then)] {
                         PlaySE(sound);
                         then();
                     }});
}

void UIEventRootChangeDialog::OnOk() { Answer(SE_ID::APPEAR_MENU_WINDOW, onOkAction); }
void UIEventRootChangeDialog::OnCancel() { Answer(SE_ID::TAP_CLOSE, {}); }

}
