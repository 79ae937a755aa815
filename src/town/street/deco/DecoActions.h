#pragma once
#include "core/Game.h"
#include "engine/animation/Curve.h"

// What a decoration can be told to do. FIELDS has the arguments in the order in which content gives them, with what
// holds for those that it leaves out. Ids are places in the lists of the decoration's template: a TargetID is one of
// its animators where it is about motions, and else one of its objects, as a ParentID is; a PommID is one of its pomms.
namespace Orbwell::DecoAction {

// ---- Motions

struct PlayMotionAction {
    int TargetID = 0;
    std::string MotionName;
    bool IsWaitEndMotion = false;
    FIELDS(TargetID, MotionName, IsWaitEndMotion)
};

struct PlayPommMotionAction {
    int PommID = 0;
    std::string MotionName;
    bool IsWaitEndMotion = false;
    FIELDS(PommID, MotionName, IsWaitEndMotion)
};

ENUM(AnimationValueType, int, Bool, Float, Int, SetTrigger, ResetTrigger)

struct SetAnimationParamAction {
    int TargetID = 0;
    std::string Key;
    AnimationValueType Type = AnimationValueType::Bool;
    std::string Value;
    FIELDS(TargetID, Key, Type, Value)
};

struct SetPommAnimationParamAction {
    int PommID = 0;
    std::string Key;
    AnimationValueType Type = AnimationValueType::Bool;
    std::string Value;
    FIELDS(PommID, Key, Type, Value)
};

struct SetAnimationSpeedAction {
    int TargetID = 0;
    float Speed = 0;
    FIELDS(TargetID, Speed)
};

struct SetPommAnimationSpeedAction {
    int PommID = 0;
    float Speed = 0;
    FIELDS(PommID, Speed)
};

// ---- Who hangs on what

struct PommChangeParentAction {
    int PommID = 0;
    int TargetID = 0;
    bool WorldPositionStays = false;
    FIELDS(PommID, TargetID, WorldPositionStays)
};

struct PommChangeParentEndAction {
    int PommID = 0;
    bool WorldPositionStays = false;
    FIELDS(PommID, WorldPositionStays)
};

struct ChangeParentAction {
    int TargetID = 0;
    int ParentID = 0;
    bool ResetTransform = false;
    bool WorldPositionStays = false;
    FIELDS(TargetID, ParentID, ResetTransform, WorldPositionStays)
};

struct ChangeParentToPommAction {
    int TargetID = 0;
    int PommID = 0;
    bool ResetTransform = false;
    bool WorldPositionStays = false;
    std::string JointName;  // empty: the model itself
    FIELDS(TargetID, PommID, ResetTransform, WorldPositionStays, JointName)
};

struct SetObjectActiveAction {
    int TargetID = 0;
    bool Active = false;
    FIELDS(TargetID, Active)
};

// ---- Sounds. The volume may follow the angle of something that turns.

struct PlaySEAction {
    int SEID = 0;
    float Volume = 1;
    float Pitch = 1;
    bool Loop = false;
    Curve RotationVolume{{{0, 1}, {360, 1}}};
    int RotationVolumeTarget = 0;
    FIELDS(SEID, Volume, Pitch, Loop, RotationVolume, RotationVolumeTarget)
};

struct PlayJingleAction : PlaySEAction {};

struct StopLoopAudioAction {
    int AudioID = 0;
    bool IsForceStop = false;
    bool IsFadeOut = false;
    float FadeDuration = 0.5f;
    FIELDS(AudioID, IsForceStop, IsFadeOut, FadeDuration)
};

// ---- What comes next, and when

struct WaitAction {
    float WaitTime = 0;
    FIELDS(WaitTime)
};

struct RandomWaitAction {
    float WaitRangeMin = 0;
    float WaitRangeMax = 0;
    FIELDS(WaitRangeMin, WaitRangeMax)
};

struct GoToEventAction {
    int EventID = 0;
    FIELDS(EventID)
};

struct RandomGoToEventAction {
    int EventID = 0;
    int Percent = 0;
    FIELDS(EventID, Percent)
};

// ---- The small game

struct MiniGameStartWaitAction {
    int PommID = 0;
    float PommRotation = 180;  // towards the player
    FIELDS(PommID, PommRotation)
};

struct MiniGameStartAction {
    void ListFields(Fields&) {}
};

// Whoever can do all that.
class IAction {
public:
    virtual ~IAction() = default;
    virtual void Wait(const WaitAction& action) = 0;
    virtual void PlayMotion(const PlayMotionAction& action) = 0;
    virtual void SetAnimationParam(const SetAnimationParamAction& action) = 0;
    virtual void PlayPommMotion(const PlayPommMotionAction& action) = 0;
    virtual void SetPommAnimationParam(const SetPommAnimationParamAction& action) = 0;
    virtual void PommChangeParent(const PommChangeParentAction& action) = 0;
    virtual void PommChangeParentEnd(const PommChangeParentEndAction& action) = 0;
    virtual void PlaySE(const PlaySEAction& action) = 0;
    virtual void PlayJingle(const PlayJingleAction& action) = 0;
    virtual void MiniGameStartWait(const MiniGameStartWaitAction& action) = 0;
    virtual void MiniGameStart(const MiniGameStartAction& action) = 0;
    virtual void SetAnimationSpeed(const SetAnimationSpeedAction& action) = 0;
    virtual void SetPommAnimationSpeed(const SetPommAnimationSpeedAction& action) = 0;
    virtual void GoToEvent(const GoToEventAction& action) = 0;
    virtual void RandomGoToEvent(const RandomGoToEventAction& action) = 0;
    virtual void RandomWait(const RandomWaitAction& action) = 0;
    virtual void ChangeParent(const ChangeParentAction& action) = 0;
    virtual void ChangeParentToPomm(const ChangeParentToPommAction& action) = 0;
    virtual void StopLoopAudio(const StopLoopAudioAction& action) = 0;
    virtual void SetObjectActive(const SetObjectActiveAction& action) = 0;
};

}
