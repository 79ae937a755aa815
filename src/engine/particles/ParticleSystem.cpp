/*
 * Plays a particle effect: emits particles by bursts and by rate, moves them, and draws them as
 * quads that face the camera. The state of playing is in flight, which Start or an emission makes
 * and which is dropped when emission has stopped and no particle lives. Update moves the old
 * particles before it emits new ones, which get their own age within the frame. Positions and
 * velocities are in the space that ParticleSpace gives, and Draw takes them to the world.
 */
#include "engine/particles/ParticleSystem.h"
#include <glm/gtc/constants.hpp>
#include "engine/draw/Band.h"
#include "engine/draw/Camera.h"
#include "engine/object/GameObject.h"
#include "engine/particles/ParticleSystems.h"

namespace Engine {

namespace {

constexpr float GRAVITY = 9.81f;
constexpr float STRETCH_SECONDS = 0.06f;  // a stretched particle is longer by the way that it flies in this time
constexpr float SIMULATION_STEP = 1 / 30.f;
constexpr float SHORTEST_CYCLE = 0.01f;

// Spreads the colours evenly over 0 to 1. Of three colours, a share of 0.75 gives place 1.5,
// halfway between the second and the third. At 1 there is no next colour, so the last one is
// taken.
Color ColorAt(const std::vector<Color>& colors, float share) {
    if (colors.empty()) return WHITE;
    const float place = std::clamp(share, 0.f, 1.f) * float(colors.size() - 1);
    const auto i = std::size_t(place);
    return i + 1 < colors.size() ? glm::mix(colors[i], colors[i + 1], place - float(i)) : colors.back();
}

}

struct ParticleSystem::Particle {
    Vec3 position;
    Vec3 velocity;
    float age;
    float lifetime;
    float size;
    float rotation;
    float spin;
    Color color;
    Ref<Sprite> sprite;
    std::vector<std::pair<Vec3, float>> trail;  // places with the particle's age there, the latest last
};

struct ParticleSystem::Flight {
    std::vector<Particle> particles{};
    double time = 0;        // since it was started
    double emittedTo = -1;  // bursts after that are still to come
    float owed = 0;         // the part of a particle that the rate has made so far
    bool isEmitting = false;
    bool isPaused = false;
    bool waitsFrame = true;  // what starts in a frame moves from the next one on
    Placement lastPlace;
};

// ---- Playing

void ParticleSystem::OnEnable() {
    ParticleSystems::I().Add(*this);
    // A system that another one uses for its deaths waits for those instead of starting by itself.
    if (playsOnEnable && !IsForDeaths()) Start();
}

void ParticleSystem::OnDisable() { flight.reset(); }

// This one and those below it, as far as they are active.
std::vector<Ref<ParticleSystem>> ParticleSystem::Family(bool withChildren) const {
    auto family = Object().FindComponents<ParticleSystem>();
    if (!withChildren) std::erase_if(family, [this](const auto& system) { return system.Get() != this; });
    return family;
}

bool ParticleSystem::IsForDeaths() const {
    for (Ref<GameObject> above = Object().Parent(); above; above = above->Parent())
        if (const auto system = above->GetComponent<ParticleSystem>(); system && system->atDeath.Get() == this)
            return true;
    return false;
}

ParticleSystem::Flight& ParticleSystem::Current() {
    // Emit and EmitBursts get here, too, without Start. Such a flight isn't emitting and ends with
    // its last particle. It begins at the present place, so there is no way yet to spread
    // particles over.
    if (!flight) flight = std::make_shared<Flight>(Flight{.lastPlace = Place()});
    return *flight;
}

void ParticleSystem::Start() {
    if (!IsEnabled()) return;
    Flight& current = Current();
    current.isPaused = false;
    // While it emits, another Start only ends a pause. After StopEmitting the clock begins anew,
    // and the particles still flying stay.
    if (std::exchange(current.isEmitting, true)) return;
    current.time = 0;
    current.emittedTo = -1;
    current.owed = 0;
    current.waitsFrame = true;
}

void ParticleSystem::Play(bool withChildren) {
    for (const auto& system : Family(withChildren))
        if (system.Get() == this || !system->IsForDeaths()) system->Start();
}

void ParticleSystem::Pause(bool withChildren) {
    for (const auto& system : Family(withChildren))
        if (system->flight) system->flight->isPaused = true;
}

void ParticleSystem::StopEmitting(bool withChildren) {
    for (const auto& system : Family(withChildren))
        if (system->flight) system->flight->isEmitting = false;
}

void ParticleSystem::Clear(bool withChildren) {
    for (const auto& system : Family(withChildren))
        if (system->flight) system->flight->particles.clear();
}

void ParticleSystem::Emit(int count) { EmitMany(count, PlaceInSpace()); }

bool ParticleSystem::IsPlaying(bool withChildren) const {
    return std::ranges::any_of(Family(withChildren), [](const Ref<ParticleSystem>& system) {
        return system->flight && (system->flight->isEmitting || !system->flight->particles.empty());
    });
}

bool ParticleSystem::IsEmitting() const { return flight && flight->isEmitting; }
int ParticleSystem::ParticleCount() const { return flight ? int(flight->particles.size()) : 0; }
float ParticleSystem::Time() const { return flight ? float(flight->time) : 0; }

void ParticleSystem::Simulate(float seconds, bool restart) {
    if (restart) flight.reset();
    Start();
    flight->waitsFrame = false;
    Update(0);
    // Small steps keep the paths near those of normal play: 0.05 seconds become one step of 1/30
    // and one of 1/60. The flight may end on the way, hence the second test.
    for (; seconds > 0 && flight; seconds -= SIMULATION_STEP) Update(std::min(seconds, SIMULATION_STEP));
    if (flight) flight->isPaused = true;
}

// ---- Flying

Placement ParticleSystem::Place() const {
    Placement place = Object().Transform().WorldPlacement();
    place.scale = Object().Transform().scale;
    return place;
}

void ParticleSystem::Update(float seconds) {
    if (!flight || flight->isPaused) return;
    if (std::exchange(flight->waitsFrame, false)) seconds = 0;
    Move(seconds);
    if (flight->isEmitting) EmitDue(seconds);
    flight->lastPlace = Place();
    if (flight->isEmitting || !flight->particles.empty()) return;
    // Dropped before the event, so that a listener may start the system again.
    flight.reset();
    onStopped();
}

void ParticleSystem::Move(float seconds) {
    const Placement place = ParticleSpace();
    // Gravity points down in the world, so it is turned and scaled into the particles' space. The
    // force isn't, and follows that space.
    const Vec3 fall = glm::inverse(place.rotation) * Vec3(0, -GRAVITY * gravity, 0) / place.scale;
    // Exponential, so the share kept doesn't depend on the frame rate: two steps of half the
    // length keep as much as one.
    const float kept = std::exp(-drag * seconds);
    std::vector<Vec3> ends;
    for (Particle& particle : flight->particles) {
        particle.age += seconds;
        particle.velocity = (particle.velocity + (fall + force) * seconds) * kept;
        particle.position += particle.velocity * seconds;
        particle.rotation += particle.spin * seconds;
        if (trailSeconds > 0) {
            particle.trail.emplace_back(particle.position, particle.age);
            std::erase_if(particle.trail,
                          [&](const auto& point) { return point.second < particle.age - trailSeconds; });
        }
        if (particle.age >= particle.lifetime && atDeath) ends.push_back(place.At(particle.position));
    }
    std::erase_if(flight->particles, [](const Particle& particle) { return particle.age >= particle.lifetime; });
    // Bursts wait until the loop is over, as they may add particles to the very list it walks.
    for (const Vec3& end : ends) atDeath->EmitBursts(end);
}

void ParticleSystem::EmitBursts(Vec3 worldPosition) {
    // Direction and scale are this system's own, only the position is the dying particle's. The
    // times of the bursts and the delay don't count here.
    Placement place = PlaceInSpace();
    place.position = ParticleSpace().Inside(worldPosition);
    for (const Burst& burst : bursts) EmitMany(burst.count, place);
}

void ParticleSystem::EmitDue(float seconds) {
    Flight& now = *flight;
    now.time += seconds;
    const double to = now.time - delay;
    if (to < 0) return;
    // Keeps the loop over the cycles below from standing still when duration is 0.
    const double cycle = std::max(duration, SHORTEST_CYCLE);
    for (const Burst& burst : bursts) {
        // Skips the cycles already done. With a burst at 0.5, a cycle of 2 and emittedTo at 4.4,
        // the loop starts with cycle 1 at 2.5. That one is past, but 4.5 is emitted once to
        // reaches it.
        const double cyclesBefore = loops ? std::max(0., std::floor((now.emittedTo - burst.time) / cycle)) : 0;
        for (double time = burst.time + cyclesBefore * cycle; time <= to; time += cycle) {
            if (time > now.emittedTo) EmitMany(burst.count, PlaceInSpace());
            if (!loops) break;
        }
    }
    now.emittedTo = to;

    // One by one along the way that the object has come in this frame.
    const double end = loops ? to : std::min(to, double(duration));
    // The part of this frame in which the rate counts. With a duration of 2, a frame of 0.1 and to
    // at 2.04, it is 2 - 1.94 = 0.06.
    const float span = float(std::clamp(end - (to - seconds), 0., double(seconds)));
    now.owed += rate * span;
    const Placement here = PlaceInSpace();
    const Vec3 way = space == Space::World ? here.position - now.lastPlace.position : Vec3(0);
    // With a rate of 20 and 2.7 owed, two particles come: one due 0.085 seconds ago (1.7 / 20),
    // one 0.035 ago. The 0.7 left waits for the next frame.
    while (now.owed >= 1) {
        now.owed -= 1;
        const float age = now.owed / rate;
        Placement place = here;
        place.position -= way * (seconds > 0 ? age / seconds : 0);
        EmitOne(place, age);
    }
    if (!loops && to >= duration) now.isEmitting = false;
}

void ParticleSystem::EmitMany(int count, const Placement& place) {
    while (count-- > 0) EmitOne(place, 0);
}

void ParticleSystem::EmitOne(const Placement& place, float age) {
    Flight& now = Current();
    if (int(now.particles.size()) >= maxParticles) return;
    Random& chance = ParticleSystems::I().random;
    const auto any = [&](const Range& range) { return chance.Range(range.min, range.max); };

    Vec3 point(0);
    Vec3 direction(0, 1, 0);
    const float turn = chance.Range(0.f, 360.f);
    const Vec3 around = Turned(turn) * Vec3(1, 0, 0);
    switch (shape) {
        case Shape::Point: direction = around; break;
        case Shape::Circle:
            // The root spreads the points evenly over the area: a quarter of them get a share
            // below 0.5, and the circle of half the radius has a quarter of the area.
            point = around * shapeSize.x * std::sqrt(chance.Value());
            direction = around;
            break;
        case Shape::Cone: {
            // The same share sets the distance from the axis and the tilt: the middle goes
            // straight up, the rim leans outwards by the whole coneAngle.
            const float share = std::sqrt(chance.Value());
            point = FromEuler({0, turn, 0}) * Vec3(shapeSize.x * share, 0, 0);
            direction = FromEuler({0, turn, 0}) * Turned(-coneAngle * share) * direction;
            break;
        }
        case Shape::Box:
            for (int axis = 0; axis < 3; ++axis) point[axis] = shapeSize[axis] * chance.Range(-0.5f, 0.5f);
            break;
        case Shape::Edge: point.x = shapeSize.x * chance.Range(-0.5f, 0.5f); break;
    }

    const int color = chance.Range(0, int(otherStartColors.size()) + 1);
    const Vec3 velocity = place.rotation * (place.scale * direction) * any(startSpeed) * speedScale;
    now.particles.push_back({
        .position = place.At(point) + velocity * age,
        .velocity = velocity,
        .age = age,
        .lifetime = any(lifetime),
        .size = any(startSize) * sizeScale,
        .rotation = any(startRotation),
        .spin = any(spin),
        .color = color == 0 ? startColor : otherStartColors[std::size_t(color - 1)],
        .sprite = sprites.empty() ? nullptr : sprites[std::size_t(chance.Range(0, int(sprites.size())))],
        .trail = {},
    });
}

// ---- Drawing

void ParticleSystem::Draw(DrawList& list) {
    if (!flight || flight->particles.empty()) return;
    const Placement place = ParticleSpace();
    const Quat sight = list.Camera().Object().Transform().WorldPlacement().rotation;
    const float scale = Object().Transform().scale.x;

    std::vector<Vertex> vertices;
    Ref<Texture> texture;
    const auto flush = [&] {
        if (!vertices.empty())
            list.Quads(Order(list), {texture, Surface::Kind::Picture, isAdditive, MaterialInUse()}, vertices);
        vertices.clear();
    };
    if (trailSeconds > 0) DrawTrails(list);
    for (const Particle& particle : flight->particles) {
        const Ref<Sprite> sprite = particle.sprite ? particle.sprite : Ref(ParticleSystems::I().SoftDot());
        if (sprite->texture != texture) flush();
        texture = sprite->texture;

        const float share = particle.age / particle.lifetime;
        const Color tint = particle.color * ColorAt(colorOverLife, share);
        const float size = particle.size * scale * (sizeOverLife.keys.empty() ? 1 : sizeOverLife.At(share));
        // Fits the longer side to size: a sprite of 64 by 32 at size 2 is scaled by 2 / 64, which
        // makes a quad of 2 by 1.
        Vec2 unit(size / std::max(sprite->size.x, sprite->size.y));
        float angle = particle.rotation;
        if (stretchesWithSpeed) {
            const Vec3 flight = glm::inverse(sight) * (place.rotation * (place.scale * particle.velocity));
            // Turns the sprite's upward side along the flight as the camera sees it: straight to
            // the right gives -90 degrees.
            angle = glm::degrees(std::atan2(-flight.x, flight.y));
            // At size 0.5 and speed 5 the sprite is 1 + 5 * 0.06 / 0.5 = 1.6 times as long. The
            // lower bound avoids a division by zero.
            unit.y *= 1 + glm::length(Vec2(flight)) * STRETCH_SECONDS / std::max(size, 0.001f);
        }
        const Quat turn = sight * Turned(angle);
        const Vec3 middle = place.At(particle.position);
        const Rect area = sprite->Place();
        const Rect uv = sprite->Uv();
        const auto add = [&](Vec2 corner, Vec2 uvCorner) {
            vertices.push_back(
                {middle + turn * Vec3((corner - sprite->pivot * sprite->size) * unit, 0), uvCorner, tint});
        };
        add(area.min, uv.min);
        add({area.min.x, area.max.y}, {uv.min.x, uv.max.y});
        add(area.max, uv.max);
        add({area.max.x, area.min.y}, {uv.max.x, uv.min.y});
    }
    flush();
}

void ParticleSystem::DrawTrails(DrawList& list) const {
    const Placement place = ParticleSpace();
    Band band(list.Camera());
    std::vector<Vec3> path;
    for (const Particle& particle : flight->particles) {
        path.clear();
        for (const auto& point : particle.trail) path.push_back(place.At(point.first));
        const Color tint = particle.color * ColorAt(colorOverLife, particle.age / particle.lifetime);
        const float width = particle.size * Object().Transform().scale.x;
        // The path runs from the oldest place to the latest, so the band begins with no width and
        // no opacity and reaches the particle's own at its end.
        band.Add(path, {0, width, Color(Vec3(tint), 0), tint});
    }
    if (!band.indices.empty())
        list.Triangles(Order(list), {nullptr, Surface::Kind::Picture, isAdditive, nullptr}, band.vertices,
                       band.indices);
}

}
