/*
 * A dialog that checks for content and downloads it in two routines. CheckAb fills the list that
 * Download then works through, so the check has to come first.
 */
#pragma once
#include "assets/DownloadList.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

class SlicedImageFillHorizon;

// Downloads all content at once that the game would else fetch while it is played.
class UIResCheckDialog : public ClosableDialog {
public:
    MEMBER_ENUM(State, int, None, Checking, Waiting, DownLoading, Complete)

    void OnClickOkBtn();
    // Cancelling is the same as closing, which stops the work.
    void OnClickCancleBtn() { OnClickClose(); }

protected:
    void OnOpen() override;
    void OnClose() override;

private:
    Routine CheckAb();
    Routine Download();
    void SetProgress(float downedSize, float maxSize);
    void Show(State state);

    Ref<Label> dialogTxt, progressTxt;
    Ref<SlicedImageFillHorizon> progressSur;
    Ref<GameObject> BtnsObj, LoadingObj, CloseObj;

    DownloadList missing;
    // One handle for both routines, so that OnClose can stop either without knowing which one
    // runs.
    RoutineHandle work;

    REFLECT(UIResCheckDialog, ClosableDialog, dialogTxt, progressTxt, progressSur, BtnsObj, LoadingObj, CloseObj)
    METHODS(OnClickOkBtn, OnClickCancleBtn)
};

}
