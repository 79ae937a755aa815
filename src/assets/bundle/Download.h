#pragma once
#include "engine/http/Http.h"

namespace Zelkor::AssetBundles {

// A file on its way from the content server. On a slow line a big one takes minutes: an attempt lasts as long as
// something comes, and the next one goes on from where the line broke.
class Download {
public:
    explicit Download(std::string url);  // begins the first attempt
    ~Download() { www.Cancel(); }

    // Once a frame. True when the attempt is over, however it went.
    bool Update();
    bool TryAgain();  // false when that was the last attempt

    bool IsLate() const { return !www.IsDone() && silence > MOST_SILENCE; }
    float Progress() const { return before + (1 - before) * www.Progress(); }  // of the file, over all attempts
    const Engine::HttpAnswer& Answer() const { return www.Answer(); }          // of this attempt
    const std::vector<std::uint8_t>& File() const { return file; }

private:
    static constexpr int MAX_ATTEMPTS = 5;
    static constexpr float MOST_SILENCE = 30;  // seconds of play: a download may go on while the player is away

    void Start();

    const std::string url;
    Engine::HttpCall www;
    int attempts = 0;
    std::int64_t loaded = 0;
    float silence = 0;
    float before = 0;                // the progress where the line broke
    std::vector<std::uint8_t> file;  // as much of it as has come
};

}
