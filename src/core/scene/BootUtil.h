#pragma once
#include <string_view>

// What the program was asked to do when it was opened from outside.
namespace Orbwell::BootUtil {

constexpr bool IsBootRegisterBestFriend(std::string_view param) { return param.starts_with("/bf"); }
constexpr bool IsRegisterFriend(std::string_view param) { return param.starts_with("/rf"); }

}
