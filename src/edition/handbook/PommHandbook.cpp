/*
 * Runs the handbook's screen, from its opening to the return to the pomm window. OpenHandbook
 * brings it under a shade and hands over the callback; OnOpenRequest fetches the book, fills both
 * tabs and shows the themes first. From then on the requests for rewards, unlocking and leaving go
 * through Do, which lets one run at a time. Their answers change the book's entries or the local
 * data, after which badges and rows are drawn again. Leave fetches fresh news and closes, and
 * OnClose calls the opener back.
 */
#include "edition/handbook/PommHandbook.h"
#include "core/resource/ResourceManager.h"
#include "core/util/Collections.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "edition/handbook/Handbook.h"
#include "edition/handbook/PommMap.h"
#include "edition/handbook/PommMapDetailDialog.h"
#include "edition/handbook/PommThemePavilion.h"
#include "model/chara/CharaTop.h"
#include "model/edition/YbThemeScorePlus.h"
#include "net/call/WaitForApi.h"
#include "outgame/chara/plus/UIPommPlusDialogHeader.h"
#include "outgame/chara/window/UISetMyPomm.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "ui/loading/Waiting.h"
#include "ui/message/WaitForCommonDialog.h"
#include "ui/select/WindowTab.h"

namespace Orbwell {

constexpr const char* RECEIVED = "领取成功";
constexpr const char* ALL_RECEIVED = "一键领取成功";
constexpr const char* NOTHING_TO_RECEIVE = "没有可领取的奖励";
constexpr const char* NONE_OWNED = "该系列噗噗均未解锁，赶紧去收集吧！";

static bool HasUnlockChara(const Net::List<Net::YbIllustrate>& maps) {
    return std::ranges::any_of(maps, [](const auto& series) { return PommMapItem::HasUnlockChara(series); });
}

static bool HasUnreceiveReward(const Net::List<Net::YbTheme>& themes) {
    return std::ranges::any_of(themes, &Net::YbTheme::HasReward);
}

// ---- Opening. The pomm window that leads here may still be on its way out

static Routine WaitForPommWindow() {
    while (!OutGameUI::I()->DeckOrganize()->IsClosed()) co_await NextFrame();
}

static Routine ShowHandbook(Action<> onLeave) {
    Guard wait = Waiting::Shade();  // that window is gone at once, and what lay below seems to have keys
    const auto handbook = co_await OutGameUI::I()->OutgameDialog()->Brought<PommHandbook>("handbook");
    // Given back by hand, since the routine may go on waiting for the pomm window below and would
    // hold the shade all that time.
    wait.GiveBack();
    if (handbook) {
        handbook.value->OpenHandbook(onLeave);
        co_return;
    }
    // Without a handbook the caller is still called back, but not before the pomm window has
    // closed.
    co_await WaitForPommWindow();
    onLeave();
}

void OpenHandbook(Action<> onLeave) { OutGameUI::I()->OutgameDialog()->StartRoutine(ShowHandbook(std::move(onLeave))); }

void PommHandbook::OpenHandbook(Action<> whenItGoes) {
    // A call while it is still up is ignored along with its callback, so the first caller keeps
    // its own.
    if (!IsClosed()) return;
    onLeave = std::move(whenItGoes);
    Open();
}

// CloseAction fades the group out, so a screen that is used again must be made visible first.
void PommHandbook::OnOpen() { SetGroupAlpha(1); }

Routine PommHandbook::OnOpenRequest() {
    Net::YbHandbookListApi api;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    // Comes after the request, so that the window's way out and the answer overlap instead of
    // adding up.
    co_await WaitForPommWindow();
    if (!answer) {
        // Closing leads to OnClose, through which the caller gets its callback here as well.
        Close();
        co_return;
    }
    book = answer.value;
    root->SetActive(true);
    purse->UpdateText();
    ShowBadges();
    pommMap->Setup(book.Illustrates, {this, &PommHandbook::OpenMapDetailDialog});
    pavilion->Setup(book.Themes, {this, [this](const Shared<Net::YbTheme>& theme, Net::ThemeGoalType type) {
                                      Do(ReceiveThemePavilionReward(theme, type));
                                  }});
    ShowTab(false);
}

void PommHandbook::OpenAction(Action<> onComplete) {
    SlideIn(blocks);
    // Reported at once, without waiting for the blocks to have slid in.
    onComplete();
}

void PommHandbook::ShowTab(bool isMap) {
    mapTab->Select(isMap);
    pavilionTab->Select(!isMap);
    pommMap->Show(isMap);
    pavilion->Show(!isMap);
    receiveAllButton->SetActive(!isMap);
}

void PommHandbook::ShowBadges() {
    mapBadge->SetActive(HasUnlockChara(book.Illustrates));
    pavilionBadge->SetActive(HasUnreceiveReward(book.Themes));
}

void PommHandbook::Do(Routine deed) {
    // A deed that comes while another runs is dropped, not queued, so a double tap sends one
    // request.
    if (!request.IsRunning()) request = StartRoutine(std::move(deed));
}

// ---- Themes. What a reward has changed is seen when its box has been closed

Routine PommHandbook::ReceiveThemePavilionReward(Shared<Net::YbTheme> theme, Net::ThemeGoalType type) {
    Net::YbHandbookReceiveApi api;
    api.Param.ThemeId = theme->Id;
    api.Param.Type = type;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    if (!answer) co_return;
    co_await WaitForCommonDialog("", RECEIVED);
    answer.value.ApplyTo(*theme);
    // Only a level reward changes the score bonus, which is kept in the local data apart from the
    // book.
    if (answer.value.Type == Net::ThemeGoalType::Level && answer.value.ScorePlus)
        Data().SaveThemeScorePlus(answer.value.ThemeId, answer.value.ScorePlus);
    ShowBadges();
    pavilion->UpdateDisplayItems();
}

void PommHandbook::ReceiveAllThemePavilionReward() {
    if (!IsOpened()) return;
    PlayOpenSE();
    Do(ReceiveAll());
}

Routine PommHandbook::ReceiveAll() {
    Net::YbHandbookReceiveAllApi api;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    if (!answer) co_return;
    co_await WaitForCommonDialog("", answer.value.Themes.empty() ? NOTHING_TO_RECEIVE : ALL_RECEIVED);
    for (const Net::YbThemeReceiveAll& changed : answer.value.Themes) {
        // Saved before the theme is looked up, so the bonus counts even for a theme that the book
        // doesn't hold.
        if (changed.ScorePlus) Data().SaveThemeScorePlus(changed.Id, changed.ScorePlus);
        const auto theme = Find(book.Themes, [&](const Net::YbTheme& one) { return one.Id == changed.Id; });
        if (!theme) continue;
        // A part that the answer leaves out keeps its present state.
        if (changed.Collection) theme->Collection = changed.Collection;
        if (changed.Level) theme->Level = changed.Level;
    }
    pavilion->UpdateDisplayItems();
    // Put out directly, where a single reward has all themes looked through again.
    pavilionBadge->SetActive(false);
}

// ---- Series

void PommHandbook::OpenMapDetailDialog(const Net::YbIllustrate& series) {
    if (!IsOpened()) return;
    PlayOpenSE();
    const auto& pomms = series.YbIllustrateCharas;
    // One owned pomm is enough to open the series.
    if (std::ranges::none_of(pomms, &Net::YbIllustrateChara::UserHasChara))
        return CommonUIManager::I()->OpenOKDialog(NONE_OWNED);
    // The dialog gets no request of its own: its unlocking goes through Do and waits for nothing
    // else to be running.
    const auto unlock = [this](int charaId, const Action<>& onUnlocked) { Do(UnlockPomm(charaId, onUnlocked)); };
    OutGameUI::I()->OutgameDialog()->Kept<PommMapDetailDialog>().OpenSeries(pomms, {this, unlock});
}

Routine PommHandbook::UnlockPomm(int charaId, Action<> onUnlocked) {
    Net::YbHandbookUnlockApi api;
    api.Param.CharaId = charaId;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    if (!answer) co_return;
    // Runs first, so that badges and rows already see what it changes in the entries.
    onUnlocked();
    ShowBadges();
    pommMap->UpdateDisplayItems();
}

// ---- Back to the player's own pomms

void PommHandbook::OnClickSetMyPomm() {
    if (IsOpened()) Do(Leave());
}

// Without an answer the window's badge stays as it was.
Routine PommHandbook::Leave() {
    Net::CharaTopApi api;
    // Awaited before Close, so the news is saved by the time the caller is called back.
    if (const auto news = co_await Net::WaitForApi(api, &Waiting::Shielded)) UIDeckOrganize::SaveNews(news.value);
    Close();
}

void PommHandbook::OnClose() {
    PlayCloseSE();
    ResourceManager::UnloadUnusedAssets();
    // Taken out before the call, so it runs once, and a handbook opened from within it can set a
    // new callback that stays.
    const Action<> comeBack = std::exchange(onLeave, {});
    comeBack();
}

}
