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
    void ForgetConnections();  // what is under way goes on, but nothing else uses one that is open now
    void SetAuthorities(std::string certificates);

private:
    struct Transfer;

    // Of the main thread.
    struct Orders {
        std::vector<std::unique_ptr<Transfer>> added;
        std::vector<int> cancelled;
        bool forgetsConnections = false;
        bool isEnding = false;
    };

    void Order(const std::function<void(Orders&)>& change);
    void RunThread();
    bool TakeOrders();
    void FinishTransfers();

    const Done done;
    void* const multi;  // curl's
    std::shared_ptr<void> connections;
    std::map<int, std::unique_ptr<Transfer>> transfers;

    std::mutex mutex;
    Orders orders;
    std::string authorities;

    std::thread thread;
};

}
