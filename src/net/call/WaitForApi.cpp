/*
 * Looks at a shared flag once a frame until it is set.
 */
#include "net/call/WaitForApi.h"

namespace Orbwell::Net {

Routine WaitFor(Shared<bool> isOver) {
    while (!*isOver) co_await NextFrame();
}

}
