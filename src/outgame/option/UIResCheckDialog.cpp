/*
 * Finds out which content is missing and downloads it once the player agrees. Opening starts
 * CheckAb, which ends in Complete or, with something missing, in Waiting. There the OK button
 * starts Download, which works on the same list and ends in Complete. Show turns each state into
 * texts and visible objects.
 */
#include "outgame/option/UIResCheckDialog.h"
#include "assets/AssetBundleLoader.h"
#include "core/text/MessageManager.h"
#include "engine/ui/Label.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

void UIResCheckDialog::OnOpen() { RestartRoutine(work, CheckAb()); }

// What is there by then stays.
void UIResCheckDialog::OnClose() {
    // Stops the check or the download, whichever runs, so that it doesn't go on to change a closed
    // dialog.
    work.Stop();
    ClosableDialog::OnClose();
}

Routine UIResCheckDialog::CheckAb() {
    Show(State::Checking);
    co_await Until([this] { return IsOpened(); });  // looking at every file would make the motion stutter
    const AssetBundleLoader& loader = *AssetBundleLoader::I();
    std::vector<std::string> movies;
    for (const CpkInfo& info : loader.CpkInfos) movies.push_back(info.path);
    missing = DownloadList(loader.GetAllAssetBundles(), movies);
    // The list must be filled before this, as the text for Waiting gives its size.
    Show(missing.IsEmpty() ? State::Complete : State::Waiting);
}

void UIResCheckDialog::OnClickOkBtn() {
    if (TakeTap()) RestartRoutine(work, Download());
}

Routine UIResCheckDialog::Download() {
    Show(State::DownLoading);
    // Puts the bar at zero before the first report comes. OK is offered only in Waiting, so the
    // list isn't empty here.
    SetProgress(0, missing.Megabytes());
    co_await DownloadList::Download(missing, {this, &UIResCheckDialog::SetProgress},
                                    DownloadList::OnBundleError::GoToTitle);
    Show(State::Complete);
}

void UIResCheckDialog::SetProgress(float downedSize, float maxSize) {
    // With 25 of 100 the bar is at 0.25 and the text says 25.00M/100.00M. The division needs a
    // maxSize above zero.
    progressSur->SetFillAmount(downedSize / maxSize);
    progressTxt->text = Format("{0:F2}M/{1:F2}M", downedSize, maxSize);
}

void UIResCheckDialog::Show(State state) {
    BtnsObj->SetActive(state == State::Waiting);
    CloseObj->SetActive(state != State::Waiting);  // there "cancel" does it
    LoadingObj->SetActive(state == State::DownLoading);
    switch (state) {
        case State::Checking: dialogTxt->text = TextOf(Message::CHECK_RES_ING); break;
        case State::Waiting: dialogTxt->text = TextOf(Message::CHECK_RES_COM_UPDATE, missing.Megabytes()); break;
        case State::Complete: dialogTxt->text = TextOf(Message::CHECK_RES_COM_NO_UPDATE); break;
        // A running download has no message here; SetProgress writes its numbers to another label.
        default: dialogTxt->text.clear();
    }
}

}
