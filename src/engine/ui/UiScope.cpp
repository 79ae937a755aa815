#include "engine/ui/UiScope.h"
#include "engine/GameObject.h"
#include "engine/draw/Camera.h"

namespace Engine {

UiScopes::UiScopes(const Camera& viewer) : viewer(viewer), eye(viewer.Object().Transform().WorldPlacement()) {}

const UiScope& UiScopes::Of(const GameObject& object) {
    if (const auto known = scopes.find(&object); known != scopes.end()) return known->second;
    const auto parent = object.Parent();
    UiScope scope = parent ? Of(*parent) : UiScope();

    const Transform& transform = object.Transform();
    scope.place = scope.place.At(Placement{transform.LocalPosition(), transform.rotation, transform.scale});
    if (const RectTransform* rect = transform.AsRect())
        if (const Ref<Canvas> canvas = rect->OwnCanvas()) Enter(*canvas, scope);
    if (const auto group = object.GetComponent<CanvasGroup>(); group && group->IsEnabled()) {
        const UiScope& above = group->ignoresParents ? UiScope() : scope;
        scope.alpha = above.alpha * group->alpha;
        scope.isInteractable = above.isInteractable && group->isInteractable;
        scope.blocksTouches = above.blocksTouches && group->blocksTouches;
    }
    return scopes[&object] = scope;
}

void UiScopes::Enter(const Canvas& canvas, UiScope& scope) const {
    const bool isOutermost = !scope.canvas;
    scope.canvas = const_cast<Canvas*>(&canvas);
    scope.isShown &= canvas.IsEnabled() && (!viewer || !isOutermost || canvas.IsSeenBy(*viewer));
    if (isOutermost) {
        if (canvas.FillsView()) scope.place = canvas.ViewPlacement();
        scope.order.distance = glm::dot(eye.rotation * Vec3(0, 0, 1), scope.place.position - eye.position);
    }
    if (!isOutermost && !canvas.overrideSorting) return;
    scope.order.sortingLayer = int(canvas.sortingLayer);
    scope.order.sortingOrder = canvas.sortingOrder;
}

}
