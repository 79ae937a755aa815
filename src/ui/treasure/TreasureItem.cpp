/*
 * Shows a task as a row of a list: its text, progress, reward and button. Set compares the task
 * with what the row last showed, and goes through Show and ShowReward when something differs. The
 * click runs the action that came with the last Set that took effect. PlayRemoveAnimation moves
 * the row out and then puts it back in place, so that the same object can serve another task.
 */
#include "ui/treasure/TreasureItem.h"
#include "engine/base/Format.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/edition/YbWeekTreasures.h"
#include "model/player/Item.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr float NotAchievedRewardItemPosY = 8.6f;
constexpr float AchievedRewardItemPosY = 24;  // above the button
constexpr float MissionTextWidth = 285.1f;

// The removal: a step back to the left, then out to the right.
constexpr float Duration = 0.5f;
// With a Duration of 0.5 the step back takes 0.25 s and the way out 0.375 s, 0.625 s in all.
constexpr float BackTime = Duration * 0.5f;
constexpr float OutTime = Duration * 0.75f;
constexpr float MoveFrontX = 150;
constexpr float MoveBackX = 750;
constexpr Vec3 BackScale{0.9f, 1.1f, 1};
constexpr Vec3 OutScale{0.3f, 1, 1};

bool TreasureItem::Set(Shared<Net::YbWeekTreasuresTask> task, const std::vector<LayerInfo>& layerInfos,
                       Action<> onClickReceive) {
    if (!task) {
        LogError("data is null");
        return false;
    }
    // Copies are compared, not data itself, because the task is shared: a change made in the same
    // object would go unseen. An unchanged task also keeps the earlier receiveAct.
    if (data && task->Id == shownId && task->CurrentCount == shownCount && int(task->State) == shownState) return false;
    receiveAct = std::move(onClickReceive);
    data = std::move(task);
    Show(layerInfos);
    shownId = data->Id;
    shownCount = data->CurrentCount;
    shownState = int(data->State);
    return true;
}

void TreasureItem::Show(const std::vector<LayerInfo>& layerInfos) {
    // Rairy counts from 1. A 0 wraps round to a huge index, fails the check and leaves the sprites
    // as they are.
    const std::size_t layer = std::size_t(data->Rairy - 1);
    if (layer < layerInfos.size()) {
        backgroundImage->sprite = layerInfos[layer].backageGround;
        progressGuage->sprite = layerInfos[layer].progressGuage;
    }
    missionNameTxt->text = Format(data->Name, data->RequiredCount);
    missionNameTxt->Rectangle().SetSize({MissionTextWidth, missionNameTxt->Rectangle().Size().y});
    receiveBtn->Object().SetActive(data->State == Net::MissionState::Achieved);

    // This writes into the shared task, so whoever else holds it sees the capped count, too.
    data->CurrentCount = std::min(data->CurrentCount, data->RequiredCount);
    progressTxt->text = fmt::format("{}/{}", data->CurrentCount, data->RequiredCount);
    // 3 of 10 fill 0.3 of the gauge; a task that requires nothing shows it full instead of
    // dividing by zero.
    progressGuage->fillAmount = data->RequiredCount > 0 ? float(data->CurrentCount) / float(data->RequiredCount) : 1;
    expTxt->text = std::to_string(data->Exp);
    ShowReward();
}

void TreasureItem::ShowReward() {
    const bool isAchieved = data->State == Net::MissionState::Achieved;
    rewardRoot->Object().SetActive(bool(data->RewardItem));
    if (!data->RewardItem) return;
    if (!rewardItem) rewardItem = ItemIcon::Create(rewardRoot->Object());
    rewardItem->SetItem(*data->RewardItem, ItemIcon::DEFAULT_ICON_SIZE, data->RewardItem->Amount >= 2);
    const Vec3 place = rewardRoot->LocalPosition();
    rewardRoot->SetLocalPosition({place.x, isAchieved ? AchievedRewardItemPosY : NotAchievedRewardItemPosY, place.z});
}

void TreasureItem::SetButtonInteractable(bool enabled) {
    canvasGroup->alpha = 1;
    receiveBtn->isInteractable = enabled;
}

void TreasureItem::OnReceiveClick() {
    // The copy keeps the action alive while it runs, even if it leads to a Set that replaces
    // receiveAct.
    const Action<> action = receiveAct;
    action();
}

void TreasureItem::PlayRemoveAnimation(Action<> onRemoveCompleted) {
    RectTransform& root = *rootRectTransform;
    const Vec2 start = root.AnchoredPosition();
    Sequence out;
    out.Insert(0, ScaleTo(root, BackScale, BackTime).SetEase(Ease::InCirc));
    out.Insert(0, AnchoredMoveTo(root, {MoveFrontX, start.y}, BackTime).SetEase(Ease::InCirc));
    out.Insert(BackTime, ScaleTo(root, OutScale, OutTime).SetEase(Ease::OutExpo));
    out.Insert(BackTime, AnchoredMoveTo(root, {MoveBackX, start.y}, OutTime).SetEase(Ease::OutExpo));
    out.Insert(BackTime, TweenField(*canvasGroup, canvasGroup->alpha, 0, OutTime).SetEase(Ease::InQuad));
    out.OnComplete({this, [this, start, onRemoveCompleted] {  // the row will show another task
                        // The row is restored before the callback, which may fill it at once.
                        rootRectTransform->scale = Vec3(1);
                        rootRectTransform->SetAnchoredPosition(start);
                        canvasGroup->alpha = 1;
                        onRemoveCompleted();
                    }});
}

}
