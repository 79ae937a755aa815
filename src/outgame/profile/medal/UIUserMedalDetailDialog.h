/*
 * Declares the dialog for one medal, which is filled and opened in a single call and plays its
 * sound on opening.
 */
#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct UserMedal;
}

class LoadingImage;

// One medal, with what its owner has won it for.
class UIUserMedalDetailDialog : public ClosableDialog {
public:
    // The medal is read only during the call, so the reference need not outlive it.
    void OpenDialog(const Net::UserMedal& userMedal, Action<> onClosed = {});

protected:
    void OnOpen() override { PlayOpenSE(); }

private:
    Ref<LoadingImage> medalImage, medalBackgroundImage, eventRankImage;
    Ref<Label> medalNameText, medalDescriptionText, eventRecordText;

    REFLECT(UIUserMedalDetailDialog, ClosableDialog, medalImage, medalBackgroundImage, eventRankImage, medalNameText,
            medalDescriptionText, eventRecordText)
};

}
