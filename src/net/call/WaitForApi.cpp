#include "net/call/WaitForApi.h"

namespace Orbwell::Net {

Routine WaitFor(std::shared_ptr<bool> isOver) {
    while (!*isOver) co_await NextFrame();
}

}
