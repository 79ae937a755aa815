#include "events/totalpoint/reward/EventTopRewardOverlay.h"
#include "core/time/Time.h"
#include "core/util/Collections.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "model/player/Item.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr float LONGEST_MOTION = 6;

void EventTopRewardOverlay::SetCamera(Ref<Camera> camera) { uiCanvas->camera = camera; }
void EventTopRewardOverlay::SetSortingOrder(int order) { uiCanvas->sortingOrder = order; }

Ref<GameObject> EventTopRewardOverlay::GetRewardItemLocator(int index) const {
    return HasIndex(uiRewardLocators, index) ? uiRewardLocators[std::size_t(index)] : nullptr;
}

void EventTopRewardOverlay::SetAnimatorFlag(std::string_view name, bool value) {
    if (uiAnimator) uiAnimator->SetBool(name, value);
}

bool EventTopRewardOverlay::IsAnimatorStateName(std::string_view name) const {
    return uiAnimator && uiAnimator->CurrentState().IsName(name);
}

Routine EventTopRewardOverlay::WaitForState(std::string name) const {
    if (!uiAnimator || !uiAnimator->HasState(name)) co_return;
    for (float waited = 0; waited < LONGEST_MOTION && !IsAnimatorStateName(name); waited += Time::DeltaTime())
        co_await NextFrame();
}

// ---- One of the rewards

const EventTopRewardListItem::RewardItemStep& EventTopRewardListItem::GetCurrentRewardItemStep(int index) const {
    if (isSpecial) return index == 0 ? firstSpecialItemStep : subSpecialItemStep;
    return index == 0 ? firstItemStep : subItemStep;
}

void EventTopRewardListItem::Setup(const Net::IItemIconData& item, bool isNewSpecial) {
    isSpecial = isNewSpecial;
    ItemIcon::Create(*iconLocator).SetItem(item, iconSize, false);
    if (itemIconAmountText) itemIconAmountText->text = item.Amount > 1 ? "×" + Utility::FormatNumber(item.Amount) : "";
    if (delayShowObjectGroup) delayShowObjectGroup->alpha = 0;
    for (const RewardItemStep* step : {&firstItemStep, &subItemStep, &firstSpecialItemStep, &subSpecialItemStep})
        SetActiveCheck(step->stepRoot, false);
}

static void PutInto(Ref<GameObject> root, GameObject& object, float scale) {
    if (root) object.SetParent(*root, Keep::LocalValues);
    object.Transform().SetLocalPosition(Vec3(0));
    object.Transform().scale = Vec3(scale);
}

void EventTopRewardListItem::SetListItemStyle(int index) {
    const RewardItemStep& step = GetCurrentRewardItemStep(index);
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
