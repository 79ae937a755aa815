/*
 * Calls the method that a template has bound to an event, with the bound argument unless that is
 * empty.
 */
#include "engine/flow/Event.h"
#include "engine/object/GameObject.h"

namespace Engine {

void Binding::Call(const Argument& said) const {
    Protect(method, [&] {
        if (!target) return;
        if (!target->Call(method, argument.IsEmpty() ? said : argument))
            LogError(target->name + " has no method " + method);
    });
}

}
