#pragma once
#include <optional>
#include "engine/base/Math.h"
#include "engine/object/World.h"

namespace Engine {

// What the program was started with.
class Options : public Service {
public:
    static Options& I() { return World::I().Get<Options>(); }

    // Throws what is wrong with them.
    static Options Read(std::span<const char* const> arguments);
    static std::string Help();

    struct Screenshot {
        std::string file;
        std::uint64_t frame = 0;  // 0: the last one
    };

    std::string title;  // of the window; the program gives it

    bool wantsHelp = false;
    bool isOffscreen = false;
    Vec2 size{640, 1136};
    bool hasNotch = false;
    std::uint64_t frames = 0;  // 0: until the window is closed
    std::vector<Screenshot> screenshots;
    std::string inputFile;
    std::string recordFile;
    std::optional<int> seed;
    std::string dataPath;

    // ---- For the game
    std::string server;
    std::string scene;
    std::optional<int> stage;
    std::string event;
    std::string push;
    bool isVeteran = false;
    bool tellsSounds = false;
};

}
