/*
 * Reads vectors from comma-separated text, one number at a time.
 */
#include "unneeded/core/text/AttributeParser.h"
#include <stdexcept>
#include "engine/base/Text.h"

namespace Orbwell::AttributeParser {

static float TakeNumber(std::string_view& list) {
    // Shortens the caller's view, so the next call reads the next item.
    const std::string_view item = Engine::CutItem(list);
    if (const auto number = Engine::ReadNumber<float>(item)) return *number;
    throw std::invalid_argument(fmt::format("\"{}\" is no number", item));
}

Engine::Vec2 ParseToVector2(std::string_view str) {
    const float x = TakeNumber(str);
    return {x, TakeNumber(str)};
}

Engine::Vec3 ParseToVector3(std::string_view str) {
    const Engine::Vec2 first = ParseToVector2(str);
    // ParseToVector2 cut its own copy, so x and y are still in front: "1,2,3" becomes "3".
    for (int i = 0; i < 2; ++i) Engine::CutItem(str);
    return {first, TakeNumber(str)};
}

}
