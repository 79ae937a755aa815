#pragma once
#include "engine/draw/Levels.h"
#include "engine/draw/Texture.h"

namespace Engine {

// Whether there is anything to draw with. Without a window, tests play scenes that nobody sees.
bool HasGraphics();
void LookForGraphics();  // called whenever that may have changed

// Gives back what lies in the graphics library. Worlds that were seen only for a moment end without any graphics:
// theirs waits until there are some again.
void FreeGraphics(Action<> free);
void FreeLeftGraphics();

// An array of pictures of one size in the graphics library. What shows several of them can be drawn in one go.
struct TextureArray {
    TextureArray(int width, int height, int layers, int levels, bool isGlyphs);
    ~TextureArray();

    const int width;
    const int height;
    const int levels;  // each has half the size of the one before
    unsigned handle = 0;
    std::uint32_t freeLayers;  // a bit for each
};

// Where a texture lies.
struct TextureSlot {
    TextureSlot() = default;
    TextureSlot(const TextureSlot&) = delete;
    ~TextureSlot();

    // A free layer of that array, in place of the one that it had.
    void Take(std::shared_ptr<TextureArray> array);

    Levels waiting;  // until they are uploaded
    std::shared_ptr<TextureArray> array;
    int layer = 0;

    // For a texture that is drawn into.
    unsigned frame = 0;
    unsigned depth = 0;
};

// Brings textures into the graphics library and back.
class TextureStore {
public:
    // Gives the texture its pixels. They go to the graphics library with one of the next frames, or when first used.
    static void Receive(Texture& texture, Levels levels);
    static void Receive(class Mesh& mesh);  // which has been read from its file, likewise
    static void UploadAhead();              // a frame's share of them

    // Calls when the next drawing will find all there that has been received so far, without uploading more than a
    // frame's share. That is now if there isn't much, or where nothing is drawn.
    static void WhenUploaded(Action<> then);

    // Uploads what has changed since the last time.
    static const TextureSlot& Use(const Texture& texture);

    // The frame buffer that draws into the texture.
    static unsigned FrameOf(const RenderTexture& texture);

    static Picture Read(const Texture& texture);

    // Copies a part of one, in pixels, over the whole of the other, and back.
    static void CopyPart(const RenderTexture& from, const Rect& part, const RenderTexture& to);
    static void CopyBack(const RenderTexture& from, const RenderTexture& to, const Rect& part);

    // Over the whole window.
    static void Show(const RenderTexture& texture, int windowWidth, int windowHeight);

private:
    static void Upload(const Texture& texture);
    static void Upload(const GlyphTexture& texture);
    static void Upload(const RenderTexture& texture);
};

}
