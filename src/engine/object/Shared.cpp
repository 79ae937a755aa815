/*
 * Turns the reader's signature into a logic_error that names only the type after the last " = ".
 */
#include "engine/object/Shared.h"
#include <stdexcept>
#include <string>

namespace Engine {

// The reader is "... [T = Orbwell::Net::User]".
void ThrowMissing(const char* reader) {
    std::string_view type = reader;
    type.remove_prefix(std::min(type.size(), type.rfind(" = ") + 3));
    throw std::logic_error("there is no " + std::string(type.substr(0, type.rfind(']'))));
}

}
