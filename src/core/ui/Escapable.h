#pragma once
#include "core/Game.h"

namespace Orbwell {

// The life of a screen. Stored nowhere, but templates and states test the numbers.
ENUM(UIState, int, None = -1, Closed, Opening, Opened, Closing, Avoiding, Avoid)

// What the back key can close.
class IEscapable {
public:
    virtual ~IEscapable() = default;
    virtual bool HasEscapeClose() const = 0;
    virtual bool IsState(UIState state) const = 0;
    virtual void EscapeClose() = 0;
    virtual bool IsOpened() const = 0;
};

// A scene that uses the back key itself when there is nothing left to close: the opening skips its movie.
class ITakesBackKey {
public:
    virtual ~ITakesBackKey() = default;
    virtual bool TakeBackKey() = 0;  // false: not now
};

}
