/*
 * Plays the house's directions: each shows the house, notes on the device what has been seen, and,
 * if another direction is to follow, plays its way out and changes to that one. Prepare has to
 * fill the house before the rest, since the guest, the snacks, the clothes and the backgrounds all
 * go by its stage. LeadsOn decides between staying and leaving throughout. What is saved here is
 * what a later visit compares with, so old values must be read before new ones are written.
 */
#include "events/totalpoint/edition10011/Event10011TopModelDirections.h"
#include "core/util/Collections.h"
#include "events/framework/direction/EventTopBackGroundBase.h"
#include "events/framework/kit/EventPommEquipmentController.h"
#include "events/framework/top/EventUtilityBase.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"

namespace Orbwell {

constexpr const char *IDLE_STATE = "Idle", *NORMAL_END = "NormalEnd", *PRE_REMODEL = "PreRemodel",
                     *POST_REMODEL = "PostRemodel", *APPEAR = "Appear", *HIDDEN = "Hidden";
constexpr int HEART = 0;  // among the top's masks

static int CurrentEventId() { return EventTopManagerBase::I()->EventID(); }

// ---- The shelf. What can't be had leaves its place empty

Routine Event10011SnackLocator::Setup(int stage, int snacks) {
    // Set before the checks, so that Show knows the count even if no snack can be loaded.
    itemProgressIndex = snacks;
    const auto root = Object().Find("Root");
    if (!root || !HasIndex(itemAssets, stage)) co_return;
    const std::string snack = itemAssets[std::size_t(stage)];
    // The places are named from 1, so three children are looked up as "1/Root/Model" to
    // "3/Root/Model".
    for (std::size_t slot = 1; slot <= root->Children().size(); ++slot)
        if (const auto place = root->Find(fmt::format("{}/Root/Model", slot)))
            co_await EventUtilityBase::LoadModel<Transform>(*place, snack);
}

static std::vector<Ref<EventAnimatorGameObject>> ShelfOf(const GameObject& house) {
    const auto background = house.GetComponent<EventTopBackGroundBase>();
    return background ? background->BgAnimatorObjects() : std::vector<Ref<EventAnimatorGameObject>>();
}

void Event10011SnackLocator::Show() {
    const auto shelf = ShelfOf(Object());
    // The first animator is the house itself, and its state is named by the count: three snacks
    // play "3".
    if (!shelf.empty()) shelf[0]->PlayAnimation(std::to_string(itemProgressIndex));
}

void Event10011SnackLocator::PlayAnimation() {
    // PlayDirection calls this before it saves the new count; the other way round, nothing would
    // ever be new. With nothing saved there is nothing to compare, and no snack appears on its
    // own.
    const int seen = EventTotalPointUtility10011::LoadItemProgress(CurrentEventId());
    if (seen >= 0) StartRoutine(Appear(seen));
}

Routine Event10011SnackLocator::Appear(int seen) {
    const auto shelf = ShelfOf(Object());
    // Index 0 is the house, so a snack's number is also its index. With 5 snacks but only 4
    // animators, the last is 3.
    const int last = std::min(itemProgressIndex, int(shelf.size()) - 1);
    // All new snacks are hidden first, or the later ones would be in sight while the earlier
    // appear. From 1 seen to 3 now, 2 and 3 are hidden, then 2 appears, and 3 after the interval.
    for (int slot = seen + 1; slot <= last; ++slot) shelf[std::size_t(slot)]->PlayAnimation(HIDDEN);
    for (int slot = seen + 1; slot <= last; ++slot) {
        shelf[std::size_t(slot)]->PlayAnimation(APPEAR);
        co_await Seconds(itemAnimationInterval);
    }
}

// ---- What the house's directions share

void Event10011HouseDirection::PrepareCharaIdsData() {
    // The guests take turns by stage: at stage 4 with three of them, 4 % 3 = 1 picks the second,
    // who fills the whole group. The check also keeps the division from a size of zero.
    if (!eventCharaIds.empty()) {
        const int guest = eventCharaIds[std::size_t(house.stage) % eventCharaIds.size()];
        Cast(EventPomm, std::vector(CharaGroup(EventPomm).size(), guest));
    }
    OnUpdateCharacterId();
}

void Event10011HouseDirection::OnUpdateCharacterId() {
    Cast(MyPomm, std::vector(CharaGroup(MyPomm).size(), EventTopManagerBase::I()->EventMyCharaId()));
}

Routine Event10011HouseDirection::OnSetUp() {
    // The first background that has a locator gives it, and the later ones are passed over.
    for (const auto& background : BackGrounds())
        if (!snackLocator) snackLocator = background->Object().GetComponent<Event10011SnackLocator>();
    if (snackLocator) co_await snackLocator->Setup(house.stage, house.snacks);
}

void Event10011HouseDirection::ShowHouse() {
    Show();
    ShowAllBg();
    AllAnimatorControllerPlayAnimation(IDLE_STATE);
    // Comes after the idle state, which is played by all animators and would otherwise replace the
    // state for the count.
    if (snackLocator) snackLocator->Show();
}

// It ends in the middle of this.
Routine Event10011HouseDirection::LeadOn() {
    co_await EventTopManagerBase::I()->EventTopModelManager()->ChangeDirection(NextDirectionEnumIndex(),
                                                                               {.maskFadeType = HEART});
}

// ---- While points are collected

void Event10011TopModelDirection_Normal::Prepare() {
    const Net::EventTopResponse& top = *EventTopResponse();
    house = SnackHouse::Read(LeadsOn() ? top.Event->BackgroundAsset : top.DirectionBackgroundAsset);
}

Routine Event10011TopModelDirection_Normal::PlayDirection() {
    ShowHouse();
    if (snackLocator) snackLocator->PlayAnimation();
    // All three are saved before any waiting. LeadOn doesn't come back here, so nothing after it
    // could save them.
    EventTotalPointUtility::SaveDirectionProgress(CurrentEventId(), int(SnackHouse::DirectionEnum::Normal));
    EventTotalPointUtility10011::SaveBgProgress(CurrentEventId(), house.stage);
    EventTotalPointUtility10011::SaveItemProgress(CurrentEventId(), house.snacks);
    if (!LeadsOn()) co_return;
    AllAnimatorControllerPlayAnimation(NORMAL_END);
    co_await Seconds(directionChangeDuration);
    co_await LeadOn();
}

// ---- During a mission, and after it

void Event10011TopModelDirection_Special::Prepare() {
    // When leaving, the house is the one seen last, not the new one, so that it can be remade in
    // sight. The -1 for nothing saved becomes stage 0.
    if (LeadsOn()) house.stage = std::max(EventTotalPointUtility10011::LoadBgProgress(CurrentEventId()), 0);
    else house = SnackHouse::Read(EventTopResponse()->Event->BackgroundAsset);
}

Routine Event10011TopModelDirection_Special::OnSetUp() {
    for (const auto& chara : Charas())
        if (const auto clothes = chara->EventPommEquipment())
            co_await clothes->ChangePommEquipment(LeadsOn() ? -1 : house.stage);
    co_await Event10011HouseDirection::OnSetUp();
}

Routine Event10011TopModelDirection_Special::PlayDirection() {
    ShowHouse();
    EventTotalPointUtility::SaveDirectionProgress(CurrentEventId(), int(SnackHouse::DirectionEnum::Special));
    // On the way out this writes the old stage again; the new one isn't noted until a following
    // direction saves it.
    EventTotalPointUtility10011::SaveBgProgress(CurrentEventId(), house.stage);
    if (!LeadsOn()) co_return;
    co_await Remodel();
    co_await LeadOn();
}

// The last house stays as it is.
Routine Event10011TopModelDirection_Special::Remodel() {
    // The house plays its motion before the change, the next stage is brought in behind a white
    // fade, and the motion after it starts from the fade's callback.
    HideBgOtherThanHouse();
    AllAnimatorControllerPlayAnimation(PRE_REMODEL);
    co_await PlayedMostly(PRE_REMODEL);
    const auto show = [this] {
        HideBgOtherThanHouse();
        AllAnimatorControllerPlayAnimation(POST_REMODEL);
    };
    co_await ChangeDirectionBgState(house.stage + 1,
                                    {.coversScreen = true, .fadeColor = Color(1), .onFadeOver = {this, show}});
    // From stage 2 the change asks for 3. If the state is still 2 afterwards, there was no next
    // house, and no motion is waited for.
    if (GetDirectionStateInfo().BgState != house.stage) co_await PlayedMostly(POST_REMODEL);
}

void Event10011TopModelDirection_Special::HideBgOtherThanHouse() {
    // Index 0 is the house and stays. With one background or none, the loop does nothing.
    for (std::size_t i = 1; i < BackGrounds().size(); ++i) BackGrounds()[i]->HideBackGround();
}

Routine Event10011TopModelDirection_Special::PlayedMostly(std::string state) {
    const auto objects =
        BackGrounds().empty() ? std::vector<Ref<EventAnimatorGameObject>>() : BackGrounds()[0]->BgAnimatorObjects();
    // Without these checks, the wait below could be for a state that the animator doesn't have.
    if (objects.empty() || !objects[0]->AnimatorUnit() || !objects[0]->AnimatorUnit()->HasState(state)) co_return;
    // The wait also ends if the house is gone, so the routine can't hang on it.
    co_await Until(
        [this, house = objects[0], state] { return !house || house->IsAnimatorStatePlayOver(state, bgChangeTiming); });
}

// ---- When all is won

Routine Event10011TopModelDirection_Complete::PlayDirection() {
    // This class doesn't share the house of the others, so it reads the stage from the response
    // itself. Both values are saved before the base's routine is handed back.
    EventTotalPointUtility::SaveDirectionProgress(CurrentEventId(), int(SnackHouse::DirectionEnum::Complete));
    EventTotalPointUtility10011::SaveBgProgress(CurrentEventId(),
                                                SnackHouse::Read(EventTopResponse()->Event->BackgroundAsset).stage);
    return EventDirectionBase::PlayDirection();
}

}
