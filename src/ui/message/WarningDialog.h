#pragma once
#include "ui/message/Dialog.h"

namespace Orbwell {

// A question with a warning below it. Its texts shrink until both fit.
class WarningDialog : public Dialog {
public:
    // False, and nothing changes, unless it is closed.
    bool Open(const std::string& title, const std::string& body, const std::string& warning,
              Action<Result> onClick = {}, Action<> onOpen = {}, Action<> onClose = {});
    void SetWarring(const std::string& warning);

private:
    Routine FitTexts();
    void SetFontSteps(int steps);

    Ref<RectTransform> textAreaTrans, bodyTrans, warningTrans;
    Ref<Label> warningTitleText, warningText;
    RoutineHandle fitting;

    REFLECT(WarningDialog, Dialog, textAreaTrans, bodyTrans, warningTrans, warningTitleText, warningText)
};

}
