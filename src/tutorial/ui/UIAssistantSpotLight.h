#pragma once
#include "tutorial/ui/AssistantPointer.h"

namespace Engine {
class Sprite;
}

namespace Orbwell {

// The hole in what darkens the screen, and its bright edge.
class SpotLightImage : public Behaviour {
public:
    MEMBER_ENUM(PrimitiveLightType, int, None, Circle, Rectangle, Castle, Custom, Marker)

    void ChangeSprite(PrimitiveLightType newType);  // None leaves it as it is
    void ChangeSprite(Ref<Sprite> sprite);

private:
    void Show(PrimitiveLightType newType, Ref<Sprite> hole, Ref<Sprite> edge);

    PrimitiveLightType type = PrimitiveLightType::Circle;
    std::vector<Ref<Sprite>> holes, edges;  // from Circle on
    Ref<Image> cachedImage, subCachedImage;

    REFLECT(SpotLightImage, Behaviour, type, holes, edges, Own(cachedImage), subCachedImage)
};

// Darkens all of the screen but one thing.
class UIAssistantSpotLight : public AssistantPointer {
public:
    void SetHideAlpha(float alpha) { hidePlane->color.a = alpha; }
    void SetSizeDelta(Vec2 size) { lightTransform->SetSize(size); }
    void SetEulerAngle(Vec3 degrees) { lightTransform->SetEulerAngles(degrees); }
    SpotLightImage& Shape() const { return *spotLightImage; }

protected:
    void OpenAction(Action<> onComplete) override { FadeIn(std::move(onComplete)); }
    float CanvasGroupFadeInDuration() const override { return 0.3f; }

private:
    Ref<RectTransform> lightTransform;
    Ref<SpotLightImage> spotLightImage;
    Ref<Image> hidePlane;

    REFLECT(UIAssistantSpotLight, AssistantPointer, lightTransform, spotLightImage, hidePlane)
};

}
