#pragma once
#include <deque>
#include <mutex>
#include <thread>
#include "engine/http/Http.h"

namespace Engine {

// The exchanges under way, all on one thread over libcurl.
class Network {
public:
    // Of the body. The total is 0 where the server doesn't say.
    struct ByteCount {
        std::atomic<std::int64_t> loaded = 0, total = 0;
    };
    using Progress = std::shared_ptr<ByteCount>;
    using Done = std::function<void(int id, HttpAnswer answer)>;  // called on that thread

    explicit Network(Done done);
    ~Network();

    void Start(int id, HttpRequest request, Progress progress);
    void Cancel(int id);
    void SetAuthorities(std::string certificates);

private:
    struct Transfer;

    void RunThread();
    bool TakeOrders();
    void FinishTransfers();

    const Done done;
    void* const multi;  // curl's
    std::map<int, std::unique_ptr<Transfer>> transfers;

    // Orders of the main thread
    std::mutex mutex;
    std::vector<std::unique_ptr<Transfer>> added;
    std::vector<int> cancelled;
    std::string authorities;
    bool isEnding = false;

    std::thread thread;
};

}
