/*
 * Fits the shared text dialog to two profile texts, a name and an introduction: each subclass
 * supplies the present text, the characters and faults it judges by, and the sending.
 */
#pragma once
#include "outgame/profile/name/ProfileTextDialog.h"

namespace Orbwell {

class UpdateNameDialog : public ProfileTextDialog {
    std::string TextNow() const override;
    bool Accepts(char32_t added) const override;
    std::string FaultOf(const std::string& name) const override;
    void Send(const std::string& name) override;

    REFLECT(UpdateNameDialog, ProfileTextDialog)
};

// A greeting of one line, which may be empty.
class UpdateIntroductionDialog : public ProfileTextDialog {
    std::string TextNow() const override;
    bool Accepts(char32_t added) const override;
    std::string FaultOf(const std::string& introduction) const override;
    // The name dialog doesn't override this and keeps the base's sound.
    std::uint32_t FaultSound() const override { return 0; }
    void Send(const std::string& introduction) override;

    REFLECT(UpdateIntroductionDialog, ProfileTextDialog)
};

}
