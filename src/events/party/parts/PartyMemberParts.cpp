/*
 * Keeps the signs around the pomms of a lobby in step with its members: names, bonus signs and the
 * dialog of expected pomms. Two ways of counting meet here. A role is a pomm's place as this
 * player sees it, with himself first, while a seat is the place in the lobby; SeatOf turns the one
 * into the other, given the player's own seat. Lobby changes arrive through OnChangeLobbyInfo,
 * where a null lobby means that there is none, and other orders come as notifications. Positions
 * depend on the lobby scene, which may not be there yet.
 */
#include "events/party/parts/PartyMemberParts.h"
#include "core/util/Collections.h"
#include "core/util/SceneObjects.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "events/framework/data/PartyEventData.h"
#include "events/framework/kit/EventFollowers.h"
#include "events/framework/standby/UIEventStandByPommDialog.h"
#include "events/party/directions/EventPartyTopModelDirectionCommon_Normal.h"
#include "events/party/directions/EventPartyTopPommBaseCommonLocator.h"
#include "events/party/top/EventPartyTopManager.h"
#include "model/event/party/UserPartyEventStatus.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"

namespace Orbwell {

constexpr float TextFrontOffsetY = 150, TextBackOffsetY = 125;
constexpr float SignMaxWidth = 160, SignMinWidth = 120;
constexpr const char* BONUS_APPEARS = "event_party_standbybonus_text";

static Ref<EventTopModelManagerBase> Scenery() {
    const auto top = EventPartyTopManager::I();
    return top ? top->EventTopModelManager() : nullptr;
}

// Null while there is no manager or scenery, or when the current direction is of another kind, so
// callers have to test it.
static Ref<EventPartyTopModelDirectionCommon_Normal> LobbyScene() {
    const auto scenery = Scenery();
    return scenery ? Ref<EventPartyTopModelDirectionCommon_Normal>::From(scenery->CurrentDirection()) : nullptr;
}

// ---- Names

Routine UIEventPartyPlayerNameParts::SetUp(Ref<RectTransform> root, Shared<Net::EventTopResponse> response,
                                           Ref<EventTopDataBase> resource) {
    if (const auto data = Ref<EventPartyOutGameData>::From(resource)) playerColors = data->PlayerColors;
    co_await UIEventPartyPartsBase::SetUp(root, response, resource);
}

void UIEventPartyPlayerNameParts::OnChangeLobbyInfo(Lobby lobby) {
    lastPartyLobbyInfo = lobby;
    // With no lobby stored, the update finds no pomm for any role and thereby hides every sign.
    if (!lobby) return UpdatePlayerNameTextPos();
    const int ownSeat = lobby->OwnSeat();
    for (int role = 0; role < int(signs.size()); ++role) {
        const int seat = EventPartyTopModelDirectionCommon_Normal::SeatOf(role, ownSeat);
        // A role without a member is skipped and its sign keeps the old text; whether it shows
        // depends on a pomm standing there.
        if (seat < 0 || std::size_t(seat) >= lobby->PartyEventUsers.size()) continue;
        EventPartyTopLobbyController::I()->StartRoutine(
            ShowName(role, lobby->PartyEventUsers.Share(std::size_t(seat)), seat));
    }
    UpdatePlayerNameTextPos();
}

// It may come late, when somebody else sits there, but also when the server has only told of the same one again.
Routine UIEventPartyPlayerNameParts::ShowName(int role, Shared<Net::PartyEventUser> user, int seat) {
    co_await Net::FetchDisplayName(user);
    // The lobby may have been replaced during the wait. If user 7 was asked for and user 9 now has
    // the seat, the name is dropped. Ids are compared, not objects, so a fresh copy of user 7
    // still gets his name.
    if (!lastPartyLobbyInfo || lastPartyLobbyInfo->PartyEventUsers[std::size_t(seat)].UserId != user->UserId) co_return;
    const Sign& sign = signs[std::size_t(role)];
    sign.name->text = InRows(*sign.name, ShownNameOf(*user), SignMaxWidth, SignMinWidth);
    // The color goes by seat, not by role. A seat without an entry leaves the label's color as it
    // is.
    if (HasIndex(playerColors, seat)) sign.name->color = playerColors[std::size_t(seat)];
    if (sign.mark) friendMark.ShowOn(*sign.mark, user->GetFriendType());
}

// A pomm that is changed has another point to follow.
void UIEventPartyPlayerNameParts::UpdatePlayerNameTextPos() {
    const auto scene = lastPartyLobbyInfo ? LobbyScene() : nullptr;
    for (int role = 0; role < int(signs.size()); ++role) {
        const Sign& sign = signs[std::size_t(role)];
        const auto pomm = scene ? scene->GetPlayerCharaRoot(role) : nullptr;
        // An empty text keeps the sign hidden until ShowName has filled it in.
        SetActiveCheck(sign.root->Object(), pomm && !sign.name->text.empty());
        if (!pomm) continue;
        // Reading the lobby is fine here: a pomm was found, so there is a scene, and that is
        // looked up only with a lobby.
        const int seat = EventPartyTopModelDirectionCommon_Normal::SeatOf(role, lastPartyLobbyInfo->OwnSeat());
        sign.root->SetUpFollowObject(scene->BgCamera(), pomm);
        // Seats 0 and 3 are the front ones: seat 3 gets 150, seat 1 gets 125.
        sign.root->offset = {0, seat == 0 || seat == 3 ? TextFrontOffsetY : TextBackOffsetY};
    }
}

// ---- Bonuses

void UIEventPartyStandByBonusParts::OnChangeLobbyInfo(Lobby lobby) {
    // Kept for SetStandByBonus, whose notifications name a role but not the player's seat.
    myPommBaseIndex = lobby ? lobby->OwnSeat() : -1;
    if (lobby) return;
    for (const auto& sign : standByBonusEffectAnimatorList) sign->Object().SetActive(false);
}

void UIEventPartyStandByBonusParts::Invoke(const UiEventNotification& notification) {
    if (notification.functionName == "StandByBonus")
        SetStandByBonus(notification.args.at(0).As<int>(), notification.args.at(1).As<bool>(),
                        notification.args.at(2).As<bool>());
}

void UIEventPartyStandByBonusParts::SetStandByBonus(int role, bool isActive, bool isReplay) {
    // The signs are listed by seat, the notification speaks of a role.
    const int seat = EventPartyTopModelDirectionCommon_Normal::SeatOf(role, myPommBaseIndex);
    const auto scene = LobbyScene();
    const auto seats = scene ? scene->PommBaseLocator() : nullptr;
    // An order that comes before the scene is there is dropped, not kept for later.
    if (!HasIndex(standByBonusEffectAnimatorList, seat) || !seats) return;
    UIFollowTransformObject& sign = *standByBonusEffectAnimatorList[std::size_t(seat)];
    // Follows the place, not the pomm on it, so a change of pomm needs no new target.
    sign.SetUpFollowObject(scene->BgCamera(), seats->GetPommBaseLocation(seat));
    SetActiveCheck(sign.Object(), isActive);
    // Without isReplay the sign is only shown or hidden, and the animation isn't started over.
    if (const auto animator = sign.Object().GetComponent<Animator>(); animator && isActive && isReplay)
        animator->Play(BONUS_APPEARS);
}

// ---- Those whom the event expects

Routine UIEventPartyStandbyPommParts::SetUp(Ref<RectTransform> root, Shared<Net::EventTopResponse> response,
                                            Ref<EventTopDataBase> resource) {
    auto& bus = UiEventNotificationCenter::I();
    bus.AddEventListener(EnableKey, {this, &UIEventPartyStandbyPommParts::EnableStandby});
    bus.AddEventListener(DisableKey, {this, &UIEventPartyStandbyPommParts::DisableStandby});
    // The start of the game closes the dialog but leaves enableStandby alone; only DisableStandby
    // clears it.
    EventPartyTopLobbyController::I()->onGameStart.Add({this, &UIEventPartyStandbyPommParts::CloseStandbyDialog});
    co_await UIEventPartyPartsOf::SetUp(root, response, resource);
}

void UIEventPartyStandbyPommParts::OnClick(const UiEventNotification& notification) {
    if (enableStandby) UIEventStandbyPommParts::OnClick(notification);
}

void UIEventPartyStandbyPommParts::OnChangeLobbyInfo(Lobby lobby) {
    // A lock left over from the last lobby must not outlive it.
    if (!lobby) enableStandby = true;
}

void UIEventPartyStandbyPommParts::DisableStandby(const UiEventNotification&) {
    // Locked before closing, so that no click can open the dialog again in between.
    enableStandby = false;
    CloseStandbyDialog();
}

void UIEventPartyStandbyPommParts::CloseStandbyDialog() {
    const auto hub = OutGameUI::I();
    // Looked up in the hub at each call, since this part holds no reference to the dialog. With no
    // hub or no such dialog, nothing happens.
    const auto dialog = hub ? hub->OutgameDialog()->Find<UIEventStandByPommDialog>() : nullptr;
    if (dialog && !dialog->IsClosed()) dialog->CloseSilently();
}

}
