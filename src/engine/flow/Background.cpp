#include "engine/flow/Background.h"
#include "engine/base/Log.h"

namespace Engine {

Background::Background() {
    World::I().onInput.Add([this] { GoOn(); });
}

// What the work holds goes before the work counts as done. So a question that it leaves open, because it failed, is
// over with the same frame each time.
void Background::Run(std::function<Action<>()> work) {
    running.push_back(ThreadPool::I().Run([work = std::move(work)]() mutable {
        const auto present = std::exchange(work, {});
        return present();
    }));
}

void Background::Finish() {
    for (const auto& work : running) work.wait();
}

void Background::GoOn() {
    while (!running.empty() && running.front().wait_for(std::chrono::seconds(0)) == std::future_status::ready) {
        auto work = std::move(running.front());
        running.pop_front();
        Protect("work in the background", [&] { work.get()(); });
    }
}

}
