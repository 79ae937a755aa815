/*
 * Plays the entrance and the idle life of a pomm on its stand. Load clears the stand and leaves
 * the model at scale zero, Drop brings it to full size and lets it fall, and Idle then loops until
 * it is stopped. Falling moves charaRoot while squashing scales modelRoot, so the two do not
 * disturb each other.
 */
#include "outgame/chara/PommStand.h"
#include "core/sound/PlaySE.h"
#include "engine/base/Random.h"
#include "engine/tween/Tween.h"
#include "outgame/map/MapChara.h"
#include "photo/SE_ID.h"

namespace Orbwell {

constexpr float SequenceStartDelay = 0.1f;
constexpr float PommDropHeight = 70;
constexpr float PommDropTime = 0.2f;
constexpr float PommDropSpace = 0.15f;
constexpr Vec3 PommDropScaleChangeWidth{1.2f, 0.8f, 1.2f};
constexpr Vec3 PommDropScaleChangeHeight{0.9f, 1.1f, 0.9f};

constexpr const char* IDLE = "IdleB";
constexpr std::array StandReactMotionName{"MyPommReactA", "MyPommReactB", "MyPommReactC"};
constexpr float FIRST_REACTION_TIME = 2;
constexpr float STAND_REACTION_INTERVAL = 3;
constexpr float MOTION_PAUSE = 0.1f;

Routine PommStand::Load(int charaId) {
    Clear();
    co_await chara->Load(charaId, IDLE);
}

void PommStand::Clear() {
    // A tween left over from an earlier drop would go on moving or scaling the next model.
    for (const Ref<Transform>& part : {charaRoot, modelRoot}) KillTweens(RefBase(part));
    modelRoot->scale = Vec3(0);
    chara->Clear();
}

bool PommStand::HasModel() const { return chara->IsShown(); }

Routine PommStand::Drop() {
    charaRoot->position.y = PommDropHeight;
    modelRoot->scale = Vec3(1);
    co_await AnchoredMoveTo(charaRoot, Vec2(0), PommDropTime).SetDelay(SequenceStartDelay).SetEase(Ease::InCubic);
    PlaySE(SE_ID::CAMERA_POMM_LANDING);
    // Flat and wide, then tall and thin, then back to normal. With the delay and the fall this
    // makes 0.1 + 0.2 + 3 * 0.15 = 0.75 seconds.
    for (const Vec3 scale : {PommDropScaleChangeWidth, PommDropScaleChangeHeight, Vec3(1)})
        co_await ScaleTo(modelRoot, scale, PommDropSpace).SetEase(Ease::InOutCubic);
}

Routine PommStand::Idle() {
    chara->Play(IDLE);
    co_await Seconds(FIRST_REACTION_TIME);
    for (;;) {
        co_await PlayAnimation(StandReactMotionName[GameRandom().Range(0, int(StandReactMotionName.size()))]);
        chara->Play(IDLE);
        // A StateLength of 1 leaves a wait of 2 seconds; one of 2.5 would leave 0.5, which is
        // raised to 1.
        co_await Seconds(std::max(STAND_REACTION_INTERVAL - chara->StateLength(), 1.f));
    }
}

Routine PommStand::PlayAnimation(std::string state) {
    chara->Play(state);
    co_await NextFrame();
    co_await NextFrame();  // by when the animator has taken it up
    // With no length to go by it returns at once, without the pause.
    if (chara->StateLength() > 0) co_await Seconds(chara->StateLength() + MOTION_PAUSE);
}

}
