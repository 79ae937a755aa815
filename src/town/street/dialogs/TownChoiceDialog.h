#pragma once
#include "engine/flow/Answer.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

// A dialog that leads to something, or to nothing.
class TownChoiceDialog : public ClosableDialog {
protected:
    // What was chosen, when it has closed. 0: nothing.
    Ask<std::uint64_t> OpenForChoice() {
        chosen = 0;
        return Ask<std::uint64_t>([&](auto reply) { OpenDialog(true, {}, {this, [=, this] { reply(chosen); }}); });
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
