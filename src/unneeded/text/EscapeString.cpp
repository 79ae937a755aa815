/*
 * Translates text to percent codes and back with one table of pairs, built on first use. Both
 * directions run the same left-to-right replacement and differ only in which half of a pair they
 * search for.
 */
#include "unneeded/text/EscapeString.h"
#include "engine/base/Utf8.h"

namespace Zelkor::EscapeString {

constexpr std::u32string_view SYMBOLS = U" \"'<>#%{}|^~[]$&+,/:;=?@_\n.-*€`!()\\…";

struct Conversion {
    std::string symbol, code;
};

static const std::vector<Conversion>& Conversions() {
    static const auto conversions = [] {
        std::u32string symbols(SYMBOLS);
        // Adds the printable upper part of Latin-1, from U+00A1 to U+00FF.
        for (char32_t latin = 0xa1; latin <= 0xff; ++latin) symbols += latin;
        std::vector<Conversion> all;
        for (const char32_t symbol : symbols) {
            Conversion& conversion = all.emplace_back();
            Engine::Utf8::Append(conversion.symbol, symbol);
            // One code for each UTF-8 byte: é is C3 A9 and becomes %C3%A9.
            for (const unsigned char byte : conversion.symbol) conversion.code += fmt::format("%{:02X}", byte);
        }
        // A tab and a curly quote come back as their plain relatives.
        all.push_back({" ", "%09"});
        all.push_back({"'", "%E2%80%99"});
        return all;
    }();
    return conversions;
}

static std::string Replace(std::string_view input, std::string Conversion::* from, std::string Conversion::* to) {
    std::string output;
    while (!input.empty()) {
        // The first match wins, so a space becomes %20 and not the %09 at the table's end.
        const auto found =
            std::ranges::find_if(Conversions(), [&](const Conversion& each) { return input.starts_with(each.*from); });
        const bool isKnown = found != Conversions().end();
        output += isKnown ? std::string_view((*found).*to) : input.substr(0, 1);
        // Unknown input advances by one byte; a longer UTF-8 character passes through in several
        // rounds.
        input.remove_prefix(isKnown ? ((*found).*from).size() : 1);
    }
    return output;
}

std::string Escape(std::string_view input) { return Replace(input, &Conversion::symbol, &Conversion::code); }
std::string Unescape(std::string_view input) { return Replace(input, &Conversion::code, &Conversion::symbol); }

}
