/*
 * Drives the main screen of a daily ranking. PrepareEventTopByInfo stores the response, the
 * resource and the stage and fills what needs no further request; OpenEventRankingTop then fetches
 * the group's ranking, has the stage bring in the deck and opens the screen. News of past days and
 * the changing day cells follow in a routine of their own. An ended event skips ranking and deck
 * and shows its records instead. Signals from the footer about the partner are passed on to the
 * stage.
 */
#include "events/dailyranking/top/UIEventRankingTop.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageKeys.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/SceneObjects.h"
#include "data/GlobalDataManager.h"
#include "data/Untold.h"
#include "data/save/EventRankingSaveData.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/ScrollView.h"
#include "events/dailyranking/dialogs/DailyRankingRewards.h"
#include "events/dailyranking/dialogs/UIEventRankingRecordDialog.h"
#include "events/dailyranking/dialogs/UIEventRankingRewardDialog.h"
#include "events/dailyranking/ranking/UIEventRankingList.h"
#include "events/dailyranking/top/EventRankingStage.h"
#include "events/framework/kit/EventRankMark.h"
#include "events/framework/scenes/EventStart.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/ranking/DailyRankingApi.h"
#include "model/event/ranking/DailyRankingEventTop.h"
#include "model/player/User.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/web/UIWebView.h"
#include "ui/effect/UIFooterButton.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

using DailyKeys = Message_DailyRankingEventCommon;
using DayStatus = Net::DailyRankingEventEntryStatus;

constexpr float UNTIL_DAYS_CHANGE = 1;

static std::string PointsText(int points) {
    return MessageManager::I()->GetSubMessage(DailyKeys::DAILY_RANKING_TOP_POINT_UNIT, points);
}

// ---- A day

void UIEventRankingTopUserRecord::Set(int day, const Shared<Net::DailyRankingRecord>& record) {
    // A day without a record counts as unopened with rank 0, and the rest of the method relies on
    // these two values.
    const DayStatus status = record ? record->EntryStatus : DayStatus::Unopened;
    const int rank = record ? record->Rank : 0;
    isOver = status == DayStatus::Result;
    activeBackground->SetActive(status == DayStatus::Playing);
    disactiveBackground->SetActive(status != DayStatus::Playing);
    dayText->text = Format("<size=22>第</size>{0}<size=22>天</size>", day);
    // Here record can't be null, because a missing one was given the status Unopened above.
    if (status == DayStatus::Playing || status == DayStatus::Aggregate) rankMark->Say(record->GetRecordText());
    else rankMark->Show(rank, MessageManager::I()->GetSubMessage(DailyKeys::DAILY_RANKING_EVENT_ENTRYSTYLE_RANK, rank));
    // There are crowns for the first ranks only, one sprite each. With three sprites rank 3 takes
    // crowns[2], and rank 4 or rank 0 shows none.
    crown->SetEnabled(rank > 0 && rank <= int(crowns.size()));
    if (crown->IsEnabled()) crown->sprite = crowns[std::size_t(rank - 1)];
    winPointText->text = record && record->IsFinal() ? PointsText(record->GetTotalRankingPoint()) : "";
    // Hidden until PlayFadeAnimation brings the points in. On days that aren't over they stay
    // hidden.
    winPointCanvasGroup->alpha = 0;
}

void UIEventRankingTopUserRecord::PlayFadeAnimation() {
    if (!isOver) return;
    const auto fade = [](CanvasGroup& group, float alpha, float seconds) {
        return TweenField(group, group.alpha, alpha, seconds);
    };
    // Rank out, points in, a pause, points out, rank in, a pause, and so on without end. Each
    // round finishes with the rank visible and the points hidden, so the next begins without a
    // jump.
    Sequence()
        .Append(fade(*rankCanvasGroup, 0, fadeOutDuration))
        .Append(fade(*winPointCanvasGroup, 1, fadeInDuration))
        .AppendInterval(fadeInToOutDuration)
        .Append(fade(*winPointCanvasGroup, 0, fadeOutDuration))
        .Append(fade(*rankCanvasGroup, 1, fadeInDuration))
        .AppendInterval(fadeInToOutDuration)
        .SetLoops(-1);
}

// ---- Making it

void UIEventRankingTop::Init() {
    UIEventTopScreen::Init();
    const auto hub = OutGameUI::I();
    // Without the hub there is no footer to listen to, and the screen simply gets no news of the
    // partner.
    if (!hub) return;
    hub->Footer()->onUpdateMyChara.Add(this, &UIEventRankingTop::CreateChara);
    hub->Footer()->onOpenMyChara.Add(this, &UIEventRankingTop::OnOpenMyChara);
    hub->Footer()->onCloseMyChara.Add(this, &UIEventRankingTop::OnCloseMyChara);
}

// Reads the response unchecked, so nothing may ask this before the event has been set.
bool UIEventRankingTop::IsEnded() const { return eventTopResponse->Event->IsEnded; }

Routine UIEventRankingTop::PrepareEventTopByInfo(Shared<Net::EventTopResponse> response,
                                                 Ref<EventRankingTopResource> resource,
                                                 Ref<EventRankingStage> scenery) {
    SetEventTop(response);
    // Escape stays off until OpenEventRankingTop has the screen open, so the player can't leave a
    // half-built one.
    SetEnableEscape(false);
    dailyRankingEventTop = response->DailyRankingEvent;
    rankingResource = resource;
    stage = scenery;
    ApplyConfigures();
    const auto all = GlobalDataManager::I();
    all->LoadEventRankingData();
    // The stage compares this id with the day before it uses a saved deck, so it has to be set
    // before the first deck is requested. The load above comes first because it provides the save
    // data.
    all->EventRankingSaveData->SetDailyEventId(dailyRankingEventTop->DailyEventId);
    SetRecord();
    recordDialog->Set(*dailyRankingEventTop);
    eventEndRecordDialog->Set(*dailyRankingEventTop);
    winPointText->text = std::to_string(dailyRankingEventTop->GetWinPoint());
    nextRewardPointText->text = PointsText(dailyRankingEventTop->GetNextRewardRequirePoint());
    root->SetActive(!IsEnded());
    co_await OnPrepare();
}

void UIEventRankingTop::ApplyConfigures() {
    const CupPointOverviewConfig& look = rankingResource->Overview;
    look.remainCaption.Apply(*nextRewardLabel);
    look.remainPoint.Apply(*nextRewardPointText);
    look.point.Apply(*winPointText);
    if (look.frame.sprite) look.frame.Apply(*cupPointFrame);
}

void UIEventRankingTop::SetRecord() {
    const auto& records = dailyRankingEventTop->Records;
    const int days = dailyRankingEventTop->EventDays;
    for (int i = 0; i < days; ++i) {
        // The server may send fewer records than the event has days. The remaining cells get no
        // record and are numbered by their place, i + 1.
        const auto record = std::size_t(i) < records.size() ? records.Share(std::size_t(i)) : nullptr;
        // The first, middle and last cells have patterns of their own. Of five days, day 1 takes
        // pattern 0, days 2 to 4 take pattern 1 and day 5 takes pattern 2. A single day counts as
        // the first.
        const auto& pattern = dayCells[i == 0 ? 0 : i + 1 < days ? 1 : 2];
        userRecords.push_back(pattern.Instantiate(*dayRoot));
        userRecords.back()->Set(record ? record->Day : i + 1, record);
    }
}

// ---- Opening. After the event its records are all that is left

Routine UIEventRankingTop::OpenEventRankingTop() {
    if (!IsEnded()) {
        co_await RequestRanking();
        // Not awaited: the stage runs the deck in its own routine while the screen opens.
        stage->RequestDailyRankingDeck();
    }
    if (IsEnded()) {
        eventEndRecordDialog->OpenDialog(false);
        // The records stay out of sight while there are rewards to tell. ShowRewards brings them
        // back afterwards.
        eventEndRecordDialog->SetEnableCanvas(Data<UntoldNews>().Days.empty());
    }
    // Waits until Open reports back through the callback, so the effects below start on a visible
    // screen.
    co_await Ask<>([this](auto opened) { Open(opened); });
    if (!IsEnded()) playButton->PlayCreateEffect();
    SetEnableEscape(true);
    if (!IsEnded()) missionButtonAnimator->Play("MissionButtonIcon");
    OnCompleteOpen();
    // Left to run by itself, so that the opening is complete without waiting for the player to
    // close the rewards.
    StartRoutine(ShowRewards());
}

// What the last days have brought. It has the dim of the hub for itself, and the place of the records.
Routine UIEventRankingTop::ShowRewards() {
    // After the event no deck is requested, so this passes at once.
    co_await Until([this] { return !stage->IsDrawingDeck(); });
    if (!Data<UntoldNews>().Days.empty()) {
        // Runs its action when the block is left, however that happens. During the event the
        // result is false and the records stay hidden.
        const Guard hidden({this, [this] { eventEndRecordDialog->SetEnableCanvas(IsEnded()); }});
        co_await ShowDailyRankingRewards();
    }
    co_await Seconds(UNTIL_DAYS_CHANGE);
    // Started in one go so that the cells fade in step.
    for (const auto& day : userRecords) day->PlayFadeAnimation();
}

// Without an answer there is only what each rank brings.
Routine UIEventRankingTop::RequestRanking() {
    Net::EventGroupRankingApi api;
    api.Param.EventId = eventTopResponse->Event->Id;
    api.Param.DailyEventId = dailyRankingEventTop->DailyEventId;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Plain);
    const auto& users = answer.value.RankingUsers;
    std::vector<RoutineHandle> names;
    // The names are fetched side by side and then all awaited. They must be there before the rows
    // are filled, because a row that already shows a player doesn't paint him again and would keep
    // the name it had.
    for (const auto& user : SharesOf(users)) names.push_back(StartRoutine(FetchDisplayName(user)));
    for (const RoutineHandle& name : names) co_await name;
    // The order counts. Rows take their look from the resource given here, and the list of points
    // needs the members from SetRanking to find the player's rank. If the answer failed,
    // SetRanking gets an empty list and returns at once.
    RankingList()->SetupUIs(rankingResource);
    RankingList()->SetRanking(users);
    RankingList()->SetRankingPoint(dailyRankingEventTop->RankingPoints);
}

void UIEventRankingTop::OnOpen() {
    const auto hub = OutGameUI::I();
    hub->Footer()->Show();
    hub->Footer()->HideAllButton();
    // The pomm button hidden here belongs to the shared footer, so OnDestroyAction shows it again
    // for the screens that follow.
    if (IsEnded()) hub->Footer()->HidePommButton();
    else if (!eventTopResponse->Event->IsExpire()) hub->Header()->Show();
    StartRoutine(ShowToday());
}

// Once the days have their places. More than fit can be moved, and the one that runs is in view.
Routine UIEventRankingTop::ShowToday() {
    // The cells were made while preparing, and their layout needs a frame before a scroll position
    // means anything.
    co_await NextFrame();
    const int others = dailyRankingEventTop->EventDays - 1;
    // Turns the day into a share of the way: day 3 of 5 gives 2 / 4 = 0.5. The clamp holds a day
    // before or after the event at the ends, and max keeps its upper limit from falling below 0.
    const int today = std::clamp(dailyRankingEventTop->GetToday() - 1, 0, std::max(others, 0));
    // With a single day there is nothing to scroll, and the division would be by zero.
    if (others > 0) dayScroll->SetNormalizedPosition({float(today) / float(others), 0});
}

void UIEventRankingTop::OnDestroyAction() {
    if (const auto hub = OutGameUI::I()) hub->Footer()->ShowPommButton();
}

// ---- The partner. The footer tells of a new one before the player's data know him

void UIEventRankingTop::CreateChara(int) {
    // The id in the parameter is ignored, since the stage reads the partner from the player's data
    // one frame later. The checks stand inside the callback so that they see the state at that
    // time.
    CallWaitForOneFrame(*this, {this, [this] {
                                    if (!stage || IsEnded()) return;
                                    stage->RequestDailyRankingDeck();
                                    RankingList()->UpdateMyCharaImage();
                                }});
}

void UIEventRankingTop::OnOpenMyChara() {
    // The stage may not be set yet, as the footer is listened to from Init on.
    if (stage) stage->StopTopAnimation();
}

void UIEventRankingTop::OnCloseMyChara() {
    if (stage) stage->ResumeTopAnimation();
}

// ---- Taps

void UIEventRankingTop::SetInputEnabled(bool enabled) {
    CachedCanvasGroup()->isInteractable = CachedCanvasGroup()->blocksTouches = enabled;
}

// A deck that could not be drawn is asked for again.
void UIEventRankingTop::OnClickStart() {
    const auto& ids = stage->DeckCharaIds();
    // The first id is the partner's. The list is empty when no deck has come yet, and has another
    // id in front when he was changed and his new deck isn't there.
    if (ids.empty() || ids[0] != GlobalDataManager::I()->User().CharaId) return stage->RequestDailyRankingDeck();
    const auto start = std::make_shared<EventStart>();
    // A copy, so a deck renewed later doesn't change the start already under way.
    start->charaIds = ids;
    start->dailyEventId = dailyRankingEventTop->DailyEventId;
    StartStage(start);
}

void UIEventRankingTop::OnClickRankingRecord() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    recordDialog->OpenDialog();
}

void UIEventRankingTop::OnClickRankingReward() {
    // GetMyUser gives null when the ranking couldn't be loaded or the player isn't in it. The
    // values are set before Open so that the dialog has them when it appears.
    rewardDialog->SetParam(dailyRankingEventTop, RankingList()->GetMyUser());
    rewardDialog->Open(UIEventRankingRewardDialog::TabType::DAILY_RANKING);
}

void UIEventRankingTop::OnClickWinPointList() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    const std::string& path = dailyRankingEventTop->RankingPointListUrl;
    // The path has to be made into a full address first. Without one the tap opens no page.
    if (!path.empty()) CommonUIManager::I()->OpenWebViewCommon(Net::NetworkManager::I()->EventNewsUrl(path));
}

void UIEventRankingTop::OnClickBack() {
    // Freezes the pomms and fades their sounds before the base class deals with the tap.
    stage->StopTopAnimation();
    UIEventTopScreen::OnClickBack();
}

}
