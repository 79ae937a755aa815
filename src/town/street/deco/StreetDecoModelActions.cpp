/*
 * Carries out the notes that the sequence loop plays. Each one finds its targets by index among
 * the transforms, animators and pomms. Notes that take time set isPause, which holds the loop, and
 * a routine or callback clears it when the time, the motion, the tap or the game is over. Jumps
 * only change currentEvent, and the loop goes on from there. Both are shared with the loop, so a
 * note that pauses must have something that ends the pause.
 */
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/NoteArguments.h"
#include "core/util/SceneObjects.h"
#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/physics/Physics3D.h"
#include "town/pomm/TownCharaModel.h"
#include "town/pomm/TownPommEmotion.h"
#include "town/pomm/TownPommParts.h"
#include "town/street/deco/MiniGame.h"
#include "town/street/deco/StreetDecoModel.h"

// What the notes of a decoration do. Those that name something that isn't there do nothing.
namespace Orbwell {

using namespace DecoAction;

template<class T>
static Ref<T> At(const std::vector<Ref<T>>& list, int index) {
    // Null for an index out of range, negative ones included, which the callers take as nothing to
    // do.
    return index >= 0 && index < int(list.size()) ? list[std::size_t(index)] : nullptr;
}

static Ref<Animator> AnimatorOf(const StreetDecoPomm* pomm) { return pomm ? pomm->GetAnimator() : nullptr; }

// ---- Motions

void StreetDecoModel::Play(Ref<Animator> animator, const std::string& motion, bool isWaitEnd) {
    if (!animator) return;
    animator->Play(motion);
    // Without this the loop goes straight on to the next note while the motion plays.
    if (isWaitEnd) StartRoutine(PauseForMotion(animator));
}

// The animator must be there; Play has checked that before it starts this.
Routine StreetDecoModel::PauseForMotion(Ref<Animator> animator) {
    isPause = true;
    co_await animator->OnePass();
    isPause = false;
}

void StreetDecoModel::PlayMotion(const PlayMotionAction& action) {
    Play(At(animators, action.TargetID), action.MotionName, action.IsWaitEndMotion);
}

void StreetDecoModel::PlayPommMotion(const PlayPommMotionAction& action) {
    Play(AnimatorOf(GetPomm(action.PommID)), action.MotionName, action.IsWaitEndMotion);
}

// Serves the notes for animators and for pomms alike, as both have Key, Value and Type. The value
// comes as text and is read according to the type; triggers need only the key.
static void SetParam(Ref<Animator> animator, const auto& action) {
    if (!animator) return;
    const std::vector<std::string> texts{action.Value};
    const NoteArguments value{texts};
    switch (action.Type) {
        case AnimationValueType::Bool: return animator->SetBool(action.Key, value.Flag(0));
        case AnimationValueType::Float: return animator->SetFloat(action.Key, value.Number(0));
        case AnimationValueType::Int: return animator->SetInteger(action.Key, value.Int(0));
        case AnimationValueType::SetTrigger: return animator->SetTrigger(action.Key);
        case AnimationValueType::ResetTrigger: return animator->ResetTrigger(action.Key);
    }
}

void StreetDecoModel::SetAnimationParam(const SetAnimationParamAction& action) {
    SetParam(At(animators, action.TargetID), action);
}

void StreetDecoModel::SetPommAnimationParam(const SetPommAnimationParamAction& action) {
    SetParam(AnimatorOf(GetPomm(action.PommID)), action);
}

void StreetDecoModel::SetAnimationSpeed(const SetAnimationSpeedAction& action) {
    if (const auto animator = At(animators, action.TargetID)) animator->speed = action.Speed;
}

void StreetDecoModel::SetPommAnimationSpeed(const SetPommAnimationSpeedAction& action) {
    if (const auto animator = AnimatorOf(GetPomm(action.PommID))) animator->speed = action.Speed;
}

// ---- Who hangs on what

static void Hang(Ref<GameObject> object, Ref<GameObject> parent, bool isPlaceKept, bool isReset) {
    if (!object || !parent) return;
    // With the world placement kept, the object stays where it is seen. With local values it keeps
    // its offset and so jumps along to the new parent.
    object->SetParent(*parent, isPlaceKept ? Keep::WorldPlacement : Keep::LocalValues);
    // After the change of parent, so that it is the placement under the new one that is reset,
    // whichever was kept.
    if (isReset) Initialize(object->Transform());
}

static Ref<GameObject> ModelOf(const StreetDecoPomm* pomm) {
    return pomm && pomm->model ? Ref<GameObject>(pomm->model->Object()) : nullptr;
}

// Not reset, so he keeps the placement that the note asks for. PommChangeParentEnd is the way
// back.
void StreetDecoModel::PommChangeParent(const PommChangeParentAction& action) {
    Hang(ModelOf(GetPomm(action.PommID)), At(transforms, action.TargetID), action.WorldPositionStays, false);
}

void StreetDecoModel::PommChangeParentEnd(const PommChangeParentEndAction& action) {
    // Back under the root of his own place, and reset there, so that nothing remains of where he
    // hung in between.
    if (const auto* pomm = GetPomm(action.PommID))
        Hang(ModelOf(pomm), pomm->rootTrans, action.WorldPositionStays, true);
}

void StreetDecoModel::ChangeParent(const ChangeParentAction& action) {
    Hang(At(transforms, action.TargetID), At(transforms, action.ParentID), action.WorldPositionStays,
         action.ResetTransform);
}

void StreetDecoModel::ChangeParentToPomm(const ChangeParentToPommAction& action) {
    const auto model = ModelOf(GetPomm(action.PommID));
    // Without a joint name the thing hangs on the model itself. Should the pomm be replaced later,
    // HandOver finds the joint by this same name.
    Hang(At(transforms, action.TargetID), action.JointName.empty() ? model : FindRecursively(model, action.JointName),
         action.WorldPositionStays, action.ResetTransform);
}

void StreetDecoModel::SetObjectActive(const SetObjectActiveAction& action) {
    SetActiveCheck(At(transforms, action.TargetID), action.Active);
}

// ---- Sounds

void StreetDecoModel::PlaySound(const PlaySEAction& action, bool isJingle) {
    // After the decoration has begun to go, its sounds fade out, and a new one would be heard
    // beyond that. The volume given here is the one for the start; OnFrame keeps it up to date.
    if (!isPutAwayStart)
        sounds.Play(action, isJingle, At(transforms, action.RotationVolumeTarget), GetDistanceVolumeRate());
}

void StreetDecoModel::PlaySE(const PlaySEAction& action) { PlaySound(action, false); }
void StreetDecoModel::PlayJingle(const PlayJingleAction& action) { PlaySound(action, true); }
void StreetDecoModel::StopLoopAudio(const StopLoopAudioAction& action) { sounds.Stop(action); }

// ---- What comes next, and when

Routine StreetDecoModel::PauseFor(float seconds) {
    // Shared by the fixed and the random wait. The loop looks at the flag after the note and goes
    // on in a frame after it is cleared.
    isPause = true;
    co_await Seconds(seconds);
    isPause = false;
}

void StreetDecoModel::Wait(const WaitAction& action) { StartRoutine(PauseFor(action.WaitTime)); }

void StreetDecoModel::RandomWait(const RandomWaitAction& action) {
    StartRoutine(PauseFor(GameRandom().Range(action.WaitRangeMin, action.WaitRangeMax)));
}

// Before the note, as the sequence goes one further.
void StreetDecoModel::GoToEvent(const GoToEventAction& action) {
    // To go to 3 this sets 2, and the loop's step makes it 3. For 0 it is -1 for a moment. A
    // negative id leaves the order as it is.
    if (action.EventID >= 0) currentEvent = action.EventID - 1;
}

void StreetDecoModel::RandomGoToEvent(const RandomGoToEventAction& action) {
    // Draws 0 to 99, so a Percent of 30 jumps for 0 to 29. With 0 it doesn't jump at all, and with
    // 100 each time.
    if (GameRandom().Range(0, 100) < action.Percent) GoToEvent({action.EventID});
}

// ---- The small game

// A pomm asks the player for it.
void StreetDecoModel::MiniGameStartWait(const MiniGameStartWaitAction& action) {
    const auto* asking = GetPomm(action.PommID);
    // Left before the pause is set: with nobody to tap, nothing would end it.
    if (!asking || !asking->model) return;
    isPause = true;
    const auto parts = asking->parts;
    const auto model = asking->model;
    parts->Emotion().ShowEmotion(TownPommWish::QUEST, true);
    model->Object().Transform().SetEulerAngles({0, action.PommRotation + 180, 0});  // models look at the viewer
    parts->SetOnTap({this, [this, parts, model] {
                         // While decorations are moved about a tap counts for nothing, and he goes
                         // on asking.
                         if (isDecoMove()) return;
                         Orbwell::PlaySE(SE_ID::APPEAR_MENU_WINDOW);
                         parts->Emotion().HideEmotion();
                         parts->SetOnTap({});
                         model->Object().Transform().SetEulerAngles(Vec3(0));
                         isPause = false;
                     }});
}

void StreetDecoModel::MiniGameStart(const MiniGameStartAction&) {
    // Without a game there is no end to wait for, so the sequence goes on at once.
    if (!miniGame) return;
    isPause = true;
    miniGame->Play({this, [this] {
                        // The ban is lifted first, or the next late frame would switch the
                        // collider off again. Lifting alone doesn't switch it on, so the owner is
                        // asked below whether it can be tapped now.
                        SetForceColliderOff(false);
                        isPause = false;
                        if (boxCollider) boxCollider->SetEnabled(isColliderEnable());
                    }});
}

}
