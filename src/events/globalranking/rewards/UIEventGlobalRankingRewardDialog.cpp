/*
 * Shows a player the final tier and its rewards when an event is over. Invoke decides whether that
 * is due, creates the dialog and gathers those who wait for its end. SetUp fills in everything and
 * hides it, and OpenDirection then reveals it piece by piece. Until that is through, the dialog
 * can't be closed. Closing it marks the event as played, so it isn't shown again.
 */
#include "events/globalranking/rewards/UIEventGlobalRankingRewardDialog.h"
#include "core/sound/PlaySE.h"
#include "core/text/InChinese.h"
#include "core/text/MessageKeys.h"
#include "core/text/MessageManager.h"
#include "core/util/Collections.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "events/framework/data/RankingEventData.h"
#include "events/framework/top/EventTopUiManagerBase.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/totalpoint/SE_ID.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/ranking/FixedTermRankingEntryInfo.h"
#include "model/event/ranking/FixedTermRankingEventTop.h"
#include "model/player/Item.h"
#include "model/player/ShareParam.h"
#include "outgame/hub/OutGameUI.h"
#include "platform/share/KOLOShareDialog.h"
#include "result/SE_ID.h"
#include "ui/loading/UIShield.h"
#include "ui/number/CountUp.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr const char* PositionFormatRateString = "上位{0}%";
constexpr const char* PositionFormatString = "第{0}名";
constexpr float BETWEEN = 0.5f;
constexpr int RewardSize = 100, ItemRowCountLimit = 3;
constexpr float AROUND_WINDOW = 90;  // above and below it, with what stands out of it

// ---- Whether it is due

static Shared<Net::FixedTermRankingEventRank> FinalTier(const Net::EventTopResponse& top) {
    const auto& event = *top.FixedTermRankingEvent;
    const auto end = top.Event->EndAt;
    const auto own = event.Rank();
    if (!end || !own || !event.IsEventInEndRewardPublish(*end) || EventUtilityBase::IsPlayedEd(top.Event->Id))
        return {};
    return Find(event.Ranks, [&](const auto& rank) { return rank.RankId == own->RankId; });
}

void UIEventGlobalRankingResultParts::Invoke(const UiEventNotification& notification) {
    const auto top = notification.eventTopResponse;
    const auto tier = FinalTier(*top);
    if (!tier) return notification.Done();
    // Gathered before the check for a dialog, so a second notification adds its callbacks to the
    // one that is there, and all are told at the same closing.
    for (const Action<>& tell : notification.actionArray) onClosed.Add(tell);
    if (globalRankingRewardDialog) return;
    const auto data = Ref<EventGlobalRankingOutGameData>::From(notification.eventTopResource);
    globalRankingRewardDialog = notification.sender->CreateDialog(globalRankingRewardDialogTemplate);
    // Must come before the dialog opens, as it hides the parts that are revealed later.
    globalRankingRewardDialog->SetUp(*top->FixedTermRankingEvent, *tier, data ? data->EventLogo : nullptr);
    EventTopUiManagerBase::OpenOnce(*globalRankingRewardDialog, {this, [=, this] {
                                                                     // Saved at the closing and not at the opening, so a
                                                                     // player who leaves halfway sees it again.
                                                                     EventUtilityBase::SaveEdPlayed(top->Event->Id);
                                                                     // The list is emptied before the calls, so nobody is
                                                                     // told twice and a callback may add new ones
                                                                     // meanwhile.
                                                                     std::exchange(onClosed, {})();
                                                                 }});
    globalRankingRewardDialog->StartRoutine(globalRankingRewardDialog->OpenDirection());
}

std::vector<std::uint32_t> UIEventGlobalRankingResultParts::UseSeArray() const {
    return {SE_ID::SCOREATTACK_RESULT_HIGHSCORE, SE_ID::RESULT_SCORE_OR_COIN_COUNT, SE_ID::RESULT_FINISH_SCORE_COUNT,
            SE_ID::EVENT_RESULT_GET_ITEM};
}

// ---- What it tells

static std::string ShareTextOf(const Net::UserFixedTermRankingEventStatus& status,
                               const Net::FixedTermRankingEventRank& tier) {
    const MessageManager& messages = *MessageManager::I();
    // A fixed place is worth naming before the tier. Without one, tiers with an id below 3 are
    // named, and the rest get a text without a name.
    if (status.FixedNumber >= 1)
        return messages.GetSubMessage("60000_GLOBAL_RANKING_RESULT_SHARE_0", status.FixedNumber);
    return tier.RankId < 3 ? messages.GetSubMessage("60000_GLOBAL_RANKING_RESULT_SHARE_1", tier.Name)
                           : messages.GetSubMessage("60000_GLOBAL_RANKING_RESULT_SHARE_2");
}

void UIEventGlobalRankingRewardDialog::SetUp(const Net::FixedTermRankingEventTop& event,
                                             const Net::FixedTermRankingEventRank& tier, Ref<Sprite> logo) {
    const auto& status = *event.UserFixedTermRankingEventStatus;
    koloTimeLine = event.KoloTimeLine;
    eventLogo->sprite = logo;
    StartRoutine(EventUtilityBase::LoadSpriteToImage(rankIcon, tier.IconAsset));
    // Text that can't be read counts as 0. "12,345" becomes 12345, while 3,000,000,000 doesn't fit
    // an int and becomes 0. OpenDirection then leaves the text below as it is.
    const auto total = ReadGroupedNumber(status.FormattedTotalScore).value_or(0);
    score = std::in_range<int>(total) ? int(total) : 0;  // a larger one doesn't count up
    scoreText->text = status.FormattedTotalScore;
    // A number below 1 means there is no fixed place, so the percentage is shown. Place 12 reads
    // 第12名.
    positionText->text = status.FixedNumber < 1 ? Format(InChinese(PositionFormatRateString), status.RankRate)
                                                : Format(PositionFormatString, status.FixedNumber);
    MakeRoomFor(int(tier.Items.size()));
    for (const Net::Item& item : tier.Items) {
        rewardItems.push_back(ItemIcon::Create(*rewardContentRoot));
        rewardItems.back()->SetItem(item, RewardSize);
        rewardItems.back()->Object().Transform().scale = Vec3(0);  // it has its place already
    }
    // OpenDirection has to switch on each of these again. A part added here and not there would
    // stay hidden.
    for (const auto& part : {Ref(rankIcon->Object()), scoreRoot, underLine, Ref(positionText->Object()), rewardRoot,
                             Ref(shareText->Object()), buttonsRoot})
        part->SetActive(false);
    shareButton->SetActive(KOLOShareDialog::CanPost(koloTimeLine));
    shareText->text = shareButton->IsActive() ? ShareTextOf(status, tier) : "";
}

// The window grows as far as the screen allows. What doesn't fit then gets smaller, with more in a row.
void UIEventGlobalRankingRewardDialog::MakeRoomFor(int rewards) {
    // Up to three rewards fit in the window as it is.
    if (rewards <= ItemRowCountLimit) return;
    const float most = std::max(RectOf(Object()).Size().y - AROUND_WINDOW - bgRoot->sizeDelta.y, 0.f);
    // For 5 rewards this is 4 * 100 / 3, in whole numbers 133, unless the screen has less to give.
    // The window and the reward part grow by the same amount.
    const float more = std::min(float((rewards - 1) * RewardSize / ItemRowCountLimit), most);
    bgRoot->sizeDelta.y += more;
    RectOf(*rewardRoot).sizeDelta.y += more;

    const GridLayout& grid = *rewardContentRoot->GetComponent<GridLayout>();
    const Vec2 room = RectOf(*rewardContentRoot).Size(), cell = grid.cellSize + grid.spacing;
    // Shrinking the grid gives it more room in its own units. The spacing is added once to the
    // width because the last cell has none after it. In a width of 320, with cells of 100 and gaps
    // of 10, 330 / 110 gives 3 in a row. Seven rewards then take 3 rows, which need 3 * 110 - 10 =
    // 320 in height.
    const auto fits = [&](float size) {
        const int inRow = std::max(int((room.x / size + grid.spacing.x) / cell.x), 1);
        return float((rewards + inRow - 1) / inRow) * cell.y - grid.spacing.y <= room.y / size;
    };
    // Tries full size first and then 5 percent less each time, so the first size that fits is
    // close to the largest possible.
    float size = 1;
    while (!fits(size)) size *= 0.95f;
    // The size grows by as much as the scale shrinks, so the grid covers the same area on screen
    // as before.
    RectOf(*rewardContentRoot).SetSize(room / size);
    RectOf(*rewardContentRoot).scale = Vec3(size, size, 1);
}

void UIEventGlobalRankingRewardDialog::Reveal(GameObject& object) {
    object.SetActive(true);
    PunchScale(object.Transform(), Vec3(0.25f, 0.25f, 0), 0.4f, 4);
}

Routine UIEventGlobalRankingRewardDialog::OpenDirection() {
    // The guard lasts as long as the routine, so the shield is held through the whole reveal.
    // Where there is no OutGameUI, the guard is empty.
    const Guard untouched = OutGameUI::I() ? OutGameUI::I()->Shield()->Hold() : Guard();
    co_await Until([this] { return IsOpened(); });
    Reveal(rankIcon->Object());
    PlaySE(SE_ID::SCOREATTACK_RESULT_HIGHSCORE);
    co_await Seconds(BETWEEN);
    scoreRoot->SetActive(true);
    // This count can't be skipped. With a score of 0 the text from SetUp stays.
    if (score > 0)
        co_await CommonCountUp(scoreText, {.to = score, .finishSEId = SE_ID::RESULT_FINISH_SCORE_COUNT},
                               [] { return false; });
    co_await Seconds(BETWEEN);
    underLine->SetActive(true);
    co_await Seconds(BETWEEN);
    Reveal(positionText->Object());
    co_await Seconds(BETWEEN);
    Reveal(*rewardRoot);
    for (const auto& icon : rewardItems) {
        co_await Seconds(BETWEEN);
        // Not awaited. It takes 0.3 seconds and the next icon comes after 0.5, so they don't
        // overlap.
        ScaleTo(icon->Object().Transform(), Vec3(1), 0.3f).SetEase(Ease::OutBack);
        PlaySE(SE_ID::EVENT_RESULT_GET_ITEM);
    }
    co_await Seconds(BETWEEN);
    shareText->Object().SetActive(true);
    buttonsRoot->SetActive(true);
    // From here on OnClickClose works.
    isDirectionPlayed = true;
}

void UIEventGlobalRankingRewardDialog::OnClickClose() {
    if (isDirectionPlayed) UIAutoDisplayFooterHeaderDialogBase::OnClickClose();
}

void UIEventGlobalRankingRewardDialog::OnClickShareButton() {
    // The dialog closes whether or not the post went through, since the answer isn't looked at.
    // The button was shown on condition that KOLOShareDialog can post this time line.
    if (TakeTap())
        KOLOShareDialog::Post(koloTimeLine->Type, koloTimeLine->TextParams, {this, [this](bool) { CloseSilently(); }},
                              SE_ID::TAP_CLOSE);
}

}
