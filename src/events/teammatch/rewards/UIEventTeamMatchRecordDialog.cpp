/*
 * Lists the days of a match with their results and points. The open parts hand the match to the
 * dialog, whose scroll view has each row set up from one record. A row first works out its state
 * from entry and result, and everything else that it shows follows from that. Only a decided day
 * can be tapped, and leads to its own scene.
 */
#include "events/teammatch/rewards/UIEventTeamMatchRecordDialog.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageKeys.h"
#include "core/text/MessageManager.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "events/teammatch/rewards/UIEventTeamMatchDailyEventPointDetail.h"
#include "events/teammatch/top/EventTeamMatchTopManager.h"
#include "model/event/EventTop.h"
#include "model/event/ranking/DailyRankingEventTop.h"
#include "model/event/teammatch/TeamMatchEventDailyResult.h"
#include "model/event/teammatch/TeamMatchEventRankUser.h"
#include "model/event/teammatch/TeamMatchEventTop.h"

namespace Orbwell {

using MatchText = Message_TeamMatchEventCommon;
using DayState = UIEventTeamMatchRecordListItem::ResultState;

// By the states.
constexpr std::string_view STATE_TEXTS[] = {
    MatchText::TEAM_MATCH_RECORD_WIN,      MatchText::TEAM_MATCH_RECORD_LOSE,    MatchText::TEAM_MATCH_RECORD_DRAW,
    MatchText::TEAM_MATCH_RECORD_NO_ENTRY, MatchText::TEAM_MATCH_RECORD_NO_OPEN, MatchText::TEAM_MATCH_RECORD_PLAYING,
    MatchText::TEAM_MATCH_RECORD_AGGREGATE};

// What nobody knows is still being counted.
DayState UIEventTeamMatchRecordListItem::GetResultState(Net::DailyRankingEventEntryStatus entry,
                                                        Net::TeamMatchEventDailyResultType result) {
    using Entry = Net::DailyRankingEventEntryStatus;
    using Result = Net::TeamMatchEventDailyResultType;
    // The result counts only once the entry status is Result. A status of Playing with a result of
    // Win is still Playing, while a Result that is neither win, loss nor draw falls through to
    // Aggregate.
    switch (entry) {
        case Entry::NoEntry:
        case Entry::NoScore: return DayState::NoEntry;
        case Entry::Playing: return DayState::Playing;
        case Entry::Unopened: return DayState::NoOpen;
        case Entry::Result:
            if (result == Result::Win) return DayState::Win;
            if (result == Result::Lose) return DayState::Lose;
            if (result == Result::Draw) return DayState::Draw;
            break;
        case Entry::Aggregate: break;
    }
    return DayState::Aggregate;
}

bool UIEventTeamMatchRecordListItem::Setup(const Net::TeamMatchEventTop& match,
                                           const Shared<Net::TeamMatchEventDailyRecord>& shown) {
    // The same record again needs no work, and the caller learns that nothing has changed. Records
    // are compared by identity, so one that is altered in place isn't drawn anew.
    if (std::exchange(record, shown) == shown) return false;
    const MessageManager& messages = *MessageManager::I();
    const DayState state = GetResultState(record->EntryStatus, record->ResultType);
    // This rests on the order of ResultState, where Win, Lose and Draw come first. A new state has
    // to go behind them, and needs its text at the same place in STATE_TEXTS.
    const bool isDecided = state <= DayState::Draw;
    frameImage->sprite = state == DayState::Playing ? playingFrameSprite : normalFrameSprite;
    arrow->SetActive(isDecided);
    button->isInteractable = isDecided;
    dayText->text = messages.GetSubMessage(MatchText::TEAM_MATCH_DAILY_TEXT, record->DayId);
    resultText->text = messages.GetSubMessage(STATE_TEXTS[std::size_t(state)]);
    // Who didn't enter has surely earned 0, while the points of a day that is running, unopened or
    // still being counted aren't known yet.
    acquirePointText->text = isDecided                    ? std::to_string(record->TotalEventPoint())
                             : state == DayState::NoEntry ? "0"
                                                          : "--";
    // Null for an undecided day, and also where the player isn't among the ranked users. Both hide
    // the details.
    const auto player = isDecided ? match.GetMyUser(record->RankUsers) : nullptr;
    if (player)
        eventPointDetail->Setup({record->ChallengeMissionPoint(), record->ResultPoint(), record->RankPoint()},
                                player->Rank, player->CharaId, player->Score);
    else eventPointDetail->SetUpNoRecord();
    return true;
}

void UIEventTeamMatchRecordListItem::OnClick() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // The button is interactable only on decided days, so the record that is passed on has a
    // result.
    EventTeamMatchTopManager::I()->OpenRecordScene(record);
}

void UIEventTeamMatchRecordDialog::SetUp(Shared<Net::TeamMatchEventTop> match, Action<> onClosing) {
    SetStartCloseAction(std::move(onClosing));
    totalPointText->text = std::to_string(match->TotalAcquiredEventPoint());
    // The rows are set up as the list needs them, so the function holds a share in the match to
    // keep it alive.
    scrollView->Init(int(match->Records.size()), [match](int index, UIEventTeamMatchRecordListItem& row) {
        return row.Setup(*match, match->Records.Share(std::size_t(index)));
    });
}

Routine UIEventTeamMatchOpenRecordParts::SetUpDialog(UiEventNotification notification) {
    const auto& actions = notification.actionArray;
    // The first action, if one came along, runs when the dialog starts to close.
    dialog->SetUp(notification.eventTopResponse->TeamMatchEvent, actions.empty() ? Action<>() : actions[0]);
    return {};
}

}
