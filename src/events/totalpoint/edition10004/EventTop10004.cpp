/*
 * Ties an event top to the stack of figures in its scenery. OnSetup hands the controller the
 * rewards and the player's own figure, OnOpen plays the newcomers, OnShown hangs a label on the
 * top place, and SetupCharacter exchanges the player's figure. Each looks the controller up
 * through Stack() and does without it if the scenery has none.
 */
#include "events/totalpoint/edition10004/EventTop10004.h"
#include "core/util/SceneObjects.h"
#include "engine/draw/Camera.h"
#include "events/framework/kit/EventFollowers.h"
#include "events/totalpoint/edition10004/PommRescuePerformanceController.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventTop.h"

namespace Orbwell {

void UIEventTop10004::ShowMyPommText(Ref<Camera> camera, Ref<Transform> pomm) {
    myPommTextImage->SetUpFollowObject(camera, pomm);
    // Without a camera or a figure to follow, the label is hidden.
    SetActiveCheck(myPommTextImage->Object(), camera && pomm);
}

Ref<PommRescuePerformanceController> EventTop10004::Stack() const {
    return SceneryAs<PommRescuePerformanceController>();
}

Routine EventTop10004::OnSetup() {
    // The base goes first, as Stack() looks in the scenery afterwards.
    co_await TotalPointTopBase::OnSetup();
    if (const auto stack = Stack())
        co_await stack->ShowStackChara(Top().Rewards, MyCharaId(), FlagData().LastAcceptedRewardId);
}

Routine EventTop10004::OnOpen() {
    const auto stack = Stack();
    if (!stack) co_return;
    co_await stack->PlayRescueAnimation();
    // Comes after the rescues, since each of them ends by setting the whole stack back to its idle
    // motion.
    if (Top().isCompleteReward()) stack->PlayRewardCompleteAnimation();
}

Routine EventTop10004::OnShown() {
    if (const auto stack = Stack())
        Ref<UIEventTop10004>::From(Screen())->ShowMyPommText(SceneryAs<Camera>(), stack->GetTopStackCharaLocater());
    return {};
}

Routine EventTop10004::SetupCharacter(int charaId) {
    if (const auto stack = Stack()) co_await stack->ChangeMyChara(charaId);
}

}
