#pragma once
#include "engine/flow/ThreadPool.h"

namespace Engine {

// For what takes long and has a part on the main thread, too: reading files, unpacking, decoding.
class Background : public Service {
public:
    Background();
    static Background& I() { return World::I().Get<Background>(); }

    // Does the work on another thread, where it may use no object of the world, and then on the main thread what it
    // returns, with one of the next frames. All of this goes in the order in which it came.
    //
    //     Background::I().Run([path, reply] {
    //         Picture picture = ReadPicture(path);
    //         return [=] { reply(picture); };
    //     });
    void Run(std::function<Action<>()> work);

    // Waits until all is ready for the next frame. Called before each one by whoever needs the same result every time.
    void Finish();

private:
    void GoOn();

    std::deque<std::future<Action<>>> running;
};

}
