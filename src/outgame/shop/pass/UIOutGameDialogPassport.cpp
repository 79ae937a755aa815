/*
 * Runs the season pass as a single routine: it takes the hub's view away, brings the dialog, asks
 * the server for the season and opens the dialog with it. The routine then lasts, frame by frame,
 * until the dialog is closed.
 */
#include "data/GlobalDataManager.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/shop/pass/PassportDialog.h"
#include "ui/loading/Waiting.h"
#include "ui/message/WaitForCommonDialog.h"

// How the hub opens the season pass.
namespace Orbwell {

void UIOutGameDialog::OpenPassportDialog() {
    // The handle counts as running as long as the dialog is open, so a second tap starts nothing.
    if (!passport.IsRunning()) passport = StartRoutine(ShowPassport());
}

Routine UIOutGameDialog::ShowPassport() {
    Guard view = OutGameView{.dim = false, .mapButtons = true}.Hide();
    const auto dialog = co_await Brought<PassportDialog>("passportdialog");
    if (!dialog) co_return;
    Net::YbBattlePassListApi api;
    const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
    if (!answer) co_return;
    const auto season = std::make_shared<Net::YbBattlePassListResponse>(answer.value);
    // A season without PassManage counts as ended too; an EndAt equal to now still opens.
    if (!season->PassManage || season->PassManage->EndAt < GlobalDataManager::I()->Now()) {
        co_await WaitForCommonDialog("", "活动已结束!");
        co_return;
    }
    co_await Ask<>([&](auto closing) {
        dialog.value->SetStartCloseAction(closing);
        dialog.value->OpenRequest(season);
    });
    view.GiveBack();
    const Guard covered = Waiting::Covered();
    while (!dialog.value->IsClosed()) co_await NextFrame();
}

}
