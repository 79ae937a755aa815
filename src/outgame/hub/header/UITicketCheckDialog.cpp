/*
 * Names the place where tickets wait and takes the player there on a tap. The answer is stored on
 * opening, because the tap that needs it comes later. A tap swaps the closing action, so the
 * window goes away first and GoToTickets then opens the other one.
 */
#include "outgame/hub/header/UITicketCheckDialog.h"
#include "engine/ui/Label.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/mission/UIMissionType.h"

namespace Orbwell {

namespace {

struct Source {
    Feature feature = Feature::None;
    const char* caption = "";
};

// One table serves the check, the caption and the trip, so a new type needs its case only here.
// Types without a case get Feature::None.
Source SourceOf(Net::ReceivableTicketType type) {
    switch (type) {
        case Net::ReceivableTicketType::Present: return {Feature::PresentBox, "前往礼物箱"};
        case Net::ReceivableTicketType::Mission: return {Feature::Missions, "前往任务"};
        case Net::ReceivableTicketType::FriendRequest: return {Feature::Friends, "前往好友列表"};
        default: return {};
    }
}

}

bool UITicketCheckDialog::CanLeadTo(Net::ReceivableTicketType type) { return HasFeature(SourceOf(type).feature); }

void UITicketCheckDialog::OpenTicketCheckDialog(const Net::TicketAvailableAmountsResponse& sources, Action<> onClosed,
                                                Action<int> updateMissionBadge) {
    // If the dialog doesn't open, the stored answer stays as it was.
    if (!OpenDialog(true, {}, std::move(onClosed))) return;
    response = sources;
    updateMissionBadgeAction = std::move(updateMissionBadge);
    buttonText->text = SourceOf(response.AvailableTicketType).caption;
}

void UITicketCheckDialog::OnClickButton() {
    if (!TakeTap()) return;
    // This replaces the `onClosed` given on opening, so one who goes isn't also treated as one who
    // declined.
    SetClosedAction({this, &UITicketCheckDialog::GoToTickets});
    CloseSilently();
}

void UITicketCheckDialog::GoToTickets() {
    // Listeners must close what is in the way before the next window opens.
    OutGameUI::I()->Header()->onLeaveForTickets();
    const Net::ReceivableTicketType type = response.AvailableTicketType;
    if (type != Net::ReceivableTicketType::Mission) {
        OpenFeature(SourceOf(type).feature);
        return;
    }
    const bool isEvent = response.MissionType == Net::MissionType::Event;
    const UIMissionType tab = isEvent                                             ? UIMissionType::Event
                              : response.MissionType == Net::MissionType::Special ? UIMissionType::Special
                                                                                  : UIMissionType::Daily;
    // Only an event's tab gets an id; the others pass 0.
    OutGameUI::I()->OutgameDialog()->OpenMissionDialog(false, tab, isEvent ? response.EventId : 0,
                                                       updateMissionBadgeAction);
}

}
