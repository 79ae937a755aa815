#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

// Whether the game has an account for that of another service. What they say is in their templates.

class UIOpeningExternalServiceAccountFoundDialog : public ClosableDialog {
    REFLECT(UIOpeningExternalServiceAccountFoundDialog, ClosableDialog)
};

class UIOpeningExternalServiceAccountNotFoundDialog : public ClosableDialog {
    REFLECT(UIOpeningExternalServiceAccountNotFoundDialog, ClosableDialog)
};

}
