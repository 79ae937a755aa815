/*
 * Moves data between reflected objects and JSON through two streams, each with a stack of open
 * nodes whose last one is current. Writing and reading mirror each other: known value types go
 * directly through Content, enumerations by name, lists item by item, and records through a nested
 * Start and End. A type's own form, where registered, replaces the walk over its fields.
 */
#include "unneeded/text/JSONStreams.h"
#include "engine/base/Log.h"

namespace Zelkor {

using Engine::Field;
using Engine::FieldKind;

// ---- The streams

JSONOutStream& JSONOutStream::End() {
    // The root is never popped, so there is always a current node and a surplus End does nothing.
    if (open.size() > 1) open.pop_back();
    return *this;
}

JSONInStream::JSONInStream(std::string_view text) {
    FlashCompatibleTextReader reader(text);
    // An empty text leaves a null root here, and the exception comes only on first access, from
    // Node.
    open = {JSONParser::Parse(reader)};
}

JSONInStream& JSONInStream::End() {
    if (open.size() > 1) open.pop_back();
    return *this;
}

const JSONNode& JSONInStream::Node() const {
    if (!open.back()) throw std::invalid_argument("the JSON text is empty");
    return *open.back();
}

void JSONInStream::Walk(const JSONValue& list, const OnItem& callback) {
    for (int position = 0; const JSONField& field : std::get<std::shared_ptr<JSONList>>(list)->fields) {
        // Each value gets a small node of its own, so any kind of item can be read by index 0 or
        // by the name "0".
        JSONInStream item(std::make_shared<JSONNode>(JSONNode{{{"0", field.value}}}));
        if (std::holds_alternative<std::shared_ptr<JSONNode>>(field.value)) item.Start(0);
        callback(position++, item);
    }
}

std::string JSONInStream::ToText(const JSONValue& value, const std::string& key) {
    if (const auto* text = std::get_if<std::string>(&value)) return *text;
    // A null reads as empty without a log entry; only missing values and other kinds are reported.
    if (!std::holds_alternative<std::nullptr_t>(value))
        Engine::LogError(fmt::format("Error in JSONInStream: key `{}' {}.", key,
                                     value.index() == 0 ? "not found in JSON" : "is not string"));
    return {};
}

// ---- Objects

static void Write(JSONOutStream& stream, const Field& field) {
    const std::string name(field.name);
    if (WithValue(field, [&](const auto& value) { stream.Content(name, value); })) return;
    if (field.type->kind == FieldKind::Enumeration) {
        stream.Content(name, MemberName(field));
    } else if (field.type->kind == FieldKind::List) {
        stream.List(name);
        for (const Field& item : PartsOf(field)) Write(stream, item);
        stream.End();
    } else {
        JSONSerializer::SerializeObject(stream.Start(name), field);
        stream.End();
    }
}

void JSONSerializer::SerializeObject(JSONOutStream& stream, const Field& object) {
    // Checked before PartsOf, so a type with its own form needs no listable parts.
    if (ownForms.contains(object.type)) return ownForms[object.type].write(stream, object);
    for (const Field& field : PartsOf(object)) Write(stream, field);
}

static void Read(JSONInStream& stream, std::string_view name, const Field& field) {
    if (WithValue(field, [&](auto& value) { stream.Content(name, value); })) return;
    if (field.type->kind == FieldKind::Enumeration) {
        std::string member;
        stream.Content(name, member);
        SetMember(field, member);
    } else if (field.type->kind == FieldKind::List) {
        std::vector<JSONInStream> items;
        // Walk has already stepped into items that are objects. End steps back out to the wrapping
        // node, so that Read finds every item under "0"; for other items it changes nothing. The
        // items are collected first because NewItems needs their number.
        stream.List(name, [&](int, JSONInStream& item) { items.push_back(item.End()); });
        const std::vector<Field> parts = NewItems(field, items.size());
        // If a list of fixed size has fewer parts than the text has items, at() throws.
        for (std::size_t i = 0; i < items.size(); ++i) Read(items[i], "0", parts.at(i));
    } else {
        JSONSerializer::DeserializeObject(stream.Start(name), field);
        stream.End();
    }
}

void JSONSerializer::DeserializeObject(JSONInStream& stream, const Field& object) {
    if (ownForms.contains(object.type)) return ownForms[object.type].read(stream, object);
    // A null counts as present: it empties a string and resets a vector, but throws for a plain
    // number.
    for (const Field& field : PartsOf(object))
        if (stream.Has(field.name)) Read(stream, field.name, field);
}

}
