#pragma once
#include "core/Game.h"
#include "core/resource/ParticleEffect.h"
#include "core/sound/AudioData.h"
#include "engine/draw/Renderer.h"

namespace Orbwell {

// The shell of an item or a gimmick: a picture in front of its content and one behind it, for each number of hits that
// it still takes.
class PuzzleObjectResource : public Engine::Asset {
public:
    static constexpr std::string_view AssetBundleNamePrefix = "puzzle_object_";

    bool isHard = false;  // doesn't wobble
    std::vector<Ref<Sprite>> frontSprites, backSprites;
    Template<ParticleEffect> breakEffect;
    Ref<AudioData> hitSE, noMatchHitSE, breakSE;

    REFLECT(PuzzleObjectResource, Asset, isHard, frontSprites, backSprites, breakEffect, hitSE, noMatchHitSE, breakSE)
};

// What it holds. Each effect tells what its particles and sounds are, by their places.
class PuzzleEffectResource : public Engine::Asset {
public:
    static constexpr std::string_view AssetBundleNamePrefix = "puzzle_effect_";

    Template<SpriteRenderer> iconObject;
    std::vector<Template<ParticleEffect>> effects;
    std::vector<Ref<AudioData>> soundEffects;

    REFLECT(PuzzleEffectResource, Asset, iconObject, effects, soundEffects)
};

}
