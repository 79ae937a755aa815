#pragma once
#include "ui/message/Dialog.h"

namespace Engine {
class Image;
}

namespace Orbwell {

// Tells with a picture why a treasure can't be taken now, and where to read more.
class PresentDontReceiveTreasureDialog : public Dialog {
public:
    bool OpenDialog(ButtonType type, const std::string& title, const std::string& body, Action<Result> onClick = {},
                    Action<> onOpen = {}, Action<> onClose = {}, std::optional<Option> option = {},
                    Action<> onEscClick = {}, TextAnchor alignment = TextAnchor::MiddleCenter);

    void OnClickToNews();
    Event<> onToNews;  // the present box closes, too

private:
    Ref<Image> bodyImage;

    REFLECT(PresentDontReceiveTreasureDialog, Dialog, bodyImage)
    METHODS(OnClickToNews)
};

}
