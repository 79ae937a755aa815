/*
 * Puts the rewards still to be won into the row of locators, shows how far it is to the next one
 * in the box for its type, and leads the animator through its states. Setup creates the items with
 * their amounts hidden, and ShowDetails brings these in later. PlayOut raises the flag that PlayIn
 * takes back, and both wait for a state with a time limit, so an animator that never gets there
 * can't hold up the caller.
 */
#include "events/totalpoint/reward/EventTopRewardOverlay.h"
#include "core/text/Amount.h"
#include "core/time/Time.h"
#include "core/util/Collections.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/base/Format.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "events/totalpoint/result/GaugeParts.h"
#include "events/totalpoint/reward/RewardProgress.h"
#include "model/event/totalpoint/TotalPointEventTop.h"
#include "model/player/Item.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

// In seconds: the longest that WaitForState waits for a state.
constexpr float LONGEST_MOTION = 6;
constexpr float AMOUNTS_APPEAR_FOR = 0.3f;

void EventTopRewardOverlay::SetCamera(Ref<Camera> camera) { uiCanvas->camera = camera; }
void EventTopRewardOverlay::SetSortingOrder(int order) { uiCanvas->sortingOrder = order; }

Ref<GameObject> EventTopRewardOverlay::GetRewardItemLocator(int index) const {
    // Setup relies on the null beyond the last locator to stop filling the row.
    return HasIndex(uiRewardLocators, index) ? uiRewardLocators[std::size_t(index)] : nullptr;
}

void EventTopRewardOverlay::SetAnimatorFlag(std::string_view name, bool value) {
    if (uiAnimator) uiAnimator->SetBool(name, value);
}

bool EventTopRewardOverlay::IsAnimatorStateName(std::string_view name) const {
    return uiAnimator && uiAnimator->CurrentState().IsName(name);
}

Routine EventTopRewardOverlay::WaitForState(std::string name) const {
    // Without an animator, or with one that doesn't know the state, there is nothing to wait for
    // and the routine ends at once.
    if (!uiAnimator || !uiAnimator->HasState(name)) co_return;
    for (float waited = 0; waited < LONGEST_MOTION && !IsAnimatorStateName(name); waited += Time::DeltaTime())
        co_await NextFrame();
}

// ---- What it shows

void EventTopRewardOverlay::Setup(const Net::TotalPointEventTop& top, Ref<Transform> itemTemplate) {
    SetActiveCheck(completePointRoot, top.isCompleteReward());
    for (const Net::TotalPointEventReward& reward : top.Rewards) {
        // The place follows from the items made so far, not from the position in Rewards: if the
        // first two are received, the third goes to locator 0. Items are only added here, so the
        // row has to be empty before Setup.
        const auto place = GetRewardItemLocator(int(items.size()));
        // Once the locators are used up, place is null and the remaining rewards are passed over.
        if (reward.IsAcquired || !reward.Item || !place || !itemTemplate) continue;
        const auto item = Copy(itemTemplate->Object(), *place).GetComponent<EventTopRewardListItem>();
        item->Setup(*reward.Item, reward.IsMission());
        // Needs the item's Setup first, which stores whether it is special and hides the steps.
        // The size is read before push_back, so the first item gets index 0.
        item->SetListItemStyle(int(items.size()));
        items.push_back(item);
    }
    // Arrow i leads from item i to the next: three items show arrows 0 and 1. Adding to i instead
    // of taking 1 from the unsigned size keeps an empty row from wrapping around.
    for (std::size_t i = 0; i < uiRewardArrows.size(); ++i) SetActiveCheck(uiRewardArrows[i], i + 1 < items.size());
    ShowPoints(top);
}

// A mission that wants several things has no single gauge.
void EventTopRewardOverlay::ShowPoints(const Net::TotalPointEventTop& top) {
    // Hidden before the early returns, so that no box stays from an earlier call.
    for (const PointBox& box : pointBoxes) SetActiveCheck(box.root, false);
    const auto next = top.NextReward;
    if (!next || top.isCompleteReward()) return;
    auto box = std::ranges::find(pointBoxes, next->RewardType, &PointBox::type);
    // A type without its own box falls back to the one for None; without that either, no box is
    // shown.
    if (box == pointBoxes.end())
        box = std::ranges::find(pointBoxes, Net::TotalPointEventRewardType::None, &PointBox::type);
    if (box == pointBoxes.end()) return;
    SetActiveCheck(box->root, true);
    // An empty title leaves the template's text in place, whereas the progress text is set even
    // when empty.
    if (box->titleText && !next->ActionTitleText.empty()) box->titleText->text = next->ActionTitleText;
    if (box->progressText) box->progressText->text = next->ActionProgressText;
    ShowWantedItems(*box, top);
    if (top.NextRewardProgressValues.size() != 1) return;
    const auto progress = RewardProgress::Of(top.NextRewardProgressValues[0]);
    // With 30 gained of 100, the usual format gives 30/100, and {2} would be 70.
    if (box->pointText)
        box->pointText->text =
            Format(box->pointFormat, Utility::FormatNumber(progress.gained), Utility::FormatNumber(progress.wanted),
                   Utility::FormatNumber(progress.wanted - progress.gained));
    if (!box->gauge) return;
    // With nothing gained the gauge is hidden, not just filled to 0.
    SetActiveCheck(box->gauge->Object(), progress.gained > 0);
    box->gauge->SetFillAmount(progress.Fill());
}

void EventTopRewardOverlay::ShowWantedItems(const PointBox& box, const Net::TotalPointEventTop& top) {
    if (!box.itemRoot || !box.itemTemplate) return;
    const auto& items = top.NextReward->ConditionItems;
    // Items and values belong together by index, so the shorter list sets the count.
    for (std::size_t i = 0; i < std::min(items.size(), top.NextRewardProgressValues.size()); ++i) {
        const Net::ProgressValue& progress = top.NextRewardProgressValues[i];
        UIEventResultGaugeChallengeItem& item = box.itemTemplate.Instantiate(*box.itemRoot);
        item.Setup(progress.CurrentValue, progress.MaxValue);
        // Started on the item and not awaited, so the numbers don't wait for the icon.
        item.StartRoutine(item.SetupIconSprite(top.NextReward->EventId, items[i].Attribute));
    }
}

void EventTopRewardOverlay::ShowDetails() {
    for (const auto& item : items) {
        item->ShowDelayShowObjectGroup(AMOUNTS_APPEAR_FOR);
        item->SetActiveEffect(true);
    }
}

// ---- Its motions

Routine EventTopRewardOverlay::PlayOut() {
    SetAnimatorFlag("Prepare", true);
    co_await WaitForState("Out");
}

Routine EventTopRewardOverlay::PlayIn() {
    SetAnimatorFlag("Prepare", false);
    SetAnimatorFlag("In", true);
    co_await WaitForState("Idle");
    // The flag is held until Idle is reached or the wait gives up.
    SetAnimatorFlag("In", false);
}

Routine EventTopRewardOverlay::CompleteUIDirection() {
    if (completeUIAnimator) co_await completeUIAnimator->PlayOnce("MainDirection");
}

// ---- One of the rewards

const EventTopRewardListItem::RewardItemStep& EventTopRewardListItem::GetCurrentRewardItemStep(int index) const {
    if (isSpecial) return index == 0 ? firstSpecialItemStep : subSpecialItemStep;
    return index == 0 ? firstItemStep : subItemStep;
}

void EventTopRewardListItem::Setup(const Net::IItemIconData& item, bool isNewSpecial) {
    isSpecial = isNewSpecial;
    // The icon shows its own amount only where there is no separate label for it.
    ItemIcon::Create(*iconLocator).SetItem(item, iconSize, !itemIconAmountText, amountPlace);
    if (itemIconAmountText) itemIconAmountText->text = item.Amount > 1 ? AmountText(item.Amount) : "";
    if (delayShowObjectGroup) delayShowObjectGroup->alpha = 0;
    // All four are hidden because SetListItemStyle only switches off the root that it showed last.
    for (const RewardItemStep* step : {&firstItemStep, &subItemStep, &firstSpecialItemStep, &subSpecialItemStep})
        SetActiveCheck(step->stepRoot, false);
}

static void PutInto(Ref<GameObject> root, GameObject& object, float scale) {
    // Without a root the object keeps its parent, but position and scale are still set.
    if (root) object.SetParent(*root, Keep::LocalValues);
    object.Transform().SetLocalPosition(Vec3(0));
    object.Transform().scale = Vec3(scale);
}

void EventTopRewardListItem::SetListItemStyle(int index) {
    const RewardItemStep& step = GetCurrentRewardItemStep(index);
    // Keeps the new root and hides the old one. Hiding comes before showing, so a style that uses
    // the same root again leaves it visible.
    SetActiveCheck(std::exchange(shownRoot, step.stepRoot), false);
    SetActiveCheck(shownRoot, true);
    PutInto(step.iconRoot, *iconLocator, step.iconScale);
    if (delayShowObjectGroup) PutInto(step.textRoot, delayShowObjectGroup->Object(), 1);
}

void EventTopRewardListItem::SetListItemRootActive(bool active) { SetActiveCheck(shownRoot, active); }

void EventTopRewardListItem::SetActiveEffect(bool active) {
    for (const auto& effect : effects) SetActiveCheck(effect, active);
}

void EventTopRewardListItem::ShowDelayShowObjectGroup(float seconds) {
    if (delayShowObjectGroup) TweenField(*delayShowObjectGroup, delayShowObjectGroup->alpha, 1, seconds);
}

}
