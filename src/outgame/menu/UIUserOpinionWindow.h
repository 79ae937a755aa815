#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class InputField;
}
namespace Orbwell {

// The player writes what he thinks of the game.
class UIUserOpinionWindow : public ClosableDialog {
public:
    void OnClickSendMessage();

protected:
    void OnClose() override;

private:
    Routine ConfirmMessage();
    void RequestSendMessage();

    Ref<InputField> inputField;

    REFLECT(UIUserOpinionWindow, ClosableDialog, inputField)
    METHODS(OnClickSendMessage)
};

}
