#pragma once
#include "net/Error.h"

namespace Orbwell {

// Becomes true where the server answers that request with a notice. Without the answer an event can't open, so the
// player then goes on from the title.
template<class Endpoint>
Shared<bool> NoticeInPlaceOf(Endpoint& api) {
    const auto isNotice = std::make_shared<bool>(false);
    api.onError.Add(
        [isNotice](Net::Error& error) { *isNotice = error.ExceptionType() == Net::ExceptionType::Notification; });
    return isNotice;
}

}
