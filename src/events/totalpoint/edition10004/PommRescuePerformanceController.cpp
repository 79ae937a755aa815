/*
 * Builds a stack of figures from the rewards won and lets new ones run in underneath.
 * ShowStackChara sets up those already there and keeps the newcomers in rescued;
 * PlayRescueAnimation brings these in one at a time. stackCharas runs from the lowest to the
 * highest, and index i stands at stackCharaLocaters[i]. Whoever changes the list must also renew
 * the shadow, which follows index 0, and the basket, which sits on the last one.
 */
#include "events/totalpoint/edition10004/PommRescuePerformanceController.h"
#include "core/sound/PlaySE.h"
#include "core/util/Collections.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/tween/Tween.h"
#include "events/framework/kit/EventFollowers.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/totalpoint/SE_ID.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/player/Item.h"
#include "ui/model/CharaFigure.h"

namespace Orbwell {

constexpr std::size_t ShowStackCharaMaxCount = 11;
// These two bound a stack that nobody new is joining. One with newcomers isn't wound back to them,
// and is held only by the 11 above.
constexpr int ShowStackCharaMinCount = 2, ShowStackCharaMaxCountWithHeader = 9;
constexpr const char* BascketBundleName = "event_10004_basket";
constexpr const char *BASKET_JOINT = "ShopItemRoot", *STACK_MOTIONS = "event_10004_pomm_ctrl";
constexpr const char *IdleStateName = "Ev_10004_loop", *JumpStateName = "Ev_10004_jump";
constexpr float DASHES_FOR = 0.7f, HOPS_HIGH = 0.5f, RESTS_FOR = 0.35f;
constexpr float HEIGHT_OF_POMM = 1.2f;

// With the player's own. Behind the highest one it begins anew.
static int ComputeStackCount(int freed) {
    constexpr int STEPS = ShowStackCharaMaxCountWithHeader - ShowStackCharaMinCount + 1;
    // STEPS is 8, so 1 freed gives a stack of 2, 8 give 9, and 9 give 2 again. With none freed the
    // player's own stands alone.
    return freed == 0 ? 1 : (freed - 1) % STEPS + ShowStackCharaMinCount;
}

// Missions free nobody. Beyond the highest stack the player's own has no place.
PommRescuePerformanceController::Stack PommRescuePerformanceController::SpecifyStackAndRescueCharaIds(
    const Rewards& rewards, int myCharaId, int firstNewId) {
    std::vector<int> freed;
    std::optional<int> before;
    for (const Net::TotalPointEventReward& reward : rewards) {
        if (!reward.IsAcquired || reward.RewardType == Net::TotalPointEventRewardType::Challenge) continue;
        // Remembers how many were freed before the first new one. It stays empty if that id isn't
        // among them, and then nobody comes.
        if (reward.Id == firstNewId) before = int(freed.size());
        // An id below 1 is raised to 1, so that there is a figure to load.
        freed.push_back(std::max(reward.DirectionCharaId(), 1));
    }
    Stack stack;
    // Goes backwards, so the latest stands lowest and the first freed right under the player's
    // own. With A, B and C freed and C new, B and A stand and C is coming; with none new, C, B and
    // A stand. Rescue adds at the bottom and so ends in the same order.
    for (int i = before.value_or(ComputeStackCount(int(freed.size())) - 1) - 1; i >= 0; --i)
        if (stack.standing.size() < ShowStackCharaMaxCount) stack.standing.push_back(freed[std::size_t(i)]);
    if (stack.standing.size() < ShowStackCharaMaxCount) stack.standing.push_back(myCharaId);
    if (before) stack.coming.assign(freed.begin() + *before, freed.end());
    return stack;
}

// ---- As it stands

Routine PommRescuePerformanceController::ShowStackChara(Rewards rewards, int myCharaId, int firstNewId) {
    const Stack stack = SpecifyStackAndRescueCharaIds(rewards, myCharaId, firstNewId);
    const auto next = Find(rewards, [](const auto& reward) { return !reward.IsAcquired; });
    // The basket is shown only while the next reward to be won is of the Challenge type.
    isSpecialMission = next && next->RewardType == Net::TotalPointEventRewardType::Challenge;
    rescued = stack.coming;
    Utility::DestroySceneObjects(stackCharas, true);
    stackCharas.clear();
    // The scene may have fewer places than the stack has figures; those left over aren't loaded.
    for (std::size_t i = 0; i < std::min(stack.standing.size(), stackCharaLocaters.size()); ++i) {
        const auto figure = std::make_shared<CharaFigure>();
        co_await CharaFigure::Load(stack.standing[i], STACK_MOTIONS, figure);
        stackCharas.push_back(figure->Instantiate(*stackCharaLocaters[i]));
    }
    Fit(0);
    FollowCharaShadow();
    // Started for all at once after the last has loaded, so that they move in step.
    PlayTogether(IdleStateName);
    // If others are still to come, PlayRescueAnimation sees to the basket once the top is settled.
    if (rescued.empty()) co_await CreateStackCharaBasket();
}

void PommRescuePerformanceController::Fit(float seconds) {
    if (stackCharas.empty()) return;
    // The height of the highest place in use, and the figure standing on it.
    const float height = stackCharaLocaters[stackCharas.size() - 1]->Transform().position.y + HEIGHT_OF_POMM;
    // Shrinks a stack that is too high but never enlarges a low one: with room for 6, a height of
    // 8 gives 0.75 and a height of 4 gives 1.
    const Vec3 scale(std::min(mostHeight / height, 1.f));
    if (seconds > 0) ScaleTo(Object().Transform(), scale, seconds);
    else Object().Transform().scale = scale;
}

// Below the lowest one, also while he runs in.
void PommRescuePerformanceController::FollowCharaShadow() const {
    const auto shadow = Object().FindComponent<EventCharaShadow>(Inactive::Include);
    if (!shadow || stackCharas.empty() || !stackCharas[0]) return;
    shadow->SetRootOrder(stackCharas[0]->Transform());
    shadow->SetEnableFollowPosZ(false);
    shadow->Object().SetActive(true);
}

Ref<Transform> PommRescuePerformanceController::GetTopStackCharaLocater() const {
    // Gives the place and not the figure, so it still holds after ChangeMyChara has exchanged the
    // one on it.
    return stackCharas.empty() ? nullptr : Ref<Transform>(stackCharaLocaters[stackCharas.size() - 1]->Transform());
}

void PommRescuePerformanceController::PlayTogether(const char* state) const {
    for (const auto& pomm : stackCharas) PlayMotion(pomm, state);
}

// It has a joint of its own on the head.
Routine PommRescuePerformanceController::CreateStackCharaBasket() {
    const auto top = stackCharas.empty() ? nullptr : stackCharas.back();
    const auto head = top ? FindRecursively(top, BASKET_JOINT) : nullptr;
    if (!head || !isSpecialMission) co_return;
    const auto basket = co_await EventUtilityBase::LoadModelPrefab(BascketBundleName);
    // The head is checked again because its figure may have been destroyed while the basket was
    // loading.
    if (!basket.value || !head) co_return;
    // Clears what is already on the joint, so that a second call doesn't leave two baskets.
    Utility::DestroyChildren(*head);
    Utility::InstantiateSceneObject(*basket.value, head);
}

Routine PommRescuePerformanceController::ChangeMyChara(int charaId) {
    if (stackCharas.empty()) co_return;
    const auto figure = std::make_shared<CharaFigure>();
    // Loaded before the old figure goes, so the place isn't empty meanwhile.
    co_await CharaFigure::Load(charaId, STACK_MOTIONS, figure);
    Utility::DestroySceneObject(stackCharas.back(), true);
    stackCharas.back() = figure->Instantiate(*stackCharaLocaters[stackCharas.size() - 1]);
    // In a stack of one, the highest is also the lowest, and the shadow would have lost its
    // figure.
    FollowCharaShadow();
    // Restarts the whole stack, or the new figure would be out of step with the others.
    PlayTogether(IdleStateName);
    // The old basket hung on the figure that was destroyed.
    co_await CreateStackCharaBasket();
}

// ---- Whoever comes

Routine PommRescuePerformanceController::PlayRescueAnimation() {
    // Empties rescued before the first one runs, so a second call doesn't bring the same ones
    // again.
    for (const int charaId : std::exchange(rescued, {})) co_await Rescue(charaId);
    co_await CreateStackCharaBasket();
}

Routine PommRescuePerformanceController::Rescue(int charaId) {
    const auto figure = std::make_shared<CharaFigure>();
    co_await CharaFigure::Load(charaId, STACK_MOTIONS, figure);
    // Goes in at the front, which moves each of the others up by one index. MoveUp then brings
    // them to the places that match.
    stackCharas.insert(stackCharas.begin(), figure->Instantiate(*rescueCharaLocater));
    // When the places are used up, the highest one leaves, or MoveUp would reach past the last
    // place.
    if (stackCharas.size() > stackCharaLocaters.size()) {
        Utility::DestroySceneObject(stackCharas.back(), true);
        stackCharas.pop_back();
    }
    FollowCharaShadow();
    PlaySE(SE_ID::EVENT_POMM_RUN);
    for (std::size_t i = 0; i < stackCharas.size(); ++i) MoveUp(i);
    // Takes as long as the dash, so the stack shrinks while it grows by one.
    Fit(DASHES_FOR);
    co_await Seconds(DASHES_FOR);
    PlaySE(SE_ID::EVENT_TARGET_APPEAR);
    PlayTogether(IdleStateName);
    co_await Seconds(RESTS_FOR);
}

void PommRescuePerformanceController::MoveUp(std::size_t place) {
    const auto pomm = stackCharas[place];
    if (!pomm) return;
    // Keeps its place in the world under the new parent, so it doesn't jump; the moves below then
    // lead it to the parent's origin.
    pomm->SetParent(*stackCharaLocaters[place], Keep::WorldPlacement);
    PlayMotion(pomm, place == 0 ? "Dash" : JumpStateName);
    // The newcomer runs in along the ground and turns to face as its place does. The others hop up
    // once, over the same time.
    if (place == 0) {
        LocalMoveTo(pomm->Transform(), Vec3(0), DASHES_FOR).SetEase(Ease::OutQuad);
        RotateTo(pomm->Transform(), Vec3(0), DASHES_FOR).SetEase(Ease::InQuad);
    } else JumpTo(pomm->Transform(), Vec3(0), HOPS_HIGH, 1, DASHES_FOR);
}

void PommRescuePerformanceController::PlayRewardCompleteAnimation() { PlayTogether("CompleteReward"); }

}
