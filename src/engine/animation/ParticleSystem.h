#pragma once
#include "engine/animation/Animator.h"
#include "engine/draw/Renderer.h"

namespace Engine {

// Emits small pictures that fly, change and fade.
class ParticleSystem : public Renderer {
public:
    MEMBER_ENUM(Shape, int, Point, Circle, Cone, Box, Edge)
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

    std::vector<Ref<Sprite>> sprites;  // one of them for each particle
    float duration = 1;
    bool loops = false;
    bool playsOnEnable = true;
    Space space = Space::Local;
    int maxParticles = 200;

    float rate = 0;  // particles a second
    std::vector<Burst> bursts;
    Shape shape = Shape::Cone;
    Vec3 shapeSize{0.1f};
    float coneAngle = 25;

    Range lifetime{1, 1};
    Range startSpeed{1, 1};
    Range startSize{0.2f, 0.2f};
    Range startRotation;  // degrees
    Range spin;           // degrees a second
    Color startColor = WHITE;
    Color startColor2 = WHITE;  // each particle has one between the two
    float gravity = 0;
    float drag = 0;
    Vec3 force{0};

    std::vector<Color> colorOverLife;  // evenly spread
    Curve sizeOverLife;                // empty: 1
    bool stretchesWithSpeed = false;
    bool isAdditive = false;
    float trailSeconds = 0;

    Ref<ParticleSystem> atDeath;  // emits its bursts where a particle ends

    Event<> onStopped;  // the last particle is gone
    float speedScale = 1;
    float sizeScale = 1;

    void Play(bool withChildren = true);
    void Pause(bool withChildren = true);
    void StopEmitting(bool withChildren = true);
    void Clear(bool withChildren = true);
    void Emit(int count);

    // Until the last particle is gone.
    bool IsPlaying(bool withChildren = true) const;
    bool IsEmitting() const;
    int ParticleCount() const;
    float Time() const;
    void Simulate(float seconds, bool restart = true);

    void Draw(DrawList& list) override;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    friend class ParticleSystems;
    std::shared_ptr<struct ParticlePlay> play;

    REFLECT(ParticleSystem, Renderer, sprites, duration, loops, playsOnEnable, space, maxParticles, rate, bursts, shape,
            shapeSize, coneAngle, lifetime, startSpeed, startSize, startRotation, spin, startColor, startColor2,
            gravity, drag, force, colorOverLife, sizeOverLife, stretchesWithSpeed, isAdditive, trailSeconds,
            Optional(atDeath), speedScale, sizeScale)
};

}
