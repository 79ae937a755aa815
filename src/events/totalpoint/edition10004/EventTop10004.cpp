#include "events/totalpoint/edition10004/EventTop10004.h"
#include "events/totalpoint/edition10004/PommRescuePerformanceController.h"
#include "events/totalpoint/top/UIEventTop10001.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventTop.h"

namespace Orbwell {

Ref<PommRescuePerformanceController> EventTop10004::Stack() const {
    const auto background = Screen()->GetBackgroundObject();
    return background ? background->FindComponent<PommRescuePerformanceController>() : nullptr;
}

Routine EventTop10004::OnSetup() {
    co_await TotalPointTopBase::OnSetup();
    if (const auto stack = Stack())
        co_await stack->ShowStackChara(Top().Rewards, MyCharaId(),
                                       IsRewardChanged() ? FlagData()->LastAcceptedRewardId : 0);
}

Routine EventTop10004::OnOpen() {
    const auto stack = Stack();
    if (!stack) co_return;
    co_await stack->PlayRescueAnimation();
    if (Top().isCompleteReward()) stack->PlayRewardCompleteAnimation();
}

Routine EventTop10004::SetupCharacter(int charaId) {
    if (const auto stack = Stack()) co_await stack->ChangeMyChara(charaId);
}

}
