#pragma once
#include <map>
#include "core/Game.h"

namespace Orbwell {

// What differs from build to build: addresses, keys, certificates. content/resources/settings.ini has them, one
// "name = value" a line.
class BuildSettings : public Service {
public:
    BuildSettings();
    static BuildSettings& I() { return World::I().Get<BuildSettings>(); }

    // Empty, where there is no such setting.
    std::string Get(std::string_view name) const;

    std::map<std::string, std::string, std::less<>> values;
};

}
