/*
 * Shows the player's records as a scrolling list, one row for a day, under the total of win
 * points. The dialog's Set gives the list a callback, which fills a row through the item's own
 * Set. Numbers that can still change are held back as dashes until their record is final.
 */
#include "events/dailyranking/dialogs/UIEventRankingRecordDialog.h"
#include "assets/sprite/LoadingImage.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "events/dailyranking/battle/EnemyProgress.h"
#include "events/framework/kit/EventRankMark.h"
#include "model/event/ranking/DailyRankingEventTop.h"
#include "model/event/ranking/DailyRankingReceivedReward.h"

namespace Orbwell {

constexpr const char* STILL_OPEN = "--";
constexpr std::size_t UIAllowableDay = 5;  // as many are seen at once

bool UIEventRankingRecordListItem::Set(const Shared<Net::DailyRankingRecord>& record,
                                       const Shared<Net::DailyRankingEventEnemy>& enemy, int dailyEventId) {
    // Stores the new record and compares it with the old one in one step. For the same record the
    // row is left as it is, even if the enemy or the current day differ, and false tells the
    // caller that nothing was filled.
    if (std::exchange(shown, record) == record) return false;
    // Used for the total and the enemy count, which stay dashes until the record is final.
    const auto told = [&](int number) { return record->IsFinal() ? std::to_string(number) : STILL_OPEN; };
    const bool hasResult = record->EntryStatus == Net::DailyRankingEventEntryStatus::Result;
    dayText->text = Format("<size=26>第</size>{0}<size=26>天</size>", record->Day);
    todayFrame->SetActive(dailyEventId == record->DailyEventId);
    recordObject->SetActive(hasResult);
    // A day without a result shows its state in words in place of the hidden record.
    infoText->text = hasResult ? "" : record->GetRecordText();
    highScoreText->text = Utility::FormatNumber(record->Score);
    rankMark->Show(record->Rank, fmt::format("第{}名", record->Rank));
    winPointText->text = told(record->GetTotalRankingPoint());
    // The rank's points wait for the final record, but the mission points are shown at once.
    pointDetail->text = fmt::format("排名 {}　任务 +{}",
                                    record->IsFinal() ? "+" + Utility::FormatNumber(record->RankingPoint) : STILL_OPEN,
                                    Utility::FormatNumber(record->AdditionalRankingPoint));
    defeatCountUI->SetActive(bool(enemy));
    // The row has been filled by now, so the answer is true even without an enemy.
    if (!enemy) return true;
    defeatTargetImage->Load(enemy->CharaSpriteAsset);
    defeatCountText->text = told(record->EnemyClearCount) + CountUnit(*enemy);
    return true;
}

void UIEventRankingRecordDialog::Set(const Net::DailyRankingEventTop& top) {
    totalCutPointText->text = std::to_string(top.GetWinPoint());
    // The callback keeps its own copies of the list, the enemy and the day's id, so it doesn't
    // depend on top once Set has returned.
    scrollRect->Init(int(top.Records.size()), [records = top.Records, enemy = top.DailyRankingEventEnemy,
                                               today = top.DailyEventId](int index, UIEventRankingRecordListItem& row) {
        return row.Set(records.Share(std::size_t(index)), enemy, today);
    });
    // Five records stand still, six can be scrolled.
    scrollRect->ScrollRect()->isVertical = top.Records.size() > UIAllowableDay;
}

}
