/*
 * Runs an event top with two backgrounds, a workplace with a tank and a hole with bottles, of
 * which one is shown at a time. OnSetup makes both, fills the tank and opens in the hole if
 * rewards have changed; OnOpen then drops the new bottles one by one and goes back to the
 * workplace. Later changes come from the two keys through OnClick. Both ways use ChangePlace
 * behind a black screen, so the swap itself isn't seen.
 */
#include "events/totalpoint/edition10003/EventTop10003.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/util/SceneObjects.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "events/totalpoint/SE_ID.h"
#include "events/totalpoint/reward/EventTopRewardOverlay.h"
#include "events/totalpoint/reward/RewardProgress.h"
#include "model/event/GameEvent.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventTop.h"

namespace Orbwell {

// Indexes into the screen's backgrounds. They hold only as long as OnSetup creates the workplace
// first.
constexpr int WORKPLACE = 0, HOLE = 1;  // by the order in which they are made
constexpr const char* HOLE_SUFFIX = "_hole";
constexpr float PLACE_DARKENS_FOR = 0.25f, BEFORE_BOTTLES = 0.7f, BOTTLE_DROPS_FOR = 0.35f, AFTER_BOTTLES = 1.2f;

void UIEventTop10003::ShowPlace(bool isHole) {
    SetActiveCheck(holeUIRoot, isHole);
    SetActiveCheck(workPlaceUIRoot, !isHole);
}

void UIEventTop10003::SetGetRewardNumText(const std::string& text) { getRewardNumText->text = text; }

// ---- The two places

Routine EventTop10003::OnSetup() {
    co_await CreateBackground(SceneryName());
    co_await CreateBackground(SceneryName() + HOLE_SUFFIX);
    FillTank();
    // Counts only what was won before, as OnOpen brings in the others from that index on.
    ShowFirst(Bottles(), WonBefore());
    Ref<UIEventTop10003>::From(Screen())->SetGetRewardNumText(
        MessageManager::I()->GetSubMessage(Event().Id, "BOTTLE_NUM", WonCount()));
    // Comes after both backgrounds are made, because ShowPlace asks whether the hole exists.
    ShowPlace(IsRewardChanged());
}

void EventTop10003::FillTank() {
    const auto workplace = Screen()->GetBackgroundObject(WORKPLACE);
    const auto liquid = workplace ? FindRecursively(workplace, "Liquid") : nullptr;
    if (!liquid) return;
    const auto progress = RewardProgress::Of(*eventTopResponse);
    // A complete event shows a full tank whatever the progress says, and unknown progress an empty
    // one.
    const float share = Top().isCompleteReward() ? 1 : progress.isKnown ? progress.Fill() : 0;
    // The liquid is scaled in height, so a share outside 0 to 1 would leave the tank or turn it
    // over.
    liquid->Transform().scale.y = std::clamp(share, 0.f, 1.f);
}

Ref<GameObject> EventTop10003::Bottles() const {
    const auto hole = Screen()->GetBackgroundObject(HOLE);
    return hole ? FindRecursively(hole, "Bottles") : nullptr;
}

// Without a cellar there is only the workshop.
void EventTop10003::ShowPlace(bool isHole) {
    const bool hasHole = bool(Screen()->GetBackgroundObject(HOLE));
    // Stays on when the hole is asked for but doesn't exist, or nothing would be left to see.
    Screen()->SetBackGroundActive(WORKPLACE, !isHole || !hasHole);
    Screen()->SetBackGroundActive(HOLE, isHole);
    Ref<UIEventTop10003>::From(Screen())->ShowPlace(isHole && hasHole);
}

// The bottles stand where the next rewards are shown otherwise.
Routine EventTop10003::ChangePlace(bool isHole) {
    ShowPlace(isHole);
    if (NextRewards()) NextRewards()->GetCanvas()->SetEnabled(!isHole);
    // Nothing here waits; it is a routine because BehindBlack takes one.
    co_return;
}

void EventTop10003::OnClick(const std::string& name) {
    if (name == "ChangeToHole" || name == "ChangeToWorkplace") {
        // A key pressed while a change is running is dropped. It isn't passed to the base either.
        if (!changing.IsRunning())
            changing = StartRoutine(BehindBlack(ChangePlace(name == "ChangeToHole"), PLACE_DARKENS_FOR));
    } else TotalPointTopBase::OnClick(name);
}

// ---- New bottles

Routine EventTop10003::OnOpen() {
    if (!IsRewardChanged()) co_return;
    co_await Seconds(BEFORE_BOTTLES);
    if (const auto bottles = Bottles()) {
        const auto all = bottles->Children();
        // Bottles are the children in order, one for each reward. With 3 won before, 5 now and 4
        // children, only index 3 drops: what has no bottle is left out.
        for (int i = WonBefore(); i < std::min(WonCount(), int(all.size())); ++i) {
            Transform& bottle = all[std::size_t(i)]->Transform();
            bottle.Object().SetActive(true);
            // From() turns the move round: the bottle starts one unit higher and lands where it
            // stands in the scene.
            LocalMoveTo(bottle, bottle.LocalPosition() + Vec3(0, 1, 0), BOTTLE_DROPS_FOR).From().SetEase(Ease::InQuad);
            // The sound belongs to the landing, so the drop has to end first. This also makes the
            // bottles fall one after another.
            co_await Seconds(BOTTLE_DROPS_FOR);
            PlaySE(SE_ID::EVENT_RESULT_TANK_STATE);
        }
    }
    co_await Seconds(AFTER_BOTTLES);
    co_await BehindBlack(ChangePlace(false), PLACE_DARKENS_FOR);
}

}
