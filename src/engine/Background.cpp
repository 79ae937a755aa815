/*
 * Hands work to the thread pool and runs what it returns on the world's input event.
 */
#include "engine/Background.h"
#include "engine/Log.h"

namespace Engine {

Background::Background() {
    World::I().onInput.Add([this] { GoOn(); });
}

void Background::Run(std::function<Action<>()> work) { running.push_back(ThreadPool::I().Run(std::move(work))); }

void Background::Finish() {
    for (const auto& work : running) work.wait();
}

void Background::GoOn() {
    // Looks only at the front, so finished work waits for what came before it.
    while (!running.empty() && running.front().wait_for(std::chrono::seconds(0)) == std::future_status::ready) {
        auto work = std::move(running.front());
        running.pop_front();
        Protect("work in the background", [&] { work.get()(); });
    }
}

}
