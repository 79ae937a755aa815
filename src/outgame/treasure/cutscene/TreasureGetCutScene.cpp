/*
 * Stages the flight and the bursting of the treasures. LoadSestting has to come first, because the
 * treasures take their controller from its data. Then the main treasure and the others are added,
 * Play shows the flight and the first burst, and each OpenNextTreasure bursts one more until
 * HasOpenedAllTreasures. The camera draws to the screen only while one of these two routines runs,
 * and otherwise into targetTexture.
 */
#include "outgame/treasure/cutscene/TreasureGetCutScene.h"
#include "core/Constant.h"
#include "core/sound/AudioObject.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/time/Time.h"
#include "core/view/LightManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/animation/Animator.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/particles/ParticleSystem.h"
#include "model/treasure/ResultTreasure.h"
#include "outgame/treasure/SE_ID.h"
#include "outgame/treasure/cutscene/CutSceneSelectTableData.h"
#include "outgame/treasure/cutscene/CutSceneTreasure.h"

namespace Orbwell {

constexpr Vec3 FAR_FROM_ALL_ELSE{1000, 0, 0};
constexpr float MainTreasureFlyUpDurationSingle = 0.67f, MainTreasureFlyUpDurationPremium = 1.16f;
constexpr float ForbidSkipDuration = 0.4f;

// ---- Before it plays

void TreasureGetCutScene::OnWake() {
    Object().Transform().SetWorldPosition(FAR_FROM_ALL_ELSE);
    targetTexture = std::make_shared<RenderTexture>(int(Constant::SCREEN_WIDTH()), int(Constant::SCREEN_HEIGHT()));
    camera3D->target = *targetTexture;
    camera3D->SetEnabled(false);
}

// Prepares everything but starts nothing: the camera's animator waits for ShowOnScreen, and the
// enlivenings stay inactive until Play.
void TreasureGetCutScene::LoadSestting(Ref<TreasureGetCutSceneData> data) {
    cutSceneData = data;
    camera3DAnimator->SetController(data->cameraAnimator);
    camera3DAnimator->SetEnabled(false);
    if (data->enliveningsPrefab) data->enliveningsPrefab.Instantiate(*enliveningsRootTransform);
    if (data->backgroundPrefab) data->backgroundPrefab.Instantiate(*backgroundRootTransform);
    enliveningsRootTransform->SetActive(false);
}

int TreasureGetCutScene::BGMId() const { return cutSceneData->bgmId; }

void TreasureGetCutScene::SetupMainTreasure(const Net::OpenTreasure& treasure) {
    mainTreasure = Create(treasure, *treasureRootTransform, mainTreasureStartTransform->LocalPosition());
}

void TreasureGetCutScene::AddSubTreasure(const Net::OpenTreasure& treasure) {
    // The count so far is the place of the new one. With three start points the fourth treasure
    // has place 3 and goes to outRangePos.
    const std::size_t place = subTreasures.size();
    subTreasures.push_back(Create(treasure, *treasureRootTransform,
                                  place < startPoints.size() ? startPoints[place]->LocalPosition() : outRangePos));
}

TreasureGetCutScene::Treasure TreasureGetCutScene::Create(const Net::OpenTreasure& treasure, GameObject& parent,
                                                          Vec3 position) {
    auto& shown = CutSceneTreasure::CreateCutSceneTreasure(treasure, cutSceneData->mainTreasureAnimator, parent);
    shown.Object().Transform().SetLocalPosition(position);
    // A CharaId without an entry in CharaData gets the zero value of the rarity, which still leads
    // to a draw of the effect.
    const auto chara = Data<CharaData>().Get(treasure.CharaId);
    return {shown, chara ? chara->Rarity : Net::CharaRarity()};
}

// ---- Playing it

Routine TreasureGetCutScene::Play() {
    // Held until the routine ends, which then sends the picture back to the texture and releases
    // the light.
    const Guard onScreen = ShowOnScreen();
    enliveningsRootTransform->SetActive(true);
    if (cutSceneData->enliveningsSEId) PlaySE(cutSceneData->enliveningsSEId);
    co_await FlyUp();
    co_await OpenMainTreasure();
}

Routine TreasureGetCutScene::OpenNextTreasure() {
    if (HasOpenedAllTreasures()) co_return;
    const Guard onScreen = ShowOnScreen();
    // Kept before mainTreasure is overwritten, because the next treasure takes over its position,
    // rotation and scale and so bursts in the same spot. Only then may it be destroyed.
    const Ref<GameObject> opened = mainTreasure.shown->Object();
    mainTreasure = subTreasures.front();
    subTreasures.erase(subTreasures.begin());
    Transform& next = mainTreasure.shown->Object().Transform();
    next.SetLocalPosition(opened->Transform().LocalPosition());
    next.rotation = opened->Transform().rotation;
    next.scale = opened->Transform().scale;
    opened->Destroy();
    co_await OpenMainTreasure();
}

Guard TreasureGetCutScene::ShowOnScreen() {
    camera3D->SetEnabled(true);
    camera3D->target = nullptr;
    camera3DAnimator->SetEnabled(true);
    const auto lights = LightManager::I();
    // Shared with the callback below, so the light stays held as long as the returned guard needs
    // it. Without a LightManager an empty guard takes its place.
    const auto light = std::make_shared<Guard>(lights ? lights->Hold(SceneLightType::TreasureCutScene) : Guard());
    return Guard({this, [this, light] {
                      camera3D->target = *targetTexture;
                      light->GiveBack();
                  }});
}

Routine TreasureGetCutScene::FlyUp() {
    // The others fly only if the data says so. They all start together but each takes longer than
    // the one before: with the default values the third needs 0.8 + 2 * 0.1 = 1 second.
    const bool isMultiple = cutSceneData->existMultipleTreasures;
    mainTreasure.shown->StartFlyUp(isMultiple ? MainTreasureFlyUpDurationPremium : MainTreasureFlyUpDurationSingle,
                                   mainTreasureMoveDistance);
    for (std::size_t i = 0; isMultiple && i < subTreasures.size(); ++i)
        subTreasures[i].shown->StartFlyUp(SubTreasureFlyUpBaseDuration + float(i) * SubTreasureFlyUpInterval,
                                          subTreasureMoveDistance);
    // Only the main treasure is waited for. The others may still be on their way when it bursts,
    // unless a skip has finished them all.
    co_await WaitOrSkip([this] { return !mainTreasure.shown->IsFlyingUp(); });
    if (skipFlag) FinishFlyUp();
}

void TreasureGetCutScene::FinishFlyUp() {
    // Sets every running animator in the scene, the camera's included if it is below this object,
    // to the end of its state, so that the picture matches the finished flight.
    for (const Ref<Animator>& animator : Object().FindComponents<Animator>())
        if (animator->IsEnabled() && animator->Controller()) animator->Play("", 0, 1);
    mainTreasure.shown->SkipFlyUp();
    for (const Treasure& treasure : subTreasures) treasure.shown->SkipFlyUp();
    for (const Ref<ParticleSystem>& particles : enliveningsRootTransform->FindComponents<ParticleSystem>()) {
        // Looping particles belong to the lasting picture and go on. The others are cleared and
        // stopped, as their moment has passed.
        if (particles->loops) continue;
        particles->Clear(false);
        particles->StopEmitting(false);
    }
}

Routine TreasureGetCutScene::OpenMainTreasure() {
    if (const auto sounds = SoundManager::I()) bubbleBreakJingle = sounds->PlayJingle(SE_ID::GACHA_BREAK_BUBBLE);
    const Ref<GameObject> effect = cutSceneData->LotteryOpenTreasureEffect(mainTreasure.rarity, *effectRoot);
    const double end = Time::Now() + OpenTreasureEffectShowDuration;
    co_await WaitOrSkip([end] { return Time::Now() >= end; });
    // Hidden but not destroyed, since OpenNextTreasure still reads its transform.
    mainTreasure.shown->Object().SetActive(false);
    effect->Destroy();
}

// A touch that is meant for what was before doesn't count.
Routine TreasureGetCutScene::WaitOrSkip(std::function<bool()> isOver) {
    // A touch after 0.3 seconds is ignored, one after 0.5 ends the wait. skipFlag is cleared for
    // each wait and set inside the condition, so that FlyUp can tell a skip from a flight that
    // ended by itself.
    const double from = Time::Now() + ForbidSkipDuration;
    skipFlag = false;
    co_await Until([&] { return (skipFlag = Time::Now() >= from && Input::I().IsPointerDown()) || isOver(); });
}

}
