#pragma once
#include "core/Game.h"
#include "engine/physics/Physics3D.h"
#include "engine/ui/Pointer.h"

namespace Engine {
class Animator;
class SpriteRenderer;
struct Touch;
}

namespace Zelkor::AssetBundles {
class Holder;
}

namespace Orbwell {

namespace Net {
struct Chara;
enum class CharaModelFaceType : int;
}

class CharaModelFaceControl;
class PhotoStudio;

// Lies at one height under a pomm, and follows its hip to the side.
class PhotoStudioCharaModelShadow : public Behaviour {
public:
    void SetUp(Ref<Transform> target);
    void Show();
    void Hide();
    bool isShowShadow() const;

private:
    void OnLateFrame() override { Follow(); }
    void Follow();

    Ref<SpriteRenderer> shadowRenderer;
    Ref<Transform> followTarget;

    REFLECT(PhotoStudioCharaModelShadow, Behaviour, Own(shadowRenderer))
};

// A pomm in the photo studio. It glides into the picture, to where the finger was lifted, and from then on stands as
// the player poses it.
class PhotoPommModel : public Behaviour, public IPointerDown, public ICollision3D {
public:
    // What a drag does with it.
    MEMBER_ENUM(State, int, None, Move, Rotate)

    void Init(PhotoStudio& studio, const Net::Chara& chara, Vec3 landingPoint);

    int CharaId() const { return charaId; }
    State CurrentState() const { return currentState; }
    void ChangeState(State state) { currentState = state; }
    void SetColliderEnable(bool isEnabled);
    void UpdateRotate(bool isPortrait);  // the layout has turned

    // ---- Fingers, in pixels. Nothing of this moves one that is still gliding

    void OnDragPosition(Vec2 delta);
    void OnDoubleTouch(const Touch& first, const Touch& second);

    // ---- Looks

    void ChangeFace(Net::CharaModelFaceType face);
    int FaceIndex() const { return faceIndex; }  // 0 normal, 1 asleep, 2 glad
    void SetShadow(bool isShown);
    bool isShowShadow() const { return shadow->isShowShadow(); }
    void SetPlaying(bool isPlaying);

private:
    Routine Load(std::string modelBundle);
    void BeginGlide();
    bool IsGliding() const { return charaRigidbody && !charaRigidbody->IsKinematic(); }
    void Land();
    Vec3 Up() const;  // as the player sees it
    void Turn(const Quat& turn);

    void OnFrame() override;
    void OnPointerDown(Pointer& pointer) override;
    void OnCollisionEnter(const Contact3D&) override;

    Ref<PhotoStudioCharaModelShadow> shadow;
    std::string motions;  // the controller that all of them share

    int charaId = 0;
    State currentState = State::None;
    Ref<PhotoStudio> photoStudio;
    Vec3 targetPosition{0};
    bool isPortrait = true;

    Shared<Zelkor::AssetBundles::Holder> holder;
    Ref<Animator> animator;
    Ref<CharaModelFaceControl> faceControl;
    Ref<Body3D> charaRigidbody;
    Ref<BoxCollider3D> charaCollider;
    int faceIndex = 0;

    float distance = 0;  // between two fingers, and how they lie, when the pomm was last changed by them
    float angle = 0;

    REFLECT(PhotoPommModel, Behaviour, shadow, motions)
};

}
