/*
 * Fills a list row with a weekly task and passes a press on its button to the action that came
 * with it. Set compares the task with what was last drawn and redraws only on a difference.
 * PlayRemoveAnimation leaves the row moved and invisible: Set puts it back in place, and
 * SetButtonInteractable makes it visible again, so a row that is used anew needs both.
 */
#include "outgame/treasure/TreasureItem.h"
#include "engine/base/Format.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/edition/YbWeekTreasures.h"
#include "model/player/Item.h"
#include "ui/list/RowExit.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr float NotAchievedRewardItemPosY = 8.6f;
constexpr float AchievedRewardItemPosY = 24;  // above the button
constexpr float MissionTextWidth = 285.1f;

void TreasureItem::OnWake() { place = rootRectTransform->AnchoredPosition(); }

bool TreasureItem::Set(Shared<Net::YbWeekTreasuresTask> task, const std::vector<LayerInfo>& layerInfos,
                       Action<> onClickReceive) {
    if (!task) {
        LogError("data is null");
        return false;
    }
    // Comes before the comparison, so that a row that has slid out returns even when nothing has
    // to be redrawn.
    rootRectTransform->SetAnchoredPosition(place);
    // On a match the new action is dropped too, and the earlier one stays.
    if (data && task->Id == shownId && task->CurrentCount == shownCount && int(task->State) == shownState) return false;
    receiveAct = std::move(onClickReceive);
    data = std::move(task);
    Show(layerInfos);
    // Noted after Show, which may lower the count: a task at 12 of 10 is remembered as 10.
    shownId = data->Id;
    shownCount = data->CurrentCount;
    shownState = int(data->State);
    return true;
}

void TreasureItem::Show(const std::vector<LayerInfo>& layerInfos) {
    // Rarity 1 uses entry 0. A rarity of 0 wraps round to a huge index, fails the check below, and
    // the row keeps its pictures.
    const std::size_t layer = std::size_t(data->Rairy - 1);
    if (layer < layerInfos.size()) {
        backgroundImage->sprite = layerInfos[layer].backageGround;
        progressGuage->sprite = layerInfos[layer].progressGuage;
    }
    missionNameTxt->text = Format(data->Name, data->RequiredCount);
    missionNameTxt->Rectangle().SetSize({MissionTextWidth, missionNameTxt->Rectangle().Size().y});
    receiveBtn->Object().SetActive(data->State == Net::MissionState::Achieved);

    data->CurrentCount = std::min(data->CurrentCount, data->RequiredCount);
    progressTxt->text = fmt::format("{}/{}", data->CurrentCount, data->RequiredCount);
    // 3 of 4 fills 0.75 of the gauge. A task that requires nothing shows it full, which also
    // avoids a division by zero.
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
    // The copy keeps the action alive while it runs, even if it leads to Set, which replaces
    // receiveAct.
    const Action<> action = receiveAct;
    action();
}

void TreasureItem::PlayRemoveAnimation(Action<> onRemoveCompleted) {
    PlayRowExit(*rootRectTransform, *canvasGroup).OnComplete({this, [this, onRemoveCompleted] {
                                                                  // Hidden before the callback, so that a callback
                                                                  // that fills the row again has the last word.
                                                                  canvasGroup->alpha = 0;
                                                                  onRemoveCompleted();
                                                              }});
}

}
