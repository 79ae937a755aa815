#include "engine/draw/gles/TextureStore.h"
#include <EGL/egl.h>
#include <GLES3/gl3.h>
#include <bit>

namespace Engine {

// Squares of these sizes, as pages of sprites are, share arrays of so many layers.
static const std::map<int, int> LAYERS{{64, 32}, {128, 32}, {256, 32}, {512, 16}, {1024, 8}, {2048, 4}};

// Sprites on a page have 4 pixels of space between them, which lasts for this many levels.
constexpr int LEVELS = 3;

bool HasGraphics() { return eglGetCurrentContext() != EGL_NO_CONTEXT; }

// ---- Arrays

TextureArray::TextureArray(int width, int height, int layers, int levels, bool isGlyphs)
    : width(width), height(height), levels(levels), freeLayers(~0u >> (32 - layers)) {
    glGenTextures(1, &handle);
    glBindTexture(GL_TEXTURE_2D_ARRAY, handle);
    glTexStorage3D(GL_TEXTURE_2D_ARRAY, levels, isGlyphs ? GL_R8 : GL_RGBA8, width, height, layers);
}

TextureArray::~TextureArray() {
    if (HasGraphics()) glDeleteTextures(1, &handle);
}

TextureSlot::TextureSlot(std::shared_ptr<TextureArray> shared)
    : array(std::move(shared)), layer(std::countr_zero(array->freeLayers)) {
    array->freeLayers &= ~(1u << layer);
}

TextureSlot::~TextureSlot() {
    array->freeLayers |= 1u << layer;
    if (!frame || !HasGraphics()) return;
    glDeleteFramebuffers(1, &frame);
    glDeleteRenderbuffers(1, &depth);
}

static std::shared_ptr<TextureSlot> MakeSlot(int width, int height, int levels, bool isGlyphs = false) {
    return std::make_shared<TextureSlot>(std::make_shared<TextureArray>(width, height, 1, levels, isGlyphs));
}

static std::shared_ptr<TextureSlot> MakeSharedSlot(int width, int height) {
    const int levels = std::min(LEVELS, int(std::bit_width(unsigned(std::max(width, height)))));
    const auto layers = LAYERS.find(width);
    if (width != height || layers == LAYERS.end()) return MakeSlot(width, height, levels);

    static std::vector<std::weak_ptr<TextureArray>> arrays;
    std::erase_if(arrays, [](const auto& array) { return array.expired(); });
    for (const auto& array : arrays)
        if (const auto shared = array.lock(); shared->width == width && shared->freeLayers)
            return std::make_shared<TextureSlot>(shared);
    const auto made = std::make_shared<TextureArray>(width, height, layers->second, levels, false);
    arrays.push_back(made);
    return std::make_shared<TextureSlot>(made);
}

// ---- Uploads

// Colours times their alpha: so they blend, shrink and stretch without dark edges.
static void Premultiply(std::vector<std::uint8_t>& pixels) {
    for (std::size_t i = 0; i < pixels.size(); i += 4) {
        const std::uint32_t alpha = pixels[i + 3];
        if (alpha == 255) continue;
        for (std::size_t k = i; k < i + 3; ++k) pixels[k] = std::uint8_t((pixels[k] * alpha + 127) / 255);
    }
}

static void Divide(std::vector<std::uint8_t>& pixels) {
    for (std::size_t i = 0; i < pixels.size(); i += 4) {
        const std::uint32_t alpha = pixels[i + 3];
        if (alpha == 255 || alpha == 0) continue;
        for (std::size_t k = i; k < i + 3; ++k)
            pixels[k] = std::uint8_t(std::min(255u, (pixels[k] * 255 + alpha / 2) / alpha));
    }
}

// Two frame buffers for copies between layers and levels.
static std::array<unsigned, 2> CopyFrames() {
    static const auto frames = [] {
        std::array<unsigned, 2> made{};
        glGenFramebuffers(2, made.data());
        return made;
    }();
    return frames;
}

// Only for one layer, where the library would do all of them. This may happen in the middle of a painting, which goes
// on where it was.
static void FillSmallerLevels(const TextureSlot& slot) {
    const auto [from, to] = CopyFrames();
    int before = 0;
    glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &before);
    const bool isScissored = glIsEnabled(GL_SCISSOR_TEST);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
    glDisable(GL_SCISSOR_TEST);
    const auto size = [&](int whole, int level) { return std::max(1, whole >> level); };
    for (int level = 1; level < slot.array->levels; ++level) {
        const auto& [width, height] = std::pair(slot.array->width, slot.array->height);
        glFramebufferTextureLayer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, slot.array->handle, level - 1, slot.layer);
        glFramebufferTextureLayer(GL_DRAW_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, slot.array->handle, level, slot.layer);
        glBlitFramebuffer(0, 0, size(width, level - 1), size(height, level - 1), 0, 0, size(width, level),
                          size(height, level), GL_COLOR_BUFFER_BIT, GL_LINEAR);
    }
    glBindFramebuffer(GL_FRAMEBUFFER, unsigned(before));
    if (isScissored) glEnable(GL_SCISSOR_TEST);
}

const TextureSlot& TextureStore::Use(const Texture& texture) {
    if (std::exchange(texture.hasChanged, false)) {
        if (const auto* glyphs = dynamic_cast<const GlyphTexture*>(&texture)) Upload(*glyphs);
        else if (const auto* target = dynamic_cast<const RenderTexture*>(&texture)) Upload(*target);
        else Upload(texture);
    }
    return *texture.slot;
}

void TextureStore::Upload(const Texture& texture) {
    const int width = texture.width;
    const int height = texture.height;
    // What changes again and again, as a movie does, lies alone and has no smaller levels.
    const auto* array = texture.slot ? texture.slot->array.get() : nullptr;
    if (!array) texture.slot = MakeSharedSlot(width, height);
    else if (array->width != width || array->height != height || array->levels > 1)
        texture.slot = MakeSlot(width, height, 1);

    Picture picture = std::exchange(texture.waiting, {});
    Premultiply(picture.pixels);
    glBindTexture(GL_TEXTURE_2D_ARRAY, texture.slot->array->handle);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, 0, 0, texture.slot->layer, width, height, 1, GL_RGBA, GL_UNSIGNED_BYTE,
                    picture.pixels.data());
    FillSmallerLevels(*texture.slot);
}

void TextureStore::Upload(const GlyphTexture& texture) {
    if (!texture.slot) texture.slot = MakeSlot(texture.width, texture.height, 1, true);
    glBindTexture(GL_TEXTURE_2D_ARRAY, texture.slot->array->handle);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, 0, texture.changedFrom, 0, texture.width,
                    texture.changedTo - texture.changedFrom, 1, GL_RED, GL_UNSIGNED_BYTE,
                    texture.field.data() + std::size_t(texture.changedFrom) * texture.width);
    texture.changedFrom = texture.changedTo = 0;
}

static std::shared_ptr<TextureSlot> MakeTarget(int width, int height) {
    const auto slot = MakeSlot(width, height, 1);
    glGenRenderbuffers(1, &slot->depth);
    glBindRenderbuffer(GL_RENDERBUFFER, slot->depth);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, width, height);
    glGenFramebuffers(1, &slot->frame);
    glBindFramebuffer(GL_FRAMEBUFFER, slot->frame);
    glFramebufferTextureLayer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, slot->array->handle, 0, 0);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, slot->depth);
    return slot;
}

void TextureStore::Upload(const RenderTexture& texture) {
    // Filters take the same few targets each frame: what nobody holds any more serves again.
    static std::vector<std::shared_ptr<TextureSlot>> targets;
    const auto isFree = [](const auto& slot) { return slot.use_count() == 1; };
    const auto found = std::ranges::find_if(targets, [&](const auto& slot) {
        return isFree(slot) && slot->array->width == texture.width && slot->array->height == texture.height;
    });
    if (found != targets.end()) {
        texture.slot = *found;
    } else {
        std::erase_if(targets, isFree);
        texture.slot = targets.emplace_back(MakeTarget(texture.width, texture.height));
    }
    glBindFramebuffer(GL_FRAMEBUFFER, texture.slot->frame);
    glDisable(GL_SCISSOR_TEST);
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
}

unsigned TextureStore::FrameOf(const RenderTexture& texture) { return Use(texture).frame; }

// ---- Copies

static void Copy(unsigned from, const Rect& part, unsigned to, const Rect& place) {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
    glDisable(GL_SCISSOR_TEST);
    glBlitFramebuffer(int(part.min.x), int(part.min.y), int(part.max.x), int(part.max.y), int(place.min.x),
                      int(place.min.y), int(place.max.x), int(place.max.y), GL_COLOR_BUFFER_BIT,
                      part.Size() == place.Size() ? GL_NEAREST : GL_LINEAR);
}

static Rect WholeOf(const Texture& texture) { return {{0, 0}, {texture.Width(), texture.Height()}}; }

void TextureStore::CopyPart(const RenderTexture& from, const Rect& part, const RenderTexture& to) {
    Copy(FrameOf(from), part, FrameOf(to), WholeOf(to));
}

void TextureStore::CopyBack(const RenderTexture& from, const RenderTexture& to, const Rect& part) {
    Copy(FrameOf(from), WholeOf(from), FrameOf(to), part);
}

void TextureStore::Show(const RenderTexture& texture, int windowWidth, int windowHeight) {
    Copy(FrameOf(texture), WholeOf(texture), 0, {{0, 0}, {windowWidth, windowHeight}});
}

Picture TextureStore::Read(const Texture& texture) {
    Picture picture{texture.width, texture.height,
                    std::vector<std::uint8_t>(std::size_t(texture.width) * texture.height * 4)};
    if (!HasGraphics() || picture.pixels.empty()) return picture;
    const TextureSlot& slot = Use(texture);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, CopyFrames().front());
    glFramebufferTextureLayer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, slot.array->handle, 0, slot.layer);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, texture.width, texture.height, GL_RGBA, GL_UNSIGNED_BYTE, picture.pixels.data());
    Divide(picture.pixels);
    return picture;
}

}
