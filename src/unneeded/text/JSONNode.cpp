/*
 * Turns JSON text into a tree of nodes and a tree back into text. Parsing descends recursively:
 * ReadObject and ReadList call ReadValue, which looks at one character to pick the kind and calls
 * them again for nested ones. Writing visits the variant of each field and goes down through
 * Serialize and the list case of Writer. Malformed input ends the parse with an exception, so no
 * half-read tree is returned.
 */
#include "unneeded/text/JSONNode.h"

namespace Zelkor {

// Nesting uses the call stack, so its depth has to be bounded.
constexpr int MAX_DEPTH = 200;

const JSONValue& JSONNode::GetField(std::string_view name) const {
    // Static, because the result is a reference and must outlive the call.
    static const JSONValue NONE;
    const auto found = std::ranges::find(fields, name, &JSONField::name);
    return found == fields.end() ? NONE : found->value;
}

// ---- Writing

namespace {

struct Writer {
    std::string operator()(std::monostate) const {
        throw std::invalid_argument("a field without a value can't be written");
    }
    std::string operator()(std::nullptr_t) const { return "null"; }
    std::string operator()(const std::string& text) const { return '"' + text + '"'; }
    // Fifteen digits hide binary rounding: 0.1 + 0.2 is written as 0.3, and 3.0 as 3.
    std::string operator()(double number) const { return fmt::format("{:.15G}", number); }
    // Also takes bool, which comes out as true or false.
    std::string operator()(std::integral auto number) const { return fmt::to_string(number); }
    std::string operator()(const std::shared_ptr<JSONNode>& node) const { return node->Serialize(); }
    // Lists are written here and not by Serialize, which would strip the brackets from a list with
    // a single nameless item.
    std::string operator()(const std::shared_ptr<JSONList>& list) const {
        std::vector<std::string> items;
        for (const JSONField& field : list->fields) items.push_back(std::visit(*this, field.value));
        return fmt::format("[{}]", fmt::join(items, ","));
    }
};

}

std::string JSONNode::Serialize() const {
    if (fields.size() == 1 && fields[0].name.empty()) return std::visit(Writer(), fields[0].value);
    std::vector<std::string> items;
    for (const JSONField& field : fields)
        items.push_back(fmt::format("\"{}\":{}", field.name, std::visit(Writer(), field.value)));
    return fmt::format("{{{}}}", fmt::join(items, ","));
}

// ---- Reading

using Reader = FlashCompatibleTextReader;

[[noreturn]] static void Malformed(std::string_view why) {
    throw std::invalid_argument(fmt::format("malformed json: {}", why));
}

static bool IsQuote(int character) { return character == '"' || character == '\''; }

// Consumes the character only if it is next, and tells whether it was.
static bool Take(Reader& reader, char character) { return reader.Peek() == character && reader.Read(); }

static JSONValue ReadValue(Reader& reader, int depth);

static std::string ReadFieldName(Reader& reader) {
    std::string name = reader.ReadUntil(":}");
    if (!Take(reader, ':')) Malformed("read '}' before reading ':'");
    // Bytes from 128 up are kept, as they belong to longer UTF-8 characters.
    std::erase_if(name, [](unsigned char character) { return character < 128 && std::isspace(character); });
    const bool isQuoted = name.size() > 1 && IsQuote(name.front()) && IsQuote(name.back());
    return isQuoted ? name.substr(1, name.size() - 2) : name;
}

static std::shared_ptr<JSONNode> ReadObject(Reader& reader, int depth) {
    reader.SkipWhiteSpace();
    if (!Take(reader, '{')) Malformed("no starting '{'");
    const auto node = std::make_shared<JSONNode>();
    for (;; reader.SkipWhiteSpace()) {
        // Commas are optional, so {a:1 b:2} and {a:1,} are both accepted. A text that ends early
        // fails in ReadFieldName, which finds no colon.
        Take(reader, ',');
        reader.SkipWhiteSpace();
        if (Take(reader, '}')) return node;
        // The braces guarantee that the name is read before the value.
        node->fields.push_back({ReadFieldName(reader), ReadValue(reader, depth)});
    }
}

static std::shared_ptr<JSONList> ReadList(Reader& reader, int depth) {
    reader.Read();
    const auto list = std::make_shared<JSONList>();
    for (reader.SkipWhiteSpace(); !Take(reader, ']'); reader.SkipWhiteSpace()) {
        if (Take(reader, ',')) continue;
        list->fields.push_back({"", ReadValue(reader, depth)});
        // ReadValue consumes no character when it finds no value, so without this throw the loop
        // would never advance, for example at the end of the text.
        if (list->fields.back().value.index() == 0) Malformed("no value in a list");
    }
    return list;
}

static std::string ReadString(Reader& reader) {
    const char quote = char(reader.Read());
    // Only the same kind of quote ends the text, so 'say "hi"' keeps its inner quotes.
    std::string text = reader.ReadUntil({&quote, 1});
    if (!Take(reader, quote)) Malformed("a string has no end");
    return text;
}

static JSONValue ReadValue(Reader& reader, int depth) {
    // Depth is passed by value and so counts nesting, not siblings.
    if (++depth > MAX_DEPTH) Malformed("too deep");
    reader.SkipWhiteSpace();
    const int first = reader.Peek();
    if (IsQuote(first)) return ReadString(reader);
    if (first == '{') return ReadObject(reader, depth);
    if (first == '[') return ReadList(reader, depth);
    // A comma ends the number here, so [1,5] holds two items.
    if (first == '-' || (first >= '0' && first <= '9'))
        return FlashCompatibleConvert::ToDouble(reader.ReadUntil(",]} \t\r\n"));
    if (first != 't' && first != 'f' && first != 'n') return {};
    for (int letters = first == 'f' ? 5 : 4; letters > 0; --letters) reader.Read();
    return first == 'n' ? JSONValue(nullptr) : JSONValue(first == 't');
}

std::shared_ptr<JSONNode> JSONParser::Parse(Reader& reader) {
    // Only the object is consumed; whatever follows its closing brace stays in the reader.
    return reader.Peek() == Reader::END ? nullptr : ReadObject(reader, 0);
}

}
