#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

class ScoreAttackFriendRankingList;

// How the player's friends stand in one week of the score attack.
class ScoreAttackFriendRankingDialog : public ClosableDialog {
public:
    void OpenRequest(int eventId);  // it opens when the server has told them, unless there is nobody

private:
    Ref<ScoreAttackFriendRankingList> scrollView;

    REFLECT(ScoreAttackFriendRankingDialog, ClosableDialog, scrollView)
};

}
