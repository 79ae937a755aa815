/*
 * Turns text into a tree of shared nodes and back. Reading runs in layers: Parse hands the reader
 * to ReadRoot, which asks ReadTag for one tag after another and has ReadElement split the opening
 * ones into name and attributes. ReadRoot keeps the open elements on a stack instead of recursing,
 * while Serialize does recurse through the children. Errors in the text leave the helpers through
 * Malformed as std::invalid_argument, and Parse turns that into a log line and null.
 */
#include "unneeded/text/XMLNode.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

namespace Zelkor {

using Engine::Trim;
using Reader = FlashCompatibleTextReader;

// The 201st open element is refused, which also bounds how deep Serialize recurses on a tree that
// was read.
constexpr std::size_t MAX_NESTING = 200;

// A name has one entry at most, so an attribute repeated within a tag ends up with its last value.
void XMLNode::SetAttribute(const std::string& name, std::string value) {
    const auto found = std::ranges::find(attributes, name, [](const auto& each) { return each.first; });
    if (found == attributes.end()) attributes.emplace_back(name, std::move(value));
    else found->second = std::move(value);
}

std::string XMLNode::Serialize(bool newlines, int spacesNumber) const {
    const std::string indent(newlines ? std::size_t(spacesNumber) : 0, ' '), newline = newlines ? "\n" : "";
    std::string text = indent + "<" + tag;
    for (const auto& [name, value] : attributes) text += fmt::format(" {}=\"{}\"", name, value);
    text += ">";
    for (const auto& child : children) text += newline + child->Serialize(newlines, spacesNumber + 2);
    // With newlines even a childless element has its end tag on a line of its own; ReadRoot trims
    // that white space off the content again.
    return text + content + newline + indent + "</" + tag + ">";
}

// ---- Reading

template<class... Values>
[[noreturn]] static void Malformed(fmt::format_string<Values...> why, Values&&... values) {
    throw std::invalid_argument(fmt::format(why, std::forward<Values>(values)...));
}

// What stands between the brackets of the next tag that is neither a prolog nor a comment. Those may nest.
static std::string ReadTag(Reader& reader) {
    for (;;) {
        reader.SkipWhiteSpace();
        const int first = reader.Read();
        if (first != '<') Malformed("Expected '<' but got '{}'.", first);
        const bool isSkipped = reader.Peek() == '?' || reader.Peek() == '!';
        std::string tag;
        for (int depth = 1; depth > 0;) {
            // A skipped part stops at either bracket, so that depth can count the nested ones; an
            // ordinary tag ends at the first closing bracket.
            tag += reader.ReadUntil(isSkipped ? "<>" : ">");
            const int bracket = reader.Read();
            if (bracket == Reader::END) Malformed("The text ends inside a tag.");
            depth += bracket == '<' ? 1 : -1;
        }
        if (!isSkipped) return std::string(Trim(tag));
    }
}

// A tag without any quote has no attributes: all of it is the name.
static XMLNode ReadElement(std::string_view tag) {
    if (tag.find_first_of("'\"") == tag.npos) return {std::string(Trim(tag))};
    XMLNode node{std::string(Engine::CutItem(tag, ' '))};
    while (!tag.empty()) {
        if (tag.find('=') == tag.npos) Malformed("Invalid attribute for tag '{}'.", node.tag);
        const std::string name(Engine::CutItem(tag, '='));
        const bool isQuoted = tag.starts_with('"') || tag.starts_with('\'');
        const std::size_t end = isQuoted ? tag.find(tag[0], 1) : std::min(tag.find(' '), tag.size());
        if (end == tag.npos) Malformed("Invalid attribute for tag '{}'.", node.tag);
        // For x="1" y=2 the first round finds end at 2, stores 1 without its quotes and leaves
        // y=2. The second has no quote and no space, so the value runs to the end of the tag.
        node.SetAttribute(name, std::string(tag.substr(isQuoted, end - isQuoted)));
        tag = Trim(tag.substr(end + isQuoted));
    }
    return node;
}

static std::shared_ptr<XMLNode> ReadRoot(Reader& reader) {
    std::vector<std::shared_ptr<XMLNode>> elements;  // those that are open
    for (;;) {
        std::string tag = ReadTag(reader);
        if (tag.starts_with('/')) {
            tag.erase(0, 1);
            if (elements.empty()) Malformed("Got close tag '{}' without open tag.", tag);
            if (tag != elements.back()->tag)
                Malformed("Expected close tag for '{}' but got '{}'.", elements.back()->tag, tag);
        } else {
            const bool isClosed = tag.ends_with('/');
            const auto node = std::make_shared<XMLNode>(ReadElement(Trim(tag.substr(0, tag.size() - isClosed))));
            if (!elements.empty()) elements.back()->children.push_back(node);
            elements.push_back(node);
            if (elements.size() > MAX_NESTING) Malformed("The elements lie too deep.");
            if (!isClosed) {
                // Stops before the next opening bracket, which ReadTag has to see. Text is taken
                // only here, so text that follows a child makes ReadTag throw.
                node->content = Trim(reader.ReadUntil("<"));
                continue;
            }
        }
        // Self-closed elements arrive here too, having just been pushed. If only the root is open,
        // it is returned and whatever follows it stays unread.
        if (elements.size() == 1) return elements.back();
        elements.pop_back();
    }
}

std::shared_ptr<XMLNode> XMLParser::Parse(Reader& reader) {
    try {
        // Only a text without a single character gives null quietly; white space alone gets as far
        // as ReadTag and counts as malformed.
        return reader.Peek() == Reader::END ? nullptr : ReadRoot(reader);
    } catch (const std::invalid_argument& error) {
        Engine::LogError(error.what());
        return nullptr;
    }
}

}
