/*
 * Turns a migration number and its expiry into label texts, the expiry in local time.
 */
#include "outgame/account/UIAdvancedRegisterCompleteDialog.h"
#include "engine/ui/Label.h"

namespace Orbwell {

void UIAdvancedRegisterCompleteDialog::SetMigrationNumber(std::int64_t number) {
    // Zeros pad it to twelve digits, which keeps each substr in range: 1234567890 becomes "001 234
    // 567 890".
    const std::string digits = fmt::format("{:012}", number);
    migrationNumberText->text =
        fmt::format("{} {} {} {}", digits.substr(0, 3), digits.substr(3, 3), digits.substr(6, 3), digits.substr(9, 3));
}

void UIAdvancedRegisterCompleteDialog::SetExpire(DateTime expiry) {
    expireText->text = expiry.ToLocal().ToText("yyyy/MM/dd HH:mm:ss");
}

}
