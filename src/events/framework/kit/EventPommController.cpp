/*
 * Changes the model of a pomm when somebody else is wanted. Requests queue their callbacks, and a
 * single routine loads models until the wanted id and the present one agree. Each swap makes a new
 * object with a new controller, which takes over fields, motion, effects, equipment and callbacks
 * before the old object is destroyed. So the callbacks that waited get the controller that is left
 * at the end. The shadow belongs to the place above and stays through a swap.
 */
#include "events/framework/kit/EventPommController.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/OutGameUtil.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/base/Text.h"
#include "engine/draw/Renderer.h"
#include "events/framework/kit/EventEffectController.h"
#include "events/framework/kit/EventPommEquipmentController.h"
#include "ui/model/CharaModelFaceControl.h"
#include "ui/model/CharaModelShadowControl.h"

namespace Orbwell {

constexpr const char* MODEL_NAME = "EventPommModel";
constexpr const char* CharaModelMovePointName = "Spine1Bottom";

void EventPommBase::ShowChara() { SetActiveCheck(CharaRoot(), true); }
void EventPommBase::HideChara() { SetActiveCheck(CharaRoot(), false); }

// ---- Taking over from another one

static void GoOn(Animator& animator, const AnimatorState& state,
                 const std::vector<AnimatorController::Parameter>& parameters) {
    // Triggers are left out: they are signals for one moment, not values that last.
    for (const auto& parameter : parameters)
        if (parameter.kind != AnimatorController::Kind::Trigger) animator.SetFloat(parameter.name, parameter.value);
    // Where the controller lacks that state, it stays at its own beginning.
    if (animator.HasState(state.hash)) animator.Play(state.hash, 0, state.normalizedTime);
}

// Also all that its template says.
void EventPommBase::KeepStateFromOldChara(EventPommBase& old, bool resetsAnimator) {
    // The new controller is added bare, so it gets by name what the template gave the old one.
    // Only reflected fields come along; the ids, for one, do not.
    const Fields told = FieldsOf(old);
    for (const Field& field : FieldsOf(*this).all)
        if (const auto same = std::ranges::find(told.all, field.name, &Field::name); same != told.all.end())
            field.type->copy(field.value, same->value);
    const auto from = old.AnimatorUnit(), to = AnimatorUnit();
    if (from && to) {
        to->SetController(from->Controller());
        to->SetEnabled(from->IsEnabled());
        to->Rebind();
        if (!resetsAnimator) GoOn(*to, from->CurrentState(), from->Parameters());
    }
    // Last, so that it finds the copied fields and the controller in place.
    Init();
}

// From the joints of the one to the same joints of the other.
static void MoveEffects(const std::vector<Ref<EventEffectController>>& effects, GameObject& from, GameObject& to) {
    for (const auto& effect : effects) {
        if (!effect) continue;
        // Walks up from the effect: below "Spine" and then "Head" the path grows from "Head" to
        // "Spine/Head". An effect right below `from` has an empty path and goes to the root of the
        // new model.
        std::string path;
        Ref<GameObject> above = effect->Object().Parent();
        for (; above && above != &from; above = above->Parent()) path = above->name + (path.empty() ? "" : "/") + path;
        const Ref<GameObject> joint = path.empty() ? Ref<GameObject>(to) : to.Find(path);
        // Without `above` the effect isn't part of the old model and stays where it is. Without a
        // joint of that name it stays with the old model.
        if (above && joint) effect->Object().SetParent(*joint, Keep::LocalValues);
    }
}

void EventPommController::KeepStateFromOldChara(EventPommBase& old, bool resetsAnimator) {
    // The ids come before the base class does its part, since OnInit looks at currentCharaID.
    SetCharaTargetId(old.CharaTargetId());
    SetCharaId(old.CharaID());
    MoveEffects(FieldsOf(old).Get("effectUnit").As<std::vector<Ref<EventEffectController>>>(), old.Object(), Object());
    EventPommBase::KeepStateFromOldChara(old, resetsAnimator);
    if (const auto worn = old.Object().GetComponent<EventPommEquipmentController>())
        AddComponentIfNotExists<EventPommEquipmentController>(Object())->KeepEquipmentFromOldChara(*worn);
}

// ---- Becoming somebody else

void EventPommController::ChangeChara(int charaId, OnUpdated onUpdated) {
    // While an update runs, even the same id has to wait: its model may not be there yet.
    if (charaId == targetCharaID && !isUpdating) return onUpdated(*this);
    targetCharaID = charaId;
    UpdateChara(std::move(onUpdated));
}

void EventPommController::UpdateChara(OnUpdated onUpdated) {
    ShowChara();
    // A static place without an id is done at once and stays shown, while the routine would clear
    // it.
    if (pommCreatetype == PommCreateType::Static && staticCharaID < 0) return onUpdated(*this);
    waiting.push_back(std::move(onUpdated));
    // Only the first request starts the routine. Later ones leave their callback, and the running
    // loop notices the changed id.
    if (!std::exchange(isUpdating, true)) CommonUIManager::I()->StartRoutine(Update(this));
}

static bool IsKnown(int charaId) {
    const auto all = GlobalDataManager::I();
    return charaId > 0 && all && Data<CharaData>().Get(charaId);
}

// It runs elsewhere, as the old model goes, and may be hidden meanwhile. Whoever is wanted last comes.
Routine EventPommController::Update(Ref<EventPommController> self) {
    // The second condition is for nobody: with both ids at -1 no model is needed, yet the place
    // that UpdateChara has just shown must be hidden again.
    while (self->IsNeedLoadModel() || self->WantedCharaID() < 0) {
        const int charaId = self->WantedCharaID();
        const bool isFirst = self->currentCharaID < 1, hadShadow = self->IsShadowEnable();
        if (isFirst) self->HideShadow();
        const auto model = std::make_shared<Ref<GameObject>>();
        const auto keep = [model](GameObject& loaded) { *model = loaded; };
        if (IsKnown(charaId))
            co_await (self->useModelQuality == ModelQuality::mid ? OutGameUtil::LoadMiddleCharacter(charaId, keep)
                                                                 : OutGameUtil::LoadLowCharacter(charaId, keep));
        // The object may be gone after the wait, and its callbacks with it.
        if (!self) co_return;
        // Before the check for a changed id: otherwise the next round would find the shadow
        // hidden, take that for its usual state and never show it again.
        if (hadShadow) self->ShowShadow();
        // If 5 is wanted by the time that 3 has loaded, 3 is dropped and the loop goes on with 5.
        if (charaId != self->WantedCharaID()) continue;
        if (!*model) {
            // Clear sets the present id to -1, so without the break the loop would try the same
            // missing model again and again.
            self->Clear();
            break;
        }
        // From here on `self` is the new controller, as the old object has been given up.
        self = self->Replace(**model, charaId);
        // Only the first model puts on the starting set; later ones take over what is worn.
        if (const auto equipment = self->EventPommEquipment(); equipment && isFirst) co_await equipment->SetUp();
        if (!self) co_return;
    }
    self->isUpdating = false;
    // The list is emptied and isUpdating reset before the calls, so a callback may ask for yet
    // another pomm and start a new routine.
    for (const OnUpdated& tell : std::exchange(self->waiting, {}))
        if (self) tell(*self);
}

EventPommController& EventPommController::Replace(GameObject& model, int charaId) {
    StopLoopSE();
    const Ref<GameObject> place = CharaRoot();
    GameObject& object = Utility::InstantiateSceneObject(model, place);
    object.name = MODEL_NAME;
    object.Transform().scale = Vec3(1);
    // Needed before the state is taken over, which skips the motion if either side has no
    // animator.
    AddComponentIfNotExists<Animator>(object);
    EventPommController& next = object.AddComponent<EventPommController>();
    // Set on the old controller, because the new one copies its id from there.
    currentCharaID = charaId;
    next.KeepStateFromOldChara(*this, false);
    next.waiting = std::exchange(waiting, {});
    next.isUpdating = true;
    object.SetLayerOfAll(place->layer);
    if (const auto shadow = next.CharaModelShadow()) shadow->Rebind(object);
    // Last, as all of the above still reads from the old object.
    Object().Destroy();
    return next;
}

void EventPommController::Clear() {
    HideChara();
    for (const auto& child : Object().Children()) child->SetActive(false);
    currentCharaID = -1;
}

// ---- Its motions and its face

bool EventPommController::ChangeAnimatorController(Ref<AnimatorController> controller, bool resets,
                                                   bool startsAnywhere) {
    const auto animator = AnimatorUnit();
    if (!animator) return false;
    // Read before the controller is exchanged, while the old motion is still there.
    AnimatorState state = animator->CurrentState();
    const auto parameters = animator->Parameters();
    animator->SetController(controller);
    animator->Rebind();
    if (startsAnywhere) state.normalizedTime = Utility::NewRandom().Value();
    // Without a reset both state and parameters go on. With a reset and startsAnywhere the same
    // state plays from a random point without the old parameters; with a reset alone nothing is
    // carried over.
    if (!resets) GoOn(*animator, state, parameters);
    else if (startsAnywhere) GoOn(*animator, state, {});
    // Other clips may call for other sounds, or for the face.
    ScanAnimationEvent();
    return true;
}

void EventPommController::BeforeScanAnimationEvent() {
    EventPommBase::BeforeScanAnimationEvent();
    // The scan only ever adds to this flag, so it has to begin at false.
    isUsedFaceController = false;
}

void EventPommController::OnScanAnimationEvent(const ClipEvent& event) {
    EventPommBase::OnScanAnimationEvent(event);
    isUsedFaceController |= ToLower(event.method) == ToLower(CharaModelFaceControl::ChangeFaceByMotionFuncName);
}

void EventPommController::OnInit() {
    auto face = Object().GetComponent<CharaModelFaceControl>();
    // Added only where a scanned clip changes the face and somebody is there; one that the model
    // already has is set up in any case.
    if (!face && isUsedFaceController && currentCharaID >= 0) face = Object().AddComponent<CharaModelFaceControl>();
    if (face) face->SetUp();
}

// ---- What belongs to it

GameObject& EventPommController::InstantiateObjectInJoint(GameObject& original, std::string_view joint) {
    return Utility::InstantiateSceneObject(original, FindRecursively(Object(), joint));
}

Ref<GameObject> EventPommController::CharaMovePoint() const {
    return FindRecursively(Object(), CharaModelMovePointName);
}

Ref<EventPommEquipmentController> EventPommController::EventPommEquipment() const {
    return Object().GetComponent<EventPommEquipmentController>();
}

// It sits at the place, not at the model, so a pomm without a parent has none.
Ref<CharaModelShadowControl> EventPommController::CharaModelShadow() const {
    return CharaRoot() ? CharaRoot()->GetComponent<CharaModelShadowControl>() : nullptr;
}

bool EventPommController::IsShadowEnable() const {
    const auto shadow = CharaModelShadow();
    return shadow && shadow->ShadowRenderer() && shadow->ShadowRenderer()->IsEnabled();
}

void EventPommController::ShowShadow() {
    if (const auto shadow = CharaModelShadow()) shadow->ShowShadow();
}

void EventPommController::HideShadow() {
    if (const auto shadow = CharaModelShadow()) shadow->HideShadow();
}

}
