#pragma once
#include "ui/message/Dialog.h"

namespace Orbwell {

// Asks before diamonds are spent, and shows how many the player has. Also known as
// CommonUIManager::I()->OpenJewelDialog(title, body, useNum, onClick).
class JewelDialog : public Dialog {
public:
    // A tutorial leaves no way but yes. Callers act only on that.
    bool Open(const std::string& title, const std::string& body, int useNum, Action<Result> onClick,
              Action<> onOpen = {}, Action<> onClose = {});

    void SetUserNum(int useNum);

protected:
    void OnInit() override;

private:
    Ref<Label> useText, userJewelText;
    Ref<RectTransform> yesPlace;
    Vec2 besideNo{0};

    REFLECT(JewelDialog, Dialog, useText, userJewelText, yesPlace)
};

}
