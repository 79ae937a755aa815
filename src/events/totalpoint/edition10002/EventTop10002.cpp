/*
 * Builds the screen of this edition and fits it to the player's progress. OnSetup loads the logo,
 * makes the reward strip and the backdrop and sets the rice cakes; the other hooks then work with
 * what it has left in the members. Strip, logo and backdrop may each be absent, and their users
 * check for that.
 */
#include "events/totalpoint/edition10002/EventTop10002.h"
#include "core/util/SceneObjects.h"
#include "core/view/LightManager.h"
#include "events/framework/data/TotalPointEventData.h"
#include "events/framework/kit/PlayToEnd.h"
#include "events/totalpoint/edition10002/UIEventTopRewardStrip10002.h"
#include "events/totalpoint/top/UIEventTop10001.h"
#include "model/event/EventTop.h"
#include "model/event/EventTutorialFlag.h"
#include "model/event/GameEvent.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventTop.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/TutorialManager.h"

namespace Orbwell {

constexpr const char* EVENT_LOGO_PATH = "event_logo_10002_b88e2c8f";
constexpr const char* BACKDROP = "event_10004_entrance_01";
constexpr const char* BG_CHANGE_SUFFIX = "_change";  // with the motion of a feast that has grown
constexpr const char* GRADE_UP = "GradeUp";
constexpr const char* RICE_CAKE = "mochi_union_00/mochi/model_0{}";
// The models are named from 1, so the paths end in model_01 to model_05.
constexpr int RICE_CAKE_COUNT = 5;
constexpr const char* SHOP_LESSON = "outgame_shop_item_10002_2";

Routine EventTop10002::OnSetup() {
    logo = (co_await AssetBundleLoader::I()->LoadSync(EVENT_LOGO_PATH, {.isQuiet = true})).value;
    light = LightManager::I()->Hold(SceneLightType::ScoreAttack);
    // No strip is made once the event is over, hence the checks of strip below and in OnShown.
    if (!IsOver()) strip = Make<UIEventTopRewardStrip10002>(Resource()->EventTopRewardListUI, *Screen()->GetUIRoot());
    // A changed reward is set up here with 1, and OnShown brings the strip up to date under the
    // same condition.
    if (strip) strip->SetRewards(Top().Rewards, IsRewardChanged() ? 1 : 0);
    // Has to be finished before the rice cakes are set, as they are looked up inside the backdrop.
    co_await CreateBackground(std::string(BACKDROP) + (FlagData().IsEventChangedState ? BG_CHANGE_SUFFIX : ""));
    // With the rewards complete, all five are shown, whatever WonCount says.
    SetActiveRiceCake(Top().isCompleteReward() ? RICE_CAKE_COUNT : WonCount());
}

Ref<Sprite> EventTop10002::RewardLogo() const { return logo ? logo->LoadAsset<Sprite>(EVENT_LOGO_PATH) : nullptr; }

void EventTop10002::SetActiveRiceCake(int count) {
    const auto backdrop = Scenery();
    // A count of 3 shows the first three and hides the last two. Without a backdrop the loop
    // doesn't run.
    for (int i = 0; backdrop && i < RICE_CAKE_COUNT; ++i)
        SetActiveCheck(backdrop->Find(fmt::format(RICE_CAKE, i + 1)), i < count);
}

Routine EventTop10002::OnOpen() {
    if (const auto backdrop = Scenery()) co_await PlayToEnd(backdrop->GetComponent<Animator>(), GRADE_UP);
}

Routine EventTop10002::OnShown() {
    if (strip && IsRewardChanged()) co_await strip->UpdateRewardSync(Top().Rewards);
}

bool EventTop10002::HasEventItems() const {
    // Entries with an amount of 0 may be in the list and don't count.
    return std::ranges::any_of(eventTopResponse->UserEventItems, [](const auto& item) { return item.Amount > 0; });
}

Routine EventTop10002::PlayTutorialProcess() {
    // The shop lesson waits until the player owns an item, and is passed over once it has been
    // saved as seen. The lessons of the base follow in either case.
    if (HasEventItems() && !LocalTutorials::CheckSaveData(SHOP_LESSON)) {
        SetInputEnabled(true);
        co_await LocalTutorials::BeginOnce(SHOP_LESSON);
        co_await TutorialManager::I()->WaitTutorialEnd();
    }
    co_await TotalPointTopBase::PlayTutorialProcess();
}

}
