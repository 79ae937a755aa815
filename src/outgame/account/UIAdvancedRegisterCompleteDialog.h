#pragma once
#include "engine/base/DateTime.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

// Shows the migration number, for the player to write it down.
class UIAdvancedRegisterCompleteDialog : public ClosableDialog {
public:
    void SetMigrationNumber(std::int64_t number);
    void SetExpire(DateTime expiry);

private:
    Ref<Label> migrationNumberText, expireText;

    REFLECT(UIAdvancedRegisterCompleteDialog, ClosableDialog, migrationNumberText, expireText)
};

}
