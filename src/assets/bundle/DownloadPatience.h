#pragma once
#include "engine/http/Http.h"

namespace Zelkor::AssetBundles {

// With one attempt to download a file. As long as something comes it may last: on a slow line a big one takes minutes.
class DownloadPatience {
public:
    static constexpr float SECONDS = 30;  // of play: a download may go on while the player is away

    // Once a frame.
    bool IsOver(const Engine::HttpCall& download) {
        const std::int64_t now = download.Loaded();
        waited = std::exchange(loaded, now) == now ? waited + Engine::World::I().clock.UnscaledStep() : 0;
        return waited > SECONDS;
    }

private:
    std::int64_t loaded = 0;
    float waited = 0;
};

}
