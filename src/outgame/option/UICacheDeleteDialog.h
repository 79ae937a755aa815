#pragma once
#include "assets/DownloadList.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

// Asks before all that was downloaded is thrown away.
class UICacheDeleteDialog : public ClosableDialog {
public:
    void OnOkButtonClick() {
        if (TakeTap()) ClearDownloads();
    }

    REFLECT(UICacheDeleteDialog, ClosableDialog)
    METHODS(OnOkButtonClick)
};

}
