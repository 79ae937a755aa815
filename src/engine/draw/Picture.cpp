#include "engine/draw/Picture.h"
#include <cstdlib>
#include <memory>
#include <stdexcept>
#include <string>
#include <turbojpeg.h>
#include "engine/draw/Upright.h"

// All that a screen has use for, and the photos of most phones. A file of a few kilobytes can claim to hold far more.
static constexpr std::size_t MOST_PIXELS = 4096 * 4096;

// What the reader of PNGs may take in one piece: it would unpack without end what belongs to a single pixel.
static thread_local std::size_t mostBytes = 0;
static void* Take(void* old, std::size_t size) { return size <= mostBytes ? std::realloc(old, size) : nullptr; }

// For PNG alone: its reader of JPEGs writes past its tables when somebody has meddled with the file.
#define STB_IMAGE_IMPLEMENTATION
#define STB_IMAGE_STATIC
#define STBI_ONLY_PNG
#define STBI_NO_STDIO
#define STBI_MAX_DIMENSIONS 8192  // more than the sensor of a phone has; JPEGs keep to it, too
#define STBI_MALLOC(size) Take(nullptr, size)
#define STBI_REALLOC(old, size) Take(old, size)
#define STBI_FREE(old) std::free(old)
#include <stb/stb_image.h>
#define STB_IMAGE_WRITE_IMPLEMENTATION
#define STB_IMAGE_WRITE_STATIC
#define STBI_WRITE_NO_STDIO
#include <stb/stb_image_write.h>

namespace Engine {

static std::runtime_error NoPicture(const std::string& reason) {
    return std::runtime_error("this is no picture: " + reason);
}

// Photos that come in several passes are kept whole until the last. Their reader knows its limit only from here.
[[maybe_unused]] static const int IS_LIMITED = setenv("JPEGMEM", "128M", 1);

static Picture DecodeJpeg(std::span<const std::uint8_t> bytes) {
    const std::unique_ptr<void, decltype(&tjDestroy)> reader(tjInitDecompress(), &tjDestroy);
    Picture picture;
    int sampling = 0, colors = 0;
    if (tjDecompressHeader3(reader.get(), bytes.data(), bytes.size(), &picture.width, &picture.height, &sampling,
                            &colors) != 0)
        throw NoPicture(tjGetErrorStr2(reader.get()));
    if (std::max(picture.width, picture.height) > STBI_MAX_DIMENSIONS) throw NoPicture("too large");
    while (std::size_t(picture.width) * picture.height > MOST_PIXELS) {
        picture.width = (picture.width + 1) / 2;
        picture.height = (picture.height + 1) / 2;
    }
    picture.pixels.resize(std::size_t(picture.width) * picture.height * 4);
    const int result = tjDecompress2(reader.get(), bytes.data(), bytes.size(), picture.pixels.data(), picture.width, 0,
                                     picture.height, TJPF_RGBA, TJFLAG_BOTTOMUP | TJFLAG_LIMITSCANS);
    // Of one that ends early, or the like, one sees what there is.
    if (result != 0 && tjGetErrorCode(reader.get()) == TJERR_FATAL) throw NoPicture(tjGetErrorStr2(reader.get()));
    return Upright(std::move(picture), bytes);
}

static Picture DecodePng(std::span<const std::uint8_t> bytes) {
    Picture picture;
    mostBytes = 2 * bytes.size() + (64 << 10);
    if (!stbi_info_from_memory(bytes.data(), int(bytes.size()), &picture.width, &picture.height, nullptr))
        throw NoPicture(stbi_failure_reason());
    const std::size_t pixels = std::size_t(picture.width) * picture.height;
    if (pixels > MOST_PIXELS) throw NoPicture("too large");
    mostBytes += 8 * pixels;  // four colours of two bytes
    stbi_set_flip_vertically_on_load_thread(true);
    const std::unique_ptr<stbi_uc, void (*)(void*)> rows(
        stbi_load_from_memory(bytes.data(), int(bytes.size()), &picture.width, &picture.height, nullptr, 4),
        &stbi_image_free);
    if (!rows) throw NoPicture(stbi_failure_reason());
    picture.pixels.assign(rows.get(), rows.get() + 4 * pixels);
    return picture;
}

Picture Picture::Decode(std::span<const std::uint8_t> bytes) {
    const bool isJpeg = bytes.size() > 2 && bytes[0] == 0xff && bytes[1] == 0xd8;
    return isJpeg ? DecodeJpeg(bytes) : DecodePng(bytes);
}

std::vector<std::uint8_t> Picture::ToPng() const {
    const auto append = [](void* png, void* data, int size) {
        const auto* bytes = static_cast<const std::uint8_t*>(data);
        static_cast<std::vector<std::uint8_t>*>(png)->insert(static_cast<std::vector<std::uint8_t>*>(png)->end(), bytes,
                                                             bytes + size);
    };
    std::vector<std::uint8_t> png;
    const int row = width * 4;
    const std::uint8_t* top = pixels.data() + std::size_t(height - 1) * row;
    if (width <= 0 || height <= 0 || !stbi_write_png_to_func(append, &png, width, height, 4, top, -row))
        throw std::runtime_error("an empty picture can't be a PNG");
    return png;
}

}
