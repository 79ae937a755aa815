/*
 * Leads from the state of the header's icon to what it stands for: the tasks, the opened treasure
 * or a web page. The first two run as routines on the hub: they hide the view, ask the server,
 * wait until their dialog is closed and then update the badge. Both may move the icon's state on,
 * which decides what the next tap opens.
 */
#include "edition/treasures/WeekTreasures.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/save/AttractionSaveData.h"
#include "edition/treasures/TreasureDialog.h"
#include "model/edition/YbWeekTreasuresIcon.h"
#include "model/map/AttractionTop.h"
#include "model/player/Item.h"
#include "model/player/UserUpdateResource.h"
#include "net/NetworkManager.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/scene/SceneOutGame.h"
#include "outgame/treasure/TreasureRewardGetDialog.h"
#include "outgame/web/UIWebView.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

static Routine ShowTasks() {
    // Hidden until the routine ends, whichever of the returns below it takes.
    const Guard view = OutGameView().Hide();
    Net::YbWeekTreasuresInfoApi api;
    const auto week = co_await Net::WaitForApi(api, &Waiting::Shielded);
    if (!week) co_return;
    const auto dialog = co_await OutGameUI::I()->OutgameDialog()->Brought<TreasureDialog>("weektreasures");
    if (!dialog) co_return;
    co_await Ask<>([&](auto closed) {
        // Set before opening, so that the dialog can't close without this routine going on.
        dialog.value->SetOnClosedOpenAction(closed);
        dialog.value->OpenRequest(week.value);
    });
    // A new level may have opened the treasure. To what the icon leads from then on is told with the map. That may be
    // refused, but behind the last level there are no tasks.
    if (dialog.value->Level() != week.value.CurrentLevel) {
        // Opened at level 4 of 5 and closed at 5, the icon leads to the treasure even if the call
        // below brings nothing.
        if (dialog.value->Level() == week.value.MaxLevel)
            GlobalDataManager::I()->WeekTreasureIcon->State = WeekIcon::TREASURE;
        co_await SceneOutGame::WaitForAttractionTop(GlobalDataManager::I()->AttractionSaveData->LastLoadGuideId);
    }
    OutGameUI::I()->Header()->UpdateTreasureBadge();
}

// It is his as soon as the server has answered, and the icon goes on to the next one.
static Routine ShowTreasure() {
    const Guard view = OutGameView().Hide();
    Net::YbWeekTreasuresReceiveTreasuresApi api;
    const auto treasure = co_await Net::WaitForApi(api, &Waiting::Shielded);
    if (!treasure) co_return;
    // Saved before anything is shown, so what the player owns is right even if he leaves during
    // the dialog.
    if (treasure.value.UserUpdateResource) treasure.value.UserUpdateResource->Save();
    const auto icon = GlobalDataManager::I()->WeekTreasureIcon;
    icon->Reddot = false;
    // Moved on before the dialog opens, so that the icon no longer leads to a treasure already
    // taken.
    icon->State = WeekIcon::TRAILER;

    UIOutGameDialog& hub = *OutGameUI::I()->OutgameDialog();
    co_await Ask<>([&](auto closed) {
        hub.Kept<TreasureRewardGetDialog>().SetOnClosedOpenAction(closed);
        hub.Kept<TreasureRewardGetDialog>().OpenRequest(treasure.value.TreasuresReward);
    });
    // Only now, since the dialog is in use until Ask returns.
    hub.Release<TreasureRewardGetDialog>();
    OutGameUI::I()->Header()->UpdateTreasureBadge();
}

static void ShowTrailer() {
    // An empty address means that there is no page, and the tap does nothing.
    const std::string page = GlobalDataManager::I()->WeekTreasureIcon->TrailerUrl;
    if (!page.empty())
        CommonUIManager::I()->OpenWebViewCommon(Net::NetworkManager::I()->Page(page), {},
                                                TextOf(Message::TREASUREDIALOG_TRAILER_TITLE));
}

// Takes the values of WeekIcon::State. With any other nothing happens.
void OpenWeekTreasures(int state) {
    const auto hub = OutGameUI::I()->OutgameDialog();
    if (state == WeekIcon::TASKS) hub->StartRoutine(ShowTasks());
    if (state == WeekIcon::TREASURE) hub->StartRoutine(ShowTreasure());
    if (state == WeekIcon::TRAILER) ShowTrailer();
}

}
