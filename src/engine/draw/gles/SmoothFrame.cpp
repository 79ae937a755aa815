/*
 * Keeps four-sample framebuffers in one shared list, one for each target size, and joins their
 * samples into render textures. Suits tells whether a list is drawn this way, For finds or makes
 * the frame to draw into, and JoinInto then copies the result to the target. For sets a frame's
 * age to zero and DropUnused raises it, which is how sizes that are no longer drawn leave the
 * list.
 */
#include "engine/draw/gles/SmoothFrame.h"
#include <GLES3/gl3.h>
#include "engine/draw/Camera.h"
#include "engine/draw/SmoothEdges.h"
#include "engine/draw/gles/SortedList.h"
#include "engine/draw/gles/TextureStore.h"
#include "engine/object/GameObject.h"

namespace Engine {

constexpr int SAMPLES = 4;
constexpr int KEPT_FRAMES = 30;

static std::vector<std::unique_ptr<SmoothFrame>>& Frames() {
    static std::vector<std::unique_ptr<SmoothFrame>> frames;  // from the first use on, to end before what frees them
    return frames;
}

// The first call needs a current context, and its answer holds for the rest of the run.
static bool IsSoftware() {
    static const bool isSoftware = [] {
        const std::string_view renderer = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
        return std::ranges::any_of(std::array{"llvmpipe", "softpipe", "SwiftShader"},
                                   [&](const char* name) { return renderer.find(name) != renderer.npos; });
    }();
    return isSoftware;
}

// Where a camera goes on with the depth of the one before it, that is only in the target.
bool SmoothFrame::Suits(const SortedList& list) {
    const Camera& camera = list.Camera();
    return !list.models.empty() && (smoothsAllEdges || !IsSoftware()) &&
           camera.background != Camera::Background::Nothing && !camera.Object().GetComponent<PlainEdges>();
}

// The reference stays good while the list grows, because the list holds pointers, but DropUnused
// can end it.
SmoothFrame& SmoothFrame::For(const RenderTexture& target) {
    const glm::ivec2 size(target.Width(), target.Height());
    auto& frames = Frames();
    const auto found = std::ranges::find(frames, size, [](const auto& frame) { return frame->size; });
    SmoothFrame& frame =
        **(found == frames.end() ? frames.insert(found, std::make_unique<SmoothFrame>(size.x, size.y)) : found);
    frame.idleFrames = 0;
    return frame;
}

void SmoothFrame::DropUnused() {
    // A frame used just now survives 30 calls and goes at the 31st, unless For returns it in
    // between.
    std::erase_if(Frames(), [](const auto& frame) { return ++frame->idleFrames > KEPT_FRAMES; });
}

SmoothFrame::SmoothFrame(int width, int height) : size(width, height) {
    glGenFramebuffers(1, &frame);
    glGenRenderbuffers(2, buffers);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    const auto add = [&](unsigned buffer, GLenum format, GLenum place) {
        glBindRenderbuffer(GL_RENDERBUFFER, buffer);
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, SAMPLES, format, width, height);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, buffer);
    };
    // A blit from several samples demands equal colour formats, and render textures are GL_RGBA8
    // too.
    add(buffers[0], GL_RGBA8, GL_COLOR_ATTACHMENT0);
    add(buffers[1], GL_DEPTH24_STENCIL8, GL_DEPTH_STENCIL_ATTACHMENT);
}

SmoothFrame::~SmoothFrame() {
    // Copies the names, as this may run after the object is gone.
    FreeGraphics([frame = frame, color = buffers[0], depth = buffers[1]] {
        glDeleteFramebuffers(1, &frame);
        for (const unsigned buffer : {color, depth}) glDeleteRenderbuffers(1, &buffer);
    });
}

void SmoothFrame::JoinInto(const RenderTexture& target, glm::ivec2 corner, glm::ivec2 end) const {
    // FrameOf comes before the read frame is bound, since it may prepare the target and so bind
    // GL_FRAMEBUFFER, which replaces both bindings.
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, TextureStore::FrameOf(target));
    glBindFramebuffer(GL_READ_FRAMEBUFFER, frame);
    glBlitFramebuffer(corner.x, corner.y, end.x, end.y, corner.x, corner.y, end.x, end.y, GL_COLOR_BUFFER_BIT,
                      GL_NEAREST);
    // The samples are spent once joined. Saying so spares tiled graphics chips from writing them
    // to memory, but leaves the contents undefined for the next use.
    constexpr GLenum DONE[] = {GL_COLOR_ATTACHMENT0, GL_DEPTH_STENCIL_ATTACHMENT};
    glInvalidateFramebuffer(GL_READ_FRAMEBUFFER, 2, DONE);
}

}
