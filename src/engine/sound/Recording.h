#pragma once
#include <atomic>

namespace Engine {

// The sound of a clip. Who plays it holds it too, so the clip may go first.
struct Recording {
    ~Recording();

    float Length() const { return float(frames) / float(rate); }

    // Without speakers this waits until it is true, so that a run never depends on how fast the machine decodes.
    bool IsDecoded() const;

    int rate = 1;
    int frames = 0;
    int loopStart = 0;
    unsigned buffer = 0;  // in the sound library
    std::atomic<bool> isDecoded = false;
};

}
