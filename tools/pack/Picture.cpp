/*
 * Draws an SVG file as one or more pictures, as the attributes of its root element ask for.
 * Settings reads these attributes, Variants combines colours, groups and name patterns into a
 * list, and MakePicture measures each variant, draws it with librsvg and cuts it to its visible
 * part. Drawing and cutting happen inside Cached, so its text result has to carry the place of the
 * cut along with the pixels. PictureNames uses the same list without drawing, so the names agree.
 */
#include "Picture.h"
#include <algorithm>
#include <cairo.h>
#include <cmath>
#include <fmt/format.h>
#include <librsvg/rsvg.h>
#include <memory>
#include <regex>
#include <sstream>
#include <stdexcept>
#include "Source.h"

namespace Pack {

namespace {

// What the root element says.
class Settings {
public:
    explicit Settings(const std::string& svg) {
        const auto start = svg.find("<svg");
        if (start == svg.npos) throw std::runtime_error("it is no SVG file");
        // Ends at the first '>', so attributes of inner elements don't count. Only values in
        // double quotes are found.
        const std::string root = svg.substr(start, svg.find('>', start) - start);
        const std::regex attribute(R"RX(\s([\w:-]+)="([^"]*)")RX");
        for (std::sregex_iterator match(root.begin(), root.end(), attribute), end; match != end; ++match)
            values.emplace_back((*match)[1], (*match)[2]);
    }

    std::string Text(const std::string& name, const std::string& otherwise = "") const {
        for (const auto& [key, value] : values)
            if (key == name) return value;
        return otherwise;
    }

    // The default also says how many numbers are needed. Text left over is an error: "10px" gives
    // one number but doesn't reach the end, so it throws.
    std::vector<float> Numbers(const std::string& name, std::vector<float> otherwise) const {
        const std::string text = Text(name);
        if (text.empty()) return otherwise;
        std::istringstream stream(text);
        std::vector<float> numbers;
        for (float number; stream >> number;) numbers.push_back(number);
        if (numbers.size() != otherwise.size() || !stream.eof())
            throw std::runtime_error(name + " needs " + std::to_string(otherwise.size()) + " numbers");
        return numbers;
    }

    std::vector<std::string> Words(const std::string& name) const {
        std::istringstream stream(Text(name));
        return {std::istream_iterator<std::string>(stream), {}};
    }

private:
    std::vector<std::pair<std::string, std::string>> values;
};

// An empty colour leaves the class of the root element as it is, an empty group leaves all groups
// as the file shows them. The size is a factor.
struct Variant {
    std::string name;
    std::string color;
    std::string group;
    float size;
};

template<class T>
using Owned = std::unique_ptr<T, void (*)(T*)>;

[[noreturn]] void Throw(GError* error) {
    // Copied before g_clear_error frees it. A null error is allowed and gives the general message.
    const std::string message = error ? error->message : "it can't be drawn";
    g_clear_error(&error);
    throw std::runtime_error(message);
}

// The palette and the shared parts are found only beside the file, and without a word left out where they aren't: so
// all files are read as if they lay there.
Owned<cairo_surface_t> Draw(std::string svg, const Path& art, const Variant& variant, int width, int height) {
    // Puts the colour in place of the root's class. A root without a class attribute stays as it
    // is.
    if (!variant.color.empty())
        svg = std::regex_replace(svg, std::regex(R"RX((<svg[^>]* class=")[^"]*)RX"), "$1" + variant.color);
    // Makes "../../ui/art/palette.css" into "palette.css".
    svg = std::regex_replace(svg, std::regex(R"RX((\.\./)+(\w+/)*art/)RX"), "");
    const auto unref = [](auto* object) { g_object_unref(object); };
    // The name only serves as the base for relative links; no such file has to exist.
    const Owned<GFile> place(g_file_new_for_path((art / "picture.svg").c_str()), unref);
    // The stream doesn't copy the text, so svg must stay unchanged for as long as it is read.
    const Owned<GInputStream> stream(g_memory_input_stream_new_from_data(svg.data(), gssize(svg.size()), nullptr),
                                     unref);
    GError* error = nullptr;
    const Owned<RsvgHandle> handle(
        rsvg_handle_new_from_stream_sync(stream.get(), place.get(), RSVG_HANDLE_FLAGS_NONE, nullptr, &error), unref);
    if (!handle) Throw(error);
    if (!variant.group.empty()) {
        // Hides everything of class v and then shows the group. Both rules are equally strong, so
        // the later one wins and their order matters.
        const std::string style = ".v{display:none!important}." + variant.group + "{display:inline!important}";
        if (!rsvg_handle_set_stylesheet(handle.get(), reinterpret_cast<const guint8*>(style.data()), style.size(),
                                        &error))
            Throw(error);
    }
    Owned<cairo_surface_t> surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height),
                                   cairo_surface_destroy);
    const Owned<cairo_t> cairo(cairo_create(surface.get()), cairo_destroy);
    const RsvgRectangle all{0, 0, double(width), double(height)};
    if (!rsvg_handle_render_document(handle.get(), cairo.get(), &all, &error)) Throw(error);
    // Cairo asks for this before the pixels are read directly, as Trim does.
    cairo_surface_flush(surface.get());
    return surface;
}

// Where the visible part lies, and its pixels with alpha as a value of its own.
std::string Trim(cairo_surface_t& surface, bool isWhole) {
    const auto* pixels = reinterpret_cast<const std::uint32_t*>(cairo_image_surface_get_data(&surface));
    // Cairo counts the stride in bytes, the loops count in pixels of four.
    const int stride = cairo_image_surface_get_stride(&surface) / 4;
    const int width = cairo_image_surface_get_width(&surface);
    const int height = cairo_image_surface_get_height(&surface);
    // Starts inside out, so that the first visible pixel sets all four sides. Right and bottom lie
    // one past the last pixel, so right is still 0 if nothing is visible.
    int left = width, top = height, right = 0, bottom = 0;
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            if (pixels[y * stride + x] >> 24) {
                left = std::min(left, x), right = std::max(right, x + 1);
                top = std::min(top, y), bottom = std::max(bottom, y + 1);
            }
    // An empty picture keeps its full area, or its size would be negative.
    if (isWhole || right == 0) left = top = 0, right = width, bottom = height;

    std::string text = fmt::format("{} {} {} {}\n", left, top, right - left, bottom - top);
    for (int y = top; y < bottom; ++y)
        for (int x = left; x < right; ++x) {
            const std::uint32_t pixel = pixels[y * stride + x];
            const std::uint32_t alpha = pixel >> 24;
            // Cairo stores colours multiplied by alpha. This divides them again and rounds: 64 at
            // an alpha of 128 gives (64 * 255 + 64) / 128 = 128. An alpha of 0 would divide by
            // zero and gives black instead.
            for (const int shift : {16, 8, 0})
                text += char(alpha ? std::min(255u, ((pixel >> shift & 255) * 255 + alpha / 2) / alpha) : 0);
            text += char(alpha);
        }
    return text;
}

Picture MakePicture(const Variant& variant, const Settings& settings, const Source& source,
                    const Surroundings& surroundings) {
    const float width = settings.Numbers("width", {0})[0] * variant.size;
    const float height = settings.Numbers("height", {0})[0] * variant.size;
    Picture picture;
    picture.name = variant.name;
    picture.detail = settings.Numbers("data-scale", {1})[0];
    if (width <= 0 || height <= 0 || picture.detail <= 0) throw std::runtime_error("it needs a width and a height");

    // The 0.01 keeps tiny errors of the multiplication from adding a pixel: 30.00001 stays 30,
    // while 30.5 becomes 31.
    picture.wholeWidth = int(std::ceil(width * picture.detail - 0.01f));
    picture.wholeHeight = int(std::ceil(height * picture.detail - 0.01f));
    const auto pivot = settings.Numbers("data-pivot", {width / variant.size / 2, height / variant.size / 2});
    // From the file's units, counted from the top, to a fraction counted from the bottom: 10 in a
    // height of 40 becomes 0.75. Without the attribute it is the middle.
    picture.pivot = {pivot[0] * variant.size / width, 1 - pivot[1] * variant.size / height};
    const auto border = settings.Numbers("data-border", {0, 0, 0, 0});
    // Reverses the direction around the picture but keeps the first side: "1 2 3 4" becomes 1, 4,
    // 3, 2.
    for (const std::size_t side : {0, 1, 2, 3}) picture.border[side] = border[(4 - side) % 4] * variant.size;
    picture.hasOwnPage = settings.Text("data-page") == "own";

    const bool isWhole = picture.hasOwnPage || !settings.Text("data-border").empty();
    // The pixel size and isWhole needn't be in the key, as they follow from the variant's size and
    // the text of the file.
    const std::string key = fmt::format("picture 3 {} {} {} ", variant.color, variant.group, variant.size);
    const std::string drawn = Cached(key + surroundings.artHash + source.text, [&] {
        const auto surface = Draw(source.text, surroundings.art, variant, picture.wholeWidth, picture.wholeHeight);
        return Trim(*surface, isWhole);
    });
    std::istringstream(drawn) >> picture.left >> picture.top >> picture.width >> picture.height;
    // Pixels can contain line breaks of their own, but the first one always ends the line of
    // numbers.
    picture.pixels = drawn.substr(drawn.find('\n') + 1);
    return picture;
}

std::vector<Variant> Variants(const Settings& settings, const std::string& name) {
    const auto wordsOr = [&](const char* attribute, const char* otherwise) {
        const auto words = settings.Words(attribute);
        // One empty word in place of none, so that the loops below run at least once and a plain
        // file gives one picture.
        return words.empty() ? std::vector<std::string>{otherwise} : words;
    };
    const auto add = [](const std::string& suffix) { return suffix.empty() ? "" : "_" + suffix; };
    std::vector<Variant> variants;
    for (const std::string& color : wordsOr("data-colors", ""))
        for (const std::string& group : wordsOr("data-variants", ""))
            for (const std::string& pattern : wordsOr("data-names", "{}")) {
                // With "red", "down:pressed" and "{}_big*2", the file "button" gives
                // "button_red_pressed_big", which shows the group "down" at twice the size.
                // Without a colon the group is also the suffix, without a star the size is 1.
                const auto colon = group.find(':');
                const auto star = pattern.find('*');
                const std::string own = name + add(color) + add(colon == group.npos ? group : group.substr(colon + 1));
                variants.push_back({fmt::format(fmt::runtime(pattern.substr(0, star)), own), color,
                                    group.substr(0, colon),
                                    star == pattern.npos ? 1 : std::stof(pattern.substr(star + 1))});
            }
    return variants;
}

}

std::vector<Picture> DrawPictures(const Source& source, const Surroundings& surroundings) {
    const Settings settings(source.text);
    std::vector<Picture> pictures;
    for (const Variant& variant : Variants(settings, source.name))
        if (source.only.empty() || variant.name == source.only)
            pictures.push_back(MakePicture(variant, settings, source, surroundings));
    return pictures;
}

std::vector<std::string> PictureNames(const Source& source) {
    std::vector<std::string> names;
    // Gives all names, whatever source.only says.
    for (const Variant& variant : Variants(Settings(source.text), source.name)) names.push_back(variant.name);
    return names;
}

}
