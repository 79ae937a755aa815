/*
 * Turns the command line into an Options value, and prints the same table as the help text. Read()
 * looks each name up in OPTIONS, takes the next argument as its value where the entry names one,
 * and lets the entry's function convert and store it. The small converters throw
 * std::invalid_argument for what they can't take, and Read() puts the option's name in front. What
 * concerns several options together is checked after the last argument.
 */
#include "engine/app/Options.h"
#include "engine/base/Text.h"

namespace Engine {

static int ToNumber(std::string_view text) {
    if (const auto number = ReadNumber<int>(text)) return *number;
    throw std::invalid_argument(std::string(text) + " is no number");
}

// From 1 up. Frame numbers come through here, so a 0 in Options::frames or Screenshot::frame means
// that the command line gave none. ToNumber() alone also lets 0 and negative numbers pass, as for
// --seed.
static int ToCount(std::string_view text) {
    const int count = ToNumber(text);
    if (count <= 0) throw std::invalid_argument(std::string(text) + " is too small");
    return count;
}

static Vec2 ToSize(std::string_view text) {
    const auto middle = text.find('x');
    // Cut at the first x: 640x1136 gives 640 and 1136, and each part must be a count of its own.
    if (middle == text.npos) throw std::invalid_argument("a size looks like 640x1136");
    return {ToCount(text.substr(0, middle)), ToCount(text.substr(middle + 1))};
}

static std::string ToServer(std::string_view text) {
    const bool isWeb = text.starts_with("http://") || text.starts_with("https://");
    if (!isWeb || text.ends_with("//") || text.find(' ') != text.npos)
        throw std::invalid_argument("an address looks like https://game.example");
    return std::string(text);
}

struct Option {
    std::string_view name;
    // Empty also tells Read() that the option takes no value.
    std::string_view value;  // what follows the name, if anything
    std::string_view help;
    // A plain function pointer, so the lambdas in the table can't capture anything. It gets ""
    // where the option takes no value.
    void (*set)(Options& options, std::string_view value);
};

static const Option OPTIONS[] = {
    {"--size", "WxH", "pixels of the window, 640x1136 unless said otherwise",
     [](Options& options, std::string_view value) { options.size = ToSize(value); }},
    {"--notch", "", "as on a phone whose screen has one",
     [](Options& options, std::string_view) { options.hasNotch = true; }},
    {"--data", "DIR", "where saves and caches go",
     [](Options& options, std::string_view value) { options.dataPath = value; }},
    {"--server", "URL", "a game server instead of the built-in stand-in",
     [](Options& options, std::string_view value) { options.server = ToServer(value); }},
    {"--scene", "NAME", "the scene to start with",
     [](Options& options, std::string_view value) { options.scene = value; }},
    {"--stage", "ID", "logs in and plays that stage; 900 is the score attack, 901 a party",
     [](Options& options, std::string_view value) { options.stage = ToCount(value); }},
    {"--event", "ID[:PHASE]", "logs in and opens that event, which begins anew with its first phase or this one",
     [](Options& options, std::string_view value) { options.event = value; }},
    {"--push", "N,TEXT", "a push message that comes while the game starts; 1 shows the text",
     [](Options& options, std::string_view value) { options.push = value; }},
    {"--veteran", "", "begins with a player for whom everything is open, in data/veteran unless said otherwise",
     [](Options& options, std::string_view) { options.isVeteran = true; }},
    {"--seed", "N", "the same seed and input give the same run",
     [](Options& options, std::string_view value) { options.seed = ToNumber(value); }},
    {"--sounds", "", "tells each sound and tune, and who has asked for it",
     [](Options& options, std::string_view) { options.tellsSounds = true; }},
    {"--offscreen", "", "plays without a window",
     [](Options& options, std::string_view) { options.isOffscreen = true; }},
    {"--frames", "N", "plays so many frames of a 60th of a second, as fast as it can, and ends",
     [](Options& options, std::string_view value) { options.frames = std::uint64_t(ToCount(value)); }},
    {"--screenshot", "FILE", "a PNG of the last frame, or of that given by --at; may be repeated",
     [](Options& options, std::string_view value) { options.screenshots.push_back({std::string(value)}); }},
    {"--at", "FRAME", "from 1, for the screenshot before it",
     [](Options& options, std::string_view value) {
         // --at changes the latest screenshot, so order counts: "--screenshot a.png --at 5
         // --screenshot b.png" takes a.png at frame 5 and b.png at the last one.
         if (options.screenshots.empty()) throw std::invalid_argument("it belongs behind a --screenshot");
         options.screenshots.back().frame = std::uint64_t(ToCount(value));
     }},
    {"--input", "FILE", "plays touches and keys: lines such as \"30 tap 320 900\" or \"60 key Escape\"",
     [](Options& options, std::string_view value) { options.inputFile = value; }},
    {"--record", "FILE", "writes such a file",
     [](Options& options, std::string_view value) { options.recordFile = value; }},
    {"--help", "", "shows this", [](Options& options, std::string_view) { options.wantsHelp = true; }},
};

Options Options::Read(std::span<const char* const> arguments) {
    Options options;
    // The program's own name must not be among the arguments, as the first is already looked up as
    // an option. Given twice, an option overwrites its earlier value, but --screenshot adds
    // another.
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        const std::string_view name = arguments[i];
        const auto option = std::ranges::find(OPTIONS, name, &Option::name);
        if (option == std::end(OPTIONS)) throw std::invalid_argument("there is no option " + std::string(name));
        const bool takesValue = !option->value.empty();
        // ++i steps onto the value, so the loop doesn't take it for a name next. It counts as the
        // value even if it looks like an option.
        if (takesValue && ++i == arguments.size()) throw std::invalid_argument(std::string(name) + " wants a value");
        try {
            option->set(options, takesValue ? arguments[i] : "");
        } catch (const std::invalid_argument& error) {
            // So "--stage 0" ends as "--stage: 0 is too small".
            throw std::invalid_argument(std::string(name) + ": " + error.what());
        }
    }
    // After the loop, as --frames may come behind --at. With "--frames 60", "--at 61" throws,
    // while a screenshot without --at has frame 0 and passes. Without --frames there is no upper
    // bound.
    for (const Screenshot& screenshot : options.screenshots)
        if (options.frames && screenshot.frame > options.frames)
            throw std::invalid_argument(fmt::format("--at: there are only {} frames", options.frames));
    return options;
}

std::string Options::Help() {
    std::string text;
    // Name and value are joined first and then padded together to 18 columns, which "--event
    // ID[:PHASE]" just fills. A longer one would push its help out of line.
    for (const Option& option : OPTIONS)
        text += fmt::format("  {:<18} {}\n", fmt::format("{} {}", option.name, option.value), option.help);
    return text;
}

}
