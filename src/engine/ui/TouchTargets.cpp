/*
 * Finds what a touch at a point of the screen means. A Search first tries the colliders that
 * cameras see and then the graphics, and keeps the frontmost hit in `best`. FindTouchTarget then
 * takes the small keys that lie close to the point, nearest first, and searches again at the edge
 * of each; the first key that is really hit there wins over the exact hit. Scopes and rays are
 * kept for the length of one Search, so nothing may move while it runs.
 */
#include "engine/ui/TouchTargets.h"
#include "engine/device/Device.h"
#include "engine/draw/Camera.h"
#include "engine/physics/Physics2D.h"
#include "engine/physics/Physics3D.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/UiScope.h"
#include "engine/ui/control/Slider.h"

namespace Engine {

namespace {

// As much as a finger covers, in UI units. A smaller key is hit from beside it, too.
constexpr float FINGER_SIZE = 63;

// What is drawn later lies in front. A canvas lies in front of the colliders that its camera sees.
struct Front {
    float cameraDepth = 0;
    bool isUi = false;
    DrawOrder order;

    friend bool operator<(const Front& a, const Front& b) {
        const auto key = [](const Front& front) {
            // Compared from left to right, so a later entry counts only where all before it are
            // equal. The distance is negated because the nearer one is in front: 5 gives -5, which
            // is more than the -8 of something at 8.
            return std::tuple(front.cameraDepth, front.isUi, front.order.sortingLayer, front.order.sortingOrder,
                              -front.order.distance);
        };
        return key(a) < key(b);
    }
};

// A small key that a finger has missed, though by so little that it may be meant.
struct MissedKey {
    Ref<Selectable> key;
    Vec2 edge{0};  // its nearest point on the screen
    float distance = 0;
};

class Search {
public:
    explicit Search(Vec2 screen) : screen(screen) {}

    TouchTarget Run() {
        for (const Ref<TouchReceiver>& receiver : World::I().Root().FindComponents<TouchReceiver>())
            if (const auto camera = receiver->Object().GetComponent<Camera>(); camera && receiver->IsEnabled())
                if (camera->IsEnabled()) TryColliders(*camera);
        for (const Ref<Graphic>& graphic : World::I().Root().FindComponents<Graphic>())
            if (graphic->isTouchTarget && graphic->IsEnabled()) Try(*graphic);
        return best;
    }

    // The nearest first. What lies beside the key that is hit leaves it all of its own place; what lies on it doesn't.
    std::vector<MissedKey> MissedKeys(Ref<Selectable> hit) {
        std::vector<MissedKey> missed;
        for (const Ref<Selectable>& key : World::I().Root().FindComponents<Selectable>()) {
            if (key == hit || !key->IsEnabled() || CastTo<Scrollbar>(*key)) continue;
            // This reference outlives the further calls of scopes.Of below, since an unordered_map
            // doesn't move its elements when it grows.
            const UiScope& scope = scopes.Of(key->Object());
            if (!scope.camera || !scope.isShown || !scope.takesTouches) continue;

            const Rect rect = key->Rectangle().LocalRect();
            // Scale of the key against that of its outermost canvas: it turns the key's own
            // lengths into UI units.
            const Vec2 unit = Vec2(scope.place.scale / scopes.Of(scope.canvas->Outermost().Object()).place.scale);
            // What a finger covers beyond each side. At a scale of 1, a key of 100 by 30 gives
            // -18.5 and 16.5; the negative one counts as 0 below, so this key is only hit from
            // above or below it, not from its left or right.
            const Vec2 reach = (Vec2(FINGER_SIZE) - rect.Size() * unit) / 2.f;
            const Vec2 point = scope.place.Inside(MeetPlane(RayOf(*scope.canvas), scope.place));
            const Vec2 gap = glm::abs(point - glm::clamp(point, rect.min, rect.max)) * unit;
            const bool isNear = glm::all(glm::lessThanEqual(gap, glm::max(reach, Vec2(0))));  // never at a scale of 0
            // With no gap the point is on the key itself, and the exact search has already decided
            // what lies in front there.
            if (gap == Vec2(0) || !isNear) continue;
            // A key whose centre lies on the hit one, such as a small button on a large one, stays
            // in the choice; one that lies next to it drops out.
            if (hit && !IsOn(*hit, scope.place.At(Vec3(rect.Center(), 0)))) continue;
            // One unit inside the rim, so that the second search surely meets the key. The inner
            // max keeps the bounds in order for a key less than 2 units wide.
            const Vec2 edge = glm::clamp(point, rect.min + 1.f, glm::max(rect.min + 1.f, rect.max - 1.f));
            missed.push_back({key, scope.camera->WorldToScreen(scope.place.At(Vec3(edge, 0))), glm::length(gap)});
        }
        std::ranges::sort(missed, {}, &MissedKey::distance);
        return missed;
    }

private:
    bool IsOn(const Selectable& key, Vec3 point) {
        return key.Rectangle().LocalRect().Contains(scopes.Of(key.Object()).place.Inside(point));
    }

    void Try(Graphic& graphic) {
        const UiScope& scope = scopes.Of(graphic.Object());
        if (!scope.canvas || !scope.isShown || !scope.takesTouches || !IsOnScreen(scope.camera)) return;
        const Front front{scope.camera ? scope.camera->depth : 0, true, scope.order};
        // Asked before the ray is met with the plane and the masks are climbed, which cost more.
        // Of two that are equally far in front, the later one replaces the earlier.
        if (best.object && front < bestFront) return;

        const Ray& ray = RayOf(*scope.canvas);
        const Vec3 point = MeetPlane(ray, scope.place);
        if (!graphic.IsHit(scope.place.Inside(point)) || IsCutOff(graphic.Object(), ray)) return;
        best = {graphic.Object(), point};
        bestFront = front;
    }

    // Outside of a mask above.
    bool IsCutOff(const GameObject& object, const Ray& ray) {
        // Goes up through all parents, as each enabled mask on the way can hide the point. The
        // object's own mask isn't asked.
        for (auto above = object.Parent(); above; above = above->Parent()) {
            const auto mask = above->GetComponent<Mask>();
            if (!mask || !mask->IsEnabled()) continue;
            const Placement& place = scopes.Of(*above).place;
            if (!mask->Rectangle().LocalRect().Contains(place.Inside(MeetPlane(ray, place)))) return true;
        }
        return false;
    }

    bool IsOnScreen(Ref<const Camera> camera) const {
        // A canvas without a camera counts as on the screen everywhere. A camera that draws into a
        // target doesn't, and the viewport is in shares of the screen.
        return !camera || (!camera->target && camera->viewport.Contains(screen / Device::I().screenSize));
    }

    const Ray& RayOf(const Canvas& canvas) {
        // Nested canvases share the ray of their outermost one, so it is worked out once for them.
        const Canvas& outermost = canvas.Outermost();
        const auto known = rays.find(&outermost);
        return known != rays.end() ? known->second : rays[&outermost] = outermost.ScreenRay(screen);
    }

    void TryColliders(const Camera& camera) {
        if (!IsOnScreen(camera)) return;
        const Ray ray = camera.ScreenRay(screen);
        const auto solid = Physics3D::I().RayCast(ray, camera.farPlane, camera.layerMask);
        const auto flat = Physics2D::I().OverlapRay(ray, camera.layerMask);
        if (!solid.empty()) TryCollider(camera, ray, solid.front().collider->Object(), solid.front().point);
        if (!flat.empty()) {
            GameObject& object = flat.front()->Object();
            // The overlap gives colliders but no point, so the point is where the ray meets the
            // object's own plane.
            TryCollider(camera, ray, object, MeetPlane(ray, object.Transform().WorldPlacement()));
        }
    }

    void TryCollider(const Camera& camera, const Ray& ray, GameObject& object, Vec3 point) {
        // Sorting layer and order keep their defaults, so among the colliders of one camera the
        // distance decides.
        const Front front{camera.depth, false, {.distance = glm::distance(ray.origin, point)}};
        if (best.object && front < bestFront) return;
        best = {object, point};
        bestFront = front;
    }

    Vec2 screen;
    UiScopes scopes;
    std::unordered_map<const Canvas*, Ray> rays;
    TouchTarget best;
    Front bestFront;
};

}

static Ref<Selectable> KeyOf(const TouchTarget& target) {
    return target.object ? target.object->FindComponentAbove<Selectable>() : nullptr;
}

TouchTarget FindTouchTarget(Vec2 screen) {
    Search search(screen);
    const TouchTarget exact = search.Run();
    // A key that is covered at its edge by something else, or cut off by a mask, isn't found by
    // the new search, and the next nearest gets its turn.
    for (const MissedKey& missed : search.MissedKeys(KeyOf(exact)))
        if (const TouchTarget beside = Search(missed.edge).Run(); KeyOf(beside) == missed.key) return beside;
    return exact;
}

}
