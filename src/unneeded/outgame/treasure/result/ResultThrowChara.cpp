/*
 * Lets a pomm model carry a pile of objects and throw them one by one to a new parent. Initialize
 * comes first, as it finds the joint and the animator that the other methods use. HaveItObj adds
 * to the pile, Throw picks from it by index, and IsCompleteThrow watches until the objects have
 * been hidden.
 */
#include "unneeded/outgame/treasure/result/ResultThrowChara.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/tween/Tween.h"
#include "ui/model/CharaModelFaceControl.h"

namespace Orbwell {

constexpr std::string_view FollowJointName = "Spine1Top";
constexpr float PILE_STEP = 0.03f;
constexpr float THROW_DELAY = 0.25f, THROW_SECONDS = 0.5f;

void ResultThrowChara::Initialize(Ref<AnimatorController> controller, float scale, int layer) {
    Object().SetLayerOfAll(layer);
    // A smaller scale is raised to 1: 0.8 becomes 1, while 1.5 stays.
    Object().Transform().scale = Vec3(std::max(1.f, scale));
    // The search does not stop at a match, so the last joint of that name is kept.
    for (const auto& joint : Object().FindComponents<Engine::Transform>(Inactive::Include))
        if (joint->Object().name == FollowJointName) FollowJoint = joint->Object();
    animator = Object().FindComponent<Animator>(Inactive::Include);
    animator->SetController(controller);
    if (const auto face = Object().FindComponent<CharaModelFaceControl>(Inactive::Include)) face->SetUp();
}

void ResultThrowChara::HaveItObj(GameObject& object, Ref<GameObject> effect) {
    object.SetParent(*FollowJoint, Keep::LocalValues);
    // Counted before this object is added: the first lies at 0 and the third at 0.06.
    object.Transform().SetLocalPosition({0, PILE_STEP * float(held.size()), 0});
    object.Transform().scale = Vec3(1);
    if (effect) {
        effect->SetParent(object, Keep::LocalValues);
        effect->Transform().SetLocalPosition(Vec3(0));
        effect->SetActive(false);
    }
    // Takes over the layer that Initialize gave the model.
    object.SetLayerOfAll(Object().layer);
    object.SetActive(true);
    held.push_back({object, effect});
}

void ResultThrowChara::Throw(std::size_t index, Vec3 target, GameObject& newParent, Action<> onComplete) {
    // An index beyond the pile throws here, before anything is moved.
    const Ref<GameObject> object = held.at(index).object;
    // Keeps its place in the world, so the flight starts from the hand; target is then local to
    // the new parent.
    object->SetParent(newParent, Keep::WorldPlacement);
    Utility::SetActiveSceneObject(held[index].effect, true);
    // Lands 0.75 seconds after the call. onComplete runs before the object is hidden, so
    // IsCompleteThrow is still false inside it.
    LocalMoveTo(object->Transform(), target, THROW_SECONDS).SetDelay(THROW_DELAY).OnComplete([=] {
        onComplete();
        Utility::SetActiveSceneObject(object, false);
    });
}

bool ResultThrowChara::IsCompleteThrow() const {
    // Entries stay in held after a throw, so being hidden is what marks them done. An empty pile
    // counts as complete.
    return std::ranges::none_of(held, [](const Held& one) { return one.object && one.object->IsActive(); });
}

void ResultThrowChara::Play(std::string_view state) { animator->Play(state); }

bool ResultThrowChara::IsPlaying(std::string_view state) const {
    const AnimatorState current = animator->CurrentState();
    // An empty name accepts whatever state is current. From a normalizedTime of 1 on, the state
    // counts as finished, even if it loops.
    return (state.empty() || current.IsName(state)) && current.normalizedTime < 1;
}

}
