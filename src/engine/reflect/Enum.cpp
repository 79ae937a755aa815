/*
 * Reads the text of an enumeration's member list into pairs of name and value, and looks them up
 * in both directions.
 */
#include "engine/reflect/Enum.h"
#include <stdexcept>
#include "engine/base/Text.h"

namespace Engine {

EnumInfo::EnumInfo(std::string_view name, std::string_view list) : name(name) {
    std::int64_t next = 0;
    while (!list.empty()) {
        std::string_view value = CutItem(list);
        const std::string_view member = CutItem(value, '=');
        // A member without a value follows the one before: A, B = 5, C gives 0, 5 and 6.
        if (!value.empty()) next = ReadValue(value);
        members.emplace_back(member, next++);
    }
}

std::int64_t EnumInfo::ReadValue(std::string_view text) const {
    // Lets a member take the value of an earlier one by name, which works since members are added
    // in order.
    if (const auto earlier = ValueOf(text)) return *earlier;
    const bool isHexadecimal = text.starts_with("0x");
    const auto value = ReadNumber<std::int64_t>(text.substr(isHexadecimal ? 2 : 0), isHexadecimal ? 16 : 10);
    if (!value) throw std::logic_error("ENUM " + std::string(name) + ": can't read the value " + std::string(text));
    return *value;
}

std::string EnumInfo::NameOf(std::int64_t value) const {
    // Where two members share a value, the first one listed gives the name.
    for (const auto& [member, memberValue] : members)
        if (memberValue == value) return std::string(member);
    return std::to_string(value);
}

std::optional<std::int64_t> EnumInfo::ValueOf(std::string_view name) const {
    for (const auto& [member, value] : members)
        if (member == name) return value;
    return std::nullopt;
}

}
