/*
 * Fills in the points, rank, character and score of a day, and shows the part again if
 * SetUpNoRecord() has hidden it.
 */
#include "events/teammatch/rewards/UIEventTeamMatchDailyEventPointDetail.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "events/framework/kit/EventRankMark.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

void UIEventTeamMatchDailyEventPointDetail::Setup(Points points, int rank, int charaId, int highScore) {
    Object().SetActive(true);
    charangeBonusPointText->text = fmt::format("{}pt", points.challengeBonus);
    teamBonusPointText->text = fmt::format("{}pt", points.teamBonus);
    rankBonusPointText->text = fmt::format("{}pt", points.rankBonus);
    // Without a rank, which is 0 or less, the mark is hidden.
    rankMark->Object().SetActive(rank > 0);
    rankMark->Show(rank, TextOf(Message::DAILY_RANKING_EVENT_ENTRYSTYLE_RANK, rank));
    if (charaImage) charaImage->Show(charaId);
    // Only a score below zero counts as not given, so 0 is shown.
    if (highScoreText) highScoreText->text = highScore < 0 ? "" : Utility::FormatNumber(highScore);
}

}
