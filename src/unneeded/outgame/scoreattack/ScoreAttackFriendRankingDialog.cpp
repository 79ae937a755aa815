/*
 * Asks the server for the friends' ranking of one week and opens the dialog only when there are
 * rows to show. An empty ranking leads to a message instead.
 */
#include "unneeded/outgame/scoreattack/ScoreAttackFriendRankingDialog.h"
#include "core/text/InChinese.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "model/ranking/ScoreAttackTop.h"
#include "net/NetworkManager.h"
#include "outgame/scoreattack/ScoreAttackFriendRankingItem.h"
#include "ui/loading/Waiting.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

void ScoreAttackFriendRankingDialog::OpenRequest(int eventId) {
    Net::ScoreAttackFriendRankingApi api;
    api.Param.WeeklyId = eventId;
    api.HoldWhileSent(&Waiting::Shielded);
    api.onSuccess.Add(this, [this](Net::ScoreAttackFriendRankingResponse& response) {
        // The row function below keeps its own copy of this list, as rows may be filled after the
        // response is gone.
        const auto users = response.RankingUsers;
        if (users.empty())
            return MessageBox::Tell(InChinese("ランキングデータがありません"), {.buttons = Dialog::ButtonType::OK});
        scrollView->Init(int(users.size()), [users](int index, ScoreAttackFriendRankingItem& row) {
            return row.Set(users[index], nullptr);
        });
        scrollView->ResetContentPosition();
        OpenDialog();
    });
    Net::NetworkManager::I()->Request(api);
}

}
