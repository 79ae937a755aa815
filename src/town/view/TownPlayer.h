#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"
#include "engine/flow/Guard.h"
#include "engine/tween/Tween.h"

namespace Orbwell {

class TownCameraManager;
class TownInputManager;

// From where a scene of the town is looked at: a place along the road, and how far from it. A finger drags it, a flick
// lets it glide on, and the scene's own moves take it somewhere. The camera follows.
class TownPlayer : public Behaviour {
public:
    float Position = 0;
    float TargetPosition = 0;  // both are on the way to their targets
    float Depth = 0;           // 0 is near, 1 far away
    float TargetDepth = 0;
    bool MoveEnable = true;       // for fingers
    bool EnableOverflow = false;  // beyond the limits

    float PosLimitLeft() const { return posLimitLeft; }
    float PosLimitRight() const { return posLimitRight; }
    void SetLimits(float left, float right);
    float FirstViewDepth() const { return firstViewDepth; }

    // Once a frame, before the camera.
    void Update();

    // ---- Fingers. Places are pixels of the screen.

    void OnBeginDrag(Vec2 place);
    void OnDrag(Vec2 delta);
    void OnEndDrag(Vec2 place);
    void AddSpeedByFlick(float flickSpeed);
    void StopMove();  // until the next drag begins

    // ---- The scene

    void MoveTo(float position, bool isImmediate);
    void MoveDelta(float distance) { MoveTo(TargetPosition + distance, false); }
    void SetDepth(float depth, bool isImmediate);

    // Nobody can touch the town meanwhile. One move ends the one before.
    void Move(float endPosition, float endDepth, float seconds, Action<> onComplete = {});
    void MoveToPommPosition(const GameObject& pomm, Action<> onComplete = {});
    void KillMove(bool complete);

protected:
    virtual void OnUpdate() {}  // at the end of each update

    // The farther, the longer it takes. Nobody can touch anything meanwhile.
    void MoveAlong(float end, Action<> onComplete);

    // For all kinds of moves: at each step the progress from 0 to 1.
    void Play(float seconds, Ease ease, std::function<void(float)> onStep, Action<> onComplete);

    // While the camera is on its way from one pose to another: the depth counts how far.
    void PlayPose(float end, float seconds, Ease ease, Action<> onComplete);
    float InLimits(float position) const { return std::clamp(position, posLimitLeft, posLimitRight); }

    Ref<TownInputManager> townInput;
    Ref<TownCameraManager> townCamera;

private:
    void Glide(float seconds);

    // How it feels, in units of the world and seconds.
    float speedAtten = 40;
    float onTapSpeedAtten = 200;  // while a finger rests on the town
    float flickJudgeDelta = 1.2f;
    float flickJudgeTime = 0.2f;
    float flickJudge = 12;
    float toMoveSpeed = 0.75f;
    float maxSpeed = 35;
    float dragBaseZ = 0;  // what stays under the finger
    float firstViewDepth = 0.4f;
    float posLimitLeft = 0;
    float posLimitRight = 0;

    Vec2 startPos{0};  // of the drag
    double startTime = 0;
    bool isDrag = true;
    float speed = 0;

    Tween move;
    Guard blocked;  // while the move lasts

    REFLECT(TownPlayer, Behaviour, Optional(townInput), townCamera, speedAtten, onTapSpeedAtten, flickJudgeDelta,
            flickJudgeTime, flickJudge, toMoveSpeed, maxSpeed, dragBaseZ, firstViewDepth, posLimitLeft, posLimitRight)
};

}
