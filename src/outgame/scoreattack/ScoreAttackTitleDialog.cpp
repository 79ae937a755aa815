/*
 * Fetches the titles of the score attack and lists them in a dialog. The list is filled and set
 * back to its start before the dialog opens, so it is not seen empty.
 */
#include "outgame/scoreattack/ScoreAttackTitleDialog.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "model/ranking/ScoreAttack.h"
#include "model/ranking/ScoreAttackTop.h"
#include "net/call/WaitForApi.h"
#include "ui/loading/Waiting.h"
#include "ui/widget/CastleTitleIconWidget.h"

namespace Orbwell {

bool ScoreAttackTitleItem::Set(Shared<Net::ScoreAttackTitle> title) {
    // Stores the new id and compares the old one in one step. A fresh row holds 0, so ids must not
    // be 0.
    if (std::exchange(titleID, title->Id) == title->Id) return false;
    titleText->text = title->Name;
    scoreText->text = Utility::FormatNumber(title->RequiredScore);
    RestartRoutine(titleLoad, titleIcon->SetupAsync(title));
    return true;
}

Routine ScoreAttackTitleDialog::OpenRequest() {
    Net::ScoreAttackTitleApi api;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    // After a failed request the dialog stays closed.
    if (!answer) co_return;

    const auto titles = answer.value.Titles;
    // The titles are captured by value, because rows are filled through this after the routine has
    // ended.
    scrollView->Init(int(titles.size()),
                     [titles](int index, ScoreAttackTitleItem& row) { return row.Set(titles.Share(index)); });
    scrollView->ResetContentPosition();
    OpenDialog();
}

}
