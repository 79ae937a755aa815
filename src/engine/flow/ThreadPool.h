#pragma once
#include <condition_variable>
#include <deque>
#include <future>
#include <mutex>
#include <thread>
#include "engine/object/World.h"

namespace Engine {

// Threads for short pieces of work that would cost a frame too much; what takes long belongs to the Background. The
// work may use nothing that the main thread changes, and no service.
//
//     auto picture = ThreadPool::I().Run([bytes] { return Decode(bytes); });
//     co_await NextFrame();
//     Show(picture.get());
//
// Asking for the result a fixed number of frames later keeps a run repeatable: where the work is not done by then, the
// frame waits. What the work throws, get() throws.
class ThreadPool : public Service {
public:
    ThreadPool();
    ~ThreadPool() override;  // ends what has begun and drops the rest
    static ThreadPool& I() { return World::I().Get<ThreadPool>(); }

    template<class Work>
    auto Run(Work work) {
        const auto task = std::make_shared<std::packaged_task<std::invoke_result_t<Work&>()>>(std::move(work));
        Add([task] { (*task)(); });
        return task->get_future();
    }

private:
    void Add(std::function<void()> work);
    void RunThread();

    std::mutex mutex;
    std::condition_variable hasChanged;
    std::deque<std::function<void()>> waiting;
    bool isEnding = false;
    std::vector<std::thread> threads;
};

}
