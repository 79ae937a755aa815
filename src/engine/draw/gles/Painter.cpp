/*
 * Draws a sorted list into a target, batch by batch, and gives the number of draw calls. Before
 * each batch the stencil buffer is brought to its mask and, if it has a depth order, the depth
 * range to its slice; then its triangles are drawn as flat things or as a model. Smooth lists go
 * to a frame of their own, which is joined into the target at the end. Much state lives in the
 * graphics library between calls, so each step puts back what the next relies on. Covering a whole
 * target and waiting for frames are here as well.
 */
#include "engine/draw/gles/Painter.h"
#include <GLES3/gl3.h>
#include <glm/gtc/type_ptr.hpp>
#include "engine/draw/Camera.h"
#include "engine/draw/gles/Buffers.h"
#include "engine/draw/gles/Program.h"
#include "engine/draw/gles/SmoothFrame.h"
#include "engine/draw/gles/TextureStore.h"

namespace Engine {

// One for each way in which a texture can be read.
static void UseTextures(unsigned array, bool isSmooth, bool repeats) {
    // Bit 0 of the index is repeating and bit 1 is smoothness, so a smooth texture that repeats
    // takes sampler 3. A bound sampler overrules the texture's own settings, which lets one
    // texture array be read in all four ways.
    static const auto samplers = [] {
        std::array<unsigned, 4> made{};
        glGenSamplers(4, made.data());
        for (int i = 0; i < 4; ++i) {
            const int edge = i & 1 ? GL_REPEAT : GL_CLAMP_TO_EDGE;
            glSamplerParameteri(made[i], GL_TEXTURE_WRAP_S, edge);
            glSamplerParameteri(made[i], GL_TEXTURE_WRAP_T, edge);
            glSamplerParameteri(made[i], GL_TEXTURE_MAG_FILTER, i & 2 ? GL_LINEAR : GL_NEAREST);
            glSamplerParameteri(made[i], GL_TEXTURE_MIN_FILTER, i & 2 ? GL_LINEAR_MIPMAP_LINEAR : GL_NEAREST);
        }
        return made;
    }();
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D_ARRAY, array);
    glBindSampler(0, samplers[unsigned(isSmooth) * 2 + unsigned(repeats)]);
}

// Over the whole of a frame, which is as large as the target.
static void Cover(unsigned frame, const RenderTexture& target, const Texture& with, Ref<Material> material, int pass) {
    const TextureSlot& slot = TextureStore::Use(with);
    std::vector<FlatVertex> corners;
    // Shares from 0 to 1 become places from -1 to 1, the whole frame when the view is Mat4(1): (1,
    // 0) goes to (1, -1).
    for (const Vec2 uv : {Vec2(0, 0), Vec2(0, 1), Vec2(1, 1), Vec2(1, 0)})
        corners.push_back({.position = {uv * 2.f - 1.f, 0}, .uv = uv, .layer = std::uint8_t(slot.layer)});
    const Shader* own = material ? FindShader(material->shader) : nullptr;
    const Program& program = Program::Of(own ? *own : *FindShader("Picture"), Shape::Flat, pass);
    UseFlat(corners, std::array<std::uint32_t, 6>{0, 1, 2, 2, 3, 0});
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glViewport(0, 0, target.Width(), target.Height());
    // The new picture replaces what is there, its alpha included, instead of being laid over it.
    glDisable(GL_BLEND);
    program.Use(Mat4(1));
    if (material) program.SetValues(*material);
    UseTextures(slot.array->handle, true, false);
    glDrawElements(GL_TRIANGLES, 6, GL_UNSIGNED_INT, nullptr);
}

namespace {

// Lives for one painting. The list must stay the first member, as those below are worked out from
// it while the painter is made.
class Painter {
public:
    Painter(const SortedList& list, const Lighting& lighting) : list(list), lighting(lighting) {}

    int Paint(const RenderTexture& target);

private:
    std::vector<std::uint64_t> ListDepthOrders() const;
    void Clear();
    void PaintFlat(const Batch& batch);
    void PaintModel(const ModelShape& model);
    void UseDepth(std::uint64_t order);
    void UseMask(int wanted, bool isOutside);
    void CountMask(const MaskShape& shape, GLenum step);
    void DrawPart(const Program& program, const Look& look, const Part& part);

    const SortedList& list;
    const Lighting& lighting;
    const bool isSmooth = SmoothFrame::Suits(list);
    // Without perspective its w is 0, and the shader's eye.xyz - place * eye.w is the same
    // direction for every place.
    const Vec4 eye = glm::inverse(list.view) * Vec4(0, 0, 1, 0);  // its place, or without perspective its direction
    // The innermost mask that the stencil buffer counts at the moment. It must change together
    // with the buffer, or UseMask would take back the wrong ones.
    int mask = NO_MASK;
    int calls = 0;

    // Each order with models gets a slice of the depth range, so that a later one always wins.
    const std::vector<std::uint64_t> depthOrders = ListDepthOrders();
};

int Painter::Paint(const RenderTexture& target) {
    const Vec2 size(target.Width(), target.Height());
    const Rect& viewport = list.Camera().viewport;
    // Both edges are rounded, not the size, so that neighbours meet without a gap. If one viewport
    // ends at 0.3 of 64 pixels and another begins there, both get 19.
    const glm::ivec2 corner = glm::round(viewport.min * size);
    const glm::ivec2 end = glm::round(viewport.max * size);
    SmoothFrame* const smooth = isSmooth ? &SmoothFrame::For(target) : nullptr;
    // Without a colour to start from, what the target shows already must be in the smooth frame
    // too. Cover changes the frame, the viewport and the flat vertices, so it has to come before
    // they are set below.
    if (smooth && list.Camera().background != Camera::Background::Color)
        Cover(smooth->frame, target, target, nullptr, 0);
    glBindFramebuffer(GL_FRAMEBUFFER, smooth ? smooth->frame : TextureStore::FrameOf(target));
    glViewport(corner.x, corner.y, end.x - corner.x, end.y - corner.y);
    // The viewport doesn't limit glClear, but the scissor does: other cameras' parts of the target
    // stay as they are.
    glScissor(corner.x, corner.y, end.x - corner.x, end.y - corner.y);
    glEnable(GL_SCISSOR_TEST);
    Clear();

    glEnable(GL_BLEND);
    // Colours are already multiplied by their alpha. One with alpha 0 therefore adds to what is
    // there: 0.5 over 0.3 gives 0.8.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_STENCIL_TEST);
    UseFlat(list.vertices, list.indices);
    for (const Batch& batch : list.batches) {
        // Comes before the depth test is turned on. Otherwise a mask would count only where it
        // passes that test, and would leave its own depth behind.
        UseMask(batch.mask, batch.look.isOutsideMasks);
        if (batch.depthOrder) UseDepth(*batch.depthOrder);
        if (batch.model < 0) PaintFlat(batch);
        else PaintModel(list.models[batch.model]);
        // A batch without a depth order must not be hidden by models drawn earlier.
        glDisable(GL_DEPTH_TEST);
    }
    glDisable(GL_STENCIL_TEST);
    // Left on, it would also cut later calls of Clear and Cover down to this viewport.
    glDisable(GL_SCISSOR_TEST);
    if (smooth) smooth->JoinInto(target, corner, end);
    return calls;
}

void Painter::Clear() {
    GLbitfield what = 0;
    const auto& camera = list.Camera();
    if (camera.background == Camera::Background::Color) {
        Color color = camera.backgroundColor;
        if (!camera.target) color.a = 1;  // nothing lies behind the screen
        // Multiplied by alpha like all colours here: red 1 with alpha 0.5 is stored as 0.5.
        glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
        what |= GL_COLOR_BUFFER_BIT;
    }
    // UseMask takes it that no mask is counted at first, so the counts must start at 0.
    if (!list.masks.empty()) what |= GL_STENCIL_BUFFER_BIT;
    if (!depthOrders.empty() && camera.background != Camera::Background::Nothing) what |= GL_DEPTH_BUFFER_BIT;
    if (what) glClear(what);
}

// ---- Flat things

void Painter::PaintFlat(const Batch& batch) {
    DrawPart(Program::Of(*batch.look.shader, batch.look.isSimple ? Shape::Simple : Shape::Flat), batch.look,
             batch.part);
}

void Painter::DrawPart(const Program& program, const Look& look, const Part& part) {
    if (!part.count) return;
    // Has to come before SetValues, since values go to the program in use.
    program.Use(list.view);
    if (look.material) program.SetValues(*look.material);
    UseTextures(look.textures, look.isSmooth, look.repeats);
    // The place is given in bytes: a part that begins at index 6 starts at byte 24.
    glDrawElements(GL_TRIANGLES, GLsizei(part.count), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(part.first * sizeof(std::uint32_t)));
    ++calls;
}

// ---- Masks: the stencil buffer counts how many of them a pixel lies in

void Painter::UseMask(int wanted, bool isOutside) {
    // Tells whether a mask is the wanted one or lies around it. NO_MASK lies around everything,
    // which ends the loop below at the latest when all masks are taken back.
    const auto isAround = [&](int outer) {
        for (int inner = wanted; inner != NO_MASK; inner = list.masks[inner].around)
            if (inner == outer) return true;
        return outer == NO_MASK;
    };
    // Takes back masks from the inside out until the one left also holds for the new batch. From C
    // in B in A to D in A, it removes C and B, keeps A, and then only D is added.
    while (!isAround(mask)) {
        CountMask(list.masks[mask], GL_DECR);
        mask = list.masks[mask].around;
    }
    // Collected from the inside out but drawn from the back, outermost first, because each mask
    // counts only within the one around it.
    std::vector<int> path;
    for (int inner = wanted; inner != mask; inner = list.masks[inner].around) path.push_back(inner);
    for (; !path.empty(); path.pop_back()) CountMask(list.masks[path.back()], GL_INCR);
    mask = wanted;

    if (mask == NO_MASK) return glDisable(GL_STENCIL_TEST);
    glEnable(GL_STENCIL_TEST);
    // A pixel inside a mask of depth 2 and the one around it has the count 2. Things that belong
    // outside are drawn wherever the count is another.
    glStencilFunc(isOutside ? GL_NOTEQUAL : GL_EQUAL, list.masks[mask].depth, 0xff);
    glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
}

void Painter::CountMask(const MaskShape& shape, GLenum step) {
    if (!shape.part.count) return;  // nothing lies inside
    glEnable(GL_STENCIL_TEST);
    // Counting up needs the count of the mask around it, which keeps a mask within its parent.
    // Where its triangles overlap, the second finds the count already changed, so no pixel is
    // counted twice.
    glStencilFunc(GL_EQUAL, step == GL_INCR ? shape.depth - 1 : shape.depth, 0xff);
    glStencilOp(GL_KEEP, GL_KEEP, step);
    glColorMask(false, false, false, false);
    DrawPart(Program::Of(*shape.look.shader, Shape::Mask), shape.look, shape.part);
    // Must be on again for the batch that follows, and for the next glClear, which heeds it too.
    glColorMask(true, true, true, true);
}

// ---- Models

std::vector<std::uint64_t> Painter::ListDepthOrders() const {
    std::vector<std::uint64_t> orders;  // the batches come in order
    // Comparing with the last one is enough to leave out repeats, since equal orders are
    // neighbours. The result is sorted, as the search in UseDepth needs.
    for (const Batch& batch : list.batches)
        if (batch.depthOrder && (orders.empty() || orders.back() != *batch.depthOrder))
            orders.push_back(*batch.depthOrder);
    return orders;
}

void Painter::UseDepth(std::uint64_t order) {
    const auto slice = float(std::ranges::lower_bound(depthOrders, order) - depthOrders.begin());
    const auto slices = float(depthOrders.size());
    // Smaller depths are nearer. Of two orders, the first gets 0.5 to 1 and the second 0 to 0.5,
    // so all of the second lies before all of the first.
    glDepthRangef(1 - (slice + 1) / slices, 1 - slice / slices);
    glEnable(GL_DEPTH_TEST);
}

void Painter::PaintModel(const ModelShape& model) {
    static const Shader& standard = *FindShader("Model");
    static const Material plain;
    const Material& material = model.material ? *model.material : plain;
    const Shader* own = FindShader(material.shader);
    // Only the standard shader has an outline; a material with a shader of its own is drawn in one
    // pass.
    const float outline = own ? 0 : material.GetFloat("_OutlineWidth");

    MeshBuffers::Use(*model.mesh);
    MeshBuffers::SetJoints(model.joints);
    int layer = 0;
    if (material.texture && material.texture->Width() > 0) {
        const TextureSlot& slot = TextureStore::Use(*material.texture);
        UseTextures(slot.array->handle, material.texture->isSmooth, material.texture->repeats);
        layer = slot.layer;
    } else {
        UseTextures(0, true, false);  // what happens to be there would decide which program is built
    }

    for (int pass = outline > 0 ? 1 : 0; pass >= 0; --pass) {  // the line first, from the far side of a larger shape
        const Program& program = Program::Of(own ? *own : standard, Shape::Model, pass);
        program.Use(list.view);
        program.SetValues(material);
        // Sets a value of the program in use. The materialLook below is ordered like the look of
        // flat vertices: the layer first, and last a 1 if there is no texture.
        const auto set = [&](const char* name, const Vec4& value) {
            glUniform4fv(program.Location(name), 1, glm::value_ptr(value));
        };
        set("textureArea", {material.textureOffset, material.textureScale});
        set("materialColor", material.color);
        set("materialAdded", material.GetColor("_AddColor", Color(0)));
        set("materialLook", {layer, 0, 0, material.texture ? 0 : 1});
        set("eye", eye);
        set("lightColor", lighting.color);
        set("ambient", lighting.ambient);
        glUniform3fv(program.Location("toLight"), 1, glm::value_ptr(lighting.toLight));
        glUniformMatrix4fv(program.Location("model"), 1, false, glm::value_ptr(model.place));
        // Without joints the shader places the mesh by the model matrix alone.
        glUniform1i(program.Location("isSkinned"), !model.joints.empty());
        glUniform1f(program.Location("growth"), pass ? outline : 0);
        glUniform1f(program.Location("isSampled"), isSmooth);
        // Lets the alpha of the line decide how many samples of a pixel it covers. It is turned
        // off after each draw, or flat things would be thinned out as well.
        if (isSmooth && pass) glEnable(GL_SAMPLE_ALPHA_TO_COVERAGE);
        if (outline > 0) {
            // The line shows only the far sides of the grown shape, and the surface only its near
            // sides. Without an outline, both sides of each triangle are drawn.
            glEnable(GL_CULL_FACE);
            glCullFace(pass ? GL_FRONT : GL_BACK);
        }
        glDrawElements(GL_TRIANGLES, GLsizei(model.mesh->indices.size()), GL_UNSIGNED_INT, nullptr);
        ++calls;
        glDisable(GL_SAMPLE_ALPHA_TO_COVERAGE);
    }
    glDisable(GL_CULL_FACE);
    // The next batch takes its indices from the flat buffers again, not from this mesh.
    UseFlatAgain();
}

}

int Paint(const SortedList& list, const RenderTexture& target, const Lighting& lighting) {
    return Painter(list, lighting).Paint(target);
}

// ---- Frames

static GLsync lastFrame = nullptr;

void SendFrame() {
    SmoothFrame::DropUnused();
    // Replaces the fence before it, so AwaitLastFrame has to be called between two frames to wait
    // for that one and delete it.
    lastFrame = glFenceSync(GL_SYNC_GPU_COMMANDS_COMPLETE, 0);
    // The wait doesn't send anything itself; without this the fence might never reach the graphics
    // library, and the wait would run to its limit.
    glFlush();
}

void AwaitLastFrame() {
    constexpr GLuint64 PATIENCE = 1'000'000'000;  // nanoseconds
    if (!lastFrame) return;
    // After one second the game goes on, whether the frame is done or not.
    glClientWaitSync(lastFrame, 0, PATIENCE);
    glDeleteSync(std::exchange(lastFrame, nullptr));
}

// ---- Covering a whole target

void RenderTexture::Clear(Color color) {
    if (!HasGraphics()) return;
    glBindFramebuffer(GL_FRAMEBUFFER, TextureStore::FrameOf(*this));
    glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
}

void RenderTexture::Cover(const Texture& with, Ref<Material> material, int pass) {
    // Without graphics nothing happens.
    if (HasGraphics()) Engine::Cover(TextureStore::FrameOf(*this), *this, with, material, pass);
}

}
