#pragma once
#include "engine/base/Random.h"
#include "engine/draw/Texture.h"
#include "engine/object/World.h"

namespace Engine {

class ParticleSystem;

// Moves all particles on, after everything that carries them has moved.
class ParticleSystems : public Service {
public:
    ParticleSystems();
    static ParticleSystems& I() { return World::I().Get<ParticleSystems>(); }

    void Add(ParticleSystem& system);

    // For particles without a picture of their own.
    Sprite& SoftDot();

    // Begins where the game's own generator stands, and then leaves that alone.
    Random random;

private:
    void Update();

    std::vector<Ref<ParticleSystem>> all;
    Texture dotTexture;
    std::unique_ptr<Sprite> dot;
};

}
