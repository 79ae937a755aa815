/*
 * Runs the card on the top around one shared record of the event. Server answers are written into
 * that record first, and Refresh then draws the cells and the panel from it, so nothing is patched
 * on the screen directly. The dialogs for friends receive the same record together with Refresh as
 * their callback. Changing the card is the exception: it builds a second sheet beside the old one
 * and slides the two.
 */
#include "events/bingo/card/UIBingoEventTopCard.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "events/bingo/SE_ID.h"
#include "events/bingo/friends/UIBingoEventFriendListDialog.h"
#include "events/bingo/friends/UIBingoEventFriendMissionListDialog.h"
#include "events/bingo/rewards/NextRewardWidget.h"
#include "model/event/bingo/BingoEventResult.h"
#include "model/event/bingo/BingoEventTop.h"
#include "model/event/bingo/BingoMissionApi.h"
#include "model/social/Friend.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/bar/CountBadge.h"
#include "tutorial/LocalTutorials.h"
#include "ui/loading/Waiting.h"
#include "ui/text/TimeLeft.h"

namespace Orbwell {

constexpr float SLIDE_SECONDS = 0.75f;

void UIBingoEventTopCard::SetUp(int event, Shared<Net::BingoEventTop> top, bool isFinished,
                                BingoEventOutGameData& data) {
    eventId = event;
    bingo = top;
    isEventFinished = isFinished;
    SetAssetBundleUI(&data);
    nextRewardWidget->SetAssetBundleUI(data);
    nextRewardWidget->Setup(*bingo, isFinished);
    // The panel's Setup reads this flag to decide on the request button, so it has to be known
    // before the missions are filled in.
    SelectedMissionUI->SetEventFinished(isFinished);
    InitilizeMissions(bingo->Missions, bingo->RequestMissions, bingo->ChallengingMission);
}

void UIBingoEventTopCard::Refresh() {
    UpdateMissions(bingo->Missions, bingo->RequestMissions, bingo->ChallengingMission);
}

// Some missions need a certain partner: the first tap on one teaches that.
void UIBingoEventTopCard::OnSelect(Cell& cell) {
    const std::string& lesson = cell.BingoMission()->TutorialAsset;
    // A tap that leaves the panel closed teaches nothing, nor does one after the event has ended.
    if (!isEventFinished && !lesson.empty() && SelectedMissionUI->IsOpened())
        LocalTutorials::LocalSaveTutorialInstructionBoot(lesson);
}

// ---- What friends ask, or what the player does for one

void UIBingoEventTopCard::SetupFriendMission() {
    // The base goes first, so that what is set below has the last word.
    UIBingoEventCardBase::SetupFriendMission();
    const TimeManager& clock = GlobalDataManager::I()->Time;
    // Expired requests stay in the record and are only left out of the count: of 5 received with 2
    // run out, the badge gets 3.
    const auto waiting = int(std::ranges::count_if(bingo->ReceivedMissions, [&](const auto& request) {
        return clock.GetRemainingTime(request.ExpireAt).TotalSeconds() > 0;
    }));
    // Just one of the two buttons is shown: the confirm button while a friend is being helped,
    // otherwise the one that leads to the received requests.
    const bool helps = bool(ChallengingMission);
    FriendMissionConfirmButton->Object().SetActive(helps);
    friendMissionButtonObject->SetActive(!helps);
    friendMissionReceivedEffect->SetActive(!helps && waiting > 0);
    friendMissionBadge->Show(waiting);
    FriendMissionCommentObject->SetActive(helps || waiting > 0);
    if (!helps)
        FriendMissionCommentText->text = MessageManager::I()->GetSubMessage("50000_BINGO_FRIEND_MISSION_RECEIVED_TEXT");
    friendMissionExpire->Show(helps ? std::optional(ChallengingMission->ExpireAt) : std::nullopt,
                              {.before = "还剩 ", .over = "已过期"});
}

// The list is fetched anew on each tap. If the call fails, the record keeps its former list and
// the dialog stays closed.
Routine UIBingoEventTopCard::ShowReceivedMissions() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    Net::EventBingoReceivedRequestsApi api;
    api.Param.EventId = eventId;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    if (!answer) co_return;
    bingo->ReceivedMissions = answer.value.ReceivedMissions;
    friendMissionListDialog->OpenDialog(eventId, bingo, {this, &UIBingoEventTopCard::Refresh});
}

// ---- Asking for help with the selected mission

void UIBingoEventTopCard::OnClickFriendRequest() {
    friendListDialog->OpenDialog(eventId, SelectedMissionUI->BingoMission(), bingo,
                                 {this, &UIBingoEventTopCard::Refresh});
}

void UIBingoEventTopCard::OnClickCancelFriendRequest() {
    // The request is held from the moment of the tap, so a Yes cancels this one even if the panel
    // has been given another mission in the meantime.
    const Request request = SelectedMissionUI->BingoRequestingMission();
    if (!request) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    const auto text = [](std::string_view key) { return MessageManager::I()->GetSubMessage(key); };
    const auto onClick = [this, request](Dialog::Result result) {
        PlaySE(SE_ID::TAP_CLOSE);
        if (result == Dialog::Result::Yes) StartRoutine(CancelFriendRequest(request));
    };
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::YesNo, text("50000_BINGO_FRIEND_REQUEST_CANCEL_TITLE"),
                                     text("50000_BINGO_FRIEND_REQUEST_CANCEL_DESCRIPTION"), {this, onClick});
}

Routine UIBingoEventTopCard::CancelFriendRequest(Request request) {
    // An assigned request is cancelled with its friend's id, say 42. One that went to all friends,
    // or carries no friend, sends 0 instead.
    const bool isToOne = request->RequestType == Net::BingoEventMissionRequestType::Assigned && request->Friend;
    Net::EventCancelRequestedBingoMissionApi api;
    api.Param.EventId = eventId;
    api.Param.ToUserId = isToOne ? request->Friend->UserId : 0;
    api.Param.MissionId = request->Mission->Id;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shade);
    if (!answer) co_return;
    // The answer brings the whole list of requests, which replaces the old one, but just one
    // mission, which is updated in its place by id. Both must be in the record before Refresh
    // reads it.
    bingo->RequestMissions = answer.value.RequestedMissions;
    for (Net::BingoEventMission& mission : bingo->Missions)
        if (answer.value.CanceledMission && mission.Id == answer.value.CanceledMission->Id)
            mission.Update(*answer.value.CanceledMission);
    Refresh();
}

// ---- Another sheet

Routine UIBingoEventTopCard::ChangeBingoCard() {
    PlaySE(SE_ID::BINGO_CARD_CHANGE);
    // The selected cell belongs to the sheet that is destroyed at the end, so the selection is
    // dropped before anything moves.
    HideSelectedMissionUI();
    friendMissionButtonRoot->SetActive(false);
    const Ref<GameObject> old = ListItemRoot;
    const float home = old->Transform().position.x;
    // One canvas width is the whole way: with home at 0 and a width of 1080, the new sheet starts
    // at 1080 and the old one ends at -1080.
    const float way = RectOf(Object().FindComponentAbove<Canvas>()->Object()).Size().x;
    GameObject& next = Copy(*old, *old->Parent());
    next.SetSiblingIndex(old->SiblingIndex() + 1);
    next.Transform().position.x = home + way;
    // From here on the new sheet is the root of the card; the old one is reachable only through
    // the local reference, which is needed to slide and destroy it.
    ListItemRoot = next;
    // The new missions are moved out and an empty list is left behind, so the same sheet is not
    // offered twice.
    bingo->Missions = std::exchange(bingo->NewMissions, {});
    CreateItems(next, bingo->Missions, bingo->RequestMissions);

    const auto slide = [](GameObject& sheet, float x) {
        return TweenField(sheet.Transform(), sheet.Transform().position.x, x, SLIDE_SECONDS).SetEase(Ease::OutCubic);
    };
    // The slides run one after the other, 0.75 seconds each, so the friend button comes back after
    // about 1.5 seconds.
    co_await slide(next, home);
    co_await slide(*old, home - way);
    old->Destroy();
    friendMissionButtonRoot->SetActive(true);
}

}
