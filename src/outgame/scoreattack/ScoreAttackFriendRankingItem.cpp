#include "outgame/scoreattack/ScoreAttackFriendRankingItem.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/Label.h"
#include "model/player/User.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "model/social/Friend.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "ui/widget/CastleTitleIconWidget.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

bool ScoreAttackFriendRankingItem::Set(const Net::ScoreAttackRankingUser& entry, Ref<Sprite> rankSprite) {
    if (!entry.User || entry.User == user) return false;
    user = entry.User;

    bg->sprite = IsMine() ? myBg : friendBg;
    bestFriendMark->SetActive(user->IsBestFriend);
    rankImage->sprite = rankSprite;
    rankImage->SetEnabled(bool(rankSprite));
    rankText->text = rankSprite ? "" : fmt::format("{}位", entry.Rank);
    nameText->text = user->Name;
    scoreText->text = Utility::FormatNumber(entry.Score);
    scoreText->color = IsMine() ? myScoreColor : friendScoreColor;

    RestartRoutine(pommLoad, pommImage->SetupAsync(user->CharaId));
    RestartRoutine(rankPommLoad, rankPommImage->SetupAsync(entry.CharaId));
    RestartRoutine(titleLoad, titleIcon->SetupAsync(user->ScoreAttackTitle));
    return true;
}

bool ScoreAttackFriendRankingItem::IsMine() const { return user && user->UserId == GlobalDataManager::I()->User().Id; }

void ScoreAttackFriendRankingItem::OnUpdateMyPomm(int charaId) {
    if (IsMine()) RestartRoutine(pommLoad, pommImage->SetupAsync(charaId));
}

void ScoreAttackFriendRankingItem::OnClick() {
    if (!IsMine() && OutGameUI::I()->OutgameDialog()->OpenProfileDialog(user->UserId))
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
}

}
