/*
 * Records where its object has been, newest place first, and draws a band through those places.
 * OnLateFrame keeps the list up to date and Draw only reads it.
 */
#include "engine/draw/TrailRenderer.h"
#include "engine/draw/Band.h"
#include "engine/object/Transform.h"
#include "engine/object/World.h"

namespace Engine {

void TrailRenderer::OnLateFrame() {
    const double now = World::I().clock.Time();
    const Vec3 position = Object().Transform().WorldPosition();
    while (!places.empty() && places.back().time < now - seconds) places.pop_back();
    // The newest place moves along until it is a step away from the one before.
    if (places.size() > 1 && glm::distance(places[0].position, places[1].position) < minStep) places.pop_front();
    // With a step of 0.05 and an object moving 0.02 each frame from 0, the place at 0.06 is the
    // first after 0 to stay.
    places.push_front({position, now});
}

void TrailRenderer::Draw(DrawList& list) {
    std::vector<Vec3> path;
    // The path begins at the object, so the start width and colour belong there.
    for (const Place& place : places) path.push_back(place.position);
    Band band(list.Camera());
    band.Add(path, {startWidth, endWidth, startColor, endColor});
    if (band.indices.empty()) return;
    list.Triangles(Order(list), {texture, Surface::Kind::Picture, isAdditive, MaterialInUse()}, band.vertices,
                   band.indices);
}

}
