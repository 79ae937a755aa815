/*
 * Runs the entry into a day's event, from the sheet with empty places to the full group. Init lays
 * out the places, Prepare loads the day's look and sounds, and OpenEntryDialog stores what is to
 * happen after the entry. A click starts Enter, which asks the server through Join, shows the
 * members one by one, asks once more for latecomers and at last calls onEntered. The back button
 * is hidden while this runs, and entering guards against a second start.
 */
#include "events/dailyranking/entry/UIEventEntryWindow.h"
#include "assets/sprite/LoadingImage.h"
#include "core/scene/SceneManager.h"
#include "core/sound/HoldSE.h"
#include "core/sound/PlaySE.h"
#include "core/text/InChinese.h"
#include "core/text/MessageKeys.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/Label.h"
#include "events/dailyranking/entry/UIEventEntryListItem.h"
#include "events/framework/scenes/EventUtil.h"
#include "model/event/GameEvent.h"
#include "model/event/ranking/DailyRankingApi.h"
#include "model/event/team/EventJoinGroup.h"
#include "net/Error.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "ui/appearance/OutlineAndShadow.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

// The places on the sheet
constexpr int MaxEntryNum = 21;
// Rows count from 0, so rows 0, 2 and 4 have three places and rows 1, 3 and 5 have four: 9 + 12 =
// 21, which is MaxEntryNum. Changing one of these means changing the others.
constexpr int ListItemRow = 6;
constexpr int ListItemOddColumn = 4;
constexpr int ListItemEvenColumn = 3;
constexpr float ListItemWidthSpace = 100;
constexpr float ListItemHeightSpace = 120;
constexpr float OddColumnListItemFirstPosX = -150;

constexpr std::uint32_t SE_ID_ENTRY_FLASH = 201010;
constexpr std::uint32_t SE_ID_ENTRY_FINISH = 201011;

constexpr float BETWEEN_MEMBERS = 0.25f;
constexpr float EntryRequestDurationSeconds = 2;  // in which others may join
constexpr float READY_SECONDS = 2;

void UIEventEntryWindow::Init() {
    CachedCanvas()->camera = OutGameUI::I()->UiCamera();
    for (int row = 0; row < ListItemRow; ++row) {
        const bool isOdd = row % 2 == 1;
        for (int column = 0; column < (isOdd ? ListItemOddColumn : ListItemEvenColumn); ++column) {
            UIEventEntryListItem& item = entryListItem.Instantiate(*entryListRoot);
            Vec3& place = item.Rectangle().position;
            // Even rows keep the x of the template; odd ones start further out for their
            // additional place.
            if (isOdd) place.x = OddColumnListItemFirstPosX;
            // Moves on from the start of the row: row 1, column 2 lies at x = -150 + 200 = 50 and
            // 120 below the template.
            place += Vec3(ListItemWidthSpace * float(column), -ListItemHeightSpace * float(row), 0);
            // The order of the array is the order in which members fill the sheet, row by row.
            entryListItemArray.push_back(item);
        }
    }
}

// Turns the callback of Load into something that Prepare can wait for.
static Ask<> LoadSheet(LoadingImage& image, const std::string& bundle, bool isSetNativeSize) {
    return Ask<>([&](auto over) { image.Load(bundle, over, {}, isSetNativeSize); });
}

// Takes both pointers by value, so the data lives on while the routine waits. The click handlers
// read the stored copies, so this has to come before any of them.
Routine UIEventEntryWindow::Prepare(Shared<Net::GameEvent> event, Shared<Net::DailyRankingEvent> day) {
    currentGameEvent = event;
    eventInfo = day;
    currentEventDayText->text = Format("<size=30>第</size>{0}<size=30>天</size>", day->Day);
    entryDescriptionText->text =
        MessageManager::I()->GetSubMessage(Message_DailyRankingEventCommon::DAILY_RANKING_EVENT_ENTRY_DESCRIPTION);
    const auto colour = [](const std::string& code, Color& target) {
        // A code that can't be read leaves the colour as it is.
        if (const auto read = ReadColor("#" + code)) target = *read;
    };
    colour(day->EntrySheetTextColor, entryDescriptionText->color);
    colour(day->EntrySheetTextOutlineColor, entryDescriptionTextOutline->OutlineColor);
    co_await LoadSheet(*letterBgImage, day->EntrySheetAsset, true);
    co_await LoadSheet(*letterDayFrame, day->EntrySheetDayFrameAsset, false);
    // Loaded ahead, so that the sounds are there when the first member appears.
    co_await LoadSEsFor(entrySounds, {SE_ID_ENTRY_FLASH, SE_ID_ENTRY_FINISH});
}

// ---- Before the entry

void UIEventEntryWindow::OpenEntryDialog(Action<> action) {
    onEntered = std::move(action);
    Open();
}

void UIEventEntryWindow::OnOpen() {
    // Brings the window back to its state before the entry, should it be opened again.
    SetEntered(false);
    OutGameUI::I()->Header()->Hide();
    OutGameUI::I()->Footer()->Hide();
}

void UIEventEntryWindow::SetEntered(bool hasEntered) {
    beforeEntryObj->SetActive(!hasEntered);
    alreadyEntryObj->SetActive(hasEntered);
    backButton->SetActive(!hasEntered);
}

void UIEventEntryWindow::OnClickNews() {
    PlayOpenSE();
    EventUtil::OpenNewsPage(*currentGameEvent);
}

void UIEventEntryWindow::OnClickClose() {
    // While an entry runs the button is hidden, and then closing by any way that ends here does
    // nothing.
    if (!backButton->IsActive()) return;
    PlayCloseSE();
    Leave();
}

void UIEventEntryWindow::Leave() {
    SceneManager::I()->Dispatch(SceneType::EventTop, "OnClickBackFromTop", SceneType::Map);
}

// ---- The entry

void UIEventEntryWindow::OnClickEntry() {
    // A second click during the entry would send another request and show the members twice.
    if (entering.IsRunning()) return;
    PlayOpenSE();
    // The day is over from EndAt itself on. The time is checked at the click, as the window may
    // have been open for long.
    if (GlobalDataManager::I()->Now() < eventInfo->EndAt) return RestartRoutine(entering, Enter());
    CommonUIManager::I()->OpenOKDialog(InChinese("本日のデイリーイベントは\n終了しました。\nマップ画面に戻ります"),
                                       {this, [this](Dialog::Result) {
                                            PlayCloseSE();
                                            Leave();
                                        }});
}

// Whomever the server doesn't want is told why, and led back.
Ask<Net::EventJoinGroupResponse> UIEventEntryWindow::Join() {
    Net::EventJoinGroupApi api;
    api.Param.EventId = currentGameEvent->Id;
    api.Param.DailyEventId = eventInfo->DailyEventId;
    api.HoldWhileSent(&Waiting::Covered);
    api.onError.Add(this, [this](Net::Error& error) {
        // Other kinds of errors aren't told here; Enter just gets an answer that is false.
        if (error.ExceptionType() == Net::ExceptionType::Custom) TellAndLeave(error.Message.value_or(""));
    });
    return Net::WaitForApi(api);
}

void UIEventEntryWindow::TellAndLeave(const std::string& message) {
    // Stops Enter first, or it would go on behind the message and might still call onEntered.
    entering.Stop();
    // Enter has hidden the button and, once stopped, can't bring it back.
    backButton->SetActive(true);
    CommonUIManager::I()->OpenNetworkErrorDialog(Dialog::ButtonType::OK, message, {this, [this](Dialog::Result) {
                                                                                       PlayOpenSE();
                                                                                       Leave();
                                                                                   }});
}

// Whoever is refused can try again; without the second answer the group stays as it is.
Routine UIEventEntryWindow::Enter() {
    backButton->SetActive(false);
    const auto first = co_await Join();
    // On failure this also shows the back button and the entry again, so the player can retry.
    SetEntered(bool(first));
    if (!first) co_return;

    const auto& users = first.value.RankingUsers;
    findGroupImage->SetActive(true);
    co_await ShowMembers(users, 0);
    // A full group has no room for others, so the wait and the second request are left out.
    if (users.size() < MaxEntryNum) {
        co_await Seconds(EntryRequestDurationSeconds);
        const auto second = co_await Join();
        // Goes on after the members already shown: with 8 in the first answer and 11 in the
        // second, places 8, 9 and 10 are filled. This counts on the second answer keeping the
        // first ones in front.
        if (second) co_await ShowMembers(second.value.RankingUsers, users.size());
    }

    findGroupImage->SetActive(false);
    finishedEntryEffect.Instantiate(*alreadyEntryObj);
    PlaySE(SE_ID_ENTRY_FINISH);
    // Goes to all 21 places, whether taken or not.
    for (const auto& item : entryListItemArray) item->PlayCharaAnim("Ready");
    co_await Seconds(READY_SECONDS);
    // Comes last, after the pause, so that the finished group can be seen before the window's
    // owner takes over.
    onEntered();
}

// The list is taken by value because the routine outlives the call. If first is not below the
// number of users, nothing happens.
Routine UIEventEntryWindow::ShowMembers(Zelkor::Net::List<Net::DailyRankingEventUser> users, std::size_t first) {
    // The smaller size is the limit, so a longer list can't reach past the places on the sheet.
    for (std::size_t i = first; i < std::min(users.size(), entryListItemArray.size()); ++i) {
        // Waits until this member has fully appeared; the pause after it comes on top of the
        // loading time.
        co_await entryListItemArray[i]->Entry(users.Share(i), SE_ID_ENTRY_FLASH);
        co_await Seconds(BETWEEN_MEMBERS);
    }
}

}
