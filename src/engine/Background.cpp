#include "engine/Background.h"

namespace Engine {

Background::~Background() {
    {
        const std::lock_guard lock(mutex);
        isEnding = true;
    }
    changed.notify_all();
    if (thread.joinable()) thread.join();
}

void Background::Run(Work work) {
    const std::lock_guard lock(mutex);
    queue.push(std::move(work));
    if (!thread.joinable()) thread = std::thread(&Background::RunAll, this);
    changed.notify_all();
}

void Background::Finish() {
    std::unique_lock lock(mutex);
    changed.wait(lock, [this] { return queue.empty(); });
}

void Background::RunAll() {
    std::unique_lock lock(mutex);
    for (;;) {
        changed.wait(lock, [this] { return isEnding || !queue.empty(); });
        if (isEnding) return;
        Work work = std::move(queue.front());
        lock.unlock();
        Action<> next;
        try {
            next = work();
        } catch (...) {
            next = [error = std::current_exception()] { std::rethrow_exception(error); };
        }
        work = nullptr;
        World::I().Post(std::move(next));
        lock.lock();
        queue.pop();
        changed.notify_all();
    }
}

}
