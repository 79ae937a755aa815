#pragma once
#include <condition_variable>
#include <functional>
#include <thread>
#include "engine/sound/MovieReader.h"

namespace Engine {

// A movie that is being decoded, on its own thread and a little ahead of what is shown.
class MovieStream {
public:
    using File = std::function<std::vector<std::uint8_t>()>;

    explicit MovieStream(File file);
    ~MovieStream();

    // The picture of that time, if it is a new one. Who waits gets it however long it takes.
    std::optional<Picture> TakePicture(double time, bool waits);

    // The next piece of sound, if it begins before that time.
    std::optional<MoviePart> TakeSound(double before);

    struct State {
        double length = 0;     // of one pass; 0 until the file is open
        double end = 0;        // of the latest pass
        bool isAtEnd = false;  // all is decoded
        std::string problem;
    };
    State GetState() const;

    std::atomic<bool> loops = false;

private:
    void Run(const File& file);
    void DecodeAll(MovieReader& reader);
    bool Add(MoviePart part);

    mutable std::mutex mutex;
    std::condition_variable changed;
    State state;
    std::deque<MoviePart> pictures, sounds;
    bool hasSound = false;
    bool isStopped = false;
    std::thread thread;
};

}
