#include "engine/flow/ThreadPool.h"

namespace Engine {

constexpr unsigned MAX_THREADS = 4;

ThreadPool::ThreadPool() {
    const unsigned count = std::clamp(std::thread::hardware_concurrency(), 2u, MAX_THREADS + 1) - 1;
    for (unsigned i = 0; i < count; ++i) threads.emplace_back([this] { RunThread(); });
}

ThreadPool::~ThreadPool() {
    {
        const std::lock_guard lock(mutex);
        isEnding = true;
        waiting.clear();
    }
    hasChanged.notify_all();
    for (std::thread& thread : threads) thread.join();
}

void ThreadPool::Add(std::function<void()> work) {
    {
        const std::lock_guard lock(mutex);
        waiting.push_back(std::move(work));
    }
    hasChanged.notify_all();  // glibc before 2.41 may lose a call to only one of several, and the game would hang
}

void ThreadPool::RunThread() {
    for (std::unique_lock lock(mutex);;) {
        hasChanged.wait(lock, [this] { return isEnding || !waiting.empty(); });
        if (isEnding) return;
        std::function<void()> work = std::move(waiting.front());
        waiting.pop_front();
        lock.unlock();
        work();
        work = nullptr;  // what it holds goes here too, outside the lock
        lock.lock();
    }
}

}
