/*
 * Writes and reads XML through streams that remember the path from the root to the current
 * element. The writer hangs new nodes below the last one on its path and turns the tree into text
 * at the end; the reader parses the whole text first and then walks the finished tree. The
 * serializer drives both from a field's description, recursing into lists and members. Its two
 * halves must agree on the tag "item" and on member names as tags.
 */
#include "unneeded/text/XMLStreams.h"
#include "engine/base/Text.h"

namespace Zelkor {

using Engine::Field;
using Engine::FieldKind;

// ---- Writing

XMLOutStream& XMLOutStream::Prolog(std::string_view encoding) {
    prolog = fmt::format(R"(<?xml version="1.0" encoding="{}"?>)", encoding);
    return *this;
}

XMLOutStream& XMLOutStream::Start(std::string tag) {
    const auto node = std::make_shared<XMLNode>(XMLNode{std::move(tag)});
    // The first element becomes the root. Later ones belong to their parent as well, so they
    // outlive their place on the path.
    if (!open.empty()) open.back()->children.push_back(node);
    open.push_back(node);
    return *this;
}

XMLOutStream& XMLOutStream::End() {
    // The root stays open, so that Serialize still finds it after the last End.
    if (open.size() > 1) open.pop_back();
    return *this;
}

XMLNode& XMLOutStream::Current() {
    if (open.empty()) throw std::logic_error("no element has been started");
    return *open.back();
}

std::string XMLOutStream::Serialize(bool newlines) {
    // Writes the innermost open element, so End has to be called for its descendants first if the
    // whole tree is wanted.
    return prolog + (newlines && !prolog.empty() ? "\n" : "") + Current().Serialize(newlines);
}

void XMLSerializer::SerializeField(XMLOutStream& stream, const std::string& tag, const Field& field) {
    // True means that the field held a plain value and is already written as an element of its
    // own.
    if (WithValue(field, [&](const auto& value) { stream.Content(tag, value); })) return;
    stream.Start(tag);
    if (field.type->kind == FieldKind::Enumeration) stream.Content(MemberName(field));
    else
        for (const Field& part : PartsOf(field))
            SerializeField(stream, field.type->kind == FieldKind::List ? "item" : std::string(part.name), part);
    stream.End();
}

// ---- Reading

XMLInStream::XMLInStream(std::string_view text) {
    FlashCompatibleTextReader reader(text);
    // Null from the parser is kept as the root: the constructor doesn't throw for an empty or
    // malformed text, the first use through Current does.
    open = {XMLParser::Parse(reader)};
}

const XMLNode& XMLInStream::Current() const {
    if (!open.back()) throw std::invalid_argument("the XML text has no element");
    return *open.back();
}

std::vector<XMLInStream> XMLInStream::Children(std::optional<std::string_view> tag) const {
    std::vector<XMLInStream> streams;
    // Each result is a copy of this stream that is one step deeper, so its End leads back to this
    // element.
    for (const auto& child : Current().children)
        if (!tag || child->tag == *tag) streams.emplace_back(*this).open.push_back(child);
    return streams;
}

XMLInStream& XMLInStream::List(std::string_view tag, const std::function<void(XMLInStream&)>& callback) {
    for (XMLInStream& child : Children(tag)) callback(child);
    return *this;
}

XMLInStream& XMLInStream::Start(std::string_view tag) {
    const std::vector<XMLInStream> children = Children(tag);
    // Thrown before the assignment, so a failed Start leaves the stream where it was.
    if (children.empty()) throw std::out_of_range(fmt::format("No child node named: {} in node {}", tag, Tag()));
    return *this = children.front();
}

XMLInStream& XMLInStream::End() {
    if (open.size() == 1) throw std::out_of_range("No parent node for tag: " + Tag());
    open.pop_back();
    return *this;
}

bool XMLInStream::HasAttribute(std::string_view name) const {
    return std::ranges::any_of(Current().attributes, [&](const auto& each) { return each.first == name; });
}

const std::string& XMLInStream::GetAttribute(std::string_view name) const {
    for (const auto& [each, value] : Current().attributes)
        if (each == name) return value;
    throw std::out_of_range(fmt::format("Attribute {} don't exist in node {}", name, Tag()));
}

// As attributes, or as a text such as "[1, 2]".
Engine::Vec4 XMLInStream::ReadComponents(const Components& components) const {
    std::string text = Current().content;
    std::erase_if(text, [](char character) { return character == '[' || character == ']'; });
    std::string_view rest = text;
    // The first component decides for all: if its attribute exists, the others must too, or
    // GetAttribute throws. Otherwise "[1, 2]" loses its brackets and is cut into 1 and 2.
    const bool hasAttributes = HasAttribute(components.front().first);
    Engine::Vec4 numbers{0};
    for (int i = 0; const auto& [name, unused] : components)
        numbers[i++] =
            float(FlashCompatibleConvert::ToDouble(hasAttributes ? GetAttribute(name) : Engine::CutItem(rest)));
    return numbers;
}

void XMLSerializer::DeserializeField(XMLInStream& stream, const Field& field) {
    if (WithValue(field, [&](auto& value) { stream.Content(value); })) return;
    if (field.type->kind == FieldKind::Enumeration) {
        std::string member;
        stream.Content(member);
        SetMember(field, member);
    } else if (field.type->kind == FieldKind::List) {
        std::vector<XMLInStream> items = stream.Children("item");
        // One part is made for each item element, so both lists have the same length and order.
        const std::vector<Field> parts = NewItems(field, items.size());
        for (std::size_t i = 0; i < items.size(); ++i) DeserializeField(items[i], parts.at(i));
    } else {
        for (const Field& part : PartsOf(field))
            if (stream.Has(part.name)) DeserializeField(XMLInStream(stream).Start(part.name), part);
    }
}

}
