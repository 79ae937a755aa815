#pragma once
#include <condition_variable>
#include <functional>
#include <queue>
#include <thread>
#include "engine/World.h"

namespace Engine {

// A second thread for what takes long and touches no object of the world: reading files, unpacking, decoding.
class Background : public Service {
public:
    ~Background() override;
    static Background& I() { return World::I().Get<Background>(); }

    // Runs the work there and what it returns on the main thread, with the next frame. Where the work throws, that is
    // logged instead. All goes in the order in which it came.
    //
    //     Background::I().Run([path, reply] {
    //         Picture picture = ReadPicture(path);
    //         return [=] { reply(picture); };
    //     });
    using Work = std::function<Action<>()>;
    void Run(Work work);

    // Waits until all is done. Called before each frame by whoever needs the same result every time, as tests do.
    void Finish();

private:
    void RunAll();

    std::mutex mutex;
    std::condition_variable changed;
    std::queue<Work> queue;  // the first one stays in it while it runs
    bool isEnding = false;
    std::thread thread;  // from the first work on
};

}
