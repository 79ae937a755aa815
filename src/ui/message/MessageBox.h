#pragma once
#include "core/sound/SE_ID.h"
#include "ui/message/Dialog.h"

namespace Orbwell {

// The two things that screens most often do with the common message boxes.
namespace MessageBox {

struct Manner {
    std::uint32_t sound = SE_ID::TAP_CLOSE;  // of its button
    Dialog::ButtonType buttons = Dialog::ButtonType::OKAndCloseField;
    std::string title = {};
    Ref<DialogBase> inPlaceOf = {};  // steps aside, and comes back afterwards
    Action<> onOk = {};
    Action<> onClosed = {};
};

void Tell(const std::string& text, Manner manner = {});
void Confirm(const std::string& question, Action<> onYes, TextAnchor alignment = TextAnchor::MiddleCenter);

}

}
