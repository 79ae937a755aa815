#include "Sound.h"
#include <nlohmann/json.hpp>
#include "Source.h"
#include "engine/content/BundleFile.h"
#include "tones/Tones.h"

namespace Pack {

// Copies of a sound that begin together are not heard as several, only as one that is far too loud.
constexpr float INTERVAL = 0.03f;

// "limit=4 interval=0.05 jingle=1" as the game's settings of the sound with that name.
static Item DescribeSound(const std::string& name, const Tones::Settings& settings) {
    nlohmann::ordered_json fields{
        {"id", std::stoi(name.substr(name.find('_') + 1))}, {"clip", name}, {"intervalLimit", INTERVAL}};
    for (const auto& [setting, value] : settings) {
        if (setting == "interval") fields["intervalLimit"] = std::stof(value);
        if (setting == "limit") fields["limitNum"] = std::stoi(value), fields["cullingType"] = "REJECT";
        if (setting == "jingle") fields["jingle"] = true;
    }
    return {"AudioData", name, fields.dump(), {}};
}

std::vector<Item> ConvertSounds(const Source& source, const std::string& instruments) {
    std::vector<Item> items;
    for (const auto& [name, settings] : Tones::List(source.text)) {
        if (!source.only.empty() && source.only != name) continue;
        const std::string sound = Cached("sound 3 " + Tones::Essence(source.text, name, instruments), [&] {
            return std::string(AsText(Tones::Render(source.text, name, instruments)));
        });
        items.push_back({"AudioClip", name, "{}", Engine::Squeeze(AsBytes(sound))});
        if (source.extension == ".tone") items.push_back(DescribeSound(name, settings));
    }
    return items;
}

std::vector<std::string> SoundNames(const Source& source) {
    std::vector<std::string> names;
    for (const auto& [name, settings] : Tones::List(source.text)) names.push_back(name);
    return names;
}

}
