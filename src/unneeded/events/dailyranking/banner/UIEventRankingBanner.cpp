/*
 * Fills one banner for daily ranking, fixed term ranking or bingo events. SetAndOpen picks a
 * setter by the event's type, and each setter reduces its data to the arguments of Show. Show sets
 * the parts and, where there is an end, has the time manager call Hide at that time. Hide fades
 * the banner out and only then switches the object off.
 */
#include "unneeded/events/dailyranking/banner/UIEventRankingBanner.h"
#include "core/text/InChinese.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "model/event/GameEvent.h"
#include "model/event/ranking/DailyRankingEntryInfo.h"
#include "model/event/ranking/FixedTermRankingEntryInfo.h"
#include "model/map/AttractionTop.h"

namespace Orbwell {

constexpr float BannerHideDuration = 0.3f;

static std::string TimeLeft(DateTime until) {
    return Format(InChinese("あと{0}"), GlobalDataManager::I()->Time.GetRemainTimeText(until));
}

void UIEventRankingBanner::SetAndOpen(const Net::GameEvent& event, const Net::AttractionTopResponse& map) {
    using enum Net::GameEventType;
    if (event.EventType == DailyRanking && map.DailyRankingEntryInfo)
        SetAsDailyRankingEvent(*map.DailyRankingEntryInfo);
    else if (event.EventType == FixedTermRanking && map.FixedTermRankingEntryInfo)
        SetAsGlobalRankingEvent(*map.FixedTermRankingEntryInfo);
    else if (event.EventType == Bingo) SetAsBingoEvent(event);
    else Object().SetActive(false);
}

void UIEventRankingBanner::SetAsDailyRankingEvent(const Net::DailyRankingEntryInfo& info) {
    // A rank of 0 counts as none, so a player who has entered but has no rank gets the invitation
    // text.
    const bool hasRank = info.IsEntry && info.Rank > 0;
    Show(info.IsEntry, hasRank ? TextOf(Message::DAILY_RANKING_EVENT_ENTRYSTYLE_RANK, info.Rank) : "",
         InChinese("挑戦しよう"), info.ExpireAt);
}

void UIEventRankingBanner::SetAsGlobalRankingEvent(const Net::FixedTermRankingEntryInfo& info) {
    // A message replaces the time left, and the banner then stays until AccessEndAt instead of
    // EndAt.
    if (info.Message.empty()) Show(true, "", TimeLeft(info.EndAt), info.EndAt);
    else Show(true, "", info.Message, info.AccessEndAt);
}

void UIEventRankingBanner::SetAsBingoEvent(const Net::GameEvent& event) {
    // An event without an end gets an empty text and no expire action.
    Show(true, "", event.EndAt ? TimeLeft(*event.EndAt) : "", event.EndAt);
}

void UIEventRankingBanner::Show(bool hasEntered, const std::string& rank, const std::string& text,
                                std::optional<DateTime> until) {
    // A fade still running would go on lowering the alpha and then switch the banner off again.
    hideTween.Kill();
    Object().SetActive(true);
    rootCanvasGroup->alpha = 1;
    entry->SetActive(hasEntered);
    notEntry->SetActive(!hasEntered);
    rankIcon->SetActive(!rank.empty());
    rankText->text = rank;
    // The text gives way to a rank, so the two labels never show words together.
    noRankText->text = rank.empty() ? text : "";
    if (until) GlobalDataManager::I()->Time.SetExpireAction(Object(), *until, {this, &UIEventRankingBanner::Hide});
}

void UIEventRankingBanner::Hide() {
    hideTween.Kill();
    hideTween = TweenField(*rootCanvasGroup, rootCanvasGroup->alpha, 0, BannerHideDuration);
    hideTween.OnComplete({this, [this] { Object().SetActive(false); }});
}

}
