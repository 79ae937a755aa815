/*
 * Offers a writer and a reader for XML with chained calls, and templates that carry whole messages
 * through them. The writer turns values into text in ToText and the reader turns them back in
 * Convert, or in ReadComponents for compound values, so a change to one format needs its
 * counterpart. Both streams hold the path to the current element as shared nodes, which keeps the
 * tree alive. Serialize and Deserialize only set up a stream and leave the walk to the field
 * functions.
 */
#pragma once
#include <functional>
#include "unneeded/text/XMLNode.h"

namespace Zelkor {

// Builds a text call by call: XMLOutStream().Start("size").Attribute("width", 3).End().Serialize().
class XMLOutStream {
public:
    XMLOutStream& Prolog(std::string_view encoding);
    XMLOutStream& Start(std::string tag);
    XMLOutStream& End();

    XMLOutStream& Attribute(const std::string& name, const auto& value) {
        Current().SetAttribute(name, ToText(value));
        return *this;
    }
    // Replaces the text set before; children and attributes stay.
    XMLOutStream& Content(const auto& value) {
        Current().content = ToText(value);
        return *this;
    }

    // An element of its own. Vectors and the like have their numbers as its attributes.
    template<class T>
    XMLOutStream& Content(std::string tag, const T& value) {
        Start(std::move(tag));
        if constexpr (!Compound<T>) Content(value);
        else
            for (const auto& [name, number] : ComponentsOf(value)) Attribute(name, number);
        return End();
    }

    std::string Serialize(bool newlines = false);

private:
    XMLNode& Current();

    template<class T>
    static std::string ToText(const T& value) {
        // Compound values become one text, such as "[1,2]" for 1 and 2: the empty text tells the
        // first number, which gets the bracket, from the later ones, which get a comma.
        if constexpr (Compound<T>) {
            std::string text;
            for (const auto& [name, number] : ComponentsOf(value)) text += (text.empty() ? "[" : ",") + ToText(number);
            return text + "]";
        } else if constexpr (std::is_same_v<T, bool>) return value ? "True" : "False";
        else if constexpr (std::is_floating_point_v<T>) return fmt::format("{:.7G}", value);
        else return fmt::format("{}", value);
    }

    std::string prolog;
    // From the root to the innermost element; empty only until the first Start.
    std::vector<std::shared_ptr<XMLNode>> open;
};

// Walks a text in the same words; a copy walks by itself. What is missing or can't be read throws.
class XMLInStream {
public:
    explicit XMLInStream(std::string_view text);
    explicit XMLInStream(std::shared_ptr<XMLNode> node) : open{std::move(node)} {}

    const std::string& Tag() const { return Current().tag; }
    std::vector<XMLInStream> Children(std::optional<std::string_view> tag = {}) const;
    // Counts by building the list of matching children, so asking isn't free for long lists.
    bool Has(std::string_view tag) const { return NumberChildren(tag) > 0; }
    int NumberChildren(std::string_view tag) const { return int(Children(tag).size()); }
    XMLInStream& List(std::string_view tag, const std::function<void(XMLInStream&)>& callback);

    XMLInStream& Start(std::string_view tag);  // the first of that name
    XMLInStream& End();

    template<class T>
    XMLInStream& Content(T& target) {
        // The old components of the target serve only for their names and number; their values
        // aren't used.
        if constexpr (Compound<T>) target = FromComponents<T>(ReadComponents(ComponentsOf(target)));
        else Convert(Current().content, target);
        return *this;
    }
    XMLInStream& Content(std::string_view tag, auto& target) {
        // Start moves a temporary copy, and the comma operator then returns this stream, still at
        // its own element.
        return XMLInStream(*this).Start(tag).Content(target), *this;
    }
    // Forgives only a missing element: one that is there is converted as in Content. Without it
    // the target keeps its value.
    XMLInStream& ContentOptional(std::string_view tag, auto& target) { return Has(tag) ? Content(tag, target) : *this; }

    bool HasAttribute(std::string_view name) const;
    const std::string& GetAttribute(std::string_view name) const;
    XMLInStream& Attribute(std::string_view name, auto& target) { return Convert(GetAttribute(name), target), *this; }
    XMLInStream& AttributeOptional(std::string_view name, auto& target) {
        return HasAttribute(name) ? Attribute(name, target) : *this;
    }

private:
    const XMLNode& Current() const;
    Engine::Vec4 ReadComponents(const Components& components) const;

    template<class T>
    static void Convert(const std::string& text, T& target) {
        using namespace FlashCompatibleConvert;
        if constexpr (std::is_same_v<T, std::string>) target = text;
        else if constexpr (std::is_same_v<T, bool>) target = ToBoolean(text);
        else if constexpr (std::is_same_v<T, int>) target = ToInt32(text);
        else if constexpr (std::is_integral_v<T>) target = Truncate<T>(ToDouble(text));
        else target = T(ToDouble(text));
    }

    // From the root to the current element. Copies share the nodes but have their own path; a
    // constructor puts the root in and End leaves it there.
    std::vector<std::shared_ptr<XMLNode>> open;
};

// Anything with FIELDS, by these streams. What the text lacks stays as it is.
namespace XMLSerializer {

void SerializeField(XMLOutStream& stream, const std::string& tag, const Engine::Field& field);
void DeserializeField(XMLInStream& stream, const Engine::Field& field);

template<class T>
std::string Serialize(T message) {
    XMLOutStream stream;
    SerializeField(stream, "object", message);
    return stream.Serialize();
}

template<class T>
T Deserialize(std::string_view text) {
    XMLInStream stream(text);
    // Starts with the defaults of T, which remain in members that the text lacks. The tag of the
    // root isn't compared with "object".
    T message;
    DeserializeField(stream, message);
    return message;
}

}

}
