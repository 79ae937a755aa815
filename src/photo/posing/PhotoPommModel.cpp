/*
 * Brings a pomm's model into the photo studio and lets fingers pose it. Init starts Load, which
 * awaits the assets and then calls BeginGlide; the glide ends in Land when OnFrame finds the
 * target reached, when the pomm hits something or when the phone is turned. The body tells the
 * phases apart: it moves freely during the glide and is kinematic afterwards, and drags, pinches
 * and twists are ignored until then.
 */
#include "photo/posing/PhotoPommModel.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/PlaySE.h"
#include "core/util/SceneObjects.h"
#include "engine/animation/Animator.h"
#include "engine/device/Device.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "model/chara/Chara.h"
#include "photo/SE_ID.h"
#include "photo/studio/PhotoStudio.h"
#include "ui/loading/Waiting.h"
#include "ui/model/CharaFigure.h"
#include "ui/model/CharaModelFaceControl.h"

namespace Orbwell {

constexpr float GLIDE_WAY = 6.2f;    // from outside of the picture, in heights of a pomm
constexpr float GLIDE_SPEED = 4.9f;  // each second
constexpr float minSize = 0.3f, maxSize = 3;
constexpr float RotateCorrection = 500;  // degrees for a drag across the screen

constexpr float PINCH_STEP = 10, SIZE_PER_PIXEL = 0.005f;
constexpr float TWIST_STEP = 1, TURN_PER_TWIST = 1.5f;

constexpr float downRate = -0.43f;  // of the shadow
constexpr const char* HIP = "Spine1Bottom";

// ---- The shadow

void PhotoStudioCharaModelShadow::SetUp(Ref<Transform> target) {
    followTarget = target;
    Hide();
}

void PhotoStudioCharaModelShadow::Show() {
    shadowRenderer->SetEnabled(true);
    Follow();
}

void PhotoStudioCharaModelShadow::Hide() { shadowRenderer->SetEnabled(false); }
bool PhotoStudioCharaModelShadow::isShowShadow() const { return shadowRenderer->IsEnabled(); }

// It faces the player however its pomm is turned, or it would be a line.
void PhotoStudioCharaModelShadow::Follow() {
    if (!followTarget) return;
    Transform& own = Object().Transform();
    own.SetWorldPosition(followTarget->WorldPosition());
    // Must come after the world position, which also changes the local height; the other way round
    // the shadow would lie at the hip.
    own.position.y = downRate;
    const Vec3 up = Object().Parent()->Transform().WorldPlacement().rotation * Vec3(0, 1, 0);
    // Only the x and y of the parent's up count. Pointing up, (0, 1), it gives 0 degrees, and
    // pointing left, (-1, 0), it gives atan2(1, 0), which is 90.
    own.SetWorldPose(own.WorldPosition(), Turned(glm::degrees(std::atan2(-up.x, up.y))));
}

// ---- Coming

void PhotoPommModel::Init(PhotoStudio& studio, const Net::Chara& chara, Vec3 landingPoint) {
    photoStudio = studio;
    charaId = chara.Id;
    targetPosition = landingPoint;
    isPortrait = studio.IsPortrait();
    shadow->SetUp(nullptr);
    StartRoutine(Load(chara.ModelMiddleAssetName()));
}

// Its middle is in the middle of its object, about which it turns and grows.
Routine PhotoPommModel::Load(std::string modelBundle) {
    const auto figure = std::make_shared<CharaFigure>();
    {
        const Guard busy = Waiting::Plain();
        co_await CharaFigure::Load(charaId, motions, figure);
        holder = (co_await AssetBundleLoader::I()->LoadSync(modelBundle, {.isOptional = true})).value;
    }
    const Ref<GameObject> model = figure->Instantiate(Object());
    // Without a model no body is made either, so IsGliding stays false and the finger methods
    // return at once.
    if (!model) co_return photoStudio->DeletePommModel(*this);
    model->Transform().position = {0, -0.5f, 0};
    model->SetLayerOfAll(Object().layer);
    animator = model->FindComponent<Animator>();
    faceControl = model->FindComponent<CharaModelFaceControl>();
    faceControl->SetUp(false);
    if (const auto hip = FindRecursively(model, HIP)) shadow->SetUp(hip->Transform());
    BeginGlide();
}

void PhotoPommModel::BeginGlide() {
    PlaySE(SE_ID::CAMERA_POMM_DROP);
    // From 6.2 above the target at 4.9 a second, the way takes about 1.3 seconds if nothing stops
    // it.
    Object().Transform().SetWorldPose(targetPosition + Up() * GLIDE_WAY, photoStudio->Turn());
    charaCollider = Object().AddComponent<BoxCollider3D>();
    // Calls of SetColliderEnable before this had no collider to act on, so the studio's present
    // state is read here.
    SetColliderEnable(photoStudio->PhotoState() != PhotoStudio::State::Create);
    charaRigidbody = Object().AddComponent<Body3D>();
    charaRigidbody->SetUsesGravity(false);
    // Free only along the line of the glide and unable to turn, so a hit can't push it aside or
    // tip it over.
    charaRigidbody->SetFreedom(glm::abs(Up()), Vec3(0));
    charaRigidbody->SetVelocity(Up() * -GLIDE_SPEED);
}

Vec3 PhotoPommModel::Up() const { return isPortrait ? Vec3(0, 1, 0) : Vec3(1, 0, 0); }

void PhotoPommModel::OnFrame() {
    if (!IsGliding()) return;
    Transform& place = Object().Transform();
    // This is the height left along Up. One frame may carry the pomm past the target, by up to
    // 0.16 at 30 frames a second, which is why it is then put there exactly.
    if (glm::dot(place.WorldPosition() - targetPosition, Up()) > 0) return;
    place.SetWorldPosition(targetPosition);
    Land();
}

// Onto another pomm, where it stays.
void PhotoPommModel::OnCollisionEnter(const Contact3D&) {
    if (IsGliding()) Land();
}

// Never outside of the picture, where no finger reaches it.
void PhotoPommModel::Land() {
    const Vec2 screen = Device::I().screenSize, picture = photoStudio->PictureSize();
    // The picture lies in the middle of the screen: 1000 wide on a screen of 1200, it spans 100 to
    // 1100.
    const Rect seen{(screen - picture) / 2.f, (screen + picture) / 2.f};
    Transform& place = Object().Transform();
    if (!seen.Contains(photoStudio->PommCamera()->WorldToScreen(place.WorldPosition())))
        place.SetWorldPosition(targetPosition);
    charaRigidbody->SetVelocity(Vec3(0));
    // From here on IsGliding is false, so later frames and collisions don't land it again.
    charaRigidbody->SetKinematic(true);
    PlaySE(SE_ID::CAMERA_POMM_LANDING);
}

// It turns with the phone. One that is still gliding stays where it is.
void PhotoPommModel::UpdateRotate(bool newPortrait) {
    if (newPortrait == isPortrait) return;
    // Before isPortrait changes, since Up depends on it and OnFrame would go on measuring the
    // glide along the wrong axis.
    if (IsGliding()) Land();
    isPortrait = newPortrait;
    Turn(Turned(isPortrait ? 90 : -90));
}

// ---- Fingers

void PhotoPommModel::SetColliderEnable(bool isEnabled) { SetEnableCheck(charaCollider, isEnabled); }

void PhotoPommModel::OnPointerDown(Pointer&) {
    if (Input::I().touches.size() <= 1) photoStudio->SelectPommModel(*this);
}

void PhotoPommModel::OnDragPosition(Vec2 delta) {
    if (!charaRigidbody || IsGliding()) return;
    Transform& place = Object().Transform();
    if (currentState == State::Move) {
        const Camera& camera = *photoStudio->PommCamera();
        const float depth = PhotoStudio::modelScreenZ;
        // The difference of two points at the same depth leaves the drag's way in the world,
        // without the camera's own position.
        place.SetWorldPosition(place.WorldPosition() + camera.ScreenToWorld({delta, depth}) -
                               camera.ScreenToWorld({0, 0, depth}));
    }
    if (currentState == State::Rotate) {
        // A drag across the whole width turns a pomm of size 1 by 500 degrees and one of size 2 by
        // 250.
        const Vec2 way = delta * (RotateCorrection / place.scale.x / Device::I().screenSize.x);
        Turn(FromEuler({way.y, -way.x, 0}));
    }
}

// Small changes add up until they count.
void PhotoPommModel::OnDoubleTouch(const Touch& first, const Touch& second) {
    if (!charaRigidbody || IsGliding()) return;
    const Vec2 way = second.position - first.position;
    const float newDistance = glm::length(way), newAngle = glm::degrees(std::atan2(way.y, way.x));
    // The second finger's first touch only sets the starting values, or the difference from the
    // last gesture would make the pomm jump.
    if (second.phase == Touch::Phase::Began) {
        distance = newDistance;
        angle = newAngle;
        return;
    }
    Transform& place = Object().Transform();
    // A change of 12 pixels adds 12 * 0.005 = 0.06 to the size. One of 8 does nothing yet, and
    // distance keeps its old value.
    if (const float change = newDistance - distance; std::abs(change) > PINCH_STEP) {
        place.scale = Vec3(std::clamp(place.scale.x + change * SIZE_PER_PIXEL, minSize, maxSize));
        distance = newDistance;
    }
    // The remainder lies within -180 and 180, so crossing the seam of atan2 stays a small twist:
    // from 179 to -179 the difference of -358 becomes 2, and the pomm turns by 3 degrees.
    if (const float change = std::remainder(newAngle - angle, 360.f); std::abs(change) > TWIST_STEP) {
        Turn(Turned(change * TURN_PER_TWIST));
        angle = newAngle;
    }
}

// About the axes of the world, which are the player's.
void PhotoPommModel::Turn(const Quat& turn) {
    Transform& place = Object().Transform();
    place.SetWorldPose(place.WorldPosition(), turn * place.WorldPlacement().rotation);
}

// ---- Looks

void PhotoPommModel::ChangeFace(CharaModelFaceType face) {
    if (faceControl) faceControl->ChangeFace(face);
    faceIndex = face == CharaModelFaceType::Sleep ? 1 : face == CharaModelFaceType::Glad ? 2 : 0;
}

void PhotoPommModel::SetShadow(bool isShown) {
    if (isShown) shadow->Show();
    else shadow->Hide();
}

void PhotoPommModel::SetPlaying(bool isPlaying) {
    if (animator) animator->speed = isPlaying ? 1 : 0;
}

}
