#pragma once
#include "engine/base/Math.h"

// Numbers written as "1.5,2". They throw where there are fewer, or something else; what follows doesn't count.
namespace Orbwell::AttributeParser {

Engine::Vec2 ParseToVector2(std::string_view str);
Engine::Vec3 ParseToVector3(std::string_view str);

}
