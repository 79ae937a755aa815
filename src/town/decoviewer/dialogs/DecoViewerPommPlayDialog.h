#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

class MiniCharaIcon;

// The pomm that the player has chosen wishes for something: here is the way to that.
class DecoViewerPommPlayDialog : public ClosableDialog {
public:
    void OpenDialog(int charaId, Action<> onPlay);
    void OnClickPlay();

protected:
    void OnOpen() override { PlayOpenSE(); }

private:
    Ref<MiniCharaIcon> pommImage;
    Action<> onPlay;

    REFLECT(DecoViewerPommPlayDialog, ClosableDialog, pommImage)
    METHODS(OnClickPlay)
};

}
