#pragma once
#include <utility>
#include "engine/object/GameObject.h"
#include "engine/object/Transform.h"

// For whoever places hundreds of objects in each frame. Turning is most of that work, and few of them are turned.
namespace Engine {

inline bool IsTurned(const Placement& place) { return place.rotation != Quat(1, 0, 0, 0); }

// The same as outer.At(inner).
inline Placement PlaceIn(const Placement& outer, const Placement& inner) {
    if (IsTurned(outer)) return outer.At(inner);
    return {outer.position + outer.scale * inner.position, inner.rotation, outer.scale * inner.scale};
}

// The inverse: what lies there in the world, as seen from `outer`.
inline Placement SeenFrom(const Placement& outer, const Placement& place) {
    const Vec3 way = place.position - outer.position;
    if (!IsTurned(outer)) return {way / outer.scale, place.rotation, place.scale / outer.scale};
    const Quat back = glm::inverse(outer.rotation);
    return {back * way / outer.scale, back * place.rotation, place.scale / outer.scale};
}

// Where objects and their parents are in the world, as long as nothing above them moves. Many have their parent in
// common, whose place is worked out once.
class ParentPlaces {
public:
    const Placement& Of(const GameObject& object) {
        const GameObject* above = object.Parent().Get();
        if (above != std::exchange(parent, above)) place = above ? above->Transform().WorldPlacement() : Placement();
        return place;
    }

    Placement OfItself(const GameObject& object) { return PlaceIn(Of(object), object.Transform().LocalPlacement()); }

private:
    const GameObject* parent = nullptr;
    Placement place;
};

}
