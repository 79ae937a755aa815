#include "engine/draw/Picture.h"
#include <stdexcept>

#define STB_IMAGE_IMPLEMENTATION
#define STB_IMAGE_STATIC
#define STBI_ONLY_PNG
#define STBI_ONLY_JPEG
#define STBI_NO_STDIO
#define STBI_MAX_DIMENSIONS 8192
#include <stb/stb_image.h>
#define STB_IMAGE_WRITE_IMPLEMENTATION
#define STB_IMAGE_WRITE_STATIC
#define STBI_WRITE_NO_STDIO
#include <stb/stb_image_write.h>

namespace Engine {

Picture Picture::Decode(std::span<const std::uint8_t> bytes) {
    Picture picture;
    stbi_set_flip_vertically_on_load_thread(true);
    const std::unique_ptr<stbi_uc, void (*)(void*)> pixels(
        stbi_load_from_memory(bytes.data(), int(bytes.size()), &picture.width, &picture.height, nullptr, 4),
        &stbi_image_free);
    if (!pixels) throw std::runtime_error("this is no picture: " + std::string(stbi_failure_reason()));
    picture.pixels.assign(pixels.get(), pixels.get() + std::size_t(picture.width) * picture.height * 4);
    return picture;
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
