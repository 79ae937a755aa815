/*
 * Lets the player send help to friends or random people, receive what comes back, and look through
 * the history. Refresh fetches the friends and the number of helps left, and Take spreads them
 * over the rows and the counters. While the dialog is open, Tick calls UpdateDisplay each second,
 * because helps return and friends become free by the clock without a new request. Sending goes
 * through Book, which corrects the local count, so the list need not be fetched again. The history
 * dialog sorts the people of the chosen tab and hands back to a freshly fetched list when it
 * closes.
 */
#include "events/jigsaw/assists/UIJigsawEventSupportFriendDialog.h"
#include "core/text/InChinese.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "data/save/SaveData.h"
#include "engine/text/Markup.h"
#include "engine/ui/Label.h"
#include "events/framework/top/parts/UIEventMissionParts.h"
#include "events/jigsaw/top/EventJigsawTopManager.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/jigsaw/JigsawEventTop.h"
#include "model/event/jigsaw/JigsawEventUser.h"
#include "net/call/WaitForApi.h"
#include "outgame/chara/SE_ID.h"
#include "tutorial/EventTutorial.h"
#include "ui/message/MessageBox.h"
#include "ui/select/WindowTab.h"

namespace Orbwell {

using Status = Net::JigsawEventAssistStatus;

// Of eight names, five are listed and the other three appear as a number.
constexpr std::size_t MOST_NAMES = 5;

static const TimeManager& Clock() { return GlobalDataManager::I()->Time; }

template<class Api>
static auto SendAssist(int eventId, Api api = Api()) {
    // The event id is filled in here, so callers set only what their request needs besides.
    api.Param.EventId = eventId;
    return WaitForApi(api, &Waiting::Shielded);
}

// ---- A friend

void UIJigsawEventSupportFriendListItem::Setup(Shared<Net::JigsawEventUser> newUser,
                                               UIJigsawEventSupportFriendDialog& dialog) {
    user = newUser;
    owner = dialog;
    userInfomation->Show(user->ConvertFriend());
    OnUpdateRequestCount();
}

void UIJigsawEventSupportFriendListItem::OnUpdateRequestCount() {
    // UpdateDisplay goes over the pooled rows, and one that hasn't been set up has nothing to
    // update.
    if (!user) return;
    const DateTime now = Clock().CurrentTime();
    // This must come before the test of IntervalAt. A friend whose ReturnAt and IntervalAt have
    // both passed becomes Returned and keeps the present to be received; the other way round he
    // would become None and it would be lost from view.
    if (user->Status == Status::Assisting && user->ReturnAt < now) user->Status = Status::Returned;
    const bool isAway = user->Status == Status::Assisting || user->Status == Status::Waiting;
    if (isAway && user->IntervalAt < now) user->Status = Status::None;
    const bool isBack = user->Status == Status::Returned;
    const bool isFree = user->Status == Status::None;
    // Receiving is possible even when no help is left, whereas sending needs at least one.
    supportButton->isInteractable = isBack || (isFree && owner->RemainingRequestCount() > 0);
    supportButtonImage->sprite = isBack ? yellowSprite : redSprite;
    recieveText->Object().SetActive(isBack);
    supportText->Object().SetActive(isFree);
    remainingTimeText->Object().SetActive(!isBack && !isFree);
    // The countdown runs to IntervalAt, when the friend can be helped again, and not to ReturnAt.
    remainingTimeText->text = Format(InChinese("あと{0}"), Clock().GetRemainTimeText(user->IntervalAt));
}

void UIJigsawEventSupportFriendListItem::OnClickSupportRequestButton() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // This receives what has come back from everyone, not just from this friend.
    if (user->Status == Status::Returned) owner->Receive();
    else owner->Support(user);
}

// ---- How much help can be sent: what has come back counts again

Routine UIJigsawEventSupportFriendDialog::Refresh(int id) {
    eventId = id;
    const auto info = co_await SendAssist<Net::EventJigsawAssistInfoApi>(id);
    if (info) Take(info.value);
    else Object().Destroy();
}

void UIJigsawEventSupportFriendDialog::Take(const Net::EventJigsawAssistInfoResponse& info) {
    friends = info.Friends;
    sendable = info.CanSendAssistCount;
    returnTimes.clear();
    // Only times still to come are kept. RemainingRequestCount adds each one that has passed to
    // sendable, so past ones would raise the number the server has just given.
    for (const std::int64_t time : info.SendAssistReturnAtList)
        if (time > Clock().CurrentUnixTime()) returnTimes.push_back(time);
    notFriendText->SetActive(friends.empty());
    scrollView->Init(int(friends.size()), [this](int index, UIJigsawEventSupportFriendListItem& row) {
        row.Setup(friends.Share(std::size_t(index)), *this);
        return true;
    });
    UpdateDisplay();
}

int UIJigsawEventSupportFriendDialog::RemainingRequestCount() const {
    const std::int64_t now = Clock().CurrentUnixTime();
    // With 1 sendable and return times 100, 200 and 300, the result at 200 is 3. Nothing is
    // removed from the list, so the count grows by itself as time passes.
    return sendable + int(std::ranges::count_if(returnTimes, [=](std::int64_t time) { return time <= now; }));
}

void UIJigsawEventSupportFriendDialog::UpdateDisplay() {
    const int count = RemainingRequestCount();
    const std::int64_t now = Clock().CurrentUnixTime();
    // Zero stands for no help on its way; otherwise this ends up as the earliest return still
    // ahead.
    std::int64_t next = 0;
    for (const std::int64_t time : returnTimes)
        if (time > now && (next == 0 || time < next)) next = time;
    countRoot->SetActive(count > 0);
    // The countdown takes the counter's place only when no help is left and some is on its way.
    // With neither, both are hidden.
    timeRoot->SetActive(count < 1 && next > 0);
    remainingAssistCountText->text = std::to_string(count);
    remainingAssistTimeText->text = Clock().GetRemainTimeText(DateTime::UNIX_EPOCH.AddSeconds(double(next)));
    randomRequestButton->isInteractable = count > 0;
    // The rows follow the count as well, since their buttons depend on what is left.
    for (const auto& row : scrollView->PoolItems()) row.Item->OnUpdateRequestCount();
    onUpdateRemainingRequestCount(count > 0);
}

void UIJigsawEventSupportFriendDialog::OnOpen() {
    UIAutoDisplayFooterHeaderDialogBase::OnOpen();
    // A restart, so that opening again leaves one loop running and not two.
    RestartRoutine(ticking, Tick());
}

Routine UIJigsawEventSupportFriendDialog::Tick() {
    while (true) {
        UpdateDisplay();
        co_await Seconds(1);
    }
}

// ---- Sending it

void UIJigsawEventSupportFriendDialog::Book(DateTime returnAt, int count, int clearedMissions) {
    // This may go below zero. With 0 sendable and one help returned, the count is 1; sending that
    // one makes sendable -1, and the two add up to 0 as they should.
    sendable -= count;
    // One entry for each help sent, all with the same time, so that each counts again when it is
    // back.
    returnTimes.insert(returnTimes.end(), std::size_t(count), returnAt.UnixSeconds());
    UpdateDisplay();
    UiEventNotificationCenter::I().Dispatch(UIEventMissionParts::AddBadgeFuncName, {.args = {clearedMissions}});
}

Routine UIJigsawEventSupportFriendDialog::SendToFriend(Shared<Net::JigsawEventUser> user) {
    Net::EventJigsawSendAssistToFriendApi api;
    api.Param.ToUserId = user->UserId;
    const auto sent = co_await SendAssist(eventId, api);
    if (!sent) co_return;
    // The friend is changed before Book, because Book updates the rows and they read this status.
    user->Status = Status::Assisting;
    user->ReturnAt = sent.value.ReturnAt;
    user->IntervalAt = sent.value.IntervalAt;
    Book(sent.value.ReturnAt, 1, sent.value.EventMissionClearCount);
    MessageBox::Tell(
        MessageManager::I()->GetSubMessage("80000_JIGSAW_PUZZLE_ASSIST_FRIEND_SUCCESS", EscapeTags(user->Name)),
        {.buttons = Dialog::ButtonType::OK});
}

void UIJigsawEventSupportFriendDialog::OnClickRandomSupportRequestButton() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    MessageBox::Confirm(MessageManager::I()->GetSubMessage("80000_JIGSAW_PUZZLE_ASSIST_RANDOM"),
                        {this, [this] { StartRoutine(SendRandomly()); }});
}

Routine UIJigsawEventSupportFriendDialog::SendRandomly() {
    const auto sent = co_await SendAssist<Net::EventJigsawSendAssistRandomlyApi>(eventId);
    if (!sent) co_return;
    const int count = sent.value.SentAssistUserCount;
    // The request can succeed without finding anyone. Nothing is booked then, and the player is
    // told so.
    if (count < 1)
        co_return MessageBox::Tell(MessageManager::I()->GetSubMessage("80000_JIGSAW_PUZZLE_ASSIST_RANDOM_FAILED"),
                                   {.buttons = Dialog::ButtonType::OK});
    Book(sent.value.ReturnAt, count, sent.value.EventMissionClearCount);
    const auto& all = sent.value.SentAssistUserNameList;
    std::string names;
    // Names come from other players, so their tags are escaped and show as plain characters.
    for (std::size_t i = 0; i < std::min(all.size(), MOST_NAMES); ++i) names += "\n" + EscapeTags(all[i]);
    const std::string others = all.size() > MOST_NAMES ? Format(InChinese("\n他{0}人"), all.size() - MOST_NAMES) : "";
    MessageBox::Tell(
        MessageManager::I()->GetSubMessage("80000_JIGSAW_PUZZLE_ASSIST_RANDOM_SUCCESS", count, names, others),
        {.buttons = Dialog::ButtonType::OK});
}

// ---- What it has brought. Meanwhile this dialog makes room

Routine UIJigsawEventSupportFriendDialog::ReceiveAll() {
    const auto received = co_await SendAssist<Net::EventJigsawReceiveReturnedAssistsAllApi>(eventId);
    const auto info = received ? received.value.ReturnedAssistInfo : nullptr;
    if (!info) co_return;
    // Those who came back are matched to the list by id, so the friends get their new state
    // without another fetch. Someone who isn't in the list is passed over.
    for (const Net::JigsawEventUser& back : info->SentAssistUsers)
        for (Net::JigsawEventUser& user : friends)
            if (user.UserId == back.UserId) user.Update(back);
    // The scene starts only once this dialog is out of the way, and the dialog returns only after
    // the scene has reported that it is done.
    co_await Ask<>([this](auto away) { AvoidDialog({}, away); });
    co_await UiEventNotificationCenter::I().DispatchAndWait(
        "ShowReceiveFriendsPresentsEvent", {.sender = EventJigsawTopManager::I()->EventTopUiManager(),
                                            .args = {Shared<Net::JigsawEventReturnedAssistInfo>(info)}});
    Open();  // OpenDialog would forget what is to happen when it closes
}

// ---- The way to the history, and back to a fresh list, which opens when it is there

Routine UIJigsawEventSupportFriendDialog::ShowHistory() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    const auto stats = co_await SendAssist<Net::EventJigsawAssistStatsApi>(eventId);
    if (!stats) co_return;
    auto& history = Beside<UIJigsawEventSupportHistoryDialog>();
    history.SetUp(stats.value);
    // Runs when the history closes: it is destroyed, and this dialog comes back by way of a new
    // request.
    const auto goBack = [this, &history] {
        history.Object().Destroy();
        StartRoutine(OpenAfresh());
    };
    history.OpenDialog(true, {}, {this, goBack});
    AvoidDialog();
}

Routine UIJigsawEventSupportFriendDialog::OpenAfresh() {
    co_await Refresh(eventId);
    Open();
}

Routine UIEventJigsawSupportFriendParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                               Ref<EventTopDataBase>) {
    supportBadge->SetActive(response->JigsawEvent->CanSendAssist);
    return {};
}

Routine UIEventJigsawSupportFriendParts::SetUpDialog(UiEventNotification notification) {
    // Set before Refresh, because taking in the answer already calls this action through
    // UpdateDisplay.
    dialog->onUpdateRemainingRequestCount = {this, [this](bool canSend) { supportBadge->SetActive(canSend); }};
    return dialog->Refresh(notification.eventTopResponse->Event->Id);
}

static Routine TeachToSupport() {
    // Each lesson is waited for before the next one starts.
    for (const char* lesson : {"outgame_jigsaw_support_1", "outgame_jigsaw_support_2", "outgame_jigsaw_support_3"})
        co_await EventTutorial::Boot(EventJigsawTopManager::EventJigsawCommonID, lesson, false);
}

void UIEventJigsawSupportFriendParts::OnOpenDialog() { dialog->StartRoutine(TeachToSupport()); }

// ---- The history

Routine UIEventJigsawHistoryParts::SetUpDialog(UiEventNotification notification) {
    const auto stats = co_await SendAssist<Net::EventJigsawAssistStatsApi>(notification.eventTopResponse->Event->Id);
    if (stats) dialog->SetUp(stats.value);
    else dialog->Object().Destroy();
}

void UIJigsawEventSupportHistoryDialog::SetUp(const Net::EventJigsawAssistStatsResponse& stats) {
    // The lists are added to and not cleared first, so this is meant to be called once for each
    // dialog. Index 0 is SENT and 1 is RECEIVED.
    for (std::size_t i = 0; i < stats.SentUsers.size(); ++i) users[0].push_back(stats.SentUsers.Share(i));
    for (std::size_t i = 0; i < stats.ReceivedUsers.size(); ++i) users[1].push_back(stats.ReceivedUsers.Share(i));
    const int saved = SaveData::GetInt(SaveData::Key::JigsawAssistHistorySortType, {}, int(SortType::AssistCount));
    // Any saved number but that of LastAssistAt counts as AssistCount, so a stray one cannot reach
    // the lookup in sortTexts.
    currentSortType = saved == int(SortType::LastAssistAt) ? SortType::LastAssistAt : SortType::AssistCount;
    UpdateView();
}

int UIJigsawEventSupportHistoryDialog::CountOf(const Net::JigsawEventUser& user) const {
    return currentTab == TabType::SENT ? user.SendAssistCount : user.ReceiveAssistCount;
}

// The latest, or the most, first; then the larger id.
void UIJigsawEventSupportHistoryDialog::Sort() {
    sortButtonText->text = sortTexts.at(std::size_t(currentSortType));
    // Sorted downwards by pairs: counts 3, 3 and 5 with ids 10, 20 and 7 give the order 7, 20, 10.
    // The id settles ties, so the order is the same each time.
    std::ranges::sort(users[int(currentTab)], std::greater(), [this](const Shared<Net::JigsawEventUser>& user) {
        const bool byCount = currentSortType == SortType::AssistCount;
        return std::pair(byCount ? std::int64_t(CountOf(*user)) : user->LastAssistUpdateAt.UnixSeconds(), user->UserId);
    });
}

void UIJigsawEventSupportHistoryDialog::UpdateView() {
    Sort();
    const bool isSent = currentTab == TabType::SENT;
    const auto& shown = users[int(currentTab)];
    for (std::size_t i = 0; i < tabs.size(); ++i) tabs[i]->Select(int(i) == int(currentTab));
    noSentUsersText->SetActive(isSent && shown.empty());
    noReceivedUsersText->SetActive(!isSent && shown.empty());
    scrollView->Init(int(shown.size()), [this](int index, IngameResultFriendListItemSelector& row) {
        // The list is looked up by the current tab at each call, so rows drawn after a new sorting
        // show the new order without another Init.
        const auto& user = users[int(currentTab)][std::size_t(index)];
        row.Show(user->ConvertFriend(), CountOf(*user));
        return true;
    });
}

void UIJigsawEventSupportHistoryDialog::OnClickTab(int tab) {
    if (tab == int(currentTab)) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    currentTab = TabType(tab);
    UpdateView();
}

void UIJigsawEventSupportHistoryDialog::OnClickSort() {
    PlaySE(SE_ID::SORT_MYPOMMU);
    currentSortType = currentSortType == SortType::AssistCount ? SortType::LastAssistAt : SortType::AssistCount;
    // Saved at each change, so that the next history opens in the order chosen last.
    SaveData::SetInt(SaveData::Key::JigsawAssistHistorySortType, {}, int(currentSortType));
    SaveData::Save();
    Sort();
    // The same people remain and only their order has changed, so the rows are refreshed and not
    // set up anew.
    scrollView->Refresh(int(users[int(currentTab)].size()));
}

}
