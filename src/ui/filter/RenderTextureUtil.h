#pragma once
#include "engine/draw/Texture.h"

namespace Orbwell::RenderTextureUtil {

// One that shows nothing yet. The graphics library uses the memory of those that are gone again.
inline std::unique_ptr<Engine::RenderTexture> GetOrCreate(int width, int height) {
    auto texture = std::make_unique<Engine::RenderTexture>(width, height);
    texture->Clear();
    return texture;
}

// A copy of what it shows now.
inline std::unique_ptr<Engine::Texture> ToTexture2D(const Engine::RenderTexture& source) {
    auto texture = std::make_unique<Engine::Texture>();
    texture->Set(source.Read());
    return texture;
}

}
