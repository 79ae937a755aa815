/*
 * Reads the text asset `settings` into a map once, when the service is made, and answers Get from
 * that map. Without the asset the map stays empty.
 */
#include "core/BuildSettings.h"
#include "engine/base/Text.h"
#include "engine/content/Assets.h"
#include "engine/content/Bundle.h"

namespace Orbwell {

BuildSettings::BuildSettings() {
    const auto file = Assets::I().Find<TextAsset>("settings");
    if (!file) return;
    std::string_view lines = file->text;
    while (!lines.empty()) {
        std::string_view value = CutItem(lines, '\n');
        const std::string_view name = CutItem(value, '=');
        // Of two lines with the same name the later one wins.
        if (!name.empty() && !name.starts_with('#')) values[std::string(name)] = value;
    }
}

std::string BuildSettings::Get(std::string_view name) const {
    const auto found = values.find(name);
    return found == values.end() ? std::string() : found->second;
}

}
