#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
}

namespace Orbwell {

class ButtonInputOnlyDialog;

namespace Net {
struct Item;
}

// Tells of a coupon that the season pass has just brought. Its layout is a bundle, whose parts are found by their keys.
class PassportEffectDialogController : public Behaviour {
public:
    static constexpr const char* LAYOUT = "ui/passporteffectdialog/passporteffectdialog_ascoupon";

    // On an instance of that layout, which the caller destroys in the end.
    void Setup(const Net::Item& item);
    Routine OpenAndWaitForClose();

private:
    void OnClickOk();

    Ref<ButtonInputOnlyDialog> dialog;
    Ref<Image> couponIcon;
    Ref<GameObject> backgroundEffect;
    std::string iconAssetName;

    REFLECT(PassportEffectDialogController, Behaviour)
};

}
