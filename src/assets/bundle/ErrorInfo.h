#pragma once
#include "engine/reflect/Enum.h"

namespace Zelkor::AssetBundles {

// Why a bundle could not be had.
struct ErrorInfo {
    // Players see these numbers in error codes.
    MEMBER_ENUM(Type, int, TIME_OUT, FAILED_WWW_REQUEST, FAILED_WRITE_CACHEFILE, FAILED_READ_CACHEFILE,
                FAILED_DELETE_CACHEFILE, FAILED_CREATE_DIRECTORY, FAILED_DISK_FULL, DOWNLOAD_BUNDLE_INVALID, UNKNOWN,
                ABORT_LOADING_REQUSET, CACHEFILE_BUNDLE_INVALID)

    Type type = Type::UNKNOWN;
    std::string message;       // for the log
    std::string abError = {};  // for the player
    bool isRefused = false;    // by a server that can be reached: it has no such file

    // Another attempt may help.
    bool IsRetryable() const { return type == Type::TIME_OUT || type == Type::FAILED_WWW_REQUEST; }

    // It isn't on the server, or only damaged: nothing that the player does will bring it.
    bool IsLost() const { return isRefused || type == Type::DOWNLOAD_BUNDLE_INVALID; }
};

}
