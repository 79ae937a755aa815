/*
 * Fills the dialog of friends' requests from the bingo record and sends the player's choice to the
 * server. OpenDialog stores the record, and UpdateMissions draws the challenging mission and the
 * list from it. A tap on a row goes through Choose, which asks for a yes, to AcceptFriendMission,
 * which writes the answer back into the record and has everything drawn again. The record is
 * shared with the caller, so changes made here are seen there too.
 */
#include "events/bingo/friends/UIBingoEventFriendMissionListDialog.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Collections.h"
#include "engine/ui/Label.h"
#include "model/event/bingo/BingoEventResult.h"
#include "model/event/bingo/BingoEventTop.h"
#include "model/event/bingo/BingoMissionApi.h"
#include "model/social/Friend.h"
#include "net/call/WaitForApi.h"
#include "tutorial/LocalTutorials.h"
#include "ui/loading/Waiting.h"
#include "ui/message/MessageBox.h"
#include "ui/text/TimeLeft.h"
#include "ui/widget/FriendRows.h"

namespace Orbwell {

// ---- A request

void UIBingoEventFriendMissionListItem::SetUp(Request request, Action<Request> onClickRequest) {
    friendMission = request;
    onClick = std::move(onClickRequest);
    header->Show(*request->Friend, false);
    missionNameText->text = request->Mission->Name;
    sharedMissionRibbonImage->SetActive(request->RequestType == Net::BingoEventMissionRequestType::Shared);
    // UpdateMissions sets up the same challenging item again after a request is accepted, so a
    // button that an earlier countdown switched off has to be switched on here.
    button->isInteractable = true;
    missionExpiration->Show(request->ExpireAt, {.before = "还剩 ", .over = "已过期"},
                            {this, [this] { button->isInteractable = false; }});
}

// ---- The list

void UIBingoEventFriendMissionListDialog::OpenDialog(int event, Shared<Net::BingoEventTop> top, Action<> onClosed) {
    eventId = event;
    bingo = top;
    UpdateMissions();
    DialogBase::OpenDialog(true, {}, std::move(onClosed));
}

void UIBingoEventFriendMissionListDialog::UpdateMissions() {
    // This removes entries from the shared record itself. SetUp and AcceptFriendMission use Friend
    // and Mission without a check, so incomplete entries must be gone before rows are made.
    bingo->ReceivedMissions.RemoveIf([](const Net::BingoEventRequestMission& request) {
        return !request.Friend || !request.Mission ||
               request.Mission->MissionStatus != Net::BingoEventMissionStatus::Requested;
    });
    const auto requests = bingo->ReceivedMissions;
    const Request own = bingo->ChallengingMission;
    // With a mission under way neither caption shows. Without one, an empty list gets the first
    // caption and a filled list the second.
    noMissionCaption->SetActive(requests.empty() && !own);
    selectMissionCaption->SetActive(!requests.empty() && !own);
    challengingMissionListItem->Object().SetActive(bool(own));
    if (own) challengingMissionListItem->SetUp(own, {});
    scrollView->Init(int(requests.size()), [=, this](int index, UIBingoEventFriendMissionListItem& row) {
        row.SetUp(requests.Share(std::size_t(index)), {this, &UIBingoEventFriendMissionListDialog::Choose});
        return true;
    });
}

// ---- Taking one on

void UIBingoEventFriendMissionListDialog::Choose(Request request) {
    PlayOpenSE();
    // The lambda holds its own share of the request, which keeps it alive while the question is
    // open.
    const auto onClick = [this, request](Dialog::Result result) {
        PlayCloseSE();
        if (result == Dialog::Result::Yes) StartRoutine(AcceptFriendMission(request));
    };
    CommonUIManager::I()->OpenDialog(
        Dialog::ButtonType::YesNo, "接受请求",
        bingo->ChallengingMission ? "是否放弃帮助中的请求\n并接受新的请求？" : "是否接受请求？", {this, onClick});
}

Routine UIBingoEventFriendMissionListDialog::AcceptFriendMission(Request request) {
    Net::EventAcceptFriendBingoMissionApi api;
    api.Param.EventId = eventId;
    api.Param.FriendId = request->Friend->UserId;
    api.Param.MissionId = request->Mission->Id;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shade);
    if (!answer) co_return;
    // A message does not stop the update: once it is closed, the lists are still taken over. It
    // only keeps the tutorial below from starting.
    if (!answer.value.Message.empty())
        co_await Ask<>([&](auto read) {
            MessageBox::Tell(answer.value.Message, {.sound = 0, .buttons = Dialog::ButtonType::OK, .onClosed = read});
        });
    bingo->ReceivedMissions = answer.value.ReceivedMissions;
    bingo->ChallengingMission = answer.value.ChallengingMission;
    UpdateMissions();
    if (answer.value.Message.empty()) LocalTutorials::LocalSaveTutorialInstructionBoot("event_bingo_accepted_mission");
}

}
