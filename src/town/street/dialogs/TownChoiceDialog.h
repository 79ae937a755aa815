#pragma once
#include "engine/flow/Answer.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

// For what mustn't begin while a window still closes.
inline Routine IsAway(Ref<UI_Base> window) {
    if (!window->IsClosed()) co_await Until([window] { return window->IsClosed(); });
}

// A dialog that leads to something, or to nothing.
class TownChoiceDialog : public ClosableDialog {
protected:
    // What was chosen, as soon as it begins to close. 0: nothing.
    Ask<std::uint64_t> OpenForChoice() {
        chosen = 0;
        return Ask<std::uint64_t>([&](auto reply) {
            if (OpenDialog()) SetStartCloseAction({this, [=, this] { reply(chosen); }});
        });
    }
    void Choose(std::uint64_t choice) {
        chosen = choice;
        CloseSilently();
    }

private:
    std::uint64_t chosen = 0;

    REFLECT(TownChoiceDialog, ClosableDialog)
};

}
