/*
 * Dresses one attraction on the map and plays its change from locked to open. Create sets the
 * state and hides the object; a template makes it visible, and a name sprite turns on its box
 * collider. Sorting offsets add up in addOrderInLayer so that they can be taken back. An opening
 * runs SetOpenAttraction, one of the two Open animations, then EndOpenAttraction; these share the
 * flash material, the sprites and the materials to be put back.
 */
#include "outgame/map/attraction/AttractionIcon.h"
#include "core/Constant.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/tween/Tween.h"
#include "model/map/Attraction.h"
#include "model/map/Position.h"

namespace Orbwell {

constexpr const char* ANIMATION_ATTRACTION_FALL = "AttractionIconAppear";
constexpr float ATTRACTION_ICON_SCALE = 0.33f;
constexpr int BUBBLE_ORDER_IN_LAYER = 15;
constexpr int OPEN_ADD_ORDER_IN_LAYER = 200;
constexpr float NAME_FADE_SECONDS = 1;
constexpr float OPEN_STEP_SECONDS = 0.1f;
constexpr float OPEN_SWELL = 1.2f;
constexpr const char* FLASH = "_Flash";

AttractionIcon::AttractionIcon() = default;
AttractionIcon::~AttractionIcon() = default;

void AttractionIcon::Create(Shared<Net::Attraction> shown, Action<> onClick, bool isOpening) {
    attraction = std::move(shown);
    SetOnClick(std::move(onClick));
    // Taken once, here: the name and the sorting go by this flag, while IsOpen asks the attraction
    // anew. An icon about to open is told apart by isOpenLocation, which must be set before
    // ShowBubble reads it.
    isLock = !IsOpen();
    isOpenLocation = isOpening;

    Object().SetActive(false);
    ShowBubble();
    if (const auto& position = attraction->Position) CachedTransform().position = Net::PointOf(position->IconPosition);
    SetCircleCollirderEnable(canClick);
    SetBoxCollirderEnable(false);
    // Without a sprite IsShowName stays false, so an open icon has no name until SetNameSprite
    // brings one.
    if (IsOpen()) attractionNameSprite->sprite = nullptr;
    HideName();
}

int AttractionIcon::AttractionId() const { return attraction->Id; }
int AttractionIcon::LocationId() const { return attraction->LocationId; }
const std::string& AttractionIcon::AssetSuffix() const { return attraction->AttractionAssetSuffix; }
bool AttractionIcon::IsOpen() const { return attraction->IsOpen(); }
bool AttractionIcon::Unpublished() const { return attraction->Unpublished(); }

// ---- Its parts

void AttractionIcon::SetTemplate(Ref<GameObject>& instance, GameObject& look) {
    // A second call replaces the earlier look instead of stacking another on it.
    Utility::DestroySceneObject(instance);
    instance = Utility::InstantiateSceneObject(look, rootTran->Object());
    instance->Transform().scale = Vec3(ATTRACTION_ICON_SCALE);
    instance->Transform().position = Vec3(0);
    instance->SetLayerOfAll(Constant::LAYER_MASK_MAP);

    SetSprites(instance->FindComponents<SpriteRenderer>(Inactive::Include));
    const auto particles = instance->FindComponents<ParticleSystem>(Inactive::Include);
    for (const auto& system : particles) system->Object().Transform().scale = Vec3(ATTRACTION_ICON_SCALE);
    if (!particles.empty()) SetParticles({particles.begin(), particles.end()});
    Object().SetActive(true);
}

void AttractionIcon::SetLooksActive(bool active) {
    SetActiveCheck(attractionIconObject, active);
    SetActiveCheck(attractionLockIconObject, active);
}

void AttractionIcon::SetNameSprite(Ref<Sprite> sprite) {
    // A locked icon leaves here, so its box collider stays off.
    if (isLock || !sprite) return;
    SetBoxCollirderEnable(true);
    attractionNameSprite->sprite = sprite;
    // From pixels to world units: a plate of 200 by 50 pixels at 100 per unit gets a box of 2 by
    // 0.5.
    const Vec2 size = sprite->size / sprite->pixelsPerUnit;
    SetBoxColliderSize(size.x, size.y);
}

bool AttractionIcon::IsShowName() const { return !isOpenLocation && !isLock && attractionNameSprite->sprite; }

void AttractionIcon::ShowName() {
    if (!IsShowName()) return;
    attractionNameSprite->color.a = 1;
    attractionNameSprite->SetEnabled(true);
}

void AttractionIcon::ShowNameTween() {
    if (!IsShowName()) return;
    ShowName();
    // ShowName has just made the plate opaque; the fade has to begin from nothing.
    attractionNameSprite->color.a = 0;
    FadeTo(attractionNameSprite->color, *attractionNameSprite, 1, NAME_FADE_SECONDS);
}

void AttractionIcon::HideName() { attractionNameSprite->SetEnabled(false); }

void AttractionIcon::ShowBubble() { lockObj->SetActive(!attraction || !IsOpen() || isOpenLocation); }
void AttractionIcon::HideBubble() { lockObj->SetActive(false); }

// ---- Its place among the others

void AttractionIcon::AddIconOrderInLayer(int n) {
    addOrderInLayer += n;
    AddOrderInLayer(n);
    // The bubble rises further than its icon: with n = 30 the icon gains 30 and the bubble 45.
    if (isLock || isOpenLocation) ChargeBubbleOrderInLayer(n + BUBBLE_ORDER_IN_LAYER);
}

void AttractionIcon::ResetOrderInLayer() {
    // Keeps a second reset from taking the bubble's own 15 away again.
    if (addOrderInLayer == 0) return;
    SubOrderInLayer(addOrderInLayer);
    if (isLock || isOpenLocation) ChargeBubbleOrderInLayer(-addOrderInLayer - BUBBLE_ORDER_IN_LAYER);
    addOrderInLayer = 0;
}

void AttractionIcon::ChargeBubbleOrderInLayer(int value) {
    for (const auto& renderer : lockObj->FindComponents<Renderer>(Inactive::Include)) renderer->sortingOrder += value;
}

// ---- Directions

Routine AttractionIcon::Fall(Action<> onComplete) {
    animator->SetEnabled(true);
    animator->Play(ANIMATION_ATTRACTION_FALL);
    animator->Advance(0);  // or it would stand on the ground for one frame
    const float length = animator->CurrentState().length;
    if (length > 0) co_await Seconds(length);

    animator->Advance(length);  // the last pose is the one that stays
    // Off again, so that the animator no longer writes to the pose it has left.
    animator->SetEnabled(false);
    onComplete();
}

void AttractionIcon::SetOpenAttraction(GameObject& openLook) {
    // The locked look and the bubble rise for good: they go with the opening.
    AddIconOrderInLayer(OPEN_ADD_ORDER_IN_LAYER);
    // Taken out of the count, so a later reset leaves those 200 in place. From a count of 30 it
    // goes to 230 and back to 30.
    addOrderInLayer -= OPEN_ADD_ORDER_IN_LAYER;

    SetOpenTemplate(openLook);
    // The new look starts without the offset that the icon already has, and catches up with it
    // here.
    AddOrderInLayer(addOrderInLayer);
    attractionIconObject->SetActive(false);
    HideName();

    attractionSprites = attractionIconObject->FindComponents<SpriteRenderer>(Inactive::Include);
    if (attractionSprites.empty()) return LogError("attraction Icon Sprite not found");
    // A copy of its own, so that the flash does not show on whatever else uses the resource.
    attractionMaterial = attractionMaterialResource->Copy();
    attractionMaterial->SetFloat(FLASH, 1);
    // Read before the flash material takes its place; EndOpenAttraction puts it back.
    beforeMaterial = attractionSprites.front()->sharedMaterials;
    AddIconOrderInLayer(OPEN_ADD_ORDER_IN_LAYER);
    for (const auto& sprite : attractionSprites) sprite->sharedMaterials = {*attractionMaterial};
}

// Needs SetOpenAttraction first, since both the look to be swollen and the material to be faded
// come from there.
void AttractionIcon::OpenAttractionAnimation(Action<> onComplete) {
    Sequence sequence;
    sequence.AppendCallback({this, [this] {
                                 isOpenLocation = false;
                                 ChangeToOpenLook();
                                 Utility::DestroySceneObject(attractionLockIconObject, true);
                             }});
    const Vec3 swollen(OPEN_SWELL * ATTRACTION_ICON_SCALE);
    // Two loops of 0.1 seconds: from 0.33 up to 0.396, then back again. The highlight fades after
    // that.
    sequence.Join(ScaleTo(attractionIconObject->Transform(), swollen, OPEN_STEP_SECONDS).SetLoops(2, Loop::Yoyo));
    sequence.Append(FadeHighlight()).OnComplete(std::move(onComplete));
}

// Unlike the other opening it does not swell, and the locked look is hidden, not destroyed.
// isOpenLocation stays set until EndOpenAttraction.
void AttractionIcon::OpenCastleAnimation(Action<> onComplete) {
    Sequence sequence;
    sequence.AppendCallback({this, &AttractionIcon::ChangeToOpenLook});
    sequence.Append(FadeHighlight()).OnComplete(std::move(onComplete));
}

void AttractionIcon::ChangeToOpenLook() {
    HideBubble();
    SetActiveCheck(attractionLockIconObject, false);
    SetActiveCheck(attractionIconObject, true);
}

Tween AttractionIcon::FadeHighlight() {
    // Without a flash material a plain wait of the same length takes its place, so the sequence
    // still reaches its end.
    if (!attractionMaterial) return Engine::CallLater(this, OPEN_STEP_SECONDS, {});
    Material* material = attractionMaterial.get();
    // The setter holds a bare pointer, so the copy must not be replaced while the fade runs.
    return TweenFromTo(material, 1.f, 0, OPEN_STEP_SECONDS,
                       [material](float flash) { material->SetFloat(FLASH, flash); });
}

void AttractionIcon::EndOpenAttraction() {
    // Takes back the second lift of SetOpenAttraction, the one that was left in the count.
    SubOrderInLayer(OPEN_ADD_ORDER_IN_LAYER);
    addOrderInLayer -= OPEN_ADD_ORDER_IN_LAYER;
    for (const auto& sprite : attractionSprites)
        if (sprite) sprite->sharedMaterials = beforeMaterial;
    // Must come before ShowName, which refuses while an opening is pending.
    isOpenLocation = false;
    ShowName();
}

}
