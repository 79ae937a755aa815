#pragma once
#include <map>
#include <string_view>

namespace Engine {

struct ClassInfo;

// All that have REFLECT, by name.
const std::map<std::string_view, const ClassInfo*>& AllClasses();

}
