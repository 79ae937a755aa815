#pragma once
#include "net/Model.h"

namespace Zelkor::Net {

// What the queue knows of an error that a server sends.
struct IError {
    std::optional<std::string> Message;
    int Code = 0;
    int Type = 0;
    std::optional<std::string> File;
    int Line = 0;
    std::optional<std::string> Trace;
};

}

namespace Orbwell::Net {

// What is to be done about an error. Anything else counts as Default.
ENUM(ExceptionType, int, Default, Notification, BackToTitle, Retryable, Refresh, Custom, OutdatedVersion = 1000)

struct Error : Model<Error>, Zelkor::Net::IError {
    Net::ExceptionType ExceptionType() const { return Net::ExceptionType(Type); }
};

}
