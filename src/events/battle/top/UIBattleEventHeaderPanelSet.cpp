/*
 * Fills the header strip of the battle event. Setup picks one of three panels and rebuilds the
 * icons of the next league's rewards. Flip then swaps points and rewards, starting from the state
 * that Setup left behind.
 */
#include "events/battle/top/UIBattleEventHeaderPanelSet.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "model/event/battle/BattleEventResult.h"
#include "model/event/battle/BattleEventTop.h"
#include "model/player/Item.h"
#include "ui/shape/SlicedImageFill.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr float NEXT_REWARD_SIZE = 70;
constexpr int NEXT_REWARD_FONT_SIZE = 16;

void UIBattleEventHeaderPanelSet::Setup(const Net::BattleEventTop& battle) {
    // Completion wins over suppression, so exactly one of the three panels below is shown.
    const bool isComplete = battle.IsComplete(), isHeldBack = !isComplete && battle.IsRankUpSuppressed();
    const auto next = battle.NextLeague();
    completePanel->SetActive(isComplete);
    rankUpSuppressionPanel->SetActive(isHeldBack);
    pointPanel->SetActive(!isComplete && !isHeldBack);
    rewardPanel->SetActive(false);
    flipButton->SetActive(pointPanel->IsActive() && next && !next->Items.empty());

    const Net::UserBattleEventStatus& status = *battle.UserBattleEventStatus;
    // RequiredLeaguePoint is taken as what is still missing, so 30 points with 70 to go fill 30 /
    // 100 = 0.3 of the bar. A sum of 0 leaves it empty.
    const int whole = status.LeaguePoint + status.RequiredLeaguePoint;
    userLeaguePointText->text = std::to_string(status.LeaguePoint);
    requirePointText->text = std::to_string(status.RequiredLeaguePoint);
    suppressionNoticeText->text = battle.UnpromotableText;
    guage->SetFillAmount(whole > 0 ? float(status.LeaguePoint) / float(whole) : 0);
    // Goes before the return below, so that old icons vanish too when no next league is left.
    Utility::DestroyChildren(*gridLayoutGroup);
    if (!next) return;
    for (const Net::Item& item : next->Items) {
        ItemIcon& icon = ItemIcon::Create(*gridLayoutGroup);
        icon.SetItem(item, NEXT_REWARD_SIZE);
        icon.SetNumTextFontSize(NEXT_REWARD_FONT_SIZE);
    }
}

void UIBattleEventHeaderPanelSet::Flip() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    pointPanel->SetActive(!pointPanel->IsActive());
    rewardPanel->SetActive(!pointPanel->IsActive());
}

}
