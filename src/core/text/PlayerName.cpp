/*
 * Judges a player's name, by single characters and as a whole.
 */
#include "core/text/PlayerName.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "engine/base/Utf8.h"

namespace Orbwell::PlayerName {

// In UTF-16 units.
constexpr int SHORTEST = 2;
constexpr int LONGEST = 10;

constexpr char32_t JOINER = 0x200d, IN_COLOR = 0xfe0f;

// Everything beyond 0xffff counts; the joiner and the variation selector lie below that and need
// their own tests.
bool IsOfEmoji(char32_t character) { return character > 0xffff || character == JOINER || character == IN_COLOR; }
bool Accepts(char32_t added) { return added != U' ' && !IsOfEmoji(added); }

std::string FaultOf(const std::string& name, const std::string& wrongLength) {
    if (Utility::HasDisallowedCharacter(name)) return TextOf(Message::INPUT_DISALLOW_ERROR);
    const int length = Utf8::Length(name);
    // Both limits are allowed: lengths 2 and 10 pass, 1 and 11 don't.
    return length < SHORTEST || length > LONGEST ? wrongLength : "";
}

}
