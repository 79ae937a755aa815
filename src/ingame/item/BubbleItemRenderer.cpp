/*
 * Draws an item bubble as a back sprite, an icon and a front sprite, where the two shell sprites
 * follow the hit points. SetAssets creates the icon, and the overrides then repeat for it what the
 * base class does to the bubble: showing, scaling and changing material. GimmickRenderer adds
 * turning and lets the icon pass in front of the shell.
 */
#include "ingame/item/BubbleItemRenderer.h"
#include "ingame/bubble/BubbleManager.h"

namespace Orbwell {

Ref<Material> BubbleItemRenderer::DefaultMaterial() const { return BubbleManager::I()->bubbleItemMaterial; }
Ref<Material> BubbleItemRenderer::SelectedMaterial() const { return BubbleManager::I()->bubbleItemSelectedMaterial; }

// ---- What it shows

void BubbleItemRenderer::SetAssets(Ref<PuzzleObjectResource> object, Ref<PuzzleEffectResource> effect) {
    if (object) objectResource = object;
    // An effect without an icon leaves the shell empty, so the other methods check itemContent
    // first.
    if (!effect || !effect->iconObject) return;
    itemContent = effect->iconObject.Instantiate(*itemContentParent).Object();
    itemContent->SetLayerOfAll(Object().layer);
    // The icon may arrive while the bubble is hidden and must then stay hidden too.
    itemContent->SetActive(IsShow());
    // Kept because SetLocalScale multiplies it anew each time; scaling the current value would add
    // up.
    itemBaseLocalScale = itemContent->Transform().scale;
    effectIconRenderers = itemContent->FindComponents<SpriteRenderer>(Inactive::Include);
    SetSharedMaterial(DefaultMaterial());
}

void BubbleItemRenderer::ApplyHp(int hp) {
    if (!objectResource) return;
    const auto spriteOf = [&](const std::vector<Ref<Sprite>>& sprites) {
        // The last hit point shows the first sprite: with three sprites, 3 picks index 2, while 0
        // or 4 shows none.
        return hp >= 1 && hp <= int(sprites.size()) ? sprites[hp - 1] : nullptr;
    };
    bubbleSpriteRenderers.at(0)->sprite = spriteOf(objectResource->backSprites);
    bubbleSpriteRenderers.at(1)->sprite = spriteOf(objectResource->frontSprites);
}

void BubbleItemRenderer::SetItemContentEulerAngleZ(float angle) {
    if (itemContent) itemContent->Transform().SetEulerAngles({0, 0, angle});
}

void BubbleItemRenderer::Show() {
    BubbleRenderer::Show();
    if (itemContent) itemContent->SetActive(true);
}

void BubbleItemRenderer::Hide() {
    BubbleRenderer::Hide();
    if (itemContent) itemContent->SetActive(false);
}

// ---- How

void BubbleItemRenderer::KeepRotation(ParentPlaces& places) {
    BubbleRenderer::KeepRotation(places);
    SetUpright(*itemContentParent, places);
}

void BubbleItemRenderer::SetSharedMaterial(Ref<Material> material) {
    BubbleRenderer::SetSharedMaterial(material);
    for (const auto& icon : effectIconRenderers) icon->sharedMaterials = {material};
}

void BubbleItemRenderer::SetLocalScale(Vec3 scale) {
    BubbleRenderer::SetLocalScale(scale);
    if (itemContent) itemContent->Transform().scale = itemBaseLocalScale * scale;
}

void BubbleItemRenderer::DampedShakeOutsideAnimation(float duration, int vibrato, float scaleRate) {
    // A hard shell doesn't wobble when something knocks against it.
    if (!objectResource || !objectResource->isHard)
        BubbleRenderer::DampedShakeOutsideAnimation(duration, vibrato, scaleRate);
}

// ---- A gimmick's

float GimmickRenderer::GetItemContentEulerAngleZ() const {
    return itemContent ? itemContent->Transform().EulerAngles().z : 0;
}

void GimmickRenderer::SetFrontRendererEulerAngleZ(float angle) {
    bubbleSpriteRenderers.at(1)->Object().Transform().SetEulerAngles({0, 0, angle});
}

void GimmickRenderer::SetIconSortingOrder(int aboveFront) {
    if (!itemContent) return;
    // The icon's sprites are looked up again, as the base class keeps its list private. With the
    // front at order 5, they get 6 in front or 4 inside.
    for (const auto& icon : itemContent->FindComponents<SpriteRenderer>(Inactive::Include))
        icon->sortingOrder = bubbleSpriteRenderers.at(1)->sortingOrder + aboveFront;
}

}
