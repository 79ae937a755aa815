/*
 * Declares a notice with a single way out: the button and escape both end in OnClickOk, and the
 * caller's callback is handed over on opening.
 */
#pragma once
#include "ui/screen/DialogBase.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct Friend;
}

class FriendPlate;

// Shows who has become a best friend.
class UIBestFriendConfirmDialog : public DialogBase {
public:
    void OpenBestFriendCreateWindow(const Net::Friend& user, Action<> onClosed);

    void OnClickOk();
    void EscapeClose() override { OnClickOk(); }

protected:
    void OnOpen() override { PlayOpenSE(); }

private:
    Ref<FriendPlate> listItem;
    Ref<Label> description;

    REFLECT(UIBestFriendConfirmDialog, DialogBase, listItem, description)
    METHODS(OnClickOk)
};

}
