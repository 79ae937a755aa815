#include "engine/draw/Renderer.h"

// The least that lets the UI link until there is drawing. This file goes as the real definitions come.
namespace Engine {

Texture::Texture() = default;
Texture::~Texture() = default;
RenderTexture::~RenderTexture() = default;
void SpriteRenderer::Draw(DrawList&) {}
void LineRenderer::Draw(DrawList&) {}
std::unique_ptr<Material> Material::Copy() const { return std::make_unique<Material>(); }

}
