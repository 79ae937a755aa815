/*
 * Shows the members of a party lobby as pomms: role 0 is the player, the further roles are the
 * others in the order of the lobby. Each answer is kept in lastPartyLobbyInfo and reported to the
 * state controller, which calls UpdateLobbyCharas when the scene is ready for it. There each role
 * joins or leaves in a routine of its own that first compares what is there with what is asked
 * for, so the same answer may come repeatedly. Roles and seats are different numbers, and SeatOf
 * leads from one to the other.
 */
#include "events/party/directions/EventPartyTopModelDirectionCommon_Normal.h"
#include "core/time/Waits.h"
#include "data/GlobalDataManager.h"
#include "events/framework/data/PartyEventData.h"
#include "events/party/directions/EventPartyDirectionStateController.h"
#include "events/party/directions/EventPartyTopPommBaseCommonLocator.h"
#include "events/party/top/EventPartyTopLobbyController.h"
#include "events/party/top/EventPartyTopManager.h"
#include "events/party/top/EventPartyTopUiLayouts.h"
#include "model/event/EventTop.h"
#include "model/event/party/UserPartyEventStatus.h"
#include "model/map/StandbyBonus.h"
#include "model/player/User.h"

namespace Orbwell {

// Only the first is played from here. IsLeaving takes any of the four as being on the way out, and
// SetCharaExitGame waits for the last.
constexpr const char *LEAVES[] = {"Party_PommLeave", "Party_PommLeave_L", "Party_PommLeave_R", "Party_PommLeaveIdle"},
                     *HAS_LEFT = LEAVES[3];
constexpr const char *SITS_DOWN = "Party_BaseOn", *TAPPED = "Tap01";
constexpr const char *PommEffect_Change = "PommChange_EF", *PommEffect_StandByBonus = "StandByBonus_EF";
constexpr float LEFT_FOR_GOOD = 0.9f;
constexpr double LONGEST_WAY_OUT = 6;

static int OwnCharaId() { return GlobalDataManager::I()->User().CharaId; }

static bool IsLeaving(const EventPommController& pomm) {
    const auto plays = [&](const char* state) { return pomm.IsPlayingTargetAnimationState(state); };
    // An id below 0 means that the role has no model, and an empty role is never on its way out.
    return pomm.CharaID() >= 0 && std::ranges::any_of(LEAVES, plays);
}

// ---- Making it

void EventPartyTopModelDirectionCommon_Normal::Prepare() {
    // The lobby's callback uses the controller without testing it, so it has to exist before the
    // callback is set.
    directionStateController = Object().AddComponent<EventPartyDirectionStateController>();
    if (const auto lobby = EventPartyTopLobbyController::I())
        lobby->SetOnChangeLobbyInfo({this, &EventPartyTopModelDirectionCommon_Normal::OnChangePartyLobbyInfo});
    EventPartyTopModelDirectionBase::Prepare();
    InitPommOriginPosition();
}

void EventPartyTopModelDirectionCommon_Normal::PrepareCharaIdsData() {
    // All roles start empty, and only the player has a character from the beginning. The others
    // come with the lobby.
    for (int role = 0; role < int(CharaEnum::Max); ++role) Cast(role, {});
    Cast(int(CharaEnum::MyPomm), {OwnCharaId()});
}

Routine EventPartyTopModelDirectionCommon_Normal::SetupLocator() {
    // If several backgrounds have seats, the last one counts. If none has, the locator may stay
    // null, and its users test for that.
    for (const auto& background : BackGrounds())
        if (const auto seats = Ref<EventPartyTopPommBaseCommonLocator>::From(background)) pommBaseLocator = seats;
    const auto data = Ref<EventPartyOutGameData>::From(EventTopResource());
    if (pommBaseLocator && data) co_await pommBaseLocator->SetUpLocator(data->PommBasePrefabAbStrings);
}

// Who comes back into a lobby has no eyes for the place.
bool EventPartyTopModelDirectionCommon_Normal::isSwitchBackGround() const {
    return EventPartyTopModelDirectionBase::isSwitchBackGround() && !lastPartyLobbyInfo;
}

Routine EventPartyTopModelDirectionCommon_Normal::PlayDirection() {
    co_await EventPartyTopModelDirectionBase::PlayDirection();
    for (const auto& pomm : Charas())
        if (pomm->CharaID() < 0) pomm->StopAnimation();
    co_await SwitchBackGround();
    // Until here the controller has no owner and ignores changes of the lobby, so nothing moves
    // before the background is in place.
    directionStateController->Begin(this);
}

// ---- Following the lobby

void EventPartyTopModelDirectionCommon_Normal::OnChangePartyLobbyInfo(Shared<Net::PartyLobbyInfo> info) {
    // Stored first, because the controller reads it back from here. Null means that there is no
    // lobby.
    lastPartyLobbyInfo = std::move(info);
    directionStateController->OnChangeLobbyInfo();
}

void EventPartyTopModelDirectionCommon_Normal::UpdateLobbyCharas() {
    if (!lastPartyLobbyInfo) return;
    int role = 1;
    for (const Net::PartyEventUser& user : lastPartyLobbyInfo->PartyEventUsers) {
        // The player is passed over without using up a role, so the others close up: with A, the
        // player and B in the list, A gets role 1 and B role 2.
        if (user.IsSelf() || role >= int(CharaEnum::Max)) continue;
        // Not awaited, so the roles change side by side, and routines of an earlier answer may
        // still be running.
        StartRoutine(user.CharaId != 0 ? SetCharaJoinGame(role, user.CharaId) : SetCharaExitGame(role));
        ++role;
    }
    // Roles for which the list has nobody left are emptied.
    for (; role < int(CharaEnum::Max); ++role) StartRoutine(SetCharaExitGame(role));
}

// The next answer brings whoever finds the one before him still on the way out.
Routine EventPartyTopModelDirectionCommon_Normal::SetCharaJoinGame(int role, int charaId) {
    const auto pomm = Pomm(role);
    if (!pomm || IsLeaving(*pomm)) co_return;
    // Taken before the model changes, since it decides below between sitting down and changing in
    // place.
    const int before = pomm->CharaID();
    // This character has already been asked for. Either his model is there and only the bonus
    // needs an update, or it is still loading and the routine that asked for it does the rest.
    if (pomm->CharaTargetId() == charaId) {
        if (before == charaId) SetStandByBonusEffect(role, IsExpected(charaId), false);
        co_return;
    }
    co_await SetCharaModel(charaId, pomm);
    // While the model was loading, another answer may have asked for someone else or the pomm may
    // have gone, so both are tested again.
    if (!Pomm(role) || Pomm(role)->CharaID() != charaId) co_return;
    // An empty role gets a newcomer who sits down; a filled one stays seated and changes under an
    // effect.
    if (before < 0) Play(role, SITS_DOWN);
    else Pomm(role)->PlayEffect(PommEffect_Change);
    SetStandByBonusEffect(role, IsExpected(charaId), before >= 0);
}

// Who leaves before his model has come is another pomm by then, and the next answer sends him away.
Routine EventPartyTopModelDirectionCommon_Normal::SetCharaExitGame(int role) {
    const auto pomm = Pomm(role);
    // A role that is empty, about to be empty or already leaving is left alone. Otherwise each
    // further answer would start the way out again.
    if (!pomm || pomm->CharaTargetId() < 0 || IsLeaving(*pomm)) co_return;
    Play(role, LEAVES[0]);
    SetStandByBonusEffect(role, false, false);
    co_await UntilAtMost(LONGEST_WAY_OUT,
                         [pomm] { return !pomm || pomm->IsAnimatorStatePlayOver(HAS_LEFT, LEFT_FOR_GOOD); });
    // The id -1 empties the role, even if the motion did not end within the limit. The pomm may
    // have gone during the wait.
    if (pomm) co_await SetCharaModel(-1, pomm);
}

Routine EventPartyTopModelDirectionCommon_Normal::ChangeOwnPomm() {
    constexpr int ROLE = int(CharaEnum::MyPomm);
    const int charaId = OwnCharaId();
    // Compares with the character asked for and not with the one shown, so a second call during
    // the load does nothing.
    if (!Pomm(ROLE) || Pomm(ROLE)->CharaTargetId() == charaId) co_return;
    co_await SetCharaModel(charaId, Pomm(ROLE));
    using enum EventPartyDirectionStateController::DirectionState;
    // Before the story has a lobby the model changes without an effect.
    if (!Pomm(ROLE) || directionStateController->GetCurrentDirectionState() == Normal) co_return;
    Pomm(ROLE)->PlayEffect(PommEffect_Change);
    SetStandByBonusEffect(ROLE, IsExpected(charaId), true);
}

// ---- Seats

static void Place(Transform& root, Vec3 position, Quat rotation) {
    // Only position and rotation are replaced; the scale of the root stays as it was.
    root.SetWorldPlacement({position, rotation, root.WorldPlacement().scale});
}

// The others fill the seats that the player leaves free, in order. With own seat 2, the roles 0 to
// 3 get the seats 2, 0, 1 and 3. Without an own seat, the roles 1 to 3 get 0 to 2, and role 0 gets
// a negative seat that callers have to pass over.
int EventPartyTopModelDirectionCommon_Normal::SeatOf(int role, int ownSeat) {
    if (role == 0) return ownSeat;
    return ownSeat < 0 || role <= ownSeat ? role - 1 : role;
}

void EventPartyTopModelDirectionCommon_Normal::SetAllPommUsePommBaseLocatorPosition() {
    if (!lastPartyLobbyInfo) return;
    const int ownSeat = lastPartyLobbyInfo->OwnSeat();
    for (int role = 0; role < int(CharaEnum::Max); ++role) {
        const auto pomm = Pomm(role);
        const int seat = SeatOf(role, ownSeat);
        if (!pomm || seat < 0) continue;
        if (const auto place = pommBaseLocator ? pommBaseLocator->GetPommBaseLocation(seat) : nullptr)
            Place(pomm->CharaRoot()->Transform(),
                  place->WorldPosition() + EventPartyTopPommBaseCommonLocator::PommLocationOffset,
                  place->WorldPlacement().rotation);
        // Set even where no place was found, so the animator knows the seat although the pomm has
        // not moved.
        if (const auto animator = pomm->AnimatorUnit()) animator->SetInteger("Location", seat);
    }
}

// Has to run before the pomms are seated, as it records where ResetPommPositionToStart puts them
// back.
void EventPartyTopModelDirectionCommon_Normal::InitPommOriginPosition() {
    originPommPositionSet.clear();
    for (const auto& pomm : Charas()) {
        Transform& root = pomm->CharaRoot()->Transform();
        originPommPositionSet.emplace_back(root, root.WorldPlacement());
    }
}

void EventPartyTopModelDirectionCommon_Normal::ResetPommPositionToStart() {
    // Roots that have gone since are passed over. The animators keep their last Location.
    for (const auto& [root, placement] : originPommPositionSet)
        if (root) Place(*root, placement.position, placement.rotation);
}

// ---- Motions

Ref<EventPommController> EventPartyTopModelDirectionCommon_Normal::Pomm(int role) const {
    // Null if the role has no pomm, which is why callers test the answer, and test it again after
    // a wait.
    const auto group = CharaGroup(role);
    return group.empty() ? nullptr : group.front();
}

void EventPartyTopModelDirectionCommon_Normal::Play(int role, const std::string& state) const {
    const auto pomm = Pomm(role);
    if (!pomm || pomm->CharaID() < 0) return;
    pomm->PlayAnimation(state);
    // A step of no length lets the animator take up the state at once, so that a question such as
    // IsLeaving in the same frame does not meet the old one.
    if (const auto animator = pomm->AnimatorUnit()) animator->Advance(0);
}

void EventPartyTopModelDirectionCommon_Normal::PlayAll(const std::string& state) const {
    for (int role = 0; role < int(CharaEnum::Max); ++role) Play(role, state);
}

// It only counts where the pomm has time for it now.
void EventPartyTopModelDirectionCommon_Normal::OnClick(int role) {
    const auto pomm = Pomm(role);
    const auto animator = pomm ? pomm->AnimatorUnit() : nullptr;
    if (!animator || pomm->IsPlayingTargetAnimationState(TAPPED)) return;
    // The step of no length gives the trigger one chance to be used. The reset then drops it, or a
    // tap during another motion would play later.
    animator->SetTrigger("Tap");
    animator->Advance(0);
    animator->ResetTrigger("Tap");
}

Ref<Transform> EventPartyTopModelDirectionCommon_Normal::GetPlayerCharaRoot(int role) const {
    const auto pomm = Pomm(role);
    // An id of 0 gives no root either, whereas Play turns away only ids below 0.
    const auto point = pomm && pomm->CharaID() > 0 ? pomm->CharaMovePoint() : nullptr;
    return point ? Ref<Transform>(point->Transform()) : nullptr;
}

// ---- Those whom the event expects

bool EventPartyTopModelDirectionCommon_Normal::IsExpected(int charaId) const {
    return std::ranges::count(EventTopResponse()->StandbyCharas, charaId, &Net::StandbyChara::CharaId) > 0;
}

void EventPartyTopModelDirectionCommon_Normal::ShowOwnBonus() {
    if (IsExpected(OwnCharaId())) SetStandByBonusEffect(int(CharaEnum::MyPomm), true, true);
}

bool EventPartyTopModelDirectionCommon_Normal::ShouldShowStandByBonusEffect() const {
    return directionStateController->GetCurrentDirectionState() !=
           EventPartyDirectionStateController::DirectionState::EnteringLobby;
}

void EventPartyTopModelDirectionCommon_Normal::SetStandByBonusEffect(int role, bool isActive, bool isReplay) {
    // While the player is entering, neither the effect nor the sign in the layout changes, and
    // requests are dropped, not kept. EnterLobby therefore asks again through ShowOwnBonus.
    if (!ShouldShowStandByBonusEffect() || !Pomm(role)) return;
    if (isActive) Pomm(role)->PlayEffect(PommEffect_StandByBonus);
    else Pomm(role)->StopEffect(PommEffect_StandByBonus);
    const auto top = EventPartyTopManager::I();
    const auto layout = top ? top->EventTopUiManager()->CurrentUiLayout() : nullptr;
    // The sign in the layout follows the effect on the pomm, but only while the normal layout is
    // the current one.
    if (const auto normal = Ref<EventPartyTopUiLayout_Normal>::From(layout))
        normal->SetStandByBonus(role, isActive, isReplay);
}

}
