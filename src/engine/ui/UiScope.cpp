/*
 * Works out what an object inherits on its way down from the root: placement, canvas, camera,
 * sorting, alpha and whether it takes touches. Of starts from the parent's scope, adds the
 * object's own transform, lets Enter apply a canvas and then applies a CanvasGroup.
 */
#include "engine/ui/UiScope.h"
#include "engine/draw/Camera.h"
#include "engine/object/GameObject.h"
#include "engine/ui/Pointer.h"

namespace Engine {

UiScopes::UiScopes(const Camera& viewer) : viewer(viewer) {}

const UiScope& UiScopes::Of(const GameObject& object) {
    if (const auto known = scopes.find(&object); known != scopes.end()) return known->second;
    const auto parent = object.Parent();
    // A copy, so that changes for this object don't reach its parent and siblings.
    UiScope scope = parent ? Of(*parent) : UiScope();

    const Transform& transform = object.Transform();
    scope.place = scope.place.At(Placement{transform.LocalPosition(), transform.rotation, transform.scale});
    if (const RectTransform* rect = transform.AsRect())
        if (const Ref<Canvas> canvas = rect->OwnCanvas()) Enter(*canvas, scope);
    if (const auto group = object.GetComponent<CanvasGroup>(); group && group->IsEnabled()) {
        // Under an alpha of 0.5, a group with 0.5 gives 0.25, or 0.5 if it ignores its parents.
        // Ignoring them also drops a refusal of touches from above.
        const UiScope& above = group->ignoresParents ? UiScope() : scope;
        scope.alpha = above.alpha * group->alpha;
        scope.takesTouches = above.takesTouches && group->blocksTouches;
    }
    return scopes[&object] = scope;
}

void UiScopes::Enter(Canvas& canvas, UiScope& scope) const {
    const bool isOutermost = !scope.canvas;
    scope.canvas = canvas;
    // The viewer is compared with the outermost canvas only; nested ones merely have to be
    // enabled.
    scope.isShown &= canvas.IsEnabled() && (!viewer || !isOutermost || canvas.IsSeenBy(*viewer));
    if (const auto receiver = canvas.Object().GetComponent<TouchReceiver>()) scope.takesTouches = receiver->IsEnabled();
    if (isOutermost) {
        if (canvas.FillsView()) scope.place = canvas.ViewPlacement();
        scope.camera = viewer ? viewer : canvas.ActiveCamera();
        if (scope.camera) {
            const Placement eye = scope.camera->Object().Transform().WorldPlacement();
            // Measured along the camera's view direction, and only after ViewPlacement may have
            // replaced the place.
            scope.order.distance = glm::dot(eye.rotation * Vec3(0, 0, 1), scope.place.position - eye.position);
        }
    }
    if (!isOutermost && !canvas.overrideSorting) return;
    scope.order.sortingLayer = int(canvas.sortingLayer);
    scope.order.sortingOrder = canvas.sortingOrder;
}

}
