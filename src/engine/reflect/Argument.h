#pragma once
#include <any>
#include <memory>
#include <string>
#include <vector>
#include "engine/object/Ref.h"

namespace Engine {

// What a method gets that is called by name: a number, a text, an object, a record, or nothing; or several of them.
// Enumerations and whole numbers of any width are the same to it, and so are references to related classes.
class Argument {
public:
    Argument() = default;
    template<class T>
    Argument(T value) {
        Or(std::move(value));
    }

    // Offers the same in another form, too: the method takes the one that it has a parameter for.
    template<class T>
    Argument& Or(T value) {
        forms.emplace_back(Common(std::move(value)));
        return *this;
    }

    // Adds one for the next parameter.
    template<class T>
    Argument& And(T value) {
        others.emplace_back(std::move(value));
        return *this;
    }

    // For the parameter of that number. What wasn't given is empty.
    const Argument& For(std::size_t parameter) const {
        static const Argument nothing;
        return parameter == 0 ? *this : parameter <= others.size() ? others[parameter - 1] : nothing;
    }

    bool IsEmpty() const { return forms.empty(); }

    // Nothing reads as the default of any type. Throws where the kinds differ.
    template<class T>
    T As() const {
        if (IsEmpty()) return T();
        using Kept = decltype(Common(T()));
        for (const std::any& form : forms)
            if (const auto* kept = std::any_cast<Kept>(&form)) {
                if constexpr (std::is_base_of_v<RefBase, T>) return T::From(*kept);
                else return T(*kept);
            }
        throw std::bad_any_cast();
    }

private:
    // Shared<T> and std::shared_ptr<T> are the same, too.
    template<class T>
    static std::shared_ptr<T> Pointer(std::shared_ptr<T> value) {
        return value;
    }

    template<class T>
    static auto Common(T value) {
        if constexpr (std::is_integral_v<T> || std::is_enum_v<T>) return std::int64_t(value);
        else if constexpr (std::is_floating_point_v<T>) return double(value);
        else if constexpr (std::is_convertible_v<T, std::string_view>) return std::string(value);
        else if constexpr (std::is_base_of_v<RefBase, T>) return RefBase(value);
        else if constexpr (requires { Pointer(value); }) return Pointer(std::move(value));
        else return value;
    }

    std::vector<std::any> forms;
    std::vector<Argument> others;
};

}
