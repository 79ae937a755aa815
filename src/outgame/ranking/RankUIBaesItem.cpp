/*
 * Fills a row of the ranking with a place, and turns the player's own place and his user data into
 * the same kind of record, so that both are drawn by one Show.
 */
#include "outgame/ranking/RankUIBaesItem.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/Label.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/ranking/MainRankingConfig.h"
#include "ui/widget/CharaIcons.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

void RankUIBaesItem::Show(const Net::MainRankingUser& place, Action<int> onName) {
    rank_text_Num->text = std::to_string(place.Number);
    rank_Name_Text->text = place.UserName;
    rank_score_Text->text = place.Score;
    // Kept in one handle, so that a row filled again restarts its icon load and doesn't run two.
    RestartRoutine(charaLoad, rank_chara_Image->SetupAsync(place.CharaId, place.CharaLevel));

    RankUI_Reward_Tr->SetActive(!place.Reward.empty());
    // A row may be filled again, so slots without a reward are switched off: with 4 slots and 2
    // rewards, slots 2 and 3 go.
    for (std::size_t i = 0; i < rewardItem.size(); ++i) {
        rewardItem[i]->Object().SetActive(i < place.Reward.size());
        if (i < place.Reward.size()) rewardItem[i]->SetItem(place.Reward[i]);
    }
    userId = place.UserId;
    nameSign->SetActive(bool(onName));
    onClickName = std::move(onName);
}

void RankUIBaesItem::OnClickName() { onClickName(userId); }

void MyRankUIItem::Show(Shared<Net::MyRanking> place, Action<int> onName) {
    _rankUIBaesItem->Object().SetActive(bool(place));
    myNotAddEvent->SetActive(!place);
    if (!place) return;
    const Net::User& user = GlobalDataManager::I()->User();
    const auto partner = user.MyChara();
    // The ranking tells only number, score and reward here; the rest is the player's own data,
    // with level 1 if he has no partner.
    _rankUIBaesItem->Show({.UserId = user.Id,
                           .UserName = user.Name,
                           .Number = place->Number,
                           .CharaId = user.CharaId,
                           .CharaLevel = partner ? partner->Level : 1,
                           .Score = place->Score,
                           .Reward = place->Reward},
                          std::move(onName));
}

}
