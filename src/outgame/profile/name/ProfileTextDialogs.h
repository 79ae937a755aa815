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
    void Refuse(const std::string& fault) override;  // with nothing but its box
    void Send(const std::string& introduction) override;

    REFLECT(UpdateIntroductionDialog, ProfileTextDialog)
};

}
