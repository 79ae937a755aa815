/*
 * Turns the HTML of a page into a flat list of blocks, and works out where a link on a page leads.
 * Reader goes through the text once: letters gather in block, and a tag that isn't inline ends it,
 * which moves it to blocks. Nesting isn't followed, so a closing tag ends whatever block is open.
 * AddressOf works apart from that and joins a link to the address of its page, which has to be a
 * full one.
 */
#include "outgame/web/PageReader.h"
#include <algorithm>
#include <cctype>
#include <filesystem>
#include "engine/base/Text.h"
#include "engine/base/Utf8.h"

namespace Orbwell {

namespace {

constexpr std::string_view HIDDEN[] = {"script", "style", "head"};
constexpr std::string_view INLINE[] = {"b", "strong", "i", "em", "span", "font", "u", "small"};
constexpr std::pair<std::string_view, std::string_view> ENTITIES[] = {{"&lt;", "<"},   {"&gt;", ">"},  {"&quot;", "\""},
                                                                      {"&nbsp;", " "}, {"&#39;", "'"}, {"&amp;", "&"}};

constexpr int LONGEST_TEXT = 2000;  // of a block: it is laid out as a whole

// Each part of a link has its address, and a small file may unpack into many.
constexpr std::size_t LONGEST_VALUE = 2000;  // of an attribute
constexpr std::size_t MOST_BLOCKS = 10'000;

bool IsSpace(char letter) { return std::isspace(static_cast<unsigned char>(letter)); }

std::string_view TrimEnd(std::string_view text) {
    while (!text.empty() && IsSpace(text.back())) text.remove_suffix(1);
    return text;
}

class Reader {
public:
    // SkipTo searches in the lowered copy and uses the position in html, so both must have their
    // letters at the same places.
    explicit Reader(std::string_view html) : html(html), inLowerCase(Engine::ToLower(html)) {}

    std::vector<PageBlock> Read() {
        while (place < html.size() && blocks.size() < MOST_BLOCKS)
            if (html[place] == '<') ReadTag();
            else ReadText();
        EndBlock();
        return std::move(blocks);
    }

private:
    void ReadText() {
        // Each entity is read once: "&amp;lt;" becomes "&lt;" and stays so, because place is
        // already behind it. An unknown one is kept letter by letter.
        if (html[place] == '&')
            for (const auto& [entity, letter] : ENTITIES)
                if (html.substr(place).starts_with(entity)) {
                    block.text += letter;
                    place += entity.size();
                    return;
                }
        // A run of spaces and line breaks becomes one space, and none is kept at the start of a
        // block or after a "br".
        const char letter = html[place++];
        if (!IsSpace(letter)) block.text += letter;
        else if (!block.text.empty() && !IsSpace(block.text.back())) block.text += ' ';
    }

    void ReadTag() {
        if (html.substr(place).starts_with("<!--")) return SkipTo("-->");
        const std::size_t end = std::min(html.find('>', place), html.size());
        const std::string_view tag = html.substr(place + 1, end - place - 1);
        place = std::min(end + 1, html.size());

        const bool isEnd = tag.starts_with('/');
        // isEnd counts as 0 or 1 here and so steps over the slash of an end tag: "/p" gives "p",
        // while "br/" gives "br".
        const std::string name = Engine::ToLower(tag.substr(isEnd, tag.find_first_of(" \t\r\n/", isEnd) - isEnd));
        if (!isEnd && std::ranges::find(HIDDEN, name) != std::end(HIDDEN)) return SkipTo("</" + name + ">");
        if (name == "br") {
            block.text += '\n';
            return;
        }
        if (std::ranges::find(INLINE, name) != std::end(INLINE)) return;
        if (name == "img") return AddPicture(Attribute(tag, "src"));
        // Has to come before link and heading are set, since it clears both. This is also how
        // "</a>" ends a link.
        EndBlock();
        if (isEnd) return;
        if (name == "a") block.link = Attribute(tag, "href");
        block.isHeading = name.size() == 2 && name[0] == 'h' && std::isdigit(static_cast<unsigned char>(name[1]));
    }

    // What follows it goes on as what it was, such as a link.
    void AddPicture(std::string picture) {
        // Copied before EndBlock clears it: a link made of text, picture and text becomes three
        // blocks with the same link.
        const PageBlock around{.link = block.link, .isHeading = block.isHeading};
        EndBlock();
        if (!picture.empty()) blocks.push_back({.link = around.link, .picture = std::move(picture)});
        block = around;
    }

    void SkipTo(std::string_view text) {
        const std::size_t found = inLowerCase.find(text, place);
        place = found == std::string::npos ? html.size() : found + text.size();
    }

    // The name is sought in lower case, but the value is cut from the tag as written, for the case
    // of an address can matter. A missing or overlong value comes back empty.
    static std::string Attribute(std::string_view tag, std::string_view name) {
        const std::size_t start = Engine::ToLower(tag).find(std::string(name) + "=");
        if (start == std::string::npos) return {};
        std::string_view value = tag.substr(start + name.size() + 1);
        const char quote = value.empty() ? ' ' : value.front();
        const bool isQuoted = quote == '"' || quote == '\'';
        if (isQuoted) value.remove_prefix(1);
        value = value.substr(0, isQuoted ? value.find(quote) : value.find_first_of(" \t\r\n"));
        return value.size() > LONGEST_VALUE ? std::string() : std::string(value);
    }

    // A long text becomes several blocks, parted at a space where it has one.
    void EndBlock() {
        std::string_view rest = TrimEnd(block.text);
        while (!rest.empty()) {
            std::string_view part = Engine::Utf8::Cut(rest, LONGEST_TEXT);
            // If the last space of a part is at 1990, the part shrinks to 1991 with that space,
            // which is then trimmed off. Without one, find_last_of gives npos and the part stays
            // whole.
            if (part.size() < rest.size())
                part = part.substr(0, std::min(part.find_last_of(" \n"), part.size() - 1) + 1);
            blocks.push_back({.text = std::string(TrimEnd(part)), .link = block.link, .isHeading = block.isHeading});
            rest.remove_prefix(part.size());
        }
        block = {};
    }

    const std::string_view html;
    const std::string inLowerCase;
    std::size_t place = 0;
    PageBlock block;
    std::vector<PageBlock> blocks;
};

}

std::vector<PageBlock> ReadPage(std::string_view html) { return Reader(html).Read(); }

std::optional<std::string> AddressOf(std::string_view link, const std::string& page) {
    const std::size_t end = std::min(link.find_first_of("?#"), link.size());
    if (link.starts_with("https://") || link.starts_with("http://")) return std::string(link);
    // A colon before the first slash and the query marks another scheme, as in "goto:map". In
    // "help?at=1:30" the colon is at 9 but end is 4, so that is a path.
    if (link.substr(0, link.find('/')).find(':') < end) return std::nullopt;

    if (link.starts_with("//")) return page.substr(0, page.find("//")) + std::string(link);
    const std::size_t host = page.find("://") + 3;
    const std::string site = page.substr(0, page.find_first_of("/?#", host));
    std::string here = page.substr(site.size());
    here.resize(std::min(here.find_first_of("?#"), here.size()));
    if (here.empty()) here = "/";
    // An empty link, or a query or fragment alone, keeps the path of the page but not its query.
    if (end == 0) return site + here + std::string(link);
    // On the page "/web/news/1" the link "../help#top" becomes "/web/news/../help", then
    // "/web/help#top". A link that starts with a slash replaces the whole path.
    const auto target = std::filesystem::path(here).parent_path() / link.substr(0, end);
    return site + target.lexically_normal().generic_string() + std::string(link.substr(end));
}

}
