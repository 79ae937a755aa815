/*
 * Tells the server on opening that the reminder is done and clears the local flag, whatever the
 * player then chooses; both buttons close the dialog and leave their action to run with that.
 */
#include "outgame/menu/AppReviewDialog.h"
#include "data/GlobalDataManager.h"
#include "model/account/UserCheckToken.h"
#include "net/NetworkManager.h"
#include "outgame/web/UrlUtil.h"
#include "platform/native/Native.h"

namespace Orbwell {

void AppReviewDialog::OnOpen() {
    Net::NetworkManager::I()->Request(Net::RemindReviewFinishApi());
    GlobalDataManager::I()->IsShowAppReview = false;
}

void AppReviewDialog::OnClickReview() {
    if (IsOpened()) CloseDialog({}, [] { Native::RequestStoreReview(true); });
}

void AppReviewDialog::OnClickOpinion() {
    if (IsOpened()) CloseDialog({}, [] { UrlUtil::DoUrlAction("openOpinionBox:"); });
}

}
