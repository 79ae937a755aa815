/*
 * Runs the dialog of the week's tasks: it lists them, takes their rewards, trades them for others
 * and moves on to the next week when this one runs out. ShowWeek sets everything from an answer of
 * the server, and the smaller methods redraw the list, the bottom and the icon from tasks,
 * progress and levelUpReward. Receiving and refreshing share the handle request, so only one of
 * them runs at a time. Loading the next week has its own handle and waits for request to end
 * before it asks the server.
 */
#include "edition/treasures/TreasureDialog.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Collections.h"
#include "core/view/LightManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "engine/ui/Label.h"
#include "events/reward/GiftShow.h"
#include "model/edition/YbWeekTreasuresIcon.h"
#include "model/player/Item.h"
#include "model/player/UserUpdateResource.h"
#include "net/NetworkManager.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/shop/tickets/JewelDialog.h"
#include "outgame/web/UIWebView.h"
#include "ui/loading/UIShield.h"
#include "ui/loading/Waiting.h"
#include "ui/shape/SlicedImageFill.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

using Net::MissionState;

constexpr const char* REWARDS_PAGE = "/web/weekTreasure/treasureReward";
constexpr const char* TIME_LEFT = "{0}后开启";
constexpr float SECONDS_INTO_NEXT_WEEK = 1;

// ---- Opening

void TreasureDialog::OpenRequest(const Net::YbWeekTreasuresInfoResponse& week) {
    ShowWeek(week);
    OpenDialogPopUp();
}

void TreasureDialog::ShowWeek(const Net::YbWeekTreasuresInfoResponse& week) {
    tasks = SharesOf(week.YbWeekTreasuresTasks);
    // Rewards taken earlier are dropped here. One that is taken while the dialog is open is marked
    // as received first and leaves the list only after its animation.
    std::erase_if(tasks, [](const auto& task) { return task->State == MissionState::Received; });
    // Copies only the progress part of the answer, which the later answers bring up to date.
    progress = week;
    levelUpReward = week.LevelUpReward;
    UpdateIcon();
    ShowBottom();
    ShowTasks();
    // The action is set only while the week still has time left. When that runs out, loading is
    // started anew, and ShowWeek then sets the action for the week after.
    TimeManager& time = GlobalDataManager::I()->Time;
    if (time.GetRemainingTime(week.ExpireTimestamp) > TimeSpan())
        time.SetExpireAction(Object(), week.ExpireTimestamp,
                             {this, [this] { RestartRoutine(loading, LoadNextWeek()); }});
}

// Our clock may be a little ahead of the server's.
Routine TreasureDialog::LoadNextWeek() {
    co_await Seconds(SECONDS_INTO_NEXT_WEEK);
    while (request.IsRunning()) co_await NextFrame();
    // The dialog may have been closed during the waits above. Then there is nothing to bring up to
    // date.
    if (!IsOpened()) co_return;
    Net::YbWeekTreasuresInfoApi api;
    const auto week = co_await Net::WaitForApi(api, &Waiting::Shielded);
    if (week) ShowWeek(week.value);
}

void TreasureDialog::OnOpen() { light = LightManager::I()->Hold(SceneLightType::ScoreAttack); }

// ---- What there is to do

void TreasureDialog::ShowTasks() {
    // Negating the rarity puts the highest first, and equal ones go by id: rarity 1 id 1, rarity 3
    // id 7 and rarity 3 id 2 come out as 2, 7, 1.
    std::ranges::sort(tasks, {}, [](const auto& task) { return std::pair(-task->Rairy, task->Id); });
    nonTxt->SetActive(tasks.empty());
    scrollView->Init(int(tasks.size()), [this](int index, TreasureItem& row) { return UpdateRow(index, row); });
}

bool TreasureDialog::UpdateRow(int index, TreasureItem& row) {
    const auto& task = tasks[std::size_t(index)];
    // Keeps the id rather than the index, since an index means another task once the list has been
    // sorted or shortened.
    const auto receive = [this, row = Ref(row), id = task->Id] {
        if (!request.IsRunning()) request = StartRoutine(ReceiveMissionReward(row, id));
    };
    return row.Set(task, layerInfos, {this, receive});
}

static std::string TextOfTimeLeft(DateTime end) {
    const TimeSpan left = GlobalDataManager::I()->Time.GetRemainingTime(end);
    if (left <= TimeSpan()) return TextOf(Message::COMMON_TIME_OUT);
    // Parts that are zero are left out, and minutes are not shown: 1 day, 5 hours and 40 minutes
    // give a day part and an hour part.
    std::string time;
    if (left.Days() > 0) time += TextOf(Message::COMMON_TIME_DAY, left.Days());
    if (left.Hours() > 0) time += TextOf(Message::COMMON_TIME_HOUR, left.Hours());
    return Format(TIME_LEFT, time);
}

void TreasureDialog::ShowBottom() {
    currentlevelTxt->text = std::to_string(progress.CurrentLevel);
    maxLevelTxt->text = fmt::format("/{}", progress.MaxLevel);
    // With 30 of 120 the gauge is a quarter full and 90 are left. Where no experience is required
    // it is full, which also avoids a division by zero.
    levelGuage->SetFillAmount(progress.RequiredExp > 0 ? float(progress.CurrentExp) / float(progress.RequiredExp) : 1);
    nextLevelRestExpTxt->text = std::to_string(progress.RequiredExp - progress.CurrentExp);
    refreshBtn->isInteractable = progress.ExpireRefreshTimes > 0;
    ExpireTimesTxt->text = TextOfTimeLeft(progress.ExpireTimestamp);

    // Only the first item of the next level's reward has a place here.
    const Shared<Net::Item> reward = levelUpReward.empty() ? nullptr : levelUpReward.Share(0);
    rewardRoot->Object().SetActive(bool(reward));
    // The same shared item is on the icon already, so setting it again is spared.
    if (!reward || reward == shownReward) return;
    shownReward = reward;
    if (!rewardItem) rewardItem = ItemIcon::Create(rewardRoot->Object());
    rewardItem->SetItem(*reward, ItemIcon::DEFAULT_ICON_SIZE, reward->Amount >= 2);
}

void TreasureDialog::UpdateIcon() const {
    // There may be no icon. The dot means that at least one task is done and its reward not yet
    // taken.
    if (const auto icon = GlobalDataManager::I()->WeekTreasureIcon)
        icon->Reddot =
            std::ranges::any_of(tasks, [](const auto& task) { return task->State == MissionState::Achieved; });
}

// ---- A task that is done. It stays, with its row, until all that it has brought was seen: the list may still glide

Routine TreasureDialog::ReceiveMissionReward(Ref<TreasureItem> row, int taskId) {
    row->SetButtonInteractable(false);
    // Turns the button on again however the routine ends, so that after a failed request the
    // player can try once more.
    Guard button({row.Get(), [row] { row->SetButtonInteractable(true); }});
    Net::YbWeekTreasuresReceiveTaskApi api;
    api.Param.TaskId = taskId;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    if (!answer) co_return;
    const Net::YbWeekTreasuresReceiveTaskResponse& gift = answer.value;
    if (gift.UserUpdateResource) gift.UserUpdateResource->Save();
    // The task is still in the list: request keeps a refresh out meanwhile, and LoadNextWeek waits
    // for it. The shared pointer is kept to erase the task further down.
    const auto task = Find(tasks, [=](const auto& each) { return each->Id == taskId; });
    task->State = MissionState::Received;
    progress = gift;
    // CurrentLevelUpReward goes to the bottom for the level ahead, while LevelUpReward is what
    // this task has just brought and is shown as a gift below.
    levelUpReward = gift.CurrentLevelUpReward;
    UpdateIcon();

    co_await ShowGift(gift.TaskDialogMessage, gift.TaskReward, gift.TaskResultCharas);
    co_await ShowGift(gift.LevelUpDialogMessage, gift.LevelUpReward, gift.LevelUpResultCharas);
    // Held to the end of the routine, so that no tap gets in while the row goes and the list is
    // rebuilt.
    const Guard shield = OutGameUI::I()->Shield()->Hold();
    co_await Ask<>([&](auto gone) { row->PlayRemoveAnimation(gone); });
    // Has to come before Refresh, which may give the row to another task. Given back later, it
    // would turn on the button of that one.
    button.GiveBack();
    std::erase(tasks, task);
    nonTxt->SetActive(tasks.empty());
    scrollView->Refresh(int(tasks.size()));
    ShowBottom();
}

// ---- Other tasks, for diamonds

void TreasureDialog::OnClickRefresh() {
    if (!IsOpened() || request.IsRunning()) return;
    PlayOpenSE();
    // The end of the week is noted when the question opens. If that week passes before the answer,
    // a yes doesn't start a refresh.
    const auto onAnswer = [this, week = progress.ExpireTimestamp](Dialog::Result result) {
        PlaySE(result == Dialog::Result::Yes ? SE_ID::APPEAR_MENU_WINDOW : SE_ID::TAP_CLOSE);
        const bool isOver =
            GlobalDataManager::I()->Time.GetRemainingTime(week) <= TimeSpan();  // the next one brings others by itself
        if (result == Dialog::Result::Yes && !request.IsRunning() && !isOver) request = StartRoutine(RefreshMission());
    };
    CommonUIManager::I()->OpenJewelDialog(TextOf(Message::TREASUREDIALOG_REFRESH_TITLE),
                                          TextOf(Message::TREASUREDIALOG_REFRESH_DES, progress.ExpireRefreshTimes),
                                          progress.ExpireRefreshCost, Action<Dialog::Result>{this, onAnswer});
}

Routine TreasureDialog::RefreshMission() {
    Net::YbWeekTreasuresRefreshTaskApi api;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    if (!answer) co_return;
    if (answer.value.UserUpdateResource) answer.value.UserUpdateResource->Save();
    tasks = SharesOf(answer.value.YbWeekTreasuresTasks);
    // This answer has nothing about the level, so only the refresh fields of progress change and
    // the rest of the bottom stays.
    progress.ExpireRefreshTimes = answer.value.ExpireRefreshTimes;
    progress.ExpireRefreshCost = answer.value.ExpireRefreshCost;
    refreshBtn->isInteractable = progress.ExpireRefreshTimes > 0;
    ShowTasks();
}

// ---- Pages

static void OpenPage(Message title, Ref<UI_Base> below) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    CommonUIManager::I()->OpenWebViewCommon(Net::NetworkManager::I()->Page(REWARDS_PAGE), {}, TextOf(title), below);
}

void TreasureDialog::OnClickMsg() { OpenPage(Message::TREASUREDIALOG_MSGTITLE, this); }
void TreasureDialog::OnClickHelp() { OpenPage(Message::TREASUREDIALOG_TRAILER_TITLE, this); }

// ---- Closing

void TreasureDialog::OnClickClose() {
    // A running request still works with the rows and tasks, so closing is ignored until it has
    // ended.
    if (IsOpened() && !request.IsRunning()) CloseDialogPopDown();
}

void TreasureDialog::OnClose() {
    PlayCloseSE();
    light.GiveBack();
}

}
