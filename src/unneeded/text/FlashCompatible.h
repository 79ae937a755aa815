#pragma once
#include <array>
#include <string>
#include "engine/base/Math.h"
#include "engine/reflect/Field.h"

// What the streams of JSON and of XML share. Both speak relaxed dialects without escapes, which the server doesn't.
namespace Zelkor {

class FlashCompatibleTextReader {
public:
    static constexpr int END = -1;

    explicit FlashCompatibleTextReader(std::string_view text) : rest(text) {}
    int Peek() const { return FlashCompatibleTextReader(rest).Read(); }
    int Read();

    void SkipWhiteSpace();
    std::string ReadUntil(std::string_view stops);  // or the end; the stop stays

private:
    std::string_view rest;
};

// These throw for a text that is none.
namespace FlashCompatibleConvert {

double ToDouble(std::string_view text);  // with a point or a comma
int ToInt32(std::string_view text);      // toward zero
bool ToBoolean(std::string_view text);

// Toward zero, and no further than T goes.
template<std::integral T>
T Truncate(double number) {
    using Limits = std::numeric_limits<T>;
    return std::isnan(number)                ? 0
           : number >= double(Limits::max()) ? Limits::max()
                                             : T(std::max(number, double(Limits::min())));
}

}

// ---- Values that are written as a few numbers

// The engine's colours are vectors; this one is written as a colour.
struct TextColor {
    float r = 1, g = 1, b = 1, a = 1;
    friend bool operator==(const TextColor&, const TextColor&) = default;
    FIELDS(r, g, b, a)
};

template<class T>
concept Compound = std::same_as<T, Engine::Vec2> || std::same_as<T, Engine::Vec3> || std::same_as<T, Engine::Vec4> ||
                   std::same_as<T, Engine::Quat> || std::same_as<T, TextColor> || std::same_as<T, Engine::Rect>;

using Components = std::vector<std::pair<std::string, float>>;

template<Compound T>
Components ComponentsOf(const T& value) {
    if constexpr (std::same_as<T, TextColor>) return {{"r", value.r}, {"g", value.g}, {"b", value.b}, {"a", value.a}};
    else if constexpr (std::same_as<T, Engine::Rect>)
        return {{"x", value.min.x}, {"y", value.min.y}, {"width", value.Size().x}, {"height", value.Size().y}};
    else if constexpr (std::same_as<T, Engine::Quat>)
        return ComponentsOf(Engine::Vec4(value.x, value.y, value.z, value.w));
    else {
        Components components;
        for (int i = 0; i < T::length(); ++i) components.emplace_back(std::string(1, "xyzw"[i]), value[i]);
        return components;
    }
}

template<Compound T>
T FromComponents(Engine::Vec4 n) {
    if constexpr (std::same_as<T, TextColor>) return {n.x, n.y, n.z, n.w};
    else if constexpr (std::same_as<T, Engine::Rect>) return {{n.x, n.y}, {n.x + n.z, n.y + n.w}};
    else if constexpr (std::same_as<T, Engine::Quat>) return T(n.w, n.x, n.y, n.z);
    else return T(n);
}

// Calls with the field in its own type, where that is one that the streams know, and tells whether it is.
template<class Call>
bool WithValue(const Engine::Field& field, const Call& call) {
    const auto among = [&]<class... Types>() {
        return ((field.type == &Engine::fieldType<Types> && (call(field.As<Types>()), true)) || ...);
    };
    return among.template operator()<bool, float, int, std::uint32_t, std::int64_t, std::string, Engine::Vec2,
                                     Engine::Vec3, Engine::Vec4, Engine::Quat, TextColor, Engine::Rect>();
}

// Enumerations are written by name, or as a number where no member has it.
std::string MemberName(const Engine::Field& field);
void SetMember(const Engine::Field& field, const std::string& name);

// Of a list or a record. Throws for other fields.
std::vector<Engine::Field> PartsOf(const Engine::Field& field);

// In place of those that a list had, unless its size is fixed.
std::vector<Engine::Field> NewItems(const Engine::Field& list, std::size_t count);

}
