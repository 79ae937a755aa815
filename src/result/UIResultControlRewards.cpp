/*
 * Shows the treasures and rewards that were won and lets numbers count up. InstantiateTreasures
 * and InstantiateFirstRewards build centred rows that start hidden, and the SetActive methods
 * bring them out with their sound. treasureObjs and disabledObjs grow in step, so one index means
 * the same bubble in both. Event rewards go through GetRewardEffect, which opens a dialog above
 * the screen and waits until it closes. Both counting routines run on IEUpdateForText, which
 * isSkip cuts short.
 */
#include "core/Constant.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/PlaySE.h"
#include "core/time/Time.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/draw/Camera.h"
#include "events/reward/UIEventItemGetDialog.h"
#include "model/player/RewardData.h"
#include "model/stage/AttractionResult.h"
#include "model/treasure/ResultTreasure.h"
#include "outgame/treasure/result/UIResultTreasureWindow.h"
#include "result/SE_ID.h"
#include "result/UIResultControl.h"
#include "result/stage/UIRewardItem.h"
#include "ui/widget/TreasureBubble2D.h"

// How the result screen shows what was won.
namespace Orbwell {

constexpr float TREASURE_DISTANCE = 100, REWARD_DISTANCE = 200;
constexpr float TREASURE_SIZE = 210;
constexpr float WIDEST_ROW = 620;
constexpr Vec3 TREASURE_SCALE{0.5f, 0.5f, 1};
constexpr Vec3 MoveGetTreasureScale{0.5f, 0.5f, 1};  // of that, on the shelf
constexpr float TREASURE_FLIGHT_SECONDS = 0.5f;
constexpr float REWARD_CHARA_CAMERA_DEPTH = 20;
constexpr int REWARD_ORDER_ABOVE_SCREEN = 10;
constexpr float SECONDS_OF_A_DIGIT = 0.4f, LONGEST_COUNT = 2;

static Vec3 PlaceInRow(std::size_t index, std::size_t count, float distance) {
    // Centres the row on 0: three items at a distance of 100 land at -100, 0 and 100, two at -50
    // and 50.
    return {(float(index) - (float(count) - 1) / 2) * distance, 0, 0};
}

// Of a row that the screen has no room for, all is smaller.
static Vec3 ScaleOfRow(std::size_t count, float distance) {
    // Eight treasures need 8 * 100 = 800, so they shrink to 620 / 800 = 0.775, while six need 600
    // and keep their size. An empty row divides by zero, which gives infinity for a float, and the
    // scale stays 1.
    return Vec3(Vec2(std::min(1.f, WIDEST_ROW / (float(count) * distance))), 1);
}

// ---- Treasures

void UIResultControl::InstantiateTreasures() {
    if (!SceneParam->Result->Treasure) return;
    const auto& treasures = SceneParam->Result->Treasure->GetTreasures;
    const Vec3 scale = ScaleOfRow(treasures.size(), TREASURE_DISTANCE);
    for (const Net::UserTreasure& treasure : treasures) {
        GameObject& bubble = TreasureBubble2D::CreateTreasureBubble(treasure.Type, treasure.Rarity, treasure.CharaId,
                                                                    {}, *treasureRoot, treasure.ModelName)
                                 .Object();
        RectOf(bubble).SetSize(Vec2(TREASURE_SIZE));
        // The count so far serves as the index, so the list has to be empty when this starts. The
        // place is scaled along with the bubble because the root is not; the rewards further down
        // scale their root instead.
        bubble.Transform().SetLocalPosition(PlaceInRow(treasureObjs.size(), treasures.size(), TREASURE_DISTANCE) *
                                            scale);
        bubble.Transform().scale = TREASURE_SCALE * scale;
        bubble.SetLayerOfAll(Constant::LAYER_MASK_UI);
        bubble.SetActive(false);
        boxOpenEffect.Instantiate(bubble);
        treasureObjs.push_back(bubble);
        disabledObjs.push_back(Utility::InstantiateSceneObject(disabledEffect->Object(), treasureRoot, false));
    }
}

void UIResultControl::SetActiveGetTreasures(bool active) {
    for (std::size_t i = 0; i < treasureObjs.size(); ++i) {
        // Must be asked before the bubble is switched off. Only a visible bubble leaves the effect
        // behind, at the place where it is now, which may be on the shelf.
        if (!active && treasureObjs[i]->IsActive()) {
            disabledObjs[i]->Transform().SetLocalPosition(treasureObjs[i]->Transform().LocalPosition());
            disabledObjs[i]->SetActive(true);
        }
        treasureObjs[i]->SetActive(active);
    }
    if (active && !treasureObjs.empty()) PlaySE(SE_ID::RESULT_BLIGHT_BUBBLE);
}

void UIResultControl::MoveGetTreasures(int slot) {
    for (const Ref<GameObject>& bubble : treasureObjs) {
        Engine::Transform& place = bubble->Transform();
        // The bubbles move in the root's space, so the root's own position is taken off. Slots are
        // filled in order: from slot 3, two bubbles go to 3 and 4.
        const Vec3 end =
            getBubbleParam.treasureWindow->GetTargetItemPos(slot++) - treasureRoot->Transform().LocalPosition();
        LocalMoveTo(place, end, TREASURE_FLIGHT_SECONDS);
        // Ends at 0.5 * 0.5 = 0.25 in width and height. The scale of the row is left out, so
        // bubbles of a crowded row end as large as others.
        ScaleTo(place, TREASURE_SCALE * MoveGetTreasureScale, TREASURE_FLIGHT_SECONDS);
    }
}

void UIResultControl::OnSkipRewardBtnClick() {
    if (!getBubbleParam.treasureWindow) return;
    // Switched off before the window hears of it, so that a second tap does not skip again.
    getBubbleParam.skipTreasureBtn->isInteractable = false;
    getBubbleParam.treasureWindow->OnSkipButtonClicked();
}

// ---- Rewards for the first clear

void UIResultControl::InstantiateFirstRewards() {
    // Scaling the root shrinks the distances together with the items, so their places below are
    // set without the scale.
    rewardRoot->Transform().scale = ScaleOfRow(SceneParam->Rewards.size(), REWARD_DISTANCE);
    for (const Net::RewardItem& reward : SceneParam->Rewards) {
        UIRewardItem& item = rewardItemResource.Instantiate(*rewardRoot);
        item.Set(reward);
        item.Object().Transform().SetLocalPosition(
            PlaceInRow(rewardItems.size(), SceneParam->Rewards.size(), REWARD_DISTANCE));
        rewardItems.push_back(item);
    }
    SetActiveRewards(false);
}

void UIResultControl::SetActiveRewards(bool active) {
    Utility::SetActiveAllSceneObject(rewardItems, active);
    if (active && !rewardItems.empty()) PlaySE(SE_ID::RESULT_REWARD);
}

// ---- Rewards of events

Routine UIResultControl::GetRewardEffect(Net::IItemIconData item, Net::List<Net::ResultRewardChara> charas,
                                         RewardEffect effect) {
    return GetRewardEffect(UIEventItemGetDialog::RewardOf(item, charas), std::move(effect));
}

Routine UIResultControl::GetRewardEffect(Shared<Net::RewardData> reward, RewardEffect effect) {
    UIEventItemGetDialog& dialog = UIEventItemGetDialog::Create(Object());
    dialog.SetDirectionPlayedAction(effect.onPlayed);
    if (effect.headerSprite) dialog.SetHeader(effect.headerText, effect.headerSprite, effect.iconSprite);
    else dialog.HideHeader();
    if (effect.headerEffect) dialog.SetHeaderEffect(*effect.headerEffect);
    if (effect.planeDistance > 0) dialog.SetPlaneDistance(effect.planeDistance);
    dialog.SetOnClickOkAction(effect.onOk);
    dialog.FadeImage().SetEnabled(effect.isFade);
    dialog.CachedCanvas()->overrideSorting = true;

    const auto scene = Object().FindComponentAbove<SceneInGameResult>();
    const auto charaCamera = scene ? scene->CharaCamera() : nullptr;
    if (charaCamera) charaCamera->depth = REWARD_CHARA_CAMERA_DEPTH;
    co_await Ask<>([&](Reply<std::monostate> closed) {
        dialog.Open(reward, closed, CachedCanvas()->sortingOrder + REWARD_ORDER_ABOVE_SCREEN);
    });
    co_await ResourceManager::UnloadUnusedAssetsAsync();
    // The camera gets the depth of the UI camera, not the one it had before. A caller who had set
    // another must set it again. There is a scene wherever there is a camera, so it needs no test.
    if (charaCamera) charaCamera->depth = scene->UiCamera()->depth;
}

// ---- Numbers that run evenly

template<class Number>
static float SecondsFor(Number to) {
    // Each character takes 0.4 seconds: 300 runs for 1.2, while 1234567 would need 2.8 and is held
    // to 2. A number has at least one digit, so the callers can divide by the result.
    return std::min(SECONDS_OF_A_DIGIT * float(ToText(to).size()), LONGEST_COUNT);
}

Routine UIResultControl::IEUpdateTextInt(int from, int to, Action<int> show) {
    const float seconds = SecondsFor(to);
    // Interpolated in double, because a float can't hold every int above 16777216. The cast cuts
    // off the fraction, and the last call, where time / seconds is exactly 1, shows the target
    // itself.
    co_await IEUpdateForText(seconds, [=](float time) { show(int(std::lerp(from, to, double(time / seconds)))); });
}

Routine UIResultControl::IEUpdateTextFloat(float from, float to, Action<float> show) {
    const float seconds = SecondsFor(to);
    co_await IEUpdateForText(seconds, [=](float time) { show(std::lerp(from, to, time / seconds)); });
}

Routine UIResultControl::IEUpdateForText(float duration, Action<float> onTime) {
    for (float time = 0; time < duration && !isSkip; time += Time::DeltaTime()) {
        onTime(time);
        co_await NextFrame();
    }
    // Also runs after a skip or a duration of 0, so the final value is shown in any case.
    onTime(duration);
}

}
