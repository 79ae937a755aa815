#pragma once
#include "ingame/bubble/BubbleRenderer.h"
#include "ingame/item/PuzzleResources.h"

namespace Orbwell {

// A shell of two pictures, the first behind and the second in front of the icon that tells what is in it.
class BubbleItemRenderer : public BubbleRenderer {
public:
    void SetAssets(Ref<PuzzleObjectResource> object, Ref<PuzzleEffectResource> effect);
    void ApplyHp(int hp);
    void SetItemContentEulerAngleZ(float angle);

    void Show() override;
    void Hide() override;
    void KeepRotation(ParentPlaces& places) override;
    void SetSharedMaterial(Ref<Material> material) override;
    void SetLocalScale(Vec3 scale) override;
    void DampedShakeOutsideAnimation(float duration, int vibrato, float scaleRate) override;

protected:
    Ref<Material> DefaultMaterial() const override;
    Ref<Material> SelectedMaterial() const override;

    Ref<GameObject> itemContentParent;
    Ref<GameObject> itemContent;  // the icon, once there is one

private:
    Ref<PuzzleObjectResource> objectResource;
    std::vector<Ref<SpriteRenderer>> effectIconRenderers;
    Vec3 itemBaseLocalScale{1};

    REFLECT(BubbleItemRenderer, BubbleRenderer, itemContentParent)
};

// That of a gimmick, which may turn as a whole.
class GimmickRenderer : public BubbleItemRenderer {
public:
    void KeepRotation(ParentPlaces&) override {}

    float GetItemContentEulerAngleZ() const;
    void SetFrontRendererEulerAngleZ(float angle);
    float ItemContentScale() const { return itemContentParent->Transform().scale.x; }
    void SetItemContentScale(float scale) { itemContentParent->Transform().scale = Vec3(scale); }
    void ShowItemContentInFront() { SetIconSortingOrder(1); }
    void ShowItemContentInside() { SetIconSortingOrder(-1); }

private:
    void SetIconSortingOrder(int aboveFront);

    REFLECT(GimmickRenderer, BubbleItemRenderer)
};

}
