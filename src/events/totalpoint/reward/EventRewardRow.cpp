/*
 * Holds what reward rows have in common: name, icon, outline and the mark of a received reward. A
 * derived row asks Takes whether the reward is a new one before it fills itself, and ShowItem then
 * reuses the icon made for an earlier reward.
 */
#include "events/totalpoint/reward/EventRewardRow.h"
#include "core/sound/PlaySE.h"
#include "core/util/SceneObjects.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "events/totalpoint/SE_ID.h"
#include "model/player/Item.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr float MARK_FALLS_FROM = 1.5f;
constexpr float MARK_FALLS_FOR = 0.2f;
constexpr float MARK_FADES_IN_FOR = 0.05f;

// Stores the new id and compares the old one: 7 after 3 gives true, 7 again false. As rewardId
// starts at 0, a first id of 0 counts as shown already.
bool EventRewardRow::Takes(int id) { return std::exchange(rewardId, id) != id; }

void EventRewardRow::ShowItem(const Shared<Net::Item>& item, bool showsAmount) {
    if (rewardNameText) rewardNameText->text = item ? item->Name : "";
    // A row used before may still hold the icon of its last reward.
    if (!item && itemIcon) itemIcon->Reset();
    if (!item) return;
    if (!itemIcon) itemIcon = ItemIcon::Create(*itemIconRoot);
    itemIcon->SetItem(*item, itemIconSize, showsAmount, ItemIcon::TextPlacement::Bottom);
}

void EventRewardRow::SetNameOutline(Color color) {
    if (rewardNameText && color.a > 0) rewardNameText->outlineColor = color;
}

void EventRewardRow::SetActive(const std::vector<Ref<GameObject>>& objects, bool active) {
    for (const Ref<GameObject>& object : objects) SetActiveCheck(object, active);
}

void EventRewardRow::SetupGetAnimation() { recivedMarkCanvasGroup->Object().SetActive(false); }

void EventRewardRow::PlayGetAnimation() {
    CanvasGroup& mark = *recivedMarkCanvasGroup;
    mark.Object().SetActive(true);
    mark.alpha = 0;
    // The mark shrinks from 1.5 to its full size in 0.2 seconds and is opaque after 0.05. Both
    // start values are set at each call, so it can be played again.
    mark.Object().Transform().scale = Vec3(MARK_FALLS_FROM);
    ScaleTo(mark.Object().Transform(), Vec3(1), MARK_FALLS_FOR);
    TweenField(mark, mark.alpha, 1, MARK_FADES_IN_FOR);
    PlaySE(SE_ID::EVENT_RESULT_GET_STAMP);
}

}
