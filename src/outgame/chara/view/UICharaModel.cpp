/*
 * Loads a pomm, stands it on a pedestal in the hub's character stage and keeps it moving.
 * CreateMyPommModel starts one routine for the pedestal and one for the figure, and the latter
 * starts those that reveal it and make it react. loadedCharaId steers them all: above 0 the stage
 * is placed in each late frame, and the -1 of DestroyPommModel refuses new pomms until Init sets
 * it to 0. Transforms and camera belong to the hub, so the stage must be held throughout.
 */
#include "outgame/chara/view/UICharaModel.h"
#include "assets/AssetBundleLoader.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "model/player/UserChara.h"
#include "outgame/hub/OutGameUI.h"
#include "ui/loading/Waiting.h"
#include "ui/model/CharaFigure.h"
#include "ui/model/CharaManager.h"

namespace Orbwell {

constexpr float STAGE_TILT = -11;  // so that the top of the pedestal is seen
constexpr float PEDESTAL_TURN = 272;
constexpr float CharaModelDisplayDelay = 0.2f;

constexpr float CROSS_FADE = 0.1f;
constexpr std::array PommReactMotionName{"MyPommReactA", "MyPommReactB", "MyPommReactC"};
constexpr float FIRST_REACTION = 1;
constexpr float REACTION_INTERVAL = 3;
constexpr float AFTER_SHAKE = 2;

constexpr float SWIPE_SHARE = 0.1f;       // of what is left of a swipe, in each frame
constexpr float DEGREES_PER_SWIPE = -20;  // and second

void UICharaModel::Init(const std::string& pedestal, const std::string& blueBase) {
    Object().SetActive(true);
    swipeDistance = 0;
    loadedCharaId = 0;
    if (!pedestal.empty()) charaBaseBundleName = pedestal;
    if (!blueBase.empty()) blueBaseBundleName = blueBase;
}

void UICharaModel::CreateMyPommModel(int charaId, Net::CharaCrown crown, Action<> onLoaded) {
    reactions.Stop();
    if (loadedCharaId < 0 || loadedCharaId == charaId) return;
    loadedCharaId = charaId;
    swipeDistance = 0;
    appearing.Stop();
    OutGameUI::I()->CharaCamera()->SetEnabled(true);
    PlaceStage();
    // The pedestal stays when the pomm changes, so it is loaded only if there is none and none is
    // on its way.
    if (pommBaseObjs.empty() && !pedestalLoad.IsRunning()) RestartRoutine(pedestalLoad, LoadCharaBase());
    // A restart ends the wait for an earlier pomm, whose figure could otherwise arrive late and
    // replace this one.
    RestartRoutine(presenting, Present(charaId, crown, std::move(onLoaded)));
}

// A swipe turns the pedestal, but not what is below it.
Routine UICharaModel::LoadCharaBase() {
    const auto hub = OutGameUI::I();
    const std::pair<std::string, Ref<Transform>> bases[] = {{charaBaseBundleName, hub->CharaModel()},
                                                            {blueBaseBundleName, hub->CharaRoot()}};
    for (const auto& [bundle, place] : bases) {
        if (bundle.empty()) continue;
        const auto model = co_await AssetBundleLoader::I()->LoadSync<GameObject>(bundle, {.isQuiet = true});
        if (model.value) {
            GameObject& base = Utility::InstantiateSceneObject(*model.value, place->Object());
            base.Transform().SetEulerAngles({0, PEDESTAL_TURN, 0});
            // What lies under CharaRoot isn't below CharaModel, so it doesn't inherit that scale
            // and takes it here.
            if (place == hub->CharaRoot()) base.Transform().scale *= hub->CharaModel()->scale;
            pommBaseObjs.push_back(&base);
        } else LogError("[LoadCharaBaseError] = " + bundle);
    }
}

Routine UICharaModel::Present(int charaId, Net::CharaCrown crown, Action<> onLoaded) {
    // The old figure is only hidden while the new one loads, and destroyed after that.
    if (myPommObj) myPommObj->SetActive(false);
    const auto figure = std::make_shared<CharaFigure>();
    {
        const Guard cover = Waiting::Covered();
        co_await CharaFigure::Load(charaId, CharaManager::PommInfoCharaAnimatorPath(charaId), figure);
    }
    Utility::DestroySceneObject(std::exchange(myPommObj, nullptr));
    ShowCrown(crown);
    myPommObj = figure->Instantiate(OutGameUI::I()->CharaModel()->Object());
    if (!myPommObj) co_return onLoaded();

    // Whoever waits for it may have it move before it is seen.
    const Ref<Animator> animator = myPommObj->FindComponent<Animator>(Inactive::Include);
    animator->goesOnAfterInactivity = true;
    animator->Play("IdleB");
    RestartRoutine(reactions, React(FIRST_REACTION));
    if (!onLoaded) co_return;
    myPommObj->SetActive(false);
    // Started before onLoaded is called, so that a DestroyPommModel from within the callback can
    // still stop it.
    RestartRoutine(appearing, Appear());
    onLoaded();
}

Routine UICharaModel::Appear() {
    co_await Seconds(CharaModelDisplayDelay);
    myPommObj->SetActive(true);
}

// Particles don't take their size from what is above them.
void UICharaModel::ShowCrown(Net::CharaCrown crown) {
    Utility::DestroySceneObject(std::exchange(crownEffect, nullptr));
    const auto& aura = crown == Net::CharaCrown::GOLD     ? maxStackCountEffectTemplate
                       : crown == Net::CharaCrown::SILVER ? maxSkillLevelEffectTemplate
                                                          : Template<GameObject>();
    if (!aura) return;
    crownEffect = Copy(*aura, OutGameUI::I()->CharaRoot()->Object());
    for (const Ref<GameObject>& part : crownEffect->Children())
        part->Transform().scale *= OutGameUI::I()->CharaModel()->scale;
}

void UICharaModel::DestroyPommModel() {
    // The routines stop before the objects go; a Present that was still loading would otherwise
    // put a figure on the stage afterwards.
    for (const RoutineHandle& step : {presenting, appearing, pedestalLoad, reactions}) step.Stop();
    for (Ref<GameObject>* part : {&myPommObj, &crownEffect}) Utility::DestroySceneObject(std::exchange(*part, nullptr));
    Utility::DestroySceneObjects(pommBaseObjs);
    pommBaseObjs.clear();
    // Only an id above 0 means that the stage was in use. A second call, such as the one from
    // OnDestroy after the window has closed, finds -1 and leaves the hub alone, which may serve
    // another screen by then.
    const bool hadStage = std::exchange(loadedCharaId, -1) > 0;
    const auto hub = OutGameUI::I();
    if (!hadStage || !hub) return;
    hub->CharaModel()->rotation = {1, 0, 0, 0};
    hub->CharaCamera()->SetEnabled(false);
}

// ---- Motions

Routine UICharaModel::React(float delay) {
    // With a delay of 1 the reactions come after about 1, 4 and 7 seconds, and so on until the
    // routine is stopped.
    co_await Seconds(delay);
    for (;;) {
        PlayReaction();
        co_await Seconds(REACTION_INTERVAL);
    }
}

void UICharaModel::PlayIdleOrShake() {
    PlayReaction();
    // Starting the loop anew puts off the next automatic reaction, which could otherwise cut this
    // one short.
    RestartRoutine(reactions, React(AFTER_SHAKE));
}

void UICharaModel::PlayReaction() {
    PlayPommAnim(PommReactMotionName[GameRandom().Range(0, int(PommReactMotionName.size()))]);
}

void UICharaModel::PlayPommAnim(const std::string& state) {
    // Inactive ones count too: Present switches the figure off before it calls onLoaded, and a
    // motion asked for there must still find the Animator.
    if (const auto animator = myPommObj ? myPommObj->FindComponent<Animator>(Inactive::Include) : nullptr)
        animator->CrossFade(state, CROSS_FADE);
}

// ---- The stage

void UICharaModel::OnDrag(Pointer& pointer) {
    const RectTransform& room = Rectangle();
    // Both points are converted before they are subtracted, so the distance is in units of this
    // rectangle and not of the screen.
    RotateModelRoot(ScreenToLocal(room, pointer.position).x - ScreenToLocal(room, pointer.position - pointer.delta).x);
}

void UICharaModel::OnLateFrame() {
    if (loadedCharaId <= 0) return;
    // Repeated so that the stage follows this rectangle when its window moves or changes size.
    PlaceStage();
    // A swipe of 100 gives steps of 10, 9 and 8.1, so the turning fades out. With a clock step of
    // 0.02 the first one turns the model by 10 * -20 * 0.02 = -4 degrees.
    const float step = swipeDistance * SWIPE_SHARE;
    swipeDistance -= step;
    Transform& model = *OutGameUI::I()->CharaModel();
    model.rotation = model.rotation * FromEuler({0, step * DEGREES_PER_SWIPE * World::I().clock.Step(), 0});
}

// At the height where the screen has left room for it, and as wide as that.
void UICharaModel::PlaceStage() {
    const auto hub = OutGameUI::I();
    RectTransform& place = *hub->Chara2DRoot();
    place.SetWorldPosition({place.WorldPosition().x, Rectangle().WorldPosition().y, 0});
    // The world height set above is read back as a local one, and only then is the place centred
    // on its parent.
    place.SetLocalPosition({0, place.LocalPosition().y, 0});
    hub->CharaRoot()->SetEulerAngles({STAGE_TILT, 0, 0});
    // A rectangle 300 wide in a place 1200 wide gives a scale of 0.25.
    hub->CharaModel()->scale = Vec3(Rectangle().Size().x / place.Size().x);
}

}
