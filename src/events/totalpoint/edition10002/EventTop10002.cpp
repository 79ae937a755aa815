#include "events/totalpoint/edition10002/EventTop10002.h"
#include "core/util/SceneObjects.h"
#include "core/view/LightManager.h"
#include "engine/animation/Animator.h"
#include "events/framework/data/TotalPointEventData.h"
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

constexpr const char* BACKDROP = "event_10004_entrance_01";
constexpr const char* BG_CHANGE_SUFFIX = "_change";  // with the motion of a feast that has grown
constexpr const char* GRADE_UP = "GradeUp";
constexpr const char* RICE_CAKE = "mochi_union_00/mochi/model_0{}";
constexpr int RICE_CAKE_COUNT = 5;
constexpr const char* SHOP_LESSON = "outgame_shop_item_10002_2";

Routine EventTop10002::OnSetup() {
    light = LightManager::I()->Hold(SceneLightType::ScoreAttack);
    if (!IsOver() && Resource()->EventTopRewardListUI) {
        strip = Resource()
                    ->EventTopRewardListUI.Instantiate(*Screen()->GetUIRoot())
                    .Object()
                    .GetComponent<UIEventTopRewardStrip10002>();
        strip->SetRewards(Top().Rewards, IsRewardChanged() ? 1 : 0);
    }
    const bool hasGrown = FlagData() && FlagData()->IsEventChangedState;
    co_await CreateBackground(std::string(BACKDROP) + (hasGrown ? BG_CHANGE_SUFFIX : ""));
    const auto won = std::ranges::count(Top().Rewards, true, &Net::TotalPointEventReward::IsAcquired);
    SetActiveRiceCake(Top().isCompleteReward() ? RICE_CAKE_COUNT : int(won));
}

void EventTop10002::SetActiveRiceCake(int count) {
    const auto backdrop = Screen()->GetBackgroundObject();
    for (int i = 0; backdrop && i < RICE_CAKE_COUNT; ++i)
        SetActiveCheck(backdrop->Find(fmt::format(RICE_CAKE, i + 1)), i < count);
}

Routine EventTop10002::OnOpen() {
    const auto backdrop = Screen()->GetBackgroundObject();
    const auto motion = backdrop ? backdrop->GetComponent<Animator>() : nullptr;
    if (motion && motion->HasState(GRADE_UP)) co_await motion->PlayOnce(GRADE_UP, 0.1f);
}

Routine EventTop10002::OnShown() {
    if (strip && IsRewardChanged()) co_await strip->UpdateRewardSync(Top().Rewards);
}

bool EventTop10002::HasEventItems() const {
    return std::ranges::any_of(eventTopResponse->UserEventItems, [](const auto& item) { return item.Amount > 0; });
}

Routine EventTop10002::PlayTutorialProcess() {
    if (!IsOver() && HasEventItems() && !LocalTutorials::CheckSaveData(SHOP_LESSON)) {
        SetInputEnabled(true);
        co_await Ask<>([](auto begun) { LocalTutorials::LocalSaveTutorialInstructionBoot(SHOP_LESSON, begun); });
        co_await TutorialManager::I()->WaitTutorialEnd();
    }
    co_await TotalPointTopBase::PlayTutorialProcess();
}

}
