/*
 * Shows what the player's balloons have brought, lets him receive it, and lists who sent them.
 * LoadMissions asks the server for the event's missions and gives each row its mission together
 * with a callback. A tap on a row's button leads through that callback to Receive, which asks the
 * server, marks the mission, lowers the manager's count of waiting presents and tells whoever set
 * onReceived. The sender list is a dialog of its own, which opens only once its answer has come.
 */
#include "events/totalpoint/edition10012/ui/UIEventShopDialog10012.h"
#include "core/sound/PlaySE.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "events/reward/UIEventItemGetDialog.h"
#include "events/totalpoint/edition10012/EventTotalPointTopManager10012.h"
#include "model/event/EventCommunicate.h"
#include "model/event/adventure/AdventureEventTop.h"
#include "model/mission/GameMission.h"
#include "model/mission/Mission.h"
#include "model/player/Badge.h"
#include "model/player/Item.h"
#include "model/player/UserUpdateResource.h"
#include "model/social/Friend.h"
#include "net/call/WaitForApi.h"
#include "ui/loading/Waiting.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr float ICON_SIZE = 100, SCROLL_SECONDS = 0.25f;

// Gives the manager's own counter, not a copy, so that Receive can lower it in place.
static int& CountOf(EventTotalPointTopManager10012::BalloonCount what) {
    return EventTotalPointTopManager10012::I()->Count(what);
}

// ---- Who has sent them

static Shared<Net::Friend> SenderOf(const Net::EventCommunicate& balloons) {
    // The rows show a friend, so the sender's data is carried over into one. What isn't set here
    // keeps its default.
    const auto sender = std::make_shared<Net::Friend>();
    sender->UserId = balloons.UserId;
    sender->Name = balloons.UserName;
    sender->KoloId = balloons.KoloId;
    sender->CharaId = balloons.CharaId;
    sender->CharaLevel = balloons.CharaLevel;
    sender->IsBestFriend = balloons.IsBestFriend;
    return sender;
}

Routine UIEventBalloonDialog10012::OpenList() {
    Net::EventCommunicateStatsApi api;
    api.Param.EventId = EventTotalPointTopManager10012::I()->EventID();
    api.Param.EventCommunicateType = Net::EventCommunicateType::ReceivablePoint;
    const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
    if (!answer) co_return;
    const auto info = answer.value.EventCommunicateInfo;
    // An answer without info counts as an empty list.
    const auto senders = info ? info->EventCommunicates : Zelkor::Net::List<Net::EventCommunicate>();
    // The number comes from the manager, not from adding up the rows, and it alone decides between
    // list and empty panel.
    const int count = CountOf(EventTotalPointTopManager10012::RedBalloons);
    balloonCountText->text = std::to_string(count);
    scrollView->Object().SetActive(count > 0);
    emptyPanel->SetActive(count < 1);
    // The list is captured by value, as rows may still be filled when this routine is over.
    scrollView->Init(int(senders.size()), [senders](int index, IngameResultFriendListItemSelector& row) {
        const Net::EventCommunicate& balloons = senders[std::size_t(index)];
        row.Show(SenderOf(balloons), balloons.IntParams.empty() ? 0 : balloons.IntParams[0]);
        return true;
    });
    OpenDialog();
}

// ---- What they bring

void UIEventShopListItem10012::Setup(Shared<Net::Mission> shown, Action<Shared<Net::Mission>> onReceive) {
    // May run again on the same row, after a present was received for one. So button and overlay
    // are set both ways: achieved shows the button, received the overlay, and a mission not
    // achieved neither.
    mission = shown;
    receive = std::move(onReceive);
    balloonAmountText->text = std::to_string(mission->RequiredCount);
    receiveButton->SetActive(mission->State == Net::MissionState::Achieved);
    overlayImage->SetActive(mission->State == Net::MissionState::Received);
    const auto item = mission->RewardItem;
    rewardIconRoot->SetActive(bool(item));
    if (!item) return;
    rewardNameText->text = item->Name;
    // Made once for the row, and given a new item after that.
    if (!rewardIcon) rewardIcon = ItemIcon::Create(*rewardIconRoot);
    rewardIcon->SetItem(*item, ICON_SIZE, item->Amount > 1);
}

void UIEventShopListItem10012::OnClickReceive() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // Leads to the dialog's Receive; the row itself changes only when it is set up again.
    receive(mission);
}

// The list begins with what waits, or else with what comes next.
Routine UIEventShopDialog10012::LoadMissions() {
    Net::GameMissionListApi api;
    const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
    if (!answer) co_return Object().Destroy();
    const int eventId = EventTotalPointTopManager10012::I()->EventID();
    // The first group of this event that has missions is taken; later ones no longer find the list
    // empty.
    for (const Net::GameMissionEventSpecialGroup& group : answer.value.EventMissionEventSpecialGroups)
        if (group.EventId == eventId && balloonMissions.empty()) balloonMissions = group.Missions;
    const int blue = CountOf(EventTotalPointTopManager10012::BlueBalloons);
    const int red = CountOf(EventTotalPointTopManager10012::RedBalloons);
    blueBalloonCountText->text = std::to_string(blue);
    redBalloonCountText->text = std::to_string(red);
    totalBalloonCountText->text = std::to_string(blue + red);
    scrollView->Init(int(balloonMissions.size()), [this](int index, UIEventShopListItem10012& row) {
        // The mission is handed over as a shared pointer, which the row keeps and gives back to
        // Receive on a tap.
        row.Setup(balloonMissions.Share(std::size_t(index)),
                  {this, [this](Shared<Net::Mission> mission) { StartRoutine(Receive(mission)); }});
        return false;
    });
    // Two passes, so that an achieved mission wins over an earlier one that isn't: with received,
    // not achieved, achieved, it goes to index 2. If all are received, the list stays where it is.
    for (const auto state : {Net::MissionState::Achieved, Net::MissionState::NotAchieved})
        for (std::size_t i = 0; i < balloonMissions.size(); ++i)
            if (balloonMissions[i].State == state)
                co_return scrollView->SetContentPositionByIndex(int(i), SCROLL_SECONDS);
}

Routine UIEventShopDialog10012::Receive(Shared<Net::Mission> mission) {
    Net::GameMissionReceiveRewardApi api;
    api.Param.MissionId = mission->Id;
    const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
    // Without an answer nothing has changed here, so the present can be asked for again.
    if (!answer) co_return;
    if (answer.value.UserUpdateResource) answer.value.UserUpdateResource->Save();
    Badges().SetUserPresentCount(answer.value.PresentCount);
    // Marked before the rows are renewed, so that they are set up with the new state.
    mission->State = Net::MissionState::Received;
    int& waiting = CountOf(EventTotalPointTopManager10012::WaitingPresents);
    // Lowered before onReceived is called, as the badge reads this counter there. It doesn't go
    // below zero.
    waiting = std::max(waiting - 1, 0);
    scrollView->UpdateDisplayItems();
    onReceived();
    if (!mission->RewardItem) co_return;
    // Placed beside this dialog under the same parent, so it needs the camera and a sorting of its
    // own.
    UIEventItemGetDialog& won = UIEventItemGetDialog::Create(*Object().Parent());
    won.CachedCanvas()->camera = CachedCanvas()->ActiveCamera();
    won.CachedCanvas()->overrideSorting = true;  // above this dialog
    won.Open(UIEventItemGetDialog::RewardOf(*mission->RewardItem, answer.value.ResultRewardCharas), {});
}

void UIEventShopDialog10012::OnClickBalloon() {
    if (TakeTap()) StartRoutine(Kept(balloonDialog).OpenList());
}

}
