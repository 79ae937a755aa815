#pragma once
#include "social/friendmessage/FriendMessageDialog.h"

namespace Orbwell {

// The card that a pomm has brought.
class VistaFriendCardReadDialog : public FriendMessageDialog {
public:
    int UserFriendMessageId = 0;
    bool IsTutorial = false;

    Routine Load() override;
    bool IsVisitOver() const override { return false; }  // until it is gone: what follows would open over it
    void OnClickOk();
    void EscapeClose() override { OnClickOk(); }

protected:
    void OnClose() override;

private:
    Ref<Image> contentImage;
    Ref<GameObject> effect, newLogoRoot;

    REFLECT(VistaFriendCardReadDialog, FriendMessageDialog, contentImage, effect, newLogoRoot)
    METHODS(OnClickOk)
};

}
