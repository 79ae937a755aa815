/*
 * Declares the names of the town's motions and the body that plays them. A body is made by adding
 * this behaviour to a model and calling Initialize, which finds the joints, the animator and the
 * face control. After that, callers play motions by name, hang things on the joints and show or
 * hide the whole. Visibility is read from the skinned renderer itself, not kept in a flag of its
 * own.
 */
#pragma once
#include "core/Game.h"
#include "model/chara/Chara.h"

namespace Engine {
class Animator;
class AnimatorController;
class SkinnedMeshRenderer;
}

namespace Orbwell {

class CharaModelFaceControl;

// What pomms do in the town: states of the controller that all of them share.
namespace TownMotion {

// These strings go to the animator as they are, so each must match a state's name exactly. The
// letters don't follow the constants' order: the plain idle is IdleB and the shake is IdleA.
constexpr const char* MotionIdle = "IdleB";
constexpr const char* MotionIdleShake = "IdleA";
// Mirrored motions are states of their own, so PlayMotion needs no switch for the side.
constexpr const char* MotionIdleShakeMirror = "IdleA_mirror";
constexpr const char* MotionIdleRotate = "IdleC";
constexpr const char* MotionIdleReactionShake = "IdleD";
constexpr const char* MotionWalk = "WalkA";
constexpr const char* MotionGladQuest = "GladA";
constexpr const char* MotionBadQuest = "BadA";
constexpr const char* MotionGladTap = "GladB";
constexpr const char* MotionChatSend = "ChatA";
constexpr const char* MotionChatSendMirror = "ChatA_mirror";
constexpr const char* MotionChatRecv = "ChatB";
constexpr const char* MotionCharRecvMirror = "ChatB_mirror";
constexpr const char* MotionGreet = "GreetA";
constexpr const char* MotionGreetMirror = "GreetA_mirror";
constexpr const char* MotionDance = "DanceA";
constexpr const char* MotionDanceMirror = "DanceA_mirror";
constexpr const char* MotionEventDance = "Com_Event_DanceA";
constexpr const char* MotionItemDeliverA = "ItemDeliverA";
constexpr const char* MotionItemDeliverB = "ItemDeliverB";
constexpr const char* MotionItemDeliverC = "ItemDeliverC";
constexpr const char* MotionItemDeliverD = "ItemDeliverD";
constexpr const char* MotionItemReceiveA = "ItemReceiveA";
constexpr const char* MotionItemReceiveB = "ItemReceiveB";
constexpr const char* MotionShoppingStart = "ShoppingA";
constexpr const char* MotionShoppingComplete = "ShoppingB";
constexpr const char* MotionFriendRequest = "OdekakeA";
constexpr const char* MotionCameBack = "OdekakeB";
constexpr const char* MotionFall = "FallA";
constexpr const char* MotionBound = "BoundA";
constexpr const char* MotionTapUpset = "TapUpset";
constexpr const char* MotionTapInvite = "TapInvite";
constexpr const char* MotionTapFail = "TapFail";
constexpr const char* MotionParadeSign = "ParadeStart";
constexpr const char* MotionRoll = "RollA";
constexpr const char* MotionMiniGameClear = "Clear";
constexpr const char* MotionMiniGameEnlarge = "TapEnlarge";
constexpr const char* MotionMiniGameSneeze = "TapSneezeA";
constexpr const char* MotionMiniGameSneezeMobPomm = "TapSneezeB";
constexpr const char* MotionDecoWatching = "DecoWatching";
constexpr const char* MotionDecoWant = "DecoWant";
constexpr const char* MotionDecoWantBack = "DecoWant_Back";
constexpr const char* MotionDecoWantBackRight = "DecoWant_Back_Right";
constexpr const char* MotionDecoGlad = "DecoGlad";
constexpr const char* MotionTurnJump = "TurnJump";

}

// The body of somebody in the town.
class TownCharaModel : public Behaviour {
public:
    // To be called once the model's children exist, as joints and renderer are looked up by
    // searching them. Without enableFacial the face control is still added, but not set up.
    void Initialize(Ref<AnimatorController> motions, bool enableFacial);

    // The start is a share of the motion's length: 0 plays it from the beginning, 0.5 from the
    // middle.
    void PlayMotion(std::string_view motion, float normalizedTime = 0);
    void RandomPlayIdle();  // another one than the last time
    bool IsPlayMotion();    // the latest one isn't over
    // Sets a condition in the animator and plays nothing itself. The class never sets it back.
    void EndMiniGameClear();

    void ChangeFace(Net::CharaModelFaceType face);  // whatever its motions want
    // Gives the face back to the motions after ChangeFace, which holds it until then.
    void ChangeFaceEnd();

    // Round him. None leaves what is there.
    void CreateEffect(Ref<GameObject> crown);

    // False as well before Initialize, and for a model without a skinned renderer.
    bool IsShow() const;
    void Show() { SetShown(true); }
    void Hide() { SetShown(false); }

    Ref<GameObject> BaseJoint() const { return baseJoint; }      // at the foot of the spine
    Ref<GameObject> FollowJoint() const { return followJoint; }  // at its top
    Ref<GameObject> ShopItemRoot() const { return shopItemRoot; }

    // ---- Only other editions call these

    void SetMotionSpeed(float speed);

private:
    // Switches renderers, not the object, so the animator's object stays active while he is
    // hidden.
    void SetShown(bool shown);

    // The three joints are set after Initialize, if only to a fallback. stackEffect is null until
    // he gets a crown, and hangs on baseJoint.
    Ref<GameObject> baseJoint, followJoint, shopItemRoot, stackEffect;
    Ref<Animator> animator;
    Ref<SkinnedMeshRenderer> charaRenderer;
    Ref<CharaModelFaceControl> faceControl;
    bool isPlayFrame = true;  // the animator doesn't know yet
    // An index into the list of idle motions. -1 means none was played yet, so the first draw
    // isn't shifted.
    int prevIdleMotion = -1;

    REFLECT(TownCharaModel, Behaviour)
};

}
