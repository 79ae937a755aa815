/*
 * Keeps textures on the graphics card as layers of arrays, and uploads them when they are first
 * used or a little before. Use is the centre: it uploads what has changed or is waiting and
 * returns the slot, and framebuffers, copies and reading go through it. Receive queues what has
 * been loaded, UploadAhead sends a limited amount of that in a frame, and WhenUploaded lets
 * callbacks wait in the same queue. What is freed while there are no graphics is set aside until
 * FreeLeftGraphics runs.
 */
#include "engine/draw/gles/TextureStore.h"
#include <EGL/egl.h>
#include <GLES3/gl3.h>
#include <bit>
#include <deque>
#include "engine/content/HeavyAssets.h"
#include "engine/device/Device.h"
#include "engine/draw/gles/Buffers.h"
#include "engine/object/Census.h"

namespace Engine {

// Squares of these sizes, as pages of sprites are, share arrays of so many layers. A software renderer clears a whole
// array when it is made, so none is larger than a frame can bear.
static const std::map<int, int> LAYERS{{64, 32}, {128, 32}, {256, 16}, {512, 8}, {1024, 2}};

// Bytes that are uploaded before anything needs them.
constexpr std::size_t AHEAD_PER_SECOND = 300 << 20;
constexpr std::size_t MANY_OBJECTS = 500;  // a frame that has made as many, as one that opens a scene, uploads nothing
constexpr std::size_t LARGE = 4 << 20;     // enough for a frame of its own, in which only the array is made

// The library would ask the system each time.
static bool hasGraphics = false;
bool HasGraphics() { return hasGraphics; }
// The answer stays until the next call, so this has to follow each gain or loss of the context, on
// the thread that has it.
void LookForGraphics() { hasGraphics = eglGetCurrentContext() != EGL_NO_CONTEXT; }

static std::vector<Action<>> left;

// What is set aside may run long after its owner is gone, so it has to hold copies of the names
// and no reference to the owner.
void FreeGraphics(Action<> free) { HasGraphics() ? free() : left.push_back(std::move(free)); }

void FreeLeftGraphics() {
    // Needs a current context, which is not tested here. The list is emptied before the first
    // call, so whatever is set aside meanwhile waits for the next time.
    for (const Action<>& free : std::exchange(left, {})) free();
}

// ---- Arrays

TextureArray::TextureArray(int width, int height, int layers, int levels, bool isGlyphs)
    : width(width), height(height), levels(levels), freeLayers(~0u >> (32 - layers)) {
    // Each free layer is one set bit, so 8 layers start as 0xff. The count must be from 1 to 32,
    // as the shift is not defined for 0.
    glGenTextures(1, &handle);
    glBindTexture(GL_TEXTURE_2D_ARRAY, handle);
    // This fixes size, format and levels for good, so a texture that changes any of them needs
    // another array.
    glTexStorage3D(GL_TEXTURE_2D_ARRAY, levels, isGlyphs ? GL_R8 : GL_RGBA8, width, height, layers);
}

TextureArray::~TextureArray() {
    FreeGraphics([handle = handle] { glDeleteTextures(1, &handle); });
}

// Gives the old layer back before it takes the lowest free one of the next array: free bits of
// 1100 give layer 2. The next array must have a free layer, since without one the count of zeros
// would be 32, which is no layer. Null only gives back, and the array ends with the last slot that
// holds it.
void TextureSlot::Take(std::shared_ptr<TextureArray> next) {
    if (array) array->freeLayers |= 1u << layer;
    array = std::move(next);
    if (!array) return;
    layer = std::countr_zero(array->freeLayers);
    array->freeLayers &= ~(1u << layer);
}

TextureSlot::~TextureSlot() {
    Take(nullptr);
    // Only the slots of render targets have a framebuffer and depth of their own.
    if (!frame) return;
    FreeGraphics([frame = frame, depth = depth] {
        glDeleteFramebuffers(1, &frame);
        glDeleteRenderbuffers(1, &depth);
    });
}

// For what is drawn into or holds glyphs: an array with a single layer and level, shared with
// nobody.
static std::shared_ptr<TextureSlot> MakeSlot(int width, int height, bool isGlyphs = false) {
    const auto slot = std::make_shared<TextureSlot>();
    slot->Take(std::make_shared<TextureArray>(width, height, 1, 1, isGlyphs));
    return slot;
}

static bool Fits(const TextureArray& array, const Levels& levels) {
    return array.width == levels.width && array.height == levels.height && array.levels == levels.count;
}

// One with a free layer.
static std::shared_ptr<TextureArray> ArrayFor(const Levels& levels) {
    const auto make = [&](int layers) {
        return std::make_shared<TextureArray>(levels.width, levels.height, layers, levels.count, false);
    };
    const auto layers = LAYERS.find(levels.width);
    // What is not square, has one level or has a size that is not listed gets an array to itself.
    if (levels.width != levels.height || levels.count == 1 || layers == LAYERS.end()) return make(1);

    // Held weakly, so that this list keeps no array alive once its last texture is gone. The
    // expired ones are removed first, which is why the loop can use each lock without a test.
    static std::vector<std::weak_ptr<TextureArray>> arrays;
    std::erase_if(arrays, [](const auto& array) { return array.expired(); });
    for (const auto& array : arrays)
        if (const auto shared = array.lock(); Fits(*shared, levels) && shared->freeLayers) return shared;
    const auto made = make(layers->second);
    arrays.push_back(made);
    return made;
}

// ---- Uploads

// Finds the place for what is waiting. True where a large array may have been made for it.
static bool Settle(TextureSlot& slot) {
    // New pixels of the same shape go over the old ones, in the layer that the slot has already.
    if (slot.array && Fits(*slot.array, slot.waiting)) return false;
    slot.Take(ArrayFor(slot.waiting));
    // Layer 0 suggests that the array is new, though it may also be a layer that was given back.
    // The first level of a 1024 by 1024 picture alone has 4194304 bytes, which is just LARGE.
    return slot.layer == 0 && slot.waiting.pixels.size() >= LARGE;
}

static void Send(TextureSlot& slot) {
    // After UploadAhead has settled the slot this finds that it fits and does nothing. The answer
    // matters only there.
    Settle(slot);
    // Taking the pixels out marks the slot as sent, and frees them at the end of this function.
    const Levels levels = std::exchange(slot.waiting, {});
    glBindTexture(GL_TEXTURE_2D_ARRAY, slot.array->handle);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    for (int level = 0; level < levels.count; ++level)
        glTexSubImage3D(GL_TEXTURE_2D_ARRAY, level, 0, 0, slot.layer, levels.Width(level), levels.Height(level), 1,
                        GL_RGBA, GL_UNSIGNED_BYTE, levels.pixels.data() + levels.Start(level));
}

namespace {

// A texture or mesh that has come from a bundle and may not have been uploaded yet, or somebody who waits for those
// before.
struct Arrival {
    std::weak_ptr<TextureSlot> slot;
    Ref<Mesh> mesh;
    Action<> then;

    // Callbacks, textures that are gone and those that Use has sent already count as nothing, so
    // they use up none of a frame's share.
    std::size_t Size() const {
        if (mesh) return std::span(mesh->vertices).size_bytes() + std::span(mesh->indices).size_bytes();
        const auto texture = slot.lock();
        return texture ? texture->waiting.pixels.size() : 0;
    }
};

struct Arrivals : Service {
    std::deque<Arrival> all;
    std::size_t objects = 0;  // in the frame before
};

}

void TextureStore::Receive(Texture& texture, Levels levels) {
    texture.width = levels.width;
    texture.height = levels.height;
    // A new slot, so that the pixels which came before are not overwritten for anyone who still
    // holds the old one.
    texture.slot = std::make_shared<TextureSlot>();
    texture.slot->waiting = std::move(levels);
    // The queue holds the slot weakly: a texture dropped before its turn is not uploaded. Without
    // graphics nothing is queued, and the pixels wait in the slot until Use sends them.
    if (HasGraphics()) World::I().Get<Arrivals>().all.push_back({.slot = texture.slot});
}

void TextureStore::Receive(Mesh& mesh) {
    if (HasGraphics()) World::I().Get<Arrivals>().all.push_back({.mesh = mesh});
}

// A longer frame has time for more.
static std::size_t AheadPerFrame() { return AHEAD_PER_SECOND / std::size_t(std::max(Device::I().targetFrameRate, 1)); }

void TextureStore::WhenUploaded(Action<> then) {
    auto& arrivals = World::I().Get<Arrivals>().all;
    std::size_t before = 0;
    // The callback runs at once if each waiting arrival would start within one frame's share and
    // no other callback waits, which keeps callbacks in order. With a share of 5 MiB, two arrivals
    // of 3 MiB do not hold it up, but a third one does, as 6 MiB lie before it.
    const bool isLater = std::ranges::any_of(arrivals, [&](const Arrival& arrival) {
        const bool isBeyond = before >= AheadPerFrame() || arrival.then;
        before += arrival.Size();
        return isBeyond;
    });
    if (isLater) arrivals.push_back({.then = std::move(then)});
    else then();
}

void TextureStore::UploadAhead() {
    auto& [arrivals, objects] = World::I().Get<Arrivals>();
    // Stores the new count even when the frame is skipped, so the next one compares with that.
    // Going from 1000 to 1501 objects skips one frame, going to 1500 does not.
    const std::size_t objectsBefore = std::exchange(objects, CountReferables());
    if (objects > objectsBefore + MANY_OBJECTS) return;
    // At 60 frames a second the share is 5 MiB. It is tested before each arrival, so the last one
    // may exceed it, and one larger than the whole share still gets through.
    for (std::size_t sent = 0; !arrivals.empty() && sent < AheadPerFrame(); arrivals.pop_front()) {
        const auto slot = arrivals.front().slot.lock();
        const bool isWaiting = slot && slot->waiting.count && HasGraphics();
        // Leaves the arrival at the front. In the next frame its slot fits already, so the pixels
        // are sent then, apart from the making of the array.
        if (isWaiting && Settle(*slot)) return;
        World::I().Post(std::move(arrivals.front().then));
        // Must come before Send, which empties the waiting pixels and would make the size 0.
        sent += arrivals.front().Size();
        if (isWaiting) Send(*slot);
        if (const Ref<Mesh> mesh = arrivals.front().mesh; mesh && HasGraphics()) MeshBuffers::Use(*mesh);
    }
}

// The slot belongs to the texture, so the reference is good only as long as the texture keeps it.
// A call may upload, and for a render texture also bind and clear its framebuffer, so callers set
// their own bindings afterwards.
const TextureSlot& TextureStore::Use(const Texture& texture) {
    HeavyAssets::I().Need(texture);
    if (std::exchange(texture.hasChanged, false)) {
        // The three kinds differ in how they upload. Glyphs and targets are done at once, while
        // other textures only put their pixels in the slot, to be sent below.
        if (const auto* glyphs = dynamic_cast<const GlyphTexture*>(&texture)) Upload(*glyphs);
        else if (const auto* target = dynamic_cast<const RenderTexture*>(&texture)) Upload(*target);
        else Upload(texture);
    }
    if (texture.slot->waiting.count) Send(*texture.slot);
    return *texture.slot;
}

// What changes again and again, as a movie does, has no smaller levels.
void TextureStore::Upload(const Texture& texture) {
    // The second upload has one level where the first had several, so it no longer fits the shared
    // array. Settle then gives that layer back and moves the texture to an array of its own, where
    // later uploads stay.
    const int levels = texture.slot ? 1 : Levels::MOST;
    if (!texture.slot) texture.slot = std::make_shared<TextureSlot>();
    texture.slot->waiting = Levels(std::exchange(texture.waiting, {}), levels);
}

void TextureStore::Upload(const GlyphTexture& texture) {
    if (!texture.slot) texture.slot = MakeSlot(texture.width, texture.height, true);
    glBindTexture(GL_TEXTURE_2D_ARRAY, texture.slot->array->handle);
    // Rows of one byte for each pixel need not end at a multiple of four, which the library
    // expects by default.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    // Sends only the rows that changed, the last one excluded. Rows 10 to 14 at a width of 512 are
    // 4 rows, from byte 5120 of the field on.
    glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, 0, texture.changedFrom, 0, texture.width,
                    texture.changedTo - texture.changedFrom, 1, GL_RED, GL_UNSIGNED_BYTE,
                    texture.field.data() + std::size_t(texture.changedFrom) * texture.width);
    texture.changedFrom = texture.changedTo = 0;
}

static std::shared_ptr<TextureSlot> MakeTarget(int width, int height) {
    const auto slot = MakeSlot(width, height);
    glGenRenderbuffers(1, &slot->depth);
    glBindRenderbuffer(GL_RENDERBUFFER, slot->depth);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, width, height);
    glGenFramebuffers(1, &slot->frame);
    glBindFramebuffer(GL_FRAMEBUFFER, slot->frame);
    // Layer 0 is the only one that MakeSlot's array has.
    glFramebufferTextureLayer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, slot->array->handle, 0, 0);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, slot->depth);
    return slot;
}

void TextureStore::Upload(const RenderTexture& texture) {
    // Filters take the same few targets each frame: what nobody holds any more serves again.
    static std::vector<std::shared_ptr<TextureSlot>> targets;
    // A count of one means that only this list still holds the target.
    const auto isFree = [](const auto& slot) { return slot.use_count() == 1; };
    const auto found = std::ranges::find_if(targets, [&](const auto& slot) {
        return isFree(slot) && slot->array->width == texture.width && slot->array->height == texture.height;
    });
    if (found != targets.end()) {
        texture.slot = *found;
    } else {
        // A size that is not at hand clears out all free targets first, so that those of sizes no
        // longer in use do not pile up.
        std::erase_if(targets, isFree);
        texture.slot = targets.emplace_back(MakeTarget(texture.width, texture.height));
    }
    glBindFramebuffer(GL_FRAMEBUFFER, texture.slot->frame);
    // A target that serves again still shows its last picture, and a scissor left on would keep
    // part of it from being cleared.
    glDisable(GL_SCISSOR_TEST);
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
}

unsigned TextureStore::FrameOf(const RenderTexture& texture) { return Use(texture).frame; }

// ---- Copies

static void Copy(unsigned from, const Rect& part, unsigned to, const Rect& place) {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
    // The scissor would cut the copy as well.
    glDisable(GL_SCISSOR_TEST);
    glBlitFramebuffer(int(part.min.x), int(part.min.y), int(part.max.x), int(part.max.y), int(place.min.x),
                      int(place.min.y), int(place.max.x), int(place.max.y), GL_COLOR_BUFFER_BIT,
                      part.Size() == place.Size() ? GL_NEAREST : GL_LINEAR);
}

static Rect WholeOf(const Texture& texture) { return {{0, 0}, {texture.Width(), texture.Height()}}; }

void TextureStore::CopyPart(const RenderTexture& from, const Rect& part, const RenderTexture& to) {
    // Both framebuffers are looked up before Copy binds either, since FrameOf may bind one itself.
    Copy(FrameOf(from), part, FrameOf(to), WholeOf(to));
}

void TextureStore::CopyBack(const RenderTexture& from, const RenderTexture& to, const Rect& part) {
    Copy(FrameOf(from), WholeOf(from), FrameOf(to), part);
}

void TextureStore::Show(const RenderTexture& texture, int windowWidth, int windowHeight) {
    // Framebuffer 0 is the window's own.
    Copy(FrameOf(texture), WholeOf(texture), 0, {{0, 0}, {windowWidth, windowHeight}});
}

Picture TextureStore::Read(const Texture& texture) {
    HeavyAssets::I().Need(texture);
    // Pixels that still wait are answered from memory, without any graphics.
    if (texture.slot && texture.slot->waiting.count) return texture.slot->waiting.ToPicture();
    Levels read;
    read.width = texture.width, read.height = texture.height;
    // The start of the second level is also the size of the first, the only one that is read.
    read.pixels.resize(read.Start(1));
    // Without graphics, or for a texture without size, the picture stays as it was just made,
    // filled with zeros.
    if (!HasGraphics() || read.pixels.empty()) return read.ToPicture();

    // Comes before the framebuffer is bound, as it may upload the texture and bind others.
    const TextureSlot& slot = Use(texture);
    unsigned frame = 0;
    glGenFramebuffers(1, &frame);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, frame);
    // A layer can be read only through a framebuffer, so one is made for this call. Deleting it
    // also ends its binding.
    glFramebufferTextureLayer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, slot.array->handle, 0, slot.layer);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    // Waits until the card has drawn everything so far, which makes this slow within a frame.
    glReadPixels(0, 0, texture.width, texture.height, GL_RGBA, GL_UNSIGNED_BYTE, read.pixels.data());
    glDeleteFramebuffers(1, &frame);
    return read.ToPicture();
}

}
