/*
 * Puts the snack that belongs to the stage from LoadBgProgress into the result gauge, and tells
 * how many points are still missing to the next reward.
 */
#include "events/totalpoint/edition10011/UIEventResultGauge10011.h"
#include "assets/AssetBundleLoader.h"
#include "core/util/Collections.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "events/totalpoint/edition10011/EventTotalPointTopManager10011.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventResult.h"
#include "result/UIResultControl.h"
#include "ui/effect/DrawAboveCanvas.h"

namespace Orbwell {

Routine UIEventResultGauge10011::PrepareSync() {
    const int stage = EventTotalPointUtility10011::LoadBgProgress(EventId());
    // A stage outside the list, like an asset that does not load, leaves the gauge without a snack
    // and is no error.
    if (!HasIndex(snackItemAssets, stage)) co_return;
    const auto snack = co_await LoadOptional<GameObject>(snackItemAssets[std::size_t(stage)]);
    if (!snack.value) co_return;
    GameObject& shown = Utility::InstantiateSceneObject(*snack.value, snackItemRoot);
    shown.SetLayerOfAll(snackItemRoot->layer);
    shown.AddComponent<DrawAboveCanvas>();
}

void UIEventResultGauge10011::ShowMissionAt(double points) {
    UIEventResultGauge10008::ShowMissionAt(points);
    const auto mission = NextReward();
    // With NextPoint 500 and 480.7 points, the points are cut to 480 and 20 are missing; beyond
    // the goal it stays at 0 instead of turning negative.
    const int missing = std::max(Result().NextPoint - int(points), 0);
    if (mission) specialProgressText->text = Format(mission->ActionProgressText, Utility::FormatNumber(missing));
}

}
