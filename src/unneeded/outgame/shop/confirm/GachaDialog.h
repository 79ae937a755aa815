#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

// One draw, ten of them, or none.
class GachaDialog : public ClosableDialog {
public:
    struct Choices {
        Action<> onCancel, onClick1, onClick10;
    };

    // False, and nothing changes, unless it is closed.
    bool Open(const std::string& title, const std::string& body, Choices newChoices, Action<> onOpen = {},
              Action<> onClosed = {});

    void OnClickBuy1() { Choose(choices.onClick1); }
    void OnClickBuy10() { Choose(choices.onClick10); }
    void OnClickClose() override { Choose(choices.onCancel); }

private:
    void Choose(Action<> choice);

    Ref<Label> titleText, bodyText;
    Choices choices;

    REFLECT(GachaDialog, ClosableDialog, titleText, bodyText)
    METHODS(OnClickBuy1, OnClickBuy10)
};

}
