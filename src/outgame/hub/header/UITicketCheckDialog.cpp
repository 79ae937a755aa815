#include "outgame/hub/header/UITicketCheckDialog.h"
#include "engine/ui/Label.h"
#include "outgame/hub/Features.h"

namespace Orbwell {

namespace {

struct Source {
    Feature feature = Feature::None;
    const char* caption = "";
};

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
    if (!OpenDialog(true, {}, std::move(onClosed))) return;
    response = sources;
    updateMissionBadgeAction = std::move(updateMissionBadge);
    buttonText->text = SourceOf(response.AvailableTicketType).caption;
}

// The feature gets the server's answer, which tells the missions their tab.
void UITicketCheckDialog::OnClickButton() {
    if (!TakeTap()) return;
    SetClosedAction(
        [this] { OpenFeature(SourceOf(response.AvailableTicketType).feature, {response, updateMissionBadgeAction}); });
    CloseDialog();
}

}
