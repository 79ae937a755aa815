#pragma once
#include "engine/animation/Curve.h"
#include "engine/draw/Renderer.h"
#include "engine/object/Transform.h"

namespace Engine {

// Emits small pictures that fly, change and fade. Sizes and speeds are in world units whatever the objects above are
// scaled to, so an effect looks the same in the field and in the UI; only the scale of its own object counts.
class ParticleSystem : public Renderer {
public:
    MEMBER_ENUM(Shape, int, Point, Circle, Cone, Box, Edge)  // a cone opens upwards, a circle to all sides
    MEMBER_ENUM(Space, int, Local, World)

    struct Range {
        float min = 0;
        float max = 0;
        FIELDS(min, max)
    };
    struct Burst {
        float time = 0;
        int count = 10;
        FIELDS(time, count)
    };

    std::vector<Ref<Sprite>> sprites;  // one of them for each particle; none: a soft dot
    float delay = 0;
    float duration = 1;
    bool loops = false;
    bool playsOnEnable = true;
    Space space = Space::Local;
    int maxParticles = 200;

    float rate = 0;  // particles a second
    std::vector<Burst> bursts;
    Shape shape = Shape::Cone;
    Vec3 shapeSize{0.1f};  // the radius in x, or the sides
    float coneAngle = 25;

    Range lifetime{1, 1};
    Range startSpeed{1, 1};
    Range startSize{0.2f, 0.2f};
    Range startRotation;  // degrees
    Range spin;           // degrees a second
    Color startColor = WHITE;
    std::vector<Color> otherStartColors;  // each particle has one of these or the one above
    float gravity = 0;                    // 1: falls as in the world
    float drag = 0;                       // the share of its speed that it loses in a second, and more above 1
    Vec3 force{0};

    std::vector<Color> colorOverLife;  // evenly spread
    Curve sizeOverLife;                // from 0 to 1; empty: 1
    bool stretchesWithSpeed = false;
    bool isAdditive = false;
    float trailSeconds = 0;

    // Emits its bursts where a particle ends, and nothing by itself. It lies below this object.
    Ref<ParticleSystem> atDeath;

    Event<> onStopped;  // the last particle is gone
    float speedScale = 1;
    float sizeScale = 1;

    // Starts, or goes on after a pause.
    void Play(bool withChildren = true);
    void Pause(bool withChildren = true);
    void StopEmitting(bool withChildren = true);
    void Clear(bool withChildren = true);
    void Emit(int count);

    // Until the last particle is gone. A paused one plays, too.
    bool IsPlaying(bool withChildren = true) const;
    bool IsEmitting() const;
    int ParticleCount() const;
    float Time() const;

    // Goes on by so much at once, from the start if asked to, and pauses there.
    void Simulate(float seconds, bool restart = true);

    void Draw(DrawList& list) override;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    friend class ParticleSystems;
    struct Particle;
    struct Flight;

    std::vector<Ref<ParticleSystem>> Family(bool withChildren) const;
    bool IsForDeaths() const;
    void Start();
    Flight& Current();

    // Where it stands, with the scale of its own object only.
    Placement Place() const;
    Placement ParticleSpace() const { return space == Space::Local ? Place() : Placement(); }
    Placement PlaceInSpace() const { return space == Space::Local ? Placement() : Place(); }

    void Update(float seconds);
    void Move(float seconds);
    void EmitDue(float seconds);
    void EmitBursts(Vec3 worldPosition);
    void EmitMany(int count, const Placement& place);
    void EmitOne(const Placement& place, float age);
    void DrawTrails(DrawList& list) const;

    std::shared_ptr<Flight> flight;  // none while nothing moves

    REFLECT(ParticleSystem, Renderer, sprites, delay, duration, loops, playsOnEnable, space, maxParticles, rate, bursts,
            shape, shapeSize, coneAngle, lifetime, startSpeed, startSize, startRotation, spin, startColor,
            otherStartColors, gravity, drag, force, colorOverLife, sizeOverLife, stretchesWithSpeed, isAdditive,
            trailSeconds, Optional(atDeath), speedScale, sizeScale)
};

}
