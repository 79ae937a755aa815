/*
 * Cuts a font of the system down to the characters that are needed and packs what remains.
 * RareCharacters lists what a text needs beyond the common set. MakeFont joins that list with the
 * common set, has hb-subset write the smaller font and squeezes the result. Both go by the same
 * set, built at its first use, so that what one leaves out the other adds.
 */
#include "Font.h"
#include <fmt/format.h>
#include <iconv.h>
#include <nlohmann/json.hpp>
#include <set>
#include <spawn.h>
#include <stdexcept>
#include <sys/wait.h>
#include <unistd.h>
#include "engine/base/Utf8.h"
#include "engine/content/BundleFile.h"

namespace Pack {

namespace {

constexpr const char* FOLDER = "/usr/share/fonts";
constexpr std::pair<char32_t, char32_t> COMMON_RANGES[] = {
    {0x20, 0x17f},     // Latin
    {0x2010, 0x2040},  // dashes, quotes
    {0x2190, 0x2193},  // arrows
    {0x2460, 0x2473},  // numbers in circles
    {0x25a0, 0x25ff},  // shapes
    {0x2605, 0x2606},  // stars
    {0x3000, 0x30ff},  // kana
    {0xff00, 0xff9f},  // wide Latin
};

std::set<char32_t> Characters(std::string_view text) {
    const std::u32string all = Engine::Utf8::Decode(text);
    return {all.begin(), all.end()};
}

// The first level of the old national character set.
std::string CommonChinese() {
    std::string old;
    // 39 rows of 94 cells and a last one of 89 make 3755 characters of two bytes each.
    for (int row = 0xb0; row <= 0xd7; ++row)
        for (int cell = 0xa1; cell <= (row == 0xd7 ? 0xf9 : 0xfe); ++cell) old += {char(row), char(cell)};
    // Two bytes become three in UTF-8, so twice the room is enough: 7510 bytes turn into 11265 of
    // 15020. What iconv leaves in toLeft is cut off at the end.
    std::string text(old.size() * 2, '\0');
    char* from = old.data();
    char* to = text.data();
    std::size_t fromLeft = old.size();
    std::size_t toLeft = text.size();
    const iconv_t converter = iconv_open("UTF-8", "GB2312");
    if (converter == iconv_t(-1) || iconv(converter, &from, &fromLeft, &to, &toLeft) == std::size_t(-1))
        throw std::runtime_error("the system can't convert GB2312");
    iconv_close(converter);
    text.resize(text.size() - toLeft);
    return text;
}

const std::set<char32_t>& CommonCharacters() {
    static const std::set<char32_t> common = [] {
        std::set<char32_t> all = Characters(CommonChinese());
        for (const auto& [first, last] : COMMON_RANGES)
            for (char32_t character = first; character <= last; ++character) all.insert(character);
        return all;
    }();
    return common;
}

Path FindFont(const std::string& file) {
    for (const auto& entry : std::filesystem::recursive_directory_iterator(FOLDER))
        if (entry.path().filename() == file) return entry.path();
    throw std::runtime_error("the system has no font " + file);
}

void Run(std::vector<std::string> command) {
    std::vector<char*> arguments;
    for (std::string& argument : command) arguments.push_back(argument.data());
    arguments.push_back(nullptr);
    pid_t process = 0;
    int status = 0;
    // The status differs from 0 after a failed exit as well as after a death by signal, so both
    // count as failure.
    if (posix_spawnp(&process, arguments[0], nullptr, nullptr, arguments.data(), environ) != 0 ||
        waitpid(process, &status, 0) < 0 || status != 0)
        throw std::runtime_error(command[0] + " has failed");
}

std::string Subset(const Path& font, int face, const std::string& unicodes) {
    std::string made = std::filesystem::temp_directory_path() / "pomms-font-XXXXXX";  // other packers may be at it, too
    // mkdtemp writes the real name over the X's in place, so the path can be taken only
    // afterwards.
    if (!mkdtemp(made.data())) throw std::runtime_error(made + ": can't be made");
    const Path folder = made;
    Write(folder / "characters", unicodes);
    Run({"hb-subset", "--unicodes-file=" + (folder / "characters").string(), "--face-index=" + std::to_string(face),
         "--output-file=" + (folder / "font").string(), font.string()});
    std::string bytes = ReadText(folder / "font");
    std::filesystem::remove_all(folder);
    return bytes;
}

}

std::string RareCharacters(std::string_view text) {
    std::string rare;
    // The set sorts and drops repeats, so texts with the same characters give the same list. ASCII
    // is passed over because control characters such as line breaks aren't among the common ones
    // and would count as rare.
    for (const char32_t character : Characters(text))
        if (character >= 0x80 && !CommonCharacters().contains(character))
            rare += fmt::format("{:x}\n", unsigned(character));
    return rare;
}

Item MakeFont(const std::string& name, nlohmann::ordered_json fields, const std::string& rareCharacters) {
    const Path font = FindFont(fields.at("file"));
    const int face = fields.value("face", 0);
    std::string unicodes = rareCharacters;
    for (const char32_t character : CommonCharacters()) unicodes += fmt::format("{:x}\n", unsigned(character));
    // The fields other than file and face don't change the cut font, so they stay out of the key.
    const std::string key =
        fmt::format("font 1 {} {} {} {}", font.string(), std::filesystem::file_size(font), face, unicodes);
    const std::string bytes = Cached(key, [&] { return Subset(font, face, unicodes); });
    fields.erase("file");
    fields.erase("face");
    return {"Font", name, fields.dump(), Engine::Squeeze(AsBytes(bytes))};
}

}
