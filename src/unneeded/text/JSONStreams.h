#pragma once
#include <functional>
#include "unneeded/text/JSONNode.h"

namespace Zelkor {

// Builds a text call by call: JSONOutStream().Start("size").Content("width", 3).End().Serialize().
class JSONOutStream {
public:
    template<class T>
    JSONOutStream& Content(std::string tag, const T& value) {
        if constexpr (Compound<T>) {
            List(std::move(tag));
            for (const auto& [name, number] : ComponentsOf(value)) Content(number);
            return End();
        } else if constexpr (std::is_floating_point_v<T>) return Add(std::move(tag), double(value));
        else if constexpr (std::is_integral_v<T> && !std::is_same_v<T, bool>)
            return Add(std::move(tag), std::int64_t(value));
        else return Add(std::move(tag), value);
    }
    JSONOutStream& Content(const auto& value) { return Content("", value); }

    // An object or a list, up to the next End.
    JSONOutStream& Start(std::string tag = {}) { return Open<JSONNode>(std::move(tag)); }
    JSONOutStream& List(std::string tag = {}) { return Open<JSONList>(std::move(tag)); }
    JSONOutStream& End();

    std::string Serialize() const { return open.back()->Serialize(); }

private:
    JSONOutStream& Add(std::string tag, JSONValue value) {
        open.back()->fields.push_back({std::move(tag), std::move(value)});
        return *this;
    }
    template<class Node>
    JSONOutStream& Open(std::string tag) {
        const auto node = std::make_shared<Node>();
        Add(std::move(tag), node).open.push_back(node);
        return *this;
    }

    std::vector<std::shared_ptr<JSONNode>> open{std::make_shared<JSONNode>()};
};

// Walks a text in the same words. A key is a name or an index. What is missing or of another kind throws; only a text
// is logged instead, and reads as empty.
class JSONInStream {
public:
    explicit JSONInStream(std::string_view text);
    explicit JSONInStream(std::shared_ptr<JSONNode> node) : open{std::move(node)} {}

    bool Has(std::string_view tag) const { return Node().GetField(tag).index() != 0; }
    int Count() const { return int(Node().fields.size()); }

    template<class Key, class T>
    JSONInStream& Content(const Key& key, T& target) {
        const JSONValue& value = Node().GetField(key);
        if constexpr (Compound<T>) target = ToCompound<T>(value);
        else if constexpr (std::is_same_v<T, std::string>) target = ToText(value, fmt::format("{}", key));
        else if constexpr (std::is_same_v<T, bool>) target = std::get<bool>(value);
        else if constexpr (std::is_floating_point_v<T>) target = T(std::get<double>(value));
        else if (const double number = std::get<double>(value); number < 0 && std::is_unsigned_v<T>)
            target = T(FlashCompatibleConvert::Truncate<int>(number));
        else target = FlashCompatibleConvert::Truncate<T>(number);
        return *this;
    }
    JSONInStream& Content(auto& target) { return Content(0, target); }
    JSONInStream& ContentOptional(std::string_view tag, auto& target) {
        return Has(tag) ? Content(tag, target) : *this;
    }

    JSONInStream& Start(const auto& key) {
        open.push_back(std::get<std::shared_ptr<JSONNode>>(Node().GetField(key)));
        return *this;
    }
    JSONInStream& End();

    // The stream of an item stands inside it where it is an object, and else has it as its only field.
    using OnItem = std::function<void(int position, JSONInStream& item)>;
    JSONInStream& List(const auto& key, const OnItem& callback) { return Walk(Node().GetField(key), callback), *this; }

private:
    const JSONNode& Node() const;
    static void Walk(const JSONValue& list, const OnItem& callback);
    static std::string ToText(const JSONValue& value, const std::string& key);

    template<class T>
    static T ToCompound(const JSONValue& value) {
        if (std::holds_alternative<std::nullptr_t>(value)) {
            if constexpr (std::is_same_v<T, Engine::Quat>) return T(1, 0, 0, 0);
            else return T();
        }
        Engine::Vec4 numbers{0};
        Walk(value, [&](int position, JSONInStream& item) {
            if (position >= int(ComponentsOf(T()).size())) throw std::out_of_range("too many components");
            item.Content(numbers[position]);
        });
        return FromComponents<T>(numbers);
    }

    std::vector<std::shared_ptr<JSONNode>> open;
};

// Anything with FIELDS, by these streams.
namespace JSONSerializer {

void SerializeObject(JSONOutStream& stream, const Engine::Field& object);
void DeserializeObject(JSONInStream& stream, const Engine::Field& object);  // what the text lacks stays as it is

template<class T>
std::string Serialize(T message) {
    JSONOutStream stream;
    SerializeObject(stream, message);
    return stream.Serialize();
}

template<class T>
T Deserialize(std::string_view text) {
    JSONInStream stream(text);
    T message;
    DeserializeObject(stream, message);
    return message;
}

// From now on a type is written by its `ToJSON(stream)` and read by its static `FromJSON(stream)`, wherever it stands.
struct OwnForm {
    void (*write)(JSONOutStream&, const Engine::Field&);
    void (*read)(JSONInStream&, const Engine::Field&);
};
inline std::map<const Engine::FieldType*, OwnForm> ownForms;

template<class T>
void UseOwnForm() {
    ownForms[&Engine::fieldType<T>] = {
        [](JSONOutStream& stream, const Engine::Field& field) { field.As<T>().ToJSON(stream); },
        [](JSONInStream& stream, const Engine::Field& field) { field.As<T>() = T::FromJSON(stream); }};
}

}

}
