#pragma once
#include <csignal>
#include <sys/resource.h>

// No file can grow beyond so many bytes.
class DiskOf {
public:
    explicit DiskOf(rlim_t bytes) {
        std::signal(SIGXFSZ, SIG_IGN);
        getrlimit(RLIMIT_FSIZE, &before);
        const rlimit now{bytes, before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &now);
    }
    ~DiskOf() { setrlimit(RLIMIT_FSIZE, &before); }

private:
    rlimit before{};
};
